/*
 * Runs the preferences, the safe file writer and the resource bundles against files that are
 * locked, cut short, emptied or impossible to write. The tests work in a temporary folder that is
 * deleted afterwards. Run plays one session on it: it starts a host, performs the action and
 * disposes the host, and a second Run then finds what the first one left on disk. The bundle tests
 * pack their input with PackCup before the session begins.
 */
using System.IO.Compression;

namespace Engine.Tests;

/// <summary>Small files that other programs lock, empty or damage.</summary>
public sealed class StoredFileTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("files-").FullName;

    private string File => Path.Combine(_folder, "preferences.json");

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Preferences_that_are_locked_at_the_start_are_not_overwritten()
    {
        // Save is not called; ending the session writes the file, without which FileMode.Open
        // below would throw.
        Run(static () =>
        {
            Preferences.Set("language", "ja");
            Preferences.Set("muted", 1);
        });
        // FileShare.None keeps the file from being read at the next start and from being written
        // by Save. The lock goes just before the host ends, so the last write has to bring back
        // the unread "ja" next to the new 0.
        var other = new FileStream(File, FileMode.Open, FileAccess.Read, FileShare.None);
        Run(() =>
        {
            Preferences.Set("muted", 0);
            Preferences.Save();
            other.Dispose();
        });
        Run(static () => Assert.Equal(("ja", 0), (Preferences.GetString("language"), Preferences.GetInt("muted", 7))));
    }

    [Fact]
    public void Damaged_preferences_are_kept_aside()
    {
        System.IO.File.WriteAllText(File, "{\"language\": \"j");
        Run(static () => Preferences.Set("language", "de"));
        Run(static () => Assert.Equal("de", Preferences.GetString("language")));
        Assert.Equal("{\"language\": \"j", System.IO.File.ReadAllText(Path.Combine(_folder, "preferences.damaged.json")));
    }

    [Fact]
    public void A_preference_without_a_value_counts_as_missing()
    {
        System.IO.File.WriteAllText(File, "{\"language\": null, \"muted\": \"1\"}");
        Run(static () => Assert.Equal(("en", 1), (Preferences.GetString("language", "en"), Preferences.GetInt("muted"))));
    }

    [Fact]
    public void A_file_that_cannot_be_written_leaves_no_rest_on_a_disk_that_may_be_full()
    {
        // A directory bears the target's name, so the write has to fail. GetFiles leaves
        // directories out and would show only a file left behind.
        var taken = Directory.CreateDirectory(Path.Combine(_folder, "taken")).FullName;
        Assert.ThrowsAny<Exception>(() => SafeFile.Write(taken, [1, 2, 3]));
        Assert.Empty(Directory.GetFiles(_folder));
    }

    [Fact]
    public void A_file_of_an_unpacked_bundle_that_was_emptied_is_unpacked_again()
    {
        var bundle = PackCup();
        Run(() =>
        {
            ResourceBundle.Open(bundle);
            foreach (var unpacked in Directory.GetFiles(Host.Settings.CacheFolder, "cup.txt", SearchOption.AllDirectories)) System.IO.File.WriteAllText(unpacked, "");
            Assert.Equal("a cup", ((TextResource)ResourceBundle.Open(bundle).Load("cup", typeof(TextResource))!).Text);
        });
    }

    [Fact]
    public void A_bundle_opens_where_nothing_can_be_unpacked()
    {
        var bundle = PackCup();
        // What stands in the cache's place keeps every file out of it, whoever runs the test.
        System.IO.File.WriteAllText(Path.Combine(_folder, "cache"), "");
        Run(() => Assert.Equal("a cup", ((TextResource)ResourceBundle.Open(bundle).Load("cup", typeof(TextResource))!).Text));
    }

    private string PackCup()
    {
        var bundle = Path.Combine(_folder, "cups");
        // Both are disposed in reverse order on return, so the entry is flushed before the archive
        // is closed.
        using var zip = ZipFile.Open(bundle, ZipArchiveMode.Create);
        using var text = new StreamWriter(zip.CreateEntry("cup.txt").Open());
        text.Write("a cup");
        return bundle;
    }

    private void Run(Action play)
    {
        using var host = new HeadlessHost(new HostSettings { DataFolder = _folder });
        play();
    }
}
