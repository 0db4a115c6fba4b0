using System.Text.Json;
using System.Text.RegularExpressions;
using Engine;
using Korb_Mirel;
using Quor_Common;
using SkiaSharp;
using Zeph;

namespace Game.Tests.LevelCore;

/// <summary>A game with small levels, whose menu and result page are as simple as possible. The player has 100 gold.</summary>
public sealed partial class LevelGame : TestGame
{
    private const string PlainMenu = "scene \"Quor Main Menu\"\nMenu: QuorMainMenu levelName=Trial LoadButton=Play\n  Play: Picture art=test/button Button";
    private const string ResultPage = """
        scene CongratulationPage
        Result: ChallengeFriendsCongratulationsPage wire
        HomeButton: at=-3,0 Picture art=test/button Button
        ClaimVictoryRewardButton: Picture art=test/button Button
        ChallengeResultText: Label
        """;
    private static readonly string _content = MakeContent();

    public LevelGame()
        : base(saves => StartHub(saves, _content))
    {
        Hub.gameData.GoldCoinCount = 100;
        Hub.gameData.StartingWelcomeBonusClaimed = true; // No further coins come by themselves.
        Hub.gameData.IsDifficultSelected = true; // New players are offered an hour of free help in place of the first one that they would pay for.
        Hub.SaveGameData();
    }

    /// <summary>Index of the room in which the player is.</summary>
    public int Room => Find<BaseLevelManager>().CurrentBGIndex;

    /// <summary>Opens a level as the menu does.</summary>
    public void Enter(EnumLevelCategory chapter = EnumLevelCategory.Quor37, int level = 716)
    {
        Hub.gameData.CurrentLevelCategory = chapter;
        Hub.gameData.CurrentLevel = level;
        Hub.gameData.isPlayerInLevel = 1;
        Scene? before = Player.App.Scenes.Active;
        Player.App.Scenes.Load(UtilityClass.GetCurrentSceneName(level));
        Player.Until(() => Player.App.Scenes.Active != before, "the level");
        Player.Wait(0.1f);
    }

    protected override void Arrive() => Enter();

    private static string MakeContent()
    {
        string folder = Project.MakeFolder();
        string level = ReadScene("Cellar"), plain = ReadScene("Plain");
        foreach (string text in (string[])[level, OtherChapter(level), plain, PlainMenu, "scene NewMainMenu\nMenu: QuorUserProfileManager", ResultPage])
        {
            string name = text.Split('\n')[0]["scene ".Length..].Trim('"');
            TestScenes.Build(folder, name, "", [($"{name}.scene", text)]);
        }

        MakePictures(folder, [.. TestScenes.Templates.Select(File.ReadAllText), level, plain]);
        return folder;
    }

    /// <summary>Makes a white square for every picture that these scenes name.</summary>
    private static void MakePictures(string folder, IEnumerable<string> scenes)
    {
        using var picture = SKSurface.Create(new SKImageInfo(96, 96));
        picture.Canvas.Clear(SKColors.White);
        using (SKData png = picture.Snapshot().Encode(SKEncodedImageFormat.Png, 100))
            File.WriteAllBytes(Path.Combine(folder, "white.png"), png.ToArray());
        IEnumerable<string> names = scenes.SelectMany(text => PictureName().Matches(text)).Select(match => match.Value).Distinct();
        File.WriteAllText(
            Path.Combine(folder, "pictures.json"),
            JsonSerializer.Serialize(names.Select(name => new ArtEntry { Name = name, File = "white.png", Width = 96, Height = 96, Scale = 96 })));
    }

    private static string ReadScene(string name) => File.ReadAllText(Path.Combine(Project.Folder, $"tests/Game.Tests/LevelCore/{name}.scene"));

    /// <summary>The same level again, as the first one of another chapter.</summary>
    private static string OtherChapter(string level) =>
        level.Replace("scene Quor_716", "scene Quor_1").Replace("CurrentLevelName=Cellar", "CurrentLevelName=Attic");

    [GeneratedRegex(@"\b[\w-]+/[\w-]+\b")]
    private static partial Regex PictureName();
}
