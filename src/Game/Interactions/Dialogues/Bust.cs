using System.Numerics;
using System.Text.Json;
using Engine;

namespace Quor_Common;

/// <summary>
/// A person in a dialogue, put together from the layers of a drawing. The face shows the person's mood, the mouth moves with the voice, and head and arms move
/// a little.
/// </summary>
public sealed class Bust : Component
{
    private const float BlinkSeconds = 0.12f;
    private const float FaceDelaySeconds = 0.08f; // When the mood changes, eyes and mouth follow the brows after this time.
    private const float SpeakingTilt = 3, ListeningTilt = 2, ArmSwing = 2.5f; // Degrees.

    /// <summary>Name of the drawing: for <c>people/bea</c>, the file <c>pictures/people/bea/layers.json</c> lists its layers.</summary>
    [PictureName]
    public string Person = "";

    /// <summary>
    /// Pose of the arms, for a drawing with several: <c>point</c> shows the layer <c>arm-r-point</c> in place of <c>arm-r</c>. Empty for the usual pose.
    /// </summary>
    public string Pose = "";

    /// <summary>Whether the person stands on the right side of the screen, or on the left if only that side is free. False: the other way round.</summary>
    public bool StandsRight;

    /// <summary>
    /// For a speaker who isn't drawn here, because they are seen in the room or cut-scene behind the dialogue: how far to the right of the screen's middle they
    /// are there, in units. The speech panel points to that place. Null for all others.
    /// </summary>
    public float? SeenAt;

    /// <summary>
    /// Objects that show the same person in the room or cut-scene behind the dialogue. They are faded out while this person is on the screen.
    /// </summary>
    public Node[] Hides = [];

    private readonly Dictionary<string, List<Node>> _faces = []; // Layers of the face by part and look, such as "mouth-a".
    private readonly Dictionary<string, string> _shown = []; // The look that each part of the face has now.
    private readonly List<(Node Node, bool IsHead)> _limbs = [];
    private ArtLayer[]? _layers;
    private string _mood = "calm";
    private float _untilBlink, _moodAge, _phase, _tilt, _listening;

    /// <summary>How the person feels: <c>calm</c>, <c>glad</c>, <c>sad</c>, <c>cross</c> or <c>startled</c>. An empty text sets <c>calm</c>.</summary>
    public string Mood
    {
        get => _mood;
        set
        {
            value = value == "" ? "calm" : value;
            if (value == _mood)
                return;
            _mood = value;
            _moodAge = 0;
        }
    }

    /// <summary>
    /// Whether the dialogue has come to something sad; set by <see cref="DialogueStage"/>. The person doesn't smile then, even if <see cref="Mood"/> is glad.
    /// </summary>
    public bool IsGrave { get; set; }

    /// <summary>
    /// The voice that speaks and moves the mouth. By default the one on the same object. It is another one when the person imitates somebody, or when this is a
    /// person in the room whose words come from an invisible speaker of the dialogue.
    /// </summary>
    public Voice? Voice { get; set; }

    public bool IsSpeaking => Voice is { IsSpeaking: true };

    /// <param name="volume">From 0 to 1. At 0, only the mouth moves.</param>
    public void Say(string words, float volume = 1)
    {
        Voice?.Volume = volume;
        Voice?.Say(words);
    }

    public void StopSpeaking() => Voice?.Stop();

    /// <summary>
    /// Reads the drawing's layers in advance, so that the game doesn't stutter when the person appears. The pictures are read in the background.
    /// </summary>
    public void Load()
    {
        if (_layers != null)
            return;
        using Stream? list = App.Assets.Open($"pictures/{Person}/layers.json");
        _layers = list == null ? [] : JsonSerializer.Deserialize<ArtLayer[]>(list)!;
        if (!App.Settings.PreloadsPictures)
            return;
        Art[] pictures = [.. _layers.Select(layer => App.Assets.FindArt(layer.Name)).OfType<Art>()];
        Task.Run(() => Parallel.ForEach(pictures, picture => _ = picture.Image));
    }

    protected override void Created()
    {
        Load();
        Voice ??= Node.Get<Voice>();
        _untilBlink = 3 * App.Random.NextSingle();
        _phase = 10 * App.Random.NextSingle();

        Node? group = null;
        string? turnsWith = null;
        foreach (ArtLayer layer in _layers!)
        {
            string name = layer.Name[(layer.Name.LastIndexOf('/') + 1)..];
            if (!BelongsToPose(name) || App.Assets.FindArt(layer.Name) is not { } art)
                continue;
            if (group == null || layer.TurnsWith != turnsWith)
            {
                turnsWith = layer.TurnsWith;
                group = Node.AddChild(turnsWith ?? name);
                group.Position = layer.Pivot is [float x, float y] ? new Vector2(x, y) : Vector2.Zero;
                if (turnsWith != null)
                    _limbs.Add((group, turnsWith.StartsWith("head", StringComparison.Ordinal)));
            }

            AddLayer(group, name, art);
        }

        Show("brows", _mood);
        ShowFace();
    }

    protected override void EachFrame()
    {
        _phase += Time.Delta;
        _moodAge += Time.Delta;
        _untilBlink -= Time.Delta;
        if (_untilBlink < -BlinkSeconds)
            _untilBlink = 3 + 3 * App.Random.NextSingle();
        Show("brows", Look);
        if (_moodAge > FaceDelaySeconds)
            ShowFace();
        Sway();
    }

    /// <summary>The mood that the face shows: <see cref="Mood"/>, but calm instead of glad while <see cref="IsGrave"/> is set.</summary>
    private string Look => IsGrave && _mood == "glad" ? "calm" : _mood;

    private void ShowFace()
    {
        Show("eyes", _untilBlink < 0 ? "shut" : Look switch { "calm" => "open", "startled" => "wide", var look => look });
        MouthShape mouth = Voice?.Mouth ?? MouthShape.Rest;
        Show("mouth", mouth switch
        {
            MouthShape.M => "m",
            MouthShape.A => "a",
            MouthShape.E => "e",
            MouthShape.O => "o",
            _ => IsGrave && Look == "calm" ? "m" : Look,
        });
    }

    /// <summary>Moves head and arms on a little, if the person speaks. Listeners hold their head at an angle. Called each frame.</summary>
    private void Sway()
    {
        _listening = float.Lerp(_listening, IsSpeaking ? 0 : 1, Math.Min(1, 2 * Time.Delta));
        float wanted = ListeningTilt * _listening + SpeakingTilt * (1 - _listening) * MathF.Sin(_phase * 2.3f);
        _tilt = float.Lerp(_tilt, wanted, Math.Min(1, 5 * Time.Delta));
        float swing = ArmSwing * (1 - _listening) * MathF.Sin(_phase * 1.7f);
        foreach ((Node limb, bool isHead) in _limbs)
            limb.Turn = isHead ? _tilt : swing;
    }

    private void AddLayer(Node group, string name, Art art)
    {
        Node layer = group.AddChild(name);
        layer.Position = (art.Place ?? Vector2.Zero) - group.Position;
        layer.Add(new Picture { Art = art, Touch = false });
        string[] words = name.Split('-');
        if (words is not ["brows" or "eyes" or "mouth", ..])
            return;
        layer.Hide();
        string look = $"{words[0]}-{words[1]}"; // Two heads have two of each: "mouth-a" and "mouth-a-2".
        if (!_faces.TryGetValue(look, out List<Node>? same))
            _faces[look] = same = [];
        same.Add(layer);
    }

    /// <summary>Whether a layer belongs to <see cref="Pose"/>. An arm that isn't drawn in this pose keeps its usual one.</summary>
    /// <param name="name">Name of the layer, such as "arm-r" or "arm-r-point".</param>
    private bool BelongsToPose(string name)
    {
        if (name.Split('-') is not ["arm", var side, ..])
            return true;
        string posed = $"arm-{side}-{Pose}";
        bool hasPosed = Pose != "" && _layers!.Any(layer => layer.Name.EndsWith($"/{posed}", StringComparison.Ordinal));
        return name == (hasPosed ? posed : $"arm-{side}");
    }

    /// <summary>Changes a part of the face. Does nothing if the drawing has no layer for that look.</summary>
    /// <param name="kind">The part: brows, eyes or mouth.</param>
    /// <param name="look">A mood, or a state such as shut. With the part, this is the name of the layer: <c>eyes-shut</c>.</param>
    private void Show(string kind, string look)
    {
        if (_shown.GetValueOrDefault(kind) == look || !_faces.TryGetValue($"{kind}-{look}", out List<Node>? next))
            return;
        if (_shown.TryGetValue(kind, out string? before))
            _faces[$"{kind}-{before}"].ForEach(static layer => layer.Hide());
        next.ForEach(static layer => layer.Show());
        _shown[kind] = look;
    }
}
