using Engine;

namespace Korb_Mirel;

/// <summary>
/// An invitation that the player has opened outside the game, as in a browser. It waits until the menu takes it, so that no level or small game is interrupted.
/// The invitation is saved until the player has answered it, so that it isn't lost if the game ends before that.
/// </summary>
public static class InvitationLink
{
    private const string SavedKey = "Invitation"; // Saved preference: the invitation's link.

    private static bool _isTaken; // Whether the menu has taken the saved invitation since the game was started.

    /// <summary>Whether there is an invitation that the menu hasn't taken yet.</summary>
    public static bool IsWaiting => !_isTaken && Saved.Has(SavedKey);

    private static Preferences Saved => App.Current.Preferences;

    public static bool IsInvitation(string text) =>
        text.StartsWith("http://", StringComparison.Ordinal) && (ShareToken.InLink(text) != "" || ReferralManager.Sender(text) != "");

    /// <summary>Keeps an invitation that the player has opened outside the game, until the menu takes it. Other links are ignored.</summary>
    public static void Follow(string link)
    {
        if (!IsInvitation(link))
            return;
        Saved.Set(SavedKey, link);
        _isTaken = false;
    }

    /// <summary>Returns the waiting invitation's link. It waits again at the next start of the game, unless <see cref="Forget"/> is called before.</summary>
    public static string Take()
    {
        _isTaken = true;
        return Saved.Text(SavedKey);
    }

    /// <summary>
    /// Deletes the invitation that the menu has taken, because the player has answered it or couldn't join. Does nothing if they have opened another one since.
    /// </summary>
    public static void Forget()
    {
        if (_isTaken)
            Saved.Remove(SavedKey);
    }
}
