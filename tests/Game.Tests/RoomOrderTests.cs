using System.Text.RegularExpressions;

namespace Game.Tests;

/// <summary>Who changes a room need not know the rooms above it.</summary>
public sealed partial class RoomOrderTests
{
    /// <param name="house">A folder of the sources.</param>
    /// <param name="rooms">Each knows only those before it.</param>
    [Theory]
    [InlineData("Game", "Jobs Stage Shell Beauty Wedding Hub Debug")]
    [InlineData("Game/Wedding", "Venue Cards Album Result Dance Games Scene")]
    public void Rooms_know_only_those_below_them(string house, string rooms)
    {
        var known = new HashSet<string>();
        var later = rooms.Split(' ').Reverse().ToList();
        var upwards = new List<string>();
        var texts = later.ToDictionary(static r => r, r => Directory.GetFiles(Path.Combine(RunningGame.Content, "..", "src", house, r), "*.cs", SearchOption.AllDirectories)
            .ToDictionary(static f => Path.GetFileNameWithoutExtension(f), static f => Comment().Replace(File.ReadAllText(f), "")));
        // A member may have the name of a type that it has nothing to do with.
        var members = texts.Values.SelectMany(static files => files.Values).SelectMany(static text => Member().Matches(text)).Select(static m => m.Groups[1].Value).ToHashSet();
        foreach (var room in later)
        {
            foreach (var (file, text) in texts[room])
                upwards.AddRange(Word().Matches(text).Select(static w => w.Value).Where(known.Contains).Distinct().Select(name => $"{room}/{file} knows {name}"));
            // Files are named after their types; parts of one type have a second name.
            known.UnionWith(texts[room].Keys.Where(file => !file.Contains('.') && !members.Contains(file)));
        }
        Assert.Empty(upwards);
    }

    [GeneratedRegex("//.*")]
    private static partial Regex Comment();

    [GeneratedRegex(@"[\w>?] ([A-Z]\w+)(?= = | \{ get|;)")]
    private static partial Regex Member();

    /// <summary>Not what belongs to something, a key, or a file of the same name.</summary>
    [GeneratedRegex(@"(?<![.\w""/])[A-Z]\w+(?![\w""/]| =)")]
    private static partial Regex Word();
}
