namespace Engine;

public sealed partial class Node
{
    /// <summary>
    /// Copies this object with all in it. References within it lead to the copies. Only members that scene files can set are copied, and no listeners that
    /// code has added to events. In an open scene, and if it isn't hidden, the copy is created and enabled before this returns.
    /// </summary>
    /// <param name="parent">Where to put the copy; null for the parent of the original.</param>
    public Node Copy(Node? parent = null)
    {
        Node copy = new NodeCopier(this).Copy;
        parent ??= Parent;
        if (parent != null)
            return parent.Add(copy);
        return Scene?.Add(copy) ?? copy;
    }
}
