using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;
using Server.Storage;

namespace Server.Documents;

internal sealed class Challenges(string path, string receiver) : DocumentList(path)
{
    private const int Levels = 940, LongestTime = 86_400;

    public override bool ShowsOwn => true;

    public override bool BelongsTo(string player) => player == receiver;

    public override void Accept(Table table, string id, string sender, JsonObject fields)
    {
        Require(Text(fields, "ChallengerID") == sender, StatusCodes.Status403Forbidden);
        RequireFriends(table, sender, receiver);
        double level = Number(fields, "LevelNo"), seconds = Number(fields, "TargetTimer");
        Require(level is >= 1 and <= Levels && level == Math.Floor(level) && seconds is >= 1 and <= LongestTime);
        fields["ChallengerName"] = NameOf(table, sender);
        fields["ChallengeStatus"] = "Pending";
        string target = Platform.PlayerText.Line(Text(fields, "TargetName"));
        fields["TargetName"] = target;
        table.Run($"""
            INSERT INTO challenges (id, sender, receiver, level, target, seconds, status)
            VALUES ({id}, {sender}, {receiver}, {(int)level}, {target}, {(int)seconds}, 'Pending')
            """);
    }
}
