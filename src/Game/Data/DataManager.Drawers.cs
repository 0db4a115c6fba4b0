// Rewards of the page with six gift drawers, see PiggyBank. Each drawer opens at a number of stars. It holds a free reward, and one that is sold.
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const string DrawerReason = "drawer";

    // A hint or a walkthrough in a level costs gold, too. So the player gets that gold with it.
    private const int GoldForHint = 5, GoldForFilm = 10;

    /// <summary>
    /// Gives the free reward of a drawer on the page with gifts (<see cref="GiftDrawer"/>), unless it was given before. The caller checks whether the player
    /// has enough stars for the drawer.
    /// </summary>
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

    /// <summary>Gives the reward that was bought in a drawer on the page with gifts (<see cref="GiftDrawer"/>), unless it was given before.</summary>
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

    /// <summary>Gives the reward of a drawer and marks it as given, in one save. Does nothing if it was given before.</summary>
    /// <param name="drawers">A field of the record with a character for each drawer: '1' if its reward was given.</param>
    /// <param name="id">The drawer, from 1 to 6.</param>
    private void OpenDrawer(ref string drawers, int id, Action give)
    {
        if (id < 1 || id > drawers.Length || drawers[id - 1] == '1')
            return;
        drawers = UtilityClass.ChangeCharacterOfString(drawers, id - 1, '1');
        SaveTogether(give);
        InvokeUIUpdate();
    }

    /// <summary>
    /// Adds hints to the purse, and the gold to use them, because a hint costs gold as well. Doesn't save: call it within <see cref="SaveTogether"/>.
    /// </summary>
    /// <param name="reason">Written to the log of the purse (<see cref="PurseLog"/>).</param>
    public void GiveHints(int count, string reason)
    {
        Change(ref gameData.HintCount, count, reason);
        Change(ref gameData.GoldCoinCount, count * GoldForHint, reason);
        InvokeOnGoldCoinCollect(count * GoldForHint);
    }

    /// <summary>
    /// Adds walkthroughs (pages that show how a level or puzzle is solved) to the purse, and the gold to open them, because they cost gold as well. Doesn't
    /// save: call it within <see cref="SaveTogether"/>.
    /// </summary>
    /// <param name="reason">Written to the log of the purse (<see cref="PurseLog"/>).</param>
    public void GiveVideos(int count, string reason)
    {
        Change(ref gameData.VideoCount, count, reason);
        Change(ref gameData.GoldCoinCount, count * GoldForFilm, reason);
        InvokeOnGoldCoinCollect(count * GoldForFilm);
    }

    /// <summary>Adds skips to the purse, with which the player can skip a puzzle or level. Doesn't save: call it within <see cref="SaveTogether"/>.</summary>
    /// <param name="reason">Written to the log of the purse (<see cref="PurseLog"/>).</param>
    public void GiveSkips(int count, string reason)
    {
        Change(ref gameData.SkipCount, count, reason);
        InvokeOnSkipCollect();
    }
}
