namespace Quor_Common;

/// <summary>Here closing a view leads back to the hints of the view around it.</summary>
public class NewBaseHintManager : BaseHintManager
{
    public override void OnCloseButtonClicked()
    {
        HintClueObjects? back = SelectedHint is { BackHintID: not -1 and var id } ? GetHintClueObject(id) : null;
        base.OnCloseButtonClicked();
        SelectedHint = back;
    }
}
