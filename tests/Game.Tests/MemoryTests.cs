using System.Runtime.CompilerServices;
using Engine;
using Game.Jobs;
using Lumora.App;
using static Game.Tests.RunningGame;

namespace Game.Tests;

public sealed class MemoryTests
{
    [Fact]
    public void A_scene_that_has_ended_goes_from_memory_with_its_templates_and_pictures()
    {
        using var player = PlayedDaysTests.Open(seed: 3);
        The<TaskRecordModel>().CurSelectTask = The<TaskRecordModel>().CurTaskSystems[0];
        var ended = new List<(string Name, WeakReference Thing)>();
        foreach (var scene in (LumoSceneID[])[LumoSceneID.Map, LumoSceneID.DressUp, LumoSceneID.MakeUp, LumoSceneID.Spa, LumoSceneID.Vowstep])
        {
            Enter(scene);
            if (scene == LumoSceneID.Map) LookAround();
            RememberScene(ended);
        }
        Enter(LumoSceneID.CoverPage);
        for (var i = 0; i < 3; i++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
            player.Frames(2);
        }
        Assert.All(ended, static e => Assert.False(e.Thing.IsAlive, $"{e.Name}: {Tell(e.Thing)}"));

        void Enter(LumoSceneID scene)
        {
            LumoMainController.EnterScene(scene);
            Assert.True(player.Until(() => SceneHost.Active!.Name == scene.ToString() && LumoMainController.Instance.TouchEnable, 20), scene.ToString());
            player.Seconds(2);
        }

        void LookAround()
        {
            foreach (var button in (string[])["TaskTip", "MeetCouple"])
            {
                Assert.True(player.Until(() => LumoMainController.Instance.TouchEnable && Find(button) is not null, 5), button);
                Find(button)!.OnButtonClick();
                player.Seconds(2);
            }
        }
    }

    [Fact]
    public void A_model_that_still_shows_is_not_loaded_a_second_time()
    {
        using var player = PlayedDaysTests.Open(seed: 3);
        const string path = "Role/boy/hair/boy_hair_002_001";
        var shown = ShowOnly(path);
        for (var i = 0; i < 2; i++)
        {
            Resources.ReleaseUnused();
            GC.Collect();
        }
        Assert.Same(shown, MeshOf(Resources.Load<SceneObject>(path)!));
    }

    /// <summary>The template may not stay on the caller's stack.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static Mesh ShowOnly(string path) => MeshOf(SceneObject.Instantiate(Resources.Load<SceneObject>(path)!));

    private static Mesh MeshOf(SceneObject model) => model.GetInChildren<SkinnedRenderer>(includeInactive: true)!.Mesh!;

    private static LumoUINormalButton? Find(string key) => SceneObject.FindAll<LumoUINormalButton>().Find(b => b.handleClick && b.ButtonKey == key);

    /// <summary>Its objects; of the office also a template and the pictures on it. Nothing of this may stay on the caller's stack.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static void RememberScene(List<(string Name, WeakReference Thing)> ended)
    {
        foreach (var root in World.Roots)
            if (root.Scene is { } scene) ended.Add(($"{scene.Name}/{root.Name}", new WeakReference(root)));
        if (SceneHost.Active!.Name != "Map") return;
        ended.Add(("The template", new WeakReference(Resources.Load<SceneObject>("wedding_popup_selectdj"))));
        foreach (var atlas in (string[])["choices", "office"]) ended.Add((atlas, new WeakReference(Resources.Load<Texture>("UI/kit/" + atlas))));
    }

    private static string Tell(WeakReference thing) => thing.Target is { } held ? new Holders().PathTo(held) : "";
}
