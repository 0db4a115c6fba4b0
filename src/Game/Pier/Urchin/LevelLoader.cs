using Engine;
using Korb_Mirel;

namespace Quor_Common.Earned_Coins.P11;

/// <summary>One level: its board and what wins it. It lays its stones on a table of its own.</summary>
public sealed class LevelLoader : SmallGameLevel
{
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
