using System.Collections.Immutable;
using System.Net;
using System.Text;

namespace Zelvora.Tests;

/// <summary>A game server on this machine that answers as the test says and notes what it was asked.</summary>
internal sealed class LoopbackServer : IDisposable
{
    private HttpListener _listener = new();
    private ImmutableList<string> _asked = [];

    public LoopbackServer()
    {
        var port = 20_000 + Environment.ProcessId % 20_000;
        while (!_listener.IsListening)
        {
            try
            {
                _listener.Prefixes.Add(Address = $"http://127.0.0.1:{++port}/");
                _listener.Start();
            }
            catch (HttpListenerException)
            {
                // Taken; the next one. A listener that failed is closed for good.
                _listener = new();
            }
        }
        new Thread(Serve) { IsBackground = true }.Start();
    }

    public string Address { get; private set; } = "";

    /// <summary>From "METHOD path" without the query to the answer; none fails with 500.</summary>
    public Func<string, string?> Answer { get; set; } = _ => null;

    /// <summary>The connection breaks in the middle of each answer.</summary>
    public bool IsCutting { get; set; }

    /// <summary>What is no text, by path.</summary>
    public Dictionary<string, byte[]> Files { get; } = [];

    /// <summary>"METHOD path?query body", with the player's token. A new list with each request, since they come while a test reads.</summary>
    public ImmutableList<string> Asked { get => Volatile.Read(ref _asked); set => Volatile.Write(ref _asked, value); }

    public void Dispose() => _listener.Close();

    private void Serve()
    {
        while (_listener.IsListening)
        {
            HttpListenerContext context;
            try
            {
                context = _listener.GetContext();
            }
            catch (Exception e) when (e is HttpListenerException or ObjectDisposedException or InvalidOperationException)
            {
                return;
            }
            var request = context.Request;
            var body = new StreamReader(request.InputStream, Encoding.UTF8).ReadToEnd();
            var asked = $"{request.HttpMethod} {request.RawUrl} {request.Headers["token"]} {body}".TrimEnd();
            ImmutableInterlocked.Update(ref _asked, list => list.Add(asked));
            if (Files.TryGetValue(request.Url!.AbsolutePath, out var file))
            {
                context.Response.Close(file, willBlock: true);
                continue;
            }
            var answer = Answer($"{request.HttpMethod} {request.Url.AbsolutePath}");
            context.Response.StatusCode = answer is null ? 500 : 200;
            var bytes = Encoding.UTF8.GetBytes(answer ?? "");
            if (IsCutting)
            {
                context.Response.ContentLength64 = bytes.Length;
                context.Response.OutputStream.Write(bytes, 0, bytes.Length / 2);
                context.Response.Abort();
            }
            else context.Response.Close(bytes, willBlock: true);
        }
    }
}
