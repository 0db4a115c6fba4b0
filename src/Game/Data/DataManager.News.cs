using System.Globalization;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>What is new, and the pictures to it. The pictures come in one bundle, once; after that they are here.</summary>
public sealed partial class DataManager
{
    /// <summary>What a tile says over its picture, by the kind of list that this came from.</summary>
    public static readonly string[] locaticationGameText = ["Quor_C_B400", "Quor_C_B401", "Quor_C_B402", "Quor_C_B403"];

    private readonly Dictionary<string, Art> _newsPictures = [];

    internal static bool HasAnnouncement => GameLink.Read(UtilityData.defaultPromotionImgUrl) != null;

    /// <summary>Asks for the news and takes them over.</summary>
    public void DownloadXML() => Run(ReadNews(UtilityData.newsNewReleasePromotionNewsPageXmlAndLevelsComingSoon, ParseXML));

    /// <summary>Reads any list that the game's server keeps with the news.</summary>
    /// <param name="read">Not called if there is none.</param>
    public IEnumerator<Wait?> ReadNews(string address, Action<string> read) => Fetch(address, reply => read(reply.Text));

    /// <summary>Asks for anything that the game's server may have to make first.</summary>
    /// <param name="read">Not called if there is nothing.</param>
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

    /// <summary>A promoted game that wasn't known yet is announced anew, and its pictures are fetched.</summary>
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
