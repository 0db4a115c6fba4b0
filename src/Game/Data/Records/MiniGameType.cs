namespace Quor_Common;

public static class MiniGameType
{
    public enum MiniGameName
    {
        EyesBlaster,
        FruitBox,
        CardFlipEasy,
        CardFlipHard,
        BallGear,
        CardBox,
        FixHex,
    }
}
