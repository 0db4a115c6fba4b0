namespace Korb_Mirel;

/// <summary>Ways into the current level for a control that a scene binds to them.</summary>
public sealed partial class LoadingPage
{
}
