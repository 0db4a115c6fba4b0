using Engine;

namespace Korb_Mirel;

/// <summary>Changes the label on its object while the joined harbour is full. Otherwise, that label says that the harbour doesn't answer.</summary>
public sealed class HarbourFullText : Component
{
    /// <summary>The key of the text for a full harbour.</summary>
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
