using Engine;

namespace Quor_Common;

public partial class AlphaTextManager : Component
{
    public void ShowAlphaText(string key) { }
    public void ShowAlphaTextHeld(string key) { }
    public void HideAlphaText() { }
}
