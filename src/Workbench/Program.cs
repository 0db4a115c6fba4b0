using Workbench;
using Workbench.Bench;
using Workbench.Build;
using Workbench.Play;
using Workbench.Publish;
using Workbench.Scenes;
using Workbench.Stalls;

if (OperatingSystem.IsWindows())
    Console.OutputEncoding = System.Text.Encoding.UTF8; // Otherwise the console prints most languages as question marks.

if (args is [ProcessMeasurement.Command, .. var rest])
    return ProcessMeasurement.Run(rest); // The bench starts this program again, to measure a new process.

return Commands.Run(args,
[
    new Command("check", "", "find all mistakes in scenes, pictures, sounds and texts", BuildCommand.Check),
    new Command("picture", "SCENE[/OBJECT] OUT.png [\"tap Cat\" …] [--watch]",
        "save a picture of a scene or of one object, after these actions; with --watch, again whenever a file changes", PlayCommands.Picture),
    new Command("sheet", "SCENE OUT.png [\"tap Cat\" …] [--watch]",
        "save a picture of all rooms, close-ups and pages of a scene, side by side", PlayCommands.Sheet),
    new Command("languages", "SCENE[/OBJECT] OUT.png [\"tap Cat\" …] [--watch]",
        "save a picture of a scene or of one object in all languages, side by side", PlayCommands.Languages),
    new Command("play", "SCRIPT [SCENE] [--window]",
        "play the game by a script, from its first start or in one scene; docs/authoring.md tells how scripts are written", PlayCommands.Play),
    new Command("film", "LEVEL", "make the page that shows players how a level is solved", FilmCommand.Run),
    new Command("tree", "SCENE", "print all objects of a scene as a tree", TreeCommand.Run),
    new Command("names", "SCENE [OUT.cs]", "write C# constants for the ids of a scene's animations, things, close-ups, panels and hints", NamesCommand.Run),
    new Command("hints", "SCENE", "print a draft of all hints that a level still lacks", HintDraft.Run),
    new Command("drops", "LEVEL", "list the pairs of a thing and a wrong place for it that the level has no text for yet", DropsCommand.Run),
    new Command("draw", "IN.svg OUT.png WIDTH …", "draw one SVG file, also in another mood, or only a part of it", DrawCommand.Run),
    new Command("sounds", "[NAME]", "measure all sounds and find clashing notes; with a name, print how loud each part of that piece is", SoundsCommand.Run),
    new Command("bench", "[WORD…]", "measure what players wait for; with words, only the measurements whose names contain one of them", BenchCommand.Run),
    new Command("build", "[NAME …]", "build the game's content, or only these levels", BuildCommand.Run),
    new Command("bundle", "[NAME …]", "build these levels, or all content, and pack it for players to download", BundleCommand.Run),
    new Command("publish", "SYSTEM FOLDER", "make a copy of the game for players; SYSTEM is win-x64, linux-x64, osx-arm64 …", PublishCommand.Run),
    new Command("stalls", "GAME [SEED] | check [GAME …]",
        "generate the levels of a small game, or play the levels of all small games to check them", StallsCommand.Run),
    new Command("lsp", "", "run the language server for scenes, which shows mistakes and completes names; the editor starts it", LanguageServer.Run),
]);
