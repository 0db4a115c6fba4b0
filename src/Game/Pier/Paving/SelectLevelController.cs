using Engine;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>
/// The panel in which the player of Crazy Paving chooses a level. It lists four worlds, which are all open from the beginning, and the levels of
/// one of them in pages.
/// </summary>
public sealed class SelectLevelController : Component
{
    public MainController? Game;
    public List<ButtonWorld> Worlds = [];
    public List<ButtonLevel> Levels = []; // The entries of one page. They are used for all pages.
    public Engine.Button? Back, Next; // Turn the pages of the list.

    private int _world = 1, _page; // Worlds count from 1, pages from 0.

    private int Pages => (MainController.LevelsPerWorld + Levels.Count - 1) / Levels.Count;

    /// <summary>Opens the panel at the current level. Does nothing between a win and the beginning of the next level.</summary>
    public void Open()
    {
        if (!GameState.canPlay)
            return;
        Node.Show();
        _world = Game!.world;
        SetPage((Game.level - 1) / Levels.Count);
    }

    /// <summary>Shows a page of the chosen world's levels, and updates all entries.</summary>
    /// <param name="page">Counts from 0. Numbers beyond the last page show the last.</param>
    public void SetPage(int page)
    {
        _page = Math.Clamp(page, 0, Pages - 1);
        for (int i = 0; i < Worlds.Count; i++)
            Worlds[i].Show(Math.Min(UnlockedIn(i + 1) - 1, MainController.LevelsPerWorld), MainController.LevelsPerWorld, i + 1 == _world);
        for (int i = 0; i < Levels.Count; i++)
        {
            int level = (_page * Levels.Count) + i + 1;
            Levels[i].Node.IsOn = level <= MainController.LevelsPerWorld;
            Levels[i].Show(level, UnlockedIn(_world));
        }

        Back?.Interactable = _page > 0;
        Next?.Interactable = _page < Pages - 1;
    }

    protected override void Created()
    {
        for (int i = 0; i < Worlds.Count; i++)
        {
            int world = i + 1;
            Worlds[i].Node.Get<Engine.Button>()!.OnClick.Add(() => OpenWorld(world));
        }

        for (int i = 0; i < Levels.Count; i++)
        {
            int place = i + 1;
            Levels[i].Node.Get<Engine.Button>()!.OnClick.Add(() => Choose((_page * Levels.Count) + place));
        }

        Back?.OnClick.Add(() => SetPage(_page - 1));
        Next?.OnClick.Add(() => SetPage(_page + 1));
    }

    /// <summary>
    /// The highest level that the player can open in a world, from 1; in a completed world, one more than it has. The current level is open in any case.
    /// </summary>
    /// <param name="world">From 1.</param>
    private int UnlockedIn(int world) => Math.Max(LevelController.GetUnlockLevel(world), world == Game!.world ? Game.level : 1);

    private void OpenWorld(int world)
    {
        _world = world;
        SetPage((Math.Min(UnlockedIn(world), MainController.LevelsPerWorld) - 1) / Levels.Count);
    }

    private void Choose(int level)
    {
        Node.Hide();
        Game!.GoTo(_world, level);
    }
}
