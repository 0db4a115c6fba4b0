namespace Engine;

public enum Align
{
    /// <summary>Where reading begins: the left, but the right in Arabic and Hebrew.</summary>
    Start,
    Middle,
    End,
}

public enum VerticalAlign
{
    Top,
    Middle,
    Bottom,
}
