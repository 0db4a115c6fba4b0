namespace Engine.SceneFiles;

// Reads calls such as Bell.Ring(3), and movements such as Doors.at=0,3.5.
internal sealed partial class ValueBinder
{
    // Among overloads, a number goes to the one whose type comes first here.
    private static readonly Type[] _numberTypes = [typeof(int), typeof(long), typeof(float), typeof(double), typeof(short), typeof(byte)];

    private void AddCalls(List<SceneValue> list, Type eventType, Assignment written)
    {
        if (written.Text == "")
            return;
        foreach ((string part, int at) in Words.SplitList(written.Text, ','))
        {
            Assignment one = written with { Spot = Within(written.Spot, at, part) };
            if (FindCall(part, eventType, one) is { } call)
                list.Add(new SceneValue(call, one.Spot));
        }
    }

    /// <summary>Reads a call, such as <c>Bell.Ring(3)</c>. If it is wrong, adds a mistake and returns null.</summary>
    /// <param name="eventType">
    /// Type of the value that the event has for its calls, or <see cref="Nothing"/>. A call without brackets gets that value, if its method can take it.
    /// </param>
    private CallOf? FindCall(string text, Type eventType, Assignment written)
    {
        int open = Words.IndexOf(text, '(');
        string path = open < 0 ? text : text[..open];
        string? constant = open < 0 ? null : text[(open + 1)..].TrimEnd(')').Trim();
        if (open >= 0 && !text.EndsWith(')'))
        {
            AddMistake(written, "expected ')' at the end");
            return null;
        }

        if (constant == "")
            (constant, eventType) = (null, typeof(Nothing));
        if (FindTarget(path, written) is not { } target)
            return null;

        SceneThing[] owners = [.. MemberOwners(target.Thing).Where(owner => owner.Type.Methods(target.Member).Any())];
        Assignment there = written with { Spot = Within(written.Spot, path.Length - target.Member.Length, target.Member) };
        if (owners.Length == 0)
        {
            string whose = target.Thing is SceneComponent ? target.Thing.Type.Name : target.Thing.Owner.ToString();
            mistakes.Unknown(there.Spot, $"{whose} has no method {target.Member}{written.Scope.Use}", target.Member,
                MemberOwners(target.Thing).SelectMany(owner => owner.Type.MethodNames).Concat(path == target.Member ? _names.Choices : []));
            return null;
        }

        if (owners.Length > 1 && owners[1] is SceneComponent)
        {
            string both = string.Join(" and ", owners.Select(owner => owner.Type.Name));
            AddMistake(there, $"{both} both have {target.Member}: write {target.Thing.Owner.Name}.{owners[0].Type.Name}.{target.Member}");
            return null;
        }

        SceneMethod[] forms = [.. owners[0].Type.Methods(target.Member)];
        return constant == null
            ? WithoutConstant(owners[0], forms, eventType, there)
            : WithConstant(owners[0], forms, constant, there with { Spot = Within(written.Spot, open + 1, constant) });
    }

    private CallOf? WithoutConstant(SceneThing target, SceneMethod[] forms, Type eventType, Assignment written)
    {
        if (eventType != typeof(Nothing) && Array.Find(forms, form => form.Takes?.IsAssignableFrom(eventType) == true) is { } passing)
            return new CallOf(target, passing, true, null);
        if (Array.Find(forms, form => !form.NeedsValue) is { } plain)
            return new CallOf(target, plain, false, null);
        AddMistake(written, $"{target.Type.Name} has only {string.Join(" and ", forms.Select(form => form.ToString()))}: a value is missing");
        return null;
    }

    private CallOf? WithConstant(SceneThing target, SceneMethod[] forms, string text, Assignment written)
    {
        SceneMethod[] fitting = [.. forms.Where(form => form.Takes != null && Fits(form.Takes, text)).OrderBy(form => Array.IndexOf(_numberTypes, form.Takes))];
        if (fitting.Length == 0 && Array.Find(forms, form => form.Takes is { } taken && RecordNames.IsName(form.ValueAttributes, taken, text)) is { } named)
            return IdOf(named.ValueAttributes, named.Takes!, text, written) is { } id ? WithConstant(target, [named], id, written) : null;
        if (fitting.Length == 0)
        {
            AddMistake(written, $"{string.Join(" and ", forms.Select(form => form.ToString()))} can't be given {text}");
            return null;
        }

        Type type = fitting[0].Takes!;
        string plain = IsNumber(type) && text.EndsWith('f') ? text[..^1] : text;
        return Read(type, plain, written) is { } value ? new CallOf(target, fitting[0], false, value) : null;
    }

    /// <summary>
    /// Whether an argument, as it is written, can be of a type: quotes mean a text, <c>yes</c> a bool, <c>3</c> any number, <c>3f</c> a float. Any other word
    /// is a name, such as that of an object, a picture or an enum's value.
    /// </summary>
    private static bool Fits(Type type, string text)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (text[0] == '"')
            return type == typeof(string) || type == typeof(SoundClip) || type == typeof(Art);
        if (type == typeof(bool) || type == typeof(string))
            return type == typeof(bool) && text is "yes" or "no";
        if (SceneType.IsRecord(type))
            return false; // Records can't be written in one word.
        if (!IsNumber(type))
            return !char.IsDigit(text[0]) && Literals.Read(typeof(float), text) == null || Literals.Read(type, text) != null;
        return text.EndsWith('f') ? type == typeof(float) && Literals.Read(type, text[..^1]) != null : Literals.Read(type, text) != null;
    }

    private static bool IsNumber(Type type) => Array.IndexOf(_numberTypes, type) >= 0;

    private MoveOf? FindMove(string text, Assignment written)
    {
        // '+hidden' and '-Lamp.isLit' are short for '=yes' and '=no'.
        int equals = Words.IndexOf(text, '=');
        string path = equals < 0 ? text[1..] : text[..equals];
        string value = equals >= 0 ? text[(equals + 1)..] : text[0] == '+' ? "yes" : "no";
        if (FindTarget(path, written) is not { } target)
            return null;

        SceneThing[] candidates = [.. MemberOwners(target.Thing).OrderBy(owner => owner is SceneComponent)];
        SceneThing? owner = Array.Find(candidates, owner => owner.Type.Find(target.Member) is { CanSet: true });
        if (owner == null)
        {
            mistakes.Unknown(written.Spot, $"{target.Thing.Owner} has no {target.Member}{written.Scope.Use}", target.Member,
                candidates.SelectMany(owner => owner.Type.Members).Select(known => known.Name));
            return null;
        }

        SceneMember member = owner.Type.Find(target.Member)!;
        return Read(member.Type, value, written with { Member = member, Spot = Within(written.Spot, text.Length - value.Length, value) }) is { } to
            ? new MoveOf(owner, member, to)
            : null;
    }

    /// <summary>
    /// Splits a path into a thing and the name of its member: <c>Bell.Ring</c>, <c>Bell.Animator.Play</c>, or <c>Ring</c> for the object that has the line. If
    /// there is no such thing, adds a mistake and returns null. The member isn't checked.
    /// </summary>
    private (SceneThing Thing, string Member)? FindTarget(string path, Assignment written)
    {
        int dot = Words.LastIndexOf(path, '.');
        string member = path[(dot + 1)..], whose = dot < 0 ? "." : path[..dot];
        int typeDot = Words.LastIndexOf(whose, '.');
        string type = whose[(typeDot + 1)..];
        if (typeDot > 0)
            whose = whose[..typeDot];
        if (FindOne(whose, written with { Spot = Within(written.Spot, 0, whose) }) is not { } thing)
            return null;
        if (typeDot <= 0)
            return (thing, member);
        if (thing.Owner.Components.Find(component => component.Type.Name == type) is { } component)
            return (component, member);
        mistakes.Unknown(written.Spot, $"{thing.Owner} has no {type}{written.Scope.Use}", type,
            thing.Owner.Components.Select(component => component.Type.Name));
        return null;
    }

    /// <summary>
    /// Where a member is searched that a scene file calls, as in <c>Bell.Ring</c>, or changes, as in <c>Doors.at=0,3.5</c>. For a component, only in itself;
    /// for an object, in all its components and then in the object itself.
    /// </summary>
    private static IEnumerable<SceneThing> MemberOwners(SceneThing thing) => thing is SceneComponent
        ? [thing]
        : thing.Owner.Components.Append<SceneThing>(thing.Owner);
}
