using Engine;
using Quor_Common;

namespace Korb_Mirel;

/// <summary>The best players of a level. The level finds it here and shows it once; time stands still while it is read.</summary>
public sealed class GetTopInLeaderBoard : Component
{
    public Node? LeaderBoardPopUp;

    public void Loadtop3Player()
    {
        if (LeaderBoardPopUp == null)
            return;
        LeaderBoardPopUp.Show();
        Time.Scale = 0;
    }

    public void ClosePopUp()
    {
        LeaderBoardPopUp?.Hide();
        Time.Scale = 1;
    }

    protected override void Created()
    {
        if (Scenes.Find<BaseLevelManager>(Node) is not { } level)
            return;
        level.getTopInLeaderBoard = this;
        level.TaskManager?.getTopInLeaderBoard = this;
    }

    protected override void Destroyed() => Time.Scale = 1;
}
