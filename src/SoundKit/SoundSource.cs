using System.Security.Cryptography;
using System.Text;

namespace SoundKit;

/// <summary>One sound that an author wrote, and the Ogg files that are made from it.</summary>
public sealed class SoundSource
{
    private const float Quality = 0.2f;

    internal SoundSource(Score score, string kit)
    {
        Score = score;
        int[] layers = score.Layers;
        Files = [.. layers.Select(layer => layers.Length == 1 ? $"{score.Name}.ogg" : $"{score.Name}-{layer}.ogg")];

        // All that has a say in the sound: its text, its instruments, and the sound kit.
        IEnumerable<string> instruments = score.Parts.Select(part => part.Instrument.Text).Distinct();
        string all = string.Join('\n', [.. score.Text, .. instruments, kit]);
        Fingerprint = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(all)))[..24];
    }

    public string Name => Score.Name;
    public Score Score { get; }

    /// <summary>One for each layer; a single layer needs no number.</summary>
    public IReadOnlyList<string> Files { get; }

    /// <summary>Changes when the sound would.</summary>
    public string Fingerprint { get; }

    /// <summary>Its files are there and still what the author wrote.</summary>
    public bool IsMade(string folder) => Files.All(file => Ogg.Mark(Path.Combine(folder, file)) == Fingerprint);

    public void Make(string folder)
    {
        foreach ((Track layer, string file) in Studio.Play(Score).Zip(Files))
            Ogg.Write(Path.Combine(folder, file), Quality, layer, Fingerprint);
    }
}
