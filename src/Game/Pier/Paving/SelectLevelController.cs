using Engine;
using Korb_Mirel;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>The list of holes: four worlds, which are all open from the beginning, and their levels in pages of twenty.</summary>
public sealed class SelectLevelController : Component
{
    public MainController? Game;
    public List<ButtonWorld> Worlds = [];
    public List<ButtonLevel> Levels = []; // Of one page.
    public Engine.Button? Back, Next;

    private int _world = 1, _page;

    private int Pages => (MainController.LevelsPerWorld + Levels.Count - 1) / Levels.Count;

    public void Open()
    {
        if (!GameState.canPlay || BoardOfTheDay.IsOpen)
            return; // The hole is full, and its stars are on their way; or there is no other today.
        Node.Show();
        _world = Game!.world;
        SetPage((Game.level - 1) / Levels.Count);
    }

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
