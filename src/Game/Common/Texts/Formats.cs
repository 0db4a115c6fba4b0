using System.Globalization;

namespace Korb_Mirel;

/// <summary>
/// Numbers and times as the player's language writes them. The game runs without cultures, so that all that it saves and sends is the same
/// everywhere; this is only for what is read on the screen.
/// </summary>
internal static class Formats
{
    private static readonly NumberFormatInfo _decimalComma = new() { NumberDecimalSeparator = "," };

    /// <summary>Format for the time of day, as in messages: with AM and PM in English, else with 24 hours.</summary>
    public static string Clock => LocalizationManager.Loaded == Languages.ENGLISH ? "hh:mm tt" : "HH:mm";

    /// <summary>Writes a number with the decimal point or comma of the player's language.</summary>
    /// <param name="format">Such as "0.00".</param>
    public static string Number(double number, string format) => number.ToString(format, UsesDecimalPoint ? NumberFormatInfo.InvariantInfo : _decimalComma);

    /// <summary>Writes minutes, seconds and tenths, such as 1:02.3.</summary>
    public static string Tenths(TimeSpan time) => time.ToString(UsesDecimalPoint ? @"m\:ss\.f" : @"m\:ss\,f", CultureInfo.InvariantCulture);

    private static bool UsesDecimalPoint => LocalizationManager.Loaded is Languages.ENGLISH or Languages.ARABIC or Languages.HEBREW or Languages.HINDI or Languages.THAI
        or Languages.MALAY or Languages.CHINESE_SIMPLIFIED or Languages.CHINESE_TRADITIONAL or Languages.JAPANESE or Languages.KOREAN;
}
