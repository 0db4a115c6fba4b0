using Engine;

namespace Korb_Mirel;

/// <summary>
/// The page with six drawers of gifts (<see cref="GiftDrawer"/>), which open as the player wins stars. A pair of scales shows the progress: a cat in one pan,
/// the player's stars in the other.
/// </summary>
public sealed class PiggyBank : StoreExtraPage
{
    public const int StarsForAllDrawers = 105;
    private const float MaxTilt = 11; // Degrees, to either side.

    public Node? Beam;

    /// <summary>Both pans of the scales. They are turned against the beam, so that they stay level.</summary>
    public List<Node> Pans = [];

    /// <summary>Icons of stars in the player's pan of the scales, from the lowest up. The more stars the player has, the more icons are shown.</summary>
    public List<Node> Heap = [];

    public Label? StarText;
    public List<GiftDrawer> Drawers = [];

    /// <summary>Tells what stars are for. After a touch on a shut drawer, tells how many it still needs.</summary>
    public Label? How;

    public void OpenPiggyBank() => Node.Show();

    public void ClosePiggyBank() => Scenes.Find<StorePage>(Node)?.ClosePage(Node);

    /// <summary>Gives the player the free gift in a drawer. Does nothing if the drawer is shut or its gift was taken.</summary>
    /// <param name="id">The drawer's number, from 1 to 6.</param>
    public void CollectFreeReward(int id)
    {
        if (Drawers.Find(drawer => drawer.id == id) is { IsReached: true })
            Hub.PiggyBankFreeRewardCollect(id);
    }

    /// <summary>Tells the player how many stars a shut drawer still needs, and whether another one opens together with it.</summary>
    /// <param name="id">The drawer's number, from 1 to 6.</param>
    public void TellMissingStars(int id)
    {
        if (Drawers.Find(drawer => drawer.id == id) is not { } shut)
            return;
        bool isPair = Drawers.Exists(drawer => drawer != shut && drawer.MaxCount == shut.MaxCount);
        How?.Text = LocalizationManager.Localize(isPair ? "Drawers_MissingForTwo" : "Drawers_Missing", shut.MaxCount - Hub.gameData.TotalStarCount);
        How?.Node.Get<Animator>()?.Play("tell");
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

    protected override void Enabled()
    {
        base.Enabled();
        Hub.OnUIUpdate += UpdateUI;
        UpdateUI();
    }

    protected override void Disabled()
    {
        base.Disabled();
        if (Hub.Exists())
            Hub.OnUIUpdate -= UpdateUI;
    }
}
