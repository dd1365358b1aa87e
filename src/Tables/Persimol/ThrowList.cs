/*
 * Names throws of three dice and shows them in rows. ThrowMark sorts a throw into triple, small or
 * big; a ThrowRow draws one throw with its sum and name, or copies another row; ThrowList moves
 * its rows up and writes the newest at the foot. Rows must come from Build or BuildLarge, since a
 * bare ThrowRow has neither dice nor labels.
 */
using SkiaSharp;

/// <summary>What a throw is called, and the colours of that name.</summary>
public sealed record ThrowMark(string Key, SKColor Color, SKColor Upper, SKColor Lower)
{
    public static readonly ThrowMark Triple = new("dice.triple", new(30, 200, 0), new(40, 255, 0), new(30, 200, 0)),
        Small = new("table.diceSmall", new(0, 140, 255), new(0, 200, 230), new(0, 140, 255)),
        Big = new("table.diceBig", new(255, 0, 0), new(255, 0, 0), new(255, 100, 100));

    /// <summary>
    /// Triples are tested first, so 2-2-2 is a triple although its sum is 6. Otherwise a sum of 10
    /// is small and 11 is big. Needs at least three pips.
    /// </summary>
    public static ThrowMark Of(int[] pips) =>
        pips[0] == pips[1] && pips[1] == pips[2] ? Triple
        : pips.Sum() <= 10 ? Small
        : Big;
}

/// <summary>Three dice beside each other, what they add up to, and what that is called.</summary>
public sealed class ThrowRow : Component
{
    Image[] _dice = [];
    Label? _sum,
        _name;
    bool _isLarge;

    public static ThrowRow Build(SceneObject item, float size, bool isNamed = true)
    {
        var (step, width) = (size + 2, item.Size.X);
        // Positions are centres. With names the first die stands 3 from the left edge; without
        // them the three are centred on the item.
        var row = item.Add(new ThrowRow { _dice = Dice(item, isNamed ? size / 2 + 3 - width / 2 : -step, 0, size) });
        if (!isNamed)
            return row;
        // Where the sum begins, 2 after the last die. With size 20 and width 160 this is -11; the
        // sum is 23 wide and ends at 12, and the name fills 13 to 79.
        var left = 3 * step + 3 - width / 2;
        var sum = size * 1.15f;
        row._sum = item.Child("Sum").At(left + sum / 2, 0, sum, size + 4).Write("", Styles.Text.Sized(size * 0.72f));
        row._name = item.Child("Name")
            .At((left + sum + width / 2) / 2, 0, width / 2 - left - sum - 2, size + 4)
            .Write("", Styles.Text.Sized(size * 0.68f));
        return row;
    }

    /// <summary>The dice above, and below them a name that shines in two colours.</summary>
    public static ThrowRow BuildLarge(SceneObject item) =>
        item.Add(
            new ThrowRow
            {
                _isLarge = true,
                _dice = Dice(item, -38, 12, 36),
                _sum = item.Child("Sum").At(-34, -21, 40, 26).Write("", Styles.Text.Sized(21)),
                _name = item.Child("Name").At(22, -21, 78, 26).Write("", Styles.Text.Sized(21)),
            }
        );

    static Image[] Dice(SceneObject item, float x, float y, float size) =>
        [
            .. Enumerable
                .Range(0, PersimolData.Dice)
                .Select(die => item.Child($"Die {die}").At(x + die * (size + 2), y, size, size).Add(new Image())),
        ];

    /// <summary>Dice of an unknown colour keep their picture, and so do all three where one is no die.</summary>
    public void Show(int[] pips, int multi)
    {
        // This decides about the pictures alone: sum and name are still written from the pips.
        var areDice = Array.TrueForAll(pips, static pip => pip <= 6);
        for (var die = 0; areDice && die < _dice.Length; die++)
            if (DiceLook.FaceOf(pips[die], multi) is { } face)
                _dice[die].Sprite = face;
        // Rows built without names end here.
        if (_sum is null || _name is null)
            return;
        var mark = ThrowMark.Of(pips);
        _sum.Text = $"{pips.Sum()}";
        _name.Text = Wording.Of(mark.Key);
        // The with makes a new style, so other labels that started from the same Styles.Text keep
        // their colours.
        _name.Style = _isLarge
            ? _name.Style with
            {
                Color = mark.Upper,
                LowerColor = mark.Lower,
                Outline = 2,
            }
            : _name.Style with
            {
                Color = mark.Color,
            };
    }

    /// <summary>
    /// Both rows need the same number of dice. If either has no labels, just the pictures are taken
    /// over.
    /// </summary>
    public void Take(ThrowRow other)
    {
        for (var die = 0; die < _dice.Length; die++)
            _dice[die].Sprite = other._dice[die].Sprite;
        if (_sum is null || other._sum is null || _name is null || other._name is null)
            return;
        (_sum.Text, _name.Text, _name.Style) = (other._sum.Text, other._name.Text, other._name.Style);
    }
}

/// <summary>The throws that are listed beside the table: this one, the last ten, and all of a long round.</summary>
public sealed class ThrowList
{
    /// <summary>From the top; the newest throw stands at the foot.</summary>
    public required ThrowRow[] Rows { get; init; }

    public required ThrowRow CurrentRecord { get; init; }

    public required ThrowRow[] FaFaFaRecordDice { get; init; }

    public void ShowCurrent(int[] pips, int multi)
    {
        CurrentRecord.Owner.Active = true;
        CurrentRecord.Show(pips, multi);
    }

    public void Shift()
    {
        // Goes from the top down, so each row is read before it is overwritten. A, B, C becomes B,
        // C, C, and Push then writes D over the last: B, C, D.
        for (var row = 0; row < Rows.Length - 1; row++)
        {
            Rows[row].Take(Rows[row + 1]);
            Rows[row].Owner.Active = Rows[row + 1].Owner.Active;
        }
    }

    public void Push(int[] pips, int multi)
    {
        Shift();
        Rows[^1].Show(pips, multi);
    }

    public void ShowSlot(int slot, int[] pips, int multi)
    {
        // ShowDice passes the number of the throw as the slot, so there must be at least as many
        // of these rows as throws in a round.
        FaFaFaRecordDice[slot].Owner.Active = true;
        FaFaFaRecordDice[slot].Show(pips, multi);
    }

    /// <summary>
    /// Hides the rows without emptying them; ShowSlot writes new dice when it shows one again.
    /// </summary>
    public void ClearSlots()
    {
        foreach (var slot in FaFaFaRecordDice)
            slot.Owner.Active = false;
    }
}
