using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using Game.Jobs;

namespace Game.Stage;

/// <summary>Freckles and beauty spots: some of the ten faces have a skin of their own.</summary>
public static class Complexion
{
    /// <summary>By the face's number.</summary>
    private static readonly Dictionary<int, string> Hers = new() { [4] = "spot", [5] = "freckles" }, His = new() { [5] = "freckles", [9] = "spot" };

    /// <summary>White of the pictures that tell how far paint slides on closed skin, in texture units.</summary>
    public const float FarthestSlide = 0.16f;

    /// <summary>What a head wore before each of these skins.</summary>
    private static readonly ConditionalWeakTable<Texture, Texture> Plain = [];

    /// <param name="id">Whose head it is.</param>
    /// <param name="head">With a material of its own.</param>
    /// <param name="face">Its form.</param>
    public static void Show(GameRoleID id, SkinnedRenderer head, int face)
    {
        if (head.Material is not { } material || material.GetTexture(Material.MainTexture) is not { } skin) return;
        if (Plain.TryGetValue(skin, out var plain)) skin = plain;
        var (role, marks) = id == GameRoleID.Girl ? ("girl", Hers) : ("boy", His);
        if (marks.GetValueOrDefault(face) is { } mark && Resources.Load<Texture>($"texture/skin/{role}_{mark}") is { } marked)
        {
            Plain.AddOrUpdate(marked, skin);
            skin = marked;
            if (Resources.Load<Texture>(id == GameRoleID.Girl ? "Spa/still" : "Spa_boy/still") is { } ways) KeepStill(material, ways);
        }
        material.SetTexture(Material.MainTexture, skin);
    }

    /// <summary>The colour of a face: where it is painted, skin itself has none.</summary>
    public static Color ToneOf(Material skin) => skin.Has("_Tone") ? skin.GetColor("_Tone") : skin.Color;

    /// <summary>Closing eyes stretch the skin below them, which would make scratches of freckles: what is painted there stays as it was.</summary>
    /// <param name="ways">How far it slides upwards on each place of closed skin.</param>
    public static void KeepStill(Material skin, Texture ways)
    {
        skin.SetTexture("_Still", ways);
        skin.SetVector("_Slide", new Vector4(0, FarthestSlide, 0, 0));
    }
}
