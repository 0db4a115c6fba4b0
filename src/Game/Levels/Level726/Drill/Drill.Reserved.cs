namespace Quor_Common.Quor_Level_726;

public sealed partial class Manager
{
    /// <summary>The stones so far, in their order.</summary>
    public IReadOnlyList<Pieces> dragPieces => _way;
}
