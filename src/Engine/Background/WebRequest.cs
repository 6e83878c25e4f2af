using System.Net.Http;
using System.Net.Http.Headers;
using System.Text;

namespace Engine;

/// <summary>
/// One request, under way from its construction; routines can wait for it. Answered on the main thread. Addresses may also be
/// "file://" ones.
/// </summary>
public sealed class WebRequest : IPolled
{
    private static readonly HttpClient Client = new() { Timeout = TimeSpan.FromSeconds(20), MaxResponseContentBufferSize = 64 << 20 };

    private readonly CancellationTokenSource _abort = new();
    private readonly bool _isFile;

    /// <param name="address">Where to.</param>
    /// <param name="body">With a body the request is a POST of JSON, without one a GET.</param>
    /// <param name="headers">Beside those that the transport sets itself.</param>
    public WebRequest(string address, string? body = null, IEnumerable<KeyValuePair<string, string>>? headers = null)
    {
        _isFile = address.StartsWith("file:", StringComparison.Ordinal);
        if (_isFile) FileWork.Begin();
        var message = new HttpRequestMessage();
        if (body is not null)
        {
            message.Method = HttpMethod.Post;
            message.Content = new ByteArrayContent(Encoding.UTF8.GetBytes(body)) { Headers = { ContentType = new MediaTypeHeaderValue("application/json") } };
        }
        foreach (var (name, value) in headers ?? []) message.Headers.TryAddWithoutValidation(name, value);
        // A file's turn comes after all that was asked before, and before all that is asked later.
        if (_isFile) _ = Send(message, address);
        else System.Threading.Tasks.Task.Run(() => Send(message, address));
    }

    public bool IsDone { get; private set; }

    /// <summary>None when an answer came, whatever its status.</summary>
    public string? Error { get; private set; }

    /// <summary>There is an error, but what was sent may have arrived all the same: only its answer was cut off, or never came.</summary>
    public bool MayHaveArrived { get; private set; }

    /// <summary>Like 200; 0 without an answer.</summary>
    public int Status { get; private set; }

    public byte[] Bytes { get; private set; } = [];

    public string Text => Encoding.UTF8.GetString(Bytes);

    private HttpResponseHeaders? Headers { get; set; }

    /// <summary>A header of the answer; none when it has no such header.</summary>
    public string? GetHeader(string name) => Headers is not null && Headers.TryGetValues(name, out var values) ? values.First() : null;

    /// <summary>Ends it with an error, unless it has ended.</summary>
    public void Abort() => _abort.Cancel();

    private async System.Threading.Tasks.Task Send(HttpRequestMessage message, string address)
    {
        try
        {
            message.RequestUri = new Uri(address);
            if (message.RequestUri.IsFile)
            {
                // In its turn: what a slow disk still has to write may be this very file.
                var bytes = await FileWork.Do(() => SafeFile.Read(message.RequestUri.LocalPath)).ConfigureAwait(false);
                _abort.Token.ThrowIfCancellationRequested();
                Finish(200, bytes, null, null);
                return;
            }
            using var answer = await Client.SendAsync(message, _abort.Token).ConfigureAwait(false);
            Finish((int)answer.StatusCode, await answer.Content.ReadAsByteArrayAsync().ConfigureAwait(false), answer.Headers, null);
        }
        catch (Exception e)
        {
            // All else went wrong before anything was sent.
            MayHaveArrived = e is OperationCanceledException or HttpRequestException
            {
                HttpRequestError: not (HttpRequestError.NameResolutionError or HttpRequestError.ConnectionError or HttpRequestError.SecureConnectionError),
            };
            Finish(0, [], null, e.Message);
        }
        finally
        {
            message.Dispose();
        }
    }

    private void Finish(int status, byte[] bytes, HttpResponseHeaders? headers, string? error)
    {
        MainThread.Post(() =>
        {
            (Status, Bytes, Headers, Error) = (status, bytes, headers, error);
            IsDone = true;
        });
        if (_isFile) FileWork.End();
    }
}
