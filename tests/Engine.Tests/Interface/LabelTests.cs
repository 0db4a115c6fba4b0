using System.Numerics;
using Topten.RichTextKit;

namespace Engine.Tests.Interface;

public sealed class LabelTests : IDisposable
{
    private readonly Page _page = new();

    public void Dispose() => _page.Dispose();

    [Fact]
    public void A_label_with_a_key_is_empty_until_its_text_is_loaded()
    {
        Label label = _page.Add<Label>(Vector2.Zero);
        label.Key = "Door";
        Assert.Equal("", label.Text);

        var texts = new Texts();
        _page.App.Texts = texts;
        Assert.Equal("", label.Text);
        texts.Set("Door", "Die Tür");
        Assert.Equal("Die Tür", label.Text);
    }

    [Fact]
    public void A_text_wraps_or_shrinks_to_fit_its_object_and_is_laid_out_only_after_a_change()
    {
        Label label = _page.Add<Label>(Vector2.Zero, new Vector2(3, 1));
        label.Text = "The captain's spectacles are in the soup";
        label.FontSize = 24;
        TextLayout wrapped = label.Layout;
        Assert.True(wrapped.Block.LineCount > 1 && wrapped.Block.MeasuredHeight > 64);
        Assert.Same(wrapped, label.Layout);

        label.Shrink = true;
        Assert.InRange(label.Layout.Block.MeasuredHeight, 32, 64);

        // A word that is too long is made smaller rather than cut in two.
        label.Text = "Unentschlossenheit";
        label.Node.Size = new Vector2(2.4f, 2);
        Assert.Equal(1, label.Layout.Block.LineCount);
    }

    [Theory]
    [InlineData("ar", "مفتاح القبطان", true)]
    [InlineData("he", "המפתח של הקברניט", true)]
    [InlineData("hi", "कप्तान की चाबी", false)]
    [InlineData("th", "กุญแจของกัปตัน", false)]
    [InlineData("ja", "船長の鍵", false)]
    [InlineData("ko", "선장의 열쇠", false)]
    [InlineData("zh-Hant", "船長的鑰匙", false)]
    [InlineData("vi", "Chìa khóa của thuyền trưởng", false)]
    [InlineData("el", "Το κλειδί του καπετάνιου", false)]
    public void Every_script_has_its_letters_and_begins_on_its_own_side(string language, string text, bool fromRight)
    {
        _page.App.Texts = new Texts { Language = language, IsRightToLeft = fromRight };
        Label label = _page.Add<Label>(Vector2.Zero, new Vector2(10, 1));
        label.Align = Align.Start;
        label.Text = text;

        var runs = label.Layout.Block.FontRuns;
        Assert.All(runs, run => Assert.DoesNotContain((ushort)0, run.Glyphs.ToArray()));
        Assert.Equal(fromRight, runs.Min(run => run.XCoord) > 200);
        Assert.True(App.CanWrite(text));
        Assert.False(App.CanWrite(text + "\uE123")); // No font has this letter.
    }

    [Theory]
    [InlineData("You can come back to this level whenever you like")] // Without balancing, only its last words would be on the second line.
    [InlineData("바다가 만을 떠나며 극장 하나를 통째로 데려갔어요")] // By the rules for Asian letters, lines could end within words.
    [InlineData("10일 11일 12일 13일 14일 15일 16일 17일 18일 19일 20일")]
    public void Centred_lines_end_at_blanks_and_are_about_equally_long(string text)
    {
        Label label = _page.Add<Label>(Vector2.Zero, new Vector2(5, 2));
        label.Text = text;
        label.FontSize = 16;
        var lines = label.Layout.Block.Lines;
        Assert.Equal(2, lines.Count);
        Assert.Equal(' ', (char)lines[0].Runs[^1].CodePoints[^1]);
        Assert.InRange(lines[1].Width / lines[0].Width, 0.6f, 1.6f);
    }

    [Fact]
    public void Lines_that_are_aligned_at_their_end_are_balanced_and_still_end_at_the_edge()
    {
        Label label = _page.Add<Label>(Vector2.Zero, new Vector2(5, 2));
        label.FontSize = 16;
        label.Align = Align.End;
        label.Text = "like";
        float edge = label.Layout.GetDrawnBounds(0, 0).Right;
        label.Text = "You can come back to this level whenever you like";
        var lines = label.Layout.Block.Lines;
        Assert.InRange(lines[1].Width / lines[0].Width, 0.6f, 1.6f);
        Assert.Equal(edge, label.Layout.GetDrawnBounds(0, 0).Right, 8f);
    }

    [Fact]
    public void Japanese_lines_end_between_words()
    {
        Label label = _page.Add<Label>(Vector2.Zero, new Vector2(5, 2));
        label.Text = "船長の手帳には劇場船の出航時刻が鉛筆で書かれています";
        label.FontSize = 16;
        var lines = label.Layout.Block.Lines;
        Assert.Equal(2, lines.Count);
        Assert.InRange(lines[0].Runs[^1].CodePoints[^1], 'ぁ', 'ゟ');
        Assert.InRange(lines[1].Runs[0].CodePoints[0], '一', '龥');
    }

    /// <summary>Lays out each text in a column that is just too narrow for it, so that its end goes to the next line.</summary>
    /// <param name="last">What the last line must hold.</param>
    [Theory]
    [InlineData("Il dit « Oui »", "« Oui »")]
    [InlineData("Il reste 12 %", "12 %")]
    [InlineData("Spil »Ebbe« igen", "igen")]
    [InlineData("เราไปทะเล", "ไปทะเล")]
    [InlineData("เด็กเด็ก ๆ", "เด็ก ๆ")]
    public void A_line_break_never_separates_a_word_from_its_quotes_its_unit_or_its_repetition_sign(string text, string last)
    {
        Label label = _page.Add<Label>(Vector2.Zero, new Vector2(10, 3));
        label.Text = text;
        label.Align = Align.Start;
        label.Node.Size = new Vector2(label.Layout.Block.MeasuredWidth / Screen.CanvasPerUnit - 0.05f, 3);
        TextLine line = label.Layout.Block.Lines[^1];
        string read = string.Concat(line.Runs.SelectMany(run => run.CodePoints.ToArray()).Select(char.ConvertFromUtf32));
        Assert.Equal(last, read.Replace("\u200b", "").Replace('\u00a0', ' '));
    }

    private sealed class Texts : ITextSource
    {
        private readonly Dictionary<string, string> _texts = [];

        public event Action? Changed;

        public bool IsRightToLeft { get; init; }
        public string Language { get; init; } = "en";

        public string? Find(string key) => _texts.GetValueOrDefault(key);

        public void Set(string key, string text)
        {
            _texts[key] = text;
            Changed?.Invoke();
        }
    }
}
