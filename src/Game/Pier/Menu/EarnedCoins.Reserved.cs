namespace Korb_Mirel;

public sealed partial class EarnedCoins
{
    public void LoadScene1() => Load(1);

    public void LoadScene2() => Load(2);

    public void LoadScene3() => Load(3);

    public void LoadScene4() => Load(4);

    public void LoadScene5() => Load(5);

    public void LoadScene6() => Load(6);

    public void LoadScene8() => Load(8);

    public void LoadScene9() => Load(9);

    public void LoadScene10() => Load(10);

    public void LoadScene11() => Load(11);

    public void LoadScene12() => Load(12);
}
