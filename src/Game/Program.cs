using Engine;
using Game;

if (PlayerOptions.Read(args) is not { } options)
    return 2;

try
{
    using App app = GameStart.Create(options.Settings);
    using GameWindow window = GameStart.Show(app, options.Scene, options.NoOpenGl, options.Downloads);
    window.Run();
    return 0;
}
catch (NoWindowException trouble)
{
    Console.Error.WriteLine($"{GameStart.Title} needs a desktop to open its window on: {trouble.Message}.");
    return 1;
}
