// Members whose names are fixed, and that nothing uses yet. Whoever uses one moves it to the file of its class.
namespace Korb_Mirel;

public sealed partial class MainMenuPage
{
    public void showPopUp(POPUPID id) => popPopPage?.ShowPopup(id);
}
