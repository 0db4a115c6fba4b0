using System.Security.Cryptography;
using System.Text;

namespace SoundKit;

/// <summary>A sound that an author has written, and the names of the Ogg files that are made of it.</summary>
public sealed class SoundSource
{
    private const float Quality = 0.2f; // See Ogg.Write.

    internal SoundSource(Score score, string kitHash)
    {
        Score = score;
        int[] layers = score.Layers;
        Files = [.. layers.Select(layer => layers.Length == 1 ? $"{score.Name}.ogg" : $"{score.Name}-{layer}.ogg")];

        // Everything that the files depend on: the text, its instruments, and the sound kit's code.
        IEnumerable<string> instruments = score.Parts.Select(part => part.Instrument.Text).Distinct();
        string all = string.Join('\n', [.. score.Text, .. instruments, kitHash]);
        Fingerprint = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(all)))[..24];
    }

    public string Name => Score.Name;
    public Score Score { get; }

    /// <summary>File names: "map-1.ogg" and so on for each layer (see <see cref="Part.Layer"/>), or "map.ogg" if there is only one.</summary>
    public IReadOnlyList<string> Files { get; }

    /// <summary>Hash of everything on which the files depend. It is saved in them, so that <see cref="IsMade"/> can tell whether they are up to date.</summary>
    public string Fingerprint { get; }

    /// <summary>Whether a folder has all files of this sound, and they are up to date.</summary>
    public bool IsMade(string folder) => Files.All(file => Ogg.Fingerprint(Path.Combine(folder, file)) == Fingerprint);

    /// <summary>Renders the sound and writes its <see cref="Files"/> into a folder, over older ones. This takes seconds for music.</summary>
    public void Make(string folder)
    {
        foreach ((Track layer, string file) in ScoreRenderer.Render(Score).Zip(Files))
            Ogg.Write(Path.Combine(folder, file), Quality, layer, Fingerprint);
    }
}
