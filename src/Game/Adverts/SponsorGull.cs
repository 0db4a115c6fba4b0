using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>Tows a sponsor's name across the room, and takes no touches. Its cry comes before it.</summary>
public sealed class SponsorGull : Component
{
    // Below the purse and all that it can show, behind which nobody could read the name. The longest cloth has left before the gull is gone.
    private const float Seconds = 9, Height = 2.35f, From = -13, To = 17;

    public Node? Flight;
    public Label? Name;
    public Speaker? Cry;

    public void Fly(SponsorCard card)
    {
        if (Flight == null)
            return;
        Name?.Key = card.Name;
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

    private void PlayCry() => Cry?.Play();

    /// <summary>Wherever the player has gone, it stays behind.</summary>
    private void OnSceneLoaded(Scene scene) => FlyOff();
}
