namespace Korb_Mirel;

/// <summary>Shows ads in one kind of place, such as a banner. All its callbacks must come on the game's thread.</summary>
public interface IAdUnit
{
    bool IsReady { get; }

    /// <param name="done">Gets null if an ad is ready, otherwise an error message.</param>
    void Load(Action<string?> done);

    /// <param name="earned">Called when the player has earned the reward; the ad may stay open a moment longer.</param>
    /// <param name="closed">Called when the ad no longer stops the player. Banners never call it.</param>
    /// <param name="failed">Called in place of the others if the ad can't be shown. Gets an error message.</param>
    void Show(Action earned, Action closed, Action<string> failed);

    void Hide();
}
