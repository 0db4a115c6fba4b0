using Engine;

namespace Quor.ExtraPuzzle_2;

/// <summary>Marks a place on the tray of Turnover, in which one tart or bun can lie.</summary>
public sealed class Point : Component;
