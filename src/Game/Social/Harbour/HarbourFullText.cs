using Engine;

namespace Korb_Mirel;

/// <summary>
/// Replaces the text of the label on its object while the joined server is full. At other times, that label says that the server doesn't answer.
/// </summary>
public sealed class HarbourFullText : Component
{
    /// <summary>Key of the text that the label shows while the joined server is full.</summary>
    [TextKey]
    public string Words = "";

    private Label? _label;
    private string _usualKey = "";

    protected override void Created()
    {
        _label = Node.Get<Label>();
        _usualKey = _label?.Key ?? "";
    }

    protected override void Enabled() => Show();

    protected override void EachFrame() => Show();

    private void Show()
    {
        string key = DataManager.Instance.Harbour.IsFull ? Words : _usualKey;
        if (_label != null && _label.Key != key)
            _label.Key = key;
    }
}
