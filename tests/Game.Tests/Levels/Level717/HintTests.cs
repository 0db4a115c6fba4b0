using Quor_Common;

namespace Game.Tests.Levels.Level717;

public sealed class HintTests : IDisposable
{
    private const int EngineRoom = 1; // Index of the room.

    private readonly BuiltLevel _game = new(717);
    private readonly BaseHintManager _hints;

    public HintTests()
    {
        _hints = _game.Find<BaseHintManager>();
        _game.Node("ToEngine").Show(); // Hints don't lead to rooms that are still locked.
        _game.Node("ToPost").Show();
    }

    public void Dispose() => _game.Dispose();

    /// <summary>The wheels of the cabin's lock can't be turned until the player has seen the footsteps in the mud.</summary>
    /// <param name="areSeen">Whether the player has seen them.</param>
    [Theory]
    [InlineData(0, false, "steps")]
    [InlineData(0, true, "cabin")]
    [InlineData(2, false, "steps")]
    public void The_hint_for_the_steps_comes_before_that_for_the_cabins_lock(int room, bool areSeen, string expected)
    {
        Complete("boat-hook pull-plate plate hatch upright deckchair seat-ninepence tarpaulin crates look-across");
        if (areSeen)
            Hint("cabin-lock").Lock!.Unlock();
        _game.Level.ChangeToBG(room, false);
        _hints.ShowBGHint();
        Assert.Equal(Hint(expected).UniqueID, _hints.HintIndex);
    }

    /// <summary>
    /// The wheels of the brake's lock can't be turned until the player has looked through the telescope. That is possible before the cabin is open.
    /// </summary>
    /// <param name="isAtBrake">Whether the player has opened the brake's close-up, and asks there.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_hint_for_the_brakes_lock_leads_to_the_telescopes_stand(bool isAtBrake)
    {
        Complete("boat-hook pull-plate plate hatch upright deckchair bilge steps seat-ninepence tarpaulin loose-chain telescope");
        Hold("telescope");
        _game.Level.ChangeToBG(EngineRoom, false);
        if (isAtBrake)
        {
            _hints.SelectedHint = Hint("brake");
            _hints.ShowZoomShotHint();
        }
        else
        {
            _hints.ShowBGHint();
        }

        Assert.Equal(Hint("look-across").UniqueID, _hints.HintIndex);
    }

    [Fact]
    public void The_hint_for_the_chain_in_the_inventory_leads_to_no_other_room()
    {
        Hold("loose-chain");
        Hold("chain-hook");
        Hint("chain").IsShown = true; // It was paid for.
        _game.Level.ChangeToBG(EngineRoom, false);
        _hints.ShowPopUpHint(Hint("chain"), true);
        Assert.True(_hints.HintGameObject!.IsOn);
        Assert.Equal(EngineRoom, _game.Level.CurrentBGIndex);
    }

    private HintClueObjects Hint(string name) => _hints.HintClueObjects.Find(hint => hint.Name == name)!;

    private void Complete(string names)
    {
        foreach (string name in names.Split(' '))
            _hints.CompleteGivenHints(Hint(name).UniqueID);
    }

    private void Hold(string thing)
    {
        InventoryObjectManager things = _game.Level.InventoryObjectManager!;
        things.AddInventoryObjectToSlot(things.InventoryObject.Find(kind => kind.Name == thing)!.UniqueID);
    }
}
