namespace Engine;

// What all widgets share: the sound of clicks, their default pictures, and the layouts.
public sealed partial class App
{
    /// <summary>Raised when a widget with a sound is clicked, with the sound's name. The engine doesn't play that sound: a listener must.</summary>
    public event Action<string>? Clicked;

    /// <summary>The pictures of widgets that have none of their own.</summary>
    public Skin Skin { get; } = new();

    internal List<Layout> Layouts { get; } = [];

    internal void RaiseClicked(string sound) => Clicked?.Invoke(sound);

    /// <summary>Lets all layouts place their objects. Called before anything is drawn or touched.</summary>
    private void Arrange()
    {
        for (int i = 0; i < Layouts.Count; i++)
        {
            if (!Layouts[i].IsInLayout)
                Layouts[i].Arrange();
        }
    }
}
