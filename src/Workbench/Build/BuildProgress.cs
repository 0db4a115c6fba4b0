using System.Globalization;

namespace Workbench.Build;

/// <summary>Prints the progress of a build, as lines with a number from 0 to 1. The game's server reads them when it has a level built for a player.</summary>
public sealed class BuildProgress
{
    private const float ShareOfBuilding = 0.95f; // The rest is for packing, which is quick.

    private readonly Lock _lock = new();
    private int _expected, _done;
    private float _printed = -1;

    /// <summary>Adds to the number of parts that the build has. Call it before these parts begin.</summary>
    public void Expect(int parts)
    {
        lock (_lock)
            _expected += parts;
    }

    /// <summary>Begins one part of the build, such as a picture. Dispose the result when the part is done, even if it has failed.</summary>
    public IDisposable Begin() => new Part(this);

    private void End()
    {
        lock (_lock)
        {
            float now = MathF.Floor(++_done * 100f / Math.Max(_expected, _done) * ShareOfBuilding) / 100;
            if (now <= _printed) // New parts make the share smaller, but a progress bar must not go back.
                return;
            _printed = now;
            Console.WriteLine(now.ToString("0.00", CultureInfo.InvariantCulture));
        }
    }

    private sealed class Part(BuildProgress progress) : IDisposable
    {
        public void Dispose() => progress.End();
    }
}
