// News about new chapters and small games, and their pictures, which are downloaded in one bundle.
using System.Globalization;
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    /// <summary>
    /// Text keys of the labels for recommended games, such as "You may like this too". There is one for each <see cref="FullPromotionType"/>, in that order.
    /// </summary>
    public static readonly string[] locaticationGameText = ["Quor_C_B400", "Quor_C_B401", "Quor_C_B402", "Quor_C_B403"];

    private readonly Dictionary<string, Art> _newsPictures = [];

    /// <summary>Whether the news that was downloaded last recommends a chapter or small game that is part of this game. Asks no server.</summary>
    internal static bool HasAnnouncement => GameLink.Read(UtilityData.defaultPromotionImgUrl) != null;

    /// <summary>
    /// Downloads the file with the news in the background, and saves what it says (<see cref="ParseXML"/>). If that fails, the earlier news stay.
    /// </summary>
    public void DownloadXML() => Run(ReadNews(UtilityData.newsNewReleasePromotionNewsPageXmlAndLevelsComingSoon, ParseXML));

    /// <summary>Downloads a text. If the server is still preparing it, waits for it.</summary>
    /// <param name="address">The text's full address.</param>
    /// <param name="read">Gets the text. Not called if the download fails.</param>
    public IEnumerator<Wait?> ReadNews(string address, Action<string> read) => Fetch(address, reply => read(reply.Text));

    /// <summary>Sends a GET request. If the server answers that it is still preparing the content, repeats the request every second.</summary>
    /// <param name="address">The full address of what is requested.</param>
    /// <param name="read">Gets the answer. Not called if the request fails, or if the server answers with an error such as 404.</param>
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

    /// <summary>
    /// Reads the file with the news, and saves what it says. If it recommends another chapter or small game than before, the menu will announce that one, and
    /// the pictures of the news are downloaded anew. Does nothing if the text can't be read.
    /// </summary>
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
