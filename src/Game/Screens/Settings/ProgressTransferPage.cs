using Engine;
using Game.Services;

namespace Korb_Mirel;

/// <summary>Copies the player's progress to another computer: this page shows a code on the one, and takes it on the other.</summary>
public sealed class ProgressTransferPage : Component
{
    /// <summary>The panel that shows a code, and the panel that takes one.</summary>
    public Node? Take, Bring;
    public Label? Line, TakeText, BringText, Answer;
    public InputField? Typed;

    private bool _hasOpenedHarbour, _isDone;

    /// <summary>Shows the code to type on the other computer. Opens the harbour for it, if that was closed.</summary>
    public async void ShowCode()
    {
        Open(Take, TakeText, "Along_TakeText", "Along_Bring");
        Line?.Text = "…";
        (string[] lines, bool opened) = await ProgressTransfer.CreateCodes();
        _hasOpenedHarbour |= opened;
        Line?.Text = lines.Length > 0 ? string.Join('\n', lines) : LocalizationManager.Localize(RestoreProgressPage.FailureKey);
        TakeText?.Node.IsOn = lines.Length > 0;
        if (!this.Exists() || !Node.IsShown)
            Disabled(); // The page was closed before the code came.
    }

    /// <summary>Shows the field for the other computer's code.</summary>
    public void ShowCodeEntry()
    {
        Open(Bring, BringText, "Along_BringText", "Along_Take");
        Typed?.Text = "";
        Answer?.Text = "";
        _isDone = false;
        App.Keyboard.Focus = Typed;
    }

    /// <summary>Fetches the progress for the typed code. After that, the same button closes the page.</summary>
    public async void EnterCode()
    {
        if (_isDone)
        {
            Close();
            return;
        }

        Answer?.Text = LocalizationManager.Localize("Restore_Wait");
        _isDone = await ProgressTransfer.Import(Typed?.Text ?? "");
        Answer?.Text = LocalizationManager.Localize(_isDone ? "Along_Done" : "Restore_Failed");
        if (!_isDone)
            return;
        await GooglePlaySaveManager.Save();
        if (this.Exists())
            Scenes.Find<RestoreProgressPage>(Node)?.Compare(); // Shows what the account holds now.
    }

    public void Close() => Node.Hide();

    /// <summary>Closes the harbour again if this page has opened it.</summary>
    protected override void Disabled()
    {
        if (_hasOpenedHarbour)
            _ = DataManager.Instance.Harbour.Close();
        _hasOpenedHarbour = false;
    }

    /// <param name="other">Text key for the name of the page to open on the other computer.</param>
    private void Open(Node? page, Label? words, string text, string other)
    {
        Node.Show();
        Take?.IsOn = page == Take;
        Bring?.IsOn = page == Bring;
        words?.Node.Show();
        words?.Text = string.Format(null, LocalizationManager.Localize(text), LocalizationManager.Localize(other));
    }
}
