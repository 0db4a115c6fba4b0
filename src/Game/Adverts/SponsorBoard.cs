using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>A painted board with a sponsor's name. It takes no touches, and stays until it is taken down.</summary>
public sealed class SponsorBoard : Component
{
    private const float FromEdge = 0.62f;

    public Label? Name, Line;

    public bool IsAtTop { get; set; }

    public void Show(SponsorCard card)
    {
        Name?.Key = card.Name;
        Line?.Key = card.Line;
        float height = App.Screen.Size.Y / Screen.CanvasPerUnit / 2 - FromEdge; // Some games stand upright.
        Node.Position = new Vector2(0, IsAtTop ? height : -height);
        Node.Show();
    }

    public sealed class Unit : IAdUnit
    {
        public bool IsReady => CardHouse.Instance.Alive() is { Board: not null, Cards.Count: > 0 };

        public void Load(Action<string?> done) => done(IsReady ? null : "there is no board");

        public void Show(Action earned, Action closed, Action<string> failed) => CardHouse.Instance!.Board!.Show(CardHouse.Instance.Next());

        public void Hide() => CardHouse.Instance.Alive()?.Board?.Node.Hide();
    }
}
