using System.Numerics;
using Engine.SceneFiles;
using SkiaSharp;

namespace Engine.Tests.SceneFiles;

// Components and records such as a game has: the scenes of these tests are made of them.

public sealed class Knob : Component
{
    public SceneEvent OnClick { get; } = new();
    public SceneEvent<float> OnTurned = new();
}

public sealed class Sign : Component
{
    public string text = "";

    [TextKey]
    public string key = "";
    public SKColor colour;
}

public sealed class Bell : Component
{
    public List<string> Told = [];
    public float Volume;
    public bool IsMuffled { get; set; }

    public void Ring() => Told.Add("ring");

    public void Ring(int times) => Told.Add($"ring {times}");

    public void Ring(string how) => Told.Add($"ring {how}");

    public void SetVolume(float volume) => Told.Add(FormattableString.Invariant($"volume {volume}"));

    public void Muffle(bool isMuffled) => Told.Add($"muffle {isMuffled}");

    public void Hang(Node on) => Told.Add($"hang {on.Name}");

    public void Remember([Flag(FlagUse.Written)] string flag) => Told.Add(flag);

    public void GoTo([IdOf(typeof(Step))] int step) => Told.Add($"{step}");
}

public enum Mood
{
    Calm,
    Cross,
}

public sealed class Turn
{
    public List<Node> objectsToShow = [];
    public float Seconds;
}

public sealed class Act
{
    public int Id;
    public AnimationClip? Clip;
    public Knob? Knob;
    public Turn InteractionState = new();
    public SceneEvent OnStarted = new();
    public bool CanClick;
}

public sealed class Step
{
    [Id]
    public int Id;

    [IdName]
    public string Name = "";
    public Mood Mood;
    public Knob? Knob;

    [IdOf(typeof(Step))]
    public int NextId;

    [IdOf(typeof(Step))]
    public List<int> Order = [];
    public List<Act> Acts = [];

    [Flag(FlagUse.Tested)]
    public string NeedsFlag = "";
    public bool IsLast;
}

public sealed class Script : Component
{
    public List<Step> Steps = [];
    public Node? Door;
    public Bell? GoldBell;
    public Knob? Missing;
    public Node[] Pages = [];
    public List<Vector2> Path = [];

    [ReadBy(typeof(PlayReader))]
    public List<Line> Play = [];
    public string Note = "";

    public bool WasTold { get; set; }
}

public sealed class Line
{
    public string Who = "";

    [TextKey]
    public string Key = "";
}

/// <summary>Reads a dialogue with one line for each speech, such as <c>Cat: Miau</c>: who speaks, and the words.</summary>
public sealed class PlayReader : ILongTextReader
{
    public void Read(LongText text, RecordWriter into)
    {
        foreach (TextLine line in text.Lines)
        {
            if (line.Text.Split(": ", 2) is not [string who, string words])
            {
                into.Mistake(line, "nobody says this");
                continue;
            }

            string key = $"Play_{line.Spot.Line}";
            RecordWriter record = into.Add("Play", line);
            record.SetText("Who", who, line);
            record.Set("Key", key, line);
            into.AddText(key, words, line);
        }
    }
}

/// <summary>Reports each step that is marked as the last, but still names a next one.</summary>
public sealed class LastStepRule : ISceneRule
{
    public void Check(CheckedScene scene)
    {
        foreach (Step step in scene.All<Step>().Where(step => step is { IsLast: true, NextId: > 0 }))
            scene.Mistake(step, $"the last step goes on to {step.NextId}", "NextId");
    }
}

/// <summary>The pictures, sounds, texts and flags that exist for the compiler.</summary>
public sealed class KnownNames : IKnownNames
{
    private static readonly Dictionary<NameKind, string[]> _names = new()
    {
        [NameKind.Picture] = ["716/cat", "716/hall/plate", "ui/button", "cat"],
        [NameKind.Sound] = ["bell"],
        [NameKind.TextKey] = ["Hello"],
        [NameKind.WrittenFlag] = ["IsOpen"],
    };

    public IReadOnlyCollection<string>? Of(NameKind kind) => _names[kind];
}
