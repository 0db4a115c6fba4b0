using Engine;

namespace Korb_Mirel;

/// <summary>Lets the engine's labels find their texts in <see cref="LocalizationManager"/>. A label whose key has no text stays empty.</summary>
internal sealed class GameTexts : ITextSource
{
    public event Action Changed
    {
        add
        {
            LocalizationManager.OnLocalizationChanged += value;
            LocalizationManager.TextsLoaded += value;
        }

        remove
        {
            LocalizationManager.OnLocalizationChanged -= value;
            LocalizationManager.TextsLoaded -= value;
        }
    }

    public bool IsRightToLeft => LocalizationManager.Loaded is Languages.ARABIC or Languages.HEBREW;

    public string Language => LocalizationManager.Loaded switch
    {
        Languages.JAPANESE => "ja",
        Languages.KOREAN => "ko",
        Languages.CHINESE_TRADITIONAL => "zh-Hant",
        Languages.CHINESE_SIMPLIFIED => "zh-Hans",
        _ => "",
    };

    public string? Find(string key) => LocalizationManager.DictionaryList.GetValueOrDefault(key);
}
