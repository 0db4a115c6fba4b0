// The player's own profile: name, avatar, country, and how many challenges were won.
using System.Globalization;
using Engine;
using Platform;

namespace Korb_Mirel;

public sealed partial class QuorUserProfileManager
{
    public Node? UserProfilePage;
    public Label? ProfileUserNameText, ProfileUserIDText, ProfileUserCountryText;
    public Label? ProfileUserChallengeWinText, ProfileUserChallengeLostText, ProfileUserChallengeWinRateText, ProfileUserFriendsCountText;
    public Toggle? ProfileUserCountryVisibilityToggle;

    /// <summary>0: the player's name with the button that edits it; 1: the field in which it is edited. One of them is shown.</summary>
    public List<Node> ProfileUserNameEditObjects = [];

    public InputField? ProfileUserNameUpdateInputField;

    private string _sharedName = ""; // The last typed name of which the player was told that another one has it.

    public async void ShowUserProfilePage()
    {
        UserProfilePage?.Show();
        RejectEditProfileUserName();
        ShowOwnProfile();
        GetPlayerRank();
        ShowResults(0, 0, ProfileUserChallengeWinText, ProfileUserChallengeLostText, ProfileUserChallengeWinRateText);
        (int won, int lost) = await PlayerDirectory.CountChallenges(Data.PlayerID);
        ShowResults(won, lost, ProfileUserChallengeWinText, ProfileUserChallengeLostText, ProfileUserChallengeWinRateText);
    }

    /// <summary>Closes the page. If the player has typed a new name but not confirmed it, saves it first.</summary>
    public void HideUserProfilePage()
    {
        if (ProfileUserNameUpdateInputField is { Node.IsShown: true } field && field.Text != Data.NameForOthers() && !string.IsNullOrWhiteSpace(field.Text))
            SaveName(PlayerText.Name(field.Text.Trim()));
        UserProfilePage?.Hide();
    }

    public void EditProfileUserName()
    {
        ShowEditor(true);
        ProfileUserNameUpdateInputField?.Text = Data.NameForOthers(); // The focus selects the whole text, so typing replaces it.
        App.Keyboard.Focus = ProfileUserNameUpdateInputField;
    }

    public void RejectEditProfileUserName() => ShowEditor(false);

    /// <summary>
    /// Saves the typed name, and closes the field. If it is empty or has only spaces, a message asks for a name. If another player on the server has it, a
    /// message says so, and only a second call saves it.
    /// </summary>
    public async void AcceptEditProfileName()
    {
        if (ProfileUserNameUpdateInputField?.Text.Trim() is not { Length: > 0 } name)
        {
            ShowMessage("You_NoName");
            ProfileUserNameUpdateInputField?.FocusAll();
            return;
        }

        string chosen = PlayerText.Name(name);
        if (Hub.Harbour.State != HarbourState.Alone && chosen != Data.NameForOthers() && chosen != _sharedName && await IsNameTaken(chosen))
        {
            _sharedName = chosen;
            ShowMessage("You_NameTaken");
            ProfileUserNameUpdateInputField?.FocusAll();
        }
        else if (ProfileUserNameUpdateInputField is { Node.IsShown: true }) // If not, the player has closed it meanwhile.
        {
            SaveName(chosen);
        }
    }

    private void SaveName(string name)
    {
        ShowEditor(false);
        if (name != Data.NameForOthers())
            Data.Rename(name);
        Data.HasChosenName = true;
        SaveOwnProfile();
    }

    public void ChangePlayerUserImage(int index)
    {
        if (index == Data.ImageForOthers())
            return;
        Data.ChangeImage(index);
        SaveOwnProfile();
    }

    /// <summary>Sets whether other players see the player's country. Called by the switch on the profile.</summary>
    public void ShowCountry(bool isShown)
    {
        UpdatePlayerCountryVisibility(isShown ? 1 : 0);
        ShowOwnProfile();
        Hub.InvokeUIUpdate();
    }

    public void CopyUserIDToClipboard() => App.Clipboard.Text = Data.PlayerID;

    /// <summary>Whether another player on the server has this name. False if the server doesn't answer.</summary>
    private static async Task<bool> IsNameTaken(string name)
    {
        WebReply found = await Ask(DatabaseLink.URLSearchPlayerInDBLink, ("PlayerUserName", name), ("SearchIndex", $"{(int)PlayerScope.World}"));
        return found.IsGood && QuorUserProfileData.Records(found.Text).Select(HarbourPlayer.Read)
            .Any(other => string.Equals(other?.Name, name, StringComparison.OrdinalIgnoreCase));
    }

    private void SaveOwnProfile()
    {
        Hub.SaveUserData();
        ShowOwnProfile();
        Hub.InvokeUIUpdate(); // Also sends the profile to the server.
    }

    private void ShowEditor(bool isOpen)
    {
        for (int i = 0; i < ProfileUserNameEditObjects.Count; i++)
            ProfileUserNameEditObjects[i].IsOn = i == 1 == isOpen;
    }

    private void ShowOwnProfile()
    {
        ProfileUserNameText?.Text = Data.NameForOthers();
        ProfileUserIDText?.Text = Data.PlayerID;
        ProfileUserCountryText?.Text = Data.CountryForOthers() is { Length: > 0 } country ? Countries.Translate(country) : "-";
        ProfileUserCountryVisibilityToggle?.SetQuietly(Data.PlayerCountryVisibility == 1);
        ProfileUserFriendsCountText?.Text = QuorUserProfileData.PlayerFriends.Count.ToString(CultureInfo.InvariantCulture);
    }

    private static void ShowResults(int won, int lost, Label? wins, Label? losses, Label? rate)
    {
        wins?.Text = $"{won}";
        losses?.Text = $"{lost}";
        rate?.Text = $"{(won + lost == 0 ? 0 : (long)won * 100 / ((long)won + lost))}%";
    }
}
