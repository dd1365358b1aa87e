/*
 * Checks the text components: formatting a value, cutting by weight or by drawn width, breaking
 * into lines, colouring a chat line, and a few small relays. The constructor fixes the culture to
 * en-US, because group and decimal separators in the expected texts depend on it, and Dispose puts
 * the former culture back. Components that raise events are wired to _heard, whose whole content
 * is then compared, so an extra or missing event fails too. Those that write into a label are
 * checked by the label's text.
 */
using System.Globalization;
using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class TextToolTests : IDisposable
{
    readonly Stage _stage = new();
    readonly CultureInfo _culture = CultureInfo.CurrentCulture;
    readonly List<string> _heard = [];

    public TextToolTests() => CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");

    public void Dispose()
    {
        CultureInfo.CurrentCulture = _culture;
        _stage.Dispose();
    }

    [Theory]
    [InlineData("{0:D2}", 7, "07")]
    [InlineData("{0:N0}", 1234567L, "1,234,567")]
    [InlineData("x{0:0.0}", 1.25f, "x1.3")]
    [InlineData("", 5.5, "")]
    [InlineData("<{0}>", "Ann", "<Ann>")]
    public void A_value_goes_into_its_format(string format, object value, string text)
    {
        var formator = new TextFormator { Format = format };
        formator._OnFormat.To(_heard.Add);
        // The attribute's value arrives boxed, and its type picks the property: 7 goes to Int,
        // 1234567L to Long, 1.25f to Float.
        switch (value)
        {
            case int number:
                formator.Int = number;
                break;
            case long number:
                formator.Long = number;
                break;
            case float number:
                formator.Float = number;
                break;
            case double number:
                formator.Double = number;
                break;
            case string word:
                formator.String = word;
                break;
        }

        formator.TextClean();
        // Setting the value raises one text and TextClean an empty one, so exactly two entries are
        // expected, even where the format itself is empty.
        Assert.Equal([text, ""], _heard);
        Assert.Throws<FormatException>(() => formator.StringComma = "1,5");
    }

    /// <summary>
    /// With a limit of 6, two Chinese characters fit and three do not, so they weigh more than a
    /// Latin letter. In the last case the letter and one emoji already pass 6, and the cut falls
    /// before the emoji, not between its two UTF-16 halves.
    /// </summary>
    [Theory]
    [InlineData(6, "abcdef", "abcdef")]
    [InlineData(6, "abcdefg", "abcdef...")]
    [InlineData(6, "今晚好", "今晚...")]
    [InlineData(6, "a👍👍", "a...")]
    public void A_text_is_cut_to_its_weight_but_no_character_in_two(int weight, string text, string shown)
    {
        var label = new Label();
        new TextLength { _length = weight, _uiText = label }.Initialize(text);
        Assert.Equal(shown, label.Text);
    }

    /// <summary>
    /// Lines hold a weight of 10. Twenty letters fill two lines, and the full last one gets its
    /// break too. Without isChat, a character that would pass the limit moves to the next line, as
    /// after the eight letters. With isChat, five Chinese characters fill a line, and the break
    /// follows the character that reaches the limit, as after the third emoji.
    /// </summary>
    [Theory]
    [InlineData(false, "abcdefghijklmnopqrst", "abcdefghij\nklmnopqrst\n")]
    [InlineData(false, "abcdefgh今b", "abcdefgh\n今b")]
    [InlineData(false, "abcdefgh👍b", "abcdefgh\n👍b")]
    [InlineData(true, "今晚手氣好嗎", "今晚手氣好\n嗎")]
    [InlineData(true, "👍👍👍", "👍👍👍\n")]
    [InlineData(true, "short", "short")]
    public void A_text_is_broken_into_lines_of_one_weight(bool isChat, string text, string shown)
    {
        var label = new Label();
        var wrap = new TextWrap { _lineLength = 10, _uiText = label };
        if (isChat)
            wrap.ChatRoomInitialize(text);
        else
            wrap.Initialize(text);
        Assert.Equal(shown, label.Text);
    }

    [Fact]
    public void A_text_is_cut_at_the_character_whose_edge_is_nearest()
    {
        var label = new Label();
        var target = new SceneObject("Target") { Size = new Vector2(1000, 20) };
        var width = new TextWidth { _uiText = label, targetObj = target };
        // A target 1000 wide has ample room, so the text must come through without dots.
        width.Initialize("Fortune Rain");
        Assert.Equal("Fortune Rain", label.Text);

        var four = width.CalculateLengthOfText("mmmm");
        // The width of one letter is measured, not assumed, so the test holds for whatever font is
        // in use. At 0.4 of a letter beyond four, the nearer edge is the fourth; at 0.7 it is the
        // fifth.
        var one = four / 4f;
        Assert.Equal("mmmm", width.StripLength("mmmmmm", four));
        Assert.Equal("mmmm", width.StripLength("mmmmmm", (int)(four + one * 0.4f)));
        Assert.Equal("mmmmm", width.StripLength("mmmmmm", (int)(four + one * 0.7f)));

        target.Size = new Vector2(four, 20);
        width.Initialize("mmmmmm");
        // The pattern leaves the number of letters open from two up, but demands exactly three
        // dots at the end.
        Assert.Matches("^mm+\\.\\.\\.$", label.Text);
    }

    [Fact]
    public void A_chat_line_colours_its_name_fits_its_bubble_fades_and_obeys_no_marks_of_the_players()
    {
        Label label = null!;
        TextWrapColorHex line = null!;
        _stage.Show(scene =>
        {
            label = scene.Child("Line").Write("", Styles.Reading);
            line = label.Owner.Add(
                new TextWrapColorHex
                {
                    _uiText = label,
                    InitSizeDelta = new(200, 80),
                    _NameColor = "FFCC00",
                    _MessageColor = "FFFFFF",
                }
            );
        });
        // Only the first colon parts the name from the message; the second stays in the text.
        line.Initialize("Ann:hi: you");
        Assert.Equal("<color=#FFCC00>Ann</color>:hi: you", label.Text);
        // A short line makes its bubble narrower than the 200 of InitSizeDelta, while 99 wide
        // letters below fill it to exactly 200 by 80.
        Assert.InRange(line.Owner.Size.X, 20, 199);
        Assert.Equal(line.Owner.Size.X, TextWrapColorHex.HandleSelfFittingAlongAxis(0, label.Owner));
        line.Initialize("Ann", new string('m', 99));
        Assert.Equal(new Vector2(200, 80), line.Owner.Size);
        // Taking out the inner size mark joins the rest into a new one, <size=400>, so a single
        // pass would not do. The stray closing mark must go as well, or it would end the message's
        // colour early.
        line.Initialize("Ann", "<si<size=9>ze=400>BIG</color>");
        Assert.Equal("<color=#FFCC00>Ann</color>:<color=#FFFFFF>BIG</color>", label.Text);

        // The alpha is written as two hex digits behind the colour: ff at the start, about 80
        // (half) after 0.25 seconds, and 07 after 0.6.
        line.ColorFadeOut();
        Assert.Contains("#FFCC00ff", label.Text);
        _stage.Run(0.25);
        Assert.Matches("#FFCC00[78].>", label.Text);
        _stage.Run(0.35);
        Assert.Contains("#FFCC0007>", label.Text);
    }

    [Fact]
    public void Small_tools_hand_on_lines_errors_switches_and_the_length_of_a_row()
    {
        var (lines, error, filter, turnedOn, count) = (
            new TextAppender(),
            new TextError(),
            new TextFilter(),
            new ToggleSetting(),
            new TransformChildrenChangeCount()
        );
        // Listeners are attached before anything is triggered, since the order of all entries in
        // _heard is compared at the end.
        foreach (var told in (StringEvent[])[lines._OnAppend, error._OnError, filter._OnText])
            told.To(_heard.Add);
        turnedOn._OnToggle.To(isOn => _heard.Add($"{isOn}"));
        count._OnChildrenCount.To(children => _heard.Add($"{children}"));
        lines.Append("a");
        // The second call hands on the whole text so far, not just the new line.
        lines.Append("a");
        error.ErrorInfo = new ErrorInfo { Code = "204.002", Message = "too late" };
        // The first break is a backslash and an n as two characters, the second a real line break;
        // both come out as real ones.
        filter.SetText("one\\ntwo\nthree");
        // Switching off raises nothing, so "True" is heard once.
        turnedOn.Trigger(false);
        turnedOn.Trigger(true);
        var row = _stage.Show(scene => scene.Add(count));
        row.Child("one");
        Assert.Equal(["a\n", "a\na\n", "Code: 204.002 Message: too late", "one\ntwo\nthree", "True", "1"], _heard);
    }
}
