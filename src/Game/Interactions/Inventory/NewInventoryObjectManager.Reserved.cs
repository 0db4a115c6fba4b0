namespace Quor_Common;

/// <summary>Scenes may know the level's things by this name.</summary>
public sealed class NewInventoryObjectManager : InventoryObjectManager;
