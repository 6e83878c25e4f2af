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
}
