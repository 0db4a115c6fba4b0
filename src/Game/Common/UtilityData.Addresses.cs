namespace Zeph;

/// <summary>Every address that the game opens lies on its own server, or on the harbour where its player meets others.</summary>
public static partial class UtilityData
{
    public static string TimerServerLink = "";
    public static string apiUrl = "";
    public static string probeUrl = ""; // An empty page: how fast is the line?
    public static string adProbeUrl = ""; // A page that looks like an advert.

    // Pictures to download. There are two places for everything, in case that one is down.
    public static string CommonShaderKorbPath = "";
    public static string CommonShaderAlternativePath = "";
    public static string EaredCoinsPuzzleShaderKorbPath = "";
    public static string EaredCoinsPuzzleAlternativePath = "";
    public static string customLoadMiniGameKorb = "";
    public static string customLoadMiniGameAlternative = "";

    // The roots of the four places where levels lie.
    public static string PrimaryStore = "";
    public static string AlternateStore = "";
    public static string PrimaryStoreInRussia = "";
    public static string AlternateStoreInRussia = "";

    // And two more that some countries reach better.
    public static string RUCommonShaderAlternativePath = "";
    public static string RUCommonShaderKorbPath = "";
    public static string RUEaredCoinsPuzzleAlternativePath = "";
    public static string RUEaredCoinsPuzzleShaderKorbPath = "";

    // News.
    public static string FullPromotionBundleUrl = "";
    public static string bundleURL = "";
    public static string bundleURL1 = "";
    public static string newsNewReleasePromotionNewsPageXmlAndLevelsComingSoon = "";
    public static string promotionPlace = ""; // A file's name follows.
    public static string promotionPlace1 = "";
    public static string linkForUpdatePopUp = "";

    // What is counted.
    public static string ProgressUpdateURL = "";
    public static string TrackLevelURL = "";
    public static string TrackDailyLoginURL = "";
    public static string TrackInstallURL = "";

    // Pages and links for people.
    public static string ReferralLink = "";
    public static string AddFriendsLink = "";
    public static string rateUsUrl = "";
    public static string moreGamesUrl = "";
    public static string gameUrl = "";
    public static string FaceBookLinkText = "";
    public static string InstagramLinkText = "";
    public static string TwitterLinkText = "";
    public static string WhatsAppLinkText = "";
    public static string WalkthroughPages = ""; // A level's number follows.
    public const string supportMail = "hello@the-long-ebb.example"; // Whoever publishes the game writes theirs here.

    static UtilityData() => UseServer(""); // Scripts play without one.

    /// <param name="server">The game's own, without a slash at its end.</param>
    /// <param name="harbour">Where players meet; the own one if nothing else is said.</param>
    /// <param name="forOthers">The harbour as other machines reach it, for links.</param>
    public static void UseServer(string server, string? harbour = null, string? forOthers = null)
    {
        harbour ??= server;
        forOthers ??= harbour;
        Korb_Mirel.DatabaseLink.Use(harbour);
        TimerServerLink = server + "/mirelgames/Timer.php?";
        apiUrl = server + "/json/";
        probeUrl = server + "/generate_204";
        adProbeUrl = server + "/ads/probe";

        PrimaryStore = server;
        AlternateStore = server;
        PrimaryStoreInRussia = server + "/store-2";
        AlternateStoreInRussia = server + "/store-1";

        const string Common = "/vespary/commonassets/";
        const string MiniGames = "/vespary/androidassets/earncoingames1/";
        CommonShaderKorbPath = server + "/mirelgames/vespary/androidassets/commonassets/";
        CommonShaderAlternativePath = server + Common;
        EaredCoinsPuzzleShaderKorbPath = server + "/mirelgames" + MiniGames;
        EaredCoinsPuzzleAlternativePath = server + MiniGames;
        customLoadMiniGameKorb = server + "/mirelgames/vespary/androidassets/earncoingamesnew3/";
        customLoadMiniGameAlternative = server + "/vespary/androidassets/earncoingamesnew3/";

        RUCommonShaderAlternativePath = server + "/store-1" + Common;
        RUEaredCoinsPuzzleAlternativePath = server + "/store-1" + MiniGames;
        RUCommonShaderKorbPath = server + "/store-2" + Common;
        RUEaredCoinsPuzzleShaderKorbPath = server + "/store-2" + MiniGames;

        FullPromotionBundleUrl = server + "/orvane_data/LocalLevelBundle/fullpromotion";
        bundleURL = server + "/android/newfullpromotion/fullpromotionimages";
        bundleURL1 = server + "/mirelgames/android/newfullpromotion/fullpromotionimages";
        newsNewReleasePromotionNewsPageXmlAndLevelsComingSoon = server + "/orvane_data/LocalLevelBundle/NewsPageNewRelease.xml";
        promotionPlace = server + "/newpromo/";
        promotionPlace1 = server + "/mirelgames/ingamepromotion/Tamberfullpromotion/newpromo/";
        linkForUpdatePopUp = server + "/orvane_data/Levels/exampleTest.xml";

        ProgressUpdateURL = server + "/CommonAnalytics/UpdateProgress/allGames_update_progress.php";
        TrackLevelURL = server + "/CommonAnalytics/DailyActiveUsers/track_level.php";
        TrackDailyLoginURL = server + "/CommonAnalytics/DailyActiveUsers/track_login.php";
        TrackInstallURL = server + "/CommonAnalytics/DailyActiveUsers/track_install.php";

        ReferralLink = forOthers + "/commonrefferal?gameid=" + gameName + "&referrer=";
        AddFriendsLink = forOthers + "/?addfriends=";
        string ownPage = rateUsUrl;
        rateUsUrl = server + "/store/apps/details?id=" + gameName;
        moreGamesUrl = server + "/store/apps/dev?id=house";
        gameUrl = rateUsUrl;
        FaceBookLinkText = server + "/contact/news.html";
        InstagramLinkText = server + "/contact/pictures.html";
        TwitterLinkText = server + "/contact/short-news.html";
        WalkthroughPages = server + "/walkthrough/";
        WhatsAppLinkText = server + "/contact/message.html";

        // Until the news name another game, these lead to our own page. What they have named stays, wherever the player meets others.
        Follow(ref defaultPromotionImgUrl);
        Follow(ref currentFullPromotionLink);
        Follow(ref currentFullPromotionLinkCongratualtionPage);
        Follow(ref currentNewAdvancedFullPromotionLink);
        Follow(ref CurrentNewAdvancedNewReleaseLinkGift);
        Follow(ref CurrentNewAdvancedWithoutNewReleaseLinkGift);

        void Follow(ref string link)
        {
            if (link == ownPage)
                link = rateUsUrl;
        }
    }
}
