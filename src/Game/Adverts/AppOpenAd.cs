using Engine;

namespace Korb_Mirel;

/// <summary>The app-open ad: a line at the bottom of the menu that names a sponsor. It can't be clicked, and fades out after some seconds.</summary>
public sealed class AppOpenAd : Component
{
    private const float Seconds = 4;

    public Label? Words;

    private static AppOpenAd? _instance;
    private static Action? _whenStarted;

    protected override void Started()
    {
        _instance = this;
        Action? show = _whenStarted;
        _whenStarted = null;
        show?.Invoke();
    }

    private void Show(AdContent ad, Action closed)
    {
        Words?.Text = LocalizationManager.Localize("Card_Tide", LocalizationManager.Localize(ad.Name));
        Node.StopTweens();
        Node.FadeTo(1, 0.6f).Then(() => Later(Seconds, () => Node.FadeTo(0, 0.6f).Then(closed)));
    }

    /// <summary>The ad unit that shows its ads by this component. Its ads come with the game, so they count as loaded once the menu is open.</summary>
    public sealed class Unit : IAdUnit
    {
        public bool IsReady => _instance.Exists() && AdProvider.Instance.Exists();

        public void Load(Action<string?> done)
        {
            if (IsReady)
                done(null);
            else
                _whenStarted = () => done(null);
        }

        public void Show(Action earned, Action closed, Action<string> failed) => _instance!.Show(AdProvider.Instance!.NextAd(), closed);

        public void Hide() => _instance.Alive()?.Node.Alpha = 0;
    }
}
