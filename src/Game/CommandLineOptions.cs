using Engine;
using Game.Services;
using Korb_Mirel;

namespace Game;

/// <summary>What can be said on the command line.</summary>
public sealed record CommandLineOptions(AppSettings Settings, string Scene, bool NoOpenGl, Downloads? Downloads)
{
    /// <summary>A bundle on somebody's machine, and the scene in it that is to be played.</summary>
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

    /// <summary>What comes along in a copy for players.</summary>
    internal static string Content => Path.Combine(Beside, "content");

    /// <summary>A program for macOS is a folder itself, in which programs and data lie apart.</summary>
    private static string Beside => OperatingSystem.IsMacOS() && Path.Combine(AppContext.BaseDirectory, "..", "Resources") is var resources && Directory.Exists(resources)
        ? Path.GetFullPath(resources)
        : AppContext.BaseDirectory;

    private static string GameLibrary => Path.Combine(AppContext.BaseDirectory, "Game.dll");

    /// <summary>Whether this is a copy for players. There, the program itself holds what lies in this library.</summary>
    internal static bool IsPublished => !File.Exists(GameLibrary);

    /// <summary>When this game was made, or a day before: archives keep times without their zone.</summary>
    private static DateTime Built => File.GetLastWriteTime(IsPublished ? Environment.ProcessPath! : GameLibrary).AddDays(-1);

    /// <returns>Null when the game isn't to be started.</returns>
    public static CommandLineOptions? Read(string[] args)
    {
        string saves = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "The Long Ebb");
        string content = Content, scene = GameStart.FirstScene;
        string bundles = Path.Combine(Beside, "bundles");
        string? maker = null;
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

        if (!Directory.Exists(Path.Combine(content, "common")))
        {
            string advice = IsPublished ? "Please unpack the whole folder that this program came in."
                : OperatingSystem.IsLinux() ? "Start the game with ./play, which makes it."
                : "README.md tells how it is made, and how the game is started with it.";
            StartError.Show($"There is no content in {content}. {advice}");
            return null;
        }

        try
        {
            Directory.CreateDirectory(saves);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            StartError.Show($"The folder for saved games can't be made: {saves}. Choose another one with --saves FOLDER.");
            return null;
        }

        // Whoever names a scene has just written it: it lies in the content's folder, and nowhere else yet.
        Downloads? downloads = scene != GameStart.FirstScene || !Directory.Exists(bundles) ? null
            : IsPublished ? new Downloads(bundles, Environment.ProcessPath) { Walkthroughs = Path.Combine(saves, HomeServer.WalkthroughCache, $"{Built.Ticks}") }
            : new Downloads(bundles, maker);
        IReadOnlyList<string> languages = scene == GameStart.FirstScene && trial == null ? SystemLanguages.Read() : []; // Others skip the choice, and begin in English.
        var settings = new AppSettings
        {
            SaveFolder = saves,
            ContentFolder = content,
            Built = Built,
            Languages = languages,
            WindowFile = Path.TrimEndingDirectorySeparator(Path.GetFullPath(saves)) + "-window.txt", // Beside them: whoever takes the saves along has other screens there.
        };
        return new CommandLineOptions(settings, scene, noOpenGl, downloads) { Trial = trial, Invitation = invitation };
    }
}
