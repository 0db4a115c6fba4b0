namespace Engine;

/// <summary>Fades a part of the interface, or takes it out of use, as a whole.</summary>
public sealed class CanvasGroup : Component
{
    private bool _interactable = true;
    private float? _alpha;

    /// <summary>That of its object.</summary>
    public float Alpha
    {
        get => _alpha ?? Node?.Alpha ?? 1;
        set
        {
            if (Stage == LifeStage.New)
                _alpha = value; // Its object may not be known yet.
            else
                Node.Alpha = value;
        }
    }

    /// <summary>False takes all widgets in it out of use.</summary>
    public bool Interactable
    {
        get => _interactable;
        set
        {
            if (_interactable == value)
                return;
            _interactable = value;
            if (Node == null)
                return;
            foreach (Widget widget in Node.FindAll<Widget>())
                widget.Refresh();
        }
    }

    /// <summary>False lets touches through to what lies under it.</summary>
    public bool Blocks { get; set; } = true;

    protected internal override void Created()
    {
        Node.Alpha = Alpha;
        _alpha = null;
    }

    internal static bool IsLocked(Node node) => Exists(node, static group => !group._interactable);

    internal static bool IsOpen(Node node) => Exists(node, static group => !group.Blocks);

    private static bool Exists(Node node, Func<CanvasGroup, bool> isSo)
    {
        for (Node? at = node; at != null; at = at.Parent)
        {
            if (at.Get<CanvasGroup>() is { } group && isSo(group))
                return true;
        }

        return false;
    }
}
