/*
 * Checks that required settings left empty by a recipe or a scene are logged, once for each
 * recipe. Small recipes build a Lamp with some settings missing, and Lines takes the place of the
 * log handler and collects what is written.
 */
namespace Engine.Tests;

public sealed class RecipeTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly Lines _log = new();

    /// <summary>
    /// The host is made by its field initialiser before this runs, so setting it up can't replace
    /// the handler.
    /// </summary>
    public RecipeTests() => Log.Handler = _log;

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_setting_that_a_recipe_forgot_is_told_once()
    {
        static SceneObject Make(string name, Action<Lamp> set) => new SceneObject(name).Add(set).Object;
        Recipes.Register("Forgotten", static () => Make("Lamp", static l => l.Shade = l.Object));
        Recipes.Register("Whole", static () => Make("Lamp", static l => (l.Bulb, l.Shade) = (l.Object, l.Object)));
        SceneHost.Register("Room", static () => Make("Room", static l => l.Bulb = l.Object));
        // The second round repeats the same omissions and must add no line.
        for (var i = 0; i < 2; i++)
        {
            foreach (var path in new[] { "Forgotten", "Whole" }) SceneObject.Instantiate(Resources.Load<SceneObject>(path)!);
            SceneHost.Load("Room");
            _host.Frames(2);
        }
        Assert.Equal(["Forgotten: Bulb of Lamp<Lamp> is not set", "Room: Shade of Room<Lamp> is not set"], _log.Written);
    }

    private sealed class Lamp : Component
    {
        [Setting] public SceneObject Bulb = null!;
        [Setting] public SceneObject Shade { get; set; } = null!;
        /// <summary>
        /// Left empty by all three recipes without a line in the log: being nullable makes a
        /// setting optional.
        /// </summary>
        [Setting] public SceneObject? Cord { get; set; }
    }

    private sealed class Lines : ILogHandler
    {
        public List<string> Written { get; } = [];

        public void Write(LogLevel level, string message, object? context) => Written.Add(message);

        public void LogException(Exception exception, object? context) => Written.Add(exception.Message);
    }
}
