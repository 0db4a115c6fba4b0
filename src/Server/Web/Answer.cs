using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Http;

namespace Server.Web;

/// <summary>An HTTP response: body, content type and status.</summary>
internal readonly record struct Answer(byte[] Bytes, string Type, int Status = StatusCodes.Status200OK)
{
    public static Answer NotFound { get; } = Text("", StatusCodes.Status404NotFound);

    public static implicit operator Answer(string text) => Text(text);

    public static Answer Text(string text, int status = StatusCodes.Status200OK) => new(Encoding.UTF8.GetBytes(text), "text/plain; charset=utf-8", status);

    public static Answer Json<T>(T value, int status = StatusCodes.Status200OK) => new(JsonSerializer.SerializeToUtf8Bytes(value), "application/json", status);

    public Task Send(HttpContext context)
    {
        context.Response.StatusCode = Status;
        context.Response.ContentType = Type;
        context.Response.ContentLength = Bytes.Length;
        return context.Response.Body.WriteAsync(Bytes, 0, Bytes.Length, context.RequestAborted);
    }
}
