// What happens during a level: floats are turned over, compared, and turned back.
using Engine;
using Korb_Mirel;

namespace Quor_Common.Earn_Coins_P1;

public partial class Manager
{
    private const int PressSound = 0, TurnSound = 1, FirstNote = 2; // Indices in AudioClips.

    // If a mistake turns back pairs that were found, the prints on the floats stay longer: so much for each float. The player can find the pairs again by them.
    private const float ExtraSecondsPerFloat = 0.2f;

    private const int MaxEarlyTouches = 2;

    private readonly Queue<Point> _touchedEarly = []; // Floats that were touched while others were turning. They follow afterwards.

    /// <summary>Whether a mistake in the game of pairs turns back all floats, also the pairs that were found.</summary>
    public bool isHard;

    /// <summary>Raised when all pairs are found. If nothing listens, the win panel opens instead.</summary>
    public SceneEvent Won { get; } = new();

    public bool isRotating, isReseting; // A float is being turned over; floats are being turned back.
    public Point? firstPoint, secondPoint; // The floats that the player has turned over and that weren't compared yet.
    public List<SoundClip> AudioClips = []; // 0: a float is pressed; 1: it turns; from 2 on: notes, of which each pair plays one when it is found.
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

    /// <summary>Turns all floats, which are the cards of this game, face down at once. Called at the start of a level.</summary>
    public void ResetState()
    {
        StopRoutines();
        isRotating = isReseting = false;
        firstPoint = secondPoint = null;
        _touchedEarly.Clear();
        foreach (Point point in Board.Points)
            point.ResetFunc();
    }

    /// <summary>
    /// Turns a float face up, unless it is open already. Then compares it with the first one, if it is the second. If others are still turning, all this
    /// happens afterwards.
    /// </summary>
    /// <returns>Whether it turns, now or later.</returns>
    internal bool Open(Point point)
    {
        if (isReseting || (isRotating && !point.isOpened))
        {
            if (_touchedEarly.Count < MaxEarlyTouches)
                _touchedEarly.Enqueue(point);
            return true;
        }

        if (point.isOpened)
            return false;
        StartPlayingAudio(PressSound);
        if (firstPoint == null)
            firstPoint = point;
        else
            secondPoint = point;
        Run(Turn(point));
        return true;
    }

    /// <summary>
    /// Compares the two floats, the cards of this game, that were turned over. If they differ, turns them back, and with <see cref="isHard"/> all others, too.
    /// Does nothing while only one is turned over.
    /// </summary>
    internal void WinCheck()
    {
        if (firstPoint is not { } first || secondPoint is not { } second)
            return;
        if (first.id != second.id)
            Run(TurnBack(isHard ? Board.Points : [first, second]));
        else
            StartPlayingAudio(FirstNote + ((first.id - 1) % (AudioClips.Count - FirstNote)));
        firstPoint = secondPoint = null;
    }

    /// <summary>Ends the level if all floats lie face up, so that all pairs are found.</summary>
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
        if (Array.TrueForAll(Board.Points, other => other.isOpened || other == point))
            earnedCoinsPuzzleManager?.AnnounceWin(FinalWinCheck); // The last float always matches the one that was turned over before.
        StartPlayingAudio(TurnSound);
        yield return Wait.For(point.Turn(isOpen: true));
        point.Node.Get<TouchFeedback>()?.ShowLanded();
        WinCheck();
        yield return Wait.Seconds(0.1f);
        FinalWinCheck();
        yield return Wait.Seconds(0.1f);
        isRotating = false;
        OpenTouchedEarly();
    }

    private IEnumerator<Wait?> TurnBack(Point[] points)
    {
        isReseting = true;
        int found = points.Count(static point => point.isOpened) - 2; // Without the two that differ.
        foreach (Point point in points)
            point.RotateReset(Point.PrintSeconds + (found * ExtraSecondsPerFloat));
        yield return Wait.Seconds(0.5f);
        isReseting = false;
        OpenTouchedEarly();
    }

    private void OpenTouchedEarly()
    {
        while (!isRotating && !isReseting && _touchedEarly.TryDequeue(out Point? point))
            Open(point);
    }
}
