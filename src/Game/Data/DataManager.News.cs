// News about new levels and games, and their pictures, which come in one bundle.
using System.Globalization;
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    /// <summary>Text keys of the label on an announced game, in the order of <see cref="FullPromotionType"/>.</summary>
    public static readonly string[] locaticationGameText = ["Quor_C_B400", "Quor_C_B401", "Quor_C_B402", "Quor_C_B403"];

    private readonly Dictionary<string, Art> _newsPictures = [];

    /// <summary>Whether the news announce another game.</summary>
    internal static bool HasAnnouncement => GameLink.Read(UtilityData.defaultPromotionImgUrl) != null;

    /// <summary>Downloads the news and stores them.</summary>
    public void DownloadXML() => Run(ReadNews(UtilityData.newsNewReleasePromotionNewsPageXmlAndLevelsComingSoon, ParseXML));

    /// <summary>Downloads a text from the game's server.</summary>
    /// <param name="read">Gets the text. Not called if the download fails.</param>
    public IEnumerator<Wait?> ReadNews(string address, Action<string> read) => Fetch(address, reply => read(reply.Text));

    /// <summary>Downloads anything from the game's server. While the server is still making it, the request is repeated every second.</summary>
    /// <param name="read">Gets the answer. Not called if the download fails.</param>
    public IEnumerator<Wait?> Fetch(string address, Action<WebReply> read)
    {
        const int BeingMade = 202;
        WebReply reply;
        do
        {
            Task<WebReply> request = Harbour.Ask(address, null, Token);
            yield return Wait.For(request);
            reply = request.Result;
            if (reply.Status == BeingMade)
                yield return Wait.RealSeconds(1);
        }
        while (reply.Status == BeingMade);
        if (reply.IsGood)
            read(reply);
    }

    /// <summary>Stores what the news say. If they name another game than before, it will be announced, and the pictures are downloaded anew.</summary>
    public void ParseXML(string xmlText)
    {
        if (NewsFile.ReadXml(xmlText) is not { } news)
            return;
        if (Text("link") is { } link)
            gameData.linkText = UtilityData.defaultPromotionImgUrl = link;
        UtilityData.checkNewReleaseOrBetaRelease = Text("version") ?? UtilityData.checkNewReleaseOrBetaRelease;
        gameData.newPromoCode = Text("promocode") ?? gameData.newPromoCode;
        UtilityData.promocodeCoins = Number("promocodecoin") ?? UtilityData.promocodeCoins;
        gameData.offerID = Number("offerId") ?? gameData.offerID;
        if (Number("fullpromotiongameid") is { } game && game != gameData.currentScenarioGameID)
        {
            gameData.currentScenarioGameID = game;
            UtilityData.newDownload = 1;
            _newsPictures.Clear();
            if (gameData.newPromotionIndex == UtilityData.lastPromotionIndex)
                UtilityClass.FullPromotionReset();
        }

        SaveGameData();

        string? Text(string name) => news.Descendants(name).FirstOrDefault()?.Value.Trim();
        int? Number(string name) => int.TryParse(Text(name), CultureInfo.InvariantCulture, out int number) ? number : null;
    }
}
