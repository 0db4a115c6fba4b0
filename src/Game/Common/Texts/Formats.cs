using System.Globalization;

namespace Korb_Mirel;

/// <summary>
/// Writes numbers and times as usual in the player's language. Use it only for what players read: everything that is saved or sent has the same format in all
/// languages.
/// </summary>
internal static class Formats
{
    private static readonly NumberFormatInfo _decimalComma = new() { NumberDecimalSeparator = "," };

    /// <summary>Format string for the time of day: "hh:mm tt" in English, "HH:mm" in all other languages.</summary>
    public static string Clock => LocalizationManager.Loaded == Languages.ENGLISH ? "hh:mm tt" : "HH:mm";

    /// <summary>Writes a number with a decimal point or comma, as usual in the player's language.</summary>
    /// <param name="format">Such as "0.00".</param>
    public static string Number(double number, string format) => number.ToString(format, UsesDecimalPoint ? NumberFormatInfo.InvariantInfo : _decimalComma);

    /// <summary>Writes minutes, seconds and tenths of a second, such as "1:02.3", or "1:02,3" in languages with a decimal comma. An hour is "60:00.0".</summary>
    public static string Tenths(TimeSpan time) => (int)time.TotalMinutes + time.ToString(UsesDecimalPoint ? @"\:ss\.f" : @"\:ss\,f", CultureInfo.InvariantCulture);

    private static bool UsesDecimalPoint => LocalizationManager.Loaded is Languages.ENGLISH or Languages.ARABIC or Languages.HEBREW or Languages.HINDI or Languages.THAI
        or Languages.MALAY or Languages.CHINESE_SIMPLIFIED or Languages.CHINESE_TRADITIONAL or Languages.JAPANESE or Languages.KOREAN;
}
