using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Chooses what the tiles on pages recommend: chapters and small games of this game, another one each time. Lists and pictures come from the server and are
/// cached until the server has lists with a higher number.
/// </summary>
public sealed partial class AllPromotionManager : Component
{
    public static AllPromotionManager? Instance { get; private set; }

    /// <summary>Raised when a tile has got its picture.</summary>
    public event Action<Art>? UpdateSprite;

    private static DataManager Hub => DataManager.Instance;

    private static GameData Data => Hub.gameData;

    /// <summary>
    /// Fills the tile that takes its turns through all lists. The link is in <see cref="UtilityData.currentNewAdvancedFullPromotionLink"/> then.
    /// </summary>
    /// <param name="gamePromotion">Which list and entry this tile shows next.</param>
    /// <param name="onComplete">Gets whether there is something to show. Not called while another tile's pictures are being downloaded.</param>
    public void LoadGame(Picture image, GamePromotion gamePromotion, Action<bool>? onComplete = null) => Run(Fill(image, gamePromotion, onComplete, entry =>
    {
        UtilityData.currentNewAdvancedFullPromotionLink = entry.Link;
        UtilityData.currentNewAdvancedGameName = entry.Name;
        UtilityData.defaultFullPromotionType = gamePromotion.currentType;
    }));

    /// <summary>Fills the tile that shows only new releases. The link is in <see cref="UtilityData.CurrentNewAdvancedNewReleaseLinkGift"/> then.</summary>
    public void LoadGameNewRelease(Picture image, GamePromotion gamePromotion, Action<bool>? onComplete = null) => Run(Fill(image, gamePromotion, onComplete, entry =>
    {
        UtilityData.CurrentNewAdvancedNewReleaseLinkGift = entry.Link;
        UtilityData.currentNewAdvancedGameName = entry.Name;
    }));

    /// <summary>
    /// Fills the tile that shows all but new releases. The link is in <see cref="UtilityData.CurrentNewAdvancedWithoutNewReleaseLinkGift"/> then.
    /// </summary>
    public void LoadGameWithoutNewRelease(Picture image, GamePromotion gamePromotion, Action<bool>? onComplete = null) => Run(Fill(image, gamePromotion, onComplete, entry =>
    {
        UtilityData.CurrentNewAdvancedWithoutNewReleaseLinkGift = entry.Link;
        UtilityData.currentNewAdvancedGameName = entry.Name;
        UtilityData.CurrentNewAdvancedWithoutNewReleaseLinkGiftDefault = gamePromotion.currentType;
    }));

    /// <summary>Makes sure that the tile for new releases shows one next. Each tile otherwise goes on to the next list after it was filled.</summary>
    public void UpdateNewRelease() => CorrectType(Data.newAdvancedGamePromotionOnlyNewReleaseDailyGift, type => type != FullPromotionType.NewReleaseGame, FullPromotionType.NewReleaseGame);

    /// <summary>Makes sure that the tile for everything else doesn't show a new release next.</summary>
    public void UpdateWithoutNewRelease() => CorrectType(Data.newAdvancedGamePromotionDailyGift, type => type == FullPromotionType.NewReleaseGame, FullPromotionType.RecommendedGame);

    /// <summary>Asks the server for newer lists, and downloads them.</summary>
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

    /// <param name="publish">Gets the chosen entry, to remember its link.</param>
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
    /// The entry that the tile shows next; null if its list has none. Entries whose link can't be opened, such as unpublished games, are left out.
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
