using Engine;

namespace Game.Wedding;

/// <summary>A place by night. For the moment of a photograph it is as bright as in the last light of the evening, so that nobody stands before the dark.</summary>
internal sealed class EveningStage : Component
{
    /// <summary>Its warm colours get more of it than the blue of the night.</summary>
    private static readonly Color Light = new(1.62f, 1.5f, 1.36f, 1);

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
