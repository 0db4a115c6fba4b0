using Engine;

namespace Korb_Mirel;

/// <summary>The faces that players choose from. Others know them by their numbers, so new ones come last.</summary>
public sealed class QuorUserProfileImages : Component
{
    public List<Art> UserProfileImages = [];

    public static QuorUserProfileImages? Instance { get; private set; }

    /// <returns>The first one for a number that there isn't: it may come from another version of the game.</returns>
    public Art? GetUserProfileImages(int index) => UserProfileImages.ElementAtOrDefault(index) ?? UserProfileImages.FirstOrDefault();

    public static Art? Find(int index) => Instance.Alive()?.GetUserProfileImages(index);

    protected override void Created()
    {
        if (StayAlone(Instance))
            Instance = this;
    }
}
