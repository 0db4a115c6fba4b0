using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// How each of the managers works with its unit: there is always a card ready, one is shown at a time, and whatever becomes of it, the game goes on.
/// </summary>
/// <param name="name">Of the unit.</param>
/// <param name="opens">Counts the cards that are shown, whether they are watched to their end or not.</param>
/// <param name="loaded">Told whether one has come, each time that one was fetched.</param>
internal sealed partial class CardPlace(string name, Action? opens = null, Action<bool>? loaded = null)
{
    private const float Patience = 10; // Seconds.

    private static CardPlace? _showing; // One card at a time.

    private IAdUnit? _unit;
    private int _loads;
    private Action? _whenLoaded;

    public bool IsLoading { get; private set; }
    public bool IsReady => Unit.IsReady;

    private IAdUnit Unit => _unit ??= CardHouse.UnitFor(name);

    private static DataManager Hub => DataManager.Instance;

    public void Load()
    {
        if (IsLoading || IsReady)
            return;
        IsLoading = true;
        int load = ++_loads;
        Unit.Load(trouble => End(load, trouble));
        if (IsLoading)
            Hub.Later(Patience, () => End(load, "no answer"));

        void End(int ended, string? trouble)
        {
            if (!IsLoading || ended != _loads)
                return;
            IsLoading = false;
            if (trouble != null)
                Log.Write($"No card for {name}: {trouble}");
            loaded?.Invoke(trouble == null);
            Action? wish = _whenLoaded;
            _whenLoaded = null;
            wish?.Invoke();
        }
    }

    /// <summary>
    /// What the card is watched for is what the record says now: a button that is pressed meanwhile changes nothing.
    /// Without a card one is fetched, and shown if the page that asked is still open.
    /// </summary>
    /// <param name="give">The player has earned it.</param>
    public void Show(Action? give, Action? closed = null)
    {
        if (_showing != null)
            return;
        Load();
        if (IsLoading)
        {
            _whenLoaded = () =>
            {
                if (UtilityData.storePageOpen || UtilityData.popUp)
                    Show(give, closed);
            };
            return;
        }

        if (!IsReady)
        {
            Hub.NoAdsAvailable?.Invoke();
            closed?.Invoke();
            return;
        }

        int purpose = Hub.gameData.RewardedAdID;
        _showing = this;
        opens?.Invoke();
        Unit.Show(Earn, End, trouble =>
        {
            Log.Write($"The card for {name} couldn't be shown: {trouble}");
            End();
        });

        void Earn()
        {
            Hub.gameData.RewardedAdID = purpose;
            give?.Invoke();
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
