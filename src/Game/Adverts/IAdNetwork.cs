namespace Zeph;

/// <summary>Somebody who has adverts to show.</summary>
public interface IAdNetwork
{
    /// <summary>Asking may make it fetch one for the next time.</summary>
    bool HasInterstitial { get; }
    bool HasRewarded { get; }
    void ShowInterstitial();

    /// <param name="earned">Called when the player has seen it to its end.</param>
    void ShowRewarded(Action earned);
}
