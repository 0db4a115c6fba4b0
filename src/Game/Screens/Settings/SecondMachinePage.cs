using Engine;
using Game.Services;

namespace Korb_Mirel;

/// <summary>Shows the line that takes the player's progress along, or takes one from another machine.</summary>
public sealed class SecondMachinePage : Component
{
    public Node? Take, Bring;
    public Label? Line, TakeText, BringText, Answer;
    public InputField? Typed;

    private bool _hasOpened, _isHere;

    public async void ShowTake()
    {
        Open(Take, TakeText, "Along_TakeText", "Along_Bring");
        Line?.Text = "…";
        (string[] lines, bool opened) = await SecondMachine.Invite();
        _hasOpened |= opened;
        Line?.Text = lines.Length > 0 ? string.Join('\n', lines) : LocalizationManager.Localize(RestoreProgressPage.WhyNot);
        TakeText?.Node.IsOn = lines.Length > 0;
        if (!this.Exists() || !Node.IsShown)
            Disabled(); // The player was faster.
    }

    public void ShowBring()
    {
        Open(Bring, BringText, "Along_BringText", "Along_Take");
        Typed?.Text = "";
        Answer?.Text = "";
        _isHere = false;
        App.Keyboard.Focus = Typed;
    }

    public async void BringIt()
    {
        if (_isHere)
        {
            Close(); // "All right."
            return;
        }

        Answer?.Text = LocalizationManager.Localize("Restore_Wait");
        _isHere = await SecondMachine.Bring(Typed?.Text ?? "");
        Answer?.Text = LocalizationManager.Localize(_isHere ? "Along_Done" : "Restore_Failed");
        if (!_isHere)
            return;
        await GooglePlaySaveManager.Save();
        if (this.Exists())
            Scenes.Find<RestoreProgressPage>(Node)?.Compare(); // The account has it now, too.
    }

    public void Close() => Node.Hide();

    /// <summary>The way for others is open only while it is needed.</summary>
    protected override void Disabled()
    {
        if (_hasOpened)
            _ = DataManager.Instance.Harbour.Close();
        _hasOpened = false;
    }

    /// <param name="other">What the page of the other machine is called.</param>
    private void Open(Node? page, Label? words, string text, string other)
    {
        Node.Show();
        Take?.IsOn = page == Take;
        Bring?.IsOn = page == Bring;
        words?.Node.Show();
        words?.Text = string.Format(null, LocalizationManager.Localize(text), LocalizationManager.Localize(other));
    }
}
