using System.Numerics;

namespace Engine;

/// <summary>The light on people and things that carry none of their own: one soft sun and a room that glows from all sides.</summary>
/// <param name="Direction">Towards the sun.</param>
/// <param name="Sun">Strength by colour.</param>
/// <param name="Sky">What comes from above.</param>
/// <param name="Ground">What comes from below.</param>
public sealed record LightSettings(Vector3 Direction, Vector3 Sun, Vector3 Sky, Vector3 Ground)
{
    /// <summary>From above left, warm.</summary>
    public static readonly LightSettings Soft = new(
        Vector3.Normalize(new Vector3(-0.55f, 0.85f, 0.75f)), new Vector3(0.66f, 0.59f, 0.51f), new Vector3(0.46f, 0.44f, 0.50f), new Vector3(0.42f, 0.30f, 0.32f));

    /// <summary>How the light behind somebody colours hair and shoulders along their outlines; W: its share on the side that looks away from it.</summary>
    public Vector4 Rim { get; init; } = new(1, 1, 1, 0.35f);

    public static LightSettings Lerp(LightSettings a, LightSettings b, float share)
    {
        var direction = Vector3.Normalize(Vector3.Lerp(a.Direction, b.Direction, share));
        return new LightSettings(direction, Vector3.Lerp(a.Sun, b.Sun, share), Vector3.Lerp(a.Sky, b.Sky, share), Vector3.Lerp(a.Ground, b.Ground, share))
        {
            Rim = Vector4.Lerp(a.Rim, b.Rim, share),
        };
    }
}
