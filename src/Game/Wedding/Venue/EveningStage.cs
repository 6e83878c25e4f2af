using Engine;

namespace Game.Wedding;

/// <summary>A place by night. For the moment of a photograph it is a little brighter, so that nobody stands before the dark, and still has its evening sky.</summary>
internal sealed class EveningStage : Component
{
    /// <summary>With more of it clouds and horizon would glow like neon.</summary>
    private static readonly Color Light = new(1.12f, 1.1f, 1.1f, 1);

    /// <summary>Glows by itself.</summary>
    private const string Lamps = "soft";

    public void Brighten() => Tint(Light);

    public void Darken() => Tint(Color.White);

    private void Tint(Color light)
    {
        foreach (var part in Object.GetAllInChildren<MeshRenderer>())
            if (part.IsBackground && part.Object.Name != Lamps) part.Color = light;
    }
}
