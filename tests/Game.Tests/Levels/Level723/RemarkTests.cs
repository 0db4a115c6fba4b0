namespace Game.Tests.Levels.Level723;

/// <summary>Remarks about scenery, and where they lie.</summary>
public sealed class RemarkTests : IDisposable
{
    private const int Soda = 1, HalfMirror = 2, Frame = 17;

    private readonly BuiltLevel _game = new(723);

    public RemarkTests()
    {
        _game.Player.Tap("Speech/Close");
        _game.Player.Tap("SkipWindow");
        _game.Player.Wait(8); // By then, the phone has shown the first task.
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(1, 0.7f, -3.2f, "L723_Mat")]
    [InlineData(1, -6, -2.95f, "L723_Prints")]
    [InlineData(2, -4, 3.6f, "L723_Board")]
    [InlineData(2, -5.4f, -2, "L723_Board")]
    [InlineData(2, -7.1f, 3.25f, "L723_Fish")]
    [InlineData(2, 9.4f, 3.9f, "L723_Fish")]
    public void Large_scenery_answers_a_touch(int room, float x, float y, string remark) => _game.CheckRemarks(room, (x, y, remark));

    [Theory]
    [InlineData(11, 6.5f)]
    [InlineData(12, 6.8f)]
    public void The_knocker_says_that_one_man_is_missing_where_the_other_one_kneels(int plinth, float x)
    {
        _game.Level.AnimationManager!.PlayAnimation(plinth, 0);
        _game.Player.Wait(2);
        _game.Restart();
        _game.CheckRemarks(1, (x, 0, "L723_Knocker"), (plinth == 11 ? 4.8f : 8.6f, 0.5f, "L723_Kneels"));
    }

    /// <summary>Only the frame with both halves of its glass fits into the hoop. The frame opens a panel, so it can't be dragged out of the inventory.</summary>
    [Theory]
    [InlineData("broken", "Z12/Hoop", "Drop_Unfinished")]
    [InlineData("half-mirror", "Z12/Hoop", "Drop_Unfinished")]
    [InlineData("soda", "Z12/Hoop", "L723_HoopWrong")]
    [InlineData("broken", "BG3/Dame", "L723_DameWrong")]
    [InlineData("broken", "Waxed", "L723_NoSun")]
    public void A_part_of_the_mirror_is_told_that_it_belongs_into_the_hoop_once_it_is_whole(string thing, string place, string remark)
    {
        foreach (int kind in (int[])[Soda, HalfMirror, Frame])
            _game.Level.InventoryObjectManager!.AddInventoryObjectToSlot(kind);
        _game.Level.ChangeToBG(2);
        _game.Player.Wait(5);
        if (place == "Z12/Hoop")
        {
            _game.Player.Tap("ToHoop");
            _game.Player.Wait(1);
        }

        _game.Player.Drag(thing, place);
        _game.Player.Wait(0.3f);
        Assert.Equal(remark, _game.Level.AlphaTextManager!.AlphaText!.LocalizationKey);
    }

    /// <summary>The shoes are part of the code for the wardrobe.</summary>
    [Fact]
    public void Remarks_about_the_cabins_cover_no_shoes()
    {
        _game.Level.ChangeToBG(1);
        _game.Player.Wait(1);
        _game.Player.Tap("ToShoes");
        _game.Player.Wait(1);
        foreach (string cabin in (string[])["Boots", "Beak", "Slipper", "Clogs"])
        {
            _game.Player.Tap($"Z8/{cabin}");
            _game.Player.Wait(0.5f);
            Assert.True(_game.Level.AlphaTextManager!.AlphaTextObject!.Position.Y > 3);
        }
    }
}
