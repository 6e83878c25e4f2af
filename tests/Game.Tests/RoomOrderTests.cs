using System.Text.RegularExpressions;

namespace Game.Tests;

/// <summary>Who changes a room need not know the rooms above it.</summary>
public sealed partial class RoomOrderTests
{
    /// <param name="house">A folder of the sources.</param>
    /// <param name="rooms">Each knows only those before it.</param>
    [Theory]
    [InlineData("Framework", "Kernel Documents Scenes Contexts Persistence Platform Economy Start Debugging Extras")]
    [InlineData("Game", "Jobs Stage Shell Beauty Wedding Hub Debug")]
    [InlineData("Game/Wedding", "Venue Cards Album Result Dance Games Scene")]
    public void Rooms_know_only_those_below_them(string house, string rooms)
    {
        var folder = Path.Combine(RunningGame.Content, "..", "src", house);
        var known = new HashSet<string>();
        var upwards = new List<string>();
        Assert.Equal(rooms.Split(' ').Order(), Directory.GetDirectories(folder).Select(Path.GetFileName).Except(["bin", "obj"]).Order());
        foreach (var room in rooms.Split(' ').Reverse())
        {
            // Parts of one type lie in files of their own.
            var types = Directory.GetFiles(Path.Combine(folder, room), "*.cs", SearchOption.AllDirectories)
                .GroupBy(static file => Path.GetFileName(file).Split('.')[0], static file => Comment().Replace(File.ReadAllText(file), ""))
                .ToDictionary(static parts => parts.Key, static parts => string.Concat(parts));
            var declared = types.Values.SelectMany(static text => Names(Declaration(), text)).ToList();
            // Of two types with one name, the nearer one is meant.
            known.ExceptWith(declared);
            foreach (var (type, text) in types)
                upwards.AddRange(Names(Word(), text).Intersect(known).Except(Names(Member(), text)).Select(name => $"{room}/{type} knows {name}"));
            known.UnionWith(declared);
        }
        Assert.Empty(upwards);
    }

    private static IEnumerable<string> Names(Regex kind, string text) => kind.Matches(text).Select(static found => found.Groups[1].Value);

    [GeneratedRegex("//.*")]
    private static partial Regex Comment();

    [GeneratedRegex(@"^(?:[a-z]+ )*(?:class|struct|record|interface|enum|delegate \S+) ([A-Z]\w+)", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    /// <summary>It may have the name of a type that it has nothing to do with.</summary>
    [GeneratedRegex(@"^    (?! )[^=(;{\n]* ([A-Z]\w+)(?=[(<;]| =| \{|$)", RegexOptions.Multiline)]
    private static partial Regex Member();

    /// <summary>Not what belongs to something, a key, or a file of the same name.</summary>
    [GeneratedRegex(@"(?<![.\w""/])([A-Z]\w+)(?![\w"":/]| =)")]
    private static partial Regex Word();
}
