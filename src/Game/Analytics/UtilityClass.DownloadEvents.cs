namespace Zeph;

// Events of levels and chapters that are downloaded or deleted.
public static partial class UtilityClass
{
    public static void AnalyticsLoadKorbServer() => LogEvent("LOAD_KORB_SERVER", ("LOAD_KORB_SERVER", "LOAD_KORB_SERVER"));

    public static void AnalyticsLoadCloudServer() => LogEvent("LOAD_CLOUD_SERVER", ("LOAD_CLOUD_SERVER", "LOAD_CLOUD_SERVER"));

    public static void AnalyticsChapterBundleDownload(int chapter) => LogEvent("CHAPTER_DOWNLOAD", ("CHAPTER_DOWNLOAD", $"CHAPTER_DOWNLOAD_{chapter}"));

    public static void AnalyticsLevelBundleDownload(string level) => LogEvent("LEVEL_DOWNLOAD", ("LEVEL_DOWNLOAD", $"LEVEL_DOWNLOAD_{level}"));

    public static void AnalyticsChapterBundleDelete(int chapter) => LogEvent("CHAPTER_DELETE", ("CHAPTER_DELETE", $"CHAPTER_DELETE_{chapter}"));

    public static void AnalyticsLevelBundleDelete(string level) => LogEvent("LEVEL_DELETE", ("LEVEL_DELETE", $"LEVEL_DELETE_{level}"));
}
