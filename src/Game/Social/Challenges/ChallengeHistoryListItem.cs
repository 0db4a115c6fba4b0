using Engine;
using SkiaSharp;
using Zeph;

namespace Korb_Mirel;

/// <summary>A challenge that the player has sent, and how it stands. What the friend has lost, the player has won.</summary>
public sealed class ChallengeHistoryListItem : Component
{
    public Label? LevelName, ChallengeTarget, Result;

    private static readonly SKColor _good = new(0x7c, 0xe0, 0x8a), _bad = new(0xff, 0x7a, 0x7a), _open = new(0xfb, 0xec, 0xcb);

    public void Initialize(string target, int seconds, string status)
    {
        LevelName?.Text = target;
        ChallengeTarget?.Text = UtilityClass.SecondsToHoursFormat(seconds);
        (string key, SKColor colour) = status switch
        {
            "Victory" => ("Quor_C_B50", _bad),
            "Defeat" => ("Quor_C_B10", _good),
            "Quit" => ("Quor_C_B340", _bad),
            "Declined" => ("Quor_C_B341", _bad),
            _ => ("Quor_C_B339", _open),
        };
        Result?.Key = key;
        Result?.Colour = colour;
    }
}
