using Platform;
using Zeph;

namespace Game.Tests.Social;

/// <summary>This machine is open to its network while its player wants that, and no longer.</summary>
public sealed class OpenDoorTests : IDisposable
{
    private readonly SocialGame _game = new();

    private IHarbour Harbour => _game.Hub.Harbour;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Progress_that_is_taken_along_leaves_no_door_open()
    {
        ShowLine();
        for (int i = 0; i < 2; i++)
        {
            _game.Tap("SecondMachine/Take/Close");
            ShowLine(); // While the door still closes.
        }

        _game.Tap("SecondMachine/Take/Close");
        _game.WaitFor(() => Harbour.State == HarbourState.Alone && _game.WaitFor(Harbour.JoinAddresses()).Length == 0);

        ShowLine();
        _game.Restart();
        Assert.Equal(HarbourState.Alone, Harbour.State);
        Assert.Empty(_game.WaitFor(Harbour.JoinAddresses()));

        void ShowLine()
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
    public void The_own_invitation_does_not_put_out_the_lamp()
    {
        _game.WaitFor(Harbour.Open());
        Assert.Equal(JoinResult.OwnHarbour, _game.WaitFor(Harbour.Join(UtilityData.AddFriendsLink)));
        Assert.Equal(HarbourState.Open, Harbour.State);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // Remembered by an older game, whose player has never lit anything.
    public void A_lamp_that_was_lit_is_lit_again(bool byPlayer)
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
