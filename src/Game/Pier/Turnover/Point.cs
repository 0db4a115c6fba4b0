using Engine;

namespace Quor.ExtraPuzzle_2;

/// <summary>A place in the tray where a tart can lie.</summary>
public sealed class Point : Component;
