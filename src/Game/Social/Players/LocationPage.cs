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

    private static DataManager Hub => DataManager.Instance;

    public void Open() => Node.Show();

    public void Close() => Node.Hide();

    /// <summary>
    /// Saves the typed location on this game's own server, and updates the player's profile with it. Without an answer, the profile stays as it was.
    /// </summary>
    public async void Save()
    {
        string country = _countries.ElementAtOrDefault(Country?.Value ?? 0) ?? "";
        Close();
        await Hub.Harbour.Ask(UtilityData.apiUrl, [new("country", country), new("regionName", Region?.Text ?? ""), new("city", Town?.Text ?? "")], default);
        WebReply location = await Hub.Harbour.Ask(UtilityData.apiUrl, null, default);
        if (!location.IsGood || !this.Exists())
            return;
        UtilityData.jsonResponseIpApi = location.Text;
        Scenes.Find<QuorUserProfileManager>(Node)?.UpdatePlayerLocation();
        Hub.InvokeUIUpdate();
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
}
