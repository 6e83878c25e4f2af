namespace Engine.Tests;

public sealed class FileWorkTests
{
    /// <summary>A picture is written and then noted in the save; closing the window meanwhile loses neither.</summary>
    [Fact]
    public void Work_is_done_in_order_and_heard_of_before_the_program_ends()
    {
        var done = new List<string>();
        using (new HeadlessHost())
        {
            var failed = FileWork.Do(static () => throw new IOException("full"));
            FileWork.Do(() =>
            {
                Thread.Sleep(50);
                done.Add("written");
                MainThread.Post(() => done.Add(Host.IsRunning ? "noted" : "too late"));
            });
            FileWork.Do(() => done.Add("tidied"));
            Host.Quit();
            Assert.IsType<IOException>(failed.Exception?.InnerException);
        }
        Assert.Equal(["written", "tidied", "noted"], done);
    }

    /// <summary>A virus scanner holds each new file for some moments; a photograph that can't be read counts as gone for good.</summary>
    [Fact]
    public void A_file_that_another_program_holds_is_waited_for()
    {
        using var player = new HeadlessHost();
        var file = Path.Combine(Host.Settings.DataFolder, "photograph.jpg");
        SafeFile.Write(file, [1, 2, 3]);
        var scanned = new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        using var scanner = new Timer(_ => scanned.Dispose(), null, 120, Timeout.Infinite);
        var request = new WebRequest(new Uri(file).AbsoluteUri);
        Assert.True(player.Until(() => request.IsDone));
        Assert.Equal((null, 3), (request.Error, request.Bytes.Length));
    }

    /// <summary>Whoever asks for a file gets it, also when somebody deletes it right afterwards.</summary>
    [Fact]
    public void A_file_is_read_in_its_turn()
    {
        using var player = new HeadlessHost();
        // Another thread may be quick by chance.
        for (var i = 0; i < 30; i++)
        {
            var file = Path.Combine(Host.Settings.DataFolder, $"photograph_{i}.jpg");
            SafeFile.Write(file, [1, 2, 3]);
            var request = new WebRequest(new Uri(file).AbsoluteUri);
            FileWork.Do(() => File.Delete(file));
            Assert.True(player.Until(() => request.IsDone));
            Assert.Equal((null, 3), (request.Error, request.Bytes.Length));
        }
    }

    [Theory]
    [InlineData("")]
    [InlineData("game.example/scores")]
    [InlineData("ftp://game.example/scores")]
    public void What_has_no_address_has_not_arrived(string address)
    {
        using var player = new HeadlessHost();
        var request = new WebRequest(address, "{}");
        for (var tries = 0; tries < 1000 && !request.IsDone; tries++)
        {
            Thread.Sleep(10);
            player.Frames(1);
        }
        Assert.NotNull(request.Error);
        Assert.False(request.MayHaveArrived);
    }

    /// <summary>What a desktop does with our output is not the game's business, and saving must go on when the disk is full.</summary>
    [Fact]
    public void A_log_that_nobody_can_write_ends_nothing()
    {
        var (output, errors) = (Console.Out, Console.Error);
        using var full = new StreamWriter(new FullDisk()) { AutoFlush = true };
        Console.SetOut(full);
        Console.SetError(full);
        try
        {
            Log.Info("told");
            Log.Error("told");
            Log.Exception(new IOException("told"));
        }
        finally
        {
            Console.SetOut(output);
            Console.SetError(errors);
        }
    }

    private sealed class FullDisk : MemoryStream
    {
        public override void Write(byte[] buffer, int offset, int count) => throw new IOException("No space left on device");

        public override void Write(ReadOnlySpan<byte> buffer) => throw new IOException("No space left on device");
    }
}
