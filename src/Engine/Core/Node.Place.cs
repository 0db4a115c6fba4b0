// Place, size and looks of an object. A unit is 64 canvas units, so a landscape screen is 20 units wide.
// x goes right, y up; angles are degrees, counter-clockwise.
using System.Numerics;

namespace Engine;

public sealed partial class Node
{
    private Vector2 _position;
    private Vector2 _scale = Vector2.One;
    private Vector3 _turn;
    private Matrix3x2 _world;
    private bool _hasMoved = true;

    /// <summary>Position in units, relative to the parent; y goes up.</summary>
    public Vector2 Position
    {
        get => _position;
        set
        {
            if (_position == value)
                return;
            _position = value;
            MarkMoved();
        }
    }

    /// <summary>
    /// Order in which queries of physics list objects at the same point, the lowest number first. Along a ray, distance comes first. Drawing ignores it.
    /// </summary>
    public float Depth { get; set; }

    public Vector2 Scale
    {
        get => _scale;
        set
        {
            if (_scale == value)
                return;
            _scale = value;
            MarkMoved();
        }
    }

    /// <summary>Angle in degrees, counter-clockwise, relative to the parent. Kept between 0 and 360: -90 becomes 270.</summary>
    public float Turn
    {
        get => _turn.Z;
        set => Turns = _turn with { Z = value };
    }

    /// <summary>
    /// Angles about the axes x, y and z, in degrees. The object is turned about z first, which is <see cref="Turn"/>, then about x, then about y. These two
    /// foreshorten it, like a card that is turned over.
    /// </summary>
    public Vector3 Turns
    {
        get => _turn;
        set
        {
            value = new Vector3(Degrees(value.X), Degrees(value.Y), Degrees(value.Z));
            if (_turn == value)
                return;
            _turn = value;
            MarkMoved();
        }
    }

    /// <summary>
    /// Size of the object in units, before scaling. Pictures are stretched to it, and texts wrapped. If null, these have their own size, and touch areas
    /// without a shape of their own have none.
    /// </summary>
    public Vector2? Size { get; set; }

    /// <summary>The point of the object's rectangle that lies at <see cref="Position"/>: 0.5, 0.5 is the middle, 0, 0 the lower left corner.</summary>
    public Vector2 Pivot { get; set; } = new(0.5f, 0.5f);

    /// <summary>Opacity from 0 to 1. It also applies to everything that lies in the object. With 0, touches go through all of that.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Factor for the size of the object while a widget on it is pressed; otherwise 1.</summary>
    internal float PressScale { get; set; } = 1;

    /// <summary>
    /// Factor for the opacity of the object, which a widget on it sets by its state: below 1 while the widget can't be used, usually 1 otherwise.
    /// </summary>
    internal float Fade { get; set; } = 1;

    public Vector2 WorldPosition
    {
        get => World.Translation;
        set => Position = Parent == null ? value : Vector2.Transform(value, Inverse(Parent.World));
    }

    /// <summary>Matrix from the object's own space, where 0,0 is its position, to the world. Both are in units, and y goes up.</summary>
    public Matrix3x2 World
    {
        get
        {
            if (_hasMoved)
            {
                _world = Parent == null ? Local : Local * Parent.World;
                _hasMoved = false;
            }

            return _world;
        }

        private set
        {
            Matrix3x2 local = Parent == null ? value : value * Inverse(Parent.World);
            _position = local.Translation;

            // Angles about x and y stay. If they show the object's edge, or a parent has no size, the matrix doesn't tell scale and turn: these stay, too.
            bool hasSize = (local.M11, local.M12, local.M21, local.M22) != (0, 0, 0, 0);
            if (hasSize && Matrix3x2.Invert(Rotation(_turn with { Z = 0 }), out Matrix3x2 flat))
            {
                local *= flat;
                var right = new Vector2(local.M11, local.M12);
                float width = right.Length();
                float height = width > 0 ? local.GetDeterminant() / width : new Vector2(local.M21, local.M22).Length();
                _scale = new Vector2(width, height);
                _turn.Z = Degrees(MathF.Atan2(right.Y, right.X) * 180 / MathF.PI);
            }

            MarkMoved();
        }
    }

    public Vector2 ToWorld(Vector2 own) => Vector2.Transform(own, World);

    public Vector2 FromWorld(Vector2 world) => Vector2.Transform(world, Inverse(World));

    private Matrix3x2 Local
    {
        get
        {
            Matrix3x2 local = Matrix3x2.CreateScale(_scale);
            if (_turn != Vector3.Zero)
                local *= Rotation(_turn);
            local.Translation = _position;
            return local;
        }
    }

    private void MarkMoved()
    {
        if (_hasMoved)
            return; // All within it is marked then, too: reading the place of an inner object would have cleared this mark.
        _hasMoved = true;
        foreach (Node child in _children)
            child.MarkMoved();
    }

    /// <summary>Matrix of a turn about all three axes, in the order of <see cref="Turns"/>, seen from the front.</summary>
    private static Matrix3x2 Rotation(Vector3 degrees)
    {
        Vector3 turn = degrees * (MathF.PI / 180);
        if (turn is { X: 0, Y: 0 })
            return Matrix3x2.CreateRotation(turn.Z);
        var space = Matrix4x4.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z);
        return new Matrix3x2(space.M11, space.M12, space.M21, space.M22, 0, 0);
    }

    private static Matrix3x2 Inverse(Matrix3x2 matrix) => Matrix3x2.Invert(matrix, out Matrix3x2 inverse) ? inverse : default;

    private static float Degrees(float angle)
    {
        if (angle is >= 0 and < 360)
            return angle;
        angle %= 360;
        if (angle < 0)
            angle += 360;
        return angle < 360 ? angle : 0; // A tiny negative angle rounds up to the full turn.
    }
}
