namespace Engine;

/// <summary>Requests to servers. Trouble is expected there: a request that fails says why instead of throwing.</summary>
public sealed class Web : IDisposable
{
    private readonly HttpClient _client = new() { Timeout = TimeSpan.FromSeconds(10) };

    public Task<WebReply> Get(string address, CancellationToken token = default) => Ask(new HttpRequestMessage(HttpMethod.Get, Checked(address)), token);

    /// <summary>Sends the fields of a form.</summary>
    public Task<WebReply> Post(string address, IEnumerable<KeyValuePair<string, string>> fields, CancellationToken token = default) =>
        Ask(new HttpRequestMessage(HttpMethod.Post, Checked(address)) { Content = new FormUrlEncodedContent(fields) }, token);

    /// <summary>Null if there is none at that address.</summary>
    public async Task<Art?> Picture(string address, CancellationToken token = default)
    {
        WebReply reply = await Get(address, token);
        return reply.IsGood ? await Task.Run(() => Art.Read(address, reply.Bytes), token) : null;
    }

    public void Dispose() => _client.Dispose();

    private async Task<WebReply> Ask(HttpRequestMessage request, CancellationToken token)
    {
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

    /// <summary>Addresses can come from outside; only those of the web are asked.</summary>
    private static Uri Checked(string address) => Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) && uri.Scheme is "http" or "https"
        ? uri
        : throw new ArgumentException("not an address of the web", nameof(address));
}

/// <param name="Status">The server's answer as a number; 0 if there was no connection.</param>
public sealed record WebReply(bool IsGood, int Status, byte[] Bytes, string Trouble)
{
    public string Text => System.Text.Encoding.UTF8.GetString(Bytes);
}
