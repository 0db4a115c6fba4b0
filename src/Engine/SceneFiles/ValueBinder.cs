using System.Numerics;
using System.Reflection;

namespace Engine.SceneFiles;

/// <summary>
/// Converts the values of a scene file, which are texts, to the types of the members for which they are written, and stores them in the scene's model. A text
/// that can't be converted is reported as a mistake.
/// </summary>
internal sealed partial class ValueBinder(SceneModel scene, IKnownNames? known, RecordNames records, Mistakes mistakes)
{
    private readonly NameFinder _names = new(scene, isStrict: true);

    public void Bind(Assignment written)
    {
        (SceneThing thing, SceneMember member) = (written.Thing, written.Member);
        if (member.IsEvent)
        {
            if (!written.Adds || !thing.Values.ContainsKey(member))
                thing.Values[member] = new SceneValue(new List<SceneValue>(), written.Spot);
            AddCalls(thing.List(member, written.Spot), member.EventValue!, written);
        }
        else if (member.Element is { } element)
        {
            if (!written.Adds)
                thing.Values[member] = new SceneValue(new List<SceneValue>(), written.Spot);
            AddItems(thing.List(member, written.Spot), element, written);
        }
        else if (written.Adds)
        {
            AddMistake(written, $"{member.Name} is {ValueNames.Of(member.Type)}: only lists and events can be added to");
        }
        else if (ReadMember(member.Type, written.Text, written) is { } value)
        {
            thing.Values[member] = value;
        }
    }

    private void AddItems(List<SceneValue> list, Type element, Assignment written)
    {
        if (written.Text == "")
            return;
        if (SceneType.IsRecord(element))
        {
            AddMistake(written, $"{written.Member.Name} is a table: write '{written.Member.Name} [columns]' with rows below");
            return;
        }

        // Vectors contain commas, so lists of them have blanks in between.
        bool areVectors = element == typeof(Vector2) || element == typeof(Vector3);
        string text = areVectors ? Words.Unquote(written.Text) : written.Text;
        foreach ((string part, int at) in Words.SplitList(text, areVectors ? ' ' : ','))
        {
            Assignment item = written with { Text = part, Spot = Within(written.Spot, at, part) };
            if (ValueNames.IsReference(element) && part.EndsWith("/*", StringComparison.Ordinal))
                AddPattern(list, element, item);
            else if (ReadMember(element, part, item) is { } value)
                list.Add(value);
        }
    }

    private void AddPattern(List<SceneValue> list, Type element, Assignment written)
    {
        int before = list.Count;
        foreach (SceneThing thing in _names.Find(written.Text, written.Thing.Owner, written.Scope.Source))
        {
            if (thing.As(element) is { } part)
                list.Add(new SceneValue(part, written.Spot));
        }

        if (list.Count == before)
            AddMistake(written, $"nothing that is {ValueNames.Of(element)} lies in {written.Text[..^2]}");
    }

    private SceneValue? ReadMember(Type type, string text, Assignment written) =>
        IdOf(written.Member.Info, type, text, written) is { } plain ? Read(type, plain, written) : null;

    /// <summary>
    /// The id that a text stands for. Where an id is expected, the text can be the name of a record: if not exactly one record has it, that is reported, and
    /// the result is null. All other texts are returned as they are.
    /// </summary>
    private string? IdOf(ICustomAttributeProvider? attributes, Type type, string text, Assignment written)
    {
        if (!RecordNames.IsName(attributes, type, text))
            return text;
        string[] ids = records.Ids(attributes!, text);
        if (ids.Length == 1)
            return ids[0];
        if (ids.Length == 0)
            mistakes.Unknown(written.Spot, $"no {RecordNames.Kind(attributes!)} is called {text}{written.Scope.Use}", text, records.Names(attributes!));
        else
            AddMistake(written, $"{text} can be {string.Join(" or ", ids)}: write the number");
        return null;
    }

    private SceneValue? Read(Type type, string text, Assignment written)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        object? content;
        if (type == typeof(Art))
            content = new ArtName(FindAsset(NameKind.Picture, text, written));
        else if (type == typeof(SoundClip))
            content = new SoundName(FindAsset(NameKind.Sound, text, written));
        else if (type == typeof(string) && KindOf(written.Member.Info) is { } kind)
            content = FindAsset(kind, text, written);
        else if (type == typeof(AnimationClip))
            content = FindClip(text, written);
        else if (type == typeof(SceneCall))
            content = FindCall(text, typeof(Nothing), written);
        else if (type == typeof(SceneMove))
            content = FindMove(text, written);
        else if (ValueNames.IsReference(type))
            content = FindReference(text, type, written);
        else if ((content = Literals.Read(type, text)) == null)
            AddWrongValue(type, text, written);
        return content == null ? null : new SceneValue(content, written.Spot);
    }

    private void AddWrongValue(Type type, string text, Assignment written)
    {
        string[] choices = type.IsEnum ? Enum.GetNames(type) : type == typeof(bool) ? ["yes", "no"] : [];
        if (SceneType.IsRecord(type) && !type.IsEnum)
        {
            string? first = SceneType.Of(type).Members.FirstOrDefault()?.Name;
            AddMistake(written, $"{written.Member.Name} is a record: write its parts, as in {written.Member.Name}.{first}=…");
        }
        else
        {
            mistakes.Unknown(written.Spot, $"expected {ValueNames.Of(type)}, not {text}{written.Scope.Use}", text, choices);
        }
    }

    private SceneThing? FindReference(string text, Type type, Assignment written)
    {
        if (FindOne(text, written, item => item.As(type) != null) is not { } found)
            return null;
        if (found.As(type) is { } part)
            return part;
        string others = string.Join(", ", found.Owner.Components.Select(component => component.Type.Name));
        AddMistake(written, $"{found.Owner} has no {type.Name}{(others == "" ? "" : $", only {others}")}");
        return null;
    }

    private SceneThing? FindOne(string path, Assignment written, Func<SceneObject, bool>? fits = null)
    {
        IReadOnlyList<SceneThing> found = _names.Find(path, written.Thing.Owner, written.Scope.Source, fits);
        if (found.Count == 1)
            return found[0];
        if (found.Count == 0)
            mistakes.Unknown(written.Spot, $"there is no object {path}{written.Scope.Use}", path, _names.Choices);
        else
            AddMistake(written, $"{path} can be {TreeBuilder.DescribeChoices(found)}: write more of the path");
        return null;
    }

    /// <summary>Whether a text member holds the name of a picture or of a sound, as its attribute tells. Null if it holds any other text.</summary>
    private static NameKind? KindOf(MemberInfo member) =>
        member.FindAttribute<PictureNameAttribute>() != null ? NameKind.Picture
        : member.FindAttribute<SoundNameAttribute>() != null ? NameKind.Sound
        : null;

    /// <summary>
    /// Finds a picture or sound by the name that a scene file has for it: first in the scene's own folder, then among those that all scenes share.
    /// </summary>
    /// <returns>The whole name, with its folder. An unknown name is reported, and returned as it is written.</returns>
    private string FindAsset(NameKind kind, string text, Assignment written)
    {
        string name = Words.Unquote(text), own = $"{scene.Folder}/{name}";
        if (name == "" || known?.Of(kind) is not { } names)
            return name;
        if (names.Contains(own))
            return own;
        if (!names.Contains(name))
        {
            known.AddMissing(mistakes, kind, name, written.Spot,
                names.Select(other => other.StartsWith(scene.Folder + "/", StringComparison.Ordinal) ? other[(scene.Folder.Length + 1)..] : other),
                written.Scope.Use);
        }

        return name;
    }

    /// <summary>Finds a clip: <c>Cat/wake</c>, or <c>wake</c> for one of the object itself. If it returns null, it has added a mistake.</summary>
    private ClipOf? FindClip(string text, Assignment written)
    {
        if (written.Thing.Type.Type == typeof(Animator) || written.Thing.Type.Type == typeof(AnimationStep))
        {
            AddMistake(written, $"an animator calls clips by their names: write \"{text[(text.LastIndexOf('/') + 1)..]}\"");
            return null;
        }

        int slash = Words.LastIndexOf(text, '/');
        string name = Words.Unquote(text[(slash + 1)..]);
        if (FindOne(slash < 0 ? "." : text[..slash], written) is not { } target)
            return null;
        if (target.Owner.Components.Find(component => component.Type.Type == typeof(Animator)) is not { } animator)
        {
            AddMistake(written, $"{target.Owner} has no Animator, so it has no clip {name}");
            return null;
        }

        string[] clips = [.. ClipNames(animator)];
        if (!clips.Contains(name))
            mistakes.Unknown(written.Spot, $"{target.Owner} has no clip {name}{written.Scope.Use}", name, clips);
        return new ClipOf(animator, name);
    }

    internal static IEnumerable<string> ClipNames(SceneThing animator, string member = "name") => animator.Value("clips").IsList(out List<SceneValue>? clips)
        ? clips.Select(clip => ((SceneThing)clip.Content).Value(member)?.Content as string ?? "").Where(name => name != "")
        : [];

    private void AddMistake(Assignment written, string text) => mistakes.Add(written.Spot, text + written.Scope.Use);

    private static Spot Within(Spot spot, int at, string part) => spot with { Column = spot.Column + at, Length = part.Length };
}
