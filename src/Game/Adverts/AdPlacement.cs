using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Loads and shows the ads of one ad unit, for managers such as <see cref="RewardedAdManager"/>. When an ad has closed, it loads the next one, and ends the
/// game's pause. Of all placements, only one shows an ad at a time.
/// </summary>
/// <param name="name">Name of the ad unit: one of the constants in UtilityData.Adverts.cs.</param>
/// <param name="onOpen">Called when an ad opens.</param>
/// <param name="onLoadEnd">Called after each attempt to load an ad. Gets whether an ad is loaded now.</param>
internal sealed partial class AdPlacement(string name, Action? onOpen = null, Action<bool>? onLoadEnd = null)
{
    private const float LoadTimeoutSeconds = 10;

    private static AdPlacement? _showing; // Null while no ad is open.

    private IAdUnit? _unit;
    private int _loads;
    private Action? _whenLoaded;

    public bool IsLoading { get; private set; }
    public bool IsReady => Unit.IsReady;

    private IAdUnit Unit => _unit ??= AdProvider.UnitFor(name);

    private static DataManager Hub => DataManager.Instance;

    /// <summary>Begins to load an ad, unless one is loaded or being loaded.</summary>
    public void Load()
    {
        if (IsLoading || IsReady)
            return;
        IsLoading = true;
        int load = ++_loads;
        Unit.Load(trouble => End(load, trouble));
        if (IsLoading)
            Hub.Later(LoadTimeoutSeconds, () => End(load, "no answer"));

        void End(int ended, string? trouble)
        {
            if (!IsLoading || ended != _loads)
                return;
            IsLoading = false;
            if (trouble != null)
                Log.Write($"No ad for {name}: {trouble}");
            onLoadEnd?.Invoke(trouble == null);
            Action? whenLoaded = _whenLoaded;
            _whenLoaded = null;
            whenLoaded?.Invoke();
        }
    }

    /// <summary>
    /// Shows an ad. If none is loaded yet, shows it as soon as it has loaded, provided that the store or a dialog is open then. If none can be loaded, a
    /// message says so in the store and in levels. Does nothing while another ad is open.
    /// </summary>
    /// <param name="earned">
    /// Called when the player has earned the reward, and gives it. <see cref="GameData.RewardedAdID"/> then has the value that it had when the ad opened.
    /// </param>
    /// <param name="closed">
    /// Called when the ad has closed, or when none could be loaded. Not called if nothing is shown because the player has left the store or dialog.
    /// </param>
    public void Show(Action? earned, Action? closed = null)
    {
        if (_showing != null)
            return;
        Load();
        if (!IsLoading)
        {
            Open(earned, closed);
            return;
        }

        _whenLoaded = () =>
        {
            if (_showing == null && (UtilityData.storePageOpen || UtilityData.popUp))
                Open(earned, closed);
        };
    }

    /// <summary>Opens the loaded ad. If there is none, the store or the level tells the player so. The parameters are those of <see cref="Show"/>.</summary>
    private void Open(Action? earned, Action? closed)
    {
        if (!IsReady)
        {
            Hub.NoAdsAvailable?.Invoke();
            closed?.Invoke();
            return;
        }

        int purpose = Hub.gameData.RewardedAdID;
        _showing = this;
        onOpen?.Invoke();
        Unit.Show(Earn, End, trouble =>
        {
            Log.Write($"The ad for {name} couldn't be shown: {trouble}");
            End();
        });

        void Earn()
        {
            Hub.gameData.RewardedAdID = purpose;
            earned?.Invoke();
        }

        void End()
        {
            _showing = null;
            Hub.CloseGamePause();
            Hub.CloseGamePauseCongratulations();
            Load();
            closed?.Invoke();
        }
    }
}
