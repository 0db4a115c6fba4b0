using Engine;
using Korb_Mirel;

namespace Game.Tests.Common;

public sealed class TextTableTests : IDisposable
{
    private readonly HubGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_table_of_texts_is_added_up_to_its_first_key_that_is_known_already()
    {
        LocalizationManager.MergeDictionaries(new() { ["Menu"] = "Menu", ["Quit"] = "Quit" });
        LocalizationManager.MergeDictionaries(new() { ["Soup"] = "Soup", ["Quit"] = "Other", ["Tea"] = "Tea" });
        Assert.Equal(["Soup", "Quit", "Tea"], new[] { "Soup", "Quit", "Tea" }.Select(key => LocalizationManager.Localize(key)));
        Assert.Equal(["Menu", "Quit", "Soup"], LocalizationManager.DictionaryList.Keys);
    }

    [Fact]
    public void A_translated_label_is_empty_until_its_text_is_loaded()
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
