using Engine;

namespace Korb_Mirel;

/// <summary>The avatars from which players can choose. Saved games and servers store the index in this list, so new avatars must come last.</summary>
public sealed class QuorUserProfileImages : Component
{
    public List<Art> UserProfileImages = [];

    public static QuorUserProfileImages? Instance { get; private set; }

    /// <returns>The avatar with this index. If there is none, as for one from a newer version of the game, the first one.</returns>
    public Art? GetUserProfileImages(int index) => UserProfileImages.ElementAtOrDefault(index) ?? UserProfileImages.FirstOrDefault();

    public static Art? Find(int index) => Instance.Alive()?.GetUserProfileImages(index);

    protected override void Created()
    {
        if (KeepAsSingleton(Instance))
            Instance = this;
    }
}
