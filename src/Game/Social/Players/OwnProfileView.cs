using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>Shows the player's own name, id, avatar, flag, stars, finished levels and rank, on their profile and on all social pages.</summary>
public sealed class OwnProfileView : PlayerDataView
{
    public Picture? Avatar, Flag;
    public Label? PlayerName, PlayerNumber, Stars, Levels, Rank;

    /// <summary>Whether "You" follows the name, in brackets. For pages that list other players, who may have the same name.</summary>
    public bool SaysYou;

    protected override void Draw()
    {
        UserData player = Hub.userData;
        Avatar?.Art = QuorUserProfileImages.Find(player.PlayerUserImage);
        QuorWorldFlags.Show(Flag, player.CountryForOthers());
        PlayerName?.Text = SaysYou ? $"{player.PlayerUserName} ({LocalizationManager.Localize("Quor_C_B313")})" : player.PlayerUserName;
        PlayerNumber?.Text = player.PlayerID;
        Stars?.Text = $"{Hub.gameData.TotalStarCount}";
        Levels?.Text = $"{Hub.GetTotalLevelsCompleted()} / {ChapterInfo.Levels}";
        int rank = Scenes.Find<QuorUserProfileManager>(Node)?.PlayerWorldRank ?? -1;
        Rank?.Text = rank > 0 && Hub.Harbour.State != HarbourState.Alone ? $"#{rank}" : "-";
    }
}
