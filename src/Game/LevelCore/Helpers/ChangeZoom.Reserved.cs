using Engine;

namespace Quor_Common;

/// <summary>Shows one of several panels, and changes to the one on its left or right.</summary>
public sealed class ChangeZoom : Component
{
    public List<Node> lists = [];

    /// <summary>Hidden while the first or the last panel is shown.</summary>
    public Node? frame;

    public int curInd;

    public void SetActivePanel()
    {
        for (int i = 0; i < lists.Count; i++)
            lists[i].IsOn = i == curInd;
        frame?.IsOn = curInd > 0 && curInd < lists.Count - 1;
    }

    public void GoLeft() => Show(Math.Max(0, curInd - 1));

    public void GoRight() => Show(Math.Min(lists.Count - 1, curInd + 1));

    public void CloseZoomShot() => Show(0);

    public void ExitGame() => App.Quit();

    private void Show(int index)
    {
        curInd = index;
        SetActivePanel();
    }
}
