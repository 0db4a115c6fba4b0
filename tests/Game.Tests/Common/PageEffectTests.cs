using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Game.Tests.Common;

/// <summary>Animations that pages play by themselves.</summary>
public sealed class PageEffectTests : IDisposable
{
    private readonly HubGame _game = new();
    private readonly Scene _page;

    public PageEffectTests()
    {
        _page = new Scene("Page", _game.Player.App);
        _game.Player.App.Scenes.Enter(_page, onTop: true);
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 2 + 1000 / 64f)] // While it is hidden, it stays outside.
    public void A_button_that_is_shown_slides_in_from_beside_the_screen(bool isShown, float ends)
    {
        Node button = _page.Add(new Node("Button") { Position = new Vector2(2, 1) });
        button.Add(new ButtonSlideEffect { isright = true }).EffectStart();
        Assert.Equal(2 + 1000 / 64f, button.Position.X);
        button.IsOn = isShown;
        _game.Player.Wait(5.1f);
        Assert.Equal(new Vector2(ends, 1), button.Position);
    }

    [Fact]
    public void A_panel_slides_in_from_above_even_while_the_game_is_paused()
    {
        _game.Player.App.Time.Scale = 0;
        Node panel = _page.Add(new Node("Panel") { Position = new Vector2(3, 0) });
        panel.Add<TopDownEffectAnchorPos>();
        Assert.True(panel.Position.Y > 15);
        _game.Player.Wait(0.9f);
        Assert.Equal(new Vector2(3, 0), panel.Position);
    }

    [Theory]
    [InlineData(1.9f, 1.05f)]
    [InlineData(2, 1)] // Card and middle only touch.
    public void A_card_is_enlarged_while_it_overlaps_the_middle(float at, float size)
    {
        Node card = _page.Add(new Node("Card") { Position = new Vector2(at, 0), Size = new Vector2(2, 2) });
        _page.Add(new Node("Middle") { Size = new Vector2(2, 2) }).Add(new UICollisionDetector { imagesToCheck = [card] });
        _game.Player.Wait(0.3f);
        Assert.Equal(size, card.Scale.X, 3);
        card.Position = new Vector2(5, 0);
        _game.Player.Wait(0.3f);
        Assert.Equal(1, card.Scale.X, 3);
    }
}
