using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>Tows a sponsor's name across the room, and takes no touches. Its cry comes before it.</summary>
public sealed class SponsorGull : Component
{
    // Below the purse, behind which nobody could read the name.
    private const float Seconds = 9, Height = 3.1f, Beyond = 15;

    public Node? Flight;
    public Label? Name;
    public Speaker? Cry;

    public void Fly(SponsorCard card)
    {
        if (Flight == null)
            return;
        Name?.Key = card.Name;
        Flight.StopTweens();
        Flight.Position = new Vector2(-Beyond, Height);
        Flight.Show();
        Flight.MoveTo(new Vector2(Beyond, Height), Seconds, Ease.Linear).Then(FlyOff);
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
