using Engine;
using Game;
using Game.Services;

if (PlayerOptions.Read(args) is not { } options)
    return 2;

try
{
    using App app = GameStart.Create(options.Settings);
    using var window = new GameWindow(app, options.NoOpenGl);
    window.RunFrame();
    HomeServer.Start(app);
    GameStart.Open(app, options.Scene);
    window.Run();
    return 0;
}
catch (NoWindowException trouble)
{
    Console.Error.WriteLine($"{GameStart.Title} needs a desktop to open its window on: {trouble.Message}.");
    return 1;
}
