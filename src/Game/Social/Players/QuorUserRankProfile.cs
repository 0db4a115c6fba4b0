using Engine;

namespace Korb_Mirel;

/// <summary>The rank in a player's row. The first three have a cup in place of the number.</summary>
public sealed class QuorUserRankProfile : Component
{
    public Label? ProfileRankText;
    public Picture? CupImage;
    public List<Art> UserRankTop3Sprite = [];

    public void ShowRank(int rank)
    {
        Art? cup = UserRankTop3Sprite.ElementAtOrDefault(rank - 1);
        ProfileRankText?.Text = cup == null ? $"#{rank}" : "";
        CupImage?.Art = cup;
        CupImage?.Node.IsOn = cup != null;
    }
}
