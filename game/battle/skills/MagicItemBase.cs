using System.Collections;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A magic that plays: who casts it against whom. Each kind of magic is a class of its own in the folder "effects", named by a
/// line of content/magics.txt. It begins with <see cref="OnMoveToGeneralFinish"/> and must end itself by
/// <see cref="UnInitialize"/>: until then the fight waits. A step that fails, or one that never comes, ends it too.
/// </summary>
public class MagicItemBase : Component
{
    /// <summary>Game seconds; no magic plays half as long.</summary>
    private const float Longest = 20;

    private float _age;

    public string MagicID { get; set; } = "";
    public int Side { get; set; }
    public int EnemySide { get; set; }
    public DataMagic MagicInfo { get; set; } = null!;

    /// <summary>The damage of each hit, or what a healing magic restores.</summary>
    public int MagicAttack { get; set; }

    /// <summary>The caster.</summary>
    public GeneralControl GeneralControl { get; set; } = null!;

    public GeneralControl EnemyGeneralControl { get; set; } = null!;

    /// <summary>The magic began while another one played: the camera stays with that one.</summary>
    public bool IsNoCameraFollow { get; set; }

    protected static WarControl War => WarControl.Instance;

    /// <summary>What all fighters lie under. Pictures put here outlive the magic, those under its own object don't.</summary>
    protected static SceneObject Field => War.m_warScene!.m_manRoot;

    /// <summary>The middle of the enemy's soldiers, or their general where there are none.</summary>
    protected Vector3 EnemyCentre => War.GetArmyCentrePoint(EnemySide);

    public virtual void Init(string magicID, int side)
    {
        MagicID = magicID;
        Side = side;
        EnemySide = MagicControl.Instance.GetEnemySide(side);
        MagicInfo = LuaDataManager.Magic.GetInfoByName(magicID)!;
        MagicAttack = Utility.GetDataInt(MagicInfo.ATTACK);
        MagicControl.Instance.m_isCheckGeneral = false;
        (GeneralControl, EnemyGeneralControl) = side == 1 ? (War.leftGeneral!, War.rightGeneral!) : (War.rightGeneral!, War.leftGeneral!);
    }

    /// <summary>The end of the magic and its object. Whoever overrides it clears up first and then calls this.</summary>
    public virtual void UnInitialize() => MagicControl.Instance.OnMagicOver(MagicID);

    /// <summary>The camera has reached the caster: the magic begins.</summary>
    public virtual void OnMoveToGeneralFinish() { }

    /// <summary>True for a magic that plays the table's sound itself, at its strike; else it is heard with the cast.</summary>
    public virtual bool PlaysSound => false;

    /// <summary>True for a magic that stays on the field and strikes whoever comes near: nobody has dodged it yet.</summary>
    public virtual bool StrikesLater => false;

    /// <summary>Seconds that the caster stands in his pose.</summary>
    public virtual float GetMagicTime() => 1;

    public void OnGeneralMagicOver() => StartTask(OnGeneralMagicOverIenum());

    /// <summary>Lets the caster fight on while his magic still plays.</summary>
    public IEnumerator OnGeneralMagicOverIenum()
    {
        yield return Wait.Seconds(GetMagicTime());
        MagicControl.Instance.m_isCheckGeneral = true;
        if (GeneralControl.state == nameof(StatesMagic))
            GeneralControl.GoOn();
    }

    /// <summary>Every frame from the one after its creation on, also before the magic has begun, but none while the fight rests.</summary>
    protected virtual void OnFrame() { }

    /// <summary>Calls after some seconds, also when the magic is over by then, but never after the fight.</summary>
    protected void After(float seconds, Callback next) => War.After(seconds, () => Try(() => next()));

    /// <summary>Turns the camera somewhere, and goes on when it is there; never after the magic.</summary>
    protected void MoveCamera(Vector3 place, Callback then) => War.SetCameraMoveToCS(place, () => War.WhenRunning(() =>
    {
        if (!IsDestroyed)
            Try(() => then());
    }));

    /// <summary>An animation of the magic table's own pictures under this object; it tells of its end.</summary>
    protected AnimationComponent PlayOwnPictures(Vector3 place, Callback onFinish)
    {
        var frames = MagicControl.Instance.GetMagicAnimSeq(MagicInfo.Speed, MagicInfo.Frame);
        var animation = Utility.AddAnimationObject(Object, MagicInfo.Directory, frames, false);
        animation.Object.LocalPosition = place;
        return animation.SetOnFinish(onFinish);
    }

    /// <summary>Hits every enemy in a square of the field with the magic's strength; true when somebody stood there.</summary>
    protected bool Hit(Vector3 place, int edge, bool isFire = false)
    {
        // A question may have opened in this very frame: the blow waits for the answer.
        if (War.IsPause)
        {
            War.WhenRunning(() => Hit(place, edge, isFire));
            return false;
        }
        StrikeLight.Shine(Field, MagicInfo.Icon, place, isFire);
        return War.OnMagicHitChecking(Side, MagicAttack, place, edge, isFire);
    }

    protected sealed override void Update()
    {
        if (War.IsPause)
            return;
        _age += Clock.Delta;
        if (_age < Longest)
            Try(OnFrame);
        else
            Fail(new TimeoutException("The magic never came to its end."));
    }

    internal void Try(Action step)
    {
        try
        {
            step();
        }
        catch (Exception e)
        {
            Fail(e);
        }
    }

    private void Fail(Exception reason)
    {
        Log.Exception(reason, $"magic {MagicID} ({GetType().Name})");
        if (IsDestroyed)
            return;
        Guard.Run(UnInitialize, this);
        if (!IsDestroyed)
            MagicControl.Instance.OnMagicOver(MagicID);
    }
}
