using System.Text;
using Microsoft.AspNetCore.Http;
using Server.Web;

namespace Server.Content;

/// <summary>For a browser that has asked for what is still being made: it asks again by itself, until it gets the right page.</summary>
internal static class WaitingPage
{
    /// <param name="making">Null if nobody makes it.</param>
    public static Task Send(HttpContext context, Making? making) => (making == null ? Answer.NotFound : new Answer(Encoding.UTF8.GetBytes($"""
        <!doctype html><meta charset="utf-8"><meta http-equiv="refresh" content="1"><title>…</title>
        <body style="background:#1c1430;display:grid;place-items:center;height:90vh">
        <progress value="{making.Made * 100:0}" max="100" style="width:20rem;accent-color:#d8a040"></progress>
        """), "text/html; charset=utf-8")).Send(context);
}
