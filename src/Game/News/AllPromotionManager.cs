using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Recommends our own chapters and small games on tiles, another one each time. Lists and pictures come from the game's server and are kept;
/// a new number there brings new ones.
/// </summary>
public sealed partial class AllPromotionManager : Component
{
    public static AllPromotionManager? Instance { get; private set; }

    /// <summary>A tile has got its picture.</summary>
    public event Action<Art>? UpdateSprite;

    private static DataManager Hub => DataManager.Instance;

    private static GameData Data => Hub.gameData;

    /// <summary>The tile that may show anything.</summary>
    /// <param name="gamePromotion">How far this tile has got.</param>
    /// <param name="onComplete">Told whether there is a picture.</param>
    public void LoadGame(Picture image, GamePromotion gamePromotion, Action<bool>? onComplete = null) => Run(Fill(image, gamePromotion, onComplete, entry =>
    {
        UtilityData.currentNewAdvancedFullPromotionLink = entry.Link;
        UtilityData.currentNewAdvancedGameName = entry.Name;
        UtilityData.defaultFullPromotionType = gamePromotion.currentType;
    }));

    public void LoadGameNewRelease(Picture image, GamePromotion gamePromotion, Action<bool>? onComplete = null) => Run(Fill(image, gamePromotion, onComplete, entry =>
    {
        UtilityData.CurrentNewAdvancedNewReleaseLinkGift = entry.Link;
        UtilityData.currentNewAdvancedGameName = entry.Name;
    }));

    public void LoadGameWithoutNewRelease(Picture image, GamePromotion gamePromotion, Action<bool>? onComplete = null) => Run(Fill(image, gamePromotion, onComplete, entry =>
    {
        UtilityData.CurrentNewAdvancedWithoutNewReleaseLinkGift = entry.Link;
        UtilityData.currentNewAdvancedGameName = entry.Name;
        UtilityData.CurrentNewAdvancedWithoutNewReleaseLinkGiftDefault = gamePromotion.currentType;
    }));

    /// <summary>Of the two tiles with the daily gift, one shows nothing but new things, and the other never does.</summary>
    public void UpdateNewRelease() => CorrectType(Data.newAdvancedGamePromotionOnlyNewReleaseDailyGift, type => type != FullPromotionType.NewReleaseGame, FullPromotionType.NewReleaseGame);

    public void UpdateWithoutNewRelease() => CorrectType(Data.newAdvancedGamePromotionDailyGift, type => type == FullPromotionType.NewReleaseGame, FullPromotionType.RecommendedGame);

    /// <summary>Looks for new lists.</summary>
    public void OpenNewPromotion() => Run(Refresh());

    protected override void Created()
    {
        if (KeepAsSingleton(Instance))
            Instance = this;
    }

    protected override void Started()
    {
        if (Instance == this)
            Later(3, OpenNewPromotion); // The first scenes have enough to do.
    }

    private static void CorrectType(GamePromotion slot, Func<FullPromotionType, bool> isWrong, FullPromotionType right)
    {
        if (!isWrong(slot.currentType))
            return;
        slot.currentType = right;
        Hub.SaveGameData();
    }

    private IEnumerator<Wait?> Fill(Picture image, GamePromotion slot, Action<bool>? end, Action<GameEntry> publish)
    {
        yield return Wait.For(LoadLists());
        GameEntry? entry = Choose(slot);
        Art? art = null;
        if (entry != null)
        {
            Hub.SaveGameData();
            if (_isDownloading)
                yield break; // The tile stays as it is: nobody waits for a recommendation.
            yield return Wait.For(FindPicture(entry, found => art = found));
        }

        if (art != null)
        {
            if (image.Exists())
                image.Art = art;
            UpdateSprite?.Invoke(art);
            publish(entry!);
            PositionOf(slot)++;
            slot.currentType = Next(slot.currentType);
        }

        end?.Invoke(art != null);
    }

    /// <summary>What leads nowhere here, such as a game that is still to come, is passed over.</summary>
    private GameEntry? Choose(GamePromotion slot)
    {
        List<GameEntry> games = _lists?[slot.currentType].Games.FindAll(game => GameLink.CanOpen(game.Link)) ?? [];
        if (games.Count == 0)
            return null;
        ref int at = ref PositionOf(slot);
        if (at < 0 || at >= games.Count)
            at = 0;
        if (games[at].Name + PictureEnding == UtilityData.newAdvancedPromotionGameName)
            at = (at + 1) % games.Count;
        return games[at];
    }

    private static FullPromotionType Next(FullPromotionType type) =>
        type is >= FullPromotionType.LatestGame and < FullPromotionType.TrendingGame ? type + 1 : FullPromotionType.LatestGame;

    private static ref int PositionOf(GamePromotion slot)
    {
        switch (slot.currentType)
        {
            case FullPromotionType.LatestGame:
                return ref slot.currentIndexLatestGame;
            case FullPromotionType.NewReleaseGame:
                return ref slot.currentIndexNewReleaseGame;
            case FullPromotionType.RecommendedGame:
                return ref slot.currentIndexRecommendedGame;
            default:
                return ref slot.currentIndexTrendingGame;
        }
    }
}
