namespace Quor_Common;

public partial class BaseHintManager
{
    public void AddHintInterchangeHints(int HintID, int ElementID, int HintInterChangeValue)
    {
        SaveManager.LevelData.JSONIntHintInterChangeID.Set(HintID, ElementID, HintInterChangeValue);
        BaseLevelManager.Save();
    }

    public string hintName = "Enter Hint Name below";
}
