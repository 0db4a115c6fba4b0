using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Chooses the chapters and small games of this game that pages recommend to the player, another one each time. The lists and pictures come from the server,
/// and are cached until it has newer ones.
/// </summary>
public sealed partial class AllPromotionManager : Component
{
    public static AllPromotionManager? Instance { get; private set; }

    /// <summary>Raised with the picture when a recommendation is shown. At present, nothing listens to it.</summary>
    public event Action<Art>? UpdateSprite;

    private static DataManager Hub => DataManager.Instance;

    private static GameData Data => Hub.gameData;

    /// <summary>
    /// Shows the next recommendation in a picture. They are taken from the four lists of <see cref="GameLists"/> in turn. Afterwards, the recommendation's link
    /// is in <see cref="UtilityData.currentNewAdvancedFullPromotionLink"/>.
    /// </summary>
    /// <param name="image">The picture that shows the recommendation.</param>
    /// <param name="gamePromotion">Says which recommendation is next: a list, and the position in it. Both are moved on once the picture is shown.</param>
    /// <param name="onComplete">
    /// Called at the end, with whether there was a recommendation to show. If pictures are just being downloaded for another call, this one shows nothing, and
    /// doesn't call it.
    /// </param>
    public void LoadGame(Picture image, GamePromotion gamePromotion, Action<bool>? onComplete = null) => Run(Fill(image, gamePromotion, onComplete, entry =>
    {
        UtilityData.currentNewAdvancedFullPromotionLink = entry.Link;
        UtilityData.currentNewAdvancedGameName = entry.Name;
        UtilityData.defaultFullPromotionType = gamePromotion.currentType;
    }));

    /// <summary>
    /// Like <see cref="LoadGame"/>, but for new releases, if <see cref="UpdateNewRelease"/> was called before; otherwise, the recommendation can come from
    /// another list. The link is afterwards in <see cref="UtilityData.CurrentNewAdvancedNewReleaseLinkGift"/>.
    /// </summary>
    public void LoadGameNewRelease(Picture image, GamePromotion gamePromotion, Action<bool>? onComplete = null) =>
        Run(Fill(image, gamePromotion, onComplete, entry =>
        {
            UtilityData.CurrentNewAdvancedNewReleaseLinkGift = entry.Link;
            UtilityData.currentNewAdvancedGameName = entry.Name;
        }));

    /// <summary>
    /// Like <see cref="LoadGame"/>, but without new releases, if <see cref="UpdateWithoutNewRelease"/> was called before; otherwise, a new release can come,
    /// too. The link is afterwards in <see cref="UtilityData.CurrentNewAdvancedWithoutNewReleaseLinkGift"/>.
    /// </summary>
    public void LoadGameWithoutNewRelease(Picture image, GamePromotion gamePromotion, Action<bool>? onComplete = null) =>
        Run(Fill(image, gamePromotion, onComplete, entry =>
        {
            UtilityData.CurrentNewAdvancedWithoutNewReleaseLinkGift = entry.Link;
            UtilityData.currentNewAdvancedGameName = entry.Name;
            UtilityData.CurrentNewAdvancedWithoutNewReleaseLinkGiftDefault = gamePromotion.currentType;
        }));

    /// <summary>
    /// Sets that <see cref="LoadGameNewRelease"/> takes its next recommendation from the list of new releases. Needed after each call of it, because that moves
    /// on to the next of the four lists.
    /// </summary>
    public void UpdateNewRelease() => SetType(Data.newAdvancedGamePromotionOnlyNewReleaseDailyGift, FullPromotionType.NewReleaseGame);

    /// <summary>
    /// Sets that <see cref="LoadGameWithoutNewRelease"/> takes its next recommendation from another list, if that of new releases would be next.
    /// </summary>
    public void UpdateWithoutNewRelease()
    {
        if (Data.newAdvancedGamePromotionDailyGift.currentType == FullPromotionType.NewReleaseGame)
            SetType(Data.newAdvancedGamePromotionDailyGift, FullPromotionType.RecommendedGame);
    }

    /// <summary>Downloads the lists of recommendations if the server has newer ones than the cache. In spite of the name, shows nothing.</summary>
    public void OpenNewPromotion() => Run(Refresh());

    protected override void Created()
    {
        if (KeepAsSingleton(Instance))
            Instance = this;
    }

    protected override void Started()
    {
        if (Instance == this)
            Later(3, OpenNewPromotion); // Seconds, so that the start of the game isn't slowed down.
    }

    private static void SetType(GamePromotion slot, FullPromotionType type)
    {
        if (slot.currentType == type)
            return;
        slot.currentType = type;
        Hub.SaveGameData();
    }

    /// <summary>Shows the next recommendation in a picture. The one after that will come from the next of the four lists.</summary>
    /// <param name="slot">The saved list and position at which the next recommendation stands.</param>
    /// <param name="end">Called at the end, with whether there was a recommendation to show.</param>
    /// <param name="publish">Gets the chosen recommendation, and stores its link where the picture's button reads it.</param>
    private IEnumerator<Wait?> Fill(Picture image, GamePromotion slot, Action<bool>? end, Action<GameEntry> publish)
    {
        yield return Wait.For(LoadLists());
        GameEntry? entry = Choose(slot);
        Art? art = null;
        if (entry != null)
        {
            Hub.SaveGameData();
            if (_isDownloading)
                yield break; // The page stays as it is, instead of changing when the player is already looking at it.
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

    /// <summary>
    /// Returns the next recommendation of the slot's list, after the last one the first again, and sets the slot's position to it. Those whose link can't be
    /// opened, as for unpublished games, are left out. Null if that leaves none.
    /// </summary>
    /// <param name="slot">The saved list and position at which it stands.</param>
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
