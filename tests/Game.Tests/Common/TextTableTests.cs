using Engine;
using Korb_Mirel;

namespace Game.Tests.Common;

public sealed class TextTableTests : IDisposable
{
    private readonly HubGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_table_adds_its_texts_up_to_the_first_that_is_known()
    {
        LocalizationManager.MergeDictionaries(new() { ["Menu"] = "Menu", ["Quit"] = "Quit" });
        LocalizationManager.MergeDictionaries(new() { ["Soup"] = "Soup", ["Quit"] = "Other", ["Tea"] = "Tea" });
        Assert.Equal(["Soup", "Quit", "Tea"], new[] { "Soup", "Quit", "Tea" }.Select(key => LocalizationManager.Localize(key)));
        Assert.Equal(["Menu", "Quit", "Soup"], LocalizationManager.DictionaryList.Keys);
    }

    [Fact]
    public void A_label_says_nothing_until_its_text_is_there()
    {
        Label label = _game.Hub.Node.AddChild("Sign").Add<Label>();
        label.Node.Add(new LocalizeText { localizationKey = "Sign_Ferry" });
        _game.Player.Frame();
        Assert.Equal("", label.Text);

        LocalizationManager.MergeDictionaries(new() { ["Sign_Ferry"] = "Ferry {0}", ["Sign_Sand"] = "Sand" });
        Assert.Equal("Ferry {0}", label.Text);
        Assert.Equal("Ferry 7", LocalizationManager.Localize("Sign_Ferry", 7));
        label.Node.Get<LocalizeText>()!.LocalizationKey = "Sign_Sand";
        Assert.Equal("Sand", label.Text);
    }
}
