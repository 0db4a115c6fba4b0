using Engine;
using Korb_Mirel;

namespace Quor_Common.Earned_Coins.P11;

/// <summary>A level of Urchin Home: the texts of its board and its solution. When it is shown, it builds the board from them.</summary>
public sealed class LevelLoader : SmallGameLevel
{
    /// <summary>The board of this level. Null until the level is shown.</summary>
    public GameManager? Game { get; private set; }

    protected override void Make()
    {
        Node table = Node.FindAbove<MainManager>()!.Table!.Copy(Node);
        Game = table.Get<GameManager>()!;
        table.Show();
    }

    protected override void Started() => Game!.LoadLevel(Board, Solution);

    protected override void EachFrame() => Game!.UpdateLevel();
}
