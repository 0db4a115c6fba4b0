using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Screens;

public sealed class TextRoomTests
{
    /// <summary>Checks all labels of the menu, the result page and the levels in each language, also on pages that aren't open.</summary>
    [Fact]
    public void Every_text_fits_into_its_place_in_every_language()
    {
        using var game = new NewPlayerGame();
        game.Player.Frame();
        string[] scenes = [UtilityData.newMainMenuSceneName, "CongratulationPage", .. Enumerable.Range(716, 20).Select(UtilityClass.GetCurrentSceneName)];
        List<string> tooLong = [];
        foreach (string scene in scenes)
        {
            GameStart.Enter(game.Player.App, scene);
            game.Player.Until(() => game.Scene == scene, scene);
            foreach (Languages language in Enum.GetValues<Languages>())
            {
                game.Hub.gameData.currentLanguage = (int)language + 1;
                game.Hub.LoadLocalizationFromResources();
                game.Hub.Run(LocalizationManager.LoadDictionaryCoroutine((int)language + 1, game.Hub.gameData.CurrentLevel));
                game.Player.Frame();
                game.Player.Frame();
                tooLong.AddRange(game.Player.App.Scenes.Active.FindAll<Label>().Where(label => label.Shrink && !label.HasRoom).Select(label => $"{scene} {language} {label.Node.Name}: {label.Text}"));
            }
        }

        Assert.Empty(tooLong);
    }
}
