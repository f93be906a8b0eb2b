using System.Numerics;
using Engine;

namespace Game;

/// <summary>Up to five blows in front of the caster; they end when the enemy's general is out of reach.</summary>
public sealed class Magic605 : FieldMagic
{
    private const float Reach = 96, Forward = 50, Height = 50;

    private static readonly int[] m_sequeue = [24001, 24002, 24003, 24004, 24005];

    private SceneObject? m_object;
    private int m_index;

    public override void OnMoveToGeneralFinish() => After(Opening, CreateMagic);

    private void CreateMagic()
    {
        m_object = FaceEnemy(Show(m_sequeue[m_index], CasterPlace + new Vector3(Ahead * Forward, Height, 0), isLoop: false));
        m_object.GetComponent<SpriteRenderer>()!.SortingOrder = InFront;
        SoundController.Instance.PlaySound(MagicInfo.Sound);
        After(0.5f, OnMagicOver);
    }

    private void OnMagicOver()
    {
        m_object!.Destroy();
        ForgetHits();
        var isNear = Vector3.Distance(GeneralControl.Place, EnemyPlace) < Reach;
        if (isNear)
            HitGeneral(MagicAttack / m_sequeue.Length);
        if (++m_index < m_sequeue.Length && isNear)
            CreateMagic();
        else
            UnInitialize();
    }
}
