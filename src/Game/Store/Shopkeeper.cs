using Engine;
using Quor_Common;

namespace Korb_Mirel;

/// <summary>A character on a page of the shop who comments on what the player does, in a speech bubble and aloud.</summary>
public sealed class Shopkeeper : Component
{
    /// <summary>The character's portrait, which moves its mouth; null for one that doesn't speak.</summary>
    public Bust? Person;

    public Label? Words;

    /// <summary>Shows a line in the speech bubble, and speaks it if the player has switched voices on. Does nothing if that line is shown already.</summary>
    /// <param name="line">Text key of the line.</param>
    /// <param name="mood">Expression of the portrait: "calm", "glad", "sad", "cross" or "startled".</param>
    public void Say([TextKey] string line, string mood = "calm")
    {
        if (Words?.Key == line)
            return;
        Words?.Key = line;
        Person?.Mood = mood;
        Person?.Say(Words?.Text ?? "", DataManager.Instance.GetIsVoiceOverOn() ? 1 : 0);
    }
}
