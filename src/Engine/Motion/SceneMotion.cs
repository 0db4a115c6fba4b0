using System.Numerics;
using System.Reflection;
using System.Reflection.Emit;
using Engine.SceneFiles;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Carries out a <see cref="SceneMove"/>: moves a value from what it is at the beginning to what it should be. Allocates no memory while it moves.
/// </summary>
internal abstract class SceneMotion
{
    public abstract void Begin();

    /// <param name="part">How far the movement has come, from 0 to 1. Some kinds of <see cref="Ease"/> go a little beyond.</param>
    public abstract void Apply(float part);

    public static SceneMotion For(SceneMove move) => move.To switch
    {
        // Angles turn the shorter way, so that a ship can rock. 360 is a full turn, -720 are two turns back.
        float to when move is { Target: Node, Member.Info.Name: nameof(Node.Turn) } => MathF.Abs(to) < 360
            ? new GradualMotion<float>(move, to, static (from, to, part) => from + MathF.IEEERemainder(to - from, 360) * part)
            : new GradualMotion<float>(move, to, static (from, to, part) => float.Lerp(MathF.IEEERemainder(from, 360), to, part)),
        float to => new GradualMotion<float>(move, to, float.Lerp),
        double to => new GradualMotion<double>(move, to, static (from, to, part) => double.Lerp(from, to, part)),
        int to => new GradualMotion<int>(move, to, static (from, to, part) => (int)MathF.Round(float.Lerp(from, to, part))),
        Vector2 to when move.Member.Type == typeof(Vector2?) =>
            new GradualMotion<Vector2?>(move, to, static (from, to, part) => Vector2.Lerp(from ?? to!.Value, to!.Value, part)),
        Vector2 to => new GradualMotion<Vector2>(move, to, Vector2.Lerp),
        Vector3 to => new GradualMotion<Vector3>(move, to, Vector3.Lerp),
        SKColor to => new GradualMotion<SKColor>(move, to, Mix),
        _ => new SuddenMotion(move),
    };

    private static SKColor Mix(SKColor from, SKColor to, float part)
    {
        byte Part(byte a, byte b) => (byte)Math.Clamp(MathF.Round(float.Lerp(a, b, part)), 0, 255);
        return new SKColor(Part(from.Red, to.Red), Part(from.Green, to.Green), Part(from.Blue, to.Blue), Part(from.Alpha, to.Alpha));
    }

    private sealed class GradualMotion<T>(SceneMove move, T to, Func<T, T, float, T> between) : SceneMotion
    {
        private readonly Func<object, T> _get = Access<T>.Getter(move.Member);
        private readonly Action<object, T> _set = Access<T>.Setter(move.Member);
        private T _from = default!;

        public override void Begin() => _from = _get(move.Target);

        public override void Apply(float part) => _set(move.Target, part == 1 ? to : between(_from, to, part));
    }

    /// <summary>For values that can't change gradually, such as texts: sets the new value at once, when the time of the movement is over.</summary>
    private sealed class SuddenMotion(SceneMove move) : SceneMotion
    {
        public override void Begin() { }

        public override void Apply(float part)
        {
            if (part == 1)
                move.Member.Set(move.Target, move.To);
        }
    }

    /// <summary>Reads and writes a member by generated code, which allocates no memory. Reflection would box each value.</summary>
    private static class Access<T>
    {
        private static readonly Dictionary<MemberInfo, (Func<object, T> Get, Action<object, T> Set)> _known = [];

        public static Func<object, T> Getter(SceneMember member) => For(member.Info).Get;

        public static Action<object, T> Setter(SceneMember member) => For(member.Info).Set;

        private static (Func<object, T> Get, Action<object, T> Set) For(MemberInfo info)
        {
            lock (_known)
            {
                if (!_known.TryGetValue(info, out (Func<object, T> Get, Action<object, T> Set) access))
                    _known[info] = access = (MakeGetter(info), MakeSetter(info));
                return access;
            }
        }

        private static Func<object, T> MakeGetter(MemberInfo info)
        {
            var method = new DynamicMethod("", typeof(T), [typeof(object)], typeof(SceneMotion).Module, true);
            ILGenerator code = method.GetILGenerator();
            code.Emit(OpCodes.Ldarg_0);
            code.Emit(OpCodes.Castclass, info.DeclaringType!);
            if (info is FieldInfo field)
                code.Emit(OpCodes.Ldfld, field);
            else
                code.Emit(OpCodes.Callvirt, ((PropertyInfo)info).GetMethod!);
            code.Emit(OpCodes.Ret);
            return method.CreateDelegate<Func<object, T>>();
        }

        private static Action<object, T> MakeSetter(MemberInfo info)
        {
            var method = new DynamicMethod("", null, [typeof(object), typeof(T)], typeof(SceneMotion).Module, true);
            ILGenerator code = method.GetILGenerator();
            code.Emit(OpCodes.Ldarg_0);
            code.Emit(OpCodes.Castclass, info.DeclaringType!);
            code.Emit(OpCodes.Ldarg_1);
            if (info is FieldInfo field)
                code.Emit(OpCodes.Stfld, field);
            else
                code.Emit(OpCodes.Callvirt, ((PropertyInfo)info).SetMethod!);
            code.Emit(OpCodes.Ret);
            return method.CreateDelegate<Action<object, T>>();
        }
    }
}
