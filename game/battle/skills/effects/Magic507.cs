using System.Collections;
using Engine;

namespace Game;

/// <summary>Fires break out among the enemies and burn whoever stands in them.</summary>
public sealed class Magic507 : FieldMagic
{
    private const int m_fireSequeue = 33001, Edge = 100;
    private static readonly int[] m_num = [1, 3, 5];
    private readonly List<SceneObject> m_listFire = [];

    public override void OnMoveToGeneralFinish()
    {
        m_armyCenterPoint = EnemyCentre;
        After(Opening, () => MoveCamera(m_armyCenterPoint with { Z = -180 }, CreateFires));
    }

    private void CreateFires()
    {
        m_state = 1;
        StartTask(CreateFiresEnum());
    }

    private IEnumerator CreateFiresEnum()
    {
        for (var i = OfLevel(m_num); i > 0; i--)
        {
            m_listFire.Add(Appear(Show(m_fireSequeue, Around(m_armyCenterPoint, 100, 100))));
            yield return Wait.Seconds(Rng.Range(0.2f, 0.5f));
        }
        yield return Wait.Seconds(1);
        UnInitialize();
    }

    protected override void Move() => m_listFire.ForEach(fire => Hit(fire.LocalPosition, Edge, isFire: true));

    public override void UnInitialize()
    {
        m_listFire.ForEach(fire => FadeAway(fire, 0.5f));
        base.UnInitialize();
    }
}
