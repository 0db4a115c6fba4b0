using Workbench;
using Workbench.Build;

return Commands.Run(args,
[
    new Command("build", "[NAME…]", "make the game's content from content/; with names such as 716/hall, only those pictures", BuildCommand.Run),
    new Command("draw", "IN.svg OUT.png WIDTH …", "draw one picture to look at it", DrawCommand.Run),
]);
