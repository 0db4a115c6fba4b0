using Engine;

namespace Quor_Common;

/// <summary>The objects that a step hides and shows.</summary>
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
