using System.Numerics;
using Engine;

namespace Game;

/// <summary>Balls of fire spiral into the enemy's army, a wall of fire rises there, and pillars of fire spiral out of it.</summary>
public sealed class Magic607 : FieldMagic
{
    private const int m_ballSequeue = 41001, m_fireWallSequeue = 41005, m_zhuziSequeue = 41008;
    private const int Arms = 4, WallEdge = 100, PillarEdge = 50;
    private const int Balls = 1, Wall = 2, Pillars = 3;
    private const float m_angleSpeed = 180, m_ballRadiusSpeed = 100, m_effectRadiusSpeed = 300, LastRadius = 300;
    private static readonly int[] m_effectSequeue = [41009, 41010];

    private readonly List<SceneObject> m_listFireball = [], m_listZhuzi = [], m_listEffect = [];
    private SceneObject? m_fireWall;
    private float m_angle, m_ballRadius = 100, m_effectRadius;

    public override void OnMoveToGeneralFinish() => MoveToArmyCenter(-50, CreateBalls);

    private void CreateBalls()
    {
        m_state = Balls;
        for (var i = 0; i < Arms; i++)
            m_listFireball.Add(Appear(ShowInFront(m_ballSequeue, PlaceOf(i, m_ballRadius))));
    }

    private void CreateFireWall()
    {
        m_state = Wall;
        m_listFireball.ForEach(ball => ball.Destroy());
        m_fireWall = ShowInFront(m_fireWallSequeue, m_armyCenterPoint);
        After(1, CreateEffects);
    }

    private void CreateEffects()
    {
        m_state = Pillars;
        m_fireWall!.Destroy();
        m_angle = 0;
        for (var i = 0; i < Arms; i++)
        {
            m_listZhuzi.Add(Show(m_zhuziSequeue, m_armyCenterPoint));
            m_listEffect.Add(Show(Rng.Pick(m_effectSequeue), m_armyCenterPoint));
        }
    }

    protected override void Move()
    {
        m_angle += m_angleSpeed * Clock.Delta;
        switch (m_state)
        {
            case Balls:
                m_ballRadius -= m_ballRadiusSpeed * Clock.Delta;
                if (m_ballRadius <= 0)
                    CreateFireWall();
                else
                    Spread(m_listFireball, m_ballRadius);
                break;
            case Wall:
                Hit(m_armyCenterPoint, WallEdge, isFire: true);
                break;
            case Pillars:
                m_effectRadius += m_effectRadiusSpeed * Clock.Delta;
                if (m_effectRadius >= LastRadius)
                {
                    UnInitialize();
                    break;
                }
                Spread(m_listZhuzi, m_effectRadius);
                Spread(m_listEffect, m_effectRadius);
                m_listZhuzi.ForEach(pillar => Hit(pillar.LocalPosition, PillarEdge, isFire: true));
                break;
        }
    }

    public override void UnInitialize()
    {
        foreach (var thing in (SceneObject?[])[m_fireWall, .. m_listFireball, .. m_listZhuzi, .. m_listEffect])
        {
            if (thing.Exists())
                Vanish(thing);
        }
        base.UnInitialize();
    }

    private void Spread(List<SceneObject> things, float radius)
    {
        for (var i = 0; i < things.Count; i++)
            things[i].LocalPosition = PlaceOf(i, radius);
    }

    private Vector3 PlaceOf(int arm, float radius) => Utility.GetCirclePoint(m_armyCenterPoint, radius, m_angle + 360f / Arms * arm);
}
