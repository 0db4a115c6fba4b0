using Engine;

namespace Korb_Mirel;

/// <summary>Page with six gift drawers that open as the player wins stars. A pair of scales shows the progress: stars against a cat.</summary>
public sealed class PiggyBank : PursePage
{
    public const int StarsForAllDrawers = 105;
    private const float MaxTilt = 11; // Degrees, to either side.

    public Node? Beam;

    /// <summary>Both pans. They are turned against the beam, so that they stay level.</summary>
    public List<Node> Pans = [];

    /// <summary>Star icons in the pan, from the lowest up. How many are shown depends on the player's stars.</summary>
    public List<Node> Heap = [];

    public Label? StarText;
    public List<GiftDrawer> Drawers = [];

    public void OpenPiggyBank() => Node.Show();

    public void ClosePiggyBank() => Node.Hide();

    /// <summary>Gives the free gift of a drawer, unless the drawer is shut or empty.</summary>
    /// <param name="id">From 1 to 6.</param>
    public void CollectFreeReward(int id)
    {
        if (Drawers.Find(drawer => drawer.id == id) is { IsReached: true })
            Hub.PiggyBankFreeRewardCollect(id);
    }

    public void UpdateUI()
    {
        ShowPurse();
        ShowCounter(KeyCountText, Hub.gameData.KeyCount > 0);
        int stars = Hub.gameData.TotalStarCount;
        float weight = Math.Clamp(stars / (float)StarsForAllDrawers, 0, 1);
        StarText?.Text = $"{stars}";
        for (int i = 0; i < Heap.Count; i++)
            Heap[i].IsOn = stars > 0 && i <= weight * (Heap.Count - 1);
        Beam?.Turn = MaxTilt * (1 - 2 * weight);
        foreach (Node pan in Pans)
            pan.Turn = -Beam?.Turn ?? 0;
        foreach (GiftDrawer drawer in Drawers)
            drawer.Draw(stars);
    }

    protected override void OnStoreOpening() => ClosePiggyBank();

    protected override void Enabled()
    {
        Hub.OnUIUpdate += UpdateUI;
        UpdateUI();
    }

    protected override void Disabled()
    {
        if (Hub.Exists())
            Hub.OnUIUpdate -= UpdateUI;
    }
}
