using System.Numerics;
using System.Reflection;
using SkiaSharp;

namespace Engine.SceneFiles;

/// <summary>
/// Builds a scene from its pack, the binary form that players get. Packs are also downloaded, so nothing but components and records of
/// the engine and the game can be made, and a pack that names something unknown is refused.
/// </summary>
internal sealed class PackReader
{
    private readonly SceneTypes _types;
    private readonly Assets? _assets;
    private readonly BinaryReader _reader;
    private readonly string[] _names;
    private readonly List<object> _things = [];

    private PackReader(byte[] pack, SceneTypes types, Assets? assets)
    {
        (_types, _assets) = (types, assets);
        _reader = new BinaryReader(new MemoryStream(pack, false));
        if (pack.Length < 4 || _reader.ReadUInt32() != PackWriter.MagicNumber)
            throw new InvalidDataException("this is no scene, or one for another version");
        _names = new string[Count()];
        for (int i = 0; i < _names.Length; i++)
            _names[i] = _reader.ReadString();
    }

    public List<Node> Roots { get; } = [];

    /// <summary>All objects, components and records that were made, in the order of the pack.</summary>
    public List<object> Made { get; } = [];

    /// <param name="assets">Null if the scene is only checked: it then has no pictures and sounds.</param>
    /// <exception cref="InvalidDataException">The pack is damaged, or doesn't fit this version.</exception>
    public static PackReader Read(byte[] pack, SceneTypes types, Assets? assets)
    {
        try
        {
            var reader = new PackReader(pack, types, assets);
            reader.ReadScene();
            return reader;
        }
        catch (Exception e) when (e is IOException or ArgumentException or FormatException or InvalidCastException
            or TargetException or IndexOutOfRangeException or OverflowException)
        {
            throw new InvalidDataException($"the scene can't be read: {e.Message}", e);
        }
    }

    private void ReadScene()
    {
        ReadTree(null, 0);
        Node[] nodes = [.. _things.OfType<Node>()];
        var unplaced = new HashSet<Node>();
        foreach (Node node in nodes)
        {
            if (!ReadValues(node, SceneType.OfNode).Contains("at"))
                unplaced.Add(node);
        }

        for (int left = _things.Count - nodes.Length; left > 0; left--)
        {
            var component = (Component)_things[_reader.Read7BitEncodedInt()];
            ReadValues(component, SceneType.Of(component.GetType()));

            // Without a position of its own, a part that was cut from a picture lies where it was in there.
            if (component is Picture { Art.Place: { } place } && unplaced.Contains(component.Node))
                component.Node.Position = place;
        }
    }

    private void ReadTree(Node? parent, int depth)
    {
        if (depth > 200)
            throw new InvalidDataException("objects lie too deep");
        for (int left = Count(); left > 0; left--)
        {
            var node = new Node(Name());
            _things.Add(node);
            if (parent == null)
                Roots.Add(node);
            else
                parent.Add(node);
            for (int components = Count(); components > 0; components--)
            {
                string type = Name();
                Type known = _types.FindFull(type) ?? throw Missing($"component {type}");
                _things.Add(node.Add((Component)Activator.CreateInstance(known)!));
            }

            ReadTree(node, depth + 1);
        }
    }

    private HashSet<string> ReadValues(object of, SceneType type)
    {
        Made.Add(of);
        var written = new HashSet<string>();
        for (int left = Count(); left > 0; left--)
        {
            string name = Name();
            SceneMember member = type.Find(name) ?? throw Missing($"{type.Name}.{name}");
            written.Add(name);
            ReadMember(of, member);
        }

        return written;
    }

    private void ReadMember(object of, SceneMember member)
    {
        var kind = (PackKind)_reader.ReadByte();
        if (kind == PackKind.List && member.EventValue != null)
            ReadEvent(of, member);
        else if (kind == PackKind.List && member.Element is { } element)
            member.SetList(of, ReadList(element));
        else if (kind == PackKind.Record && member.IsRecord && !member.Type.IsValueType && member.Get(of) is { } record)
            ReadValues(record, SceneType.Of(member.Type));
        else
            member.Set(of, ReadValue(kind, member.Type));
    }

    private void ReadEvent(object of, SceneMember member)
    {
        if (member.Get(of) is not ISceneEvent raised)
            member.Set(of, raised = (ISceneEvent)Activator.CreateInstance(member.Type)!);
        foreach (object? call in ReadList(typeof(SceneCall)))
            raised.AddAuthored((SceneCall)call!);
    }

    private object?[] ReadList(Type element)
    {
        object?[] items = new object?[Count()];
        for (int i = 0; i < items.Length; i++)
            items[i] = ReadValue((PackKind)_reader.ReadByte(), element);
        return items;
    }

    private object? ReadValue(PackKind kind, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        switch (kind)
        {
            case PackKind.False or PackKind.True:
                return kind == PackKind.True;
            case PackKind.Integer:
                return Convert.ChangeType(_reader.Read7BitEncodedInt64(), type, System.Globalization.CultureInfo.InvariantCulture);
            case PackKind.Float:
                return _reader.ReadSingle();
            case PackKind.Double:
                return _reader.ReadDouble();
            case PackKind.Text:
                return ReadText(Name(), type);
            case PackKind.Vector2:
                return new Vector2(_reader.ReadSingle(), _reader.ReadSingle());
            case PackKind.Vector3:
                return new Vector3(_reader.ReadSingle(), _reader.ReadSingle(), _reader.ReadSingle());
            case PackKind.Colour:
                return new SKColor(_reader.ReadUInt32());
            case PackKind.Reference:
                return Thing();
            case PackKind.Record when SceneType.IsRecord(type) || type == typeof(AnimationClip):
                object record = Activator.CreateInstance(type)!;
                ReadValues(record, SceneType.Of(type));
                return record;
            case PackKind.Clip:
                var animator = (Animator)Thing();
                string clip = Name();
                return animator.Clip(clip) ?? throw Missing($"clip {clip}");
            case PackKind.Call or PackKind.CallWithConstant or PackKind.CallWithEvent:
                return ReadCall(kind);
            case PackKind.Move:
                return ReadMove();
            default:
                throw new InvalidDataException($"unknown value {kind}");
        }
    }

    private object? ReadText(string text, Type type)
    {
        if (type.IsEnum)
            return Enum.TryParse(type, text, out object? value) ? value : throw Missing($"{type.Name} {text}");
        if (type == typeof(Art))
            return LogIfMissing(_assets?.FindArt(text), "picture", text);
        return type == typeof(SoundClip) ? LogIfMissing(_assets?.FindSound(text), "sound", text) : text;
    }

    /// <summary>Writes to the log if a picture or sound is missing. That is no error, because the scene can still be played.</summary>
    /// <param name="asset">The picture or sound, which is returned; null if it is missing.</param>
    /// <param name="what">The word for it in the message: picture or sound.</param>
    /// <param name="name">The asset's name; empty if the scene wants none.</param>
    private object? LogIfMissing(object? asset, string what, string name)
    {
        if (asset == null && name != "" && _assets != null)
            Log.Write($"a scene wants the {what} {name}, but there is none");
        return asset;
    }

    private SceneCall ReadCall(PackKind kind)
    {
        object target = Thing();
        string name = Name(), signature = Name();
        SceneMethod method = SceneType.Of(target.GetType()).Methods(name).FirstOrDefault(method => method.Signature == signature)
            ?? throw Missing($"{target.GetType().Name}.{name}({signature})");
        return kind switch
        {
            PackKind.CallWithConstant =>
                new SceneCall(target, method, CallValue.Constant, ReadValue((PackKind)_reader.ReadByte(), method.Takes ?? typeof(string))),
            PackKind.CallWithEvent => new SceneCall(target, method, CallValue.Event),
            _ => new SceneCall(target, method, CallValue.None),
        };
    }

    private SceneMove ReadMove()
    {
        object target = Thing();
        string name = Name();
        SceneMember member = SceneType.Of(target.GetType()).Find(name) ?? throw Missing($"{target.GetType().Name}.{name}");
        return new SceneMove(target, member, ReadValue((PackKind)_reader.ReadByte(), member.Type));
    }

    private object Thing()
    {
        int number = _reader.Read7BitEncodedInt();
        return number >= 0 && number < _things.Count ? _things[number] : throw new InvalidDataException("a reference leads nowhere");
    }

    private string Name() => _names[_reader.Read7BitEncodedInt()];

    /// <summary>Reads how many items follow. Each takes a byte at least, so if fewer bytes are left, the pack is damaged.</summary>
    private int Count()
    {
        int count = _reader.Read7BitEncodedInt();
        return count >= 0 && count <= _reader.BaseStream.Length - _reader.BaseStream.Position ? count : throw new InvalidDataException("the pack is damaged");
    }

    /// <summary>
    /// Makes the exception for a pack that names something unknown. Its inner exception lets <see cref="SceneLoad.IsForOtherVersion"/> tell such a pack from a
    /// damaged one.
    /// </summary>
    private static InvalidDataException Missing(string what) => new($"this version of the game has no {what}", new MissingMemberException());
}
