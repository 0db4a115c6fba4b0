using Korb_Mirel;

namespace Game.Tests;

/// <summary>Records the game's files after each save. A test can then continue from each of these states, as if the game had been killed there.</summary>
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

    /// <summary>The file that was saved for each state, and the game's real time at that moment.</summary>
    public IReadOnlyList<(string File, double Moment)> Saves => _saves;

    /// <summary>Kills the game, and starts it again with the files as they were after one of the <see cref="Saves"/>.</summary>
    /// <param name="state">The index of that save.</param>
    public void RestartFrom(int state)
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
