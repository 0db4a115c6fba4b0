using Engine;

/// <summary>Shows one of several panels, such as the drawers of an editor, and lets the player turn to the next and the previous one.</summary>
public sealed class ChangeBG : Component
{
    public List<Node> lists = [];
    public int curInd; // Index of the panel that is shown.

    /// <summary>The component that was created first. As long as it exists, any other one destroys itself. Null before that.</summary>
    public static ChangeBG? Instance { get; private set; }

    /// <summary>Shows the panel with the index <see cref="curInd"/>, from 0, and hides all others.</summary>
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
