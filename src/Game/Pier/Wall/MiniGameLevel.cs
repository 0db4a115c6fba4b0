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

    /// <summary>Shows the result, or the lock if there is none.</summary>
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

    /// <summary>Hides stars and lock.</summary>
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

    /// <summary>Shows the level as open, but without stars.</summary>
    public void unlockLevel()
    {
        TvImage?.Art = minigameLevelSelectionPage?.RedTv;
        StarParent?.Show();
    }

    /// <summary>Shows the level as won, with its stars.</summary>
    public void completeLevel()
    {
        TvImage?.Art = minigameLevelSelectionPage?.GreenTv;
        StarParent?.Show();
        onstarts();
    }

    /// <summary>Shows as many stars as the result has.</summary>
    public void onstarts()
    {
        foreach (Node star in stars.Take(miniGamesData?.star ?? 0))
            star.Show();
    }
}
