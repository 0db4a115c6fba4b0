using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Where the player says to be from. Nobody finds it out, and anything may stay as it is.</summary>
public sealed class HomePlacePage : Component
{
    public DropDown? Country;
    public InputField? Region, Town;

    private string[] _countries = [];

    private static DataManager Hub => DataManager.Instance;

    public void Open() => Node.Show();

    public void Close() => Node.Hide();

    public async void Keep()
    {
        string country = _countries.ElementAtOrDefault(Country?.Value ?? 0) ?? "";
        Close();
        await Hub.Harbour.Ask(UtilityData.apiUrl, [new("country", country), new("regionName", Region?.Text ?? ""), new("city", Town?.Text ?? "")], default);
        WebReply kept = await Hub.Harbour.Ask(UtilityData.apiUrl, null, default);
        if (!kept.IsGood || !this.Exists())
            return;
        UtilityData.jsonResponseIpApi = kept.Text;
        Scenes.Find<QuorUserProfileManager>(Node)?.UpdatePlayerLocation();
        Hub.InvokeUIUpdate();
    }

    protected override void Enabled()
    {
        UserData player = Hub.userData;
        _countries = Countries.All();
        Country?.Options.Clear();
        Country?.Options.AddRange(_countries.Select(country => new DropDownOption { Text = Countries.Say(country) }));
        Country?.SetQuietly(Math.Max(0, Array.IndexOf(_countries, Countries.Listed(player.PlayerCountry))));
        Region?.Text = player.PlayerState;
        Town?.Text = player.PlayerCity;
    }
}
