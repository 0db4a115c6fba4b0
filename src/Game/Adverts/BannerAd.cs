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
        MoveToEdge();
        Node.Show();
    }

    protected override void EachFrame() => MoveToEdge(); // In upright games, the picture's height changes if the window becomes wide or upright.

    private void MoveToEdge()
    {
        float height = App.Screen.Size.Y / Screen.CanvasPerUnit / 2 - EdgeDistance;
        Node.Position = new Vector2(0, IsAtTop ? height : -height);
    }

    public sealed class Unit : IAdUnit
    {
        public bool IsReady => AdProvider.Instance.Alive() is { Banner: not null, Ads.Count: > 0 };

        public void Load(Action<string?> done) => done(IsReady ? null : "there is no banner");

        public void Show(Action earned, Action closed, Action<string> failed) => AdProvider.Instance!.Banner!.Show(AdProvider.Instance.NextAd());

        public void Hide() => AdProvider.Instance.Alive()?.Banner?.Node.Hide();
    }
}
