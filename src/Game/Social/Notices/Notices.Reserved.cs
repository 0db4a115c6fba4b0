namespace Korb_Mirel;

public sealed partial class QuorFirebaseManager
{
    /// <summary>A text of the game's own.</summary>
    public void SendCustomInGameNotification(string text) => Add(new Notice("", text));
}
