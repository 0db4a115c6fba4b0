using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// Remembers how objects look when this is created. <see cref="Play"/> then animates what was changed since: objects move, turn and grow to their new state,
/// and fade in or out.
/// </summary>
/// <param name="roots">The objects, with all that lie below them.</param>
internal sealed class PieceTransition(params IEnumerable<Node> roots)
{
    private readonly List<PieceState> _startStates = [.. roots.SelectMany(WithDescendants).Distinct().Select(static node => new PieceState(node))];

    public void Play(float seconds)
    {
        foreach (PieceState look in _startStates.Where(static look => look.Node is { IsDestroyed: false, Parent: null or { IsShown: true } }))
        {
            if (look.IsOn != look.Node.IsOn)
                Fade(look.Node, seconds);
            else if (look.IsOn)
                MoveFrom(look, seconds);
        }
    }

    private static void Fade(Node node, float seconds)
    {
        float alpha = node.Alpha;
        if (node.IsOn)
        {
            node.Alpha = 0;
            node.FadeTo(alpha, seconds);
            return;
        }

        node.Show();
        node.FadeTo(0, seconds).Then(() =>
        {
            node.Hide();
            node.Alpha = alpha;
        });
    }

    private static void MoveFrom(PieceState start, float seconds)
    {
        Node node = start.Node;
        Vector2 from = start.Position, to = node.Position;
        if (node.Parent != start.Parent)
            from = node.Parent?.FromWorld(start.WorldPosition) ?? start.WorldPosition;
        if (Vector2.Distance(from, to) > 0.001f)
        {
            node.Position = from;
            node.MoveTo(to, seconds, Ease.Linear);
        }

        float turn = node.Turn;
        if (start.Turn != turn && node.Parent == start.Parent)
        {
            node.Turn = start.Turn;
            node.TurnTo(turn, seconds, Ease.Linear);
        }

        Vector2 scale = node.Scale;
        if (start.Scale != scale && node.Parent == start.Parent)
        {
            node.Scale = start.Scale;
            node.ScaleTo(scale, seconds, Ease.Linear);
        }
    }

    private static IEnumerable<Node> WithDescendants(Node node) => node.Children.SelectMany(WithDescendants).Prepend(node);

    private sealed class PieceState(Node node)
    {
        public readonly Node Node = node;
        public readonly Node? Parent = node.Parent;
        public readonly bool IsOn = node.IsOn;
        public readonly Vector2 Position = node.Position, WorldPosition = node.WorldPosition, Scale = node.Scale;
        public readonly float Turn = node.Turn;
    }
}
