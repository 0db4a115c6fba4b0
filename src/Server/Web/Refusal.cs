namespace Server.Web;

/// <summary>Ends a request with this status; what it has changed is taken back.</summary>
internal sealed class Refusal(int status) : Exception
{
    public int Status => status;
}
