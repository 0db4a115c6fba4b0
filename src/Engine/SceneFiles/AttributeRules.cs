using System.Reflection;

namespace Engine.SceneFiles;

/// <summary>
/// Checks values by the attributes of their members and parameters: ids, texts, pictures, sounds and clips must exist, and each flag that is tested must also
/// be written.
/// </summary>
/// <param name="known">What the scene can use. Null if that isn't known, and isn't checked.</param>
/// <param name="sharedKeys">Keys of the texts that all scenes share.</param>
internal sealed class AttributeRules(SceneModel scene, IKnownNames? known, IReadOnlyCollection<string> sharedKeys, Mistakes mistakes)
{
    private readonly Dictionary<Type, HashSet<string>> _ids = [];
    private readonly List<(string Flag, Spot Spot)> _testedFlags = [];

    public void Check()
    {
        foreach (SceneObject item in scene.Objects)
            item.Components.ForEach(component => Visit(component, CollectIds));
        foreach (SceneObject item in scene.Objects)
            item.Components.ForEach(component => Visit(component, CheckThing));

        if (known?.Of(NameKind.WrittenFlag) is not { } writtenByCode)
            return;
        HashSet<string> all = [.. scene.WrittenFlags, .. writtenByCode];
        foreach ((string flag, Spot spot) in _testedFlags.Where(tested => !all.Contains(tested.Flag)))
            mistakes.Unknown(spot, $"nothing ever writes the flag {flag}", flag, all);
    }

    private static void Visit(SceneThing thing, Action<SceneThing> visit)
    {
        visit(thing);
        foreach (SceneValue value in thing.Values.Values)
        {
            foreach (SceneValue item in value.IsList(out List<SceneValue>? list) ? list : [value])
            {
                if (item.Content is SceneThing inner and not SceneComponent and not SceneObject)
                    Visit(inner, visit);
            }
        }
    }

    private void CollectIds(SceneThing thing)
    {
        foreach ((SceneMember member, SceneValue value) in thing.Values)
        {
            if (member.Info.FindAttribute<IdAttribute>() == null)
                continue;
            for (Type? type = thing.Type.Type; type != null && type != typeof(object); type = type.BaseType)
            {
                if (!_ids.TryGetValue(type, out HashSet<string>? ids))
                    _ids[type] = ids = [];
                ids.Add(value.Content.ToString()!);
            }
        }
    }

    private void CheckThing(SceneThing thing)
    {
        foreach ((SceneMember member, SceneValue value) in thing.Values)
        {
            CheckDuplicateIds(value);
            CheckAttributes(member.Info, value, thing);
            foreach (SceneValue item in value.IsList(out List<SceneValue>? list) ? list : [value])
            {
                if (item.Content is CallOf { Constant: { } constant } call && call.Method.ValueAttributes is { } attributes)
                    CheckAttributes(attributes, constant, call.Target);
            }
        }
    }

    /// <summary>If the value is a list of records, reports those that have the same id as another.</summary>
    private void CheckDuplicateIds(SceneValue value)
    {
        if (!value.IsList(out List<SceneValue>? list))
            return;
        var seen = new Dictionary<object, Spot>();
        foreach (SceneThing record in list.Select(item => item.Content).OfType<SceneThing>())
        {
            SceneValue? id = record is SceneComponent or SceneObject
                ? null
                : record.Values.FirstOrDefault(pair => pair.Key.Info.FindAttribute<IdAttribute>() != null).Value;
            if (id?.Content != null && !seen.TryAdd(id.Content, id.Spot))
                mistakes.Add(id.Spot, $"{record.Type.Name} {id.Content} is there already, at {seen[id.Content]}");
        }
    }

    private void CheckAttributes(ICustomAttributeProvider attributes, SceneValue value, SceneThing thing)
    {
        foreach (object attribute in attributes.ReadAttributes())
        {
            foreach (SceneValue item in value.IsList(out List<SceneValue>? list) ? list : [value])
            {
                if (item.Content?.ToString() is { Length: > 0 } name)
                    CheckAttribute(attribute, name, item.Spot, thing);
            }
        }
    }

    private void CheckAttribute(object attribute, string name, Spot spot, SceneThing thing)
    {
        switch (attribute)
        {
            case IdOfAttribute { Types: var types }:
                HashSet<string> ids = [.. types.SelectMany(type => _ids.GetValueOrDefault(type, []))];
                if (!ids.Contains(name))
                    mistakes.Unknown(spot, $"no {types[0].Name} has the id {name}", name, ids);
                break;
            case TextKeyAttribute:
                CheckKnown(NameKind.TextKey, name, spot, [.. scene.Texts.Keys, .. sharedKeys]);
                break;
            case PictureNameAttribute:
                CheckKnown(NameKind.Picture, name, spot, []);
                break;
            case SoundNameAttribute:
                CheckKnown(NameKind.Sound, name, spot, []);
                break;
            case ClipNameAttribute:
                CheckClip(name, spot, thing);
                break;
            case FlagAttribute { Use: FlagUse.Written }:
                scene.WrittenFlags.Add(name);
                break;
            case FlagAttribute:
                _testedFlags.Add((name, spot));
                break;
        }
    }

    private void CheckKnown(NameKind kind, string name, Spot spot, IReadOnlyCollection<string> own)
    {
        if (known?.Of(kind) is { } names && !names.Contains(name) && !own.Contains(name))
            known.AddMissing(mistakes, kind, name, spot, names.Concat(own));
    }

    private void CheckClip(string name, Spot spot, SceneThing thing)
    {
        SceneComponent? animator = thing.Owner.Components.Find(component => component.Type.Type == typeof(Animator));
        string[] clips = animator == null ? [] : [.. ValueBinder.ClipNames(animator), .. ValueBinder.ClipNames(animator, "trigger")];
        if (!clips.Contains(name))
            mistakes.Unknown(spot, $"{thing.Owner} has no clip {name}", name, clips);
    }
}
