using Engine;

namespace Quor_Common;

/// <summary>Drawings on the walls that the player can collect. They stay collected until the level is completed, skipped or reset.</summary>
public sealed class GraffitiManager : LevelPart
{
    private const float ShownAt = 165 / 64f, HiddenAt = -550 / 64f; // Horizontal places of the panel, in units.
    private const float SlideSeconds = 1, ReadSeconds = 2.5f;

    public List<Button> Graffiti = [];
    public Node? GraffitiCollectCanvas;
    public Node? GraffitiPanel;
    public Label? CollectText;

    /// <summary>Text beside the number of collected drawings. After the last drawing it shows <see cref="AllWords"/>.</summary>
    public Label? Words;

    [TextKey]
    public string AllWords = "ChalkOtter_All";

    private int _count;
    private Routine? _showing;

    public void OnClickGraffiti(int index)
    {
        Graffiti[index].Node.Hide();
        if (!SaveGraffitiData(index))
            return;
        _count++;
        OnGraffitiCollected();
    }

    /// <returns>False if it was collected before.</returns>
    public bool SaveGraffitiData(int index)
    {
        List<int> collected = SaveManager.LevelData.graffitiCollected;
        if (collected.Contains(index))
            return false;
        collected.Add(index);
        BaseLevelManager.Save();
        return true;
    }

    /// <summary>Shows for a moment how many drawings are collected. Called when one was; doesn't count it.</summary>
    public void OnGraffitiCollected()
    {
        CollectText?.Text = $"{_count}";
        if (_count == Graffiti.Count)
            Words?.Key = AllWords;
        BaseLevelManager.AlphaTextManager?.HideUnlessNew(); // The panel would cover an older remark.
        _showing?.Stop();
        if (GraffitiPanel != null)
            _showing = Run(ShowCount(GraffitiPanel));
    }

    public void OnAllGraffitiCollected() { }

    protected override void Started()
    {
        foreach (int index in SaveManager.LevelData.graffitiCollected)
        {
            Graffiti.ElementAtOrDefault(index)?.Node.Hide();
            _count++;
        }
    }

    private IEnumerator<Wait?> ShowCount(Node panel)
    {
        GraffitiCollectCanvas?.Show();
        yield return panel.MoveTo(panel.Position with { X = ShownAt }, SlideSeconds).OwnedBy(this);
        yield return Wait.Seconds(ReadSeconds);
        yield return panel.MoveTo(panel.Position with { X = HiddenAt }, SlideSeconds).OwnedBy(this);
        GraffitiCollectCanvas?.Hide();
    }
}
