using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Zelvora.Persistence;

/// <summary>
/// Sends lines to a log server from a thread of its own, so that the game never waits for it. After its first failure it is closed, and
/// lines are dropped.
/// </summary>
internal sealed class LogConnection : IDisposable
{
    private const int ConnectMilliseconds = 3000;

    /// <summary>While the server doesn't take them, newer ones are lost.</summary>
    private const int MostWaiting = 10_000;

    private readonly BlockingCollection<string> _lines = new(MostWaiting);
    private readonly Socket _socket;
    private readonly int _sendTimeout;
    private readonly IPEndPoint _server;
    private readonly Action<bool, string> _failed;
    private readonly Thread _thread;
    private volatile bool _isConnected;

    /// <param name="failed">Whether it was connected, and what went wrong. Called on the connection's thread, once at most.</param>
    public LogConnection(IPEndPoint server, int sendTimeout, Action<bool, string> failed)
    {
        (_server, _sendTimeout, _failed) = (server, sendTimeout, failed);
        _socket = new Socket(server.AddressFamily, SocketType.Stream, ProtocolType.Tcp) { SendTimeout = sendTimeout };
        _thread = new Thread(Run) { IsBackground = true, Name = "Log server" };
        _thread.Start();
    }

    public bool IsConnected => _isConnected;

    /// <summary>May be called on any thread, also before the connection stands.</summary>
    public void Send(string line)
    {
        if (_lines.IsAddingCompleted) return;
        try
        {
            _lines.TryAdd(line);
        }
        catch (InvalidOperationException)
        {
            // Closed in this moment.
        }
    }

    /// <summary>Gives the last lines as much time as one of them may take.</summary>
    public void Dispose()
    {
        _lines.CompleteAdding();
        if (IsConnected) _thread.Join(_sendTimeout);
        _socket.Dispose();
    }

    private void Run()
    {
        try
        {
            using (var limit = new CancellationTokenSource(ConnectMilliseconds)) _socket.ConnectAsync(_server, limit.Token).AsTask().GetAwaiter().GetResult();
            _isConnected = true;
            foreach (var line in _lines.GetConsumingEnumerable()) SendAll(Encoding.ASCII.GetBytes(line));
        }
        catch (Exception e) when (e is SocketException or OperationCanceledException or ObjectDisposedException)
        {
            // Closed by the game: nothing has failed.
            if (_lines.IsAddingCompleted) return;
            _lines.CompleteAdding();
            _failed(_isConnected, e is OperationCanceledException ? "no answer" : e.Message);
        }
        finally
        {
            _isConnected = false;
            _socket.Dispose();
        }
    }

    private void SendAll(ReadOnlySpan<byte> bytes)
    {
        while (bytes.Length > 0) bytes = bytes[_socket.Send(bytes)..];
    }
}
