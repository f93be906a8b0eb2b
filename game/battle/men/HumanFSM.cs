namespace Game;

/// <summary>The nine states of a man of the battlefield.</summary>
public sealed class HumanFSM : FSMBase
{
    public StatesIdle StatesIdle { get; private set; } = null!;
    public StatesRun StatesRun { get; private set; } = null!;
    public StatesDefense StatesDefense { get; private set; } = null!;
    public StatesHit StatesHit { get; private set; } = null!;
    public StatesEscape StatesEscape { get; private set; } = null!;
    public StatesDie StatesDie { get; private set; } = null!;
    public StatesAttack StatesAttack { get; private set; } = null!;
    public StatesMagic StatesMagic { get; private set; } = null!;
    public StatesMagicExtend StatesMagicExtend { get; private set; } = null!;

    public override void Initialize(object? owner)
    {
        base.Initialize(owner);
        var man = (HumanEntity)owner!;
        AddState(StatesIdle = new StatesIdle(man));
        AddState(StatesRun = new StatesRun(man));
        AddState(StatesDefense = new StatesDefense(man));
        AddState(StatesHit = new StatesHit(man));
        AddState(StatesEscape = new StatesEscape(man));
        AddState(StatesDie = new StatesDie(man));
        AddState(StatesAttack = new StatesAttack(man));
        AddState(StatesMagic = new StatesMagic(man));
        AddState(StatesMagicExtend = new StatesMagicExtend(man));
    }
}
