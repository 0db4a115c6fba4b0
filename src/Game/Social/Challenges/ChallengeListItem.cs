using Engine;

namespace Korb_Mirel;

/// <summary>The row of a received challenge, with the buttons that accept and decline it.</summary>
public sealed class ChallengeListItem : Component
{
    public Label? LevelName, ChallengeTarget;

    /// <summary>Contains the buttons that accept and decline the challenge.</summary>
    public CanvasGroup? Answers;

    public ChallengeFriends ChallengeFriends { get; private set; } = new();

    /// <summary>Buttons for administrators, which end the challenge as if its sender had won or lost it. Hidden from all others.</summary>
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

    /// <summary>Declines the challenge. The buttons stay disabled until the list removes this row.</summary>
    public void DeclineChallenge()
    {
        Answers?.Interactable = false;
        Page?.EndUnplayed(ChallengeFriends, "Declined");
    }

    /// <summary>
    /// Ends the challenge as if the player had lost it, so its sender wins. Called by <see cref="WinButton"/>, which only administrators see.
    /// </summary>
    public void WinChallenge() => Page?.EndUnplayed(ChallengeFriends, "Defeat");

    /// <summary>
    /// Ends the challenge as if the player had won it, so its sender loses. Called by <see cref="LoseButton"/>, which only administrators see.
    /// </summary>
    public void LoseChallenge() => Page?.EndUnplayed(ChallengeFriends, "Victory");
}
