using Engine;

namespace Game.Debug;

/// <summary>Brings a game that was slowed down or stopped back to its pace.</summary>
public sealed class TestWeddingPLay : Component
{
    public void Play() => Time.Scale = 1;
}

/// <summary>Carries a text through cloning and nothing else.</summary>
public sealed class TestScripts : Component
{
    [Setting] public string _a = "01230123012301230123012301230123";
}

/// <summary>What a component costs that does nothing.</summary>
public sealed class EmptyComponent : Component
{
    public override void OnFirstFrame() { }

    public override void OnFrame() { }
}
