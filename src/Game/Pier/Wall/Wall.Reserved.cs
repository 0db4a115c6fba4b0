namespace Korb_Mirel;

public sealed partial class MiniGameLevel
{
    public void offStars() => stars.ForEach(star => star.Hide());
}
