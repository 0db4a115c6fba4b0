using System.Numerics;
using Engine;
using Quor_Common.Earn_Coins_P6;

namespace Game.Tests.Pier;

/// <summary>Tries all ways to fly through an act: somebody a little fatter than Understudy, who taps at most four times a second.</summary>
internal static class FlightPlan
{
    private const float Step = 1 / 30f;
    private const int StepsBetweenTaps = 8;
    private const int Longest = 50; // Steps without a tap.
    private const float Fine = 0.05f; // Heights are told apart by it.
    private const float Roof = 4.3f;
    private const float Fatter = 0.15f;

    public static bool Exists(QuorFlapManager show, Node act, float speed, float lift)
    {
        float fall = show.playerRb!.Gravity * 9.8f, size = show.Bird!.Get<Collider>()!.Circle!.Value;
        Vector2[] stars = [.. act.FindAll<PaperStar>().Select(star => PlaceIn(act, star.Node)).OrderBy(place => place.X)];
        (Vector2 Middle, Vector2 Half)[] walls = [.. act.FindAll<Collider>().Where(thing => !thing.IsTrigger).Select(wall => (PlaceIn(act, wall.Node) + wall.Offset, wall.Box!.Value / 2))];
        var now = new Dictionary<(int Height, int SinceTap, int Stars), float> { [(0, 0, 0)] = 0 }; // To her real height.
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
                if (since > Longest || Math.Abs(y) > Roof - size - Fatter || walls.Any(wall => Gap(place, wall) < size + Fatter))
                    return;
                if (caught < stars.Length && Vector2.Distance(place, stars[caught]) < size + 0.42f - Fatter)
                    caught++;
                else if (caught < stars.Length && place.X > stars[caught].X + 1)
                    return;
                next.TryAdd(((int)MathF.Round(y / Fine), since, caught), y);
            }
        }

        return now.Keys.Any(end => end.Stars == stars.Length);
    }

    private static float Gap(Vector2 place, (Vector2 Middle, Vector2 Half) wall) => Vector2.Max(Vector2.Abs(place - wall.Middle) - wall.Half, Vector2.Zero).Length();

    private static Vector2 PlaceIn(Node act, Node thing) => thing == act ? Vector2.Zero : thing.Position + PlaceIn(act, thing.Parent!);
}
