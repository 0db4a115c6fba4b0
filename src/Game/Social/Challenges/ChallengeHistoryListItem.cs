using Engine;
using SkiaSharp;
using Zeph;

namespace Korb_Mirel;

/// <summary>The row of a challenge that the player has sent. The status is the friend's result, so a "Defeat" is shown as won.</summary>
public sealed class ChallengeHistoryListItem : Component
{
    public Label? LevelName, ChallengeTarget, Result;

    private static readonly SKColor _wonColour = new(0x7c, 0xe0, 0x8a), _lostColour = new(0xff, 0x7a, 0x7a), _openColour = new(0xfb, 0xec, 0xcb);

    /// <param name="target">The name of the level.</param>
    /// <param name="seconds">The time that the friend has to beat.</param>
    /// <param name="status">"Victory", "Defeat", "Quit" or "Declined". Anything else means that the friend hasn't played yet.</param>
    public void Initialize(string target, int seconds, string status)
    {
        LevelName?.Text = target;
        ChallengeTarget?.Text = UtilityClass.SecondsToHoursFormat(seconds);
        (string key, SKColor colour) = status switch
        {
            "Victory" => ("Quor_C_B50", _lostColour),
            "Defeat" => ("Quor_C_B10", _wonColour),
            "Quit" => ("Quor_C_B340", _lostColour),
            "Declined" => ("Quor_C_B341", _lostColour),
            _ => ("Quor_C_B339", _openColour),
        };
        Result?.Key = key;
        Result?.Colour = colour;
    }
}
