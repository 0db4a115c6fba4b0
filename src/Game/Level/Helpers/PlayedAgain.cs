using Engine;
using Korb_Mirel;
using Zeph;

namespace Quor_Common;

/// <summary>
/// What is only there when the player has solved the level before: a game that is new to them needs no clock.
/// Friends who challenge each other play without it.
/// </summary>
public sealed class PlayedAgain : Component
{
    protected override void Created() =>
        Node.IsOn = !CurrentActiveChallenge.IsInChallenge && UtilityClass.GetBestTimeCompletion(DataManager.Instance.gameData.CurrentLevel) > 0;
}
