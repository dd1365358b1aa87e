namespace SlotModule;

/// <summary>Reads a round, and lets the light and the reels within begin.</summary>
public sealed class WheelPayTableProducer : Component
{
    /// <summary>Where the round does not tell of the wheel itself, but in an object of this name.</summary>
    public string _dataObjectName = "";

    /// <summary>The reels within stay as they are.</summary>
    public bool _skipInner;

    /// <summary>By the server's numbers the symbols of the reels within and of the ring, and what may lie on the former; by default the machine's.</summary>
    public IReadOnlyDictionary<int, SlotModule_SymbolRank>? _innerSymbolRankParameter,
        _outerSymbolRankParameter,
        _specialInnerRankParameter;

    /// <summary>A round has been read, and is not shown yet.</summary>
    public readonly WheelDataEvent _OnWheelData = new();

    public readonly SlotModule_BonusResponseEvent _OnBonusResponse = new();

    /// <summary>With what the reels within stop on; with nothing where they stay as they are.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnSlotsResponse = new();

    WheelResult? _resultData,
        _lastData;

    public void GenerateRawData(string text)
    {
        if (JsonText.ReadMap(text).Map("bg_script") is not { } round)
            return;
        var read = WheelResult.Read(round.Map(_dataObjectName) ?? round, _innerSymbolRankParameter, _outerSymbolRankParameter);
        _resultData = _lastData = read;
        _OnWheelData.Raise(read);
    }

    public void Play(SlotModule_BonusResponse response) => Run(Begin(response));

    /// <summary>For developers: shows the round that was read last as if it had just been won. Nobody is asked, and nothing is paid.</summary>
    public void PlayTestData()
    {
        _resultData ??= _lastData;
        if (_resultData is not null)
            Play(new() { Bet = 180 });
    }

    IEnumerator<Wait> Begin(SlotModule_BonusResponse response)
    {
        yield return Wait.Until(() => _resultData is not null);
        var round = response.WheelResultData = _resultData!.Value;
        _resultData = null;
        var spin = new SlotModule_SlotsResponse { Bet = response.Bet };
        if (round.InnerObj.Length > 0 && !_skipInner)
        {
            spin.SCRIPT_DATA_ST = [new() { scheme = [Scheme.StartRoll] }];
            spin.WindowSymbolAndAttachementRanks =
            [
                .. round.InnerObj.Select(
                    (rank, cell) => new SlotModule_SymbolAndAttachementRank(rank, AttachmentOf(round.InnerObjType, cell))
                ),
            ];
        }

        _OnSlotsResponse.Raise(spin);
        _OnBonusResponse.Raise(response);
    }

    /// <summary>What lies on a reel's symbol, by the kind of its cell.</summary>
    SlotModule_SymbolRank AttachmentOf(int[] types, int cell) =>
        cell < types.Length
        && (_specialInnerRankParameter ?? RandEngineProxy.Instance.AttachSymbolRankParameter).TryGetValue(types[cell], out var rank)
        && rank != SlotModule_SymbolRank.Zero
            ? rank
            : default;
}

/// <summary>Shows what a round has won: by the light, by the lights that a wild symbol adds, and by the reels within.</summary>
public sealed class WheelPayResultPlayer : Component
{
    /// <summary>A cell that is none.</summary>
    const int None = 255;

    /// <summary>So many reels within make a treasure.</summary>
    const int Treasure = 4;

    /// <summary>A prize of more bets than these is always seen in full.</summary>
    public const int Large = 15;

    public required SlotModule_MaryParameter _maryParameter { get; init; }

    /// <summary>The reels within, from left to right.</summary>
    public required SceneObject[] Cells { get; init; }

    public required Func<SlotModule_SymbolRank, Sprite> Picture { get; init; }

    /// <summary>The light hurries, and small prizes don't hold it up.</summary>
    public Func<bool> IsBrisk { get; init; } = static () => false;

    /// <summary>After a win, and after a light that has brought nothing.</summary>
    public float _outerNormalWait = 0.35f,
        _wildNoPrizeWait = 0.3f,
        _innerWinEndWait = 0.3f;

    /// <summary>Before the first of the lights that the wild symbol adds.</summary>
    public float _getWildWait = 0.35f;

    /// <summary>What has won on the reels within moves again and again, until so much time is over.</summary>
    public float _innerWinEffectDelaySec;

    /// <summary>So long is each effect of a win within the ring still seen at its end; and the last one of what a light has won.</summary>
    public float _effectDelay = 0.16f,
        _outerWinEffectDelaySec;

    /// <summary>The effects carry the symbols' pictures, so those on the reels are hidden.</summary>
    public bool _isSymbolImageEnable;

    /// <summary>Holds what is played on the reels within; by default <see cref="_effectRoot"/> does.</summary>
    public SceneObject? _reelEffect { get; init; }

    /// <summary>What points out a prize becomes a child of it.</summary>
    public SceneObject? _flashEffectRoot { get; init; }

    /// <summary>Where the exits are counted: what the exit plays is seen there.</summary>
    public SceneObject? _redTimePosition { get; init; }

    /// <summary>Off, there are no reels within that have to stop, or could win.</summary>
    public bool _needCheckInnerWin;

    /// <summary>What has won on the reels within is shown before what the light brings.</summary>
    public bool _innerFirst;

    /// <summary>The light stays on an exit so long before that is counted.</summary>
    public float _exitWait = 1;

    public readonly SlotModule_BonusResponseEvent _OnPlay = new(),
        _OnStop = new();

    /// <summary>The main light has won with this symbol.</summary>
    public readonly SlotModule_SymbolRankEvent _OnOuterRank = new();

    /// <summary>With what a light brings, and with what the reels within do.</summary>
    public readonly DoubleEvent _gettingOuterPrize = new(),
        _gettingInnerPrize = new();

    /// <summary>The light stands on the wild symbol: with all that the round brings.</summary>
    public readonly DoubleEvent _gettingWild = new();

    /// <summary>Each time before another light sets out.</summary>
    public readonly SceneEvent _WildPlayStart = new();

    /// <summary>Another light is to run; whoever runs it calls <see cref="WildCountPlus"/>.</summary>
    public readonly SlotModule_BonusResponseEvent _OnWild = new();

    /// <summary>All reels show the treasure; whoever celebrates it calls <see cref="StopInnerJpEffect"/>.</summary>
    public readonly SlotModule_BonusResponseEvent _InnerJpEffect = new();

    /// <summary>With -1: one exit less.</summary>
    public readonly IntEvent _gettingExit = new();

    public readonly SceneEvent _OuterPrizeEnd = new();

    readonly RoutineSlot _show;
    readonly CellEffects _effects = new();

    /// <summary>Until the reels within stand still, another light has run, and the treasure has been celebrated.</summary>
    readonly Hold _innerStop = new(),
        _wild = new(),
        _innerJpEffect = new();

    public WheelPayResultPlayer() => _show = new RoutineSlot(this);

    /// <inheritdoc cref="CellEffects.Root"/>
    public required SceneObject _effectRoot
    {
        get => _effects.Root!;
        init => _effects.Root = value;
    }

    public bool IsShowing => _show.IsRunning;

    /// <summary>A round begins; the reels within will stop.</summary>
    public void InnerStart() => _innerStop.Close(waits: true);

    public void InnerStop() => _innerStop.Release();

    public void WildCountPlus() => _wild.Release();

    public void StopInnerJpEffect() => _innerJpEffect.Release();

    public void Play(SlotModule_BonusResponse response) => _show.Start(Show(response));

    IEnumerator<Wait> Show(SlotModule_BonusResponse response)
    {
        if (_needCheckInnerWin)
            yield return _innerStop.Passed;
        _OnPlay.Raise(response);
        var hasInner = _needCheckInnerWin && response.WheelResultData.InnerWin >= 1;
        if (hasInner && _innerFirst)
            yield return Wait.For(Inner(response, response.WheelResultData));
        yield return Wait.For(Outer(response, response.WheelResultData));
        _OuterPrizeEnd.Raise();
        if (hasInner && !_innerFirst)
            yield return Wait.For(Inner(response, response.WheelResultData));
        _show.Stop();
        _OnStop.Raise(response);
    }

    IEnumerator<Wait> Outer(SlotModule_BonusResponse response, WheelResult round)
    {
        if (round.OuterObj == SlotModule_SymbolRank.WildAll)
        {
            _gettingWild.Raise(round.Win);
            yield return Wait.Seconds(_getWildWait);
            for (var light = 0; light < round.OuterWildObj.Length; light++)
            {
                _WildPlayStart.Raise();
                yield return _wild.Reach(
                    _OnWild,
                    new()
                    {
                        Bet = response.Bet,
                        WheelResultData = new() { OuterObj = round.OuterWildObj[light] },
                    }
                );
                if (round.OuterWildWin[light] < 1)
                    yield return Wait.Seconds(_wildNoPrizeWait);
                else
                    yield return Wait.For(
                        Win(response, round.OuterWildInnerSamePos[light], round.OuterWildObj[light], round.OuterWildWin[light])
                    );
            }
        }
        else if (round.OuterWin >= 1)
        {
            _OnOuterRank.Raise(round.OuterObj);
            yield return Wait.For(Win(response, round.OuterInnerSamePos, round.OuterObj, round.OuterWin));
        }
        else if (round.OuterObj == SlotModule_SymbolRank.Exit)
        {
            if (
                _redTimePosition is { } place
                && _maryParameter[round.OuterObj]?.PrizeIconName is { Length: > 0 } name
                && _effects.Take(name, place, null) is { } icon
            )
                _effects.Play(icon);
            yield return Wait.Seconds(_exitWait);
            _gettingExit.Raise(-1);
            GameProxy.Instance.BonusGameCurrentCount--;
            yield return Wait.Until(() => _effects.AreOver);
        }
    }

    IEnumerator<Wait> Win(SlotModule_BonusResponse response, int[] cells, SlotModule_SymbolRank symbol, double prize)
    {
        _gettingOuterPrize.Raise(prize);
        Flash(symbol);
        yield return Wait.For(Dance(cells, _ => symbol, IsBrisk() && prize <= Large * response.Bet, lastDelay: _outerWinEffectDelaySec));
        yield return Wait.Seconds(_outerNormalWait);
    }

    IEnumerator<Wait> Inner(SlotModule_BonusResponse response, WheelResult round)
    {
        if (
            round.InnerObjType.Length > 0
            && Array.TrueForAll(round.InnerObjType, static type => type == 1)
            && round.InnerPos.Count(static cell => cell != None) == Treasure
        )
            yield return _innerJpEffect.Reach(_InnerJpEffect, response);
        else
        {
            _gettingInnerPrize.Raise(round.InnerWin);
            var end = Clock.Now + _innerWinEffectDelaySec;
            do yield return Wait.For(
                Dance(round.InnerPos, cell => round.InnerObj[cell], IsBrisk() && round.InnerWin <= Large * response.Bet, _effectDelay)
            );
            while (Clock.Now < end);
        }

        yield return Wait.Seconds(_innerWinEndWait);
    }

    /// <summary>Plays the effect of a win on some of the reels.</summary>
    /// <param name="delay">So long is each still seen at its end.</param>
    /// <param name="lastDelay">The same for the last one.</param>
    public IEnumerator<Wait> Dance(
        int[] cells,
        Func<int, SlotModule_SymbolRank> symbolOf,
        bool isBrisk = false,
        float delay = 0,
        float lastDelay = 0
    )
    {
        Effect? last = null;
        var root = _effects.Root;
        _effects.Root = _reelEffect ?? root;
        foreach (var cell in cells.Where(static cell => cell != None))
        {
            var symbol = symbolOf(cell);
            var name = SlotsMachine.Instance.SlotModule_SymbolIdentities.GetValueOrDefault(symbol)?.WinEffectName ?? WinEffects.Win;
            if (_effects.Take(name, Cells[cell], Picture(symbol)) is not { } effect)
                continue;
            _effects.Play(last = effect, cell, delay);
            if (_isSymbolImageEnable)
                Cells[cell].Get<Group>()?.Alpha = 0;
        }

        _effects.Root = root;
        last?.DelaySecend = Math.Max(delay, lastDelay);
        if (isBrisk)
            _effects.Hurry();
        yield return Wait.Until(() => _effects.AreOver);
        if (_isSymbolImageEnable)
            foreach (var cell in Cells)
                cell.Get<Group>()?.Alpha = 1;
    }

    /// <summary>Points out what the symbol brings, where the title shows that.</summary>
    void Flash(SlotModule_SymbolRank symbol)
    {
        var icon = Array.Find(_maryParameter.RankPrizeIconPosition, icon => icon.SymbolRank == symbol);
        if (icon.SymbolRank == default || _maryParameter[symbol]?.PrizeIconName is not { Length: > 0 } name)
            return;
        var flash = EffectPool.Instance.GetEffect(name, Vector3.Zero, Quaternion.Identity, _flashEffectRoot ?? _effectRoot);
        flash.Owner.AnchoredPosition = icon.Pos;
        _effects.Play(flash);
    }
}

/// <summary>Ties equal symbols together that lie side by side on the reels within.</summary>
public sealed class WheelInnerSameCheck : Component
{
    /// <summary>From the first of the reels to the last.</summary>
    public required SceneObject[] Cells { get; init; }

    /// <summary>Stretched over the symbols.</summary>
    public required SceneObject Band { get; init; }

    /// <summary>For so many symbols in a row; without an entry the band alone is seen.</summary>
    public IReadOnlyDictionary<int, string> EffectNames = new Dictionary<int, string>();

    /// <summary>Where it says what is played for which symbols, that is played in place of the band.</summary>
    public SlotModule_MaryParameter? _maryParameter { get; init; }

    /// <summary>What may lie on the symbols, by the server's numbers.</summary>
    public IReadOnlyDictionary<int, SlotModule_SymbolRank> _attachSymbolRankParameter = new Dictionary<int, SlotModule_SymbolRank>();

    public readonly SceneEvent _OnStart = new();

    readonly CellEffects _effects = new();
    SceneObject? _link;

    /// <summary>The last round's.</summary>
    public void Play()
    {
        _effects.EndAll();
        CheckAndPlayEffect(GameProxy.Instance.SlotModule_BonusGameResponse!);
    }

    public void CheckAndPlayEffect(SlotModule_BonusResponse response)
    {
        int[] row = [.. response.WheelResultData.InnerPos.Where(cell => cell < Cells.Length)];
        if (response.WheelResultData.InnerWin < 1 || row.Length == 0)
            return;
        _OnStart.Raise();
        _effects.Root = Band.Parent;
        if (_maryParameter is { LinkPrizeIconPosition: { Length: > 0 } links })
        {
            var rank = RankOf(response.WheelResultData.InnerObjType, row.Length, links);
            var link = Array.Find(links, link => (link.LinkRank, link.LinkCount, link.Right) == (rank, row.Length, row[0] != 0));
            (_link ??= Band.Parent!.Child("Link").At(0, 0)).AnchoredPosition = link.Pos;
            Tie(link.EffectName, _link, row.Length);
            return;
        }

        var (first, last) = (Cells[row[0]], Cells[row[^1]]);
        Band.Size = new(last.AnchoredPosition.X - first.AnchoredPosition.X + first.Size.X + 16, first.Size.Y + 16);
        Band.AnchoredPosition = (first.AnchoredPosition + last.AnchoredPosition) / 2;
        Band.Active = true;
        Tie(EffectNames.GetValueOrDefault(row.Length), Band, row.Length);
    }

    /// <summary>What lies on most of the symbols, where that has entries of its own.</summary>
    SlotModule_SymbolRank RankOf(int[] types, int count, LinkPrizePosition[] links)
    {
        var most = types.GroupBy(static type => type).MaxBy(static group => group.Count());
        var rank = most?.Count() == count ? _attachSymbolRankParameter.GetValueOrDefault(most.Key) : default;
        return rank != default && Array.Exists(links, link => (link.LinkRank, link.LinkCount) == (rank, count))
            ? rank
            : SlotModule_SymbolRank.Zero;
    }

    void Tie(string? name, SceneObject place, int count)
    {
        if (!string.IsNullOrEmpty(name) && _effects.Take(name, place, null) is { } effect)
            _effects.Play(effect, count);
    }

    public void EffectEnd()
    {
        Band.Active = false;
        _effects.EndAll();
    }
}

/// <summary>Leads on from a round when the player has seen what it has brought.</summary>
public sealed class WheelScorePlayer : BonusStepPlayer
{
    public float _nextWaitSec
    {
        get => _DelayTime;
        set => _DelayTime = value;
    }

    public readonly SlotModule_BonusResponseEvent _OnStop = new();

    protected override void Tell(SlotModule_BonusResponse response) => _OnStop.Raise(response);
}

/// <summary>Says whether another round follows. What is counted are the exits, and not the rounds.</summary>
public class WheelNextPlayer : BonusNextPlayer
{
    /// <summary>Some servers say no more than how many are left.</summary>
    protected override bool GoesOn(SlotModule_BonusResponse response) => base.GoesOn(response) || response.WheelResultData.Times > 0;

    protected override void Count() { }

    /// <summary>A round doesn't wait for what is still seen of it.</summary>
    public void EffectStop() { }
}
