using Engine;

namespace Quor_Common;

// The level's rooms ("BG"), of which one is shown at a time.
public sealed partial class BaseLevelManager
{
    private const float ChangeSeconds = 0.5f;
    private const float CloseUpScale = 1.2f; // Size of the room behind an open close-up.
    private const float CloseUpScaleSeconds = 0.25f;

    /// <summary>The rooms ("backgrounds"). Everywhere else, a room is identified by its index in this list.</summary>
    public List<Node> BGs = [];

    /// <summary>
    /// For each room, in the order of <see cref="BGs"/>, the object with the buttons that open its close-ups; an empty object for a room without close-ups. It
    /// is shown together with the room.
    /// </summary>
    public List<Node> ZoomShots = [];

    /// <summary>Whether the player can zoom into the rooms. If not, a room gets a little larger while a close-up is open.</summary>
    public bool HasBGPinchZoom;

    /// <summary>
    /// The components by which the player zooms the rooms; usually a single one, which contains all rooms. Only needed if <see cref="HasBGPinchZoom"/> is set.
    /// </summary>
    public List<QuorScrollRect> QuorScrollRects = [];

    public int CurrentBGIndex;

    /// <summary>
    /// A dark plate that appears over the old room while the player goes to another one. If the room's own pictures faded instead, one would see what they
    /// cover.
    /// </summary>
    public Node? RoomCurtain;

    private Routine? _changing;
    private Tween? _fading, _scaling;

    /// <summary>Brings the player to the room with this index in <see cref="BGs"/>, with a fade. Closes the open close-up or panel.</summary>
    public void ChangeToBG(int index) => ChangeToBG(index, true);

    /// <param name="useEffect">Whether the old room fades out. If not, the new one is shown at once.</param>
    public void ChangeToBG(int index, bool useEffect)
    {
        if (IsInZoomShot)
            ZoomShotManager?.CloseAllZoomShots(false);
        if (IsInInnerPanel)
            InnerPanelManager?.CloseCurrentInnerPanel(false);
        _changing?.Stop(); // A new change replaces one that is still fading.
        if (useEffect)
            _changing = Run(ShowChangeBGEffect(index));
        else
            ActivateBG(index);
    }

    /// <summary>Shows the next room at once, if the present one is just fading out.</summary>
    private void FinishChangeOfRoom()
    {
        if (_changing is not { IsRunning: true })
            return;
        _changing.Stop();
        ActivateBG(SaveManager.LevelData.currentBGIndex);
    }

    /// <summary>Fades out the present room and shows the one with this index in <see cref="BGs"/>. Touches are blocked meanwhile.</summary>
    public IEnumerator<Wait?> ShowChangeBGEffect(int index)
    {
        if (!HasBG(index))
            yield break;
        SaveManager.EndOpening(); // A player who goes to another room has begun to play.
        SaveManager.LevelData.currentBGIndex = index; // Saved first: a player who leaves during the fade comes back to the new room.
        Save();
        AlphaTextManager?.HideUnlessNew(); // Hides a remark about the old room.
        SetFullScreenCanvasState(true);
        _fading = RoomCurtain?.FadeTo(1, ChangeSeconds);
        yield return Wait.Seconds(ChangeSeconds);
        ActivateBG(index);
    }

    /// <summary>Shows the room with this index in <see cref="BGs"/> without a fade, and saves that the player is there. Unblocks touches.</summary>
    public void ActivateBG(int index)
    {
        SetFullScreenCanvasState(false);
        if (!HasBG(index))
            return;
        _fading?.Stop();
        RoomCurtain?.Alpha = 0;
        BGs.ForEach(background => background.Hide());
        ZoomShots.ForEach(openers => openers.Hide());
        CurrentBGIndex = index;
        BGs[index].Show();
        ZoomShots[index].Show();
        SaveManager.LevelData.currentBGIndex = index;
        Save();
        RevertQuorScrollRectScale();
    }

    /// <summary>Shows the whole room again if the player has zoomed in.</summary>
    public void RevertQuorScrollRectScale()
    {
        if (HasBGPinchZoom)
            QuorScrollRects.ForEach(view => view.RevertPinchZoom());
    }

    public void SetUpQuorScrollRect() => QuorScrollRects.ForEach(view => view.OnPinchZoom += HideHintObject);

    public void RemoveQuorScrollRect() => QuorScrollRects.ForEach(view => view.OnPinchZoom -= HideHintObject);

    public void HideHintObject() => BaseHintManager?.HideHintGameObject();

    public void OnZoomShotOpening() => ScaleRoom(CloseUpScale);

    public void OnZoomShotClosing() => ScaleRoom(1);

    public void OnZoomShotOpenNow() => ScaleRoomNow(CloseUpScale);

    public void OnZoomShotCloseNow() => ScaleRoomNow(1);

    private void LoadSaveData()
    {
        int saved = SaveManager.LevelData.currentBGIndex;
        CurrentBGIndex = HasBG(saved) ? saved : 0;
        ChangeToBG(CurrentBGIndex, false);
    }

    private bool HasBG(int index) => index >= 0 && index < BGs.Count && index < ZoomShots.Count;

    private void ScaleRoom(float to)
    {
        if (BGs.Count == 0)
            return;
        IsInZoomShotProcess = true;
        _scaling?.Stop();
        _scaling = BGs[CurrentBGIndex].ScaleTo(to, CloseUpScaleSeconds).Then(() => IsInZoomShotProcess = false);
    }

    private void ScaleRoomNow(float to)
    {
        if (BGs.Count == 0)
            return;
        if (_scaling is { IsRunning: true })
        {
            _scaling.Stop();
            IsInZoomShotProcess = false;
        }

        BGs[CurrentBGIndex].Scale = new System.Numerics.Vector2(to);
    }

    private void SubscribeToZoom()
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

    private void UnsubscribeFromZoom()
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
