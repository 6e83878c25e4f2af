namespace Engine;

/// <summary>
/// Reads a controller: each line names a clip file, whose clips become states of their own names; the line "override play" makes
/// the clip and state "play" replaceable.
/// </summary>
internal static class ControllerFile
{
    public static AnimationController Read(string file, string path)
    {
        using var reader = new StreamReader(Resources.OpenFile(file));
        string[] lines = [.. reader.ReadToEnd().Split('\n').Select(static l => l.Trim()).Where(static l => l.Length > 0 && l[0] != '#')];
        var placeholder = lines.FirstOrDefault(static l => l.StartsWith("override ", StringComparison.Ordinal))?[9..].Trim();
        var controller = new AnimationController { Placeholder = placeholder };
        if (placeholder is not null) controller.Add(new AnimationClip { Name = placeholder });
        foreach (var line in lines)
        {
            if (line.StartsWith("override ", StringComparison.Ordinal)) continue;
            foreach (var clip in Resources.Load<ClipFile>(line)?.Clips ?? []) controller.Add(clip);
        }
        return controller;
    }
}
