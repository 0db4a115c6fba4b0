namespace Quor_Common;

/// <summary>Another name for <see cref="InventoryObjectManager"/>, which scenes may use.</summary>
public sealed class NewInventoryObjectManager : InventoryObjectManager;
