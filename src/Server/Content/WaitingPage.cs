using System.Text;
using Microsoft.AspNetCore.Http;
using Server.Web;

namespace Server.Content;

/// <summary>
/// A page with a progress bar. Browsers get it instead of a page that is still being made, and it reloads itself each second until that one is there.
/// </summary>
internal static class WaitingPage
{
    /// <param name="progress">Null if nothing is being made: the answer is then status 404.</param>
    public static Task Send(HttpContext context, BuildProgress? progress) => (progress == null ? Answer.NotFound : new Answer(Encoding.UTF8.GetBytes($"""
        <!doctype html><meta charset="utf-8"><meta http-equiv="refresh" content="1"><title>…</title>
        <body style="background:#1c1430;display:grid;place-items:center;height:90vh">
        <progress value="{progress.Made * 100:0}" max="100" style="width:20rem;accent-color:#d8a040"></progress>
        """), "text/html; charset=utf-8")).Send(context);
}
