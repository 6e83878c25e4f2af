/*
 * Reads the shipped content through the engine on a headless host, so a broken model, sound, text
 * or clip name shows up without a window. Root is found once, by climbing from the folder the
 * tests run in, and Paths turns the files below it into the names Resources.Load takes. Most
 * checks gather what fails in a list or set and assert only at the end that it is empty, so one
 * run names every culprit. The two text tests also switch the game's language, which is global,
 * and look at what the table gives after each switch.
 */
using Engine;
using Game.Hub;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Tests;

/// <summary>Everything that ships can be read by the engine.</summary>
public sealed class ContentFileTests
{
    private static readonly string Root = FindRoot();

    /// <summary>
    /// Climbs from the folder of the test binaries to the nearest ancestor that has
    /// content/resources below it, so it doesn't matter how deep the build output lies.
    /// </summary>
    private static string FindRoot()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
            if (Directory.Exists(Path.Combine(at.FullName, "content", "resources"))) return Path.Combine(at.FullName, "content", "resources");
        return "";
    }

    /// <summary>
    /// Resource names have no ending and use forward slashes: Root\Role\girl\a.glb becomes
    /// Role/girl/a. Endings are compared with their dot and case, so pass ".png", not "png".
    /// </summary>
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
            // The same path must give both an object tree and its clips. A model that fails to
            // load gets an empty list of skins, so the check below can name it instead of throwing
            // here.
            var model = Resources.Load<SceneObject>(path);
            var skins = model?.GetAllInChildren<SkinnedRenderer>(includeInactive: true) ?? [];
            // The shader has room for so many bones.
            if (model is null || Resources.Load<ClipFile>(path) is null || skins.Exists(static s => s.Mesh!.PoseCount > 72)) bad.Add(path);
        }
        bad.AddRange(Paths(".png", ".jpg").Where(static path => Resources.Load<Texture>(path) is null));
        // The pattern turns down null as well as a sound of a hundredth of a second or less, which
        // would load but not be heard.
        bad.AddRange(Paths(".ogg", ".wav").Where(static path => Resources.Load<AudioClip>(path) is not { Length: > 0.01f }));
        Assert.Empty(bad);
    }

    /// <summary>A body that doesn't tell its fingers apart would have boards instead, and nobody notices from afar.</summary>
    [Theory]
    [InlineData("girl")]
    [InlineData("boy")]
    [InlineData("designer")]
    public void Each_finger_of_both_hands_bends(string role)
    {
        using var host = new HeadlessHost(new HostSettings { ResourcesFolder = Root });
        var body = Resources.Load<SceneObject>($"Role/{role}/body/{role}_body")!.GetInChildren<SkinnedRenderer>()!.Mesh!;
        Assert.Equal(2, body.Hands.Length);
        // A vertex packs four bone numbers into one value and their four shares into another, a
        // byte each. Only bones with a share above zero count: numbers 0x0503 with shares 0x807F
        // give bones 3 and 5, and the two upper bytes, with share 0, give none.
        var moved = body.BoneIndices!.Zip(body.BoneShares!).SelectMany(static p => Enumerable.Range(0, 4).Where(k => (p.Second >> 8 * k & 255) > 0).Select(k => (int)(p.First >> 8 * k & 255)));
        // Numbers from the bind poses and hinges upwards belong to the fingers: with 50 poses and
        // 6 hinges, counting starts at 56. Both hands together must move Fingers.Poses different
        // ones each, so a finger bone that no vertex follows fails the test.
        Assert.Equal(2 * Fingers.Poses, moved.Distinct().Count(bone => bone >= body.BindPoses.Length + body.Hinges.Length));
    }

    /// <summary>The typefaces hold only what the table needs: they are cut anew when it grows.</summary>
    [Fact]
    public void Every_text_has_its_words_and_letters_in_each_language()
    {
        using var host = new HeadlessHost(new HostSettings { ResourcesFolder = Root });
        var texts = LumoLocalization.dictionary.Where(static row => !row.Key.StartsWith("txt_language_", StringComparison.Ordinal)).ToList();
        var missing = new SortedSet<string>();
        foreach (var language in Enum.GetValues<LumoLanguage>())
        {
            LumoLanguageSetting.SetLanguage(language);
            // A letter is there if either the text face or the first fallback has a glyph for it.
            var faces = new[] { "Fonts/Text", Font.Fallbacks[0] }.Select(static path => Resources.Load<Typeface>(path)!).ToList();
            foreach (var (key, row) in texts)
            {
                // The language's number is the column in the row. A row that is too short gives an
                // empty text and is reported as missing, rather than ending the test with an
                // exception.
                var text = row.ElementAtOrDefault((int)language) ?? "";
                if (text.Length == 0) missing.Add($"{language}: {key}");
                // Runes instead of chars, so that a letter made of two chars is looked up as one.
                // Spaces and control characters need no glyph.
                foreach (var letter in text.EnumerateRunes())
                    if (letter.Value > ' ' && !faces.Exists(face => face.GlyphOf(letter.Value) > 0)) missing.Add($"{language}: {letter}");
            }
        }
        Assert.Empty(missing);
    }

    /// <summary>In the templates, on the cover page and in the office: what stays, and what code writes there.</summary>
    [Fact]
    public void Every_text_fits_its_place_in_each_language()
    {
        using var player = PlayedDaysTests.Open(seed: 1);
        // One place may stand here several times with different keys, when code writes different
        // texts into it.
        var places = new List<(Text Place, string Key)>();
        // The captions of the first scene have to be gathered before the office is entered.
        Add(SceneObject.FindAll<LumoLocalizeView>(includeInactive: true));
        LumoMainController.EnterScene(LumoSceneID.Map);
        Assert.True(player.Until(static () => SceneHost.Active?.Name == "Map"));
        player.Frames(5);
        Add(SceneObject.FindAll<LumoLocalizeView>(includeInactive: true));
        foreach (var path in Recipes.Paths.ToList())
            if (Resources.TryLoad<SceneObject>(path) is { } template) Add(template.GetAllInChildren<LumoLocalizeView>(includeInactive: true));
        // Keys for these places come from code and not from a caption in the template, so they are
        // listed by hand; the banner has eleven, numbered 0 to 10.
        Write<BannerItem>("bannerItem", static i => i.describe, [.. Enumerable.Range(0, 11).Select(BannerConfig.GetDescribe)]);
        Write<ScheduleEndTip>("scheduleendTip", static t => t.tipText, "More...", "Even More");
        Write<FtueOverlay>(FtueOverlay.TemplatePath, static f => f.storyText, "txt_ftue_intro_talk1", "txt_ftue_talk2", "txt_ftue_talk5");
        Write<LocalPagePopup>("LocalPagePopup", static p => p.text, "txt_privacy_policy", "txt_terms_of_use");

        var bad = new SortedSet<string>();
        foreach (var language in Enum.GetValues<LumoLanguage>())
        {
            LumoLanguageSetting.SetLanguage(language);
            foreach (var (place, key) in places)
            {
                // The text is set on the place itself, so its own size and typeface decide whether
                // it fits. The set keeps one entry for a text that is too long in several places.
                place.Content = LumoLocalization.Get(key);
                if (!place.Fits) bad.Add($"{language}: {place.Content}");
            }
        }
        Assert.Empty(bad);

        // Captions without a key, or without a Text on the same object, have nothing to measure.
        void Add(List<LumoLocalizeView> captions) =>
            places.AddRange(captions.Where(static c => c.key.Length > 0 && c.Object.Get<Text>() is not null).Select(static c => (c.Object.Get<Text>()!, c.key)));

        // Finds the component in the loaded template, even if inactive, and pairs the one Text it
        // points to with each key. The arguments are keys of the table, not finished texts.
        void Write<T>(string path, Func<T, Text> place, params string[] keys) where T : Component
        {
            var text = place(Resources.Load<SceneObject>(path)!.GetInChildren<T>(includeInactive: true)!);
            places.AddRange(keys.Select(key => (text, key)));
        }
    }

    [Fact]
    public void Every_named_clip_has_its_file()
    {
        using var host = new HeadlessHost(new HostSettings { ResourcesFolder = Root });
        // The name of the static field serves as the name of the row, so a failure below tells
        // which field to look at.
        var rows = typeof(AnimationConfig).GetFields().ToDictionary(static f => f.Name, static f => (QVAnimationData)f.GetValue(null)!);
        Assert.Equal(215, rows.Count);
        // Three samples pin how a row splits into clip and file. The second shows that the two may
        // differ: the clip open_eye lies in a file that ends in face_openeye.
        Assert.Equal(("face_eyeblack_left_V01", "player01@face_eyeblack_left_V01"), Names("FACE_EYEBLACK_LEFT_V01_PLAYER01"));
        Assert.Equal(("open_eye", "player02@face_openeye"), Names("OPEN_EYE_PLAYER02"));
        Assert.Equal(("photopose_standby_005", "BM004@photopose_standby_005"), Names("PHOTOPOSE_STANDBY_005_BM004"));
        // A file may hold several clips, so it isn't enough that it loads: one of them must bear
        // the row's name.
        Assert.Empty(rows.Where(static r => !Resources.LoadAll<AnimationClip>(r.Value.AssetsPath).Exists(c => c.Name == r.Value.AnimName)).Select(static r => r.Key));

        (string, string) Names(string row) => (rows[row].AnimName, rows[row].AssetsPath);
    }
}
