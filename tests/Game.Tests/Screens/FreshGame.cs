using Engine;

namespace Game.Tests.Screens;

/// <summary>The real game on its built content, as a new player finds it.</summary>
public sealed class FreshGame(Func<App, GameWindow>? openWindow = null) : TestGame(saves => StartBuilt(saves), openWindow);
