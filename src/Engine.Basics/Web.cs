using System.Net.Sockets;

namespace Engine;

/// <summary>
/// Sends requests to web servers. If there is no connection, or no answer in time, no exception is thrown: the reply tells what went wrong. All requests but
/// <see cref="Download"/> wait ten seconds. Cancelled calls still throw, and so do addresses that aren't of the web.
/// </summary>
public sealed class Web : IDisposable
{
    private readonly HttpClient _client = new() { Timeout = TimeSpan.FromSeconds(10), MaxResponseContentBufferSize = 32 << 20 };

    public Task<WebReply> Get(string address, CancellationToken token = default) => Send(new HttpRequestMessage(HttpMethod.Get, address), token);

    /// <summary>Sends the fields of a form, as a web page would, with the method POST. If the server can't be reached, the reply says so.</summary>
    public Task<WebReply> Post(string address, IEnumerable<KeyValuePair<string, string>> fields, CancellationToken token = default) =>
        Send(new HttpRequestMessage(HttpMethod.Post, address) { Content = new FormUrlEncodedContent(fields) }, token);

    public async Task<WebReply> Send(HttpRequestMessage request, CancellationToken token = default)
    {
        if (request.RequestUri is not { IsAbsoluteUri: true, Scheme: "http" or "https" })
            throw new ArgumentException("not an address of the web", nameof(request)); // Addresses can come from other people.
        using (request)
        {
            try
            {
                using HttpResponseMessage reply = await _client.SendAsync(request, token);
                byte[] bytes = await reply.Content.ReadAsByteArrayAsync(token);
                return new WebReply(reply.IsSuccessStatusCode, (int)reply.StatusCode, bytes, reply.ReasonPhrase ?? "");
            }
            catch (Exception e) when (e is HttpRequestException or IOException || (e is OperationCanceledException && !token.IsCancellationRequested))
            {
                return new WebReply(false, 0, [], e.Message);
            }
        }
    }

    /// <summary>
    /// Downloads what is at an address into a file, which is replaced if it exists. If the connection breaks off, the file keeps what has come so far, and the
    /// reply isn't good. With any status but 200, even a good one such as 202, the file isn't touched.
    /// </summary>
    /// <param name="timeout">How long to wait for each piece of the download. For the beginning of the answer, it is never more than ten seconds.</param>
    /// <param name="progress">Called after each piece with the number of bytes so far, on any thread.</param>
    /// <param name="maxBytes">The download ends when it has more bytes than this. The reply is good nevertheless, so compare the file's size.</param>
    /// <exception cref="IOException">The file can't be written.</exception>
    public async Task<WebReply> Download(string address, string file, TimeSpan timeout,
        Action<long> progress, long maxBytes = long.MaxValue, CancellationToken token = default)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(token);
        limit.CancelAfter(timeout);
        try
        {
            using HttpResponseMessage reply = await _client.GetAsync(address, HttpCompletionOption.ResponseHeadersRead, limit.Token).ConfigureAwait(false);
            if (reply.StatusCode != System.Net.HttpStatusCode.OK)
                return new WebReply(reply.IsSuccessStatusCode, (int)reply.StatusCode,
                    await reply.Content.ReadAsByteArrayAsync(limit.Token).ConfigureAwait(false), reply.ReasonPhrase ?? "");

            await using Stream from = await reply.Content.ReadAsStreamAsync(limit.Token).ConfigureAwait(false);
            await using var to = new FileStream(file, FileMode.Create, FileAccess.Write);
            var piece = new byte[1 << 16];
            long sum = 0;
            while (sum <= maxBytes && await from.ReadAsync(piece, limit.Token).ConfigureAwait(false) is var length and > 0)
            {
                await to.WriteAsync(piece.AsMemory(0, length), limit.Token).ConfigureAwait(false);
                progress(sum += length);
                limit.CancelAfter(timeout);
            }

            return new WebReply(true, 200, [], "");
        }
        catch (Exception e) when (e is HttpRequestException or HttpIOException or IOException { InnerException: SocketException }
            || (e is OperationCanceledException && !token.IsCancellationRequested))
        {
            return new WebReply(false, 0, [], e.Message);
        }
    }

    public void Dispose() => _client.Dispose();
}

/// <summary>A server's answer, or what went wrong if there was none.</summary>
/// <param name="IsGood">Whether the server has answered with a status from 200 to 299, and the connection didn't break off.</param>
/// <param name="Status">HTTP status code; 0 if there was no connection, or if it broke off.</param>
/// <param name="Bytes">Content of the answer. Empty if there was no answer, or if the content was downloaded into a file.</param>
/// <param name="Trouble">The server's or the system's words for what went wrong.</param>
public sealed record WebReply(bool IsGood, int Status, byte[] Bytes, string Trouble)
{
    public string Text => System.Text.Encoding.UTF8.GetString(Bytes);
}
