using System.Globalization;

namespace Workbench.Build;

/// <summary>Prints how far a build is, a number from 0 to 1 in each line, for the game whose player waits.</summary>
public sealed class BuildProgress
{
    private const float PartOfMaking = 0.95f; // Packing is quick.

    private readonly Lock _lock = new();
    private int _expected, _done;
    private float _told = -1;

    public void Expect(int parts)
    {
        lock (_lock)
            _expected += parts;
    }

    /// <returns>Dispose it when this part is done, whatever became of it.</returns>
    public IDisposable Begin() => new Part(this);

    private void End()
    {
        lock (_lock)
        {
            float now = MathF.Floor(++_done * 100f / Math.Max(_expected, _done) * PartOfMaking) / 100;
            if (now <= _told) // More can be expected later, but a bar never goes back.
                return;
            _told = now;
            Console.WriteLine(now.ToString("0.00", CultureInfo.InvariantCulture));
        }
    }

    private sealed class Part(BuildProgress progress) : IDisposable
    {
        public void Dispose() => progress.End();
    }
}
