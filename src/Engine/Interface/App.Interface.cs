namespace Engine;

/// <summary>What widgets need from the game and from the machine.</summary>
public sealed partial class App
{
    /// <summary>Told which sound a click makes. The game plays it.</summary>
    public event Action<string>? Clicked;

    /// <summary>How widgets look that have no pictures of their own.</summary>
    public Skin Skin { get; } = new();

    internal List<Layout> Layouts { get; } = [];

    internal void TellClick(string sound) => Clicked?.Invoke(sound);

    /// <summary>Puts everything in its place before it is drawn or touched.</summary>
    private void Arrange()
    {
        for (int i = 0; i < Layouts.Count; i++)
        {
            if (!Layouts[i].IsInLayout)
                Layouts[i].Arrange();
        }
    }
}
