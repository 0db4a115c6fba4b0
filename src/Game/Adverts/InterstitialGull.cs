using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>
/// The interstitial ad within a level: a gull tows a sponsor's name across the screen. It can't be clicked, and the player can go on playing.
/// </summary>
public sealed class InterstitialGull : Component
{
    // Height keeps the name below the counters; To lets even the longest name leave the screen before the gull is hidden.
    private const float Seconds = 9, Height = 2.35f, From = -13, To = 17;

    public Node? Flight;
    public Label? Name;
    public Speaker? Cry;

    public void Fly(AdContent ad)
    {
        if (Flight == null)
            return;
        Name?.Key = ad.Name;
        Flight.StopTweens();
        Flight.Position = new Vector2(From, Height);
        Flight.Show();
        Flight.MoveTo(new Vector2(To, Height), Seconds, Ease.Linear).Then(FlyOff);
    }

    public void FlyOff() => Flight?.Hide();

    protected override void Created()
    {
        DataManager.Instance.OnShowInLevelAd += PlayCry;
        Scenes.Loaded += OnSceneLoaded;
    }

    protected override void Destroyed()
    {
        Scenes.Loaded -= OnSceneLoaded;
        if (DataManager.Instance.Exists())
            DataManager.Instance.OnShowInLevelAd -= PlayCry;
    }

    /// <summary>Plays the gull's cry, which announces the ad.</summary>
    private void PlayCry() => Cry?.Play();

    private void OnSceneLoaded(Scene scene) => FlyOff();
}
