using System.Diagnostics;

namespace Engine;

public sealed partial class App
{
    /// <summary>Shows a page in the player's own browser. A scripted game leaves the browser alone.</summary>
    public void Browse(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? page) || page.Scheme is not ("http" or "https"))
        {
            Log.Write($"{address} is no page");
            return;
        }

        if (Settings.IsScripted)
            return;
        try
        {
            using Process? browser = Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true });
        }
        catch (Exception trouble) when (trouble is System.ComponentModel.Win32Exception or IOException)
        {
            Log.Write($"There is no browser for {address}: {trouble.Message}");
        }
    }
}
