using System.Numerics;

namespace Engine;

/// <summary>
/// Where an object is. One unit is a twentieth of the screen's width; x goes right, y up; angles are degrees, counter-clockwise.
/// </summary>
public sealed partial class Node
{
    private Vector2 _position;
    private Vector2 _scale = Vector2.One;
    private Vector3 _turn;
    private Matrix3x2 _world;
    private bool _hasMoved = true;

    /// <summary>Within its parent.</summary>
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

    /// <summary>Kept for rules that compare it; nothing is drawn by it.</summary>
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

    /// <summary>Degrees, read back between 0 and 360.</summary>
    public float Turn
    {
        get => _turn.Z;
        set => Turns = _turn with { Z = value };
    }

    /// <summary>Turned about all three axes; what is turned out of the picture's plane is drawn foreshortened.</summary>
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

    /// <summary>How large its pictures and areas are, before scaling; none for their own size.</summary>
    public Vector2? Size { get; set; }

    /// <summary>The point of its own rectangle that lies on its position: 0.5, 0.5 is the middle, 0, 0 the lower left corner.</summary>
    public Vector2 Pivot { get; set; } = new(0.5f, 0.5f);

    /// <summary>0 to 1; for all that lies in it too.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>What a widget adds to the look of its object: it gives way under the finger and fades when it can't be used.</summary>
    internal float PressScale { get; set; } = 1;

    internal float Fade { get; set; } = 1;

    public Vector2 WorldPosition
    {
        get => World.Translation;
        set => Position = Parent == null ? value : Vector2.Transform(value, Inverse(Parent.World));
    }

    /// <summary>From its own space to the world's.</summary>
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

            // What is turned out of the plane stays so; seen from its edge it tells nothing else.
            if (Matrix3x2.Invert(Rotation(_turn with { Z = 0 }), out Matrix3x2 flat))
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
            return; // Then all within it is marked already: reading a place reads its parents'.
        _hasMoved = true;
        foreach (Node child in _children)
            child.MarkMoved();
    }

    /// <summary>As it is seen from the front: the depth is dropped.</summary>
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
