using System.Numerics;
using Engine;

namespace Quor_Common.EyesBlade;

/// <summary>
/// Moves the eyes of the animal in a crate: it looks at the nearest crate of its kind. If there is none left, it looks at the button that resets the level.
/// </summary>
public sealed class Gaze : Component
{
    private const float MaxPupilOffset = 0.17f, BlinkSeconds = 0.13f;
    private static readonly Vector2 _replayButton = new(-8.9f, -2.5f);

    public Node? Pupils, Lids;

    private Box _self = null!;
    private Vector2 _pupilOffset;

    protected override void Created() => _self = Node.Get<Box>()!;

    protected override void Started()
    {
        if (_self.manager is null)
            return;
        Every(0, 0.2f, UpdateDirection);
        Every(App.Random.NextSingle() * 4, 3 + (App.Random.NextSingle() * 3), Blink);
    }

    protected override void EachFrame() => Pupils?.Position = Vector2.Lerp(Pupils.Position, _pupilOffset, 1 - MathF.Exp(-9 * Time.Delta));

    private void UpdateDirection()
    {
        Vector2 nearest = _replayButton;
        float distance = float.MaxValue;
        foreach (Box other in _self.manager.TotalBoxes)
        {
            if (other == _self || other.code != _self.code || other.IsRemoved)
                continue;
            float away = Vector2.Distance(other.Node.Position, Node.Position);
            if (away < distance)
                (nearest, distance) = (other.Node.Position, away);
        }

        _pupilOffset = Vector2.Normalize(nearest - Node.Position) * MaxPupilOffset;
    }

    private void Blink()
    {
        Lids?.Show();
        Later(BlinkSeconds, () => Lids?.Hide());
    }
}
