using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor.ExtraPuzzle_2;

/// <summary>
/// A level of Turnover: the tarts and buns that lie on the tray. They are made when the level is first shown. When it is shown again, those that were sold
/// are back.
/// </summary>
public sealed class LevelParent : SmallGameLevel
{
    private const float Rim = 0.85f; // Width of the tray's rim, on both sides together.
    private const float Margin = 0.3f; // Around the tray while it turns, on both sides together.
    private const float MinViewWidth = 7.4f; // The camera shows at least so many units, so that there is room for buttons below small trays.

    private readonly List<Node> _pieces = [];

    protected override void Make()
    {
        Manager manager = Node.FindAbove<Manager>()!;
        int size = TurnoverRules.SizeOf(Cells);
        for (int cell = 0; cell < Cells.Length; cell++)
            AddPiece(manager.Slot!, cell, size);
        for (int cell = 0; cell < Cells.Length; cell++)
        {
            char kind = Cells[cell];
            if (kind != TurnoverRules.Nothing)
                _pieces.Add(AddPiece(kind == TurnoverRules.Bun ? manager.Bun! : manager.Tarts[kind - '1'], cell, size));
        }
    }

    protected override void Enabled()
    {
        float size = TurnoverRules.SizeOf(Cells) + Rim;
        Node.FindAbove<Board>()!.Tray!.Node.Size = new Vector2(size);
        Node.FindAbove<Manager>()!.View?.Width = Math.Max(MinViewWidth, (size * MathF.Sqrt(2)) + Margin);
        foreach (Node piece in _pieces)
            piece.Show();
    }

    /// <summary>The tray as <see cref="TurnoverRules"/> describes it: a character for each place, row by row from the top.</summary>
    private string Cells => Board.Replace(" ", "");

    /// <summary>Adds a copy of a template to the tray.</summary>
    /// <param name="cell">Number of its place, from 0, row by row from the top.</param>
    /// <param name="size">Number of places in a row.</param>
    private Node AddPiece(Node template, int cell, int size)
    {
        Node piece = template.Copy(Node);
        piece.Position = new Vector2((cell % size) - ((size - 1) / 2f), ((size - 1) / 2f) - (cell / size));
        piece.Show();
        return piece;
    }
}
