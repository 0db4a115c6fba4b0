using Engine;

namespace Quor_Common.Quor_Level_728;

/// <summary>They have held their breath for eighteen years. Since noon each calls when it is touched, and goes in.</summary>
public sealed class Cuckoos : Component
{
    private const float LeapSeconds = 0.16f, InSeconds = 0.3f;

    public Button[] Birds = [];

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
