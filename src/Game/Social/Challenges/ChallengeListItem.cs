using Engine;

namespace Korb_Mirel;

/// <summary>A challenge for the player, with both answers.</summary>
public sealed class ChallengeListItem : Component
{
    public Label? LevelName, ChallengeTarget;
    public ChallengeFriends ChallengeFriends { get; private set; } = new();

    /// <summary>For administrators.</summary>
    public Node? WinButton, LoseButton;

    private ChallengeFriendsMainMenu? Page => Scenes.Find<ChallengeFriendsMainMenu>(Node);

    public void Initialize(ChallengeFriends challenge)
    {
        ChallengeFriends = challenge;
        LevelName?.Text = challenge.LevelName;
        ChallengeTarget?.Text = challenge.TargetTime;
        WinButton?.IsOn = Zeph.UtilityData.bIsAdmin == 1;
        LoseButton?.IsOn = Zeph.UtilityData.bIsAdmin == 1;
    }

    public void AcceptChallenge() => Page?.Accept(ChallengeFriends);

    public void DeclineChallenge() => Page?.Settle(ChallengeFriends, "Declined");

    public void WinChallenge() => Page?.Settle(ChallengeFriends, "Defeat");

    public void LoseChallenge() => Page?.Settle(ChallengeFriends, "Victory");
}
