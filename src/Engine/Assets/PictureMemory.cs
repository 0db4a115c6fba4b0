namespace Engine;

/// <summary>Decides which pictures stay in memory. Pictures that were released are read again when they are needed.</summary>
internal sealed class PictureMemory(App app)
{
    private const int CheckMilliseconds = 5000;

    private bool _hasReleased;
    private long _lastCheck;

    /// <summary>Releases the pictures of scenes that were closed. Hidden pictures of open scenes stay in memory, so that close-ups open at once.</summary>
    public void ReleaseClosedScenes()
    {
        _hasReleased = true;
        app.Assets.ReleaseAllBut(UsedArt(onlyShown: false));
    }

    /// <summary>
    /// If all pictures take too much memory, releases hidden ones, the longest unused first. Called each frame, but checks this only every five seconds.
    /// </summary>
    public void ReleaseIfFull()
    {
        if (Environment.TickCount64 - _lastCheck < CheckMilliseconds)
            return;
        _lastCheck = Environment.TickCount64;
        if (app.Assets.Bytes > Assets.MaxPictureBytes)
            _hasReleased |= app.Assets.ReleaseLongestUnused(UsedArt(onlyShown: true));
    }

    /// <summary>Whether pictures were released since the last call.</summary>
    public bool HasReleased()
    {
        bool hasReleased = _hasReleased;
        _hasReleased = false;
        return hasReleased;
    }

    /// <param name="onlyShown">Whether to leave out what only hidden objects use.</param>
    private HashSet<Art> UsedArt(bool onlyShown) =>
        [.. app.Scenes.Open.SelectMany(scene => scene.FindAll<Picture>())
            .Where(picture => !onlyShown || picture.Node.IsShown)
            .SelectMany(picture => new[] { picture.Art, picture.Look.Art })
            .OfType<Art>()];
}
