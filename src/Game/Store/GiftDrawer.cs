using Engine;

namespace Korb_Mirel;

/// <summary>A drawer of <see cref="PiggyBank"/>. At a number of stars it opens and offers a free gift, and another one for sale.</summary>
public sealed class GiftDrawer : Component
{
    public int id; // From 1 to 6.

    /// <summary>Numbers of stars at which the progress bar begins to fill, and at which the drawer opens.</summary>
    public int From, MaxCount;

    public Node? Shut, FreePanel, Empty;

    /// <summary>The gift for sale, shown below the open drawer until it is bought.</summary>
    public Node? PaidPanel;

    public Picture? StarFillImage;
    public Label? StarText;

    public bool IsReached => DataManager.Instance.gameData.TotalStarCount >= MaxCount;

    /// <summary>Whether the drawer is open and its free gift hasn't been collected.</summary>
    public bool IsWaiting => IsReached && !IsCollected(DataManager.Instance.gameData.PiggyBankFreeReward1);

    public void Draw(int stars)
    {
        GameData data = DataManager.Instance.gameData;
        Shut?.IsOn = !IsReached;
        FreePanel?.IsOn = IsWaiting;
        Empty?.IsOn = IsReached && !IsWaiting;
        PaidPanel?.IsOn = IsReached && !IsCollected(data.PiggyBankPaidReward1);
        StarFillImage?.Node.Parent?.IsOn = stars > From || From == 0; // An empty bar is hidden, except on the first drawer.
        StarFillImage?.Fill = IsReached ? 1 : Math.Clamp((stars - From) / (float)Math.Max(1, MaxCount - From), 0, 1);
        StarText?.Text = $"{Math.Clamp(stars, 0, MaxCount)} / {MaxCount}";
    }

    /// <param name="drawers">One digit for each drawer. 1: its gift was collected.</param>
    private bool IsCollected(string drawers) => drawers.ElementAtOrDefault(id - 1) == '1';
}
