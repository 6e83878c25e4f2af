using Engine;
using Lumora.App;

namespace Lumora.Tests;

public sealed class ModuleTests() : StartedGame<OneScene>(OneScene.Register)
{
    [Fact]
    public void What_a_module_has_bound_goes_with_it_and_comes_back_with_the_next()
    {
        for (var visit = 1; visit <= 2; visit++)
        {
            LumoMainController.Instance.AddModule<House, House>();
            var bell = LumoRoot.GetInstance<Bell>();
            bell.Dispatch();
            Assert.Equal((visit, "chair"), (Answer.Count, LumoRoot.GetInstance<string>()));
            LumoMainController.Instance.RemoveModule<House>();
            bell.Dispatch();
            Assert.Equal(visit, Answer.Count);
            Assert.Null(LumoMainController.Instance.GetModule<Room>());
        }
    }

    private sealed class Bell : Signal;

    private sealed class Answer : Command
    {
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
