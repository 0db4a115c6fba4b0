namespace Engine;

public sealed partial class Node
{
    /// <summary>
    /// Copies this object with all in it, as templates are at run time. References within it point into the copy, others stay.
    /// In an open scene the copy is created and enabled before this returns.
    /// </summary>
    public Node Copy(Node? parent = null)
    {
        Node copy = new Copying(this).Made;
        parent ??= Parent;
        if (parent != null)
            return parent.Add(copy);
        return Scene?.Add(copy) ?? copy;
    }
}
