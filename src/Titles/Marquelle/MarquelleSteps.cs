namespace SlotModule;

/// <summary>Wraps reels in gold: some before they turn, others when everything has been paid.</summary>
public sealed class MarquelleGoldPlayer : SpinStep
{
    const int Late = 2, Gold = 3;

    readonly CellEffects _paper = new();

    /// <summary>Wraps the reels that are still to turn; otherwise those that change afterwards.</summary>
    public required bool IsBeforeSpin { get; init; }

    public required string _effectName { get; init; }

    public required SceneObject _effectRoot { get => _paper.Root!; init => _paper.Root = value; }

    public float _delayTime = 0.25f;

    /// <summary>With each reel that is wrapped.</summary>
    public readonly IntEvent OnReelIndex = new();

    /// <summary>What the server says of each reel.</summary>
    public static int[] GoldPos(SlotModule_SlotsResponse response) => response.SCRIPT_DATA_ST is [var first, ..]
        ? first.sp.List<int>("pos") : [];

    public static void ChangeWindowsSymbol(SlotModule_SlotsResponse response, SlotModule_Reel reel)
    {
        foreach (var (symbol, cell) in reel.GetWindowSymbols().Zip(response.RanksOf(reel))) symbol.Rank = cell.Rank;
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        var mark = IsBeforeSpin ? Gold : Late;
        return response.DllIndex == (IsBeforeSpin ? 0 : 1) && GoldPos(response) is var marks && marks.Contains(mark)
            ? Wrap(response, marks, mark) : null;
    }

    IEnumerator<Wait> Wrap(SlotModule_SlotsResponse response, int[] marks, int mark)
    {
        for (var place = 0; place < marks.Length; place++)
        {
            if (marks[place] != mark) continue;
            var reel = Machine.ReelsOf(place)[0];
            if (_paper.Take(_effectName, reel.Owner, null) is { } paper)
            {
                if (!IsBeforeSpin) paper.OnAnimationEnd.Add(() => ChangeWindowsSymbol(response, reel));
                _paper.Play(paper, place);
            }

            OnReelIndex.Raise(place);
            if (!Machine.Skip) yield return Wait.Seconds(_delayTime);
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
        if (response.DllIndex != 0) return;
        _showIndexs = response.sp.List<int>("show_index");
        for (var reel = 0; reel < _goldAnis.Length; reel++) _goldAnis[reel].Active = false;
    }

    public void StartSpin(int orderIndex) => _goldAnis[orderIndex].Active = _showIndexs.ElementAtOrDefault(orderIndex) == 1;
}

/// <summary>One parcel comes down over three reels while the others still turn.</summary>
public sealed class MarquelleRowPlayer : BigBlockPlayer;

/// <summary>A digit of the register.</summary>
public sealed class MarquelleTextSlotMachine : SmallReel
{
    public int finalNumber;

    public void StopSpin() => StopAt(finalNumber);
}

/// <summary>The register: it opens, rolls the prize digit by digit from the right, and pays it.</summary>
public sealed class MarquelleSpecialGamePlayer : PrizeStep
{
    /// <summary>From so many gold reels on it rolls.</summary>
    const int Fewest = 3;

    const double OpenTime = 0.45, Rest = 1.2;

    public float _rollTime = 0.5f;

    /// <summary>The register itself, hidden until it is needed; the last digit comes first.</summary>
    public required SceneObject Register { get; init; }

    public required MarquelleTextSlotMachine[] Digits { get; init; }

    /// <summary>The register opens; a digit begins to roll; the prize is complete.</summary>
    public readonly SceneEvent OnNormalStart = new(), OnEffectStart = new(), OnOtherEffectScore = new();

    public readonly DoubleEvent _OnScore = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.DllIndex == 0 && MarquelleGoldPlayer.GoldPos(response).Count(static mark => mark > 0) >= Fewest
            && response.sp.Amount("win") is > 0 and var win ? Roll(response, win) : null;

    IEnumerator<Wait> Roll(SlotModule_SlotsResponse response, double win)
    {
        foreach (var digit in Digits) digit.Owner.Active = false;
        Register.Active = true;
        OnNormalStart.Raise();
        yield return Wait.For(Motions.Pop(0.3f).Over(Register, OpenTime));
        foreach (var (place, figure) in win.ToString("F0").Reverse().Take(Digits.Length).Index())
        {
            var digit = Digits[place];
            digit.Owner.Active = true;
            digit.finalNumber = figure - '0';
            OnEffectStart.Raise();
            digit.StartSpin();
            var end = Clock.Now + _rollTime;
            yield return Wait.Until(() => Clock.Now >= end || Machine.Skip);
            digit.StopSpin();
            yield return Wait.Until(() => !digit.IsSpin);
        }

        OnOtherEffectScore.Raise();
        Win(response, win);
        _OnScore.Raise(win);
        yield return Wait.Seconds(Rest);
        yield return Wait.For(Motions.Fade(1, 0).Over(Register, 0.25));
        Register.Active = false;
    }
}

/// <summary>Bulbs on the canopy: the higher the bet among those of the room, the more of them shine.</summary>
public sealed class MarquelleBetController : Component
{
    public required Image[] lights { get; init; }

    public required Sprite Lit { get; init; }

    public required Sprite Dark { get; init; }

    public readonly SceneEvent OnChange = new();

    public void SetChildLevel()
    {
        var bets = Math.Max(1, PayTable.Instance.SubBets.Length);
        var shining = (PlayerProxy.Instance.ChildBetLevel + 1) * lights.Length / bets;
        for (var place = 0; place < lights.Length; place++) lights[place].Sprite = place < Math.Max(1, shining) ? Lit : Dark;
        OnChange.Raise();
    }
}
