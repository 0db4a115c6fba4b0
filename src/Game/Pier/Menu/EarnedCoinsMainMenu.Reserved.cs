namespace Korb_Mirel;

public sealed partial class EarnedCoinsMainMenu
{
    public void LoadScene1() => Load(1);

    public void LoadScene2() => Load(2);

    public void LoadScene3() => Load(3);

    public void LoadScene5() => Load(5);

    public void LoadScene10() => Load(10);

    public void LoadScene11() => Load(11);

    public void LoadScene12() => Load(12);

    public void LoadSceneScrewGame() => Load(13);

    public void LoadSceneDotGame() => Load(14);

    public void LoadSceneBubbleShooterGame() => Load(16);

    public void LoadSceneTileMatchGame() => Load(15);

    public void LoadSceneTapToBlastGame() => Load(17);

    public void LoadSceneBussTrafficGame() => Load(19);

    private void Load(int number) => SmallGame.Of(number).Open(loadingPage!);
}
