namespace Engine;

/// <summary>Shows what lies within it only inside its own rectangle.</summary>
public sealed class Mask : Component;
