using Engine;

namespace Game.Tests;

/// <summary>Everything that ships can be read by the engine.</summary>
public sealed class ContentFileTests
{
    private static readonly string Root = FindRoot();

    private static string FindRoot()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
            if (Directory.Exists(Path.Combine(at.FullName, "content", "resources"))) return Path.Combine(at.FullName, "content", "resources");
        return "";
    }

    private static IEnumerable<string> Paths(params string[] endings) => Directory
        .EnumerateFiles(Root, "*", SearchOption.AllDirectories)
        .Where(f => endings.Contains(Path.GetExtension(f)))
        .Select(f => Path.ChangeExtension(Path.GetRelativePath(Root, f), null).Replace('\\', '/'));

    [Fact]
    public void All_models_clips_pictures_and_sounds_can_be_read()
    {
        using var host = new HeadlessHost(new HostSettings { ResourcesFolder = Root });
        var bad = new List<string>();
        foreach (var path in Paths(".glb"))
        {
            var model = Resources.Load<SceneObject>(path);
            var skins = model?.GetAllInChildren<SkinnedRenderer>(includeInactive: true) ?? [];
            // The shader has room for so many bones.
            if (model is null || Resources.Load<ClipFile>(path) is null || skins.Exists(static s => s.Mesh!.BindPoses.Length > 72)) bad.Add(path);
        }
        bad.AddRange(Paths(".png", ".jpg").Where(static path => Resources.Load<Texture>(path) is null));
        bad.AddRange(Paths(".ogg", ".wav").Where(static path => Resources.Load<AudioClip>(path) is not { Length: > 0.01f }));
        Assert.Empty(bad);
    }
}
