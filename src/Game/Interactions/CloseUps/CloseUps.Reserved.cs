namespace Quor_Common;

public partial class InnerPanelManager
{
    public InnerPanels? FindInnerPanel(string name) => InnerPanels.Find(panel => panel.Name == name);

    public void OnInnerPanelCompleted(int innerPanelUniqueID)
    {
        if (FindInnerPanel(innerPanelUniqueID) is { TriggerButton: not null } panel)
            Complete(panel, true);
    }
}

public sealed partial class InnerPanels
{
    public void CheckIfAllCollected()
    {
        if (NumberOfCollectableObjects == 0)
            SetTriggerButtonState(false);
    }

    public void DecreaseNumberOfCollectables()
    {
        NumberOfCollectableObjects--;
        CheckIfAllCollected();
    }
}
