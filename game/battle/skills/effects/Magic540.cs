using System.Collections;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Stones fall on the enemy's army, and the ground shakes.</summary>
public sealed class Magic540 : FieldMagic
{
    private const string m_dir = "/magic/010", m_sequeue = "#2, M010swa1, M010swa2, $m010snd01, M010swa3";
    private const int Stones = 20, Edge = 150, Shake = 20;

    public override void OnMoveToGeneralFinish() => MoveToArmyCenter(-180, CreateStores);

    private void CreateStores()
    {
        m_state = 1;
        StartTask(CreateStoresEnum());
    }

    private IEnumerator CreateStoresEnum()
    {
        for (var i = 0; i < Stones; i++)
        {
            var place = Around(m_armyCenterPoint, 100, 100);
            var stone = Utility.AddMagicAnimationObject(Field, m_dir, m_sequeue, false);
            stone.Object.LocalPosition = place;
            stone.SetOnFinish(() => FadeAway(stone.Object, 0.5f));
            Hit(place, Edge);
            yield return Wait.Seconds(0.1f);
        }
        UnInitialize();
    }

    protected override void Move()
    {
        if (!IsNoCameraFollow)
            War.SetCameraPosition(new Vector3(m_armyCenterPoint.X + Rng.Range(-Shake, Shake), 0, -180));
    }
}
