/*
 * Checks how text is broken into lines, ordered, shrunk, coloured and drawn in many scripts. A
 * test makes a layout from fonts, text and style, then either compares its lines, boxes and carets
 * with what is expected or draws it into a bitmap and measures the pixels. In the expected texts a
 * bar stands for the end of a line. The fonts are loaded once and shared by the tests; the layouts
 * and bitmaps belong to the test that made them.
 */
using SkiaSharp;
using Zeza.Engine;

namespace Zeza.Tests;

public class TextLayoutTests
{
    static readonly string Folder = Path.Combine(new StageOptions().ContentFolder, "fonts");
    static readonly Fonts Fonts = new(Folder);

    /// <summary>
    /// Every sample has to stay on one line at size 40 and a width of 640 in every font role,
    /// because a test below asks for a single line.
    /// </summary>
    static readonly string[] Samples =
    [
        "Whose key?", "لمن المفتاح؟ ٣", "À qui est la clé ? œ", "Schlüssel, Straße", "Τίνος είναι το κλειδί;", "È di chi?", "Czyj źdźbło żółć?",
        "De quem é? ção", "Чей ключ? ёъ", "İğne, ışık, şey", "这是谁的钥匙？", "這是誰的鑰匙？", "Hvis nøgle? Åæ", "誰の鍵だろう？ ヴー", "누구의 열쇠일까요?",
        "Siapa punya?", "¿De quién será, señor?", "Vems är nyckeln?", "Chìa khóa của ai thế nhỉ? ỮỘẴ", "Van wie? één", "Příliš žluťoučký kůň", "של מי המפתח? שָׁלוֹם",
        "Milik siapa?", "กุญแจของใคร ฿", "Árvíztűrő tükörfúrógép", "यह चाबी किसकी है? ज़्र ₹", "🔑 👨‍👩‍👧 👍🏽 1️⃣ ❤️ ★ ✓ →",
    ];

    // Capitals stand for Hebrew letters, so that both columns can be read.
    [Theory]
    [InlineData("abc DEF ghi", "abc FED ghi")]
    [InlineData("ABC def 12 G", "G def 12 CBA")]
    [InlineData("AB 12 CD", "DC 12 BA")]
    [InlineData("AB 1-2, 50% CD", "DC 50% ,1-2 BA")]
    [InlineData("a (BC, 3) d", "a (3 ,CB) d")]
    [InlineData("AB (cd) EF!", "!FE )cd( BA")]
    [InlineData("AB (cd EF", "FE cd( BA")]
    [InlineData("12. AB", "BA .12")]
    [InlineData("A $12, 7€ B", "B 7€ ,$12 A")]
    [InlineData("A 12:05 +5 B", "B 5+ 12:05 A")]
    [InlineData("a #1 BC", "a #1 CB")]
    [InlineData("a BC 1 - DE f", "a ED - 1 CB f")]
    [InlineData("a BC 🔑 DE f", "a ED 🔑 CB f")]
    [InlineData("🔑 AB", "BA 🔑")]
    public void Mixed_lines_read_in_their_order(string text, string seen)
    {
        // One character replaces one, A by א, B by ב and so on, so that places in the readable
        // text are also places in the Hebrew one.
        string hebrew = string.Concat(text.Select(c => char.IsAsciiLetterUpper(c) ? (char)('א' + c - 'A') : c));
        using var layout = new TextLayout(Fonts, hebrew, new TextStyle());
        var signs = text.EnumerateRunes().Select(rune => $"{rune}").ToList();
        // Signs are runes and a key emoji takes two characters, so the start of each sign is the
        // sum of the lengths before it: in "🔑 AB" they are 0, 2, 3 and 4.
        var starts = signs.Select((_, place) => signs.Take(place).Sum(sign => sign.Length));
        // Sorted by the middle of their boxes, the signs come out as seen from left to right. They
        // are named by the text and not by the shape drawn, which is why brackets in a
        // right-to-left line look reversed in the expected text.
        Assert.Equal(seen, string.Concat(signs.Zip(starts).OrderBy(sign => layout.Selection(sign.Second, sign.Second + sign.First.Length).Single().MidX).Select(sign => sign.First)));
    }

    [Fact]
    public void A_sentence_that_begins_with_a_foreign_name_runs_as_its_language_does()
    {
        using var english = new TextLayout(Fonts, "Zeza תודה", new TextStyle { Language = "en" }, 500);
        using var hebrew = new TextLayout(Fonts, "Zeza תודה", new TextStyle { Language = "he" }, 500);
        Assert.Equal(0, english.Caret(0).Left);
        Assert.Equal(500, hebrew.Lines[0].Box.Right, 0.01f);
        // The language and not the first letter sets the direction: in Hebrew the name stands at
        // the right edge, with the Hebrew word to the left of it.
        Assert.True(hebrew.Caret(0).Left > hebrew.Caret(6).Left);
    }

    [Theory]
    [InlineData("en", "The old drawer opens and there lies a brass key.", "The old |drawer |opens and |there lies |a brass |key.")]
    [InlineData("fr", "Ouvrir la porte ? «Oui !»", "Ouvrir la |porte ? |«Oui !»")]
    [InlineData("de", "Donaudampfschifffahrt", "Donauda|mpfschifff|ahrt")]
    [InlineData("ja", "古い鍵だよ。「誰の」", "古い|鍵だよ。|「誰の」")]
    [InlineData("ja", "鍵が四つ「誰の鍵だ？」", "鍵が四つ|「誰の|鍵だ？」")]
    [InlineData("ja", "古文書館長。", "古文書館|長。")]
    [InlineData("ja", "地下室の鍵を探す", "地下室の|鍵を探す")]
    [InlineData("zh-Hans", "门开了。猫进来", "门开了。|猫进来")]
    [InlineData("zh-Hans", "收下这个包裹", "收下这个|包裹")]
    [InlineData("zh-Hant", "打開那個抽屜", "打開那個|抽屜")]
    [InlineData("th", "แมวหลับ ประตูเปิด", "แมวหลับ |ประตูเปิด")]
    [InlineData("ko", "오래된 서랍을 열고", "오래된 |서랍을 열고")]
    [InlineData("th", "เปิดประตูและกล่องของคุณ", "เปิดประตู|และกล่อง|ของคุณ")]
    [InlineData("en", "one\n\ntwo", "one||two")]
    public void Lines_break_where_their_language_lets_them(string language, string text, string expected)
    {
        using var layout = new TextLayout(Fonts, text, new TextStyle { Language = language }, 100);
        // The space at which a line breaks still belongs to that line, but a line feed belongs to
        // none, so "one\n\ntwo" has an empty line in the middle.
        Assert.Equal(expected, string.Join('|', layout.Lines.Select(line => text[line.Start..line.End])));
        Assert.All(layout.Lines, line => Assert.InRange(line.Box.Width, 0, 100.1f));
    }

    [Theory]
    [InlineData(14, "階段に気をつけて。|一段のほかは全部きしむの。")]
    [InlineData(10, "全部に札をつけ、|正午の列車に乗ること")]
    [InlineData(13, "好きなだけ遊んでください。|お金はかかりません。|出会う人には親切に。")]
    [InlineData(12, "あなたの名前を、|このコンピューターに|お預かりします。")]
    [InlineData(10, "ここでは何も|なくなっていません。")]
    [InlineData(7, "バックアップソ|フトかも")]
    public void Japanese_lines_end_at_a_pause_rather_than_between_a_thing_and_what_describes_it(int signs, string expected)
    {
        string text = expected.Replace("|", "");
        // A wide sign takes the full size of 20, so this is room for the given number of signs and
        // one unit to spare. In the first row 14 would fit, yet the line ends after 9, at the full
        // stop. A word longer than the line, as in the last row, is still broken inside.
        using var layout = new TextLayout(Fonts, text, new TextStyle { Language = "ja", Size = 20 }, signs * 20 + 1);
        Assert.Equal(expected, string.Join('|', layout.Lines.Select(line => text[line.Start..line.End])));
    }

    [Theory]
    [InlineData("Short", 200, 30, 1, 1)]
    [InlineData("Two lines are enough for this one", 200, 50, 1, 1)]
    [InlineData("This one has to become a little smaller to fit", 200, 50, 0.7f, 0.99f)]
    [InlineData("Versicherungsgesellschaft", 200, 30, 0.7f, 0.99f)]
    [InlineData("There is no way at all to fit a text as long as this one into a box as small as that", 100, 30, 0.6f, 0.6f)]
    public void A_text_wraps_first_then_shrinks_and_is_never_cut(string text, float width, float height, float least, float most)
    {
        using var layout = new TextLayout(Fonts, text, new TextStyle { Size = 20, Shrink = 0.6f }, width, height);
        Assert.InRange(layout.Scale, least, most);
        // Put together again the lines give the whole text, so nothing was left out, not even a
        // space.
        Assert.Equal(text, string.Concat(layout.Lines.Select(line => text[line.Start..line.End])));
        Assert.True(layout.Size.Width <= width + 0.5f);
        // At the smallest scale a text may be taller than its box, as in the last row, but never
        // wider.
        if (layout.Scale > 0.6f) Assert.True(layout.Size.Height <= height + 0.5f);
    }

    [Fact]
    public void Every_language_finds_its_letters()
    {
        using var missing = new HeardLog();
        foreach (string sample in Samples)
            foreach (var role in Enum.GetValues<FontRole>())
                new TextLayout(Fonts, sample, new TextStyle { Font = role }).Dispose();
        // Letters that no font has would be told in the log.
        Assert.Empty(missing.Lines);
    }

    [Fact]
    public void A_text_fills_the_place_it_says_it_takes_in_every_script_and_at_each_side()
    {
        const int size = 40, width = 640, height = 100;
        // A margin of one size on each side catches ink that reaches outside the box.
        using var bitmap = new SKBitmap(width + 2 * size, height + 2 * size);
        using var canvas = new SKCanvas(bitmap);
        foreach (string sample in Samples)
            foreach (var role in Enum.GetValues<FontRole>())
                foreach (var (align, place) in new[] { (TextAlign.Left, TextPlace.Top), (TextAlign.Centre, TextPlace.Middle), (TextAlign.Right, TextPlace.Bottom) })
                {
                    using var layout = new TextLayout(Fonts, sample, new TextStyle { Font = role, Size = size, Align = align, Place = place }, width, height);
                    canvas.Clear();
                    layout.Draw(canvas, new SKPoint(size, size));
                    // Faint pixels at the edges of letters are not counted as ink.
                    var (ink, said) = (Ink(bitmap, pixel => pixel.Alpha > 100), Assert.Single(layout.Lines).Box);
                    said.Offset(size, size);
                    float air = sample[^1] == '？' ? 0.55f : 0.12f; // Half of a wide sign is empty.
                    string which = $"{role} {align}: {sample}";
                    // At size 40 the ink may begin 4 pixels before the box or almost 5 inside it,
                    // and may pass the right side by less than 2.
                    Assert.True(ink.Left - said.Left is > -0.1f * size and < 0.12f * size && said.Right - ink.Right > -0.05f * size && said.Right - ink.Right < air * size, which);
                    // Accents may rise up to 20 pixels above the box and tails hang about 11 below
                    // it.
                    Assert.True(said.Top - ink.Top is > -0.1f * size and < 0.5f * size && ink.Bottom - said.Bottom is > -0.15f * size and < 0.28f * size, which);
                    var free = new SKPoint(width - layout.Size.Width, height - layout.Size.Height);
                    // Each pair moves across and down alike, so one share of the free room serves
                    // both directions.
                    float share = align == TextAlign.Left ? 0 : align == TextAlign.Centre ? 0.5f : 1;
                    Assert.Equal(0, SKPoint.Distance(said.Location, new SKPoint(size + free.X * share, size + free.Y * share)), 0.01f);
                }
    }

    [Theory]
    [InlineData("ที", "ที่", 1, -1)]
    [InlineData("ป", "ปุ", 1, 1)]
    [InlineData("ש", "ש\u05C1", 1, -1)]
    [InlineData("ש", "ש\u05C2", -1, -1)]
    [InlineData("ב", "ב\u05B8", 0, 1)]
    [InlineData("ب", "بَ", 0, -1)]
    [InlineData("ب", "بِ", 0, 1)]
    [InlineData("क", "कु", 0, 1)]
    public void A_mark_stands_at_its_side_of_the_letter(string bare, string marked, int right, int below)
    {
        SKColor[] without = Seen(bare), with = Seen(marked);
        // Pixels that are filled only with the mark. This needs the letter to stay where it is,
        // hence the left alignment. If no mark is drawn, the list is empty and Average throws.
        var mark = Enumerable.Range(0, with.Length).Where(i => with[i].Alpha > 128 && without[i].Alpha < 128).ToList();
        var letter = Enumerable.Range(0, with.Length).Where(i => without[i].Alpha > 128).ToList();
        double x = mark.Average(i => i % 100) - letter.Average(i => i % 100), y = mark.Average(i => i / 100) - letter.Average(i => i / 100);
        // 1 means right or below, -1 left or above, and 0 that the centres are within 4 pixels
        // across or 10 down. The hand's width of tolerance leaves out small shifts that come from
        // the shape of the letter.
        Assert.Equal((right, below), (Math.Abs(x) > 4 ? Math.Sign(x) : 0, Math.Abs(y) > 10 ? Math.Sign(y) : 0));

        static SKColor[] Seen(string text)
        {
            using var layout = new TextLayout(Fonts, text, new TextStyle { Size = 40, Align = TextAlign.Left });
            using var bitmap = new SKBitmap(100, 100);
            using var canvas = new SKCanvas(bitmap);
            layout.Draw(canvas, new SKPoint(30, 30));
            return bitmap.Pixels;
        }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void An_outline_lies_around_the_letters_and_fades_with_them(bool turned)
    {
        var style = new TextStyle { Size = 60, Outline = new TextOutline(4, new Colour(1, 0, 0)) };
        using var layout = new TextLayout(Fonts, "HH", style);
        using var bitmap = new SKBitmap(160, 120);
        using var canvas = new SKCanvas(bitmap);
        layout.Draw(canvas, new SKPoint(20, 20), turned: turned);
        // Red has no green in it, so green finds the white letters alone, while the next line
        // finds the letters and the outline together.
        var letters = Ink(bitmap, pixel => pixel.Green > 128);
        var outline = Ink(bitmap, pixel => pixel is { Red: > 128, Alpha: > 128 });
        Assert.Equal(SKRectI.Inflate(letters, 4, 4), outline);

        canvas.Clear();
        layout.Draw(canvas, new SKPoint(20, 20), 0.5f, turned: turned);
        var (letter, around) = (bitmap.GetPixel(letters.Left + 3, letters.MidY), bitmap.GetPixel(outline.Left + 1, letters.MidY));
        // At half strength the outline has a quarter of its alpha, 255 * 0.25 = 64, and not a
        // half.
        Assert.InRange(around.Alpha, 62, 66);
        // White at 0.5 over red at 0.25 gives a green of 0.5 / 0.625 = 0.8, about 204. Over red at
        // 0.5 it would be about 170 and fall out of the range.
        Assert.InRange(letter.Green, 190, 255); // Little of the outline shows through.
    }

    /// <summary>What all pixels of a kind cover.</summary>
    static SKRectI Ink(SKBitmap bitmap, Func<SKColor, bool> counts)
    {
        var ink = SKRectI.Empty;
        // Fetched once, because the property copies the whole bitmap each time.
        var pixels = bitmap.Pixels;
        for (int i = 0; i < pixels.Length; i++)
        {
            if (!counts(pixels[i])) continue;
            var one = SKRectI.Create(i % bitmap.Width, i / bitmap.Width, 1, 1);
            // The first pixel replaces the empty rectangle, as a union with it would draw in the
            // corner at 0, 0. If no pixel counts, the result stays empty.
            ink = ink.IsEmpty ? one : SKRectI.Union(ink, one);
        }
        return ink;
    }

    [Theory]
    [InlineData("<color=#FF0000>MM</color>MM", "MMMM", "red white")]
    [InlineData("<color=red>MM</color><color=lime>MM", "MMMM", "red lime")]
    [InlineData("<b>MM</b><color=oops>", "MM<color=oops>", "white white")]
    [InlineData("3 < 5 > 4", "3 < 5 > 4", "white white")]
    public void Tags_colour_the_text_and_leave_it(string text, string plain, string colours)
    {
        using var layout = new TextLayout(Fonts, text, new TextStyle { Colour = Colour.Black });
        Assert.Equal(plain, layout.Plain);

        using var bitmap = new SKBitmap((int)layout.Size.Width + 1, 20);
        using var canvas = new SKCanvas(bitmap);
        // The colour given here takes the place of the style's black but not that of the tags.
        layout.Draw(canvas, SKPoint.Empty, colour: Colour.White);
        string[] halves = [Seen(0, bitmap.Width / 2 - 1), Seen(bitmap.Width / 2 + 1, bitmap.Width)];
        Assert.Equal(colours, string.Join(' ', halves));

        string Seen(int from, int to)
        {
            // Blended edges are left out by asking for full alpha, so that each half must show
            // exactly one colour.
            var full = bitmap.Pixels.Where((pixel, i) => i % bitmap.Width >= from && i % bitmap.Width < to && pixel.Alpha == 255).Distinct();
            return Assert.Single(full) is var one && one == SKColors.Red ? "red" : one == SKColors.Lime ? "lime" : one == SKColors.White ? "white" : $"{one}";
        }
    }

    [Fact]
    public void A_turned_text_looks_as_it_does_upright()
    {
        using var layout = new TextLayout(Fonts, "One key\n<color=red>opens</color> two\ndoors", new TextStyle { Size = 40 });
        SKColor[] upright = Seen(false), turned = Seen(true);
        Assert.Contains(upright, pixel => pixel == SKColors.Red);
        // The two ways of drawing may differ a little at the edges, so the mean difference per
        // pixel counts. The red asked for above makes sure that the tag was drawn at all.
        Assert.InRange(upright.Zip(turned).Average(pair => Math.Abs(pair.First.Alpha - pair.Second.Alpha) + Math.Abs(pair.First.Green - pair.Second.Green)), 0, 4);

        SKColor[] Seen(bool turns)
        {
            using var bitmap = new SKBitmap((int)layout.Size.Width + 40, (int)layout.Size.Height + 40);
            using var canvas = new SKCanvas(bitmap);
            layout.Draw(canvas, new SKPoint(20, 20), turned: turns);
            return bitmap.Pixels;
        }
    }

    [Theory]
    [InlineData("Hello 👨‍👩‍👧 world, é")]
    [InlineData("السلام عليكم")]
    [InlineData("กุญแจที่นี่")]
    [InlineData("one\ntwo  ")]
    public void The_caret_is_found_again_where_it_was_drawn(string text)
    {
        using var layout = new TextLayout(Fonts, text, new TextStyle());
        // A caret stands only between whole signs: the family emoji begins at 6 and the next place
        // is 14. The end of the text is a place, too.
        int[] places = [.. System.Globalization.StringInfo.ParseCombiningCharacters(text), text.Length];
        Assert.Equal(places, places.Select(place => layout.IndexAt(new SKPoint(layout.Caret(place).MidX, layout.Caret(place).MidY))));
    }

    [Fact]
    public void A_damaged_font_is_named_and_passed_over()
    {
        string folder = Directory.CreateTempSubdirectory("zeza-fonts-").FullName;
        File.Copy(Path.Combine(Folder, "NotoSans-Regular.ttf"), Path.Combine(folder, "NotoSans-Regular.ttf"));
        // Only the Hebrew font is spoilt, so the Latin one must still load and the mixed text
        // still get a width.
        File.WriteAllText(Path.Combine(folder, "NotoSansHebrew-Regular.ttf"), "This is no font.");
        using var told = new HeardLog();
        // The fonts and the layout are disposed of before the folder is deleted.
        using (var fonts = new Fonts(folder))
        using (var layout = new TextLayout(fonts, "key מפתח", new TextStyle()))
            Assert.True(layout.Size.Width > 40);
        Assert.Contains(told.Lines, line => line.Contains("NotoSansHebrew-Regular.ttf is damaged"));
        Directory.Delete(folder, recursive: true);
    }
}
