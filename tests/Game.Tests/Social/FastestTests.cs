using Engine;
using Korb_Mirel;
using Platform;
using Quor_Common.Earn_Coins_P15;
using Server;

namespace Game.Tests.Social;

/// <summary>The page with the best times of the small game The Long Wall.</summary>
public sealed class FastestTests : IDisposable
{
    private readonly SocialGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_best_three_stand_on_the_podium_and_the_others_in_a_list_below()
    {
        OtherPlayer[] others = [.. new[] { "Bea", "Fettle", "Lull" }.Select(name => new OtherPlayer(_game, name))];
        double[] times = [95_000, 61_500, 3_900_000];
        // What other games send about their players may be damaged.
        string[] told = ["""{"playerAvatar":3,"country":"Italy"}""", "{", """{"playerAvatar":-7}"""];
        for (int i = 0; i < others.Length; i++)
            Assert.NotNull(_game.WaitFor(new Boards(others[i].Harbour).Report(Manager.TimesBoard, times[i], told[i])));
        MinigameLeaderboard.Instance!.AddScoreWithMetadata(Manager.TimesBoard, 120_000);
        _game.WaitFor(() => _game.WaitFor(new Boards(_game.Hub.Harbour).OwnEntry(Manager.TimesBoard)) != null, "the own time");

        _game.Tap("OpenFriends");
        _game.Tap("Ranks");
        _game.Tap("ToFastest");
        _game.WaitFor(() => _game.Node("FastestPage").FindNode("TimeBusy") is { IsOn: false }, "the times");
        Assert.Equal(["Fettle 1:01.5", "Bea 1:35.0"], new[] { "First", "Second" }.Select(place => Words(_game.Node("FastestPage").FindNode(place)!)));
        Assert.Equal("Lull 65:00.0", Words(_game.Node("TimeRows").Children.Single()));

        using HarbourServer server = _game.StartOtherServer();
        _game.Join(server.Address);
        _game.Find<FastestPage>().Open();
        _game.WaitFor(() => _game.Node("NoTimes").IsShown, "an empty podium");
        Assert.False(_game.Node("FastestPage").FindNode("First")!.IsShown);

        server.Dispose();
        _game.Find<FastestPage>().Open();
        _game.WaitFor(() => _game.Node("FastestPage").FindNode("TimeBusy") is { IsOn: false }, "the failure");
        Assert.False(_game.Node("NoTimes").IsOn); // Without an answer, nobody knows whether there are times.
        foreach (OtherPlayer other in others)
            other.Dispose();
    }

    private static string Words(Node row) => $"{row.FindNode("Name")!.Get<Label>()!.Text} {row.FindNode("Time")!.Get<Label>()!.Text}";
}
