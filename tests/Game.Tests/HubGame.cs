namespace Game.Tests;

/// <summary>A game with nothing but the data hub.</summary>
/// <param name="server">The address of a server, if the game is to find one.</param>
public sealed class HubGame(string? server = null) : TestGame(saves => server == null ? StartHub(saves) : StartHub(saves, server: server));
