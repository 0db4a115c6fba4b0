using Engine;
using Game;
using Game.Walkthroughs;
using Korb_Mirel;
using Platform;

if (OperatingSystem.IsWindows())
    Console.OutputEncoding = System.Text.Encoding.UTF8; // Messages contain paths, and those can have any letters.
if (args is ["film", var level]) // In a published game, the game's server starts this program to make the page that shows how a level is solved.
{
    new WalkthroughMaker(CommandLineOptions.UsualContent).Make(level, Directory.GetCurrentDirectory());
    return 0;
}

if (NativeLibraries.Problem is { } missing)
{
    StartError.Show(missing);
    return 1;
}

if (CommandLineOptions.Read(args) is not { } options)
    return 2;
if (options.Invitation != "" && LinkForwarder.TrySend(options.Settings.SaveFolder, options.Invitation))
    return 0;

try
{
    using App app = GameStart.Create(options.Settings);
    InvitationLink.Follow(options.Invitation);
    LinkForwarder.Receive(options.Settings.SaveFolder, link => app.Post(() => InvitationLink.Follow(link)));
    using GameWindow window = GameStart.Show(app, options.Scene, options.NoOpenGl, options.Downloads);
    if (!App.HasFonts)
    {
        StartError.Show($"{GameStart.Title} needs a font to write in, and this machine has none. Noto Sans would do best.");
        return 1;
    }

    if (options.Trial is var (address, scene))
        AssetBundleLoader.Begin(app, address, scene);
    window.Run();
    return 0;
}
catch (NoWindowException trouble)
{
    StartError.Show($"{GameStart.Title} needs a desktop to open its window on: {trouble.Message}.");
    return 1;
}
