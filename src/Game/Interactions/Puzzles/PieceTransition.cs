using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// How pieces lay before they were put to their end. <see cref="Play"/> lets them go there before the player's eyes: they glide and turn, what is new
/// fades in, what is gone fades out.
/// </summary>
internal sealed class PieceTransition(params IEnumerable<Node> places)
{
    private readonly List<Look> _before = [.. places.SelectMany(All).Distinct().Select(static node => new Look(node))];

    public void Play(float seconds)
    {
        foreach (Look look in _before.Where(static look => look.Node is { IsDestroyed: false, Parent: null or { IsShown: true } }))
        {
            if (look.IsOn != look.Node.IsOn)
                Fade(look.Node, seconds);
            else if (look.IsOn)
                Glide(look, seconds);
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

    private static void Glide(Look look, float seconds)
    {
        Node node = look.Node;
        Vector2 from = look.Position, to = node.Position;
        if (node.Parent != look.Parent)
            from = node.Parent?.FromWorld(look.WorldPosition) ?? look.WorldPosition;
        if (Vector2.Distance(from, to) > 0.001f)
        {
            node.Position = from;
            node.MoveTo(to, seconds, Ease.Linear);
        }

        float turn = node.Turn;
        if (look.Turn != turn && node.Parent == look.Parent)
        {
            node.Turn = look.Turn;
            node.TurnTo(turn, seconds, Ease.Linear);
        }

        Vector2 scale = node.Scale;
        if (look.Scale != scale && node.Parent == look.Parent)
        {
            node.Scale = look.Scale;
            node.ScaleTo(scale, seconds, Ease.Linear);
        }
    }

    private static IEnumerable<Node> All(Node node) => node.Children.SelectMany(All).Prepend(node);

    private sealed class Look(Node node)
    {
        public readonly Node Node = node;
        public readonly Node? Parent = node.Parent;
        public readonly bool IsOn = node.IsOn;
        public readonly Vector2 Position = node.Position, WorldPosition = node.WorldPosition, Scale = node.Scale;
        public readonly float Turn = node.Turn;
    }
}
