using System.Numerics;
using Engine;

namespace Game;

/// <summary>A foot soldier or a rider.</summary>
public class SoldierControl : HumanEntity
{
    public int ID;
    public string m_forceName;
    public bool m_isCavalry;
    public DataThingsSoldier? m_animData;
    public DataThingsThrownWeapon? m_animWeaponData;
    public DataThingsDeadHorse? m_animHorseData;
    public DataForce m_forceData = new();
    public bool isFighting, isParrying, hadCheckAttack, isOnFightPosition;

    /// <summary>A random run goes on about the same point.</summary>
    public bool isOnRandomRun;

    /// <summary>The next strike is a missile.</summary>
    public bool isRangeFight;

    /// <summary>0 after an enemy, 1 back, 2 to a random point.</summary>
    public int runState;
    public Vector3 randomRunPos;
    public int dieBodyStep;

    /// <summary>Seconds between two strikes.</summary>
    public float timeCoolDown;
    public float timeTick;
    public float timeRangeWeapon;
    public HumanEntity? targetEnemy;
    public bool isEnemyGeneral;
    public Vector3 targetPosition;
    public int targetLocationX, targetLocationY;

    /// <summary>His reach in units, and in columns.</summary>
    public float hitDistance = 48;
    public int hitDistance1 = 2;
    public Vector3 deadBodyOffset = new(0, 50, 0);
    public float checkTargetDistance1 = 1000;
    public float randomRunRange = 100;

    /// <summary>Hits that he can still take.</summary>
    public int life = 2;
    public SceneObject transform = null!;

    /// <summary>Frozen by a magic.</summary>
    public bool m_isMagicLock;

    public SkeletonPlayer? AnimationSpine { get; set; }

    /// <param name="pos">x along the field and y across it.</param>
    public SoldierControl(string forceName, WarControl.Side side, Vector3 pos, bool isCavalry)
    {
        m_forceName = forceName;
        this.side = side;
        manType = WarControl.ManType.Soldier;
        m_isCavalry = isCavalry;
        Initialize();
        SetPosition(new Vector3(pos.X, 0, pos.Y));
        ChangeState(nameof(StatesIdle));
    }

    public override void Update()
    {
        CheckLocationState();
        base.Update();
    }

    public void SetMovingBack() { }

    public void SetRandomRun(Vector3 pos, bool repeat) { }

    public void SetOnMagicLock() { }

    public void RangeSolidersFightCheck() { }

    public bool OnDamage(string force, int dir) => false;

    public bool OnDamage(string force, WarControl.Side dir) => OnDamage(force, (int)dir);

    public bool OnDamage(string force, int dir, bool isFire) => OnDamage(force, dir);

    public bool OnDamage(string force, WarControl.Side dir, bool isFire) => OnDamage(force, (int)dir, isFire);

    public void SetTargetEnemy(HumanEntity? target, bool isGeneral)
    {
        targetEnemy = target;
        isEnemyGeneral = isGeneral;
    }

    public HumanEntity? GetTargetEnemy() => targetEnemy;

    public int GetLocationX() => locationX;

    public int GetLocationY() => locationY;

    public void BackAnimation() { }

    public float GetAnimationTime(string name) => 0;

    public void OnSoldierAttackEvent() { }

    public void OnSoldierAttackEvent(string eventName) => OnSoldierAttackEvent();

    protected override void CreateEntityObject()
    {
        EntityObject = transform = new SceneObject(m_forceName);
        Utility.SetObjectChild(WarControl.Instance.m_warScene?.m_manRoot, EntityObject);
        EntityObject.LocalScale = side == WarControl.Side.Right ? WarControl.SCALE_RIGHT : WarControl.SCALE_LEFT;
    }

    protected override void AddRoleComponents() => MovmentComponent = EntityObject!.AddComponent<MovmentComponent>();
}
