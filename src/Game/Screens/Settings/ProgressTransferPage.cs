using Engine;
using Game.Services;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Page for copying the player's progress to another computer. On the old computer it shows a code, which the player types on the same page of the new one.
/// </summary>
public sealed class ProgressTransferPage : Component
{
    /// <summary>The panel that shows the code, on the old computer, and the panel with the field for typing it, on the new computer.</summary>
    public Node? CodePanel, EntryPanel;
    public Label? Code, CodeText, EntryText, Answer; // CodeText, EntryText: what to do next. Answer: whether the progress was copied.
    public InputField? CodeField; // The field for typing the code.

    private bool _hasOpenedHarbour; // Whether this page has opened the game's server to other computers.
    private bool _isDone; // Whether the progress was copied.
    private bool _hasOtherAccount; // Whether the player has another account now on the server where they are.

    private static DataManager Hub => DataManager.Instance;

    /// <summary>
    /// Shows the code that the player types on the new computer. So that the new computer can read the progress, the game's server is opened to other computers
    /// until the page closes.
    /// </summary>
    public async void ShowCode()
    {
        Open(CodePanel, CodeText, "Along_TakeText", "Along_Bring");
        Code?.Text = "…";
        (string[] lines, bool opened) = await ProgressTransfer.CreateCodes();
        _hasOpenedHarbour |= opened;
        Code?.Text = lines.Length > 0 ? string.Join('\n', lines) : LocalizationManager.Localize(RestoreProgressPage.FailureKey);
        CodeText?.Node.IsOn = lines.Length > 0;
        if (!this.Exists() || !Node.IsShown)
            Disabled(); // The page was closed before the code came.
    }

    /// <summary>Shows the field in which the player types the code from the old computer.</summary>
    public void ShowCodeEntry()
    {
        Open(EntryPanel, EntryText, "Along_BringText", "Along_Take");
        CodeField?.Text = "";
        Answer?.Text = "";
        _isDone = false;
        App.Keyboard.Focus = CodeField;
    }

    /// <summary>Copies the progress from the old computer, using the typed code. When that has worked, the same button closes the page.</summary>
    public async void EnterCode()
    {
        if (_isDone)
        {
            Close();
            return;
        }

        Answer?.Text = LocalizationManager.Localize("Restore_Wait");
        string account = Hub.Account.PlayerId;
        _isDone = await ProgressTransfer.Import(CodeField?.Text ?? "");
        _hasOtherAccount |= Hub.Account.PlayerId != account;
        Answer?.Text = LocalizationManager.Localize(_isDone ? "Along_Done" : "Restore_Failed");
        if (!_isDone)
            return;
        await GooglePlaySaveManager.Save();
        if (this.Exists())
            Scenes.Find<RestoreProgressPage>(Node)?.Compare(); // Shows what the account holds now.
    }

    /// <summary>Closes the page. With another account, also loads the menu anew, since its pages show friends and chats of the former one.</summary>
    public void Close()
    {
        Node.Hide();
        if (_hasOtherAccount)
            Scenes.Load(UtilityData.newMainMenuSceneName);
    }

    /// <summary>Closes the game's server to other computers, if this page has opened it.</summary>
    protected override void Disabled()
    {
        if (_hasOpenedHarbour)
            _ = Hub.Harbour.Close();
        _hasOpenedHarbour = false;
    }

    /// <summary>Shows one of the two panels.</summary>
    /// <param name="page">The panel: <see cref="CodePanel"/> or <see cref="EntryPanel"/>.</param>
    /// <param name="words">The panel's label that says what to do next.</param>
    /// <param name="text">Text key for that label.</param>
    /// <param name="other">Text key for the name of the panel that the player must open on the other computer.</param>
    private void Open(Node? page, Label? words, string text, string other)
    {
        Node.Show();
        CodePanel?.IsOn = page == CodePanel;
        EntryPanel?.IsOn = page == EntryPanel;
        words?.Node.Show();
        words?.Text = string.Format(null, LocalizationManager.Localize(text), LocalizationManager.Localize(other));
    }
}
