using Engine;

namespace Korb_Mirel;

/// <summary>Beside a label that says why nobody can be reached: the words for a host who answers, but has no place left.</summary>
public sealed class FullHarbour : Component
{
    [TextKey]
    public string Words = "";

    private Label? _label;
    private string _usual = "";

    protected override void Created()
    {
        _label = Node.Get<Label>();
        _usual = _label?.Key ?? "";
    }

    protected override void Enabled() => Show();

    protected override void EachFrame() => Show();

    private void Show()
    {
        string words = DataManager.Instance.Harbour.IsFull ? Words : _usual;
        if (_label != null && _label.Key != words)
            _label.Key = words;
    }
}
