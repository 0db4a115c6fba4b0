using Engine;

namespace Quor_Common;

/// <summary>Leads through the lines of a dialogue, while a <see cref="DialogueStage"/> below its object shows the people who speak them.</summary>
public interface IDialogue
{
    /// <summary>How the current speaker feels: <c>calm</c>, <c>glad</c>, <c>sad</c>, <c>cross</c> or <c>startled</c>. An empty text means calm, too.</summary>
    string Mood { get; }

    /// <summary>The mark (<see cref="DialogueStage.Mark"/>) of the person who will answer the current speaker; null if nobody does.</summary>
    Node? NextSpeaker => null;

    /// <summary>
    /// Shows the next line, or ends the dialogue after the last one. Called when the player touches the screen beside the buttons, or presses a key.
    /// </summary>
    void Continue();

    /// <summary>Whether the current dialogue belongs to a cut-scene, whose picture lies behind it.</summary>
    bool IsPlayingCutscene => false;

    /// <summary>Whether the next line comes after a while, also without a touch.</summary>
    bool ContinuesByItself => false;
}
