namespace Server.Web;

/// <summary>How much anybody may send.</summary>
internal static class Limits
{
    public const int Request = 2 << 20; // A saved game is the largest.
    public const int Connections = 500;
}
