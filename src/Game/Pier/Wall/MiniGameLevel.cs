using Engine;

namespace Korb_Mirel;

/// <summary>The card of one level in the list: how well it went, or that it is still to come.</summary>
public sealed partial class MiniGameLevel : Component
{
    public int level;
    public MinigameLevelSelectionPage? minigameLevelSelectionPage;
    public MiniGamesData? miniGamesData;
    public Picture? TvImage;
    public Node? StarParent, LockImage;
    public List<Node> stars = [];
    public Node? NextSign;
    public Button? PlayButton; // Only a level that was won, and the next one, can be chosen.

    public void setMiniGameData(MiniGamesData? data) => miniGamesData = data;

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

    /// <summary>Nobody has won it yet, but it is the player's turn.</summary>
    public void ShowAsNext()
    {
        if (miniGamesData != null)
            return;
        LockImage?.Hide();
        NextSign?.Show();
        PlayButton?.Interactable = true;
    }

    public void unlockLevel()
    {
        TvImage?.Art = minigameLevelSelectionPage?.RedTv;
        StarParent?.Show();
    }

    public void completeLevel()
    {
        TvImage?.Art = minigameLevelSelectionPage?.GreenTv;
        StarParent?.Show();
        onstarts();
    }

    public void onstarts()
    {
        foreach (Node star in stars.Take(miniGamesData?.star ?? 0))
            star.Show();
    }
}
