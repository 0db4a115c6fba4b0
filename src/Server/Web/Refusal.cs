namespace Server.Web;

/// <summary>Throw it to end a request with this HTTP status. The request's transaction is rolled back.</summary>
internal sealed class Refusal(int status) : Exception
{
    public int Status => status;
}
