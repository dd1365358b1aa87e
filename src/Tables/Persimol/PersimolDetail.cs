/// <summary>Every throw that the table remembers, and how they share out.</summary>
public sealed class PersimolDetail : Component
{
    public sealed class PersimolDetailInfo
    {
        public int noBaoTsu,
            noJinSanGuo,
            noFaFaFa;
        /// <summary>
        /// One entry for each throw that took a side: 1 is big in the first list, and 0 is odd in
        /// the second.
        /// </summary>
        public int[] smallBig = [],
            singleDouble = [];
        /// <summary>
        /// A row holds three dice and then their colour, as PersimolDetailContent reads it.
        /// </summary>
        public int[][] dice = [];
    }

    /// <summary>
    /// _OnInit is raised before the old rows are removed, and _OnRecordNone only when there is no
    /// throw to list.
    /// </summary>
    public readonly SceneEvent _OnInit = new(),
        _OnRecordNone = new();
    public readonly IntEvent _NoBaoTsu = new(),
        _NoJinSanGuo = new(),
        _NoFaFaFa = new(),
        _BigEvent = new(),
        _SmallEvent = new(),
        _OddEvent = new(),
        _EvenEvent = new();

    /// <summary>How much is big, and how much is odd.</summary>
    public required Image _SizeBar { get; init; }

    public required Image _OddEvenBar { get; init; }

    public required Pool _element { get; init; }

    public required SceneObject _root { get; init; }

    public required ScrollView scrollbar { get; init; }

    public PersimolDetailInfo DetailInfo { get; set; } = new();

    /// <summary>
    /// Replaces the whole view: old rows go first, then the counts, bars and rows are filled from
    /// the new history. A missing count is shown as 0.
    /// </summary>
    public void SetHistory(Dictionary<string, object?> history)
    {
        _OnInit.Raise();
        DespawnObject();
        scrollbar.DownPosition = 1;
        DetailInfo = new()
        {
            noBaoTsu = history.Int("noBaoTsu", 0),
            noJinSanGuo = history.Int("noJinSanGuo", 0),
            noFaFaFa = history.Int("noFaFaFa", 0),
            smallBig = history.List<int>("smallBig"),
            singleDouble = history.List<int>("singleDouble"),
            dice = PersimolHistory.ThrowsOf(history),
        };
        _NoBaoTsu.Raise(DetailInfo.noBaoTsu);
        _NoJinSanGuo.Raise(DetailInfo.noJinSanGuo);
        _NoFaFaFa.Raise(DetailInfo.noFaFaFa);
        SetBar();
        SetElement();
    }

    public void DespawnObject()
    {
        // Walks over a copy, because despawning a row may change the children during the loop.
        foreach (var row in _root.Children.ToArray())
            row.Despawn();
    }

    public void SetBar()
    {
        Share(_SizeBar, DetailInfo.smallBig, 1, _BigEvent, _SmallEvent);
        Share(_OddEvenBar, DetailInfo.singleDouble, 0, _OddEvent, _EvenEvent);

        // Three alike are on neither side.
        static void Share(Image bar, int[] sides, int wanted, IntEvent one, IntEvent other)
        {
            // Entries other than 0 and 1 count for neither side, so the two counts can add up to
            // less than the length of the list.
            var (count, against) = (sides.Count(side => side == wanted), sides.Count(side => side == 1 - wanted));
            // With 12 big and 8 small the bar is filled to 0.6. Without any entries it stands at
            // the middle, which also avoids dividing by zero.
            bar.FillAmount = count + against > 0 ? (float)count / (count + against) : 0.5f;
            one.Raise(count);
            other.Raise(against);
        }
    }

    public void SetElement()
    {
        if (DetailInfo.dice.Length == 0)
            _OnRecordNone.Raise();
        // Rows are spawned in the order of the history, one for each throw.
        foreach (var dice in DetailInfo.dice)
            _element.Spawn(_root).Get<PersimolDetailContent>()!.Initialized(dice);
    }
}

/// <summary>One throw in the list: its dice, their sum, and a sign for big, small or three alike.</summary>
public sealed class PersimolDetailContent : Component
{
    public readonly record struct PersimolDetailDiceInfo(string key, Sprite sprite);

    public readonly SpriteEvent _Dice1 = new(),
        _Dice2 = new(),
        _Dice3 = new(),
        _Compare = new();
    public readonly IntEvent _OnNumber = new();

    /// <summary>"1" for big, "2" for small, "3" for three alike.</summary>
    public required PersimolDetailDiceInfo[] _CompareInfo { get; init; }

    /// <summary>The faces of each colour, by their pips.</summary>
    public required PersimolDetailDiceInfo[] _whiteDiceInfo { get; init; }

    public required PersimolDetailDiceInfo[] _RedDiceInfo { get; init; }

    public required PersimolDetailDiceInfo[] _GoldDiceInfo { get; init; }

    /// <param name="diceData">Three dice and their colour.</param>
    public void Initialized(int[] diceData)
    {
        // A row with fewer than four numbers raises no event at all; numbers after the fourth are
        // ignored.
        if (diceData is not [var a, var b, var c, var colour, ..])
            return;
        // An unknown colour leaves the dice without pictures, while the sum and the sign are still
        // told.
        var pictures = colour switch
        {
            3 => _GoldDiceInfo,
            2 => _RedDiceInfo,
            1 => _whiteDiceInfo,
            _ => [],
        };
        Show(pictures, a, _Dice1);
        Show(pictures, b, _Dice2);
        Show(pictures, c, _Dice3);
        _OnNumber.Raise(a + b + c);
        // Three alike is tested first, as 2, 2, 2 would otherwise count as small with its sum of
        // 6. Of the rest, sums up to 10 are small and those from 11 are big: 3, 4, 4 gives 1.
        Show(
            _CompareInfo,
            a == b && b == c ? 3
                : a + b + c < 11 ? 2
                : 1,
            _Compare
        );
    }

    static void Show(PersimolDetailDiceInfo[] pictures, int key, SpriteEvent told)
    {
        // A key that is not found yields an empty entry whose sprite is null, so nothing is raised
        // and the picture stays as it was.
        if (Array.Find(pictures, picture => picture.key == $"{key}").sprite is { } sprite)
            told.Raise(sprite);
    }
}
