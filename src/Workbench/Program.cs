using Workbench;
using Workbench.Bench;
using Workbench.Build;
using Workbench.Play;
using Workbench.Publish;
using Workbench.Scenes;
using Workbench.Stalls;

if (OperatingSystem.IsWindows())
    Console.OutputEncoding = System.Text.Encoding.UTF8; // Otherwise the console prints most languages as question marks.

if (args is [FirstFrame.Command, .. var rest])
    return FirstFrame.Run(rest); // The bench starts this program again, to measure a new process.

return Commands.Run(args,
[
    new Command("check", "", "name every mistake in scenes, pictures, sounds and texts, with its place", BuildCommand.Check),
    new Command("picture", "SCENE[/OBJECT] OUT.png [\"tap Cat\" …] [--watch]", "look at a scene or one object, also after something was done; with --watch, again whenever you save", PlayCommands.Picture),
    new Command("sheet", "SCENE OUT.png [\"tap Cat\" …] [--watch]", "look at all rooms, close-ups and pages of a scene at once", PlayCommands.Sheet),
    new Command("languages", "SCENE[/OBJECT] OUT.png [\"tap Cat\" …] [--watch]", "look at the same in every language", PlayCommands.Languages),
    new Command("play", "SCRIPT [SCENE] [--window]", "play by a script, from the first start or in one scene; docs/authoring.md has its words", PlayCommands.Play),
    new Command("film", "LEVEL", "make the page that shows players how a level is done", FilmCommand.Run),
    new Command("tree", "SCENE", "print a scene's objects as they lie in each other", TreeCommand.Run),
    new Command("names", "SCENE [OUT.cs]", "write the constants by which a level's script calls what its scene has named", NamesCommand.Run),
    new Command("hints", "SCENE", "draft hints for all that a level has none for", HintDraft.Run),
    new Command("drops", "LEVEL", "list the things that can be dropped in vain without words of the level's own", DropsCommand.Run),
    new Command("draw", "IN.svg OUT.png WIDTH …", "draw one picture as it is, also in another mood, or a part of it", DrawCommand.Run),
    new Command("sounds", "[NAME]", "measure the sounds and look for clashing notes; with a name, how loud each part of that piece is", SoundsCommand.Run),
    new Command("bench", "[WORD…]", "measure what players wait for; with words, only lines that hold one", BenchCommand.Run),
    new Command("build", "[NAME …]", "make the game's content from content/, or only some levels", BuildCommand.Run),
    new Command("bundle", "[NAME …]", "make and pack levels as players fetch them, or all that there is", BundleCommand.Run),
    new Command("publish", "SYSTEM FOLDER", "make a copy of the game to give away; SYSTEM is win-x64, linux-x64, osx-arm64 …", PublishCommand.Run),
    new Command("stalls", "GAME [SEED] | check [GAME …]", "make the levels of a small game under the pier, or play them all", StallsCommand.Run),
    new Command("lsp", "", "help an editor while scenes are written; the editor starts it", LanguageServer.Run),
]);
