namespace Korb_Mirel;

/// <summary>
/// An invitation that the player has opened outside the game, as in a browser. It waits until the menu is open, so that no level or small game is interrupted.
/// </summary>
public static class InvitationLink
{
    private static string _waiting = "";

    /// <summary>
    /// Called when the player has opened an invitation outside the game, and when a small game on top of the menu is closed. The listener gets the link from
    /// <see cref="Take"/>. Set by the menu that was opened last: an older one that is closing would take the link and lose it.
    /// </summary>
    public static Action? Arrived { get; set; }

    public static bool IsInvitation(string text) =>
        text.StartsWith("http://", StringComparison.Ordinal) && (ShareToken.InLink(text) != "" || ReferralManager.Sender(text) != "");

    /// <summary>Keeps an invitation that the player has opened outside the game, until the menu takes it. Other links are ignored.</summary>
    public static void Follow(string link)
    {
        if (!IsInvitation(link))
            return;
        _waiting = link;
        Arrived?.Invoke();
    }

    /// <summary>Returns the waiting invitation's link, and forgets it. Empty if there is none.</summary>
    public static string Take()
    {
        string link = _waiting;
        _waiting = "";
        return link;
    }
}
