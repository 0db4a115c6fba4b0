using Engine;

namespace Quor_Common;

/// <summary>The store of a level that is tried out without the game around it. Everything is free.</summary>
public sealed partial class QuorStorePage : Component
{
    public QuorGameManager? GameManager;
    public Button? CloseButton;

    private QuorGameManager Helps => GameManager ??= Scenes.Find<QuorGameManager>(Node)!;

    public void OpenStorePage() => Node.Show();

    public void CloseStorePage()
    {
        Node.Hide();
        Helps.CloseStorePage();
    }

    protected override void Started() => CloseButton?.OnClick.Add(CloseStorePage);
}
