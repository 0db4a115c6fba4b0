using Engine;

namespace Korb_Mirel;

/// <summary>Shows words that are drawn as a picture to English readers, and plain words to all others.</summary>
public sealed class TextImageChanger : Component
{
    public List<Node> Images = [];
    public List<Node> Texts = [];

    public void SetImageText()
    {
        if (!DataManager.Instance.Exists())
            return;
        bool isEnglish = DataManager.Instance.gameData.currentLang == nameof(Languages.ENGLISH);
        Images.ForEach(image => image.IsOn = isEnglish);
        Texts.ForEach(text => text.IsOn = !isEnglish);
    }

    protected override void Enabled() => SetImageText();
}
