/*
 * Tests how a text key becomes the text a player reads. The constructor shows a scene with a small
 * language table, a manager, a game proxy and a label with a fetcher, and sets the language to
 * English. Tests then fetch by key and look at the label, or at a listener that takes the text in
 * its place. Others load packs into I18n, whose texts the manager also answers with. As I18n and
 * the Instance properties are shared state, Dispose resets I18n before the stage goes.
 */
using Mgl;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class TextLookupTests : IDisposable
{
    readonly Stage _stage = new();
    MultiLanguageFetcher _fetcher = null!;
    Label _label = null!;

    public TextLookupTests()
    {
        // The four columns of a row stand for en, tw, cn and es, in this order. The fetcher gets
        // two tables of its own: the first is empty, so that a lookup in it must miss, and the
        // second has rows for 1001 and for 1.
        _stage.Show(scene =>
        {
            scene.Add(
                new SystemProxy
                {
                    _MultiLanguageParameter = new MultiLanguageParameter
                    {
                        Table = new Dictionary<string, string[]>
                        {
                            ["plain"] = [@"Hello\nthere", "哈囉", "你好", "Hola"],
                            ["where"] = ["Machine '$ROOM_NUM' in '$hall' of '$nowhere'", "", "", ""],
                            ["game"] = ["'$GAME_TYPE$2' and '$GAME_TYPE'", "", "", ""],
                            ["number"] = ["'$ROOM_NUM$1' by '$hall$2'", "", "", ""],
                            ["open"] = ["Don't", "", "", ""],
                            ["hall"] = ["the {great} hall", "", "", ""],
                            ["dragon"] = ["Dragon Gate", "", "", ""],
                        },
                    },
                }
            );
            scene.Add(new MultilanguageManager());
            scene.Add(new SlotModule.GameProxy { GameId = "1001" });
            _label = scene.Child("Text").Write("");
            _fetcher = _label.Owner.Add(
                new MultiLanguageFetcher
                {
                    _MultiLanguageTextParameter = [new(), new() { Table = [new("1001", "dragon"), new("1", "hall", "plain")] }],
                }
            );
        });
        SystemProxy.Instance.LanguageCode = "en";
    }

    public void Dispose()
    {
        // The pack and the locale live in static state that outlasts the stage, so without this a
        // pack loaded by one test would answer the keys of the next.
        I18n.reInit();
        _stage.Dispose();
    }

    /// <summary>
    /// A variable stands between apostrophes after a $, and one that has no text leaves its bare
    /// name, as "nowhere" does. In "game", $2 leads to the second table, where 1001 gives dragon
    /// and so "Dragon Gate"; without a number the empty first table is read and the missing data
    /// shows in the text. The lone apostrophe of "Don't" marks nothing, the braces of {great} pass
    /// through unfilled, and a written \n becomes a line break.
    /// </summary>
    [Theory]
    [InlineData("en", "plain", "Hello\nthere")]
    [InlineData("tw", "plain", "哈囉")]
    [InlineData("es", "plain", "Hola")]
    [InlineData("en", "where", "Machine 1001 in the {great} hall of nowhere")]
    [InlineData("en", "game", "Dragon Gate and [ERROR]Missing Data.")]
    [InlineData("en", "number", "1001 by hall$2")]
    [InlineData("en", "open", "Don't")]
    public void A_text_comes_in_the_players_language_with_its_variables(string language, string key, string text)
    {
        SystemProxy.Instance.LanguageCode = language;
        _fetcher.Fetch(key);
        Assert.Equal(text, _label.Text);
        Assert.Empty(_stage.Errors);
    }

    [Fact]
    public void Another_text_takes_the_last_ones_place()
    {
        var label = _label.Owner.Parent!.Child("Word").Write("");
        foreach (var key in new[] { "plain", "open" })
        {
            label.Speak(key);
            _stage.Step();
        }

        Assert.Equal("Don't", label.Text);
        // Speaking a second time must use the fetcher that is already there; a second one on the
        // same label could write the older text again.
        Assert.Single(label.Owner.FindAll<MultiLanguageFetcher>());
    }

    [Fact]
    public void A_scene_that_listens_gets_the_text_in_place_of_the_label()
    {
        var told = "";
        _fetcher._OnFetch.To(text => told = text);
        _fetcher.SetKey("open");
        _fetcher.ReFetch();
        _fetcher.InvokeFetchAfterCheck("plain");
        // InvokeFetchAfterCheck("plain") came last, yet the listener still holds "Don't": while
        // the key "open" is set, that call delivers nothing. The label stays empty because the
        // listener takes the text instead.
        Assert.Equal(("Don't", ""), (told, _label.Text));
        // With the empty table gone, the row for 1 answers both calls below: first with its first
        // text, hall, and once _defaultKey is 1 with its second, plain.
        _fetcher._MultiLanguageTextParameter = [_fetcher._MultiLanguageTextParameter[1]];
        _fetcher.SetDynamicValue();
        Assert.Equal("the {great} hall", told);
        _fetcher._defaultKey = 1;
        _fetcher.SetDynamicValue();
        Assert.Equal("Hello\nthere", told);
        // An unknown key gives an empty text and one error, which is also the only one of the
        // whole test so far.
        Assert.Equal("", _fetcher.Fetch("nothing"));
        Assert.Single(_stage.Errors);

        // A second text alone is none of a row's own, but a fetcher that wants it takes it.
        var table = _fetcher._MultiLanguageTextParameter[0];
        table.Table = [new("2", "", "plain")];
        Assert.Equal("", table.GetSecondValue("2"));
        // The listener already holds the very text that is expected next, so it is emptied to
        // prove that DynamicFetch delivers it.
        told = "";
        _fetcher.DynamicFetch(2);
        Assert.Equal("Hello\nthere", told);
    }

    /// <summary>
    /// A key without a number is read as if for zero: "many" gives its zero form, while "few" has
    /// no form that fits and gives the key back, as a missing key does.
    /// </summary>
    [Theory]
    [InlineData("break", "a\nb")]
    [InlineData("missing", "missing")]
    [InlineData("many", "none")]
    [InlineData("few", "few")]
    public void A_pack_says_a_key_s_text_and_knows_forms_for_one_and_many(string key, string text)
    {
        I18n.InitConfig(
            """{ "break": "a\\nb", "many": { "zero": "none", "one": "one coin", "other": "{0} coins" }, "few": { "one": "one" } }"""
        );
        Assert.Equal(text, MultilanguageManager.Instance.GetMultiLanguageData(key));
        // -1 counts as one, and 2.5 fills the place in the form for many. FindSingularOrPlural
        // only chooses the form, so its {0} stays unfilled.
        Assert.Equal(("one coin", "2.5 coins"), (I18n.Instance.__("many", -1), I18n.Instance.__("many", 2.5)));
        Assert.Equal(("{0} coins", "few"), (I18n.Instance.FindSingularOrPlural("many", 3), I18n.Instance.FindSingularOrPlural("few")));
    }

    [Fact]
    public void One_of_two_texts_the_name_of_a_win_and_pictures_come_in_the_players_language()
    {
        var choice = new MultiLanguageControl { _PositiveKey = "plain", _NegtiveKey = "dragon" };
        // The control only chooses a key, here the negative one for false, and needs this listener
        // to bring it to the fetcher.
        choice._OnFetch.To(_fetcher, static (f, key) => f.InvokeFetch(key));
        choice.InvokeString(false);
        Assert.Equal("Dragon Gate", _label.Text);
        SystemProxy.Instance._AllPlateMultiLanguageParameter = SystemProxy.Instance._MultiLanguageParameter;
        _label.Owner.Add(new GameAllOfKindMultilanguageTransform()).InvokeFetch("plain");
        Assert.Equal("Hello\nthere", _label.Text);
        // No table has a text for the symbol, so its name comes back as the key itself. Index 0 is
        // the English column.
        Assert.Equal(
            ("Hello\nthere", "machine.whole", 0),
            (
                MultilanguageManager.GetAllPlateMultiLanguageData("plain"),
                MultilanguageManager.GetSymbolName(Zelk.Sheets.SlotFamily.OneSymbol),
                MultilanguageManager.GetLanguageIndex()
            )
        );

        var (image, logo) = (new Image(), Look.Well);
        // The second target has neither name nor image and must be passed over without an error.
        var pictures = new MultiLanguageObjControl { _Target = [new("logo", image), new("", null)] };
        pictures.SetSpriteParameter(new() { SpriteList = { ["logo"] = logo } });
        pictures.Fetch();
        Assert.Same(logo, image.Sprite);
        Assert.Empty(_stage.Errors);
    }

    [Fact]
    public void A_key_is_read_in_all_languages_or_in_one_and_packs_are_fetched_anew()
    {
        var texts = MultilanguageManager.Instance;
        texts._MultiLanguageParameter = SystemProxy.Instance._MultiLanguageParameter!;
        Assert.Equal((4, null), (texts.GetMultiLanguageDatas("plain")!.Length, texts.GetMultiLanguageDatas("nothing")));
        Assert.Equal(
            ("Hola", ""),
            (
                texts._MultiLanguageParameter.GetDromelValue(DromelSystemLanguage.Spanish, "plain"),
                texts._MultiLanguageParameter.GetDromelValue(DromelSystemLanguage.Thai, "plain")
            )
        );
        // With its first entry blanked, English has an empty server key, while Thai, which has no
        // entry, still gets en-US. The fallback is therefore not read from that entry.
        texts._MultiLanguageServerKeyParameter._Table[0] = new();
        Assert.Equal(
            ("", "en-US"),
            (texts.GetLanguageServerKey(DromelSystemLanguage.English), texts.GetLanguageServerKey(DromelSystemLanguage.Thai))
        );
        texts._MultiLanguageServerKeyParameter = new();
        I18n.InitConfig("""{ "b001": "Yes!", "game.1001.name": "One\\nmore" }""");
        I18n.Configure(null, null, logMissing: false);
        Assert.Equal(("Yes!", "One\nmore"), (texts.GetMultiLanguageData("b001"), MultilanguageManager.GetGameName("1001")));

        // A language that nobody has a pack for leaves the texts as they were.
        texts._MultiLanguageServerKeyParameter = new() { _Table = [new(ServerKey: "th")] };
        texts.Initialize();
        Assert.Equal(("th", "Yes!"), (I18n.GetLocale(), texts.GetMultiLanguageData("b001")));
        texts._MultiLanguageServerKeyParameter = new();
        SystemProxy.Instance.LanguageCode = "tw";
        I18n.InitConfig("{}");
        Assert.Equal("zh-TW", I18n.GetLocale());
        // Changing the language code alone does not move the locale, and neither does a null path:
        // it stays zh-TW until SetPath names es, which also brings that language's texts.
        SystemProxy.Instance.LanguageCode = "es";
        I18n.SetPath(null);
        Assert.Equal("zh-TW", I18n.GetLocale());
        I18n.SetPath("es");
        Assert.Equal(("es", Zelk.Sheets.Texts.In("b001", "es")), (I18n.GetLocale(), texts.GetMultiLanguageData("b001")));
    }
}
