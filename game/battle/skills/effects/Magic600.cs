using System.Numerics;
using Engine;

namespace Game;

/// <summary>Tall pillars of fire around the middle of the enemy's army.</summary>
public sealed class Magic600 : FieldMagic
{
    private const int m_sequeue = 47004, Edge = 100;
    private static readonly int[] m_num = [4, 8];

    private static readonly Vector3[] m_offset =
    [
        new(-100, 0, -50), new(100, 0, 50), new(-100, 0, 50), new(100, 0, -50),
        new(-100, 0, -150), new(100, 0, 0), new(-100, 0, 0), new(100, 0, -150),
    ];

    private readonly List<SceneObject> m_listObject = [];

    public override void OnMoveToGeneralFinish() => MoveToArmyCenter(-100, CreateMagic);

    private void CreateMagic()
    {
        m_state = 1;
        foreach (var offset in m_offset[..OfLevel(m_num)])
        {
            var pillar = Appear(Show(m_sequeue, m_armyCenterPoint + offset));
            pillar.LocalScale = new Vector3(Size, 1.5f, Size);
            m_listObject.Add(pillar);
        }
        After(3, UnInitialize);
    }

    protected override void Move() => m_listObject.ForEach(pillar => Hit(pillar.LocalPosition, Edge, isFire: true));

    public override void UnInitialize()
    {
        m_listObject.ForEach(Vanish);
        base.UnInitialize();
    }
}
