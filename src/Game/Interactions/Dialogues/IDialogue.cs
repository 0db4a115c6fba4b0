using Engine;

namespace Quor_Common;

/// <summary>What plays the lines that a <see cref="DialogueStage"/> shows.</summary>
public interface IDialogue
{
    /// <summary>How the speaker feels.</summary>
    string Mood { get; }

    /// <summary>The mark of whoever speaks after the speaker.</summary>
    Node? NextSpeaker => null;

    /// <summary>What a touch beside the buttons means.</summary>
    void Continue();

    /// <summary>Its lines end after a while, also without a touch.</summary>
    bool ContinuesByItself => false;
}
