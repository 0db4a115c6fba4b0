using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>The shopkeeper's speech bubble, which tells the player whether a present or a request for one was sent.</summary>
public sealed class PopUpDisplay : Component
{
    public Label? Speech;

    private const string WaitingKey = "Presents_Later"; // Text key: the server hasn't answered, so the present will be sent later.

    /// <summary>Shows a text in the speech bubble.</summary>
    /// <param name="name">The key of the text without "Presents_" at its beginning, such as "Success".</param>
    public void openpopup(string name) => Speech?.Key = $"Presents_{name}";

    protected override void Enabled() => DataManager.Instance.Transfers.PresentAnswered += TellAnswer;

    protected override void Disabled()
    {
        if (DataManager.Instance.Exists())
            DataManager.Instance.Transfers.PresentAnswered -= TellAnswer;
    }

    /// <summary>Tells the player what has become of a present that had to wait for the server, unless the shopkeeper speaks of something else by now.</summary>
    private void TellAnswer(WriteResult answer)
    {
        if (Speech?.Key == WaitingKey)
            openpopup(answer == WriteResult.Done ? "Success" : "Refused");
    }
}
