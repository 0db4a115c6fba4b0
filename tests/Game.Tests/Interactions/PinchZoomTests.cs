using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common;

namespace Game.Tests.Interactions;

public sealed class PinchZoomTests : IDisposable
{
    private readonly SampleLevelGame _game = new("""
        Chart: size=20,11.25 order=60 Mask QuorScrollRect movement=Clamped +horizontal +vertical +m_canDoubleTapZoom
          Map: size=20,11.25 Plate
            Town: at=5,2 size=1,1 Plate
        """);

    private QuorScrollRect View => _game.Node("Chart").Get<QuorScrollRect>()!;
    private Node Town => _game.Node("Town");
    private Pointer Pointer => _game.Player.App.Pointer;

    [Fact]
    public void The_mouse_wheel_zooms_around_the_pointer_and_the_picture_always_fills_its_frame()
    {
        _game.Player.Wheel(new Vector2(5, 2), 1);
        Assert.Equal(1.1f, View.m_currentZoom, 3);
        _game.Player.Wait(1);
        Assert.Equal(1.1f, View.Content!.Scale.X, 3);
        Near(new Vector2(5, 2), Town.WorldPosition);

        _game.Player.Wheel(new Vector2(5, 2), 30);
        _game.Player.Wait(1);
        Assert.Equal(2, View.Content.Scale.X, 3);
        _game.Player.Drag(new Vector2(-5, 0), new Vector2(9, 0)); // The picture stops at its edge.
        _game.Player.Wait(2);
        Assert.Equal(-10, View.Content.ToWorld(new Vector2(-10, 0)).X, 2);

        View.RevertPinchZoom();
        Near(new Vector2(5, 2), Town.WorldPosition);
    }

    [Theory]
    [InlineData(0.1f, 0, 2)]
    [InlineData(0.1f, 1.9f, 1)] // The taps are too far apart.
    [InlineData(0.6f, 0, 1)] // The second tap comes too late.
    public void A_double_tap_zooms_in(float pause, float apart, float zoom)
    {
        _game.Player.Tap(new Vector2(-3, 0));
        _game.Player.Wait(pause);
        _game.Player.Tap(new Vector2(-3 + apart, 0));
        _game.Player.Wait(1);
        Assert.Equal(zoom, View.Content!.Scale.X, 3);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public void A_double_tap_on_an_object_that_shows_a_remark_can_only_zoom_out(int notches)
    {
        Town.Add<AnimationController>();
        _game.Player.Wheel(Town.WorldPosition, notches);
        _game.Player.Wait(1);
        _game.Player.Tap("Town");
        _game.Player.Tap("Town");
        _game.Player.Wait(1);
        Assert.Equal(1, View.Content!.Scale.X, 3);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(30, 2)]
    public void Dragging_twice_in_a_row_is_no_double_tap(int notches, float zoom)
    {
        _game.Player.Wheel(Vector2.Zero, notches);
        _game.Player.Wait(1);
        _game.Player.Drag(Vector2.Zero, new Vector2(1, 0));
        _game.Player.Drag(Vector2.Zero, new Vector2(1, 0));
        _game.Player.Wait(1);
        Assert.Equal(zoom, View.Content!.Scale.X, 3);
    }

    [Fact]
    public void A_tap_with_two_fingers_is_no_double_tap()
    {
        Pointer.Press(Vector2.Zero, 1);
        Pointer.Press(new Vector2(1, 0), 2);
        _game.Player.Frame();
        Pointer.Release(Vector2.Zero, 1);
        Pointer.Release(new Vector2(1, 0), 2);
        _game.Player.Wait(1);
        Assert.Equal(1, View.Content!.Scale.X, 3);
    }

    [Fact]
    public void Spreading_two_fingers_zooms_in_without_moving_the_picture_or_using_what_lies_there()
    {
        int uses = 0;
        (Town.Position, Town.Size) = (Vector2.Zero, new Vector2(8, 4));
        Town.Add<Button>().OnClick.Add(() => uses++);
        Pointer.Press(Vector2.Zero, 1);
        Pointer.Press(Vector2.Zero, 2); // Both fingers are at one point, so there is no distance to compare with yet.
        _game.Player.Frame();
        Move(1);
        Move(1.5f);
        _game.Player.Wait(1);
        Assert.Equal(1.5f, View.Content!.Scale.X, 2);
        Near(Vector2.Zero, View.Content.Position); // The picture doesn't move meanwhile.

        Pointer.Release(new Vector2(-1.5f, 0), 1);
        Pointer.Release(new Vector2(1.5f, 0), 2);
        _game.Player.Frame();
        _game.Player.Drag(Vector2.Zero, new Vector2(1, 0));
        Assert.True(View.Content.Position.X > 0.5f);
        Assert.Equal(0, uses);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Escape_zooms_out_before_it_leaves(bool isSearch)
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        HiddenGameManager search = game.Find<HiddenGameManager>();
        if (isSearch)
            search.HiddenGameOpen();
        PinchZoomView view = isSearch ? search.HiddenGameScrollRect! : game.Level.QuorScrollRects[0];
        game.Player.Wheel(Vector2.Zero, 5);
        game.Player.Wait(1);
        Assert.Equal(1.5f, view.Content!.Scale.X, 3);
        game.Player.Press(Key.Escape);
        game.Player.Wait(1);
        Assert.Equal((Vector2.One, Vector2.Zero, isSearch), (view.Content.Scale, view.Content.Position, search.HiddenGame!.IsShown));

        Assert.Equal(isSearch, BackKey.Press()); // In the room, Escape now asks whether to leave the level.
        Assert.False(search.HiddenGame.IsShown);
    }

    public void Dispose() => _game.Dispose();

    private void Move(float apart)
    {
        Pointer.Move(new Vector2(-apart, 0), 1);
        Pointer.Move(new Vector2(apart, 0), 2);
        _game.Player.Frame();
    }

    private static void Near(Vector2 expected, Vector2 actual) => Assert.True(Vector2.Distance(expected, actual) < 0.02f, $"{actual} should be {expected}");
}
