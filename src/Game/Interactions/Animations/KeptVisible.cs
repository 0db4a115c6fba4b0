using Engine;

namespace Quor_Common;

/// <summary>Marks an object that remarks don't cover as long as there is another place for them, such as a face in a close-up.</summary>
public sealed class KeptVisible : Component;
