using Engine;
using Game.Services;

namespace Game.Tests;

/// <summary>A game with the data hub and its own real server. The network keeps its own time, whatever the game's clock says.</summary>
public sealed class HarbourGame : TestGame
{
    public HarbourGame() : base(Start) => Arrive();

    public void WaitFor(Func<bool> isSo)
    {
        for (int i = 0; i < 2000 && !isSo(); i++)
        {
            Thread.Sleep(5);
            Player.Frame();
        }

        Assert.True(isSo());
    }

    public void WaitFor(Task task) => WaitFor(() => task.IsCompleted);

    /// <summary>Waits for what was asked.</summary>
    public T WaitFor<T>(Task<T> answer)
    {
        WaitFor(() => answer.IsCompleted);
        return answer.Result;
    }

    /// <summary>Deletes the player's files, as somebody who tidies up does.</summary>
    public void LoseSaves()
    {
        Player.App.Ended += () =>
        {
            Directory.Delete(Folder, recursive: true);
            Directory.CreateDirectory(Folder);
        };
        Restart();
    }

    protected override void Arrive()
    {
        Hub.SignInSilently();
        WaitFor(() => Hub.Account.IsSignedIn);
    }

    private static App Start(string saves)
    {
        App app = StartHub(saves, server: "");
        HomeServer.Start(app);
        return app;
    }
}
