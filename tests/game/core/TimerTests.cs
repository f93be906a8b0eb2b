using Engine;
using Game;

namespace GameTests;

public class TimerTests : GameTest
{
    private readonly List<string> _calls = [];
    private static TimerManager _timers => TimerManager.Instance;

    private Callback Note(string name) => () => _calls.Add(name);

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(3, 3)]
    [InlineData(-1, 5)]
    public void A_timer_calls_as_often_as_asked(int loop, int calls)
    {
        _timers.AddTimer(1, loop, true, Note("x"));
        Loop.Steps(30 * 5 + 3);
        Assert.Equal(calls, _calls.Count);
    }

    [Fact]
    public void Real_time_goes_on_in_a_pause_and_the_newest_of_two_due_timers_is_first()
    {
        Clock.TimeScale = 0;
        _timers.AddTimer(0.1f, 0, true, Note("scaled"));
        _timers.WaitForSeconds(0.1f, Note("old"));
        _timers.WaitForSeconds(0.1f, Note("new"));
        Loop.Steps(10);
        Assert.Equal(["new", "old"], _calls);
    }

    [Fact]
    public void A_pause_holds_a_real_timer_back_but_does_not_lengthen_it()
    {
        var real = _timers.WaitForSeconds(0.2f, Note("real"));
        var scaled = _timers.AddTimer(0.2f, 0, true, Note("scaled"));
        Loop.Step();
        _timers.Pause(real);
        _timers.Pause(scaled);
        Loop.Steps(30);
        Assert.Empty(_calls);
        _timers.Resume(real);
        _timers.Resume(scaled);
        Loop.Step();
        Assert.Equal(["real"], _calls);
        Loop.Steps(6);
        Assert.Equal(["real", "scaled"], _calls);
    }

    [Fact]
    public void A_broken_callback_loses_its_own_timer_and_no_other()
    {
        _timers.AddTimer(1, 0, true, Note("other"));
        var stopped = _timers.AddTimer(9, 0, true, Note("stopped"));
        _timers.AddTimer(0.1f, -1, true, (Callback)(() =>
        {
            _timers.Stop(stopped);
            throw new InvalidOperationException("torn");
        }));
        Loop.Steps(40);
        Assert.Contains("torn", Assert.Single(Errors));
        Assert.Equal(["other"], _calls);
    }

    [Fact]
    public void Emptying_the_list_in_a_callback_ends_all_others()
    {
        _timers.WaitForSeconds(0.1f, Note("old"));
        _timers.WaitForSeconds(0.1f, (Callback)(() => _timers.UnInitialize()));
        Loop.Steps(30);
        Assert.Empty(_calls);
    }

    [Fact]
    public void Frame_waits_are_no_timers()
    {
        _timers.Yield(0, () => _calls.Add("now"));
        Assert.Equal(["now"], _calls);
        _timers.Yield(2, () => _calls.Add("two"));
        _timers.WaitEndOfFrame(() => _calls.Add("end"));
        _timers.UnInitialize();
        Loop.Step();
        Assert.Equal(["now", "end"], _calls);
        Loop.Steps(2);
        Assert.Equal(["now", "end", "two"], _calls);
    }
}
