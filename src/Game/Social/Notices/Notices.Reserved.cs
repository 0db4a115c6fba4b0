namespace Korb_Mirel;

public sealed partial class QuorFirebaseManager
{
    /// <summary>Shows a text to this player as a notification that opens no page.</summary>
    public void SendCustomInGameNotification(string text) => Add(new Notice("", text));
}
