// The page with Ballast's six drawers, "PiggyBank" in names. Each drawer holds a reward for the player's stars, and one that is bought.
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const string DrawerReason = "drawer";

    // In levels, hints and films also cost gold. So each comes with the gold for its use.
    private const int GoldForHint = 5, GoldForFilm = 10;

    /// <summary>Gives the free reward of one of Ballast's drawers, once. The caller checks whether the player has enough stars for it.</summary>
    /// <param name="id">The drawer, from 1 to 6.</param>
    public void PiggyBankFreeRewardCollect(int id) => OpenDrawer(ref gameData.PiggyBankFreeReward1, id, () =>
    {
        switch (id)
        {
            case 1: GiveHints(1, DrawerReason); break;
            case 2: GiveHints(2, DrawerReason); break;
            case 3: GiveSkips(2, DrawerReason); break;
            case 4: GiveVideos(1, DrawerReason); break;
            case 5: GiveHints(1, DrawerReason); GiveSkips(1, DrawerReason); break;
            case 6: GiveHints(2, DrawerReason); break;
        }
    });

    /// <summary>Gives the bought reward of one of Ballast's drawers, once.</summary>
    /// <param name="id">The drawer, from 1 to 6.</param>
    public void PiggyBankPaidRewardCollect(int id) => OpenDrawer(ref gameData.PiggyBankPaidReward1, id, () =>
    {
        switch (id)
        {
            case 1:
                Change(ref gameData.KeyCount, 24, DrawerReason);
                InvokeOnKeyCollect(24);
                break;
            case 2: GiveSkips(130, DrawerReason); break;
            case 3: GiveHints(135, DrawerReason); break;
            case 4: GiveHints(62, DrawerReason); break;
            case 5: GiveHints(38, DrawerReason); break;
            case 6: GiveSkips(38, DrawerReason); break;
        }
    });

    /// <param name="drawers">A character for each drawer: 1 if its reward was given.</param>
    private void OpenDrawer(ref string drawers, int id, Action give)
    {
        if (id < 1 || id > drawers.Length || drawers[id - 1] == '1')
            return;
        drawers = UtilityClass.ChangeCharacterOfString(drawers, id - 1, '1');
        SaveTogether(give);
        InvokeUIUpdate();
    }

    /// <summary>Adds hints to the purse, and the gold that their use costs. Doesn't save: call it within <see cref="SaveTogether"/>.</summary>
    public void GiveHints(int count, string reason)
    {
        Change(ref gameData.HintCount, count, reason);
        Change(ref gameData.GoldCoinCount, count * GoldForHint, reason);
        InvokeOnGoldCoinCollect(count * GoldForHint);
    }

    /// <summary>Adds films to the purse, and the gold that their use costs. Doesn't save.</summary>
    public void GiveVideos(int count, string reason)
    {
        Change(ref gameData.VideoCount, count, reason);
        Change(ref gameData.GoldCoinCount, count * GoldForFilm, reason);
        InvokeOnGoldCoinCollect(count * GoldForFilm);
    }

    /// <summary>Adds skips to the purse. Doesn't save.</summary>
    public void GiveSkips(int count, string reason)
    {
        Change(ref gameData.SkipCount, count, reason);
        InvokeOnSkipCollect();
    }
}
