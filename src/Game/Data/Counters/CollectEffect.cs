using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>
/// Animation for coins and the like that the player has got: shows the amount on a panel, then pictures fly to the counter on the screen. Its object is hidden
/// while nothing is shown. The number on the counter stays the same: the caller updates it when the animation has ended.
/// </summary>
public sealed partial class CollectEffect : Component
{
    private const float PanelSeconds = 1;
    private const float PieceScale = 0.15f;

    private static List<CollectEffect> _running = []; // Not readonly, so that it is reset when a script starts the game again in the same process.

    public List<Node> m_flyImages = []; // The pictures that fly, such as coins.
    public Node? targetPosition; // The counter's icon, to which they fly.
    public Node? CollectFrame; // Panel that shows the amount before the flight.
    public Label? CollectText;
    [TextKey]
    public string LocalizationKey = ""; // Text with a place for the amount. If it is empty, only the number is shown.

    // For panels that show two numbers beside the word.
    public Label? OldCollectText;
    public Label? NewCollectText;

    private Vector2[] _starts = []; // Positions of the pictures before the flight, relative to this object.
    private int _arrivals;
    private Action? _done;

    public bool IsProcessing { get; set; }

    /// <summary>
    /// Writes a number on its counter. Does nothing while coins or the like are flying there: the caller of that animation updates the counters when they have
    /// arrived.
    /// </summary>
    /// <param name="label">The label with the number. The counter is its parent; pictures fly to that, or to an icon in it.</param>
    public static void ShowCount(Label? label, int count)
    {
        if (label?.Node.Parent is not { } counter || !_running.Exists(flight => flight.targetPosition == counter || flight.targetPosition?.Parent == counter))
            label?.Text = $"{count}";
    }

    /// <summary>Shows the amount on a panel for a second, then lets the pictures fly to the counter.</summary>
    /// <param name="done">Called when the animation has ended, also if it ends early because the page closes.</param>
    /// <param name="amount">What the player has got. It is only shown: the caller adds it to the purse.</param>
    public void ScaleAndMove(Action? done, int amount) => ShowPanel(done, AmountText(amount), isRealTime: false);

    /// <summary>
    /// Shows the amount on a panel for a second, then lets the pictures fly to the counter. For panels that have two further labels:
    /// <see cref="OldCollectText"/> shows the amount, too, and <see cref="NewCollectText"/> a second number.
    /// </summary>
    /// <param name="done">Called when the animation has ended, also if it ends early because the page closes.</param>
    /// <param name="amount">What the player has got. The counter doesn't change by itself, so update it in <paramref name="done"/>.</param>
    /// <param name="second">The second number. −1 leaves the label as it is.</param>
    public void ScaleAndMove(Action? done, int amount, int second)
    {
        OldCollectText?.Text = $"{amount}";
        if (second != -1)
            NewCollectText?.Text = $"{second}";
        ShowPanel(done, AmountText(amount), isRealTime: false);
    }

    /// <summary>Lets the pictures fly to the counter, without showing the amount.</summary>
    /// <param name="done">Called when the animation has ended, also if it ends early because the page closes.</param>
    public void ScaleAndMove(Action? done)
    {
        if (!Begin(done))
            return;
        CollectFrame?.Hide();
        Later(0.5f, PlayCollectEffectSound);
        Fly(isRealTime: false);
    }

    /// <summary>Lets the pictures fly to the counter, without showing the amount. Also runs while the game is paused.</summary>
    /// <param name="done">Called when the animation has ended, also if it ends early because the page closes.</param>
    public void ScaleAndMoveNew(Action? done)
    {
        if (Begin(done))
            Fly(isRealTime: true);
    }

    public void PlayCollectEffectSound() => BaseAudioManager.Instance.Alive()?.PlayCollectSound();

    public void PlayShowCollectPanelEffectSound() => BaseAudioManager.Instance.Alive()?.PlayShowCollectPanelSound();

    protected override void Created() => _starts = [.. m_flyImages.Select(image => image.Position)];

    /// <summary>Ends the animation, whether all pictures have arrived or the page was closed before, and calls the caller's action.</summary>
    protected override void Disabled()
    {
        foreach ((Node image, Vector2 start) in m_flyImages.Zip(_starts))
        {
            image.StopTweens();
            image.Position = start;
        }

        CancelCalls();
        CollectFrame?.Hide(); // The next flight may come without an amount.
        Node.Hide();
        _arrivals = 0;
        IsProcessing = false;
        _running.Remove(this);
        Action? done = _done;
        _done = null;
        done?.Invoke();
    }

    private string AmountText(int amount) => LocalizationKey == "" ? $"{amount}" : LocalizationManager.LocalizeCount(LocalizationKey, amount);

    private void ShowPanel(Action? done, string text, bool isRealTime)
    {
        CollectText?.Text = text;
        if (Begin(done))
            Run(FlyAfterPanel(isRealTime));
    }

    private IEnumerator<Wait?> FlyAfterPanel(bool isRealTime)
    {
        if (!isRealTime && Time.Scale == 0)
            yield return Wait.Until(() => Time.Scale > 0); // The ad that has brought the reward still covers the page.
        CollectFrame?.Show();
        PlayShowCollectPanelEffectSound();
        yield return isRealTime ? Wait.RealSeconds(PanelSeconds) : Wait.Seconds(PanelSeconds);
        if (!isRealTime)
        {
            CollectFrame?.Hide();
            Later(0.5f, PlayCollectEffectSound);
        }

        Fly(isRealTime);
    }

    /// <summary>Shows this object, for a new flight.</summary>
    /// <param name="done">Called when the flight has ended.</param>
    /// <returns>False on a closed page: there is no flight then, and the caller was called back already.</returns>
    private bool Begin(Action? done)
    {
        Action? last = _done;
        _done = null;
        if (IsProcessing)
            Node.Hide(); // The last flight is still on its way: it ends now.
        _done = done;
        IsProcessing = true;
        _running.Add(this);
        last?.Invoke(); // Updates the counters for the last flight. This one is in the list already, so its counter keeps its number.
        foreach (Node image in m_flyImages)
            image.Scale = default; // The pieces appear when the panel has gone.
        Node.Show();
        if (Node.IsShown)
            return true;
        Disabled();
        return false;
    }

    private void Fly(bool isRealTime)
    {
        Vector2 target = FindCounter();
        if (m_flyImages.Count == 0)
            Node.Hide();

        for (int i = 0; i < m_flyImages.Count; i++)
        {
            Node image = m_flyImages[i];
            float delay = i * 0.1f;
            Start(image.ScaleTo(PieceScale, 0.3f, Ease.OutBack), delay);
            Start(image.MoveToWorld(target, 1, Ease.InBack).Then(CountArrival), delay + 0.5f);
            Start(image.TurnTo(0, 0.5f), delay + 0.5f);
            Start(image.ScaleTo(0, 0.3f, Ease.OutBack).Then(CountArrival), delay + 1.8f);
        }

        void Start(Tween tween, float delay)
        {
            tween.After(delay);
            if (isRealTime)
                tween.InRealTime();
        }
    }

    /// <summary>
    /// Returns the position of the counter in the scene. If it is still hidden, because the player had nothing to count there until now, it appears first.
    /// </summary>
    private Vector2 FindCounter()
    {
        Node counter = targetPosition ?? Node;
        if (!counter.IsShown)
        {
            DataManager.Instance.InvokeUIUpdate();
            for (Node? parent = counter.Parent; parent != null; parent = parent.Parent)
                parent.Get<Layout>()?.Arrange();
        }

        return counter.WorldPosition;
    }

    /// <summary>
    /// Called twice for each flying picture, such as a coin: when it has reached the counter on the screen, and when it has shrunk to nothing there. The last
    /// call ends the animation.
    /// </summary>
    private void CountArrival()
    {
        if (++_arrivals == 2 * m_flyImages.Count)
            Node.Hide();
    }
}
