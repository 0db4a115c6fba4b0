using Platform;
using Zeph;

namespace Game.Tests.Social;

/// <summary>The game's own server can be reached by other machines only as long as the player wants that.</summary>
public sealed class OpenServerTests : IDisposable
{
    private readonly SocialGame _game = new();

    private IHarbour Harbour => _game.Hub.Harbour;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void After_showing_a_transfer_code_the_server_is_closed_again()
    {
        ShowCode();
        for (int i = 0; i < 2; i++)
        {
            _game.Tap("SecondMachine/CodePanel/Close");
            ShowCode(); // The server is still closing.
        }

        _game.Tap("SecondMachine/CodePanel/Close");
        _game.WaitFor(() => Harbour.State == HarbourState.Alone && _game.WaitFor(Harbour.JoinAddresses()).Length == 0);

        ShowCode();
        _game.Restart();
        Assert.Equal(HarbourState.Alone, Harbour.State);
        Assert.Empty(_game.WaitFor(Harbour.JoinAddresses()));

        void ShowCode()
        {
            if (_game.Player.FindTouchable("RestorePanel/Panel/Along") == null)
            {
                _game.Tap("OpenSettings");
                _game.Tap("Restore");
            }

            _game.Tap("RestorePanel/Panel/Along");
            _game.WaitFor(() => Harbour.State == HarbourState.Open);
        }
    }

    [Fact]
    public void Following_the_players_own_invitation_leaves_the_server_open()
    {
        _game.WaitFor(Harbour.Open());
        Assert.Equal(JoinResult.OwnHarbour, _game.WaitFor(Harbour.Join(UtilityData.AddFriendsLink)));
        Assert.Equal(HarbourState.Open, Harbour.State);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // Opened by the game itself, as older versions did, and not by the player.
    public void A_server_that_the_player_has_opened_is_open_again_after_a_restart(bool byPlayer)
    {
        if (byPlayer)
        {
            _game.Tap("OpenFriends");
            _game.Tap("LightLamp");
            _game.Tap("CreateUserPage/Me");
            _game.WaitFor(() => Harbour.State == HarbourState.Open);
        }
        else
        {
            _game.WaitFor(Harbour.Open());
        }

        for (int i = 0; i < 2; i++)
        {
            _game.Restart();
            _game.WaitFor(() => (Harbour.State == HarbourState.Open) == byPlayer);
            Assert.Equal(byPlayer, _game.WaitFor(Harbour.JoinAddresses()).Length > 0);
        }
    }
}
