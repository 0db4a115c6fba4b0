using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Screens;

/// <summary>What the player sees when a file of the game is missing, damaged or from another version.</summary>
public sealed class TroubleTests : IDisposable
{
    private const string Barrow = "Barrow";
    private const string IsOther = "The game's files are from another version now.", IsDamaged = "A file of the game is missing or damaged.";

    private static readonly string _smallGame = $"{LoadingPage.SmallGamePrefix}4";

    private readonly Plain _game = new(Project.MakeFolder());

    private ScriptedPlayer Player => _game.Player;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(Damage.Missing, IsDamaged)]
    [InlineData(Damage.CutShort, IsDamaged)]
    [InlineData(Damage.Newer, IsOther)]
    public void The_player_gets_a_message_and_a_way_on_wherever_a_scene_cannot_be_opened(Damage damage, string reason)
    {
        ReachMenu();
        foreach (string scene in (string[])[UtilityData.congratulationPage, UtilityData.popSceneName, "Quor_716", _smallGame, Barrow])
            _game.Spoil(scene, damage);

        _game.Hub.OpenResultPage();
        GoToMenu();
        Player.Press(Key.Escape); // The question whether to leave the game can't be opened either.
        GoToMenu();
        Player.Press(Key.Escape);
        Player.UntilTouchable("Trouble/GoOn");
        Player.Press(Key.Escape); // Does what the button does.
        Player.Until(() => !_game.Player.App.Scenes.IsOpen("Trouble") && _game.Scene == UtilityData.newMainMenuSceneName);

        _game.Find<LoadingPage>().EnterLevel(716);
        SeeDialog(reason, "Loading_Trouble");
        UtilityData.dailyPuzzleState = 4;
        _game.Find<LoadingPage>().showLoadingPage(UtilityData.LOADPUZZLEID);
        SeeDialog(reason, "Trouble_Title"); // The other title speaks of a level.
        LoadingPage.ReplaceSmallGame(_smallGame);
        GoToMenu();
        UtilityData.miniGameSceneName = Barrow;
        LoadingPage.RestartBarrow();
        GoToMenu();
        Assert.False(Player.App.Screen.IsPortrait);

        _game.Spoil(UtilityData.newMainMenuSceneName, damage);
        _game.Hub.LeaveLevel();
        Player.Tap("Trouble/GoOn");
        Assert.True(Player.App.HasQuit);
        Player.TakeFaults(); // Each scene that couldn't be opened was reported.

        void GoToMenu()
        {
            Player.UntilTouchable("Trouble/GoOn");
            Assert.StartsWith(reason, TextOf("Trouble/Text"), StringComparison.Ordinal);
            Scene before = Player.App.Scenes.Active;
            Player.Tap("Trouble/GoOn");
            Player.Until(() => Player.App.Scenes.Active != before && _game.Scene == UtilityData.newMainMenuSceneName, "the menu");
        }
    }

    [Fact]
    public void A_finished_level_brings_its_rewards_although_the_page_with_its_result_cannot_be_opened()
    {
        ReachMenu();
        _game.Spoil(UtilityData.congratulationPage, Damage.Missing);
        GameData data = _game.Hub.gameData;
        (data.CurrentLevelCategory, data.CurrentLevel, data.lastLevelCompletedTime, data.IsResultDue) = (EnumLevelCategory.Quor37, 716, 1500, true);
        int gold = data.GoldCoinCount;
        _game.Hub.OpenResultPage();
        Player.Tap("Trouble/GoOn");
        Assert.Equal((2, gold + 5, 1, false), (data.TotalStarCount, data.GoldCoinCount, data.KeyCount, data.IsResultDue));
        Assert.Equal([716], data.LevelsCompleted);
        Player.TakeFaults(); // The scene that couldn't be opened was reported.
    }

    [Fact]
    public void A_level_whose_texts_are_damaged_does_not_stand_still_while_it_loads()
    {
        ReachMenu();
        File.WriteAllText(_game.PathOf(LevelContent.PathOfTexts(716)), "{");
        _game.Find<LoadingPage>().EnterLevel(716);
        SeeDialog(IsDamaged, "Loading_Trouble");
        Assert.Single(Player.TakeFaults());
    }

    /// <summary>Then the message comes from the program itself, in the language that the player has chosen.</summary>
    [Theory]
    [InlineData("scenes/MirelAnimation.pack")]
    [InlineData("texts/Quor_Common.json")]
    [InlineData("pictures.json")]
    public void A_game_whose_common_content_is_damaged_says_so_at_its_start_and_ends(string file)
    {
        ReachMenu();
        (_game.Hub.gameData.startLanguage, _game.Hub.gameData.currentLanguage) = (1, (int)Languages.GERMAN + 1);
        _game.Hub.SaveGameData();
        File.WriteAllText(_game.PathOf(file), "{");
        Player.Restart();
        Player.Wait(1); // By then, the menu would have opened.
        Player.UntilTouchable("Trouble/GoOn");
        Assert.StartsWith("Eine Datei des Spiels fehlt oder ist beschädigt.", TextOf("Trouble/Text"), StringComparison.Ordinal);
        Player.Press(Key.Escape);
        Assert.True(Player.App.HasQuit);
        Assert.Single(Player.TakeFaults());
    }

    [Fact]
    public void The_message_has_room_in_every_language()
    {
        GameData player = _game.Hub.gameData;
        player.startLanguage = 1;
        foreach (Languages language in Enum.GetValues<Languages>())
        {
            player.currentLanguage = (int)language + 1;
            LocalizationManager.DictionaryList.Clear();
            foreach (string text in (string[])["Trouble_Version", TroubleTexts.File])
            {
                TroublePage.Open(Player.App, text, "NewMainMenu.pack", endsGame: false);
                Player.Frame();
                Assert.All(Player.App.Scenes.Find<TroublePage>()!.Node.FindAll<Label>(), label => Assert.True(label.Text != "" && label.HasRoom, $"{language}: {label.Text}"));
            }
        }
    }

    private void ReachMenu()
    {
        Player.Until(() => _game.Scene == UtilityData.newMainMenuSceneName, "the menu");
        Player.Frame();
    }

    /// <summary>Waits for the dialog of the loading page, and returns to the menu by it.</summary>
    private void SeeDialog(string reason, string title)
    {
        Player.Until(() => _game.Node("Loading/Trouble").IsShown, "the dialog");
        Assert.StartsWith(reason, TextOf("Loading/Trouble"), StringComparison.Ordinal);
        Assert.Equal(title, Player.Find("Loading/Trouble/Title")!.Get<Label>()!.Key);
        Scene before = Player.App.Scenes.Active;
        _game.Find<LoadingPage>().unLoadCurrentLoadingScene();
        Player.Until(() => Player.App.Scenes.Active != before, "the menu");
    }

    private string TextOf(string path) => Player.Find(path)!.Get<Label>()!.Text;

    public enum Damage
    {
        Missing,
        CutShort,
        Newer,
    }

    /// <summary>The whole game on content of its own, in which each scene is as plain as possible.</summary>
    private sealed class Plain : TestGame
    {
        private readonly string _content;

        public Plain(string content)
            : base(saves => Start(saves, content)) =>
            _content = Path.Combine(content, "common");

        public string PathOf(string file) => Path.Combine(_content, file);

        /// <summary>Changes the file of a scene as an update or a damaged disk does while the game runs.</summary>
        public void Spoil(string scene, Damage damage)
        {
            string file = PathOf($"scenes/{scene}.pack");
            if (damage == Damage.Missing)
                File.Delete(file);
            else if (damage == Damage.CutShort)
                File.WriteAllBytes(file, File.ReadAllBytes(file)[..^1]);
            else
                TestScenes.Build(_content, scene, "", [("new.scene", $"scene {scene}\nNew: NewComponent")]);
        }

        private static App Start(string saves, string content)
        {
            string common = Path.Combine(content, "common");
            if (!Directory.Exists(common))
                Make(common);
            return GameStart.Begin(Settings(saves, content));
        }

        private static void Make(string folder)
        {
            const string Start = "Hub: DataManager\nLogo: MirelAnimation Animator default=show\n  clip show 0.5\n    0.5 MirelAnimation.LoadMainScene";
            const string Menu = "Loading: +hidden LoadingPage ErrorDialog=Trouble ErrorText=Trouble ErrorTitle=Title\n  Trouble: +hidden Label\n    Title: Label";
            foreach ((string scene, string text) in ((string, string)[])[(GameStart.FirstScene, Start), (UtilityData.newMainMenuSceneName, Menu),
                (UtilityData.congratulationPage, "Page:"), (UtilityData.popSceneName, "Page:"), ("Quor_716", "Page:"), (_smallGame, "Page:"), (Barrow, "Page:")])
                TestScenes.Build(folder, scene, "", [("a.scene", $"scene {scene}\n{text}")]);
            var texts = new LanguageData();
            foreach (int language in (int[])[1, (int)Languages.GERMAN + 1])
                texts.AddLanguageData(language, TroubleTexts.Read(language));
            Directory.CreateDirectory(Path.Combine(folder, "texts"));
            File.WriteAllBytes(Path.Combine(folder, LocalizationAsset.PathOf(UtilityData.maincontainerCsv)), LocalizationAsset.From(texts).Write());
            File.WriteAllBytes(Path.Combine(folder, LevelContent.PathOfTexts(716)), new LanguageData().Write());
        }
    }
}

/// <summary>A component that the game doesn't know, as one of a later version.</summary>
public sealed class NewComponent : Component;
