using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Game.Tests.Common;

public sealed class CollectEffectTests : IDisposable
{
    private readonly HubGame _game = new();
    private readonly Node _page;
    private readonly CollectEffect _effect;
    private int _calls;

    public CollectEffectTests()
    {
        var scene = new Scene("Page", _game.Player.App);
        _page = scene.Add("Page");
        Node counter = _page.AddChild("Counter");
        counter.Position = new Vector2(6, 4);
        Node root = _page.AddChild("Effect");
        root.Hide();
        _effect = root.Add(new CollectEffect { targetPosition = counter, CollectFrame = root.AddChild("Frame"), CollectText = root.AddChild("Text").Add<Label>() });
        for (int i = 0; i < 5; i++)
            _effect.m_flyImages.Add(root.AddChild("Coin"));
        _game.Player.App.Scenes.Enter(scene, onTop: true);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_callback_comes_after_the_coins_have_reached_their_counter()
    {
        _effect.ScaleAndMove(() => _calls++, 12);
        Assert.Equal("12", _effect.CollectText!.Text);

        _game.Player.Wait(2.6f);
        Assert.Equal(new Vector2(6, 4), _effect.m_flyImages[0].WorldPosition);
        _game.Player.Wait(0.85f);
        Assert.Equal((0, true), (_calls, _effect.IsProcessing));
        _game.Player.Wait(0.2f);
        Assert.Equal((1, false, false), (_calls, _effect.IsProcessing, _effect.Node.IsOn));
        _effect.Node.Position = new Vector2(-3, 1); // The next flight may begin elsewhere.
        Assert.All(_effect.m_flyImages, image => Assert.Equal(new Vector2(-3, 1), image.WorldPosition));
    }

    [Fact]
    public void Coins_fly_to_where_a_counter_appears_that_was_hidden_because_there_were_none()
    {
        Node row = _page.AddChild("Counters");
        row.Position = new Vector2(5, 4);
        row.Add<Row>();
        Node counter = row.AddChild("Hidden"), icon = counter.AddChild("Icon");
        counter.Size = row.AddChild("Shown").Size = new Vector2(2, 1);
        counter.Hide();
        _game.Hub.OnUIUpdate += counter.Show;
        _effect.targetPosition = icon;

        _effect.ScaleAndMove(null);
        _game.Player.Wait(1.6f);
        Assert.Equal((true, new Vector2(4, 4)), (counter.IsShown, _effect.m_flyImages[0].WorldPosition));
    }

    [Fact]
    public void A_counter_stays_the_same_until_all_coins_have_arrived_that_fly_to_it()
    {
        DataManager hub = _game.Hub;
        Label number = _effect.targetPosition!.AddChild("Number").Add<Label>();
        number.Node.Add(new UpdateGold { text = number });
        _effect.ScaleAndMove(hub.InvokeUIUpdate);
        hub.AddGoldCoinCount(5, 0);
        _game.Player.Wait(2);
        Assert.Equal("0", number.Text);

        hub.AddGoldCoinCount(3, BaseDataManager.UpdatedByCaller);
        _effect.ScaleAndMove(hub.InvokeUIUpdate); // Ends the first flight.
        _game.Player.Wait(2);
        Assert.Equal("0", number.Text);
        _game.Player.Wait(2);
        Assert.Equal("8", number.Text);
    }

    [Fact]
    public void A_flight_without_an_amount_hides_the_amount_of_the_last_one()
    {
        _effect.ScaleAndMoveNew(null, 12);
        Assert.True(_effect.CollectFrame!.IsShown);
        _game.Player.Wait(5);
        _effect.ScaleAndMoveNew(null);
        Assert.Equal((true, false), (_effect.Node.IsShown, _effect.CollectFrame.IsShown));
    }

    [Fact]
    public void The_callback_comes_once_even_if_the_page_is_hidden_during_the_flight()
    {
        _effect.ScaleAndMove(() => _calls++, 1);
        _game.Player.Wait(1.5f);
        _page.Hide();
        Assert.Equal(1, _calls);

        _effect.ScaleAndMove(() => _calls++);
        Assert.Equal(2, _calls);
        _page.Show();
        _game.Player.Wait(5);
        Assert.Equal((2, false), (_calls, _effect.IsProcessing));

        _effect.ScaleAndMove(() => _calls++);
        _game.Player.Wait(5);
        Assert.Equal((3, false), (_calls, _effect.IsProcessing));
    }

    [Fact]
    public void Only_ScaleAndMoveNew_goes_on_while_the_game_is_paused()
    {
        _effect.CollectFrame!.Hide(); // As in scenes.
        _game.Player.App.Time.Scale = 0;
        _effect.ScaleAndMove(() => _calls++, 1);
        _game.Player.Wait(5);
        Assert.Equal((0, false), (_calls, _effect.CollectFrame.IsShown));

        _effect.ScaleAndMoveNew(() => _calls += 10, 1);
        _game.Player.Wait(5);
        Assert.Equal(11, _calls);
    }
}
