namespace Quor_Common;

/// <summary>
/// Hint manager for levels in which a close-up can be opened from another one. When the inner one is closed, the next hint is chosen for the outer one: see
/// <see cref="HintClueObjects.BackHintID"/>.
/// </summary>
public class NewBaseHintManager : BaseHintManager
{
    public override void OnCloseButtonClicked()
    {
        HintClueObjects? back = SelectedHint is { BackHintID: not -1 and var id } ? GetHintClueObject(id) : null;
        base.OnCloseButtonClicked();
        SelectedHint = back;
    }
}
