using System.Net.Http.Headers;
using System.Text;

namespace Engine.Web;

/// <summary>
/// Asks a web server, or reads a file by "file://" or a plain path. Its state changes only between frames; it always ends,
/// with bytes or with an error. Only a plain question follows a server that points elsewhere: what the caller sends along is
/// meant for nobody else.
/// </summary>
/// <param name="method">Such as "GET" or "POST".</param>
public sealed class WebRequest(string address, string method = "GET") : Operation, IDisposable
{
    private static readonly HttpClient Client = NewClient(followsRedirects: false), FollowingClient = NewClient(followsRedirects: true);

    private readonly CancellationTokenSource cancel = new();
    private readonly MemoryStream received = new();
    private GameHost? game;
    private long taken;

    public string Address { get; } = address;

    public string Method { get; } = method;

    public Dictionary<string, string> Headers { get; } = [];

    public byte[]? Body { get; set; }

    /// <summary>After so many real seconds without an answer it fails; 0 waits for ever.</summary>
    public float Timeout { get; set; }

    /// <summary>An answer of more bytes fails; 0 takes any.</summary>
    public long LongestAnswer { get; set; }

    /// <summary>Takes the answer piece by piece as it comes, on the game's thread; <see cref="Bytes"/> stays empty then.</summary>
    public Action<ReadOnlyMemory<byte>>? Received { get; set; }

    /// <summary>The server's answer, such as 200; 0 before it comes and for files.</summary>
    public int ResponseCode { get; private set; }

    /// <summary>How long the answer is; -1 when the server does not say.</summary>
    public long ResponseLength { get; private set; } = -1;

    /// <summary>No answer came: no connection, no such file, too late, aborted.</summary>
    public bool HasNetworkError { get; private set; }

    /// <summary>The server answered that it cannot serve (400 and above), or not here (300 and above).</summary>
    public bool HasHttpError => ResponseCode >= 300;

    public bool HasFailed => HasNetworkError || HasHttpError;

    /// <summary>What went wrong; empty when nothing did.</summary>
    public string Error { get; private set; } = "";

    /// <summary>What has come so far.</summary>
    public byte[] Bytes => received.ToArray();

    public string Text => Encoding.UTF8.GetString(received.GetBuffer().AsSpan(0, (int)received.Length)).TrimStart('\uFEFF');

    public static WebRequest Get(string address) => new WebRequest(address).Send();

    public static WebRequest Post(string address, string body, string contentType = "application/json") =>
        new WebRequest(address, "POST") { Body = Encoding.UTF8.GetBytes(body), Headers = { ["Content-Type"] = contentType } }.Send();

    /// <summary>Starts it; may be called once.</summary>
    public WebRequest Send()
    {
        if (game != null) throw new InvalidOperationException($"The request for {Address} has been sent already.");
        game = GameHost.Current;
        if (Timeout > 0) cancel.CancelAfter(TimeSpan.FromSeconds(Timeout));
        if (FilePath is { } path) game.Background.Run(() => File.ReadAllBytes(path), (content, error) => End(content, error));
        else game.Background.Talk(Ask);
        return this;
    }

    /// <summary>Ends it at once, as a network error.</summary>
    public void Abort()
    {
        if (IsDone || game == null) return;
        cancel.Cancel();
        End(null, new OperationCanceledException("The request was aborted."));
    }

    public void Dispose()
    {
        Abort();
        Received = null;
    }

    private string? FilePath
    {
        get
        {
            if (Begins("http://") || Begins("https://")) return null;
            if (!Begins("file://")) return Address;
            string path = Address["file://".Length..];
            if (OperatingSystem.IsWindows()) path = path.TrimStart('/');
            return File.Exists(path) ? path : Uri.UnescapeDataString(path);

            bool Begins(string scheme) => Address.StartsWith(scheme, StringComparison.OrdinalIgnoreCase);
        }
    }

    private static HttpClient NewClient(bool followsRedirects) =>
        new(new SocketsHttpHandler { PooledConnectionLifetime = TimeSpan.FromMinutes(5), AllowAutoRedirect = followsRedirects })
        {
            Timeout = System.Threading.Timeout.InfiniteTimeSpan,
        };

    private async Task Ask()
    {
        HttpClient client = Body == null && Headers.Count == 0 ? FollowingClient : Client;
        try
        {
            using var message = new HttpRequestMessage(new(Method), Address) { Content = Body == null ? null : new ByteArrayContent(Body) };
            foreach ((string name, string value) in Headers)
                if (!message.Headers.TryAddWithoutValidation(name, value)) message.Content?.Headers.TryAddWithoutValidation(name, value);
            using HttpResponseMessage answer = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, cancel.Token)
                .ConfigureAwait(false);
            HttpContentHeaders headers = answer.Content.Headers;
            (int code, string reason, long length) = ((int)answer.StatusCode, answer.ReasonPhrase ?? "", headers.ContentLength ?? -1);
            Later(() =>
            {
                (ResponseCode, ResponseLength) = (code, length);
                if (code >= 300) Error = $"HTTP/1.1 {code} {reason}";
            });
            using Stream stream = await answer.Content.ReadAsStreamAsync(cancel.Token).ConfigureAwait(false);
            byte[] buffer = new byte[4096];
            long total = 0;
            for (int count; (count = await stream.ReadAsync(buffer, cancel.Token).ConfigureAwait(false)) > 0;)
            {
                total += count;
                if (LongestAnswer > 0 && total > LongestAnswer) throw new InvalidDataException($"The answer is longer than {LongestAnswer} bytes.");
                byte[] piece = buffer[..count];
                Later(() => Take(piece));
            }
            Later(() => End(null, null));
        }
        catch (Exception error)
        {
            Later(() => End(null, error is OperationCanceledException ? new TimeoutException("The server did not answer in time.") : error));
        }
    }

    private void Later(Action action) => game!.Background.Arrive(() =>
    {
        if (!IsDone) action();
    });

    private void Take(byte[] piece)
    {
        if (Received == null) received.Write(piece);
        else Received(piece);
        taken += piece.Length;
        if (ResponseLength > 0) Progress = Math.Min(1, (float)taken / ResponseLength);
    }

    private void End(byte[]? content, Exception? error)
    {
        if (IsDone) return;
        if (content != null) Take(content);
        if (error != null) (HasNetworkError, Error) = (true, error.Message);
        Finish();
    }
}
