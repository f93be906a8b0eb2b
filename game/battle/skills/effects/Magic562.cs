using System.Collections;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Fields of spears shoot out of the ground below the enemies.</summary>
public sealed class Magic562 : FieldMagic
{
    private const int m_sequeue1 = 45001, m_sequeue2 = 45002, Edge = 150;
    private const int m_row = 5, m_col = 7, FieldsOfVolley = 2;
    private const float m_xStep = 10, m_yStep = 10;
    private static readonly int[] m_num = [1, 2, 3];

    private readonly List<Vector3> m_listSpear = [];

    public override void OnMoveToGeneralFinish() => MoveToArmyCenter(-150, CreateSpears);

    private void CreateSpears() => StartTask(CreateSpearsEnum());

    private IEnumerator CreateSpearsEnum()
    {
        for (var volley = OfLevel(m_num); volley > 0; volley--)
        {
            var centre = Vector3.Zero;
            for (var i = 0; i < FieldsOfVolley; i++)
            {
                centre = Around(m_armyCenterPoint, 150, 80);
                for (var spear = 0; spear < m_row * m_col; spear++)
                    CreateSpear(centre + new Vector3((spear % m_col - m_col / 2) * m_xStep, 0, (spear / m_col - m_row / 2) * m_yStep));
                Hit(centre, Edge);
            }
            War.SetCameraPosition(centre - new Vector3(0, 0, 50));
            yield return Wait.Seconds(1);
        }
    }

    /// <summary>A spear shoots up and sinks back.</summary>
    private void CreateSpear(Vector3 place)
    {
        m_listSpear.Add(place);
        var rising = ShowThing(m_sequeue1, place, isLoop: false);
        rising.SetOnFinish(() =>
        {
            rising.Object.Destroy();
            var sinking = ShowThing(m_sequeue2, place, isLoop: false).Object;
            After(0.3f, () =>
            {
                sinking.Destroy();
                Remove(m_listSpear, place);
            });
        });
    }
}
