using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>Shows the player's own name, id, avatar, flag, stars, finished levels and rank, on their profile and on all social pages.</summary>
public sealed class OwnProfileView : PlayerDataView
{
    public Picture? Avatar, Flag;
    public Label? PlayerName, PlayerNumber, Stars, Levels, Rank;

    protected override void Draw()
    {
        UserData player = Hub.userData;
        Avatar?.Art = QuorUserProfileImages.Find(player.PlayerUserImage);
        QuorWorldFlags.Show(Flag, player.CountryForOthers());
        PlayerName?.Text = player.PlayerUserName;
        PlayerNumber?.Text = player.PlayerID;
        Stars?.Text = $"{Hub.gameData.TotalStarCount}";
        Levels?.Text = $"{Hub.GetTotalLevelsCompleted()} / {ChapterInfo.Levels}";
        int rank = Scenes.Find<QuorUserProfileManager>(Node)?.PlayerWorldRank ?? -1;
        Rank?.Text = rank > 0 && Hub.Harbour.State != HarbourState.Alone ? $"#{rank}" : "-";
    }
}
