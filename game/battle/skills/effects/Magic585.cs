using System.Numerics;
using Engine;

namespace Game;

/// <summary>Eight signs sink on the enemy's soldiers, who can't move for a while.</summary>
public sealed class Magic585 : FieldMagic
{
    private const int m_rightSequeueStart = 23001, m_leftSequeueStart = 23009, Rows = 2, Columns = 4;
    private const float m_xStep = 50, m_yStep = 80, LastHeight = 50;
    private static readonly Vector3 m_pointStart = new(-100, 100, -80);

    private readonly List<SceneObject> m_listObjects = [];

    public override void OnMoveToGeneralFinish() => MoveToArmyCenter(-100, CreateMagic);

    private void CreateMagic()
    {
        War.SetSoldierMagicLock(EnemySide);
        for (var i = 0; i < Rows * Columns; i++)
        {
            var place = m_armyCenterPoint + m_pointStart + new Vector3(m_xStep * (i % Columns), 0, m_yStep * (i / Columns));
            var sign = ShowInFront((Side == 1 ? m_leftSequeueStart : m_rightSequeueStart) + i, place);
            Utility.SetSpriteFadeInCS(sign, 0.5f, null);
            Utility.DoTweenMoveCS(sign, place with { Y = LastHeight }, null);
            m_listObjects.Add(sign);
        }
        After(1, OnShowOver);
    }

    private void OnShowOver()
    {
        m_listObjects.ForEach(sign => Utility.SetSpriteFadeOutCS(sign, 0.5f, null));
        After(0.5f, UnInitialize);
    }

    public override void UnInitialize()
    {
        m_listObjects.ForEach(sign => sign.Destroy());
        base.UnInitialize();
    }
}
