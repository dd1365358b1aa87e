using System.Globalization;

namespace SlotModule;

/// <summary>Wraps reels in gold: some before they turn, others when everything has been paid.</summary>
public sealed class MarquelleGoldPlayer : SpinStep
{
    const int Late = 2,
        Gold = 3;

    readonly CellEffects _paper = new();

    /// <summary>Wraps the reels that are still to turn; otherwise those that change afterwards.</summary>
    public required bool IsBeforeSpin { get; init; }

    public required string _effectName { get; init; }

    public required SceneObject _effectRoot
    {
        get => _paper.Root!;
        init => _paper.Root = value;
    }

    public float _delayTime = 0.25f;

    /// <summary>With each reel that is wrapped.</summary>
    public readonly IntEvent OnReelIndex = new();

    /// <summary>What the server says of each reel.</summary>
    public static int[] GoldPos(SlotModule_SlotsResponse response) =>
        response.SCRIPT_DATA_ST is [var first, ..] ? first.sp.List<int>("pos") : [];

    public static void ChangeWindowsSymbol(SlotModule_SlotsResponse response, SlotModule_Reel reel)
    {
        foreach (var (symbol, cell) in reel.GetWindowSymbols().Zip(response.RanksOf(reel)))
            symbol.Rank = cell.Rank;
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        var mark = IsBeforeSpin ? Gold : Late;
        return response.DllIndex == (IsBeforeSpin ? 0 : 1) && GoldPos(response) is var marks && marks.Contains(mark)
            ? Wrap(response, marks, mark)
            : null;
    }

    IEnumerator<Wait> Wrap(SlotModule_SlotsResponse response, int[] marks, int mark)
    {
        for (var place = 0; place < marks.Length; place++)
        {
            if (marks[place] != mark)
                continue;
            var reel = Machine.ReelsOf(place)[0];
            if (_paper.Take(_effectName, reel.Owner, null) is { } paper)
            {
                if (!IsBeforeSpin)
                    paper.OnAnimationEnd.Add(() => ChangeWindowsSymbol(response, reel));
                _paper.Play(paper, place);
            }

            OnReelIndex.Raise(place);
            if (!Machine.Skip)
                yield return Wait.Seconds(_delayTime);
        }

        yield return Wait.Until(() => _paper.AreOver || Machine.Skip);
        _paper.EndAll();
    }
}

/// <summary>A golden edge that turns with the reels that were wrapped.</summary>
public sealed class MarquelleGoldReelController : Component
{
    int[] _showIndexs = [];

    /// <summary>By reel.</summary>
    public required SceneObject[] _goldAnis { get; init; }

    public void Play(SlotModule_SlotsResponse response)
    {
        if (response.DllIndex != 0)
            return;
        _showIndexs = response.sp.List<int>("show_index");
        for (var reel = 0; reel < _goldAnis.Length; reel++)
            _goldAnis[reel].Active = false;
    }

    public void StartSpin(int orderIndex) => _goldAnis[orderIndex].Active = _showIndexs.ElementAtOrDefault(orderIndex) == 1;
}

/// <summary>A parcel as large as three reels.</summary>
public sealed class MarquelleBigReelSlotMachine : BigBlock;

/// <summary>One parcel comes down over three reels while the others still turn.</summary>
public sealed class MarquelleRowPlayer : BigBlockPlayer;

/// <summary>The large parcel is unwrapped, and something better was in it.</summary>
public sealed class MarquelleBigSymbolChangePlayer : SpinStep
{
    readonly CellEffects _paper = new();

    public required BigBlock Block { get; init; }

    public required string EffectName { get; init; }

    public required SceneObject _effectRoot
    {
        get => _paper.Root!;
        init => _paper.Root = value;
    }

    public void SetBigReelRank(SlotModule_SymbolRank rank) => Block.Lay(rank);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Block.Owner.Active && response.Cells(Scheme.Symbol_Change) is [var first, ..] ? Unwrap(response.Becomes(first)) : null;

    IEnumerator<Wait> Unwrap(SlotModule_SymbolRank better)
    {
        if (_paper.Take(EffectName, Block.Owner, null) is { } paper)
        {
            paper.OnAnimationEnd.Add(() => SetBigReelRank(better));
            _paper.Play(paper);
        }

        yield return Wait.Until(() => _paper.AreOver || Machine.Skip);
        _paper.EndAll();
        SetBigReelRank(better);
    }
}

/// <summary>Frames the large parcel while wins are shown, whichever of them it belongs to.</summary>
public sealed class MarquelleBigSymbolPayResultPlayer : Component
{
    readonly CellEffects _frames = new();

    public required BigBlock Block { get; init; }

    public required string _BigFrameEffectName { get; init; }

    public required SceneObject _effectRoot
    {
        get => _frames.Root!;
        init => _frames.Root = value;
    }

    public void Play()
    {
        if (Block.Owner.Active && _frames.Take(_BigFrameEffectName, Block.Owner, null) is { } frame)
            _frames.Play(frame);
    }

    public void Stop() => _frames.EndAll();
}

/// <summary>
/// Shows what has set the register going: a frame of bulbs around the gold reels that lie side by side.
/// </summary>
public sealed class MarquelleSpecialPlayer : SpinStep
{
    /// <summary>So many gold reels side by side set it going.</summary>
    public const int Fewest = 3;

    /// <summary>The frame's, with the number of reels behind it.</summary>
    public const string FrameEffect = "MarquelleFrame";

    readonly CellEffects _frame = new();

    /// <summary>All reels together are waited for, and need no frame.</summary>
    public float _X5DelayTime = 0.8f;

    public required SceneObject _frameeffectRoot
    {
        get => _frame.Root!;
        init => _frame.Root = value;
    }

    public readonly SlotModule_SlotsResponseEvent OnFrame = new();

    /// <summary>The longest run of gold reels; empty where the register stays closed.</summary>
    public static int[] RunOf(SlotModule_SlotsResponse response)
    {
        int[] longest = [];
        var run = new List<int>();
        foreach (var (reel, mark) in MarquelleGoldPlayer.GoldPos(response).Index())
        {
            if (mark > 0)
                run.Add(reel);
            else
                run.Clear();
            if (run.Count > longest.Length)
                longest = [.. run];
        }

        return longest.Length >= Fewest ? longest : [];
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.DllIndex == 0 && RunOf(response) is { Length: > 0 } run ? Show(response, run) : null;

    IEnumerator<Wait> Show(SlotModule_SlotsResponse response, int[] run)
    {
        OnFrame.Raise(response);
        if (run.Length == Machine.SlotModule_WindowColumnCount)
            yield return Wait.Seconds(_X5DelayTime);
        else if (_frame.Take($"{FrameEffect}{run.Length}", _frameeffectRoot, null) is { } frame)
        {
            var (left, right) = (Machine.ReelsOf(run[0])[0].Owner, Machine.ReelsOf(run[^1])[0].Owner);
            frame.Owner.Size = new Vector2(right.AnchoredPosition.X - left.AnchoredPosition.X + left.Size.X, left.Size.Y);
            frame.Owner.Position = (left.Position + right.Position) / 2;
            _frame.Play(frame);
        }

        yield return Wait.Until(() => _frame.AreOver || Machine.Skip);
        _frame.EndAll();
    }
}

/// <summary>A digit of the register.</summary>
public sealed class MarquelleTextSlotMachine : SmallReel
{
    public int finalNumber;

    public void StopSpin() => StopAt(finalNumber);
}

/// <summary>
/// The register: it opens, rolls the prize digit by digit from the right, and pays it. For a window of gold there is
/// another one, as large as the window, in which all digits turn at once.
/// </summary>
public sealed class MarquelleSpecialGamePlayer : PrizeStep
{
    const double OpenTime = 0.45,
        Rest = 1.2;

    public float _rollTime = 0.5f;

    /// <summary>For all reels in gold, and only for them.</summary>
    public bool IsForAll { get; init; }

    /// <summary>The register itself, hidden until it is needed; the last digit comes first.</summary>
    public required SceneObject Register { get; init; }

    public required MarquelleTextSlotMachine[] Digits { get; init; }

    /// <summary>Of what stands between thousands and hundreds.</summary>
    public required TextStyle MarkStyle { get; init; }

    /// <summary>The register opens; a digit begins to roll; the prize is complete.</summary>
    public readonly SceneEvent OnNormalStart = new(),
        OnEffectStart = new(),
        OnOtherEffectScore = new();

    public readonly DoubleEvent _OnScore = new();

    Label[] _marks = [];

    protected override void Created()
    {
        base.Created();
        _marks =
        [
            .. Enumerable
                .Range(0, (Digits.Length - 1) / 3)
                .Select(place => Register.Child($"Mark {place}").At(0, 0, 40, 120).Write("", MarkStyle)),
        ];
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.DllIndex == 0
        && MarquelleSpecialPlayer.RunOf(response) is { Length: > 0 } run
        && run.Length == Machine.SlotModule_WindowColumnCount == IsForAll
        && response.sp.Amount("win") is > 0 and var win
            ? Roll(response, win)
            : null;

    IEnumerator<Wait> Roll(SlotModule_SlotsResponse response, double win)
    {
        foreach (var digit in Digits)
            digit.Owner.Active = false;
        foreach (var mark in _marks)
            mark.Text = "";
        Register.Active = true;
        OnNormalStart.Raise();
        var digits = Digits[..Math.Min(Digits.Length, win.ToString("F0").Length)];
        foreach (var (digit, figure) in digits.Zip(win.ToString("F0").Reverse()))
            digit.finalNumber = figure - '0';
        if (IsForAll)
            Arrange(digits);
        Run(Motions.Fade(0, 1).Over(Register, 0.1)); // it faded when it closed
        yield return Wait.For(Motions.Pop(0.3f).Over(Register, OpenTime));
        foreach (var (place, digit) in digits.Index())
        {
            digit.Owner.Active = true;
            if (place > 0 && place % 3 == 0)
                Mark(_marks[place / 3 - 1], digit.Owner);
            // Whoever hurries sees the whole prize at once.
            if (Machine.Skip)
            {
                digit.Show(digit.finalNumber);
                continue;
            }

            OnEffectStart.Raise();
            digit.StartSpin();
            yield return Pause(_rollTime);
            digit.StopSpin();
            yield return Wait.Until(() => !digit.IsSpin);
        }

        OnOtherEffectScore.Raise();
        Win(response, win);
        _OnScore.Raise(win);
        yield return Pause(Rest, atLeast: 1);
        yield return Wait.For(Motions.Fade(1, 0).Over(Register, 0.25));
        Register.Active = false;
    }

    /// <summary>Behind the digit, at its foot.</summary>
    static void Mark(Label mark, SceneObject digit)
    {
        mark.Owner.AnchoredPosition = digit.AnchoredPosition + new Vector2(digit.Size.X / 2 + 2, 0);
        mark.Text = NumberFormatInfo.CurrentInfo.NumberGroupSeparator;
    }

    /// <summary>Side by side in the middle, and turning already.</summary>
    static void Arrange(MarquelleTextSlotMachine[] digits)
    {
        foreach (var (place, digit) in digits.Index())
        {
            digit.Owner.Active = true;
            digit.Owner.AnchoredPosition = digit.Owner.AnchoredPosition with
            {
                X = ((digits.Length - 1) / 2f - place) * (digit.Owner.Size.X + 4),
            };
            digit.StartSpin();
        }
    }
}

/// <summary>Bulbs on the canopy: the higher the bet among those of the room, the more of them shine.</summary>
public sealed class MarquelleBetController : Component
{
    public required Image[] lights { get; init; }

    public required Sprite Lit { get; init; }

    public required Sprite Dark { get; init; }

    public readonly SceneEvent OnChange = new();

    /// <summary>A bulb flashes for a reel; the last one for the first.</summary>
    public void LightEffect(int reelIndex) => lights[^(reelIndex + 1)].Get<StateMachine>()!.Trigger("Light");

    /// <summary>In free games all of them shine.</summary>
    protected override void Started()
    {
        if (RandEngineProxy.Instance.GameSlotType == SlotType.MainGame)
            return;
        foreach (var light in lights)
            light.Sprite = Lit;
    }

    public void SetChildLevel()
    {
        if (RandEngineProxy.Instance.GameSlotType != SlotType.MainGame)
            return;
        // The highest bet lights them all, and each one below it one less.
        var shining = lights.Length - PayTable.Instance.SubBets.Length + 1 + PlayerProxy.Instance.ChildBetLevel;
        for (var place = 0; place < lights.Length; place++)
            lights[place].Sprite = place < Math.Max(1, shining) ? Lit : Dark;
        OnChange.Raise();
    }
}
