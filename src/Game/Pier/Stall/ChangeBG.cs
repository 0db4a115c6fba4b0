using Engine;

/// <summary>Shows one of several panels, and leads to the next and the last one.</summary>
public sealed class ChangeBG : Component
{
    public List<Node> lists = [];
    public int curInd; // Which is shown.

    public static ChangeBG? Instance { get; private set; }

    public void SetActivePanel()
    {
        for (int i = 0; i < lists.Count; i++)
            lists[i].IsOn = i == curInd;
    }

    public void GoLeft()
    {
        curInd = Math.Max(0, curInd - 1);
        SetActivePanel();
    }

    public void GoRight()
    {
        if (curInd + 1 != lists.Count)
            curInd++;
        SetActivePanel();
    }

    public void ExitGame() => App.Quit();

    protected override void Created()
    {
        if (Instance.Exists() && Instance != this)
            Destroy();
        else
            Instance = this;
        SetActivePanel();
    }
}
