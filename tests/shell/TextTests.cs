/*
 * Tests how texts are loaded, chosen, counted, shown in labels, checked for gaps and read from
 * sheets. The constructor writes small text files to a temporary folder and then opens a Stage on
 * it; xUnit runs it anew for each test. LocalizationManager is static and so outlives a test,
 * which is why the tests that read texts through it load a language first.
 */
using Orun_Plix;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

public sealed class TextTests : IDisposable
{
    readonly string content = Directory.CreateTempSubdirectory("zeza-texts-").FullName;
    readonly Stage stage;

    public TextTests()
    {
        Write("texts/Zeza_Common", Languages.ENGLISH, ("Yes", "Yes"), ("No", "No"), ("Left", "{0} left"));
        // French has an empty "No" and lacks "Left", the two ways in which a translation can be
        // missing.
        Write("texts/Zeza_Common", Languages.FRENCH, ("Yes", "Oui"), ("No", ""));
        // "Yes" differs from the common text here, so that a level overriding it would show.
        Write("levels/7/texts", Languages.ENGLISH, ("Yes", "Yes, officer"), ("L7_Cat", "A cat."));
        Write("levels/7/texts", Languages.FRENCH, ("L7_Cat", "Un chat."));
        stage = new Stage(new StageOptions { Headless = true, ContentFolder = content, DataFolder = Path.Combine(content, "data") });
    }

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(content, recursive: true);
    }

    /// <summary>
    /// Replaces the whole file of that language, so a test that writes English again loses the
    /// constructor's texts for it.
    /// </summary>
    void Write(string folder, Languages language, params (string Key, string Text)[] texts) =>
        File.WriteAllText(
            Path.Combine(Directory.CreateDirectory(Path.Combine(content, folder)).FullName, language + ".json"),
            System.Text.Json.JsonSerializer.Serialize(texts.ToDictionary(t => t.Key, t => t.Text)));

    [Fact]
    public void Texts_are_in_the_players_language_or_English_or_their_key()
    {
        // Load takes the Languages value plus one: 1 is English and 3 is French.
        Assert.True(LocalizationManager.Load(3));
        // "Yes" is found in French, while "No" and "Left" fall back on English. "Maybe" is in
        // neither language and gives its own key, and an empty key gives an empty text.
        Assert.Equal(("Oui", "No", "3 left", "Maybe", ""), (LocalizationManager.Localize("Yes"), LocalizationManager.Localize("No"),
            LocalizationManager.Localize("Left", 3), LocalizationManager.Localize("Maybe"), LocalizationManager.Localize("")));

        // A level adds its own and changes none, also the second time.
        for (int i = 0; i < 2; i++) new SceneObject(stage.Scenes.Lasting, "page").Add<Canvas>().StartRoutine(LocalizationManager.LoadDictionaryCoroutine(3, 7));
        Assert.Equal(("Oui", "Un chat."), (LocalizationManager.Localize("Yes"), LocalizationManager.Localize("L7_Cat")));

        Assert.True(LocalizationManager.Load(1));
        // Loading a language drops the level's texts, so L7_Cat is only a key again until the
        // level is loaded anew.
        Assert.Equal(("Yes", "L7_Cat"), (LocalizationManager.Localize("Yes"), LocalizationManager.Localize("L7_Cat")));
        Assert.False(LocalizationManager.Load(27));
        // A failed Load does not keep the earlier language: the texts are gone.
        Assert.Empty(LocalizationManager.DictionaryList);
        // 26 still has a name of its own, while 0 and 27 lie outside the range and give English.
        Assert.Equal(["ENGLISH", "HINDI", "ENGLISH", "ENGLISH"], new[] { 1, 26, 0, 27 }.Select(LocalizationManager.NameOf));
    }

    /// <summary>
    /// Each letter of the expected text is the form for one amount, in the order 0, 1, 2, 5, 12,
    /// 21, 103. Russian "cabccab" thus takes form a for 21 as it does for 1, where Polish takes c.
    /// French counts 0 as singular, English does not.
    /// </summary>
    [Theory]
    [InlineData(Languages.ENGLISH, "a|b", "babbbbb")]
    [InlineData(Languages.FRENCH, "a|b", "aabbbbb")]
    [InlineData(Languages.JAPANESE, "a", "aaaaaaa")]
    [InlineData(Languages.CZECH, "a|b|c", "cabcccc")]
    [InlineData(Languages.POLISH, "a|b|c", "cabcccb")]
    [InlineData(Languages.RUSSIAN, "a|b|c", "cabccab")]
    [InlineData(Languages.ARABIC, "a|b|c|d", "dabcddc")]
    public void A_counted_thing_takes_the_form_that_its_language_asks_for(Languages language, string forms, string expected)
    {
        Write("texts/Zeza_Common", language, ("Things", forms));
        LocalizationManager.Load((int)language + 1);
        Assert.Equal(expected, string.Concat(new[] { 0, 1, 2, 5, 12, 21, 103 }.Select(amount => LocalizationManager.Count("Things", amount))));
    }

    [Fact]
    public void Countries_are_told_in_the_players_language()
    {
        LocalizationManager.Load((int)Languages.GERMAN + 1);
        // A name that is not known comes back as it was given. The list below holds spellings that
        // differ from the usual English names and must still be recognised.
        Assert.Equal(("Vereinigtes Königreich", "Atlantis"), (ZezaWorldFlags.Called("United Kingdom"), ZezaWorldFlags.Called("Atlantis")));
        Assert.Equal(["Niederlande", "Tschechien", "Türkei", "Cabo Verde", "Kongo-Brazzaville", "Palästinensische Autonomiegebiete", "Kongo-Kinshasa", "Curaçao", "Timor-Leste", "Mikronesien"],
            new[] { "The Netherlands", "Czech Republic", "Turkey", "Capo Verde", "Republic of the Congo", "Palestinian Territory", "DR Congo", "Curacao", "Timor Leste", "Federated States of Micronesia" }
                .Select(ZezaWorldFlags.Called));
    }

    [Fact]
    public void Each_loading_tip_has_words_of_the_house_also_when_the_page_comes_again()
    {
        string[] keys = ["Text_115", "Text_116", "Text_120", "Text_121", "Text_123"];
        // Each key has words of its own, so the label can match only if it shows the tip that was
        // chosen. A key outside these five would show as the bare key and fail the comparison.
        Write("texts/Zeza_Common", Languages.ENGLISH, [.. keys.Select(key => (key, $"Words {key}"))]);
        LocalizationManager.Load(1);
        var page = new SceneObject(stage.Scenes.Lasting, "page");
        var label = page.Add<Label>();
        var words = page.Add<LocalizeText>();
        page.Add(new RandomLoadingText { text = label, loadingLocalizedText = words });
        // The tip is drawn at random, so a single round could miss a bad one. Hiding the page at
        // the end makes the next Show a new appearance.
        for (int time = 0; time < 40; time++)
        {
            page.Show();
            stage.Frame();
            Assert.Equal($"Words {words.LocalizationKey}", label.Text);
            page.Hide();
        }
    }

    [Fact]
    public void Labels_follow_the_language_until_they_are_gone()
    {
        LocalizationManager.Load(1);
        var thing = new SceneObject(stage.Scenes.Lasting, "yes");
        var label = thing.Add<Label>();
        var text = thing.Add<LocalizeText>();
        text.localizationKey = "Yes";
        stage.Frame();
        stage.Frame();
        Assert.Equal("Yes", label.Text);

        LocalizationManager.Load(3);
        LocalizationManager.Language = "FRENCH";
        // No frame runs between the change and this check, so the label must have been updated at
        // once, and the fonts with it.
        Assert.Equal(("Oui", "fr"), (label.Text, stage.Fonts.Language));
        text.LocalizationKey = "Left";
        text.LocalizationKey = "";
        // "Left" comes from English with its placeholder unfilled, as no value was given. The
        // empty key set after it leaves the label's text alone.
        Assert.Equal("{0} left", label.Text);

        text.LocalizationKey = "Yes";
        thing.DestroyNow();
        LocalizationManager.Load(1);
        LocalizationManager.Language = "ENGLISH";
        // The label was destroyed while it showed French, so the change to English must not reach
        // it.
        Assert.Equal("Oui", label.Text);
    }

    /// <summary>
    /// For Chinese, the region TW or the script Hant means traditional, and the bare tag
    /// simplified. Elsewhere the region may be dropped, as in pt-BR, and an unknown language gives
    /// English.
    /// </summary>
    [Theory, InlineData("ja", Languages.JAPANESE), InlineData("pt-BR", Languages.PORTUGUESE), InlineData("zh-TW", Languages.CHINESE_TRADITIONAL), InlineData("zh-Hant-TW", Languages.CHINESE_TRADITIONAL),
     InlineData("zh", Languages.CHINESE_SIMPLIFIED), InlineData("tlh", Languages.ENGLISH)]
    public void A_language_is_found_by_the_name_that_a_system_gives_it(string tag, Languages language) => Assert.Equal(language, LanguageTags.Find(tag));

    [Fact]
    public void The_check_tells_what_translators_have_missed()
    {
        // "Left" lacks the {0} that English has, and "Ja" is a key that English lacks.
        Write("texts/Zeza_Common", Languages.GERMAN, ("Yes", "Ja"), ("No", "Nein"), ("Left", "Noch welche"), ("Ja", "Ja"));
        // JSON that breaks off, to show that one unreadable file is reported and does not stop the
        // check.
        File.WriteAllText(Path.Combine(content, "texts/Zeza_Common/GREEK.json"), "{ \"Yes\": ");
        // L7_Dog stands inside a call in OnClick and not in an attribute for keys, and must be
        // found there too.
        File.WriteAllText(Path.Combine(content, "levels/7/Cat.scene"), """<LocalizeText LocalizationKey="L7_Cat"/><LocalizeText LocalizationKey="Yes"/><Button OnClick="#hub.ShowAlphaText('L7_Dog')"/>""");
        File.WriteAllText(Path.Combine(content, "levels/7/shelf.part"), """<include src="spot.part" text="L7_Cat"/><include src="spot.part" text="L7_Mouse"/>""");
        Assert.Contains((Path.GetFileName(content) + "/levels/7/Cat.scene(1): there is no text L7_Dog", true), TextCheck.Check(content));
        Assert.Contains((Path.GetFileName(content) + "/levels/7/shelf.part(1): there is no text L7_Mouse", true), TextCheck.Check(content));
        var faults = TextCheck.Check(content).Where(f => f.Line.Contains("Zeza_Common")).ToList();
        string folder = Path.GetFileName(content) + "/texts/Zeza_Common/";
        // The flag is false here because a missing translation is only a remark: players see
        // English instead. "No" counts as missing because its text is empty.
        Assert.Contains((folder + "FRENCH.json: not translated: No, Left", false), faults);
        Assert.Contains((folder + "GERMAN.json: not in English: Ja", true), faults);
        Assert.Contains((folder + "GERMAN.json: other places for values than in English: Left", true), faults);
        Assert.Single(faults, f => f.IsFault && f.Line.StartsWith(folder + "GREEK.json"));
    }

    [Fact]
    public void A_sheet_holds_commas_quotes_lines_and_gaps()
    {
        // The blank first line, the KLINGON column, the fifth cell, the row without a key and the
        // second Greeting are passed over. Keys lose their outer spaces, and line breaks in quotes
        // become a plain \n.
        var texts = TextSheet.Read(""""

            Title,FRENCH,KLINGON,ENGLISH
             Greeting ,"Bonjour, ""madame""",nuqneH," Good
            evening
            ",too much
            ,no key
            Empty,"",,x
            Greeting,again
            Short
            Chinese,好。不好！
            """".ReplaceLineEndings("\r\n"));
        Assert.Equal([Languages.FRENCH, Languages.ENGLISH], texts.Keys);
        // A quoted empty cell is kept as an empty text, whereas Short has no cells and gets no
        // entry. A space is put in after the Chinese full stop.
        Assert.Equal(new() { ["Greeting"] = "Bonjour, \"madame\"", ["Empty"] = "", ["Chinese"] = "好。 不好！" }, texts[Languages.FRENCH]);
        Assert.Equal(new() { ["Greeting"] = "Good\nevening\n", ["Empty"] = "x" }, texts[Languages.ENGLISH]);

        // A text of two quote marks is the hard case for writing: unless they are escaped, it
        // would read back as empty.
        texts[Languages.ENGLISH]["Chinese"] = "\"\"";
        var again = TextSheet.Read(TextSheet.Write(texts));
        // The Chinese text already has its space, and reading it again must not add a second.
        Assert.Equal(texts[Languages.FRENCH], again[Languages.FRENCH]);
        Assert.Equal(texts[Languages.ENGLISH], again[Languages.ENGLISH]);
    }
}
