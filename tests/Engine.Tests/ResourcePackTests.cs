/*
 * Checks when a resource pack is used, rebuilt or passed over in favour of the folder it was made
 * from. Tests write small texts into a temporary folder, pack them, then change or damage one
 * side. Read starts a new host and returns both texts with a space between, where a missing text
 * is empty.
 */
namespace Engine.Tests;

public sealed class ResourcePackTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("confetti-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    private string Resources => Path.Combine(_folder, "resources");

    private string Pack => Path.Combine(_folder, "resources.pack");

    [Fact]
    public void One_file_stands_for_the_whole_folder_and_is_made_anew_whenever_that_changes()
    {
        Write("texts/first.txt", "1");
        Write("texts/second.json", "2");
        ResourcePack.Make(Resources, Pack);
        File.Delete(Path.Combine(Resources, "texts/first.txt"));
        // The first text is gone from the folder, so its "1" can only come from the pack.
        Assert.Equal("1 2", Read());
        ResourcePack.Make(Resources, Pack);
        Assert.Equal(" 2", Read());
        Write("texts/second.json", "3");
        // The new text is as long as the old one. A later write time makes sure that the change
        // shows, even if both writes came in quick succession.
        File.SetLastWriteTimeUtc(Path.Combine(Resources, "texts/second.json"), DateTime.UtcNow.AddSeconds(1));
        ResourcePack.Make(Resources, Pack);
        // With the folder gone, the answer has to come from the pack.
        Directory.Delete(Resources, recursive: true);
        Assert.Equal(" 3", Read());
    }

    [Fact]
    public void A_pack_that_is_cut_off_is_not_used()
    {
        Write("texts/first.txt", "whole");
        ResourcePack.Make(Resources, Pack);
        File.WriteAllBytes(Pack, File.ReadAllBytes(Pack)[..^2]);
        Assert.Equal("whole ", Read());
    }

    /// <summary>The folder may be there all the same, and without it the game can at least say what is missing.</summary>
    [Theory]
    [InlineData(8, 5, 0xFF)]
    [InlineData(9, 1, 0)]
    public void A_pack_whose_names_are_damaged_is_not_used(int at, int count, byte damage)
    {
        Write("texts/first.txt", "whole");
        ResourcePack.Make(Resources, Pack);
        var bytes = File.ReadAllBytes(Pack);
        // Behind the mark and the number of files comes the length of the first name.
        bytes.AsSpan(at, count).Fill(damage);
        File.WriteAllBytes(Pack, bytes);
        Assert.Equal("whole ", Read());
        // The folder has not changed since the last Make, so the damage alone must lead to a new
        // pack; the next read, without a folder, proves it.
        ResourcePack.Make(Resources, Pack);
        Directory.Delete(Resources, recursive: true);
        Assert.Equal("whole ", Read());
    }

    private void Write(string name, string text)
    {
        Directory.CreateDirectory(Path.Combine(Resources, "texts"));
        File.WriteAllText(Path.Combine(Resources, name), text);
    }

    /// <summary>
    /// A new host opens the pack afresh at each call and is disposed on return, before the test
    /// touches the files again.
    /// </summary>
    private string Read()
    {
        using var host = new HeadlessHost(new HostSettings { ResourcesFolder = Resources, ResourcePack = Pack });
        return $"{Engine.Resources.TryLoad<TextResource>("texts/first")?.Text} {Engine.Resources.TryLoad<TextResource>("texts/second")?.Text}";
    }
}
