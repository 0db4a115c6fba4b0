using Engine.SceneFiles;
using Quor_Common;

namespace Workbench.Scenes;

/// <summary>
/// The command <c>hints</c>: finds everything that a player can do in a level, and prints a draft of each hint that is still missing, as text for the level's
/// scene file. The author then has to sort the hints.
/// </summary>
internal sealed class HintDraft
{
    private readonly SceneModel _scene;
    private readonly SceneObject[] _rooms, _openers; // For each room, the object with the buttons that open its close-ups.
    private readonly SceneThing[] _hints, _views, _things;
    private readonly HashSet<SceneObject> _pointedAt; // Buttons that have a hint.
    private readonly HashSet<string> _names;
    private readonly List<(string Hint, string Owner)> _unlinked = []; // New hints, each with the lock or step in which the author must enter its number.
    private readonly Dictionary<string, string> _finds = []; // For the name of each thing, the hint that shows where the player finds it.
    private int _nextId;

    private HintDraft(SceneModel scene)
    {
        _scene = scene;
        SceneComponent level = scene.Components.FirstOrDefault(component => component.Type.Type == typeof(BaseLevelManager))
            ?? throw new AuthorException($"{scene.Name} is no level.");
        (_rooms, _openers) = (Objects(level, nameof(BaseLevelManager.BGs)), Objects(level, nameof(BaseLevelManager.ZoomShots)));
        (_hints, _views, _things) = (Records(typeof(HintClueObjects)), Records(typeof(ZoomShots)), Records(typeof(InventoryObjects)));
        _pointedAt = [.. _hints.Select(hint => Target(hint, "Button")).OfType<SceneObject>()];
        _names = [.. _hints.Select(hint => Text(hint, "Name"))];
        _nextId = _hints.Select(hint => Number(hint, "UniqueID")).DefaultIfEmpty(-1).Max() + 1;
    }

    public static int Run(string[] args)
    {
        var draft = new HintDraft(SceneLibrary.CompileOne(args));
        foreach ((SceneObject room, List<Row> rows) in draft.Rooms().Where(room => room.Rows.Count > 0).ToList())
        {
            Console.WriteLine($"  HintClueObjects [Name UniqueID HintType Button InventoryObjectUniqueID NextHintID Room={room.Name}]");
            rows.ForEach(row => Console.WriteLine(draft.Line(row)));
        }

        foreach ((string hint, string owner) in draft._unlinked)
            Console.WriteLine($"// {owner} needs HintUniqueID={hint}");
        return 0;
    }

    private string Line(Row row)
    {
        string first = row.Thing != "-" ? $" RedirectHintID={_finds.GetValueOrDefault(row.Thing, "?")}" : "";
        return $"    {row.Name,-16} {row.Id,-2} {row.Type,-13} {row.Button,-16} {row.Thing,-12} {row.Next,-12} {row.More.Trim()}{first}".TrimEnd();
    }

    /// <summary>Drafts the missing hints of each room: first for the room itself, then for its close-ups, which are parts of it seen from near.</summary>
    private IEnumerable<(SceneObject Room, List<Row> Rows)> Rooms()
    {
        foreach ((SceneObject room, int i) in _rooms.Select((room, i) => (room, i)))
        {
            SceneThing[] views = [.. _views.Where(view => IsIn(Target(view, "TriggerButton"), room, _openers.ElementAtOrDefault(i)))];
            var outer = In(room).ToList();
            var inner = new List<Row>();
            foreach (SceneThing view in views)
            {
                Row[] rows = Target(view, nameof(ZoomShots.ZoomShotObject)) is { } picture ? [.. In(picture)] : [];
                Row? opener = Pointer("to-" + Text(view, "Name"), nameof(HintType.BG), Target(view, "TriggerButton"), isLast: rows.Length == 0);
                if (rows.Length > 0)
                {
                    opener?.Next = rows[0].Name;
                    rows[^1].More += $" +IsClose{(opener == null ? "" : $" OrderIDs={rows[^1].Name},{opener.Name}")}";
                }

                outer.AddRange(opener == null ? [] : [opener]);
                inner.AddRange(rows);
            }

            outer.AddRange(Exits(room));
            yield return (room, [.. outer, .. inner]);
        }
    }

    /// <summary>Drafts missing hints for what can be done within a room or close-up.</summary>
    private IEnumerable<Row> In(SceneObject place) => Locks(place).Concat(Steps(place)).Concat(Puzzles(place)).Concat(Finds(place));

    /// <summary>Drafts the missing hints for locks with a code.</summary>
    private IEnumerable<Row> Locks(SceneObject place)
    {
        foreach (SceneComponent numbers in _scene.Components
            .Where(component => component.Type.Type == typeof(BaseNumberSolving) && component.Owner.IsWithin(place)))
        {
            if (Number(numbers, "HintUniqueID") != -1)
                continue;
            var row = new Row(Unused("lock"), _nextId++, nameof(HintType.Solving)) { More = $"+IsLast Lock={PathOf(numbers.Owner.Parent!)}" };
            yield return Unlinked(row, numbers.Owner.ToString());
        }
    }

    /// <summary>Drafts the missing hints for steps, in which an object changes when the player taps it or drops a thing on it.</summary>
    private IEnumerable<Row> Steps(SceneObject place)
    {
        foreach (SceneThing animation in Records(typeof(Animations))
            .Where(animation => Target(animation, "AnimationsControllerScript")?.IsWithin(place) == true))
        {
            foreach (SceneThing step in Items(animation, "AnimationTypes").Where(step => Number(step, "HintUniqueID") == -1))
            {
                string name = Text(animation, "Name"), owner = $"step {Number(step, "UniqueID")} of {name}";
                if (step.Value("AnimationTriggerType")?.Content is AnimationTriggerType.DragDrop)
                    yield return Unlinked(new Row(Unused(name), _nextId++, nameof(HintType.Inventory)) { Thing = ThingOf(step), More = "+IsLast" }, owner);
                else if (Pointer(name, nameof(HintType.BG), Target(step, "TriggerButton")) is { } tap)
                    yield return tap;
            }
        }
    }

    /// <summary>Drafts the missing hints for things that the player can pick up.</summary>
    private IEnumerable<Row> Finds(SceneObject place)
    {
        foreach (SceneThing kind in _things)
        {
            foreach (SceneObject button in Items(kind, "Collectables").Select(piece => Target(piece, "TriggerButton")).OfType<SceneObject>())
            {
                if (!button.IsWithin(place) || Pointer(Text(kind, "Name"), nameof(HintType.DirectCollect), button) is not { } row)
                    continue;
                _finds.TryAdd(Text(kind, "Name"), row.Name);
                yield return row;
            }
        }
    }

    /// <summary>
    /// Drafts the missing hints for puzzles that open in a window of their own. If several buttons open the same puzzle, a hint for one of them is enough.
    /// </summary>
    /// <param name="place">The room or close-up with the buttons.</param>
    private IEnumerable<Row> Puzzles(SceneObject place) =>
        from way in CallsIn(place)
        where way.Call.Method.Name is nameof(PuzzleManager.PuzzleOpen) or nameof(MiniGameManager.MiniGameOpen)
        where !CallsIn(null).Any(other => other.Call.Target == way.Call.Target
            && other.Call.Method.Name == way.Call.Method.Name && _pointedAt.Contains(other.Button))
        let row = Pointer($"to-{way.Call.Target.Owner.Name}", nameof(HintType.ZoomShot), way.Button)
        where row != null
        select row;

    private IEnumerable<(SceneObject Button, CallOf Call)> CallsIn(SceneObject? place) =>
        from component in _scene.Components
        where place == null || component.Owner.IsWithin(place)
        from call in component.Values.Values.SelectMany(value => value.Content as List<SceneValue> ?? []).Select(value => value.Content).OfType<CallOf>()
        select (component.Owner, call);

    private IEnumerable<Row> Exits(SceneObject room) =>
        from way in CallsIn(room)
        let call = way.Call
        where call.Method.Name == nameof(BaseLevelManager.ChangeToBG) && call.Constant?.Content is int
        let row = Pointer($"to-{_rooms.ElementAtOrDefault((int)call.Constant!.Content)?.Name}", nameof(HintType.BG), way.Button, false)
        where row != null
        select row;

    /// <summary>Drafts a hint that points at a button; null if there is no button, or it has a hint already.</summary>
    /// <param name="name">The hint's name. If another hint has it already, a number is added.</param>
    /// <param name="type">The name of a <see cref="HintType"/>.</param>
    /// <param name="isLast">Whether this hint alone is enough. Otherwise, others follow it, such as those in a close-up that the button opens.</param>
    private Row? Pointer(string name, string type, SceneObject? button, bool isLast = true) => button == null || !_pointedAt.Add(button) ? null
        : new Row(Unused(name), _nextId++, type) { Button = PathOf(button), More = isLast ? "+IsLast" : "" };

    /// <summary>Adds a reminder to the output that the author must enter the hint's number in a lock or step. Returns the hint.</summary>
    /// <param name="owner">The lock or step, as the reminder names it.</param>
    private Row Unlinked(Row row, string owner)
    {
        _unlinked.Add((row.Name, owner));
        return row;
    }

    private string ThingOf(SceneThing step) => Array.Find(_things, kind => Number(kind, "UniqueID") == Number(step, "InventoryUniqueID")) is { } thing
        ? Text(thing, "Name")
        : "?";

    private string Unused(string name)
    {
        name = name.Replace(' ', '-');
        string unused = name;
        for (int i = 2; !_names.Add(unused); i++)
            unused = $"{name}-{i}";
        return unused;
    }

    /// <summary>Returns the shortest path that names this object and no other: its name, if necessary with those of the objects that contain it.</summary>
    private string PathOf(SceneObject item)
    {
        string path = item.Name;
        for (SceneObject? at = item.Parent; at != null && !IsUnique(); at = at.Parent)
            path = $"{at.Name}/{path}";
        return path;

        bool IsUnique() => _scene.Objects.Count(other => $"/{other}".EndsWith($"/{path}", StringComparison.Ordinal)) < 2;
    }

    private SceneThing[] Records(Type type) => [.. _scene.Components
        .SelectMany(component => component.Values.Values)
        .SelectMany(value => value.Content as List<SceneValue> ?? [])
        .Select(item => item.Content)
        .OfType<SceneThing>()
        .Where(record => record.Type.Type == type)];

    private static bool IsIn(SceneObject? item, params SceneObject?[] places) => item != null && places.Any(place => place != null && item.IsWithin(place));

    private static SceneObject[] Objects(SceneThing thing, string list) => [.. Items(thing, list).Select(item => item.Owner)];

    private static IEnumerable<SceneThing> Items(SceneThing thing, string list) =>
        (thing.Value(list)?.Content as List<SceneValue> ?? []).Select(item => item.Content).OfType<SceneThing>();

    private static SceneObject? Target(SceneThing thing, string member) => (thing.Value(member)?.Content as SceneThing)?.Owner;

    private static string Text(SceneThing thing, string member) => thing.Value(member)?.Content as string ?? "";

    private static int Number(SceneThing thing, string member) => thing.Value(member)?.Content as int? ?? -1;

    private sealed record Row(string Name, int Id, string Type)
    {
        public string Button { get; init; } = "-";
        public string Thing { get; init; } = "-";
        public string Next { get; set; } = "-";
        public string More { get; set; } = "";
    }
}
