/*
 * Follows a character through its animation clips and checks what is announced, and when. The
 * constructor registers a controller with three clips, gives it to the person and writes every
 * start and finish into _story as "+name" and "-name". After lets time pass and returns the whole
 * story so far, so each expected text contains the one before it. WaitFor covers the other way to
 * follow a clip, a routine that waits until it is over.
 */
using System.Collections;
using Engine;
using Lumora.Content;

namespace Lumora.Tests;

/// <summary>Clips "a", "b" and "c" last a second each.</summary>
public sealed class ClipQueueTests : StartedGame<OneScene>
{
    private readonly QVCharacterAnimation _person;
    private readonly List<string> _story = [];

    public ClipQueueTests() : base(OneScene.Register)
    {
        Recipes.Register("abc", static () =>
        {
            var controller = new AnimationController();
            foreach (var name in (string[])["a", "b", "c"]) controller.Add(new AnimationClip { Name = name, Length = 1 });
            return controller;
        });
        _person = new SceneObject("Person").Add<QVCharacterAnimation>();
        _person.SetAnimatorController("abc");
        _person.OnPlayAnimation += clip => _story.Add("+" + clip.AnimName);
        _person.OnFinishAnimation += clip => _story.Add("-" + clip.AnimName);
    }

    private static QVAnimationData Clip(string name, QVWrapMode wrap = QVWrapMode.Once, float start = 0) => new(name, "", wrap, start);

    private string After(double seconds)
    {
        Player.Seconds(seconds);
        return string.Join(" ", _story);
    }

    [Fact]
    public void Clips_follow_each_other_and_then_the_scene_decides()
    {
        // Clip "b" starts halfway, so it lasts only from second 1.0 to 1.5.
        List<QVAnimationData?> list = [Clip("a"), Clip("b", start: 0.5f)];
        _person.SceneAnimData = new QVSceneAnimationData(Clip("c", QVWrapMode.Loop));
        _person.PlayList(list);
        Assert.Equal("+a", After(0.9));
        // A following clip is announced before the finish of the one it replaces.
        Assert.Equal("+a +b -a", After(0.3));
        Assert.Equal("+a +b -a +c -b", After(0.6));
        Assert.Equal("+a +b -a +c -b", After(5));
        // Clips are taken out of the caller's own list as they start, which is what lets a stopped
        // list go on where it left off.
        Assert.Empty(list);
    }

    [Fact]
    public void A_stopped_list_can_be_taken_up_again_and_a_new_clip_drops_it()
    {
        List<QVAnimationData?> list = [Clip("a"), Clip("b"), Clip("c")];
        _person.PlayList(list);
        // Stopping announces no finish. "a" has already left the list, so the next PlayList begins
        // with "b".
        _person.Stop();
        Assert.Equal("+a", After(2));
        _person.PlayList(list);
        Assert.Equal("+a +b", After(0.5));
        _person.Play(Clip("a"));
        // "b" was cut off and gets no finish, and "c" never comes, because Play drops the rest of
        // the list.
        Assert.Equal("+a +b +a -a", After(3));
        Assert.Equal((0.5f, 0f), (_person.GetAnimatinClipLength(Clip("b", start: 0.5f)), _person.GetAnimatinClipLength(Clip("nothing"))));
    }

    [Fact]
    public void A_clip_begun_by_a_callback_replaces_the_one_that_was_beginning()
    {
        // Added after the recorder, so "+a" is written before this handler starts "b". From then
        // on "a" is forgotten and never finishes.
        _person.OnPlayAnimation += clip =>
        {
            if (clip.AnimName == "a") _person.Play(Clip("b"));
        };
        _person.Play(Clip("a"));
        Assert.Equal("+a +b -b", After(3));
    }

    [Fact]
    public void What_stands_still_waits_and_what_is_missing_ends_at_once()
    {
        _person.Get<Animator>()!.Speed = 0;
        _person.Play(Clip("a"));
        Assert.Equal("+a", After(3));
        _person.Get<Animator>()!.Speed = 2;
        // At double speed a clip of one second needs 0.5, so 0.6 is enough.
        Assert.Equal("+a -a", After(0.6));
        var isOver = WaitFor("nothing");
        // A clip that doesn't exist is never announced, but whoever waits for it goes on.
        Assert.True(After(0.1) == "+a -a" && isOver());
    }

    [Fact]
    public void Nobody_waits_for_a_person_who_was_put_away()
    {
        var isOver = WaitFor("a");
        Assert.True(After(0.5) == "+a" && !isOver());
        _person.Object.SetActive(false);
        Assert.True(After(0.1) == "+a" && isOver());
        // The person is already inactive, so the wait must be over without a single frame passing.
        Assert.True(WaitFor("b")());
    }

    /// <summary>Plays a clip from a scene's routine, and tells whether the routine has gone on.</summary>
    private Func<bool> WaitFor(string clip)
    {
        var isOver = false;
        new SceneObject("Scene").Add<SceneRoutines>().StartRoutine(Wait());
        // Returns a function and not a value, since the routine changes isOver only later.
        return () => isOver;

        IEnumerator Wait()
        {
            yield return _person.StartPlay(Clip(clip));
            isOver = true;
        }
    }

    /// <summary>
    /// Carries the waiting routine on an object of its own, so that hiding the person doesn't stop
    /// the routine along with it.
    /// </summary>
    private sealed class SceneRoutines : Component;
}
