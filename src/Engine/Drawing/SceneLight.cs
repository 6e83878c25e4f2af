namespace Engine;

/// <summary>Lights a scene differently from <see cref="LightSettings.Soft"/>, to match the light of its room. The latest active one counts.</summary>
public sealed class SceneLight : Component
{
    private static readonly List<SceneLight> Active = [];

    [Setting] public LightSettings Settings { get; set; } = LightSettings.Soft;

    public static LightSettings Current => Active.Count > 0 ? Active[^1].Settings : LightSettings.Soft;

    public override void OnActivated() => Active.Add(this);

    public override void OnDeactivated() => Active.Remove(this);

    internal static void Reset() => Active.Clear();
}
