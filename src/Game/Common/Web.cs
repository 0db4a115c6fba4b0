using System.Net.Http.Headers;

namespace Zeph;

/// <summary>What came back: the text of the page, or what went wrong.</summary>
public readonly record struct WebReply(string Text, string? Error = null)
{
    public bool IsOk => Error == null;
}

/// <summary>Requests to the server. A slow one ends after a few seconds, so nothing ever waits for good; none of them throws.</summary>
public static class Web
{
    private static readonly HttpClient Client = new() { Timeout = TimeSpan.FromSeconds(5) };

    public static Task<WebReply> Get(string address, CancellationToken token = default) =>
        Ask(new HttpRequestMessage(HttpMethod.Get, address), token);

    /// <summary>Sends a form, its fields in the order given.</summary>
    public static Task<WebReply> Post(string address, IEnumerable<KeyValuePair<string, string>> fields, CancellationToken token = default) =>
        Ask(new HttpRequestMessage(HttpMethod.Post, address) { Content = new FormUrlEncodedContent(fields) }, token);

    private static async Task<WebReply> Ask(HttpRequestMessage request, CancellationToken token)
    {
        try
        {
            using (request)
            {
                request.Headers.CacheControl = new CacheControlHeaderValue { NoCache = true };
                using HttpResponseMessage response = await Client.SendAsync(request, token);
                string text = await response.Content.ReadAsStringAsync(token);
                return response.IsSuccessStatusCode ? new WebReply(text) : new WebReply(text, $"HTTP {(int)response.StatusCode}");
            }
        }
        catch (Exception trouble) when (trouble is HttpRequestException or OperationCanceledException or UriFormatException or InvalidOperationException)
        {
            return new WebReply("", trouble.Message);
        }
    }
}
