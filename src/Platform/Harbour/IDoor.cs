namespace Platform;

/// <summary>The server within this game.</summary>
public interface IDoor
{
    /// <summary>Its address for this game alone.</summary>
    string Own { get; }

    /// <summary>Lets other machines in.</summary>
    /// <returns>What others can type to come; empty if there is no way to here.</returns>
    Task<string[]> Open();

    /// <returns>The same, as long as it is open; else nothing.</returns>
    Task<string[]> Numbers();

    Task Close();
}
