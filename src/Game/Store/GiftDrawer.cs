using Engine;

namespace Korb_Mirel;

/// <summary>One drawer of Ballast's: shut, open with a present in it, or empty.</summary>
public sealed class GiftDrawer : Component
{
    public int id;

    /// <summary>The stars with which it begins to move, and with which it is open.</summary>
    public int From, MaxCount;

    public Node? Shut, FreePanel, Empty;

    /// <summary>Something better, for who can buy it.</summary>
    public Node? PaidPanel;

    public Picture? StarFillImage;
    public Label? StarText;

    public bool IsReached => DataManager.Instance.gameData.TotalStarCount >= MaxCount;

    /// <summary>Open, with its present still in it.</summary>
    public bool IsWaiting => IsReached && !IsCollected(DataManager.Instance.gameData.PiggyBankFreeReward1);

    public void Draw(int stars)
    {
        GameData data = DataManager.Instance.gameData;
        Shut?.IsOn = !IsReached;
        FreePanel?.IsOn = IsWaiting;
        Empty?.IsOn = IsReached && !IsWaiting;
        PaidPanel?.IsOn = IsReached && !IsCollected(data.PiggyBankPaidReward1);
        StarFillImage?.Node.Parent?.IsOn = stars > From || From == 0; // Before its turn, an empty bar beside the stars would seem wrong.
        StarFillImage?.Fill = IsReached ? 1 : Math.Clamp((stars - From) / (float)Math.Max(1, MaxCount - From), 0, 1);
        StarText?.Text = $"{Math.Clamp(stars, 0, MaxCount)} / {MaxCount}";
    }

    private bool IsCollected(string drawers) => drawers.ElementAtOrDefault(id - 1) == '1';
}
