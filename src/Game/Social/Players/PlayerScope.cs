namespace Korb_Mirel;

/// <summary>To which players a list is limited: those of the world, or of the player's own country, region or town. The server knows the numbers.</summary>
public enum PlayerScope
{
    World,
    Country,
    Region,
    Town,
}

public static class PlayerScopes
{
    /// <summary>
    /// Whether another player lives in the country, region or town that this player has. True for all if the scope is the world. Two players of the same country
    /// whose regions are both unknown count as being in the same region, as in the server's lists.
    /// </summary>
    public static bool Includes(this PlayerScope scope, HarbourPlayer other)
    {
        UserData player = DataManager.Instance.userData;
        return (scope < PlayerScope.Country || (other.Country != "" && other.Country == player.PlayerCountry))
            && (scope < PlayerScope.Region || other.State == player.PlayerState)
            && (scope < PlayerScope.Town || other.City == player.PlayerCity);
    }

    /// <summary>The player's country, region and town as fields of a request. Those that the scope doesn't need are empty.</summary>
    public static (string Name, string Value)[] LocationFields(this PlayerScope scope)
    {
        UserData player = DataManager.Instance.userData;
        return
        [
            ("PlayerCountry", scope >= PlayerScope.Country ? player.PlayerCountry : ""),
            ("PlayerState", scope >= PlayerScope.Region ? player.PlayerState : ""),
            ("PlayerCity", scope >= PlayerScope.Town ? player.PlayerCity : ""),
        ];
    }
}
