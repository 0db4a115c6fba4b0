using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;
using Platform;
using Server.Storage;

namespace Server.Documents;

/// <summary>The list of challenges that a player has got from friends. Each names a level, which is to be finished within the friend's time.</summary>
/// <param name="path">Identifies the list: "QuorPlayerChallenges/PLAYER/Challenges", where PLAYER is the receiver's id.</param>
/// <param name="receiver">Id of the player who has got the challenges.</param>
internal sealed class Challenges(string path, string receiver) : DocumentList(path)
{
    public override bool IsReadableBySenders => true;

    public override bool BelongsTo(string player) => player == receiver;

    public override void Accept(Sql sql, string id, string sender, JsonObject fields)
    {
        Require(Text(fields, "ChallengerID") == sender, StatusCodes.Status403Forbidden);
        RequireFriends(sql, sender, receiver);
        double level = Number(fields, "LevelNo"), seconds = Number(fields, "TargetTimer");
        Require(level is >= 1 and <= PlayerLimits.LastLevel && level == Math.Floor(level) && seconds is >= 1 and <= PlayerLimits.LongestChallenge);
        fields["ChallengerName"] = NameOf(sql, sender);
        fields["ChallengeStatus"] = "Pending";
        string target = PlayerText.Line(Text(fields, "TargetName"));
        fields["TargetName"] = target;
        sql.Run($"""
            INSERT INTO challenges (id, sender, receiver, level, target, seconds, status)
            VALUES ({id}, {sender}, {receiver}, {(int)level}, {target}, {(int)seconds}, 'Pending')
            """);
    }
}
