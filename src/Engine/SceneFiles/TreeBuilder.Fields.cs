namespace Engine.SceneFiles;

// Reads the lines that give values to members, and long texts.
internal sealed partial class TreeBuilder
{
    public void Set(SceneThing thing, string member, string value, Spot spot, Scope scope) =>
        Assign(new Target(null, thing), new Item(member, spot, value, spot), scope);

    public SceneThing AddRecord(SceneThing thing, string list, Spot spot)
    {
        if (thing.Type.Find(list) is { Element: { } element } member)
            return AddRecord(thing, member, element, spot);
        mistakes.Unknown(spot, $"{thing.Type.Name} has no list {list}", list, thing.Type.Members.Select(known => known.Name));
        return new SceneThing(SceneType.Of(typeof(object)), thing.Owner, spot);
    }

    public void AddText(string key, string text, Spot spot) => SceneSource.AddText(key, text, spot, scene.Texts, mistakes);

    private void Assign(Target at, Item item, Scope scope, bool adds = false)
    {
        if (FindMember(at, item, scope) is { } found)
            Assignments.Add(new Assignment(found.Thing, found.Member, item.Value!, adds, item.ValueSpot, scope));
    }

    /// <summary>
    /// Finds the member that a name means. If there is none, reports a mistake and returns null. Dots lead into records: <c>InteractionState.objectsToShow</c>.
    /// </summary>
    private (SceneThing Thing, SceneMember Member)? FindMember(Target at, Item item, Scope scope)
    {
        string[] names = item.Name.Split('.');
        SceneThing? thing = at.Owners.FirstOrDefault(owner => owner.Type.Find(names[0]) != null);
        for (int i = 0; ; i++)
        {
            if (thing?.Type.Find(names[i]) is not { } member)
            {
                SceneThing[] owners = thing == null ? [.. at.Owners.Distinct()] : [thing];
                string whose = (thing ?? at.Current)?.Type.Name ?? at.Object!.ToString();
                IEnumerable<string> known = owners.SelectMany(owner => owner.Type.Members).Select(member => member.Name).Concat(at.TemplateNames);
                if (!at.IsUnknown || thing != null)
                    mistakes.Unknown(item.NameSpot, $"{whose} has no {names[i]}{scope.Use}", names[i], known);
                return null;
            }

            if (i == names.Length - 1)
                return (thing, member);
            if (!member.IsRecord)
            {
                mistakes.Add(item.NameSpot, $"{names[i]} is {ValueNames.Of(member.Type)}, so it has no {names[i + 1]}{scope.Use}");
                return null;
            }

            thing = thing.Record(member, item.NameSpot);
        }
    }

    /// <summary>
    /// Reads <c>Field = …</c>, <c>Field += …</c>, <c>Field |</c> with a long text below, or <c>List [columns]</c> with rows below. Returns false if the line is
    /// none of these.
    /// </summary>
    /// <param name="words">The line's words, in which parameters of a template are replaced by their values.</param>
    private bool ReadField(Target at, SceneLine line, Word[] words, Scope scope)
    {
        if (words.Length < 2)
            return false;
        var name = new Item(words[0].Text, scope.Spot(line, words[0]), "", scope.Spot(line, words[1]));
        switch (words[1].Text)
        {
            case "=" or "+=":
                Item value = words.Length > 2 ? name with { Value = words[2].Text, ValueSpot = scope.Spot(line, words[2]) } : name;
                Assign(at, value, scope, words[1].Text == "+=");
                RefuseLines(line, scope);
                return true;
            case "|":
                ReadText(at, name, line, scope);
                return true;
            case "[":
                ReadRecords(at, line, words, scope);
                return true;
            default:
                return false;
        }
    }

    private void RefuseLines(SceneLine line, Scope scope)
    {
        if (line.Lines is [{ } deeper, ..])
            mistakes.Add(scope.Spot(deeper, deeper.Words[0]), $"nothing can lie within {line.Words[0].Text}: it is a value");
    }

    private void ReadText(Target at, Item name, SceneLine line, Scope scope)
    {
        if (FindMember(at, name, scope) is not { } found)
            return;
        int edge = line.Lines.Where(part => part.Text != "").Select(part => part.Indent).DefaultIfEmpty(0).Min();
        TextLine[] lines = [.. line.Lines.Select(part =>
            new TextLine(part.Text, Math.Max(0, part.Indent - edge), new Spot(scope.Source.File, part.Number, part.Indent + 1, part.Text.Length)))];

        if (found.Member.Info.FindAttribute<ReadByAttribute>() is { } attribute)
            ReadBy(attribute.Reader, new LongText([.. lines.Where(part => part.Text != "")]), found.Thing, name, scope);
        else
            Assignments.Add(new Assignment(found.Thing, found.Member, Words.Quote(new LongText(lines).ToString()), false, name.NameSpot, scope));
    }

    private void ReadBy(Type reader, LongText text, SceneThing thing, Item name, Scope scope)
    {
        try
        {
            ((ILongTextReader)Activator.CreateInstance(reader)!).Read(text, new RecordWriter(this, thing, scope));
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            mistakes.Add(name.NameSpot, $"{reader.Name} gave up on this text: {e.Message}{scope.Use}");
        }
    }
}
