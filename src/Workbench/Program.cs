using Workbench;
using Workbench.Bench;
using Workbench.Build;
using Workbench.Play;
using Workbench.Scenes;

return Commands.Run(args,
[
    new Command("build", "[NAME…] [--bundles]", "make the game's content from content/; with names such as 716/hall, only those pictures; also as archives to fetch", BuildCommand.Run),
    new Command("bench", "[WORD…]", "measure what players wait for; with words, only lines that hold one", BenchCommand.Run),
    new Command("sounds", "[NAME]", "measure the built sounds and look for clashing notes; with a name, how loud each part of that piece is", SoundsCommand.Run),
    new Command("check", "", "name every mistake in the scenes, with file, line and column", CheckCommand.Run),
    new Command("play", "SCRIPT [SCENE]", "play by a script, from the first start or in one scene; docs/authoring.md has its words", PlayCommands.Play),
    new Command("picture", "SCENE OUT.png [\"tap Cat\" …]", "look at a scene, also after something was done in it", PlayCommands.Picture),
    new Command("tree", "SCENE", "print a scene's objects as they lie in each other", TreeCommand.Run),
    new Command("lsp", "", "help an editor while scenes are written; the editor starts it", LanguageServer.Run),
    new Command("draw", "IN.svg OUT.png WIDTH …", "draw one picture to look at it", DrawCommand.Run),
]);
