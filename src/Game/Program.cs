using Engine;
using Game;

if (PlayerOptions.Read(args) is not { } options)
    return 2;

using App app = GameStart.Begin(options.Settings, options.Scene);
using var window = new GameWindow(app, options.NoOpenGl);
window.Run();
return 0;
