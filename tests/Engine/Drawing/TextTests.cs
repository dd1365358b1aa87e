/*
 * Checks the width and height of punctuation, the exchange of a sign and where lines break. Except
 * for the ranges at size 100, expected widths come from TextLayout.Measure in the same style and
 * not from fixed numbers.
 */
using SkiaSharp;

namespace Zelk.Engine.Tests;

/// <summary>Chinese faces draw the marks that both scripts share as wide as a character, and dots at half its height.</summary>
public sealed class TextTests
{
    static readonly TextStyle Large = new()
    {
        Size = 100,
        Across = Align.Start,
        Shadow = 0,
    };

    [Theory]
    [InlineData("don’t", 10, 50)]
    [InlineData("a “b”", 10, 70)]
    [InlineData("您好…", 95, 110)]
    [InlineData("“好”", 95, 110)]
    public void Marks_are_as_wide_as_the_text_around_them_wants(string text, float least, float most)
    {
        // The width of one mark is what the text loses without its marks, divided by their number.
        // Spaces stay in both texts and cancel out.
        var bare = string.Concat(text.Where(static c => !IsMark(c)));
        Assert.InRange((TextLayout.Measure(text, Large) - TextLayout.Measure(bare, Large)) / text.Count(IsMark), least, most);
    }

    [Fact]
    public void Latin_dots_stand_on_the_line()
    {
        using var picture = new SKBitmap(300, 200);
        using var canvas = new SKCanvas(picture);
        using var text = TextLayout.Create("n…", Large, 300, 200);
        text.Draw(canvas, 1);
        var letter = (int)TextLayout.Measure("n", Large);
        Assert.Equal(Foot(0, letter), Foot(letter, 300), 4.0);

        // Gives the lowest row that has a clearly painted pixel in these columns. Last throws when
        // there is none, so missing dots fail the test too.
        double Foot(int from, int to) =>
            Enumerable.Range(0, 200).Last(y => Enumerable.Range(from, to - from).Any(x => picture.GetPixel(x, y).Alpha > 128));
    }

    [Fact]
    public void A_picture_that_is_too_young_for_the_system_gives_way_to_an_elder_one() =>
        Assert.Equal("+💰 100", Fonts.Drawable("+🪙 100", Fonts.LatinFace));

    [Fact]
    public void Lines_in_the_middle_leave_no_word_alone()
    {
        var style = Large with { Across = Align.Middle, Wrap = true };
        // The width has room for three words, which would leave "six" alone. A widest line no
        // longer than "one two" shows two words on each; the extra 1 allows for rounding.
        using var text = TextLayout.Create("one two ten six", style, TextLayout.Measure("one two ten", style) + 1);
        Assert.Equal(2, text.Lines);
        Assert.InRange(text.Size.X, 0, TextLayout.Measure("one two", style) + 1);
    }

    [Fact]
    public void Chinese_lines_end_between_clauses_where_that_takes_no_line_more()
    {
        var style = Large with { Across = Align.Middle, Wrap = true };
        // The clauses have four and six characters and the width holds six, so breaking at the
        // comma needs two lines, and the second clause is the widest.
        using var text = TextLayout.Create("打板時，聚光燈亮了。", style, TextLayout.Measure("聚光燈亮了。", style) + 1);
        Assert.Equal(TextLayout.Measure("聚光燈亮了。", style), text.Size.X, 1.0);
    }

    [Fact]
    public void A_number_stays_beside_what_it_counts()
    {
        var style = Large with { Wrap = true };
        // There is room for the number but not for the character after it, so both must go down
        // together and leave only the first three characters on the line above.
        using var text = TextLayout.Create("接下來 3 天", style, TextLayout.Measure("接下來 3 ", style) + 1);
        Assert.Equal(TextLayout.Measure("接下來", style), text.Size.X, 1.0);
    }

    static bool IsMark(char c) => c is '’' or '“' or '”' or '…';
}
