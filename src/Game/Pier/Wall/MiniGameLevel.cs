using Engine;

namespace Korb_Mirel;

/// <summary>The card of a level in a <see cref="MinigameLevelSelectionPage"/>: shows the stars that the player has won there, or a lock.</summary>
public sealed partial class MiniGameLevel : Component
{
    public int level; // From 1.
    public MinigameLevelSelectionPage? minigameLevelSelectionPage;
    public MiniGamesData? miniGamesData; // The player's best result. Null if the level wasn't won yet.
    public Picture? TvImage; // The card's background.
    public Node? StarParent, LockImage;
    public List<Node> stars = [];
    public Node? NextSign; // Shown on the level that comes next.
    public Button? PlayButton; // Opens the level. Only works if the level was won or comes next.

    public void setMiniGameData(MiniGamesData? data) => miniGamesData = data;

    /// <summary>
    /// Shows on the card the stars that the player has won in the level, or a lock if they haven't won it. <see cref="ShowAsNext"/> removes the lock.
    /// </summary>
    public void updateMinigameLevelButton()
    {
        offImage();
        PlayButton?.Interactable = miniGamesData != null;
        if (miniGamesData == null)
            lockLevel();
        else if (miniGamesData.star == 0)
            unlockLevel();
        else
            completeLevel();
    }

    /// <summary>Hides the card's stars and lock.</summary>
    public void offImage()
    {
        StarParent?.Hide();
        LockImage?.Hide();
    }

    public void lockLevel()
    {
        TvImage?.Art = minigameLevelSelectionPage?.RedTv;
        LockImage?.Show();
    }

    /// <summary>Marks the level as the one that comes next, so that it can be opened. Does nothing if it was won before.</summary>
    public void ShowAsNext()
    {
        if (miniGamesData != null)
            return;
        LockImage?.Hide();
        NextSign?.Show();
        PlayButton?.Interactable = true;
    }

    /// <summary>Makes the card look like that of an open level without stars. Doesn't open the level.</summary>
    public void unlockLevel()
    {
        TvImage?.Art = minigameLevelSelectionPage?.RedTv;
        StarParent?.Show();
    }

    /// <summary>Shows on the card that the level is won, with the stars of the player's best result.</summary>
    public void completeLevel()
    {
        TvImage?.Art = minigameLevelSelectionPage?.GreenTv;
        StarParent?.Show();
        onstarts();
    }

    /// <summary>Shows as many stars on the card as the player has won in the level.</summary>
    public void onstarts()
    {
        foreach (Node star in stars.Take(miniGamesData?.star ?? 0))
            star.Show();
    }
}
