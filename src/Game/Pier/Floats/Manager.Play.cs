using Engine;
using Korb_Mirel;

namespace Quor_Common.Earn_Coins_P1;

/// <summary>Floats are turned over, compared, and turned back.</summary>
public partial class Manager
{
    private const int PressSound = 0, TurnSound = 1, FirstNote = 2;
    private const float ExtraSecondsPerFloat = 0.2f; // For each float that a mistake turns back: whoever is quick has them again before they dry.

    /// <summary>A mistake turns back every float, also those that were found.</summary>
    public bool isHard;

    /// <summary>Told in place of the win panel, if anybody listens.</summary>
    public SceneEvent Won { get; } = new();

    public bool isRotating, isReseting;
    public Point? firstPoint, secondPoint;
    public List<SoundClip> AudioClips = [];
    public Speaker? audioSource;

    public virtual bool IsReady => !isRotating && !isReseting && Array.Exists(Board.Points, point => !point.isOpened);

    public IEnumerable<SolutionTouch> Solve() => Board.Points.OrderBy(point => point.id).Select(point => SolutionTouch.Tap(point.Node));

    public void StartPlayingAudio(int index)
    {
        if (index >= AudioClips.Count || audioSource is not { } speaker)
            return;
        speaker.Clip = AudioClips[index];
        speaker.Play();
    }

    public void ResetState()
    {
        StopRoutines();
        isRotating = isReseting = false;
        firstPoint = secondPoint = null;
        foreach (Point point in Board.Points)
            point.ResetFunc();
    }

    /// <returns>Whether it may turn. While another does, it may not.</returns>
    internal bool Open(Point point)
    {
        if (point.isOpened || isRotating || isReseting)
            return false;
        StartPlayingAudio(PressSound);
        if (firstPoint == null)
            firstPoint = point;
        else
            secondPoint = point;
        Run(Turn(point));
        return true;
    }

    /// <summary>After the second of a pair.</summary>
    internal void WinCheck()
    {
        if (firstPoint is not { } first || secondPoint is not { } second)
            return;
        if (first.id != second.id)
            Run(TurnBack(isHard ? Board.Points : [first, second]));
        else
            StartPlayingAudio(FirstNote + ((first.id - 1) % (AudioClips.Count - FirstNote))); // Each pair hums its own.
        firstPoint = secondPoint = null;
    }

    private void FinalWinCheck()
    {
        if (!Array.TrueForAll(Board.Points, point => point.isOpened))
            return;
        if (Won.HasListeners)
            Won.Raise();
        else
            earnedCoinsPuzzleManager?.ShowCoinCollectEffect(2f);
    }

    private IEnumerator<Wait?> Turn(Point point)
    {
        isRotating = true;
        StartPlayingAudio(TurnSound);
        yield return Wait.For(point.Turn(isOpen: true));
        point.Node.Get<TouchFeedback>()?.ShowLanded();
        WinCheck();
        yield return Wait.Seconds(0.1f);
        FinalWinCheck();
        yield return Wait.Seconds(0.1f);
        isRotating = false;
    }

    private IEnumerator<Wait?> TurnBack(Point[] points)
    {
        isReseting = true;
        int found = points.Count(static point => point.isOpened) - 2;
        foreach (Point point in points)
            point.RotateReset(Point.PrintSeconds + (found * ExtraSecondsPerFloat));
        yield return Wait.Seconds(0.5f);
        isReseting = false;
    }
}
