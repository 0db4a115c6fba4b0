namespace Zeph;

// The addresses to which the game sends requests, and the web pages that it opens. They are on the game's own server, or on the one on which players meet.
public static partial class UtilityData
{
    public static string TimerServerLink = "";
    public static string apiUrl = "";
    public static string probeUrl = ""; // An empty page, for measuring how fast the connection is.
    public static string adProbeUrl = ""; // Looks like an advert's address, so that an ad blocker refuses it.

    // Addresses of content to download. Each kind has two, in case that one doesn't answer.
    public static string CommonShaderKorbPath = "";
    public static string CommonShaderAlternativePath = "";
    public static string EaredCoinsPuzzleShaderKorbPath = "";
    public static string EaredCoinsPuzzleAlternativePath = "";
    public static string customLoadMiniGameKorb = "";
    public static string customLoadMiniGameAlternative = "";

    // First parts of the addresses from which levels are downloaded: a first and an alternative one, and two for players in Russia.
    public static string PrimaryDownloadUrl = "";
    public static string AlternateDownloadUrl = "";
    public static string PrimaryDownloadUrlInRussia = "";
    public static string AlternateDownloadUrlInRussia = "";

    // Replace four of the addresses above for players in Russia: see DataManager.SetUpRussian.
    public static string RUCommonShaderAlternativePath = "";
    public static string RUCommonShaderKorbPath = "";
    public static string RUEaredCoinsPuzzleAlternativePath = "";
    public static string RUEaredCoinsPuzzleShaderKorbPath = "";

    // News.
    public static string FullPromotionBundleUrl = "";
    public static string bundleURL = "";
    public static string bundleURL1 = "";
    public static string newsNewReleasePromotionNewsPageXmlAndLevelsComingSoon = "";
    public static string promotionUrl = ""; // A file's name follows.
    public static string promotionUrl1 = "";
    public static string linkForUpdatePopUp = "";

    // Statistics.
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
    public static string WalkthroughUrl = ""; // A level's number follows.
    public const string supportMail = "hello@the-long-ebb.example"; // The publisher replaces this by an address of their own.

    static UtilityData() => UseServer(""); // Scripts play without a server.

    /// <summary>Sets all addresses. Called when the game's own server has started, and when the player joins or leaves a friend's server.</summary>
    /// <param name="server">Address of the game's own server, without a slash at its end.</param>
    /// <param name="harbour">Address of the server on which players meet; null if that is the game's own one.</param>
    /// <param name="forOthers">
    /// The address at which other computers reach the server on which players meet, for links that players send each other; null if it is the same.
    /// </param>
    public static void UseServer(string server, string? harbour = null, string? forOthers = null)
    {
        harbour ??= server;
        forOthers ??= harbour;
        Korb_Mirel.DatabaseLink.Use(harbour);
        TimerServerLink = server + "/mirelgames/Timer.php?";
        apiUrl = server + "/json/";
        probeUrl = server + "/generate_204";
        adProbeUrl = server + "/ads/probe";

        PrimaryDownloadUrl = server;
        AlternateDownloadUrl = server;
        PrimaryDownloadUrlInRussia = server + "/store-2";
        AlternateDownloadUrlInRussia = server + "/store-1";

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
        promotionUrl = server + "/newpromo/";
        promotionUrl1 = server + "/mirelgames/ingamepromotion/Tamberfullpromotion/newpromo/";
        linkForUpdatePopUp = server + "/orvane_data/Levels/exampleTest.xml";

        ProgressUpdateURL = server + "/CommonAnalytics/UpdateProgress/allGames_update_progress.php";
        TrackLevelURL = server + "/CommonAnalytics/DailyActiveUsers/track_level.php";
        TrackDailyLoginURL = server + "/CommonAnalytics/DailyActiveUsers/track_login.php";
        TrackInstallURL = server + "/CommonAnalytics/DailyActiveUsers/track_install.php";

        ReferralLink = forOthers + "/commonrefferal?gameid=the-long-ebb&referrer=";
        AddFriendsLink = forOthers + "/?addfriends=";
        string formerPage = rateUsUrl;
        rateUsUrl = server + "/store/apps/details?id=" + gameName;
        moreGamesUrl = server + "/store/apps/dev?id=house";
        gameUrl = rateUsUrl;
        FaceBookLinkText = server + "/contact/news.html";
        InstagramLinkText = server + "/contact/pictures.html";
        TwitterLinkText = server + "/contact/short-news.html";
        WalkthroughUrl = server + "/walkthrough/";
        WhatsAppLinkText = server + "/contact/message.html";

        // Links to recommended games lead to the game's own page until the news name another one. Those that they have named stay as they are.
        UseOwnPage(ref defaultPromotionImgUrl);
        UseOwnPage(ref currentFullPromotionLink);
        UseOwnPage(ref currentFullPromotionLinkCongratualtionPage);
        UseOwnPage(ref currentNewAdvancedFullPromotionLink);
        UseOwnPage(ref CurrentNewAdvancedNewReleaseLinkGift);
        UseOwnPage(ref CurrentNewAdvancedWithoutNewReleaseLinkGift);

        void UseOwnPage(ref string link)
        {
            if (link == formerPage)
                link = rateUsUrl;
        }
    }
}
