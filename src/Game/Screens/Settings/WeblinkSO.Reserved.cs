using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Opens a page on the web. No dialog uses it yet. A button for one has <c>Button OnClick=WeblinkSO.Open</c> and <c>WeblinkSO url=https://…</c>.
/// </summary>
public sealed class WeblinkSO : Component
{
    /// <summary>From 1 to 5: the name under which presses are counted, see <see cref="Open"/>. Any other number: they aren't.</summary>
    public int id;

    public string url = "";

    public void Open()
    {
        App.OpenLink(url);
        Action? count = id switch
        {
            1 => UtilityClass.AnalyticsForWhatsAppNumber,
            2 => UtilityClass.AnalyticsForInstagram,
            3 => UtilityClass.AnalyticsForFaceBook,
            4 => UtilityClass.AnalyticsForTwitter,
            5 => UtilityClass.AnalyticsForWhatsAppChannel,
            _ => null,
        };
        count?.Invoke();
    }
}
