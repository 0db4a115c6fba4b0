namespace Engine.SceneFiles;

/// <summary>
/// A value as it is written for a member. <see cref="ValueBinder"/> reads it once all objects of the scene are known, because it may name some of them.
/// </summary>
/// <param name="Adds">Whether the value is written with <c>+=</c>, and so adds to a list or an event.</param>
/// <param name="Scope">The file or template in which the value is written. It decides which objects are meant by names in the value.</param>
internal sealed record Assignment(SceneThing Thing, SceneMember Member, string Text, bool Adds, Spot Spot, Scope Scope);

/// <summary>Makes the tree of objects from the lines of a scene's files, templates included.</summary>
internal sealed partial class TreeBuilder(SceneModel scene, SceneTypes types, IReadOnlyDictionary<string, SceneSource> templates, Mistakes mistakes)
{
    private readonly NameFinder _names = new(scene);
    private readonly HashSet<string> _namespaces = ["Engine"];
    private readonly List<(SceneObject? From, SceneLine Line, Scope Scope)> _deferred = [];

    public List<Assignment> Assignments { get; } = [];
    public Mistakes Mistakes => mistakes;

    public void Build(IReadOnlyList<SceneSource> sources)
    {
        foreach (SceneSource source in sources)
            ReadUsings(source);
        foreach (SceneSource source in sources)
            ReadLines(new Target(null), source.Lines, new Scope(source));
        ReadDeferred();
    }

    /// <summary>What the values on lines of a scene file are set on: an object and one of its components, or a record.</summary>
    /// <param name="item">The object to which the lines belong; null for a record, and at the top of a file.</param>
    /// <param name="current">The component that was named last, or the record; null if there is none.</param>
    private sealed class Target(SceneObject? item, SceneThing? current = null)
    {
        public SceneObject? Object => item;
        public SceneThing? Current { get; set; } = current;

        /// <summary>
        /// Whether the component that was named last doesn't exist. That was reported already, so the values that follow it aren't reported as well.
        /// </summary>
        public bool IsUnknown { get; set; }

        /// <summary>
        /// Names of the parameters of the template that this object has used last; empty if it has used none. A message about an unknown name proposes them,
        /// too.
        /// </summary>
        public IEnumerable<string> TemplateNames { get; set; } = [];

        /// <summary>Where the member that a value names is searched: first in <see cref="Current"/>, then in the object, then in all its components.</summary>
        public IEnumerable<SceneThing> Owners
        {
            get
            {
                if (Current != null)
                    yield return Current;
                if (item == null)
                    yield break;
                yield return item;
                foreach (SceneComponent component in item.Components)
                    yield return component;
            }
        }
    }

    private void ReadUsings(SceneSource source)
    {
        foreach (SceneLine line in source.Lines.Where(line => line.Words[0].Text == "using"))
            _namespaces.UnionWith(line.Words.Skip(1).Select(word => word.Text));
    }

    private void ReadLines(Target at, List<SceneLine> lines, Scope scope)
    {
        foreach (SceneLine line in lines)
        {
            Word[] words = scope.Words(line, mistakes);
            string first = words[0].Text;
            if (first.Length > 1 && first.EndsWith(':'))
                ReadObject(at.Object, line, words, scope);
            else if (first == "each")
                ReadObjects(at.Object, line, words, scope);
            else if (first == "in" && words.Length > 1)
                ReadOrDefer(at.Object, line, words, scope);
            else if (first == "texts" && words.Length == 1)
                scope.Source.ReadTexts(line.Lines, scene.Texts, mistakes);
            else if (at.Object == null)
                ReadOther(line, words, scope);
            else if (first == "clip" && words.Length > 1 && words[1].Text is not ("=" or "+="))
                ReadClip(at, line, words, scope);
            else if (!ReadField(at, line, words, scope))
                ReadComponents(at, line, words, scope);
        }
    }

    private void ReadOther(SceneLine line, Word[] words, Scope scope)
    {
        if (words[0].Text != "using")
            mistakes.Add(scope.Spot(line, words[0]), $"'{words[0].Text}' belongs to no object; expected 'Name:', 'in', 'each', 'texts' or 'using'{scope.Use}");
    }

    private void ReadObject(SceneObject? parent, SceneLine line, Word[] words, Scope scope)
    {
        string name = Words.Unquote(words[0].Text[..^1]);
        var target = new Target(AddObject(name, parent, scope.Spot(line, words[0]), scope));
        ReadItems(target, Items(line, words.AsSpan(1), scope), scope);
        ReadLines(target, line.Lines, scope);
    }

    private void ReadComponents(Target at, SceneLine line, Word[] words, Scope scope)
    {
        ReadItems(at, Items(line, words, scope), scope);
        ReadLines(new Target(at.Object, at.Current) { IsUnknown = at.IsUnknown }, line.Lines, scope);
    }

    private SceneObject AddObject(string name, SceneObject? parent, Spot spot, Scope scope)
    {
        if ((parent?.Children ?? scene.Roots).Find(other => other.Name == name) is { } same)
            mistakes.Add(spot, $"there is a {name} here already, from {same.Spot}; 'in {name}' goes on with it{scope.Use}");
        var item = new SceneObject(name, parent, spot);
        scene.Add(item);
        return item;
    }

    /// <summary>Reads the components, templates and values of a line, in their order. Values for parameters of these templates set no member.</summary>
    /// <param name="firstOfTable">
    /// Index of the first item that stands in a row of a table. From there on, values aren't for the component that was named last, but for any that has such a
    /// member.
    /// </param>
    private void ReadItems(Target at, List<Item> items, Scope scope, int firstOfTable = int.MaxValue)
    {
        HashSet<string>? parameterNames = null;
        foreach (Item item in items)
        {
            if (item.IsBare && templates.TryGetValue(item.Name, out SceneSource? template))
                (parameterNames ??= []).UnionWith(template.Parameters.Select(parameter => parameter.Name));
        }

        if (items.Find(item => item is { IsBare: true, Name: "=" or "+=" }) is { Name: { } sign } equals)
        {
            mistakes.Add(equals.NameSpot, $"'Field {sign} …' takes a line of its own, below; in a line with others write 'Field=…'{scope.Use}");
            return;
        }

        for (int i = 0; i < items.Count; i++)
        {
            Item item = items[i];
            if (i == firstOfTable)
                at.Current = null;
            if (!item.IsBare)
            {
                if (parameterNames?.Contains(item.Name) != true)
                    Assign(at, item, scope);
            }
            else if (item.Name == "wire")
            {
                Wire(at, item, scope);
            }
            else if (templates.TryGetValue(item.Name, out SceneSource? template))
            {
                Use(template, at, item, items, scope);
            }
            else
            {
                AddComponent(at, item, scope);
            }
        }
    }

    private void AddComponent(Target at, Item item, Scope scope)
    {
        IReadOnlyList<Type> found = types.Find(item.Name, _namespaces);
        if (found.Count != 1)
        {
            if (found.Count == 0)
            {
                mistakes.Unknown(item.NameSpot, $"there is no component or template {item.Name}{scope.Use}", item.Name, types.Names.Concat(templates.Keys));
            }
            else
            {
                string all = string.Join(" or ", found.Select(type => type.FullName));
                mistakes.Add(item.NameSpot, $"{item.Name} can be {all}: write it in full, or its namespace after 'using'");
            }

            (at.Current, at.IsUnknown) = (null, true);
            return;
        }

        SceneComponent? component = at.Object!.Components.Find(component => component.Type.Type == found[0]);
        if (component == null)
            scene.Add(component = new SceneComponent(SceneType.Of(found[0]), at.Object, item.NameSpot));
        (at.Current, at.IsUnknown) = (component, false);
    }

    private void Wire(Target at, Item item, Scope scope)
    {
        if (at.Current is SceneComponent component)
            component.WireScope = scope;
        else
            mistakes.Add(item.NameSpot, $"'wire' stands behind the component whose references it fills{scope.Use}");
    }

    private void Use(SceneSource template, Target at, Item item, List<Item> items, Scope scope)
    {
        if (scope.IsWithin(template))
        {
            mistakes.Add(item.NameSpot, $"the template {item.Name} is used within itself");
            return;
        }

        var values = new Dictionary<string, string>();
        foreach ((string name, string? standard) in template.Parameters)
        {
            Item given = items.FindLast(other => other.Name == name && !other.IsBare);
            if ((given.Value ?? standard) is { } value)
                values[name] = value;
            else
                mistakes.Add(item.NameSpot, $"{item.Name} needs {name}=…{scope.Use}");
            values.TryAdd(name, "");
        }

        at.Object!.IsFromTemplate = true;
        ReadLines(new Target(at.Object), template.Lines, new Scope(template, scope, values, item.NameSpot));
        (at.Current, at.TemplateNames) = (null, values.Keys);
    }

    /// <summary>
    /// Reads <c>in NAME …</c>, which adds values, components and children to an existing object. If that object isn't there yet, or the line stands at the
    /// top of a file, it is read after all files.
    /// </summary>
    /// <param name="from">The object below which the line stands; null at the top of a file.</param>
    private void ReadOrDefer(SceneObject? from, SceneLine line, Word[] words, Scope scope)
    {
        if (from == null || !ReadIn(from, line, words, scope))
            _deferred.Add((from, line, scope));
    }

    private void ReadDeferred()
    {
        int before;
        do
        {
            before = _deferred.Count;
            (SceneObject? From, SceneLine Line, Scope Scope)[] deferred = [.. _deferred];
            _deferred.Clear();
            foreach ((SceneObject? from, SceneLine line, Scope scope) in deferred)
            {
                if (!ReadIn(from, line, scope.Words(line, mistakes), scope))
                    _deferred.Add((from, line, scope));
            }
        }
        while (_deferred.Count > 0 && _deferred.Count != before);

        foreach ((_, SceneLine line, Scope scope) in _deferred)
            mistakes.Unknown(scope.Spot(line, line.Words[1]), $"there is no object {line.Words[1].Text}{scope.Use}", line.Words[1].Text, _names.Choices);
    }

    private bool ReadIn(SceneObject? from, SceneLine line, Word[] words, Scope scope)
    {
        IReadOnlyList<SceneThing> found = _names.Find(words[1].Text, from, scope.Source);
        if (found.Count == 0)
            return false;
        if (found.Count > 1)
        {
            mistakes.Add(scope.Spot(line, words[1]), $"{words[1].Text} can be {DescribeChoices(found)}: write more of the path{scope.Use}");
            return true;
        }

        var target = new Target(found[0].Owner, found[0] as SceneComponent);
        ReadItems(target, Items(line, words.AsSpan(2), scope), scope);
        ReadLines(target, line.Lines, scope);
        return true;
    }

    private static List<Item> Items(SceneLine line, ReadOnlySpan<Word> words, Scope scope)
    {
        var items = new List<Item>(words.Length);
        foreach (Word word in words)
            items.Add(Item.Read(word, scope.Spot(line, word)));
        return items;
    }

    internal static string DescribeChoices(IReadOnlyList<SceneThing> things) =>
        string.Join(", ", things.Take(3).Select(thing => thing.Owner)) + (things.Count > 3 ? $" and {things.Count - 3} more" : "");
}
