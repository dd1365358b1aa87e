/*
 * Turns a table's history into bars, counters and rows of dice. GetPersimolHistory reads the
 * answer into the public fields, and SetInfo draws from those fields alone, so they must be filled
 * before it is called. Throws and their sides come in separate lists, and only as many rows are
 * shown as both lists can fill.
 */
using System.Globalization;

/// <summary>What has been thrown at a table: shares, rare rounds, and the throws themselves.</summary>
public sealed class PersimolHistory : Component
{
    const float Lowest = 420,
        RowHeight = 46.66f;

    public int noBaoTsu,
        noJinSanGuo,
        noFaFaFa;
    public int[] smallBig = [],
        singleDouble = [];

    /// <summary>Each throw's dice and their colour.</summary>
    public int[][] DiceAllResult = [];

    public float BigValue { get; private set; }

    public float SmallValue { get; private set; }

    public float OddValue { get; private set; }

    public float EvenValue { get; private set; }

    /// <summary>Big, small, odd and even.</summary>
    public required Label[] ProportionText { get; init; }

    /// <summary>Big against small, and odd against even.</summary>
    public required Image[] ProportionImage { get; init; }

    public int[] CountValue => [noBaoTsu, noJinSanGuo, noFaFaFa];

    /// <summary>Three digits for each counter.</summary>
    public required Label[] CountText { get; init; }

    public required SceneObject DiceResultParent { get; init; }

    public required ThrowRow[] DiceResult { get; init; }

    /// <summary>What is opened from the game is another window than from the hall.</summary>
    public bool Game { get; set; }

    public SceneObject[] SwitchObject { get; init; } = [];

    /// <summary>What stands above its two pages.</summary>
    public Label[] TitleText { get; init; } = [];

    public void TitleTextSet()
    {
        foreach (var title in TitleText.Take(2))
            title.Text = "";
    }

    public void Open()
    {
        if (Game)
            SwitchObject[1].Active = true;
        else
            (SwitchObject[2].Active, Owner.Active) = (false, true);
    }

    /// <summary>
    /// Keeps only throws with at least one number more than there are dice, because SetInfo reads
    /// the colour behind the three dice.
    /// </summary>
    public static int[][] ThrowsOf(Dictionary<string, object?> history) =>
        [
            .. history
                .List<object?>("dice")
                .OfType<List<object?>>()
                .Select(static dice => JsonValueCheck.Array<int>(dice))
                .Where(static dice => dice.Length > PersimolData.Dice),
        ];

    public void GetPersimolHistory(Dictionary<string, object?>? history)
    {
        // Without an answer the fields and the picture stay as they were.
        if (history is null)
            return;
        (noBaoTsu, noJinSanGuo, noFaFaFa) = (history.Int("noBaoTsu", 0), history.Int("noJinSanGuo", 0), history.Int("noFaFaFa", 0));
        (smallBig, singleDouble) = (history.List<int>("smallBig"), history.List<int>("singleDouble"));
        DiceAllResult = ThrowsOf(history);
        SetInfo();
    }

    public void SetInfo()
    {
        BarDebug();
        // Without throws the second pair is set back to halves, whatever singleDouble holds. The
        // call must follow BarDebug, which writes the same bar.
        if (smallBig.Length == 0)
            Share(1, 0, 0);
        for (var i = 0; i < CountValue.Length; i++)
        {
            // 47 becomes "047" and fills three labels, the second counter starting at label 3. A
            // number that gives four characters, such as 1000 or -5, leaves its labels unchanged.
            var digits = CountValue[i].ToString("000", CultureInfo.InvariantCulture);
            for (var place = 0; digits.Length == 3 && place < 3; place++)
                CountText[i * 3 + place].Text = $"{digits[place]}";
        }

        // The shorter list sets the limit, since ThrowsOf may have dropped a throw that smallBig
        // still counts.
        var shown = Math.Min(smallBig.Length, DiceAllResult.Length);
        for (var row = 0; row < DiceResult.Length; row++)
        {
            DiceResult[row].Owner.Active = row < shown;
            if (row < shown)
                DiceResult[row].Show(DiceAllResult[row][..3], DiceAllResult[row][3]);
        }

        // Nine rows fit into the lowest height. Twelve give 420 + 3 * 46.66 = 559.98, and with
        // nothing shown the height stays.
        if (shown > 0)
            DiceResultParent.Size = new Vector2(
                DiceResultParent.Size.X,
                smallBig.Length < 10 ? Lowest : Lowest + (smallBig.Length - 9) * RowHeight
            );
    }

    /// <summary>
    /// In smallBig 1 is big and 0 small, but in singleDouble 0 is odd and 1 even. Other numbers
    /// count for neither side.
    /// </summary>
    public void BarDebug()
    {
        (BigValue, SmallValue) = (smallBig.Count(static side => side == 1), smallBig.Count(static side => side == 0));
        (OddValue, EvenValue) = (singleDouble.Count(static side => side == 0), singleDouble.Count(static side => side == 1));
        Share(0, BigValue, SmallValue);
        Share(1, OddValue, EvenValue);
    }

    void Share(int pair, float one, float other)
    {
        // 3 against 1 fills 0.75 of the bar and writes 75.00% and 25.00%. With no counts the bar
        // stands at half, which also avoids dividing by zero.
        var share = one + other > 0 ? one / (one + other) : 0.5f;
        ProportionImage[pair].FillAmount = share;
        ProportionText[pair * 2].Text = Percent(share);
        ProportionText[pair * 2 + 1].Text = Percent(1 - share);

        string Percent(float of) => one + other > 0 ? $"{(of * 100).ToString("0.00", CultureInfo.InvariantCulture)}%" : "50%";
    }
}
