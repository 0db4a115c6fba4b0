using Engine;

namespace Korb_Mirel;

/// <summary>The avatars that players can choose from. Servers store an avatar as its index in this list, so new ones must come last.</summary>
public sealed class QuorUserProfileImages : Component
{
    public List<Art> UserProfileImages = [];

    public static QuorUserProfileImages? Instance { get; private set; }

    /// <returns>The avatar; the first one if there is none with this index, which may come from another version of the game.</returns>
    public Art? GetUserProfileImages(int index) => UserProfileImages.ElementAtOrDefault(index) ?? UserProfileImages.FirstOrDefault();

    public static Art? Find(int index) => Instance.Alive()?.GetUserProfileImages(index);

    protected override void Created()
    {
        if (KeepAsSingleton(Instance))
            Instance = this;
    }
}
