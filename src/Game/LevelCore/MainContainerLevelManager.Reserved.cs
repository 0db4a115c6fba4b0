namespace Quor_Common;

public sealed partial class MainContainerLevelManager
{
    public void HideReduceCountBG() => OnUIUpdate();

    public int NumBGs = -1;

    public bool GetIsVoiceOverOn() => GameManager?.GetIsVoiceOverOn() ?? true;

    // For buttons that the scene binds itself.
    public void OnClickPuzzleSkipButton(int id) => GameManager?.OnClickPuzzleSkip(id);

    public void OnClickPuzzlePaidHint(int id) => GameManager?.OnClickPuzzlePaidHint(id);

    public void OnClickPuzzleVideo(int id) => GameManager?.OnClickPuzzleVideo(id);

    public void OnClickPuzzleEasy(int id) => GameManager?.OnClickPuzzleEasy(id);

    public void OnClickPuzzleMedium(int id) => GameManager?.OnClickPuzzleMedium(id);

    public void OnClickPuzzleOutOfMovesUseHint(int id) => GameManager?.OnClickPuzzleOutOfMovesUseHint(id);

    public void OnClickPuzzleOutOfMovesWatchAds(int id) => GameManager?.OnClickPuzzleOutOfMovesWatchAds(id);

    public void OnClickPuzzleChallengeAccept(int id) => GameManager?.OnClickPuzzleChallengeAccept(id);

    public void OnClickSolvingSkip(int id) => GameManager?.OnClickSolvingSkip(id);

    public void OnClickMiniGamePaidHint(int id) => GameManager?.OnClickMiniGamePaidHint(id);

    public void OnClickMiniGameSkip(int id) => GameManager?.OnClickMiniGameSkip(id);

    public void OnClickMiniGameOutOfMovesUseHint(int id) => GameManager?.OnClickMiniGameOutOfMovesUseHint(id);

    public void OnClickMiniGameOutOfMovesWatchAds(int id) => GameManager?.OnClickMiniGameOutOfMovesWatchAds(id);

    public void OnClickHiddenGameSkip(int id) => GameManager?.OnClickHiddenGameSkip(id);
}
