using Korb_Mirel;

namespace Zeph;

// Members that must keep their names and aren't used yet. Move one to the file of its subject when it gets used.
public static partial class UtilityData
{
    // Scenes.
    public const string newReleaseGame = "NewReleaseGame";

    // Clips, sound groups and text sheets.
    public const string LOADINGBARANIMATIONCLIPNAME = "Loading Bar";
    public const string musicMixer = "Music";
    public const string sfxMixer = "SFX";

    // Files in the player's folder, and in the player's account.
    public const string onlineLevelHintSaveFileName = "OrvaneLevelHintSavedFile";
    public const string fullPromotionAssetBundleName = "FullPromotion";

    // Rewards.
    public const int silverCoinCountSlot1 = 2;
    public const int silverCoinCountSlot2 = 20;
    public const int silverCoinCountSlot3 = 5;
    public const int silverCoinCountSlot4 = 3;
    public const int silverCoinCountSlot5 = 30;
    public const int silverCoinCountSlot6 = 8;
    public const int silverCoinCountSlot7 = 6;
    public const int silverCoinCountSlot8 = 4;

    // Leaderboards.
    public const int LEADERBOARD_FETCH_DATA_PEOPLE = 12;

    // Pages.
    public static bool isStoreOpen;

    // Whether something was done in this run of the game, so that it isn't done again.
    public static bool inappUpdate;

    // Rewards on their way.
    public static int REFERRAL_GIVE_COINS;
    public static int offerstatus;

    // Other games that are recommended.
    public const FullPromotionType currentFullPromotionType = FullPromotionType.RecommendedGame;
    public const int GameIDPromotionGift = 0;
    public static string currentGameName = gameName;

    // Switches of services. As they are set, adverts come from the one network that mediates between the others.
    public static bool DisableHuaweiAds = true;
    public static bool UseHuaweiPurchases;
    public static bool RussianApk = true;

    // Names for the networks that bring adverts.
    public const string IronSourceAppKey = "adventure"; // The network asks for nine characters.

    // The six offers after a level.
    public static int[] extraText = [20, 20, 20, 20, 20, 20, 20];
    public static string[] purchaseValue = ["9.99$", "9.99$", "5.99$", "4.99$", "2.99", "2.99$"];

    // The three passes for free help that are offered there.
    public static string[] purchaseValuehrs = ["9.99$", "9.99$", "5.99$"];
    public static string[] hrsvalueKey = ["2", "5", "10"];

    // For a chapter's card, in the order of the chapters.
    public static string[] viewersText =
        ["234,972", "133,633", "130,268", "121902", "79566", "362,013", "80,804", "6,424", "3361", "5060", "5295", "2002"];
    public static string[] ratingText = [.. (string[])["4.6", "4.7", "4.7", "4.1", "4.1", "4.5", "4.3", "4.5"], .. Enumerable.Repeat("4.6", 43)];

    /// <summary>Names of the achievements: 43 of chapters, then ten common ones.</summary>
    public static string[] AchievementsNames =
    [
        .. Enumerable.Range(0, 43).Select(AchievementOfChapter),
        .. Enumerable.Range(1, 10).Select(number => $"Common_Achievement_{number}"),
    ];

    private static string AchievementOfChapter(int id)
    {
        Chapter chapter = Chapter.All.First(chapter => chapter.Achievements is { } own && id >= own.First && id <= own.Last);
        return $"{chapter.Title} {id - chapter.Achievements!.Value.First + 1}";
    }

    public const string IntertitialAdIdYandex = "between-levels";

    public const int comingSoon = 50;

    public const int TOTALDAILYPROCESS = 2;
}
