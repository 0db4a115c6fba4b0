using Engine;

namespace Korb_Mirel;

/// <summary>A line at the menu's foot that thanks whoever pays for the tide. It takes no touches and fades by itself.</summary>
public sealed class SponsorLine : Component
{
    private const float Seconds = 4;

    public Label? Words;

    private static SponsorLine? _here;
    private static Action? _whenHere;

    protected override void Started()
    {
        _here = this;
        Action? show = _whenHere;
        _whenHere = null;
        show?.Invoke();
    }

    private void Show(SponsorCard card, Action closed)
    {
        Words?.Text = LocalizationManager.Localize("Card_Tide", LocalizationManager.Localize(card.Name));
        Node.StopTweens();
        Node.FadeTo(1, 0.6f).Then(() => Later(Seconds, () => Node.FadeTo(0, 0.6f).Then(closed)));
    }

    /// <summary>Ready while the menu is there. Whoever asks earlier waits for it.</summary>
    public sealed class Unit : IAdUnit
    {
        public bool IsReady => _here.Exists() && CardHouse.Instance.Exists();

        public void Load(Action<string?> done)
        {
            if (IsReady)
                done(null);
            else
                _whenHere = () => done(null);
        }

        public void Show(Action earned, Action closed, Action<string> failed) => _here!.Show(CardHouse.Instance!.Next(), closed);

        public void Hide() => _here.Alive()?.Node.Alpha = 0;
    }
}
