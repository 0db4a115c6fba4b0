namespace Engine;

/// <summary>Moves the keyboard's focus when Tab is pressed: through all widgets that a touch would reach, in the order of the scene.</summary>
internal static class FocusOrder
{
    public static void Move(App app, bool backwards)
    {
        List<Component> widgets = [.. app.Scenes.Open.SelectMany(scene => scene.FindAll<Component>())
            .Where(component => component is IKeyTarget { CanFocus: true } && component.IsActive && CanBeTouched(app, component))];
        if (widgets.Count == 0)
            return;
        int now = app.Keyboard.Focus is { } focus ? widgets.IndexOf(focus) : -1;
        int next = now < 0 ? (backwards ? widgets.Count - 1 : 0) : (now + (backwards ? widgets.Count - 1 : 1)) % widgets.Count;
        app.Keyboard.Focus = widgets[next];
        ScrollViewOf(widgets[next])?.Reveal(widgets[next].Node);
    }

    /// <summary>Whether a touch would reach the widget, so no panel covers it. In a scroll view it may be out of sight, so the view is tested.</summary>
    public static bool CanBeTouched(App app, Component widget)
    {
        Node seen = ScrollViewOf(widget)?.Node ?? widget.Node;
        return app.Pointer.At(seen.ToScreen(seen.WorldPosition))?.IsWithin(seen) == true;
    }

    private static ScrollView? ScrollViewOf(Component widget) => widget.Node.Parent?.FindAbove<ScrollView>();
}
