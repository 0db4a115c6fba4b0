using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The page on which players enter their country, region and town. The game doesn't find these out by itself. Region and town may stay empty; the country is
/// Neap, an invented one, until another is chosen.
/// </summary>
public sealed class LocationPage : Component
{
    public DropDown? Country;
    public InputField? Region, Town;

    private string[] _countries = [];
    private Action? _whenSaved;

    private static DataManager Hub => DataManager.Instance;

    public void Open() => Node.Show();

    /// <summary>Opens the page if the player has chosen a list of players from their own region or town, but hasn't entered that yet.</summary>
    /// <param name="scope">What was chosen.</param>
    /// <param name="whenSaved">Chooses the list again. Never called if the player closes the page, or leaves the needed field empty.</param>
    /// <returns>Whether it was opened.</returns>
    public bool AskIfUnknown(PlayerScope scope, Action whenSaved)
    {
        if (IsKnown(scope))
            return false;
        Open();
        UserData player = Hub.userData;
        (string, string) home = (player.PlayerCountry, player.PlayerState);
        _whenSaved = () =>
        {
            if (IsKnown(scope))
                whenSaved();
            else if (home != (player.PlayerCountry, player.PlayerState))
                SocialNavigation.Reload(); // The open list may be limited to the place where the player was before.
        };
        App.Keyboard.Focus = scope == PlayerScope.Region ? Region : Town;
        return true;
    }

    public void Close()
    {
        Node.Hide();
        _whenSaved = null;
    }

    /// <summary>
    /// Saves the typed location on this game's own server, and updates the player's profile with it. Without an answer, the profile stays as it was.
    /// </summary>
    public async void Save()
    {
        string country = _countries.ElementAtOrDefault(Country?.Value ?? 0) ?? "";
        Action? then = _whenSaved;
        Close();
        await Hub.Harbour.Ask(UtilityData.apiUrl, [new("country", country), new("regionName", Region?.Text ?? ""), new("city", Town?.Text ?? "")], default);
        WebReply location = await Hub.Harbour.Ask(UtilityData.apiUrl, null, default);
        if (!location.IsGood || !this.Exists())
            return;
        UtilityData.jsonResponseIpApi = location.Text;
        if (Scenes.Find<QuorUserProfileManager>(Node) is { } profile)
            await profile.SendLocation();
        Hub.InvokeUIUpdate();
        if (this.Exists())
            then?.Invoke();
    }

    protected override void Enabled()
    {
        UserData player = Hub.userData;
        _countries = Countries.All();
        Country?.Options.Clear();
        Country?.Options.AddRange(_countries.Select(country => new DropDownOption { Text = Countries.Translate(country) }));
        Country?.SetQuietly(Math.Max(0, Array.IndexOf(_countries, Countries.ListedName(player.PlayerCountry))));
        Region?.Text = player.PlayerState;
        Town?.Text = player.PlayerCity;
    }

    private static bool IsKnown(PlayerScope scope) => scope switch
    {
        PlayerScope.Region => Hub.userData.PlayerState != "",
        PlayerScope.Town => Hub.userData.PlayerCity != "",
        _ => true,
    };
}
