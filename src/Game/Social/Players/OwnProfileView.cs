using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>Shows the player's own name, id, avatar, flag, stars, finished levels and rank, on their profile and on all social pages.</summary>
public sealed class OwnProfileView : PlayerDataView
{
    public Picture? Avatar, Flag;
    public Label? PlayerName, PlayerNumber, Stars, Levels, Rank;

    /// <summary>
    /// Shows the player's id, and is hidden while the player is alone on this game's own server: each server gives its own ids, so nobody could use this one.
    /// </summary>
    public Node? NumberLine;

    /// <summary>Shows the rank, and is hidden while the player has none; null where a dash shows that.</summary>
    public Node? RankLine;

    /// <summary>Whether "You" follows the name, in brackets. For pages that list other players, who may have the same name.</summary>
    public bool SaysYou;

    protected override void Enabled()
    {
        base.Enabled();
        if (Hub.Exists())
            Hub.Harbour.Changed += Draw;
    }

    protected override void Disabled()
    {
        base.Disabled();
        if (Hub.Exists())
            Hub.Harbour.Changed -= Draw;
    }

    protected override void Draw()
    {
        UserData player = Hub.userData;
        Avatar?.Art = QuorUserProfileImages.Find(player.ImageForOthers());
        QuorWorldFlags.Show(Flag, player.CountryForOthers());
        PlayerName?.Text = SaysYou ? $"{player.NameForOthers()} ({LocalizationManager.Localize("Quor_C_B313")})" : player.NameForOthers();
        PlayerNumber?.Text = player.PlayerID;
        NumberLine?.IsOn = Hub.Harbour.State != HarbourState.Alone;
        CollectEffect.ShowCount(Stars, Hub.gameData.TotalStarCount);
        Levels?.Text = $"{Hub.GetTotalLevelsCompleted()} / {ChapterInfo.Levels}";
        int rank = Scenes.Find<QuorUserProfileManager>(Node)?.PlayerWorldRank ?? -1;
        bool hasRank = rank > 0 && Hub.Harbour.State != HarbourState.Alone;
        Rank?.Text = hasRank ? $"#{rank}" : "-";
        RankLine?.IsOn = hasRank;
    }
}
