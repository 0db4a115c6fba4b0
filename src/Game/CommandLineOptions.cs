using Engine;
using Game.Services;
using Korb_Mirel;

namespace Game;

/// <summary>The options with which the game was started on the command line, and the settings that follow from them.</summary>
/// <param name="Scene">The name of the scene to begin with.</param>
/// <param name="NoOpenGl">Whether to draw without the graphics card.</param>
/// <param name="Downloads">Where this game's server finds the levels that players download; null if there is nothing to download.</param>
public sealed record CommandLineOptions(AppSettings Settings, string Scene, bool NoOpenGl, Downloads? Downloads)
{
    /// <summary>The bundle on another machine, and the scene in it, that the option --try names. Null without that option.</summary>
    public (string Address, string Scene)? Trial { get; private init; }

    /// <summary>The address of an invitation that the player has opened; empty if there is none.</summary>
    public string Invitation { get; private init; } = "";

    private const string Help = """
        The Long Ebb
          ADDRESS            follow an invitation
          --saves FOLDER     where the player's files lie
          --content FOLDER   where the built content lies
          --bundles FOLDER   where the levels lie that can be downloaded
          --maker FILE       the authors' tool, which makes those that aren't there yet
          --scene NAME       begin with another scene
          --try ADDRESS NAME play a scene out of a bundle on another machine
          --no-opengl        draw without the graphics card
        """;

    /// <summary>The folder of the built content, unless the option --content names another one.</summary>
    internal static string UsualContent => Path.Combine(DataFolder, "content");

    /// <summary>
    /// The folder that holds the built content and the levels to download. In a published game, it is that of the program, or the Resources folder of an app
    /// for macOS; otherwise it is <c>build</c> in the checkout.
    /// </summary>
    private static string DataFolder => !IsPublished ? Path.Combine(Checkout, "build")
        : OperatingSystem.IsMacOS() && Path.Combine(AppContext.BaseDirectory, "..", "Resources") is var resources && Directory.Exists(resources)
        ? Path.GetFullPath(resources)
        : AppContext.BaseDirectory;

    /// <summary>The checkout in which a developer's build of the game lies, in <c>src/Game/bin/Release/net10.0</c>.</summary>
    private static string Checkout => Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../../.."));

    /// <summary>The authors' tool in this checkout, if <c>./play</c> or <c>./workbench</c> has compiled it; otherwise null.</summary>
    private static string? AuthorsTool =>
        Path.Combine(Checkout, "src/Workbench/bin/Release/net10.0/Workbench.dll") is var tool && File.Exists(tool) ? tool : null;

    private static string GameLibrary => Path.Combine(AppContext.BaseDirectory, "Game.dll");

    /// <summary>
    /// Whether this is a published game, not a developer's build. Its program is a single file, so the game's library doesn't lie beside it.
    /// </summary>
    internal static bool IsPublished => !File.Exists(GameLibrary);

    /// <summary>
    /// When the game was built, minus a day: zip archives store times without a time zone. Files that are older than this belong to an older version.
    /// </summary>
    private static DateTime BuildTime => File.GetLastWriteTime(IsPublished ? Environment.ProcessPath! : GameLibrary).AddDays(-1);

    /// <summary>Reads the options. If one is unknown, prints all that there are; if a folder can't be used, tells the player why.</summary>
    /// <returns>Null if the game can't start with these options.</returns>
    public static CommandLineOptions? Read(string[] args)
    {
        string saves = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "The Long Ebb");
        string content = UsualContent, scene = GameStart.FirstScene;
        string bundles = Path.Combine(DataFolder, "bundles");
        string? maker = IsPublished ? null : AuthorsTool;
        bool noOpenGl = false;
        (string, string)? trial = null;
        string invitation = "";
        for (int i = 0; i < args.Length; i++)
        {
            bool hasValue = i + 1 < args.Length;
            switch (args[i])
            {
                case "--saves" when hasValue: saves = args[++i]; break;
                case "--content" when hasValue: content = args[++i]; break;
                case "--bundles" when hasValue: bundles = args[++i]; break;
                case "--maker" when hasValue: maker = args[++i]; break;
                case "--scene" when hasValue: scene = args[++i]; break;
                case "--try" when i + 2 < args.Length: trial = (args[++i], args[++i]); break;
                case "--no-opengl": noOpenGl = true; break;
                case var address when InvitationLink.IsInvitation(address): invitation = address; break;
                default:
                    Console.WriteLine(Help);
                    return null;
            }
        }

        if (!PrepareFolders(content, saves))
            return null;

        // Developers who start with another scene want to see the built content, not an older bundle of it.
        Downloads? downloads = scene != GameStart.FirstScene || !Directory.Exists(bundles) ? null
            : IsPublished ? new Downloads(bundles, Environment.ProcessPath) { Walkthroughs = Path.Combine(saves, HomeServer.WalkthroughCache, $"{BuildTime.Ticks}") }
            : new Downloads(bundles, maker);
        // With another scene, nothing asks for the language, so it is English.
        IReadOnlyList<string> languages = scene == GameStart.FirstScene && trial == null ? SystemLanguages.Read() : [];
        var settings = new AppSettings
        {
            SaveFolder = saves,
            ContentFolder = content,
            Built = BuildTime,
            Languages = languages,
            // Not within the folder of saves, so that a copy of that folder on another machine doesn't bring this screen's size.
            WindowFile = Path.TrimEndingDirectorySeparator(Path.GetFullPath(saves)) + "-window.txt",
        };
        return new CommandLineOptions(settings, scene, noOpenGl, downloads) { Trial = trial, Invitation = invitation };
    }

    /// <summary>Makes the folder for saved games if it isn't there yet. If that fails, or if the game's content is missing, tells the player why.</summary>
    /// <returns>Whether the game can start with these folders.</returns>
    private static bool PrepareFolders(string content, string saves)
    {
        if (!Directory.Exists(Path.Combine(content, "common")))
        {
            string advice = IsPublished ? "Please unpack the whole folder that this program came in."
                : OperatingSystem.IsLinux() ? "Start the game with ./play, which makes it."
                : "README.md tells how it is made, and how the game is started with it.";
            StartError.Show($"There is no content in {content}. {advice}");
            return false;
        }

        try
        {
            Directory.CreateDirectory(saves);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            StartError.Show($"The folder for saved games can't be made: {saves}. Choose another one with --saves FOLDER.");
            return false;
        }

        return true;
    }
}
