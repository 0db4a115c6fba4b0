using System.Numerics;

namespace Engine;

/// <summary>Finds colliders at a point, in an area or along a ray. Also runs the steps that move bodies and notice triggers.</summary>
public sealed class Physics
{
    public const int AllLayers = ~0;

    private readonly List<Collider> _colliders = [];
    private readonly BodyWorld _bodies;
    private readonly Triggers _triggers;

    internal Physics(App app)
    {
        _bodies = new BodyWorld(app, this);
        _triggers = new Triggers(app, this);
    }

    /// <summary>How the velocity of falling bodies changes each second, in units per second.</summary>
    public Vector2 Gravity
    {
        get => _bodies.Gravity;
        set => _bodies.Gravity = value;
    }

    /// <summary>Whether a ray that starts inside a collider reports that collider, too, as the first one that it meets.</summary>
    public bool RaysMeetTheirStart { get; set; } = true;

    internal IReadOnlyList<Collider> Colliders => _colliders;
    internal BodyWorld Bodies => _bodies;

    /// <summary>Makes a mask, for searching only colliders of objects on these layers (<see cref="Node.Layer"/>): <c>Physics.Layers(3, 8)</c>.</summary>
    public static int Layers(params ReadOnlySpan<int> layers)
    {
        int mask = 0;
        foreach (int layer in layers)
            mask |= 1 << layer;
        return mask;
    }

    /// <summary>
    /// The collider at a point of the world, be it solid or a trigger; null if there is none. If there are several, the one with the lowest
    /// <see cref="Node.Depth"/>.
    /// </summary>
    /// <param name="layers">Mask of the layers to search, from <see cref="Layers"/>.</param>
    public Collider? At(Vector2 point, int layers = AllLayers) => AllAt(point, layers).FirstOrDefault();

    public List<Collider> AllAt(Vector2 point, int layers = AllLayers) => Overlapping(new Shape([point], 0), layers);

    public List<Collider> AllInCircle(Vector2 centre, float radius, int layers = AllLayers) => Overlapping(new Shape([centre], radius), layers);

    public List<Collider> AllInBox(Vector2 centre, Vector2 size, float turn = 0, int layers = AllLayers)
    {
        Matrix3x2 place = Matrix3x2.CreateRotation(turn * MathF.PI / 180) * Matrix3x2.CreateTranslation(centre);
        Vector2 half = size / 2;
        Vector2[] corners = [-half, new(half.X, -half.Y), half, new(-half.X, half.Y)];
        return Overlapping(new Shape([.. corners.Select(corner => Vector2.Transform(corner, place))], 0), layers);
    }

    /// <summary>The first collider that a ray meets, be it solid or a trigger; null if there is none.</summary>
    /// <param name="from">Where the ray begins, in the world.</param>
    /// <param name="direction">Of any length but 0.</param>
    /// <param name="length">How far the ray reaches, in units.</param>
    /// <param name="layers">Mask of the layers to search, from <see cref="Layers"/>.</param>
    public RayHit? Ray(Vector2 from, Vector2 direction, float length = 1000, int layers = AllLayers) =>
        AllOnRay(from, direction, length, layers) is [var first, ..] ? first : null;

    /// <summary>All colliders that a ray meets, the nearest first. The parameters are those of <see cref="Ray"/>.</summary>
    public List<RayHit> AllOnRay(Vector2 from, Vector2 direction, float length = 1000, int layers = AllLayers)
    {
        Vector2 to = from + (direction == Vector2.Zero ? direction : Vector2.Normalize(direction)) * length;
        List<RayHit> hits = [];
        foreach (Collider collider in _colliders)
        {
            if (!IsIn(collider, layers))
                continue;
            Shape shape = collider.Shape;
            if ((RaysMeetTheirStart || !shape.Contains(from)) && shape.FirstCrossing(from, to) is { } part)
                hits.Add(new RayHit(collider, Vector2.Lerp(from, to, part), part * length));
        }

        return [.. hits.OrderBy(hit => hit.Distance).ThenBy(hit => hit.Collider.Node.Depth)];
    }

    internal void Add(Collider collider) => _colliders.Add(collider);

    internal void Remove(Collider collider)
    {
        _colliders.Remove(collider);
        _bodies.Forget(collider);
    }

    internal void Step()
    {
        _bodies.Step();
        _triggers.Step();
    }

    private List<Collider> Overlapping(Shape shape, int layers) =>
        [.. _colliders.Where(collider => IsIn(collider, layers) && collider.Shape.Overlaps(shape)).OrderBy(collider => collider.Node.Depth)];

    private static bool IsIn(Collider collider, int layers) => (layers & (1 << collider.Node.Layer)) != 0;
}

/// <summary>The collider that a ray has met, the point in the world where it did, and that point's distance from the beginning of the ray, in units.</summary>
public readonly record struct RayHit(Collider Collider, Vector2 Point, float Distance);
