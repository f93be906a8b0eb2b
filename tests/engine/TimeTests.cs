using System.Collections;
using Engine;

namespace EngineTests;

public class TimeTests : EngineTest
{
    private sealed class Host : Component;

    private readonly List<string> _calls = [];

    private IEnumerator Steps(string name)
    {
        _calls.Add(name + "0");
        yield return null;
        _calls.Add(name + "1");
        yield return Wait.Seconds(0.1f);
        _calls.Add(name + "2");
    }

    [Fact]
    public void A_task_runs_to_its_first_wait_inside_the_start_call_and_one_part_a_frame_after()
    {
        Tasks.Start(Steps("a"));
        Assert.Equal(["a0"], _calls);
        Loop.Step();
        Assert.Equal(["a0", "a1"], _calls);
        Loop.Steps(2);
        Assert.Equal(2, _calls.Count);
        Loop.Step();
        Assert.Equal(3, _calls.Count);
    }

    [Fact]
    public void Tasks_started_by_components_never_resume_in_the_same_frame()
    {
        var host = new SceneObject("host").AddComponent<Starter>();
        host.Work = () => Tasks.Start(Steps("a"), host);
        Loop.Step();
        Assert.Equal(["a0"], _calls);
    }

    private sealed class Starter : Component
    {
        public Action? Work;

        protected override void Update()
        {
            Work?.Invoke();
            Work = null;
        }
    }

    [Fact]
    public void A_condition_that_fails_ends_its_task_alone()
    {
        IEnumerator Waiting()
        {
            yield return Wait.Until(() => throw new InvalidOperationException("no answer"));
        }
        var task = Tasks.Start(Waiting());
        Tasks.Start(Steps("a"));
        Loop.Step();
        Assert.True(task.IsDone);
        Assert.IsType<InvalidOperationException>(task.Error);
        Assert.Contains(Errors, e => e.Contains("no answer"));
        Assert.Equal(["a0", "a1"], _calls);
    }

    [Fact]
    public void A_nested_sequence_runs_to_its_end_first_and_a_broken_one_ends_its_task_alone()
    {
        IEnumerator Outer()
        {
            yield return Steps("in");
            _calls.Add("after");
            throw new InvalidOperationException("torn");
        }
        var task = Tasks.Start(Outer());
        Loop.Steps(5);
        Assert.Equal(["in0", "in1", "in2", "after"], _calls);
        Assert.True(task.IsDone);
        Assert.Contains(Errors, e => e.Contains("torn"));
    }

    [Fact]
    public void Game_waits_stand_still_in_a_pause_and_real_waits_go_on()
    {
        IEnumerator After(object wait, string name)
        {
            yield return wait;
            _calls.Add(name);
        }
        Clock.TimeScale = 0;
        Tasks.Start(After(Wait.Seconds(0.1f), "game"));
        Tasks.Start(After(Wait.RealSeconds(0.1f), "real"));
        foreach (var realTime in new[] { false, true })
            Tweens.Run(null, 0.1f, _ => { }, realTime: realTime, done: () => _calls.Add(realTime ? "real tween" : "game tween"));
        Loop.Steps(10);
        Assert.Equal(["real", "real tween"], _calls);
        Clock.TimeScale = 2;
        Loop.Steps(2);
        Assert.Equal(["real", "real tween", "game", "game tween"], _calls);
    }

    [Fact]
    public void A_task_ends_with_its_owner_and_end_of_frame_comes_in_the_same_frame()
    {
        IEnumerator Late()
        {
            yield return Wait.EndOfFrame;
            _calls.Add("late");
        }
        var host = new SceneObject("host").AddComponent<Host>();
        host.StartTask(Steps("a"));
        Tasks.Start(Late());
        host.Object.Destroy();
        Loop.Steps(10);
        Assert.Equal(["a0", "late"], _calls);
    }

    [Fact]
    public void Tweens_complete_once_in_order_of_creation_and_never_inside_the_call()
    {
        var thing = new SceneObject("thing");
        var last = -1f;
        Tweens.Run(thing, 0.1f, t => last = t, Ease.OutCubic, done: () => _calls.Add("long"));
        Tweens.Run(thing, 0, _ => { }, done: () =>
        {
            _calls.Add("zero");
            Tweens.Run(thing, 0, _ => { }, done: () => _calls.Add("next"));
        });
        Assert.Empty(_calls);
        Loop.Step();
        Assert.Equal(["zero"], _calls);
        Loop.Steps(5);
        Assert.Equal(["zero", "next", "long"], _calls);
        Assert.Equal(1, last);
        Assert.Equal(0, Tweens.Count);
    }

    [Fact]
    public void A_destroyed_owner_or_a_kill_drops_the_completion()
    {
        var thing = new SceneObject("thing");
        Tweens.Run(thing, 0.05f, _ => { }, done: () => _calls.Add("destroyed"));
        Tweens.Run(null, 0.05f, _ => { }, done: () => _calls.Add("killed")).Kill();
        thing.Destroy();
        Loop.Steps(5);
        Assert.Empty(_calls);
    }

    [Fact]
    public void Random_numbers_follow_their_seed_and_bounds()
    {
        Rng.Seed(7);
        var first = Enumerable.Range(0, 50).Select(_ => Rng.Range(0, 3)).ToArray();
        Rng.Seed(7);
        Assert.Equal(first, Enumerable.Range(0, 50).Select(_ => Rng.Range(0, 3)));
        Assert.Equal([0, 1, 2], first.Distinct().Order());
        Assert.Equal(5, Rng.Range(5, 5));
    }
}
