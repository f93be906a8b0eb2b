using System.Collections;
using Engine;

namespace Game;

/// <summary>A magic that plays: who casts it against whom. Each kind of magic is a class of its own.</summary>
public class MagicItemBase : Component
{
    public string MagicID { get; set; } = "";
    public int Side { get; set; }
    public int EnemySide { get; set; }
    public DataMagic MagicInfo { get; set; } = null!;
    public int MagicAttack { get; set; }

    /// <summary>The caster.</summary>
    public GeneralControl GeneralControl { get; set; } = null!;
    public GeneralControl EnemyGeneralControl { get; set; } = null!;

    /// <summary>It began while another one played: the camera is not its business.</summary>
    public bool IsNoCameraFollow { get; set; }

    public virtual void Init(string magicID, int side)
    {
        MagicID = magicID;
        Side = side;
        EnemySide = side == 1 ? 2 : 1;
        MagicInfo = LuaDataManager.Magic.GetInfoByName(magicID)!;
        MagicAttack = Utility.GetDataInt(MagicInfo.ATTACK);
        MagicControl.Instance.m_isCheckGeneral = false;
        var war = WarControl.Instance;
        (GeneralControl, EnemyGeneralControl) = side == 1 ? (war.leftGeneral!, war.rightGeneral!) : (war.rightGeneral!, war.leftGeneral!);
    }

    public virtual void UnInitialize() => MagicControl.Instance.OnMagicOver(MagicID);

    /// <summary>The camera has reached the caster: the magic begins.</summary>
    public virtual void OnMoveToGeneralFinish() { }

    /// <summary>Seconds that the caster stands in his pose.</summary>
    public virtual float GetMagicTime() => 1;

    public void OnGeneralMagicOver() => StartTask(OnGeneralMagicOverIenum());

    public IEnumerator OnGeneralMagicOverIenum()
    {
        yield return Wait.Seconds(GetMagicTime());
        MagicControl.Instance.m_isCheckGeneral = true;
        if (GeneralControl.state == nameof(StatesMagic))
            GeneralControl.ChangeState(GeneralControl.isRunning ? nameof(StatesRun) : nameof(StatesIdle));
    }
}
