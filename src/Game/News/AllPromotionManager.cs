using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Chooses the chapters and small games of this game that pages recommend to the player, another one each time. A page shows each recommendation as a picture
/// that can be clicked, called tile here. The lists and pictures come from the server, and are cached until it has newer ones.
/// </summary>
public sealed partial class AllPromotionManager : Component
{
    public static AllPromotionManager? Instance { get; private set; }

    /// <summary>Raised when a tile has got its picture.</summary>
    public event Action<Art>? UpdateSprite;

    private static DataManager Hub => DataManager.Instance;

    private static GameData Data => Hub.gameData;

    /// <summary>
    /// Fills the tile that shows recommendations from all lists in turn. Afterwards, its link is in
    /// <see cref="UtilityData.currentNewAdvancedFullPromotionLink"/>.
    /// </summary>
    /// <param name="gamePromotion">The saved list and position from which this tile is filled next.</param>
    /// <param name="onComplete">Gets whether there is something to show. Not called while another tile's pictures are being downloaded.</param>
    /// <param name="image">Gets the picture of the recommendation.</param>
    public void LoadGame(Picture image, GamePromotion gamePromotion, Action<bool>? onComplete = null) => Run(Fill(image, gamePromotion, onComplete, entry =>
    {
        UtilityData.currentNewAdvancedFullPromotionLink = entry.Link;
        UtilityData.currentNewAdvancedGameName = entry.Name;
        UtilityData.defaultFullPromotionType = gamePromotion.currentType;
    }));

    /// <summary>
    /// Like <see cref="LoadGame"/>, for the tile that shows only new releases. Afterwards, its link is in
    /// <see cref="UtilityData.CurrentNewAdvancedNewReleaseLinkGift"/>.
    /// </summary>
    public void LoadGameNewRelease(Picture image, GamePromotion gamePromotion, Action<bool>? onComplete = null) => Run(Fill(image, gamePromotion, onComplete, entry =>
    {
        UtilityData.CurrentNewAdvancedNewReleaseLinkGift = entry.Link;
        UtilityData.currentNewAdvancedGameName = entry.Name;
    }));

    /// <summary>
    /// Like <see cref="LoadGame"/>, for the tile that shows all but new releases. Afterwards, its link is in
    /// <see cref="UtilityData.CurrentNewAdvancedWithoutNewReleaseLinkGift"/>.
    /// </summary>
    public void LoadGameWithoutNewRelease(Picture image, GamePromotion gamePromotion, Action<bool>? onComplete = null) => Run(Fill(image, gamePromotion, onComplete, entry =>
    {
        UtilityData.CurrentNewAdvancedWithoutNewReleaseLinkGift = entry.Link;
        UtilityData.currentNewAdvancedGameName = entry.Name;
        UtilityData.CurrentNewAdvancedWithoutNewReleaseLinkGiftDefault = gamePromotion.currentType;
    }));

    /// <summary>Sets the tile for new releases back to their list. Needed each time, because a tile goes on to the next list after it was filled.</summary>
    public void UpdateNewRelease() => CorrectType(Data.newAdvancedGamePromotionOnlyNewReleaseDailyGift, type => type != FullPromotionType.NewReleaseGame, FullPromotionType.NewReleaseGame);

    /// <summary>Moves the tile for all but new releases on if the list of new releases would be next.</summary>
    public void UpdateWithoutNewRelease() => CorrectType(Data.newAdvancedGamePromotionDailyGift, type => type == FullPromotionType.NewReleaseGame, FullPromotionType.RecommendedGame);

    /// <summary>Asks the server whether it has newer lists, and if so, downloads them.</summary>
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

    private static void CorrectType(GamePromotion slot, Func<FullPromotionType, bool> isWrong, FullPromotionType right)
    {
        if (!isWrong(slot.currentType))
            return;
        slot.currentType = right;
        Hub.SaveGameData();
    }

    /// <summary>Fills a tile with the next recommendation, and moves it on to the next list.</summary>
    /// <param name="publish">Gets the chosen recommendation, to store its link where the tile's button reads it.</param>
    /// <param name="slot">The saved list and position from which the tile is filled.</param>
    /// <param name="end">Gets whether there is something to show.</param>
    private IEnumerator<Wait?> Fill(Picture image, GamePromotion slot, Action<bool>? end, Action<GameEntry> publish)
    {
        yield return Wait.For(LoadLists());
        GameEntry? entry = Choose(slot);
        Art? art = null;
        if (entry != null)
        {
            Hub.SaveGameData();
            if (_isDownloading)
                yield break; // The tile stays as it is, instead of changing when the player is already looking at it.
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
    /// The recommendation that the tile shows next; null if its list has none. Those whose link can't be opened, as for unpublished games, are left out.
    /// </summary>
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
