/*
 * Checks when routines go on, how they wait for each other, and how they end. Note is the usual
 * routine: it writes a line when it starts and another when its wait is over. The host moves time
 * forward, and Take returns the lines so far and empties the list. A Recorder serves as owner only
 * because routines need a component to run on.
 */
using System.Collections;

namespace Engine.Tests;

public sealed class RoutineTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly List<string> _lines = [];
    private readonly Recorder _owner;

    public RoutineTests() => _owner = new SceneObject("Owner").Add<Recorder>();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Waits_end_when_they_should()
    {
        _host.Frames(1);
        _owner.StartRoutine(Note("next", null));
        _owner.StartRoutine(Note("zero seconds", new WaitSeconds(0)));
        // A frame lasts 1/60 s, so one and a half frames are over in the second.
        _owner.StartRoutine(Note("two frames", new WaitSeconds(1.5 / 60)));
        _owner.StartRoutine(Note("end", EndOfFrame.Wait));
        // No frame has run yet: StartRoutine itself carries a routine to its first yield.
        Assert.Equal("next starts, zero seconds starts, two frames starts, end starts", Take());
        _host.Frames(1);
        Assert.Equal("next, zero seconds, end", Take());
        _host.Frames(1);
        Assert.Equal("two frames", Take());
    }

    [Fact]
    public void Game_time_stands_still_at_scale_zero_while_real_time_goes_on()
    {
        Time.Scale = 0;
        _owner.StartRoutine(Note("game", new WaitSeconds(0.1)));
        _owner.StartRoutine(Note("real", new WaitRealSeconds(0.1)));
        Take();
        _host.Seconds(1);
        Assert.Equal("real", Take());
        Time.Scale = 1;
        // A second at scale zero took nothing off the game wait, so it still needs its whole 0.1
        // s.
        _host.Seconds(0.2);
        Assert.Equal("game", Take());
    }

    [Fact]
    public void Who_waits_for_a_routine_goes_on_in_the_step_in_which_it_ends()
    {
        IEnumerator Outer(RoutineHandle inner)
        {
            yield return inner;
            _lines.Add("outer goes on");
            yield return Note("nested", null);
            _lines.Add("outer ends");
        }
        var inner = _owner.StartRoutine(Note("inner", null));
        _owner.StartRoutine(Outer(inner));
        Take();
        _host.Frames(1);
        // Inner ends in this frame, and outer goes on and starts the nested routine without losing
        // one.
        Assert.Equal("inner, outer goes on, nested starts", Take());
        _host.Frames(1);
        Assert.Equal("nested, outer ends", Take());

        var stopped = _owner.StartRoutine(Note("stopped", new WaitSeconds(9)));
        _owner.StartRoutine(Outer(stopped));
        // A stopped routine counts as ended for whoever waits for it. The start of the nested one
        // follows in the same step, so only the beginning is compared.
        _owner.StopRoutine(stopped);
        Take();
        _host.Frames(1);
        Assert.StartsWith("outer goes on", Take());
    }

    [Fact]
    public void Deactivating_ends_routines_for_good_and_a_failing_one_ends_alone()
    {
        IEnumerator Fails()
        {
            yield return null;
            throw new InvalidOperationException("meant to fail");
        }
        _owner.StartRoutine(Fails());
        _owner.StartRoutine(Note("other", new WaitSeconds(0.05)));
        Take();
        // Two frames are enough for the failure but shorter than 0.05 s, so the other routine is
        // still waiting when its owner is switched off.
        _host.Frames(2);
        _owner.Object.SetActive(false);
        _owner.Object.SetActive(true);
        // Far longer than the wait that was left: switching the owner on again must not bring the
        // routine back.
        _host.Seconds(1);
        Assert.Equal("", Take());
        Assert.True(_owner.StartRoutine(Note("new", null)) is { IsEnded: false });
    }

    public static readonly TheoryData<string> Ends = ["stopped", "stopped by name", "all stopped", "deactivated", "destroyed", "stops itself", "inner one fails"];

    [Theory, MemberData(nameof(Ends))]
    public void However_a_routine_ends_what_it_holds_is_given_back_from_the_inside_out(string end)
    {
        // The inner routine ends by being stopped or by failing, so the line after the yield is
        // not reached and only the finally block runs.
        IEnumerator Hold(string name, IEnumerator? inside)
        {
            try
            {
                yield return inside;
                _lines.Add("never reached");
            }
            finally
            {
                _lines.Add(name);
                // A failure while giving back must not keep the outer routine from giving back its
                // own.
                if (name == "middle") throw new InvalidOperationException("meant to fail");
            }
        }
        IEnumerator Last()
        {
            using var held = new Held(() => _lines.Add("inner"));
            yield return null;
            if (end == "inner one fails") throw new InvalidOperationException("meant to fail");
            // The routine is in the middle of a step here, so it still runs to its next yield:
            // "goes on" comes before what is given back.
            if (end == "stops itself") _owner.StopAllRoutines();
            _lines.Add("goes on");
            yield return new WaitSeconds(9);
        }
        var routine = _owner.StartRoutine(Hold("outer", Hold("middle", Last())), "name");
        _host.Frames(2);
        // The first two cases have ended by now; in the others the routine is waiting its 9
        // seconds and holds everything.
        Assert.Equal(end switch { "inner one fails" => "inner, middle, outer", "stops itself" => "goes on, inner, middle, outer", _ => "goes on" }, Take());
        if (end == "stopped") _owner.StopRoutine(routine);
        else if (end == "stopped by name") _owner.StopRoutine("name");
        else if (end == "all stopped") _owner.StopAllRoutines();
        else if (end == "deactivated") _owner.Object.SetActive(false);
        else if (end == "destroyed") SceneObject.Destroy(_owner.Object);
        // Gives a destruction that was put off the frame it needs to take effect.
        _host.Frames(1);
        // Routines that ended by themselves have given everything back already and must not do so
        // twice.
        Assert.Equal(end is "inner one fails" or "stops itself" ? "" : "inner, middle, outer", Take());
        Assert.True(routine.IsEnded);
    }

    /// <summary>
    /// Stands for something held with using, which an iterator gives back only when it ends or is
    /// disposed.
    /// </summary>
    private sealed class Held(Action giveBack) : IDisposable
    {
        public void Dispose() => giveBack();
    }

    /// <summary>
    /// With null as the wait, the second line comes one frame after the first.
    /// </summary>
    private IEnumerator Note(string name, object? wait)
    {
        _lines.Add($"{name} starts");
        yield return wait;
        _lines.Add(name);
    }

    private string Take()
    {
        var text = string.Join(", ", _lines);
        _lines.Clear();
        return text;
    }
}
