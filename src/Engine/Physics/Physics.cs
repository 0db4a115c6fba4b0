namespace Engine;

/// <summary>Bodies that fall and collide, and questions about what lies where.</summary>
public sealed class Physics
{
    internal void Step() { }
}
