namespace Korb_Mirel;

public sealed partial class MainMenuPage
{
    public void showPopUp(POPUPID id) => popPopPage?.ShowPopup(id);
}
