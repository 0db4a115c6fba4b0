using Engine;

namespace Korb_Mirel;

/// <summary>
/// Shows what was won, then lets it fly to its counter. Only when the last piece has arrived is the caller told, who then redraws the counters.
/// Its object is hidden while there is nothing to show.
/// </summary>
public sealed partial class CollectEffect : Component
{
    private const float PanelSeconds = 1;
    private const float FullSize = 0.15f;

    public List<Node> m_flyImages = [];
    public Node? targetPosition; // The counter's icon.
    public Node? CollectFrame;
    public Label? CollectText;
    [TextKey] public string LocalizationKey = ""; // Tells what was won, with a place for how much; none for the number alone.

    // For panels that show two numbers beside the word.
    public Label? OldCollectText;
    public Label? NewCollectText;

    private System.Numerics.Vector2[] _starts = []; // In the effect, which is put where something was won.
    private int _arrivals;
    private Action? _done;

    public bool IsProcessing { get; set; }

    public void ScaleAndMove(Action? done, int amount) => ShowPanel(done, Told(amount), isRealTime: false);

    /// <param name="second">-1 leaves the second number as it is.</param>
    public void ScaleAndMove(Action? done, int amount, int second)
    {
        OldCollectText?.Text = $"{amount}";
        if (second != -1)
            NewCollectText?.Text = $"{second}";
        ShowPanel(done, Told(amount), isRealTime: false);
    }

    public void ScaleAndMove(Action? done)
    {
        Begin(done);
        CollectFrame?.Hide();
        Later(0.5f, PlayCollectEffectSound);
        Fly(isRealTime: false);
    }

    public void ScaleAndMoveNew(Action? done)
    {
        Begin(done);
        Fly(isRealTime: true);
    }

    public void PlayCollectEffectSound() => BaseAudioManager.Instance.Alive()?.PlayCollectSound();

    public void PlayShowCollectPanelEffectSound() => BaseAudioManager.Instance.Alive()?.PlayShowCollectPanelSound();

    protected override void Created() => _starts = [.. m_flyImages.Select(image => image.Position)];

    /// <summary>Also when the page around it is closed in mid-flight: the caller must hear of the end in any case.</summary>
    protected override void Disabled()
    {
        foreach ((Node image, System.Numerics.Vector2 start) in m_flyImages.Zip(_starts))
        {
            image.StopTweens();
            image.Position = start;
        }

        CancelCalls();
        CollectFrame?.Hide(); // The next flight may have nothing to say.
        Node.Hide();
        _arrivals = 0;
        IsProcessing = false;
        Action? done = _done;
        _done = null;
        done?.Invoke();
    }

    private string Told(int amount) => LocalizationKey == "" ? $"{amount}" : LocalizationManager.LocalizeCount(LocalizationKey, amount);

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
            Node.Hide(); // Another win before the last one has arrived: that one is counted now.
        _done = done;
        IsProcessing = true;
        foreach (Node image in m_flyImages)
            image.Scale = default; // They pop up when the panel has gone.
        Node.Show();
        if (!Node.IsShown)
            Disabled(); // On a closed page there is nothing to see.
    }

    private void Fly(bool isRealTime)
    {
        if (m_flyImages.Count == 0)
            Node.Hide();

        for (int i = 0; i < m_flyImages.Count; i++)
        {
            Node image = m_flyImages[i];
            float delay = i * 0.1f;
            Start(image.ScaleTo(FullSize, 0.3f, Ease.OutBack), delay);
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
