using System.Text.Json;
using System.Text.RegularExpressions;
using Engine;
using Korb_Mirel;
using Quor_Common;
using SkiaSharp;
using Zeph;

namespace Game.Tests.Level;

/// <summary>The real game with small levels, their menu and their result page.</summary>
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
        Hub.gameData.StartingWelcomeBonusClaimed = true; // No more come by themselves.
        Hub.SaveGameData();
    }

    public int Room => Find<BaseLevelManager>().CurrentBGIndex;

    /// <summary>As the menu does it.</summary>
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

    /// <summary>Every picture that these scenes name is a white square.</summary>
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

    private static string ReadScene(string name) => File.ReadAllText(Path.Combine(Project.Folder, $"tests/Game.Tests/Level/{name}.scene"));

    private static string OtherChapter(string level) => level.Replace("scene Quor_716", "scene Quor_1").Replace("CurrentLevelName=Cellar", "CurrentLevelName=Attic");

    [GeneratedRegex(@"\b[\w-]+/[\w-]+\b")]
    private static partial Regex PictureName();
}
