using Zeph;

namespace Korb_Mirel;

/// <summary>Ballast's drawers: each holds one present for stars, and one that can be bought.</summary>
public sealed partial class DataManager
{
    private const string Present = "drawer";

    // Levels take gold for these two, so whoever gets one gets its price as well.
    private const int GoldForHint = 5, GoldForFilm = 10;

    /// <param name="id">From 1 to 6.</param>
    public void PiggyBankFreeRewardCollect(int id) => OpenDrawer(ref gameData.PiggyBankFreeReward1, id, () =>
    {
        switch (id)
        {
            case 1: GiveHints(1, Present); break;
            case 2: GiveHints(2, Present); break;
            case 3: GiveSkips(2, Present); break;
            case 4: GiveFilms(1, Present); break;
            case 5: GiveHints(1, Present); GiveSkips(1, Present); break;
            case 6: GiveHints(2, Present); break;
        }
    });

    public void PiggyBankPaidRewardCollect(int id) => OpenDrawer(ref gameData.PiggyBankPaidReward1, id, () =>
    {
        switch (id)
        {
            case 1:
                Change(ref gameData.KeyCount, 24, Present);
                InvokeOnKeyCollect(24);
                break;
            case 2: GiveSkips(130, Present); break;
            case 3: GiveHints(135, Present); break;
            case 4: GiveHints(62, Present); break;
            case 5: GiveHints(38, Present); break;
            case 6: GiveSkips(38, Present); break;
        }
    });

    /// <param name="drawers">Has a 1 for each that is empty.</param>
    private void OpenDrawer(ref string drawers, int id, Action give)
    {
        if (id < 1 || id > drawers.Length || drawers[id - 1] == '1')
            return;
        drawers = UtilityClass.ChangeCharacterOfString(drawers, id - 1, '1');
        Together(give);
        InvokeUIUpdate();
    }

    /// <summary>Saving is up to the caller, who puts more into the same save.</summary>
    public void GiveHints(int count, string reason)
    {
        Change(ref gameData.HintCount, count, reason);
        Change(ref gameData.GoldCoinCount, count * GoldForHint, reason);
        InvokeOnGoldCoinCollect(count * GoldForHint);
    }

    public void GiveFilms(int count, string reason)
    {
        Change(ref gameData.VideoCount, count, reason);
        Change(ref gameData.GoldCoinCount, count * GoldForFilm, reason);
        InvokeOnGoldCoinCollect(count * GoldForFilm);
    }

    public void GiveSkips(int count, string reason)
    {
        Change(ref gameData.SkipCount, count, reason);
        InvokeOnSkipCollect();
    }
}
