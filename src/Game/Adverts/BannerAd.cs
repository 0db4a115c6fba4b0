using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>The banner ad: a sponsor's name and slogan at the top or bottom of the screen. It can't be clicked, and stays until it is hidden.</summary>
public sealed class BannerAd : Component
{
    private const float EdgeDistance = 0.62f;

    public Label? Name, Slogan;

    public bool IsAtTop { get; set; }

    public void Show(AdContent ad)
    {
        Name?.Key = ad.Name;
        Slogan?.Key = ad.Slogan;
        float height = App.Screen.Size.Y / Screen.CanvasPerUnit / 2 - EdgeDistance; // Some mini-games are played on an upright screen.
        Node.Position = new Vector2(0, IsAtTop ? height : -height);
        Node.Show();
    }

    public sealed class Unit : IAdUnit
    {
        public bool IsReady => AdProvider.Instance.Alive() is { Banner: not null, Ads.Count: > 0 };

        public void Load(Action<string?> done) => done(IsReady ? null : "there is no banner");

        public void Show(Action earned, Action closed, Action<string> failed) => AdProvider.Instance!.Banner!.Show(AdProvider.Instance.NextAd());

        public void Hide() => AdProvider.Instance.Alive()?.Banner?.Node.Hide();
    }
}
