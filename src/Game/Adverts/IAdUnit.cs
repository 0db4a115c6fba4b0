namespace Korb_Mirel;

/// <summary>Loads and shows ads in one kind of place, such as a banner. All its callbacks must come on the game's thread.</summary>
public interface IAdUnit
{
    bool IsReady { get; }

    /// <param name="done">Gets null if an ad is ready, otherwise an error message.</param>
    void Load(Action<string?> done);

    /// <param name="earned">Called when the player has earned the reward. The ad may stay open for a moment after that.</param>
    /// <param name="closed">Called when the ad doesn't stop the player any more. Banners never call it.</param>
    /// <param name="failed">Called instead of the other two if the ad can't be shown. Gets an error message.</param>
    void Show(Action earned, Action closed, Action<string> failed);

    void Hide();
}
