using Engine;

namespace Korb_Mirel;

/// <summary>
/// Ballast lies on six presents. The player's stars lie in the other pan of the scales: as they lift him, one drawer after the other opens.
/// </summary>
public sealed class PiggyBank : PursePage
{
    public const int StarsOfCat = 105; // With so many, all drawers are open.
    private const float Tilt = 11; // Degrees, either way.

    public Node? Beam;

    /// <summary>They hang straight, however the beam stands.</summary>
    public List<Node> Pans = [];

    /// <summary>The stars in the pan: the more, the higher the heap.</summary>
    public List<Node> Heap = [];

    public Label? StarText;
    public List<GiftDrawer> Drawers = [];

    public void OpenPiggyBank() => Node.Show();

    public void ClosePiggyBank() => Node.Hide();

    /// <param name="id">From 1 to 6. One that is shut or empty gives nothing.</param>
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
        float weight = Math.Clamp(stars / (float)StarsOfCat, 0, 1);
        StarText?.Text = $"{stars}";
        for (int i = 0; i < Heap.Count; i++)
            Heap[i].IsOn = stars > 0 && i <= weight * (Heap.Count - 1);
        Beam?.Turn = Tilt * (1 - 2 * weight);
        foreach (Node pan in Pans)
            pan.Turn = -Beam?.Turn ?? 0;
        foreach (GiftDrawer drawer in Drawers)
            drawer.Draw(stars);
    }

    protected override void LeaveForStore() => ClosePiggyBank();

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
