using Engine;

namespace Korb_Mirel;

/// <summary>
/// Hides its object, a message that is shown for some seconds, as soon as another page or dialog opens, or the one on which the message appeared closes.
/// </summary>
public sealed class PageMessage : Component
{
    private BackKey? _page; // Null on a screen without a BackKey, such as the home screen.
    private bool _hasPage;

    protected override void Enabled() => _hasPage = false;

    protected override void EachFrame()
    {
        if (!_hasPage)
            (_page, _hasPage) = (BackKey.OpenPage, true); // Not in Enabled, because the touch that shows the message can also close a dialog.
        else if (_page != BackKey.OpenPage)
            Node.Hide();
    }

    /// <summary>Hides the object if its page has closed. Otherwise, it would appear again with the page.</summary>
    protected override void Disabled() => Node.Hide();
}
