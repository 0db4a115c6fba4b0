using System.Numerics;
using SkiaSharp;

namespace Engine.SceneFiles;

/// <summary>
/// Writes a checked scene in the binary form that players get: all names once, then the tree of objects, then their values. References are
/// the numbers of objects and components. <see cref="PackReader"/> reads it.
/// </summary>
internal sealed class PackWriter
{
    public const uint MagicNumber = 0x314e4353; // "SCN1"

    private readonly Dictionary<string, int> _names = [];
    private readonly Dictionary<SceneThing, int> _numbers = [];
    private readonly MemoryStream _stream = new();
    private readonly BinaryWriter _body;

    private PackWriter(SceneModel scene)
    {
        _body = new BinaryWriter(_stream);
        WriteTree(scene.Roots);
        SceneObject[] objects = [.. _numbers.Keys.OfType<SceneObject>()];
        foreach (SceneObject item in objects)
            WriteValues(item);

        // Animators first, because other components refer to their clips.
        foreach (SceneComponent component in _numbers.Keys.OfType<SceneComponent>()
            .OrderByDescending(component => component.Type.Type == typeof(Animator)).ToList())
        {
            Number(_numbers[component]);
            WriteValues(component);
        }
    }

    /// <summary>All objects, components and records, in the order in which the reader makes them.</summary>
    private List<SceneThing> Written { get; } = [];

    public static byte[] Write(SceneModel scene) => Write(scene, out _);

    public static byte[] Write(SceneModel scene, out IReadOnlyList<SceneThing> written)
    {
        var writer = new PackWriter(scene);
        written = writer.Written;
        var whole = new MemoryStream();
        using var head = new BinaryWriter(whole);
        head.Write(MagicNumber);
        head.Write7BitEncodedInt(writer._names.Count);
        foreach (string name in writer._names.Keys)
            head.Write(name);
        writer._body.Flush();
        head.Write(writer._stream.GetBuffer(), 0, (int)writer._stream.Length);
        return whole.ToArray();
    }

    private void WriteTree(List<SceneObject> objects)
    {
        Number(objects.Count);
        foreach (SceneObject item in objects)
        {
            _numbers[item] = _numbers.Count;
            Name(item.Name);
            Number(item.Components.Count);
            foreach (SceneComponent component in item.Components)
            {
                _numbers[component] = _numbers.Count;
                Name(component.Type.Type.FullName!);
            }

            WriteTree(item.Children);
        }
    }

    private void WriteValues(SceneThing thing)
    {
        Written.Add(thing);
        Number(thing.Values.Count);
        foreach ((SceneMember member, SceneValue value) in thing.Values)
        {
            Name(member.Name);
            WriteValue(value.Content);
        }
    }

    private void WriteValue(object? content)
    {
        switch (content)
        {
            case SceneObject or SceneComponent:
                Kind(PackKind.Reference);
                Number(_numbers[(SceneThing)content]);
                break;
            case SceneThing record:
                Kind(PackKind.Record);
                WriteValues(record);
                break;
            case List<SceneValue> list:
                Kind(PackKind.List);
                Number(list.Count);
                list.ForEach(item => WriteValue(item.Content));
                break;
            case ClipOf clip:
                Kind(PackKind.Clip);
                Number(_numbers[clip.Animator]);
                Name(clip.Name);
                break;
            case CallOf call:
                Kind(call.PassesEventValue ? PackKind.CallWithEvent : call.Constant != null ? PackKind.CallWithConstant : PackKind.Call);
                Number(_numbers[call.Target]);
                Name(call.Method.Name);
                Name(call.Method.Signature);
                if (call.Constant != null)
                    WriteValue(call.Constant.Content);
                break;
            case MoveOf move:
                Kind(PackKind.Move);
                Number(_numbers[move.Target]);
                Name(move.Member.Name);
                WriteValue(move.To.Content);
                break;
            default:
                WritePlain(content);
                break;
        }
    }

    private void WritePlain(object? content)
    {
        switch (content)
        {
            case bool yes:
                Kind(yes ? PackKind.True : PackKind.False);
                break;
            case string or Enum or ArtName or SoundName:
                Kind(PackKind.Text);
                Name(content switch { ArtName art => art.Name, SoundName sound => sound.Name, _ => content.ToString()! });
                break;
            case float number:
                Kind(PackKind.Float);
                _body.Write(number);
                break;
            case double number:
                Kind(PackKind.Double);
                _body.Write(number);
                break;
            case Vector2 place:
                Kind(PackKind.Vector2);
                _body.Write(place.X);
                _body.Write(place.Y);
                break;
            case Vector3 place:
                Kind(PackKind.Vector3);
                _body.Write(place.X);
                _body.Write(place.Y);
                _body.Write(place.Z);
                break;
            case SKColor colour:
                Kind(PackKind.Colour);
                _body.Write((uint)colour);
                break;
            default:
                Kind(PackKind.Integer);
                _body.Write7BitEncodedInt64(Convert.ToInt64(content, System.Globalization.CultureInfo.InvariantCulture));
                break;
        }
    }

    private void Kind(PackKind kind) => _body.Write((byte)kind);

    private void Number(int number) => _body.Write7BitEncodedInt(number);

    private void Name(string name)
    {
        if (!_names.TryGetValue(name, out int number))
            _names[name] = number = _names.Count;
        Number(number);
    }
}

internal enum PackKind : byte
{
    False,
    True,
    Integer,
    Float,
    Double,
    Text,
    Vector2,
    Vector3,
    Colour,
    Reference,
    Record,
    List,
    Clip,
    Call,
    CallWithConstant,
    CallWithEvent,
    Move,
}
