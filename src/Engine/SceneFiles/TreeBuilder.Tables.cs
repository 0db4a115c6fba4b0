using System.Globalization;

namespace Engine.SceneFiles;

// Reads tables of objects, tables of records, and clips.
internal sealed partial class TreeBuilder
{
    /// <summary>
    /// Reads a table of objects, such as <c>each Picture Button [at art]</c>. A row below, <c>Door 1,2 hall/door</c>, makes an object with these components,
    /// and sets the members in brackets.
    /// </summary>
    /// <param name="words">All words of the line.</param>
    private void ReadObjects(SceneObject? parent, SceneLine line, Word[] words, Scope scope)
    {
        int columns = Array.FindIndex(words, word => word.Text == "[");
        List<Item> made = Items(line, words.AsSpan(1, (columns < 0 ? words.Length : columns) - 1), scope);
        if ((columns < 0 ? new Header(default, [], []) : ReadHeaders(line, words, columns - 1, scope).FirstOrDefault()) is not { } header)
            return;
        foreach (SceneLine row in line.Lines)
        {
            Word[] cells = scope.Words(row, mistakes);
            var target = new Target(AddObject(Words.Unquote(cells[0].Text.TrimEnd(':')), parent, scope.Spot(row, cells[0]), scope));
            List<Item> items = [.. made, .. header.Row(Items(row, cells.AsSpan(1), scope).ToArray(), mistakes, scope.Use)];
            ReadItems(target, items, scope, made.Count);
            ReadLines(target, row.Lines, scope);
        }
    }

    /// <summary>
    /// Reads a table that begins with <c>List [columns] Inner [columns]</c>. Every row makes a record in the member <c>List</c>, and every more deeply indented
    /// row one in that record's own member <c>Inner</c>.
    /// </summary>
    /// <param name="at">Where the member <c>List</c> is searched.</param>
    /// <param name="words">All words of the line.</param>
    private void ReadRecords(Target at, SceneLine line, Word[] words, Scope scope)
    {
        List<Header> headers = ReadHeaders(line, words, 0, scope);
        if (headers.Count > 0 && FindMember(at, headers[0].Name, scope) is { } found)
            ReadRows(found.Thing, found.Member, headers, 0, line.Lines, scope);
    }

    private void ReadRows(SceneThing thing, SceneMember member, List<Header> headers, int depth, IEnumerable<SceneLine> rows, Scope scope)
    {
        Header header = headers[depth];
        if (member.Element is not { } element || !SceneType.IsRecord(element))
        {
            mistakes.Add(header.Name.NameSpot, $"{member.Name} is {ValueNames.Of(member.Type)} and no table{scope.Use}");
            return;
        }

        foreach (SceneLine row in rows)
        {
            Word[] words = scope.Words(row, mistakes);
            SceneThing record = AddRecord(thing, member, element, scope.Spot(row, words[0]));
            var target = new Target(null, record);
            foreach (Item item in header.Row(Items(row, words, scope).ToArray(), mistakes, scope.Use))
                Assign(target, item, scope);
            ReadRecordLines(target, headers, depth + 1, row.Lines, scope);
        }
    }

    private void ReadRecordLines(Target at, List<Header> headers, int depth, List<SceneLine> lines, Scope scope)
    {
        foreach (SceneLine line in lines)
        {
            Word[] words = scope.Words(line, mistakes);
            if (ReadField(at, line, words, scope))
                continue;
            List<Item> items = Items(line, words, scope);
            if (!items[0].IsBare)
                items.ForEach(item => Assign(at, item, scope));
            else if (depth == headers.Count)
                mistakes.Add(items[0].NameSpot, $"no header describes this row; expected 'Field = …' or a second '[columns]' above{scope.Use}");
            else if (FindMember(at, headers[depth].Name, scope) is { } inner)
                ReadRows(inner.Thing, inner.Member, headers, depth, [line], scope);
        }
    }

    private static SceneThing AddRecord(SceneThing thing, SceneMember member, Type element, Spot spot)
    {
        var record = new SceneThing(SceneType.Of(element), thing.Owner, spot);
        thing.List(member, spot).Add(new SceneValue(record, spot));
        return record;
    }

    private List<Header> ReadHeaders(SceneLine line, Word[] words, int start, Scope scope)
    {
        var headers = new List<Header>();
        for (int i = start; i < words.Length; i++)
        {
            Item name = Item.Read(words[i], scope.Spot(line, words[i]));
            int end = Array.FindIndex(words, i, word => word.Text == "]");
            if (i + 1 >= words.Length || words[i + 1].Text != "[" || end <= i)
            {
                mistakes.Add(name.NameSpot, $"expected '{name.Name} [columns]'{scope.Use}");
                break;
            }

            ILookup<bool, Item> columns = Items(line, words.AsSpan(i + 2, end - i - 2), scope).ToLookup(item => item.IsBare);
            headers.Add(new Header(name, [.. columns[true]], [.. columns[false]]));
            i = end;
        }

        return headers;
    }

    /// <summary>
    /// Reads <c>clip NAME SECONDS</c> and the lines below it. Each has a time, and a call or a movement: <c>2 Bell.Ring</c>, or <c>0.5 alpha=0 0.2 Linear</c>,
    /// which takes 0.2 seconds.
    /// </summary>
    private void ReadClip(Target at, SceneLine line, Word[] words, Scope scope)
    {
        Spot spot = scope.Spot(line, words[1]);
        if (at.Object!.Components.Find(component => component.Type.Type == typeof(Animator)) is not { } animator)
        {
            mistakes.Add(spot, $"a clip needs an Animator on its object{scope.Use}");
            return;
        }

        string name = Words.Unquote(words[1].Text);
        SceneMember clips = animator.Type.Find("clips")!;
        animator.List(clips, spot).RemoveAll(other => ((SceneThing)other.Content).Value("name")?.Content as string == name); // Replaces a clip of the template.
        SceneThing clip = AddRecord(animator, clips, typeof(AnimationClip), spot);
        clip.Values[clip.Type.Find("name")!] = new SceneValue(name, spot);

        float end = 0;
        foreach (SceneLine step in line.Lines)
            end = Math.Max(end, ReadStep(clip, step, scope));
        List<Item> items = Items(line, words.AsSpan(2), scope);
        if (items is [{ IsBare: true } length, ..])
        {
            Set(clip, "length", length.Name, length.NameSpot, scope);
            if (Number(length.Name) < end - 1e-4f)
                mistakes.Add(length.NameSpot, string.Create(CultureInfo.InvariantCulture,
                    $"the clip {name} is over before its last line, which ends at {end}{scope.Use}"));
            items.RemoveAt(0);
        }
        else
        {
            Set(clip, "length", end.ToString(CultureInfo.InvariantCulture), spot, scope);
        }

        items.ForEach(item => Assign(new Target(null, clip), item, scope));
    }

    /// <returns>When the step ends, in seconds after the clip's beginning.</returns>
    private float ReadStep(SceneThing clip, SceneLine line, Scope scope)
    {
        Word[] words = scope.Words(line, mistakes);
        Spot spot = scope.Spot(line, words[0]);
        SceneThing step = AddRecord(clip, clip.Type.Find("steps")!, typeof(AnimationStep), spot);
        Set(step, "time", words[0].Text, spot, scope);
        if (words.Length < 2 || words[1].Text == "") // A parameter of a template can be empty.
        {
            mistakes.Add(spot, "expected a time, then 'what=value seconds easing' or a call");
            return 0;
        }

        // A movement is 'Door.at=0,3'; in a call, an equals sign can only stand in brackets.
        string what = words[1].Text;
        bool isMove = Words.IndexOf(what, '=') > 0 || what[0] is '+' or '-';
        Set(step, isMove ? "move" : "call", what, scope.Spot(line, words[1]), scope);
        string[] more = isMove ? ["seconds", "ease"] : [];
        for (int i = 2; i < words.Length; i++)
        {
            if (i - 2 < more.Length)
                Set(step, more[i - 2], words[i].Text, scope.Spot(line, words[i]), scope);
            else
                mistakes.Add(scope.Spot(line, words[i]), $"nothing is expected here{scope.Use}");
        }

        return Number(words[0].Text) + (isMove && words.Length > 2 ? Number(words[2].Text) : 0);
    }

    private static float Number(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : 0;
}
