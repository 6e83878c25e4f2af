/*
 * Checks that modules bring their bindings along and take them away again. AddModule runs a
 * module's Init methods, which bind signals, commands, values and sub-modules; RemoveModule undoes
 * what that module has bound and leaves bindings of others in place. The small modules at the end
 * are the material: House owns Bell, Answer and the sub-module Room, while Guest binds values
 * under the name it joins with.
 */
using Engine;
using Lumora.App;

namespace Lumora.Tests;

public sealed class ModuleTests() : StartedGame<OneScene>(OneScene.Register)
{
    [Fact]
    public void What_a_module_has_bound_goes_with_it_and_comes_back_with_the_next()
    {
        // The count goes on from the first visit, so it must equal the visit's number. A command
        // left bound from the first visit would run along in the second and make it too high.
        for (var visit = 1; visit <= 2; visit++)
        {
            LumoMainController.Instance.AddModule<House, House>();
            var bell = LumoRoot.GetInstance<Bell>();
            bell.Dispatch();
            Assert.Equal((visit, "chair"), (Answer.Count, LumoRoot.GetInstance<string>()));
            LumoMainController.Instance.RemoveModule<House>();
            // The signal object outlives its module, but nothing answers it any more, so the count
            // stays. Room, which House had brought in, is gone as well.
            bell.Dispatch();
            Assert.Equal(visit, Answer.Count);
            Assert.Null(LumoMainController.Instance.GetModule<Room>());
        }
    }

    [Fact]
    public void A_module_that_exists_joins_once_and_keeps_what_others_have_bound()
    {
        var container = LumoMainController.Instance;
        // Bound before the guest joins under the same name, so the guest's own "chair" must give
        // way.
        LumoRoot.BindValue("table", "kitchen");
        var (first, second) = (new SceneObject("One").Add<Guest>(), new SceneObject("Two").Add<Guest>());
        // The module is named after its real class, Guest, although it is added as LumoModuleBase,
        // and it moves below the container.
        Assert.Same(first, container.AddModule<LumoModuleBase>(first, "kitchen"));
        Assert.Same(container.Object, first.Object.Parent);
        Assert.Equal(("Module_Guest_kitchen", "table"), (first.Object.Name, LumoRoot.GetInstance<string>("kitchen")));

        // The name is taken, so the second guest is refused and stays unmoved and unrenamed.
        Assert.Null(container.AddModule<LumoModuleBase>(second, "kitchen"));
        Assert.Equal((null, "Two"), (second.Object.Parent, second.Object.Name));

        container.RemoveModule<LumoModuleBase>("kitchen");
        Assert.Equal("table", LumoRoot.GetInstance<string>("kitchen"));
        // The list was the guest's own binding and goes with it, unlike "table", which was there
        // before.
        Assert.Null(LumoRoot.Context!.InjectionBinder.GetBinding<List<int>>("kitchen"));
        container.CleanGlobalModules();
        Assert.Null(LumoRoot.Context.InjectionBinder.GetBinding<LumoUIButtonClickSignal>());
    }

    private sealed class Guest : LumoModuleBase
    {
        protected override void InitDatas()
        {
            StuffBindValue("chair");
            StuffBindValue(new List<int>());
        }
    }

    private sealed class Bell : Signal;

    private sealed class Answer : Command
    {
        /// <summary>
        /// Static, so the count can be read without the command that ran and carries over from
        /// visit to visit.
        /// </summary>
        public static int Count { get; private set; }

        public override void Execute() => Count++;
    }

    private sealed class House : LumoModuleBase
    {
        protected override void InitSignals()
        {
            Bind<Bell>();
            BindCommand<Bell, Answer>();
        }

        protected override void InitSubModules() => BindSubModule<Room>();
    }

    private sealed class Room : LumoModuleBase
    {
        protected override void InitDatas() => BindValue("chair");
    }
}
