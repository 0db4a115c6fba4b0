using System.Numerics;
using System.Text.Json;
using Engine;

namespace Quor_Common;

/// <summary>
/// A person who talks, put together from the layers of a drawing: brows, eyes and mouth show what is felt and said, head and arms move a little.
/// </summary>
public sealed class Bust : Component
{
    private const float BlinkSeconds = 0.12f;
    private const float FaceFollowsBrows = 0.08f;
    private const float SpeakingTilt = 3, ListeningTilt = 2, ArmSwing = 2.5f; // Degrees.

    /// <summary>The drawing.</summary>
    [PictureName] public string Person = "";

    /// <summary>The arm of another pose in place of the usual one.</summary>
    public string Pose = "";

    /// <summary>Goes to the right side of the screen, if that is free.</summary>
    public bool StandsRight;

    /// <summary>For somebody who only speaks out of the picture behind: how far from the middle they are in it.</summary>
    public float? SeenAt;

    /// <summary>The same person in the picture behind, who isn't to be seen twice: gone while the bust is on stage.</summary>
    public Node[] Hides = [];

    private readonly Dictionary<string, List<Node>> _faces = []; // By kind and look, as in "mouth-a".
    private readonly Dictionary<string, string> _shown = [];
    private readonly List<(Node Node, bool IsHead)> _limbs = [];
    private ArtLayer[]? _layers;
    private string _mood = "calm";
    private float _untilBlink, _moodAge, _phase, _tilt, _listening;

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

    /// <summary>Something sad was said: nobody smiles at that.</summary>
    public bool IsGrave { get; set; }

    /// <summary>What the mouth follows: the person's own voice, unless somebody is imitated, or speaks out of the picture behind.</summary>
    public Voice? Voice { get; set; }

    public bool IsSpeaking => Voice is { IsSpeaking: true };

    /// <param name="volume">0 moves the mouth only.</param>
    public void Say(string words, float volume = 1)
    {
        Voice?.Volume = volume;
        Voice?.Say(words);
    }

    public void StopSpeaking() => Voice?.Stop();

    /// <summary>Reads the pictures, so that nobody waits for them when the person appears.</summary>
    public void Load()
    {
        if (_layers != null)
            return;
        using Stream? list = App.Assets.Open($"pictures/{Person}/layers.json");
        _layers = list == null ? [] : JsonSerializer.Deserialize<ArtLayer[]>(list)!;
        if (App.Settings.IsScripted)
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
        if (_moodAge > FaceFollowsBrows)
            ShowFace();
        Sway();
    }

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

    /// <summary>Speakers nod along; listeners tilt their heads once.</summary>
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

    /// <summary>Arms come in several poses: "arm-r", "arm-r-point".</summary>
    private bool BelongsToPose(string name)
    {
        if (name.Split('-') is not ["arm", var side, ..])
            return true;
        string posed = $"arm-{side}-{Pose}";
        bool hasPosed = Pose != "" && _layers!.Any(layer => layer.Name.EndsWith($"/{posed}", StringComparison.Ordinal));
        return name == (hasPosed ? posed : $"arm-{side}");
    }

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
