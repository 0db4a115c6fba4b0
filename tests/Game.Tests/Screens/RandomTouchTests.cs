using System.Numerics;
using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Screens;

/// <summary>Touches the menu, the map and the result page at random places.</summary>
public sealed class RandomTouchTests : IDisposable
{
    private readonly MenuGame _game = new();

    private ScriptedPlayer Player => _game.Player;
    private GameData Data => _game.Hub.gameData;

    public void Dispose() => _game.Dispose();

    /// <summary>In the menu, on the map and on the result page, nothing throws, and Escape always leads back to the menu.</summary>
    [Fact]
    public void After_ten_thousand_random_touches_there_is_always_a_way_back_to_the_menu()
    {
        const int Round = 500;
        var random = new Random(7);
        for (int i = 0; i < 10_000; i++)
        {
            if (i % Round == 0)
                Begin(i / Round % 3);
            if (random.Next(12) == 0)
                Player.Press(Key.Escape);
            else
                Player.Tap(new Vector2(random.NextSingle() * 20 - 10, random.NextSingle() * 11.25f - 5.625f));
            ComeBack();
            if (i % Round == Round - 1)
                GoHome();
        }
    }

    /// <summary>Opens the map (1) or the result page (2), or stays in the menu (0).</summary>
    private void Begin(int place)
    {
        if (place == 0)
            return;
        UtilityData.mainMenuId = 1; // The menu then opens with the map.
        Data.CurrentLevel = 716;
        _game.Open(place == 1 ? UtilityData.newMainMenuSceneName : UtilityData.congratulationPage);
    }

    /// <summary>Leads back to the menu from a level, and starts the game again if it has ended.</summary>
    private void ComeBack()
    {
        if (Player.App.HasQuit)
            _game.Restart();
        else if (_game.Scene.StartsWith(UtilityData.sceneName, StringComparison.Ordinal))
            _game.Open(UtilityData.newMainMenuSceneName);
    }

    private void GoHome()
    {
        Player.Wait(3); // A level may still be loading.
        for (int i = 0; i < 500 && Player.Find("WaitingForServer") is { IsShown: true }; i++)
        {
            Thread.Sleep(10); // The server deletes the player's account, and takes real time for it.
            Player.Frame();
        }

        ComeBack();
        for (int i = 0; i < 6 && !IsHome(); i++)
            Player.Press(Key.Escape);
        Assert.True(IsHome());
    }

    private bool IsHome()
    {
        Player.Wait(1);
        if (Player.FindTouchable("Ways/HomeInternet") != null)
        {
            Player.Tap("Ways/HomeInternet");
            Player.Wait(1);
        }

        return Player.FindTouchable("Play") != null;
    }
}
