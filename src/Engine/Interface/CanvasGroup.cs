namespace Engine;

/// <summary>Applies to its object with all that lies in it: fades it, disables its widgets, or lets touches through to what lies behind.</summary>
public sealed class CanvasGroup : Component
{
    private bool _interactable = true;
    private float? _alpha;

    /// <summary>How opaque the object is, with all that lies in it: from 0 to 1.</summary>
    public float Alpha
    {
        get => _alpha ?? Node?.Alpha ?? 1;
        set
        {
            if (Stage == LifeStage.New)
                _alpha = value; // The component may not have its object yet.
            else
                Node.Alpha = value;
        }
    }

    /// <summary>Whether the widgets in the object can be used. False disables them all.</summary>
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

    /// <summary>Whether what lies in the object can be touched. If not, touches go to what lies behind it.</summary>
    public bool Blocks { get; set; } = true;

    protected internal override void Created()
    {
        Node.Alpha = Alpha;
        _alpha = null;
    }

    /// <summary>Whether the object lies in a group whose widgets are disabled.</summary>
    internal static bool IsLocked(Node node) => Exists(node, static group => !group._interactable);

    /// <summary>Whether the object lies in a group that lets touches through to what lies behind it.</summary>
    internal static bool IsOpen(Node node) => Exists(node, static group => !group.Blocks);

    private static bool Exists(Node node, Func<CanvasGroup, bool> condition)
    {
        for (Node? at = node; at != null; at = at.Parent)
        {
            if (at.Get<CanvasGroup>() is { } group && condition(group))
                return true;
        }

        return false;
    }
}
