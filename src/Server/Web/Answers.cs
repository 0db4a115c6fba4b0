using System.Text.Json;
using Microsoft.AspNetCore.Http;

namespace Server.Web;

/// <summary>How pages answer.</summary>
internal static class Answers
{
    public static Task Say(this HttpContext context, string text, int status = 200) => Write(context, "text/plain; charset=utf-8", System.Text.Encoding.UTF8.GetBytes(text), status);

    public static Task SayJson<T>(this HttpContext context, T value, int status = 200) =>
        Write(context, "application/json", JsonSerializer.SerializeToUtf8Bytes(value), status);

    public static Task Write(this HttpContext context, string type, byte[] bytes, int status = 200)
    {
        context.Response.StatusCode = status;
        context.Response.ContentType = type;
        context.Response.ContentLength = bytes.Length;
        return context.Response.Body.WriteAsync(bytes, 0, bytes.Length, context.RequestAborted);
    }
}
