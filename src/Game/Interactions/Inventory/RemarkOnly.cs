using Engine;

namespace Quor_Common;

/// <summary>Marks a button that only shows a remark. A held thing goes back to the inventory when the player taps the button.</summary>
public sealed class RemarkOnly : Component;
