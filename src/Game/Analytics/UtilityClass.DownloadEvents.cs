
namespace Zeph;

/// <summary>Content that comes and goes.</summary>
public static partial class UtilityClass
{
    public static void AnalyticsLoadKorbServer() => Tell("LOAD_KORB_SERVER", ("LOAD_KORB_SERVER", "LOAD_KORB_SERVER"));

    public static void AnalyticsLoadCloudServer() => Tell("LOAD_CLOUD_SERVER", ("LOAD_CLOUD_SERVER", "LOAD_CLOUD_SERVER"));

    public static void AnalyticsChapterBundleDownload(int chapter) => Tell("CHAPTER_DOWNLOAD", ("CHAPTER_DOWNLOAD", $"CHAPTER_DOWNLOAD_{chapter}"));

    public static void AnalyticsLevelBundleDownload(string level) => Tell("LEVEL_DOWNLOAD", ("LEVEL_DOWNLOAD", $"LEVEL_DOWNLOAD_{level}"));

    public static void AnalyticsChapterBundleDelete(int chapter) => Tell("CHAPTER_DELETE", ("CHAPTER_DELETE", $"CHAPTER_DELETE_{chapter}"));

    public static void AnalyticsLevelBundleDelete(string level) => Tell("LEVEL_DELETE", ("LEVEL_DELETE", $"LEVEL_DELETE_{level}"));
}
