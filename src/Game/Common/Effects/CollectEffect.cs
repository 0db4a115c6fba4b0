using Engine;

namespace Korb_Mirel;

/// <summary>Shows what was won, then lets it fly to its counter. The caller is told when it has arrived, and redraws the counters.</summary>
public sealed partial class CollectEffect : Component
{
    private const float PanelSeconds = 1;
    private const float PieceScale = 0.15f;

    public List<Node> m_flyImages = [];
    public Node? targetPosition; // The counter's icon.
    public Node? CollectFrame;
    public Label? CollectText;
    [TextKey] public string LocalizationKey = ""; // Text with a place for the amount. If it is empty, only the number is shown.

    // For panels that show two numbers beside the word.
    public Label? OldCollectText;
    public Label? NewCollectText;

    private System.Numerics.Vector2[] _starts = []; // Places of the flying pieces at the start, relative to this object.
    private int _arrivals;
    private Action? _done;

    public bool IsProcessing { get; set; }

    /// <summary>Shows the amount, then the flight. <paramref name="done"/> is called at the end, also if the page closes before.</summary>
    public void ScaleAndMove(Action? done, int amount) => ShowPanel(done, AmountText(amount), isRealTime: false);

    /// <param name="second">A second number to show; -1 leaves it as it is.</param>
    public void ScaleAndMove(Action? done, int amount, int second)
    {
        OldCollectText?.Text = $"{amount}";
        if (second != -1)
            NewCollectText?.Text = $"{second}";
        ShowPanel(done, AmountText(amount), isRealTime: false);
    }

    /// <summary>Shows the flight alone, without the amount.</summary>
    public void ScaleAndMove(Action? done)
    {
        Begin(done);
        CollectFrame?.Hide();
        Later(0.5f, PlayCollectEffectSound);
        Fly(isRealTime: false);
    }

    /// <summary>Shows the flight alone, in real time: it also runs while the game is paused.</summary>
    public void ScaleAndMoveNew(Action? done)
    {
        Begin(done);
        Fly(isRealTime: true);
    }

    public void PlayCollectEffectSound() => BaseAudioManager.Instance.Alive()?.PlayCollectSound();

    public void PlayShowCollectPanelEffectSound() => BaseAudioManager.Instance.Alive()?.PlayShowCollectPanelSound();

    protected override void Created() => _starts = [.. m_flyImages.Select(image => image.Position)];

    /// <summary>Ends the flight and calls the caller back. That also happens if the page is closed during the flight.</summary>
    protected override void Disabled()
    {
        foreach ((Node image, System.Numerics.Vector2 start) in m_flyImages.Zip(_starts))
        {
            image.StopTweens();
            image.Position = start;
        }

        CancelCalls();
        CollectFrame?.Hide(); // The next flight may come without an amount.
        Node.Hide();
        _arrivals = 0;
        IsProcessing = false;
        Action? done = _done;
        _done = null;
        done?.Invoke();
    }

    private string AmountText(int amount) => LocalizationKey == "" ? $"{amount}" : LocalizationManager.LocalizeCount(LocalizationKey, amount);

    private void ShowPanel(Action? done, string text, bool isRealTime)
    {
        CollectText?.Text = text;
        Begin(done);
        CollectFrame?.Show();
        PlayShowCollectPanelEffectSound();
        Run(FlyAfterPanel(isRealTime));
    }

    private IEnumerator<Wait?> FlyAfterPanel(bool isRealTime)
    {
        yield return isRealTime ? Wait.RealSeconds(PanelSeconds) : Wait.Seconds(PanelSeconds);
        if (!isRealTime)
        {
            CollectFrame?.Hide();
            Later(0.5f, PlayCollectEffectSound);
        }

        Fly(isRealTime);
    }

    private void Begin(Action? done)
    {
        if (IsProcessing)
            Node.Hide(); // The last flight is still on its way: it ends now, and its caller is called back.
        _done = done;
        IsProcessing = true;
        foreach (Node image in m_flyImages)
            image.Scale = default; // The pieces appear when the panel has gone.
        Node.Show();
        if (!Node.IsShown)
            Disabled(); // On a closed page there is no flight, so the caller is called back at once.
    }

    private void Fly(bool isRealTime)
    {
        if (m_flyImages.Count == 0)
            Node.Hide();

        for (int i = 0; i < m_flyImages.Count; i++)
        {
            Node image = m_flyImages[i];
            float delay = i * 0.1f;
            Start(image.ScaleTo(PieceScale, 0.3f, Ease.OutBack), delay);
            Start(image.MoveToWorld((targetPosition ?? Node).WorldPosition, 1, Ease.InBack).Then(CountArrival), delay + 0.5f);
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

    /// <summary>Each piece counts twice: when it has reached the counter, and when it has vanished there.</summary>
    private void CountArrival()
    {
        if (++_arrivals == 2 * m_flyImages.Count)
            Node.Hide();
    }
}
