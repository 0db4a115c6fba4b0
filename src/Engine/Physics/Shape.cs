using System.Numerics;

namespace Engine;

/// <summary>A convex shape in the world. It has rounded corners if there is a radius: a circle is a single corner with a radius.</summary>
/// <param name="Corners">One after the other around the shape, clockwise or counter-clockwise.</param>
internal readonly record struct Shape(Vector2[] Corners, float Radius)
{
    public bool Contains(Vector2 point) => IsInside(point) || DistanceTo(point) <= Radius;

    public bool Overlaps(Shape other)
    {
        if (IsInside(other.Corners[0]) || other.IsInside(Corners[0]))
            return true;
        float reach = Radius + other.Radius;
        for (int i = 0; i < Corners.Length; i++)
        {
            (Vector2 a, Vector2 b) = Edge(i);
            for (int j = 0; j < other.Corners.Length; j++)
            {
                (Vector2 c, Vector2 d) = other.Edge(j);
                if (Cross(a, b, c, d) != null || Distance(a, c, d) <= reach || Distance(b, c, d) <= reach
                    || Distance(c, a, b) <= reach || Distance(d, a, b) <= reach)
                    return true;
            }
        }

        return false;
    }

    /// <summary>Where a straight line first meets the shape, from 0 at its start to 1 at its end. 0 if it starts inside; null if it misses the shape.</summary>
    public float? FirstCrossing(Vector2 from, Vector2 to)
    {
        if (Contains(from))
            return 0;
        float? nearest = null;
        for (int i = 0; i < Corners.Length; i++)
        {
            (Vector2 a, Vector2 b) = Edge(i);
            if (Radius > 0)
            {
                nearest = Nearer(nearest, MeetCircle(from, to, a));
                if (a == b)
                    continue;
                Vector2 side = Vector2.Normalize(new Vector2(b.Y - a.Y, a.X - b.X)) * Radius;
                nearest = Nearer(Nearer(nearest, Cross(from, to, a + side, b + side)), Cross(from, to, a - side, b - side));
            }
            else
            {
                nearest = Nearer(nearest, Cross(from, to, a, b));
            }
        }

        return nearest;
    }

    private bool IsInside(Vector2 point)
    {
        if (Corners.Length < 3)
            return false;
        bool isInside = false;
        for (int i = 0; i < Corners.Length; i++)
        {
            (Vector2 a, Vector2 b) = Edge(i);
            if (a.Y > point.Y != b.Y > point.Y && point.X < (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y) + a.X)
                isInside = !isInside;
        }

        return isInside;
    }

    private float DistanceTo(Vector2 point)
    {
        float nearest = float.MaxValue;
        for (int i = 0; i < Corners.Length; i++)
        {
            (Vector2 a, Vector2 b) = Edge(i);
            nearest = Math.Min(nearest, Distance(point, a, b));
        }

        return nearest;
    }

    private (Vector2 From, Vector2 To) Edge(int i) => (Corners[i], Corners[(i + 1) % Corners.Length]);

    private float? MeetCircle(Vector2 from, Vector2 to, Vector2 centre)
    {
        Vector2 way = to - from, away = from - centre;
        float a = way.LengthSquared(), b = 2 * Vector2.Dot(away, way), c = away.LengthSquared() - Radius * Radius;
        float root = b * b - 4 * a * c;
        if (a == 0 || root < 0)
            return null;
        float at = (-b - MathF.Sqrt(root)) / (2 * a);
        return at is >= 0 and <= 1 ? at : null;
    }

    private static float? Nearer(float? a, float? b) => a == null ? b : b == null ? a : Math.Min(a.Value, b.Value);

    private static float Distance(Vector2 point, Vector2 a, Vector2 b)
    {
        Vector2 way = b - a;
        float length = way.LengthSquared();
        float part = length == 0 ? 0 : Math.Clamp(Vector2.Dot(point - a, way) / length, 0, 1);
        return Vector2.Distance(point, a + way * part);
    }

    /// <summary>
    /// Where the line from <paramref name="a"/> to <paramref name="b"/> crosses the one from <paramref name="c"/> to <paramref name="d"/>: 0 at a, 1 at b. Null
    /// if they don't cross.
    /// </summary>
    private static float? Cross(Vector2 a, Vector2 b, Vector2 c, Vector2 d)
    {
        Vector2 r = b - a, s = d - c;
        float slope = r.X * s.Y - r.Y * s.X;
        if (slope == 0)
            return null;
        Vector2 between = c - a;
        float t = (between.X * s.Y - between.Y * s.X) / slope, u = (between.X * r.Y - between.Y * r.X) / slope;
        return t is >= 0 and <= 1 && u is >= 0 and <= 1 ? t : null;
    }
}
