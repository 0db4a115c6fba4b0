using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common.EyesBlade;

/// <summary>What is seen and heard of the yard. Without a grid it is only tried, and nothing is.</summary>
public sealed partial class Manager
{
    public ScreenGrid? screenGrid;
    public AudioManager? boxDestroySound, BombBlastSound, boxDropSound, magnetSound, MagnetSwitchSound, boxfallSound;
    public Art? magnetOnSwitchSprite, magnetOffSwitchSprite;
    public Line? Beam; // Copied for each flash of a lamp.

    /// <summary>What comes while the level is played, and goes with its next beginning.</summary>
    internal readonly List<Node> TempBoxes = [];

    internal bool HasScene => screenGrid != null;

    public void destroyLevelObjects()
    {
        if (HasScene)
            TotalBoxes.ForEach(box => box.Node.Destroy());
        TotalBoxes.Clear();
    }

    public void destroyTempObjects()
    {
        TempBoxes.ForEach(thing => thing.Destroy());
        TempBoxes.Clear();
    }

    /// <summary>A thing that the level didn't begin with.</summary>
    internal Box Spawn(Box template, int row, int col)
    {
        Box box = CreatePiece(template, row, col);
        if (HasScene)
            TempBoxes.Add(box.Node);
        return box;
    }

    /// <param name="isLost">It won't come home. That must look like what it is, for the yard begins anew at once.</param>
    internal void ShowRemoved(Box box, bool isLost)
    {
        if (screenGrid is not { } grid)
            return;
        box.Node.Hide();
        if ((isLost ? box.SinkEffect : box.BlastEffect) is not { } effect)
            return;
        Node copy = effect.Copy(grid.Node);
        copy.Position = box.Node.Position;
        copy.Scale = grid.getCellScale();
        copy.Show();
        TempBoxes.Add(copy);
    }

    internal void ShowRestored(Box box)
    {
        if (!HasScene)
            return;
        bool wasGone = !box.Node.IsOn;
        box.Node.Show();
        UpdatePosition(box);
        if (wasGone)
            box.Node.Get<TouchFeedback>()?.ShowRefused();
    }

    internal void ShowSwitch(Box plate, bool isOn)
    {
        if (HasScene)
            plate.Node.Get<Picture>()?.Art = isOn ? magnetOnSwitchSprite : magnetOffSwitchSprite;
    }

    /// <param name="end">Column and row.</param>
    internal Node? CreateLaserLine(Box lamp, Vector2 end)
    {
        if (screenGrid is not { } grid || Beam is not { } beam)
            return null;
        Node copy = beam.Node.Copy(grid.Node);
        copy.Get<Line>()!.Points = [lamp.Node.Position, grid.PositionOf(end)];
        return copy;
    }

    private Box CreatePiece(Box template, int row, int col)
    {
        Box box;
        if (screenGrid is { } grid)
        {
            Node copy = template.Node.Copy(grid.Node);
            copy.Position = grid.GetCellCenter(row, col);
            copy.Scale = grid.getCellScale();
            copy.Show();
            box = copy.Get<Box>()!;
        }
        else
        {
            box = template.CopyKind();
        }

        box.manager = this;
        box.screenGrid = screenGrid;
        return box;
    }

    private void UpdatePosition(Box box)
    {
        Vector2 place = screenGrid!.PositionOf(box.GridPosition) + box.DragOffset;
        if (box.IsShaking)
            place += new Vector2(App.Random.NextSingle() - 0.5f, App.Random.NextSingle() - 0.5f) * 2 * box.magnitude;
        box.Node.Position = place;
    }
}
