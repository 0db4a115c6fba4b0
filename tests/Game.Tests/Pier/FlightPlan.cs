using System.Numerics;
using Engine;
using Quor_Common.Earn_Coins_P6;

namespace Game.Tests.Pier;

/// <summary>
/// Tries all ways to fly through an act of Understudy Flies, which is a piece of scenery with stars. To leave players some room, its bird is larger than the
/// real one, and taps at most four times a second.
/// </summary>
internal static class FlightPlan
{
    private const float Step = 1 / 30f; // Seconds.
    private const int StepsBetweenTaps = 8;
    private const int MaxStepsBetweenTaps = 50; // No solution goes longer without a tap.
    private const float HeightStep = 0.05f; // Heights that differ by less count as equal.
    private const float Ceiling = 4.3f; // The bird can't fly higher than this, nor as far below the middle.
    private const float Margin = 0.15f; // How much larger than the real bird this one is on each side.

    /// <summary>Whether the act can be flown through at this speed with all its stars.</summary>
    /// <param name="lift">How much higher than usual the act stands.</param>
    public static bool Exists(QuorFlapManager show, Node act, float speed, float lift)
    {
        float fall = show.playerRb!.Gravity * 9.8f, size = show.Bird!.Get<Collider>()!.Circle!.Value;
        Vector2[] stars = [.. act.FindAll<PaperStar>().Select(star => PlaceIn(act, star.Node)).OrderBy(place => place.X)];
        (Vector2 Middle, Vector2 Half)[] walls = [.. act.FindAll<Collider>().Where(thing => !thing.IsTrigger)
            .Select(wall => (PlaceIn(act, wall.Node) + wall.Offset, wall.Box!.Value / 2))];
        var now = new Dictionary<(int Height, int SinceTap, int Stars), float> { [(0, 0, 0)] = 0 }; // The real height for each state.
        float x = show.coinX, distance = 45, from = show.startPos!.Position.X;
        while (x > from && now.Count > 0)
        {
            distance += Step;
            x -= speed * distance * Step;
            var next = new Dictionary<(int, int, int), float>();
            foreach (((_, int since, int caught), float height) in now)
            {
                Fly(height, since + 1, caught);
                if (since >= StepsBetweenTaps)
                    Fly(height, 0, caught);
            }

            now = next;

            void Fly(float height, int since, int caught)
            {
                float y = height + ((show.jumpForce - (fall * (since + 0.5f) * Step)) * Step);
                var place = new Vector2(from - x, y - lift);
                if (since > MaxStepsBetweenTaps || Math.Abs(y) > Ceiling - size - Margin || walls.Any(wall => Gap(place, wall) < size + Margin))
                    return;
                if (caught < stars.Length && Vector2.Distance(place, stars[caught]) < size + 0.42f - Margin)
                    caught++;
                else if (caught < stars.Length && place.X > stars[caught].X + 1)
                    return;
                next.TryAdd(((int)MathF.Round(y / HeightStep), since, caught), y);
            }
        }

        return now.Keys.Any(end => end.Stars == stars.Length);
    }

    private static float Gap(Vector2 place, (Vector2 Middle, Vector2 Half) wall) =>
        Vector2.Max(Vector2.Abs(place - wall.Middle) - wall.Half, Vector2.Zero).Length();

    private static Vector2 PlaceIn(Node act, Node thing) => thing == act ? Vector2.Zero : thing.Position + PlaceIn(act, thing.Parent!);
}
