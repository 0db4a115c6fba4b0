using Korb_Mirel;

namespace Game.Tests;

/// <summary>All states through which a game's files go: what a player could find who pulls the plug.</summary>
public sealed class SavedStates
{
    private readonly TestGame _game;
    private readonly List<Dictionary<string, byte[]>> _states = [];
    private readonly List<(string File, double Moment)> _saves = [];

    public SavedStates(TestGame game)
    {
        _game = game;
        BaseDataManager.Saves.Saved += file =>
        {
            _saves.Add((file, game.Player.App.Time.RealNow));
            _states.Add(Read());
        };
    }

    /// <summary>What was written, and when: one for each state.</summary>
    public IReadOnlyList<(string File, double Moment)> Saves => _saves;

    /// <summary>The game ends at once, and another one begins with what it would have left then.</summary>
    public void Return(int state)
    {
        _game.Player.App.Ended += () =>
        {
            foreach (string file in Directory.GetFiles(_game.Folder, "*", SearchOption.AllDirectories))
                File.Delete(file);
            foreach ((string file, byte[] bytes) in _states[state])
                File.WriteAllBytes(file, bytes);
        };
        _game.Restart();
    }

    private Dictionary<string, byte[]> Read() =>
        Directory.GetFiles(_game.Folder, "*.json", SearchOption.AllDirectories).ToDictionary(file => file, File.ReadAllBytes);
}
