using Engine;

namespace Quor_Common.Quor_Level_728;

/// <summary>
/// The nine cuckoo clocks in the clock loft. Once the player has made it noon, a tap lets a cuckoo call and disappear in its clock. When all have done so, a
/// silver key falls down, unless the player has taken it before.
/// </summary>
public sealed class Cuckoos : Component
{
    private const float LeapSeconds = 0.16f, InSeconds = 0.3f;

    public Button[] Birds = [];

    /// <summary>Raised when the last cuckoo has disappeared.</summary>
    public SceneEvent OnAllCalled { get; } = new();

    protected override void Created()
    {
        foreach (Button bird in Birds)
            bird.OnClick.Add(() => Run(Call(bird)));
    }

    private IEnumerator<Wait?> Call(Button bird)
    {
        bird.Interactable = false;
        for (int call = 0; call < 2; call++)
        {
            yield return bird.Node.ScaleTo(1.3f, LeapSeconds, Ease.OutBack).OwnedBy(this);
            yield return bird.Node.ScaleTo(1, LeapSeconds).OwnedBy(this);
        }

        yield return bird.Node.ScaleTo(0, InSeconds, Ease.InQuad).OwnedBy(this);
        bird.Node.Hide();
        if (Array.TrueForAll(Birds, static bird => !bird.Node.IsOn))
            OnAllCalled.Raise();
    }
}
