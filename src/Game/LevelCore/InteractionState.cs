using Engine;

namespace Quor_Common;

/// <summary>Objects that are hidden and shown when a step ends, a close-up or panel is completed, its clue was seen, or a thing is taken.</summary>
public sealed class InteractionState
{
    public List<Node?> objectsToHide = [];
    public List<Node?> objectsToShow = [];

    public void SetInteractionState()
    {
        foreach (Node? node in objectsToHide)
            node.Alive()?.Hide();
        foreach (Node? node in objectsToShow)
            node.Alive()?.Show();
    }
}
