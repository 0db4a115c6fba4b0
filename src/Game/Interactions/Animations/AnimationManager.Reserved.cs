using Engine;

namespace Quor_Common;

public sealed partial class AnimationManager
{
    public void SetCanShowMultipleText([IdOf(typeof(Animations))] int animationUniqueID, int animationTypeUniqueID = 0, bool newValue = true) =>
        FindAnimationTypes(animationUniqueID, animationTypeUniqueID)?.ShowMultipleText = newValue;

    public Animations? FindAnimations(string AnimName) => Animations.Find(animation => animation.Name == AnimName);

    public AnimationType? FindAnimationTypes(string animationName, string animationTypeName) =>
        FindAnimations(animationName)?.AnimationTypes.Find(step => step.Name == animationTypeName);

    public AnimationType? FindAnimationTypes(int animationUniqueID, string animationTypeName) =>
        FindAnimations(animationUniqueID)?.AnimationTypes.Find(step => step.Name == animationTypeName);

    public AnimationType? FindAnimationTypes(string animationName, int animationTypeUniqueID) =>
        FindAnimations(animationName)?.AnimationTypes.Find(step => step.UniqueID == animationTypeUniqueID);

    public int FindAnimationTypeIndex(int animationUniqueID, int animationTypeUniqueID) =>
        FindAnimations(animationUniqueID)?.AnimationTypes.FindIndex(step => step.UniqueID == animationTypeUniqueID) ?? -1;
}
