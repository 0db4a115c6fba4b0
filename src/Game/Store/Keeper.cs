using Engine;
using Quor_Common;

namespace Korb_Mirel;

/// <summary>Who looks after a page of the shop, and has an opinion on what the player does there.</summary>
public sealed class Keeper : Component
{
    /// <summary>The drawing, if it can talk.</summary>
    public Bust? Person;

    public Label? Words;

    /// <param name="line">The key of its text.</param>
    public void Say([TextKey] string line, string mood = "calm")
    {
        if (Words?.Key == line)
            return;
        Words?.Key = line;
        Person?.Mood = mood;
        Person?.Say(Words?.Text ?? "", DataManager.Instance.GetIsVoiceOverOn() ? 1 : 0);
    }
}
