using Engine;

namespace Quor_Common;

/// <summary>The level's rooms, of which one is shown.</summary>
public sealed partial class BaseLevelManager
{
    private const float ChangeSeconds = 0.5f;
    private const float CloserScale = 1.2f; // While a close-up is open, the room behind it comes nearer.
    private const float CloserSeconds = 0.25f;

    public List<Node> BGs = [];

    /// <summary>What opens close-ups, for each background.</summary>
    public List<Node> ZoomShots = [];

    /// <summary>The backgrounds can be pinched larger.</summary>
    public bool HasBGPinchZoom;

    public List<QuorScrollRect> QuorScrollRects = [];

    /// <summary>The one shown now.</summary>
    public int CurrentBGIndex;

    private Routine? _change;
    private Tween? _dim, _closer;

    public void ChangeToBG(int index) => ChangeToBG(index, true);

    public void ChangeToBG(int index, bool useEffect)
    {
        if (IsInZoomShot)
            ZoomShotManager?.CloseAllZoomShots(false);
        if (IsInInnerPanel)
            InnerPanelManager?.CloseCurrentInnerPanel(false);
        _change?.Stop(); // The last one asked for counts.
        if (useEffect)
            _change = Run(ShowChangeBGEffect(index));
        else
            ActivateBG(index);
    }

    /// <summary>The old room fades out while nothing can be touched.</summary>
    public IEnumerator<Wait?> ShowChangeBGEffect(int index)
    {
        if (!HasBG(index))
            yield break;
        SaveManager.LevelData.currentBGIndex = index; // Whoever leaves now comes back to the new one.
        Save();
        AlphaTextManager?.ForgetEarlier(); // It was about the old one.
        SetFullScreenCanvasState(true);
        _dim = BGs[CurrentBGIndex].FadeTo(0, ChangeSeconds);
        yield return Wait.Seconds(ChangeSeconds);
        ActivateBG(index);
    }

    /// <summary>Shows a background at once.</summary>
    public void ActivateBG(int index)
    {
        SetFullScreenCanvasState(false);
        if (!HasBG(index))
            return;
        _dim?.Stop();
        BGs.ForEach(background => background.Hide());
        ZoomShots.ForEach(openers => openers.Hide());
        BGs[CurrentBGIndex].Alpha = 1;
        CurrentBGIndex = index;
        BGs[index].Alpha = 1;
        BGs[index].Show();
        ZoomShots[index].Show();
        SaveManager.LevelData.currentBGIndex = index;
        Save();
        RevertQuorScrollRectScale();
    }

    public void RevertQuorScrollRectScale()
    {
        if (HasBGPinchZoom)
            QuorScrollRects.ForEach(view => view.RevertPinchZoom());
    }

    public void SetUpQuorScrollRect() => QuorScrollRects.ForEach(view => view.OnPinchZoom += HideHintObject);

    public void RemoveQuorScrollRect() => QuorScrollRects.ForEach(view => view.OnPinchZoom -= HideHintObject);

    public void HideHintObject() => BaseHintManager?.HideHintGameObject();

    public void OnZoomShotOpening() => Scale(CloserScale);

    public void OnZoomShotClosing() => Scale(1);

    public void OnZoomShotOpenNow() => ScaleNow(CloserScale);

    public void OnZoomShotCloseNow() => ScaleNow(1);

    private void LoadSaveData()
    {
        int saved = SaveManager.LevelData.currentBGIndex;
        CurrentBGIndex = HasBG(saved) ? saved : 0;
        ChangeToBG(CurrentBGIndex, false);
    }

    private bool HasBG(int index) => (uint)index < (uint)Math.Min(BGs.Count, ZoomShots.Count);

    private void Scale(float to)
    {
        if (BGs.Count == 0)
            return;
        IsInZoomShotProcess = true;
        _closer?.Stop();
        _closer = BGs[CurrentBGIndex].ScaleTo(to, CloserSeconds).Then(() => IsInZoomShotProcess = false);
    }

    private void ScaleNow(float to)
    {
        if (BGs.Count == 0)
            return;
        if (_closer is { IsRunning: true })
        {
            _closer.Stop();
            IsInZoomShotProcess = false;
        }

        BGs[CurrentBGIndex].Scale = new System.Numerics.Vector2(to);
    }

    private void FollowViews()
    {
        if (HasBGPinchZoom)
        {
            SetUpQuorScrollRect();
        }
        else if (ZoomShotManager != null)
        {
            ZoomShotManager.OnZoomShotOpening += OnZoomShotOpening;
            ZoomShotManager.OnZoomShotClosing += OnZoomShotClosing;
            ZoomShotManager.OnZoomShotOpenNew += OnZoomShotOpenNow;
            ZoomShotManager.OnZoomShotCloseNow += OnZoomShotCloseNow;
        }
    }

    private void LeaveViews()
    {
        if (HasBGPinchZoom)
        {
            RemoveQuorScrollRect();
        }
        else if (ZoomShotManager != null)
        {
            ZoomShotManager.OnZoomShotOpening -= OnZoomShotOpening;
            ZoomShotManager.OnZoomShotClosing -= OnZoomShotClosing;
            ZoomShotManager.OnZoomShotOpenNew -= OnZoomShotOpenNow;
            ZoomShotManager.OnZoomShotCloseNow -= OnZoomShotCloseNow;
        }
    }
}
