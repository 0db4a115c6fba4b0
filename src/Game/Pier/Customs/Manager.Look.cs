// What players see and hear of the board. Without a screenGrid, as in a simulation, its pieces have no scene objects.
using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common.EyesBlade;

public sealed partial class Manager
{
    public ScreenGrid? screenGrid;
    public AudioManager? boxDestroySound; // 0: a piece disappears; 1: a crate sinks in tar.
    public AudioManager? BombBlastSound, boxDropSound, magnetSound, MagnetSwitchSound;
    public AudioManager? boxfallSound; // After the win, when all other pieces fall down.
    public Art? magnetOnSwitchSprite, magnetOffSwitchSprite;
    public Line? Beam; // Template of a lamp's light.

    /// <summary>Objects that were created since the level began, such as effects. They are removed when the level is reset.</summary>
    internal readonly List<Node> TempBoxes = [];

    /// <summary>Whether the board is in a scene that the player sees, not in a simulation that only tries pushes.</summary>
    internal bool HasScene => screenGrid != null;

    /// <summary>
    /// Removes the pieces with which the level of Held at Customs began, also those that have disappeared since. <see cref="destroyTempObjects"/> removes what
    /// was created later.
    /// </summary>
    public void destroyLevelObjects()
    {
        if (HasScene)
            TotalBoxes.ForEach(box => box.Node.Destroy());
        TotalBoxes.Clear();
    }

    /// <summary>Removes all objects that were created since the level of Held at Customs began, such as effects.</summary>
    public void destroyTempObjects()
    {
        TempBoxes.ForEach(thing => thing.Destroy());
        TempBoxes.Clear();
    }

    /// <summary>
    /// Creates a piece that is removed when the level is reset, and shows it in a cell. The caller puts it on the board by <see cref="setValuesDataOnMatrix"/>.
    /// </summary>
    /// <param name="row">From 0 at the top.</param>
    internal Box Spawn(Box template, int row, int col)
    {
        Box box = CreatePiece(template, row, col);
        if (HasScene)
            TempBoxes.Add(box.Node);
        return box;
    }

    /// <summary>Hides a piece that was removed, and shows its effect.</summary>
    /// <param name="isLost">Whether it is a crate that is lost, not freed. Its effect differs, so that the player knows why the level is reset.</param>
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

    /// <summary>Shows a piece at its place after a reset. One that had disappeared pulses for a moment.</summary>
    internal void ShowRestored(Box box)
    {
        if (!HasScene)
            return;
        bool wasGone = !box.Node.IsOn;
        box.Node.Show();
        UpdatePosition(box);
        ShowUses(box);
        if (wasGone)
            box.Node.Get<TouchFeedback>()?.ShowRefused();
    }

    /// <summary>Shows on a pelican as many marks as it can still swallow pieces. Does nothing for other pieces.</summary>
    internal void ShowUses(Box box)
    {
        if (HasScene && box.isDestroyer && levelObjects.Find(kind => kind.isDestroyer && kind.DestroyableCount == box.DestroyableCount) is { } alike)
            box.Node.Get<Picture>()?.Art = alike.Node.Get<Picture>()?.Art;
    }

    internal void ShowSwitch(Box craneSwitch, bool isOn)
    {
        if (HasScene)
            craneSwitch.Node.Get<Picture>()?.Art = isOn ? magnetOnSwitchSprite : magnetOffSwitchSprite;
    }

    /// <summary>Creates the beam of a lamp in Held at Customs. The caller has to show it. Null without a scene.</summary>
    /// <param name="end">Column and row of the cell in which the light ends, from 0 at the upper left.</param>
    internal Node? CreateLaserLine(Box lamp, Vector2 end)
    {
        if (screenGrid is not { } grid || Beam is not { } beam)
            return null;
        Node copy = beam.Node.Copy(grid.Node);
        copy.Get<Line>()!.Points = [lamp.Node.Position, grid.PositionOf(end)];
        return copy;
    }

    /// <summary>
    /// Copies a template, and shows the copy in a cell. A simulation has no scene, so there only the properties are copied. The caller puts the piece on the
    /// board.
    /// </summary>
    /// <param name="row">From 0 at the top.</param>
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
