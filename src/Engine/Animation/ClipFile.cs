using System.Numerics;
using System.Text.Json;

namespace Engine;

/// <summary>All clips of one model file, in their order there.</summary>
public sealed class ClipFile(IReadOnlyList<AnimationClip> clips) : Resource
{
    public IReadOnlyList<AnimationClip> Clips => clips;

    internal static ClipFile Read(string file, string path)
    {
        using var gltf = new GltfFile(Resources.ReadFile(file));
        return new ClipFile([.. gltf.All("animations").Select(a => ReadClip(gltf, a))]);
    }

    /// <summary>The clip that is named like the file behind its "@", or else the first one.</summary>
    internal static AnimationClip? ReadOne(string file, string path)
    {
        var clips = Resources.TryLoad<ClipFile>(path)?.Clips ?? [];
        var name = path[(path.LastIndexOfAny(['/', '@']) + 1)..];
        return clips.FirstOrDefault(c => c.Name == name) ?? clips.FirstOrDefault();
    }

    private static AnimationClip ReadClip(GltfFile file, JsonElement about)
    {
        var tracks = new Dictionary<int, ClipTrack>();
        var times = new Dictionary<int, float[]>();
        foreach (var channel in about.GetProperty("channels").EnumerateArray())
        {
            var (target, sampler) = (channel.GetProperty("target"), about.GetProperty("samplers")[GltfFile.Int(channel, "sampler")]);
            var (node, input) = (GltfFile.Int(target, "node"), GltfFile.Int(sampler, "input"));
            if (!tracks.TryGetValue(node, out var track))
                tracks.Add(node, track = new ClipTrack { Bone = GltfFile.Text(file.At("nodes", node), "name") });
            if (!times.TryGetValue(input, out var keys)) times.Add(input, keys = file.Floats(input));
            Fill(track, GltfFile.Text(target, "path"), keys, file, GltfFile.Int(sampler, "output"));
        }
        var notes = about.TryGetProperty("extras", out var extras) ? extras : default;
        return new AnimationClip
        {
            Name = GltfFile.Text(about, "name"),
            Length = times.Values.Select(static t => t[^1]).DefaultIfEmpty().Max(),
            Loops = notes.ValueKind == JsonValueKind.Object && GltfFile.Flag(notes, "loop"),
            Tracks = [.. tracks.Values],
        };
    }

    private static void Fill(ClipTrack track, string kind, float[] keys, GltfFile file, int output)
    {
        switch (kind)
        {
            case "rotation": (track.TurnTimes, track.Turns) = (keys, Turns(file.Floats(output))); break;
            case "translation": (track.PlaceTimes, track.Places) = (keys, file.Vectors(output)); break;
            case "scale": (track.SizeTimes, track.Sizes) = (keys, file.Vectors(output)); break;
        }
    }

    private static Quaternion[] Turns(float[] f)
    {
        var turns = new Quaternion[f.Length / 4];
        for (var i = 0; i < turns.Length; i++) turns[i] = Quaternion.Normalize(new Quaternion(f[i * 4], f[i * 4 + 1], f[i * 4 + 2], f[i * 4 + 3]));
        return turns;
    }
}
