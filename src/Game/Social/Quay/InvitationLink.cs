namespace Korb_Mirel;

/// <summary>An invitation that was opened outside the game. It waits until the player is in the menu: nobody is called out of a level.</summary>
public static class InvitationLink
{
    private static string _waiting = "";

    /// <summary>For the newest menu alone: an older one would take the link with it.</summary>
    public static Action? Came { get; set; }

    public static bool IsOne(string text) =>
        text.StartsWith("http://", StringComparison.Ordinal) && (ShareToken.InLink(text) != "" || ReferralManager.Sender(text) != "");

    public static void Follow(string link)
    {
        if (!IsOne(link))
            return;
        _waiting = link;
        Came?.Invoke();
    }

    /// <returns>Empty if there is none.</returns>
    public static string Take()
    {
        string link = _waiting;
        _waiting = "";
        return link;
    }
}
