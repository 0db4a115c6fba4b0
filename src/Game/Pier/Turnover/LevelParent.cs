using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor.ExtraPuzzle_2;

/// <summary>One tray of tarts. It fills itself when it is first shown; each time after that, all that was sold is back.</summary>
public sealed class LevelParent : SmallGameLevel
{
    private const float Rim = 0.85f; // Of the tray, on both sides together.

    private const float Around = 0.3f, Nearest = 7.4f; // Buttons below the tray need their room too.

    private readonly List<Node> _pieces = [];

    protected override void Make()
    {
        Manager manager = Node.FindAbove<Manager>()!;
        int size = TurnoverRules.SizeOf(Written);
        for (int cell = 0; cell < Written.Length; cell++)
            Put(manager.Slot!, cell, size);
        for (int cell = 0; cell < Written.Length; cell++)
        {
            char kind = Written[cell];
            if (kind != TurnoverRules.Nothing)
                _pieces.Add(Put(kind == TurnoverRules.Bun ? manager.Bun! : manager.Tarts[kind - '1'], cell, size));
        }
    }

    protected override void Enabled()
    {
        float size = TurnoverRules.SizeOf(Written) + Rim;
        Node.FindAbove<Board>()!.Tray!.Node.Size = new Vector2(size);
        Node.FindAbove<Manager>()!.View?.Width = Math.Max(Nearest, (size * MathF.Sqrt(2)) + Around);
        foreach (Node piece in _pieces)
            piece.Show();
    }

    private string Written => Board.Replace(" ", "");

    private Node Put(Node template, int cell, int size)
    {
        Node piece = template.Copy(Node);
        piece.Position = new Vector2((cell % size) - ((size - 1) / 2f), ((size - 1) / 2f) - (cell / size));
        piece.Show();
        return piece;
    }
}
