using System.Globalization;

namespace Workbench.Build;

/// <summary>Prints how much of a build is done.</summary>
/// <param name="print">Prints the progress in percent. Called again whenever that has grown.</param>
public sealed class BuildProgress(Action<int> print)
{
    private const int PercentOfBuilding = 95; // The rest is for compiling scenes and for packing, which are quick.

    private readonly Lock _lock = new();
    private long _expected, _done;
    private int _printed = -1;

    /// <summary>Progress in lines with a number from 0 to 1. The game's server reads them when it has a level built for a player.</summary>
    public static BuildProgress ForServer() => new(static percent => Console.WriteLine((percent / 100f).ToString("0.00", CultureInfo.InvariantCulture)));

    /// <summary>Progress in one line of the terminal, which is emptied at the end. Null if the output goes to a file or another program.</summary>
    public static BuildProgress? ForTerminal() => Console.IsErrorRedirected ? null : new(static percent =>
    {
        string line = $"Pictures and sounds: {percent} %";
        Console.Error.Write($"{(percent < PercentOfBuilding ? line : new string(' ', line.Length))}\r");
    });

    /// <summary>Adds to the work that the build has to do. Call it before the parts of this work begin.</summary>
    /// <param name="work">The size of all these parts: for pictures, that of their SVG files in bytes.</param>
    public void Expect(long work)
    {
        lock (_lock)
            _expected += work;
    }

    /// <summary>Begins one part of the build, such as a picture. Dispose the result when the part is done, even if it has failed.</summary>
    /// <param name="work">The part's size: see <see cref="Expect"/>.</param>
    public IDisposable Begin(long work) => new Part(this, work);

    private void End(long work)
    {
        lock (_lock)
        {
            _done += work;
            int now = (int)(_done * PercentOfBuilding / Math.Max(_expected, _done));
            if (now <= _printed) // New parts make the share smaller, but a progress bar must not go back.
                return;
            _printed = now;
            print(now);
        }
    }

    private sealed class Part(BuildProgress progress, long work) : IDisposable
    {
        public void Dispose() => progress.End(work);
    }
}
