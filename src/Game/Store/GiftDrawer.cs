using Engine;

namespace Korb_Mirel;

/// <summary>
/// One of the six drawers of <see cref="PiggyBank"/>. It opens when the player has enough stars, and then offers a free gift and another one for sale.
/// </summary>
public sealed class GiftDrawer : Component
{
    public int id; // From 1 to 6.

    /// <summary>The number of stars from which the drawer's progress bar is shown, and the number at which the drawer opens.</summary>
    public int From, MaxCount;

    public Node? Shut, FreePanel, Empty;

    /// <summary>The gift for sale, shown below the open drawer until it is bought.</summary>
    public Node? PaidPanel;

    public Picture? StarFillImage;
    public Label? StarText;

    public bool IsReached => DataManager.Instance.gameData.TotalStarCount >= MaxCount;

    /// <summary>Whether the drawer is open and its free gift hasn't been collected yet.</summary>
    public bool IsWaiting => IsReached && !IsCollected(DataManager.Instance.gameData.PiggyBankFreeReward1);

    public void Draw(int stars)
    {
        GameData data = DataManager.Instance.gameData;
        Shut?.IsOn = !IsReached;
        FreePanel?.IsOn = IsWaiting;
        Empty?.IsOn = IsReached && !IsWaiting;
        PaidPanel?.IsOn = IsReached && !IsCollected(data.PiggyBankPaidReward1);
        StarFillImage?.Node.Parent?.IsOn = stars >= From; // Only the next drawer has a bar.
        StarFillImage?.Fill = Math.Clamp(stars / (float)MaxCount, 0, 1);
        StarText?.Text = $"{Math.Clamp(stars, 0, MaxCount)} / {MaxCount}";
    }

    /// <param name="drawers">One digit for each drawer. 1: its gift was collected.</param>
    private bool IsCollected(string drawers) => drawers.ElementAtOrDefault(id - 1) == '1';
}
