namespace Quor_Common;

public partial class BaseHintManager
{
    /// <summary>Saves three numbers of a level whose hints change in its own way. Nothing reads them.</summary>
    public void AddHintInterchangeHints(int HintID, int ElementID, int HintInterChangeValue)
    {
        SaveManager.LevelData.JSONIntHintInterChangeID.Set(HintID, ElementID, HintInterChangeValue);
        BaseLevelManager.Save();
    }

    public string hintName = "Enter Hint Name below";
}
