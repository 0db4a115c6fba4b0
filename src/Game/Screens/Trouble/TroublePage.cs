using System.Numerics;
using Engine;
using SkiaSharp;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The page that tells the player that a scene couldn't be opened, and why. Its button leads to the menu or, if that can't be opened either, ends the game. The
/// page is made by code and has no pictures, so that it can also be shown if the game's common content is damaged.
/// </summary>
public sealed class TroublePage : Component
{
    private const string SceneName = "Trouble";
    private const int InFrontOfAll = 1000;

    private static readonly SKColor _night = new(0xff1c1430), _honey = new(0xffffc268), _cream = new(0xfffbeccb);

    private bool _endsGame, _hasGoneOn;

    /// <summary>Opens the page whenever a scene can't be built, unless another page tells the player (<see cref="SceneLoad.IfFailed"/>).</summary>
    internal static void AddTo(App app) => app.Scenes.LoadFailed += load =>
        Open(app, TextFor(load), $"{load.Name}.pack", endsGame: load.Name == UtilityData.newMainMenuSceneName || !DataManager.Instance.Exists());

    /// <summary>Returns the key of the text that tells why a scene couldn't be built.</summary>
    internal static string TextFor(SceneLoad load) => load.IsForOtherVersion ? "Trouble_Version" : TroubleTexts.File;

    /// <summary>Opens the page on top of all others. Does nothing if it is open and says already that the game has to end.</summary>
    /// <param name="text">Text key of the reason.</param>
    /// <param name="file">Name of the file that can't be used. The page shows it for whoever tries to help the player.</param>
    /// <param name="endsGame">Whether the page's button ends the game. Otherwise it leads to the menu.</param>
    public static void Open(App app, string text, string file, bool endsGame)
    {
        if (app.Scenes.Find<TroublePage>() is { _endsGame: true })
            return;
        TroubleTexts.LoadIfMissing(app);
        app.Scenes.Unload(SceneName);
        foreach (Scene below in app.Scenes.Open.Skip(1)) // The first one has the objects that stay when scenes change, such as DataManager.
            below.IsAsleep = true; // Otherwise it could open another page in place of this one.
        var scene = new Scene(SceneName, app);
        Node page = scene.Add(new Node("Trouble") { Order = InFrontOfAll, Size = new Vector2(40, 40) }); // Also covers an upright screen.
        page.Add(new Plate { Colour = _night });
        AddLabel(page, "Title", 2.1f, 1, new Label { Key = "Trouble_Title", Font = "Noto Serif", FontSize = 30, Bold = true, Colour = _honey });
        AddLabel(page, "Text", 0.4f, 2.2f, new Label { Key = text, FontSize = 21, Colour = _cream });
        AddLabel(page, "File", -1.1f, 0.5f, new Label { Text = file, FontSize = 14, Colour = _cream.WithAlpha(140) });
        var trouble = page.Add(new TroublePage { _endsGame = endsGame });
        page.Add<BackKey>().OnPressed.Add(trouble.GoOn);

        Node answer = page.AddChild("GoOn");
        (answer.Position, answer.Size) = (new Vector2(0, -2.4f), new Vector2(4.2f, 1));
        answer.Add(new Plate { Colour = _honey, Corner = 0.3f });
        answer.Add<Button>().OnClick.Add(trouble.GoOn);
        AddLabel(answer, "Words", 0, 0.7f, new Label { Key = endsGame ? "Menu_Quit" : "Loading_Home", FontSize = 22, Bold = true, Colour = _night }, width: 3.6f);
        app.Scenes.Enter(scene, onTop: true);
    }

    protected override void EachFrame()
    {
        if (App.Keyboard.WasBackPressed && !DataManager.Instance.Exists()) // While there is a DataManager, it calls the page's BackKey.
            GoOn();
    }

    private static void AddLabel(Node parent, string name, float y, float height, Label label, float width = 10)
    {
        Node node = parent.AddChild(name);
        (node.Position, node.Size) = (new Vector2(0, y), new Vector2(width, height));
        label.Shrink = true;
        node.Add(label);
    }

    private void GoOn()
    {
        if (_endsGame)
        {
            App.Quit();
            return;
        }

        if (_hasGoneOn)
            return;
        _hasGoneOn = true; // The page stays until the menu has opened in its place.
        LoadingPage.ReleaseloadedScene();
        DataManager hub = DataManager.Instance;
        hub.CloseGamePause();
        hub.CloseGamePauseCongratulations();
        CongratulationPage.PayWithoutPage();
        hub.LeaveLevel();
    }
}
