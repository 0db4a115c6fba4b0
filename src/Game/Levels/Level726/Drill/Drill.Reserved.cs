namespace Quor_Common.Quor_Level_726;

public sealed partial class Manager
{
    /// <summary>The stones of the path so far, in their order.</summary>
    public IReadOnlyList<Pieces> dragPieces => _path;
}
