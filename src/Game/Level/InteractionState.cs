using Engine;

namespace Quor_Common;

/// <summary>The objects to hide and show when something is done: a step, a close-up or panel, or the taking of a thing.</summary>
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
