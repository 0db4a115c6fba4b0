namespace Korb_Mirel;

/// <summary>
/// An invitation that the player has opened outside the game, as in a browser. It waits until the menu takes it, so that no level or small game is interrupted.
/// </summary>
public static class InvitationLink
{
    private static string _waiting = "";

    /// <summary>Whether there is an invitation that the menu hasn't taken yet.</summary>
    public static bool IsWaiting => _waiting != "";

    public static bool IsInvitation(string text) =>
        text.StartsWith("http://", StringComparison.Ordinal) && (ShareToken.InLink(text) != "" || ReferralManager.Sender(text) != "");

    /// <summary>Keeps an invitation that the player has opened outside the game, until the menu takes it. Other links are ignored.</summary>
    public static void Follow(string link)
    {
        if (IsInvitation(link))
            _waiting = link;
    }

    /// <summary>Returns the waiting invitation's link, and forgets it. Empty if there is none.</summary>
    public static string Take()
    {
        string link = _waiting;
        _waiting = "";
        return link;
    }
}
