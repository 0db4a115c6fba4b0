namespace Server.Players;

/// <summary>What games know of the pages for players: the folder in which they lie, and answers that mean the same on several of them.</summary>
internal static class GameProtocol
{
    public const string Folder = "/vespary/new/";
    public const string Done = "Successful", Error = "ERROR", Nobody = "Player does not exist";
}
