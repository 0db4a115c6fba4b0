namespace Game.Tests;

/// <summary>A game without pages: it has only the data hub, <c>DataManager</c>, which owns the player's records.</summary>
/// <param name="server">The address of a server that the game can ask, or null if it is to find none.</param>
public sealed class HubGame(string? server = null) : TestGame(saves => server == null ? StartHub(saves) : StartHub(saves, server: server));
