using Engine;
using Game.Services;
using Platform;

namespace Korb_Mirel;

/// <summary>
/// Page for copying the player's progress to another computer. On the old computer it shows a code, which the player types on the same page of the new one.
/// </summary>
public sealed class ProgressTransferPage : Component
{
    /// <summary>The panel that shows the code, on the old computer, and the panel with the field for typing it, on the new computer.</summary>
    public Node? CodePanel, EntryPanel;
    public Label? Code, CodeText, EntryText, Answer; // CodeText, EntryText: what to do next. Answer: whether the progress was copied, or why not.
    public InputField? CodeField; // The field for typing the code.

    /// <summary>The button that leads to the server on which the player has friends. Shown after the progress was copied, if they aren't there.</summary>
    public Node? ToFriends;

    /// <summary>Asks whether this computer may lose the friends that it has on the server of the code.</summary>
    public Node? FriendsQuestion;

    private const float CheckSeconds = 3; // How often the page checks whether its code still works.
    private const float CodeSeconds = 590; // How long a code works, or a little less.

    private double _codeEnd; // When the shown code will be too old, in seconds of Time.Now. 0 while no code is shown.
    private string _friendsAt = ""; // The address to which ToFriends leads.
    private bool _hasOpenedHarbour; // Whether this page has opened the game's server to other computers.
    private bool _isCopying, _isDone; // Whether the progress is being copied, and whether it was.
    private bool _hasOtherAccount; // Whether the player has another account now on the server where they are.

    private static DataManager Hub => DataManager.Instance;

    /// <summary>
    /// Shows the code that the player types on the new computer. So that the new computer can read the progress, the game's server is opened to other computers
    /// until the page closes.
    /// </summary>
    public async void ShowCode()
    {
        Open(CodePanel, CodeText, "Along_TakeText", "Along_Bring", "");
        Code?.Text = "…";
        _codeEnd = 0;
        (string[] lines, bool opened) = await ProgressTransfer.CreateCodes();
        _hasOpenedHarbour |= opened;
        Code?.Text = lines.Length > 0 ? string.Join('\n', lines) : LocalizationManager.Localize(ReasonWithoutCode());
        CodeText?.Node.IsOn = lines.Length > 0;
        if (lines.Length > 0)
            _codeEnd = Time.Now + CodeSeconds;
        if (lines.Length > 0 && QuorUserProfileData.PlayerFriends.Count > 0)
            CodeText?.Text += "\n" + LocalizationManager.Localize("Along_Friends", lines[0].Split(' ')[0]);
        if (!this.Exists() || !Node.IsShown)
            Disabled(); // The page was closed before the code came.
    }

    /// <summary>Shows the field in which the player types the code from the old computer.</summary>
    public void ShowCodeEntry()
    {
        bool isGuest = Hub.Harbour.State is HarbourState.Joined or HarbourState.Away;
        Open(EntryPanel, EntryText, "Along_BringText", "Along_Take", isGuest ? "Along_FriendsHere" : "");
        CodeField?.Node.Show();
        CodeField?.Text = "";
        ToFriends?.Hide();
        Answer?.Text = "";
        _isDone = false;
        App.Keyboard.Focus = CodeField;
    }

    /// <summary>
    /// Copies the progress from the old computer, using the typed code. When that has worked, the same button closes the page. If this computer would lose
    /// friends, asks first.
    /// </summary>
    public void EnterCode()
    {
        if (_isDone)
            Close();
        else
            Copy(mayLoseFriends: false);
    }

    /// <summary>Copies the progress, although this computer loses friends. Called by the answer to <see cref="FriendsQuestion"/>.</summary>
    public void LoseFriends()
    {
        FriendsQuestion?.Hide();
        Copy(mayLoseFriends: true);
    }

    /// <summary>Closes all pages, and joins the server on which the player has friends.</summary>
    public void GoToFriends()
    {
        MainMenuPage.ClosePages();
        Scenes.Find<HarbourPage>(Node)?.OpenAndJoin(_friendsAt);
    }

    /// <summary>Closes the page. With another account, also loads the menu anew, since its pages show friends and chats of the former one.</summary>
    public void Close()
    {
        Node.Hide();
        if (!_hasOtherAccount)
            return;
        HarbourArrival.Resume();
        Scenes.Find<MainMenuPage>(Node)?.Reload();
    }

    protected override void Started() => Every(CheckSeconds, CheckSeconds, CheckCode);

    /// <summary>Closes the game's server to other computers, if this page has opened it.</summary>
    protected override void Disabled()
    {
        if (_hasOpenedHarbour)
            _ = Hub.Harbour.Close();
        _hasOpenedHarbour = false;
    }

    private async void Copy(bool mayLoseFriends)
    {
        if (_isCopying)
            return; // The code works only once.
        _isCopying = true;
        Answer?.Text = LocalizationManager.Localize("Restore_Wait");
        string account = Hub.Account.PlayerId;
        (string result, _friendsAt) = await ProgressTransfer.Import(CodeField?.Text ?? "", mayLoseFriends);
        _isCopying = false;
        _isDone = result == ProgressTransfer.Done;
        _hasOtherAccount |= Hub.Account.PlayerId != account;
        if (!this.Exists())
            return;
        if (_isDone)
            Scenes.Find<MainMenuPage>(Node)?.ReloadWhenHome();
        if (!Node.IsOn)
        {
            Close(); // The player has closed the page already, but the menu must still be loaded for the other account.
            return;
        }

        FriendsQuestion?.IsOn = result == ProgressTransfer.LosesFriends;
        Answer?.Text = result == ProgressTransfer.LosesFriends ? "" : LocalizationManager.Localize(result);
        if (!_isDone)
            return;
        CodeField?.Node.Hide();
        ToFriends?.IsOn = _friendsAt != "";
        if (_friendsAt != "")
            Scenes.Find<HarbourPage>(Node)?.RememberAddress(_friendsAt); // For players who go there later.
        string done = LocalizationManager.Localize(result);
        EntryText?.Text = _friendsAt == "" ? done : $"{done}\n{LocalizationManager.Localize("Along_Friends", _friendsAt)}";
        Answer?.Text = "";
        await GooglePlaySaveManager.Save();
        if (this.Exists())
            Scenes.Find<RestoreProgressPage>(Node)?.Compare(); // Shows what the account holds now.
    }

    /// <summary>Shows a new code if the present one is too old. If the other computer has used it, says so in its place.</summary>
    private async void CheckCode()
    {
        double end = _codeEnd;
        if (end == 0 || CodePanel is not { IsShown: true } || await Hub.Account.IsAccessCodeValid() || !this.Exists() || end != _codeEnd || !Node.IsShown)
            return;
        if (Time.Now > end)
        {
            ShowCode();
            return;
        }

        _codeEnd = 0;
        Code?.Text = LocalizationManager.Localize("Task_Completed");
        CodeText?.Node.Hide();
    }

    /// <summary>Returns the key of the text that says why there is no code.</summary>
    private static string ReasonWithoutCode()
    {
        if (BaseDataManager.Saves.IsInUse)
            return ProgressTransfer.InUse;
        return Hub.Harbour.State == HarbourState.Alone && !LocalAddresses.All.Any() ? "Harbour_NoNetwork" : RestoreProgressPage.FailureKey;
    }

    /// <summary>Shows one of the two panels.</summary>
    /// <param name="page">The panel: <see cref="CodePanel"/> or <see cref="EntryPanel"/>.</param>
    /// <param name="words">The panel's label that says what to do next.</param>
    /// <param name="text">Text key for that label.</param>
    /// <param name="other">Text key for the name of the panel that the player must open on the other computer.</param>
    /// <param name="friends">Text key for a further sentence, on which server the player keeps their friends with the code. Empty if there is none.</param>
    private void Open(Node? page, Label? words, string text, string other, string friends)
    {
        Node.Show();
        CodePanel?.IsOn = page == CodePanel;
        EntryPanel?.IsOn = page == EntryPanel;
        words?.Node.Show();
        string toDo = LocalizationManager.Localize(text, LocalizationManager.Localize(other));
        words?.Text = friends == "" ? toDo : $"{toDo}\n{LocalizationManager.Localize(friends)}";
    }
}
