using Game;

namespace GameTests;

public class StateManagerTests : GameTest
{
    private sealed class Machine : StateManager;

    private sealed class Named(string name, List<string> calls) : IState
    {
        public Action? Leaving;
        public bool Stays;
        public string Name => name;
        public void OnEnter() => calls.Add("+" + name);
        public void OnExit()
        {
            calls.Add("-" + name);
            Leaving?.Invoke();
        }
        public void Update() => calls.Add("." + name);
        public bool IfCanChangeToState(IState state) => !Stays;
    }

    private readonly List<string> _calls = [];
    private readonly Machine _machine = new();
    private readonly Named _a, _b;

    public StateManagerTests()
    {
        _a = new Named("A", _calls);
        _b = new Named("B", _calls);
        _machine.AddState(_a);
        _machine.AddState(_b);
        _machine.AddState(new Named("C", _calls));
        _machine.AddState(new Named("A", []));
    }

    [Fact]
    public void A_change_makes_the_new_state_current_before_the_old_one_leaves()
    {
        _machine.Update();
        _machine.ChangeState("A");
        Assert.Null(_machine.OldState);
        _a.Leaving = () => Assert.Equal(("B", "A"), (_machine.CurrentState!.Name, _machine.OldState!.Name));
        _machine.ChangeState(_b);
        _machine.ChangeState("B");
        Assert.Equal(["+A", "-A", "+B", "-B", "+B"], _calls);
        Assert.Same(_b, _machine.OldState);
    }

    [Fact]
    public void An_exit_may_change_the_state_itself()
    {
        _machine.ChangeState("A");
        _a.Leaving = () => _machine.ChangeState("C");
        _machine.ChangeState("B");
        Assert.Equal(["+A", "-A", "-B", "+C", "+C"], _calls);
    }

    [Fact]
    public void Unknown_names_are_logged_and_a_refusal_is_silent()
    {
        _machine.ChangeState("A");
        _machine.ChangeState("nowhere");
        Assert.Contains("Function:ChangeState, no this state! nowhere", Assert.Single(Errors));
        _a.Stays = true;
        _machine.ChangeState("B");
        Assert.Same(_a, _machine.CurrentState);
        Assert.Single(Errors);
        Assert.Null(_machine.GetState("nowhere"));
    }
}
