/*
 * Checks the box with the build's details, which a sequence of taps on zones of the screen shows
 * and hides. Each test has its own host and an empty packaged folder. IsShownAfter writes the file
 * there, adds the displayer, plays the taps and tells whether the box can be seen.
 */
using System.Numerics;
using Engine;
using Lumora.App;

namespace Lumora.Tests;

public sealed class BuildInfoTests : IDisposable
{
    private readonly DirectoryInfo _packaged = Directory.CreateTempSubdirectory("packaged-");
    private readonly HeadlessHost _host;

    public BuildInfoTests() => _host = new HeadlessHost(new HostSettings { PackagedFolder = _packaged.FullName });

    public void Dispose()
    {
        _host.Dispose();
        _packaged.Delete(recursive: true);
    }

    /// <summary>Zones by their letters: a b c in the upper row, g h i in the lower one, x between them, - for a pause of three seconds.</summary>
    private bool IsShownAfter(string taps, LumoVCSAnchor[] sequence, string file = """{"CommitId":"1a2b3c","LoadTime":"23-12-2026 12:43","Other":1}""")
    {
        // Written before the displayer exists, so that it is found whenever the loading begins.
        File.WriteAllText(Path.Combine(_packaged.FullName, LumoVCSInfoDisplayer.INFO_FILE_NAME), file);
        var info = new SceneObject("Info").Add<LumoVCSInfoDisplayer>(d => d._detectSequence = sequence);
        _host.Frames(1);
        // A zone's place in "abcdefghi" gives its column (% 3) and row (/ 3), each 0.49 of the
        // 1366 by 768 screen apart. So c, at 2, is tapped at 0.99 of the width and 0.99 of the
        // height, which counts from below.
        foreach (var tap in taps)
        {
            if (tap == '-') _host.Seconds(3);
            else if (tap == 'x') _host.Tap(new Vector2(400, 250));
            else _host.Tap(new Vector2(("abcdefghi".IndexOf(tap) % 3 * 0.49f + 0.01f) * 1366, (0.99f - "abcdefghi".IndexOf(tap) / 3 * 0.49f) * 768));
        }
        _host.Frames(3);
        // No child at all and an inactive one both count as hidden.
        return info.Object.ChildCount > 0 && info.Object.Child(0).ActiveSelf;
    }

    /// <summary>
    /// The sequence is a a b c. Only the latest taps count, so an a too many does no harm, but a
    /// wrong tap or a pause in between spoils it. Completing it again hides the box, and a third
    /// time shows it.
    /// </summary>
    [Theory]
    [InlineData("aabc", true)]
    [InlineData("aaabc", true)]
    [InlineData("aabaabc", true)]
    [InlineData("aabx", false)]
    [InlineData("aabxc", false)]
    [InlineData("aa-bc", false)]
    [InlineData("aabcaabc", false)]
    [InlineData("aabcaabcaabc", true)]
    public void The_right_taps_show_and_hide_the_build(string taps, bool shown) =>
        Assert.Equal(shown, IsShownAfter(taps, [LumoVCSAnchor.UpperLeft, LumoVCSAnchor.UpperLeft, LumoVCSAnchor.UpperCenter, LumoVCSAnchor.UpperRight]));

    [Fact]
    public void Without_a_sequence_nothing_shows() => Assert.False(IsShownAfter("abcabc", []));

    [Theory]
    [InlineData("{}")]
    [InlineData("{\"Comm")]
    [InlineData("{\"CommitId\":\"\"}")]
    public void A_file_that_names_no_build_shows_nothing(string file) => Assert.False(IsShownAfter("a", [LumoVCSAnchor.UpperLeft], file));

    [Fact]
    public void Without_a_file_the_loading_has_failed()
    {
        // The displayer loads without a tap here, and nobody has put a file into the folder.
        var info = new SceneObject("Info").Add<LumoVCSInfoDisplayer>(static d => d._showOnStart = true);
        _host.Seconds(1);
        Assert.Equal(LumoVCSInfoDisplayer.LoadStatus.LoadFailed, info.Status);
    }

    [Fact]
    public void The_box_stands_in_its_corner()
    {
        Assert.True(IsShownAfter("i", [LumoVCSAnchor.LowerRight], """{"CommitId":"1a2b3c","LoadTime":"yesterday"}"""));
        var text = SceneObject.Find("Build")!.GetInChildren<Text>()!;
        // "yesterday" is no time that can be read, so only the commit is shown.
        Assert.Equal(" [1a2b3c]", text.Content);
        var box = text.Object.Parent!.Rect!;
        Assert.Equal(Vector2.UnitX, box.AnchorMin);
        Assert.Equal(text.PreferredWidth + 4, box.Size.X, 1);
    }
}
