using SlotModule;

/// <summary>A step of a round at the ring. It is done when its bit is gone.</summary>
public abstract class WheelStep : PrizeStep
{
    public WheelResponse.WheelState WheelState { get; init; }

    /// <summary>What must still be there for it to have something to do.</summary>
    protected virtual WheelResponse.WheelState Needs => WheelState;

    protected sealed override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response is WheelResponse round && round.HasState(Needs) ? Take(round) : null;

    protected abstract IEnumerator<Wait> Show(WheelResponse round);

    IEnumerator<Wait> Take(WheelResponse round)
    {
        yield return Wait.For(Show(round));
        round.RemoveState(WheelState);
    }
}

/// <summary>The light runs to the lamp that the round has brought.</summary>
public class WheelRunPlayer : WheelStep
{
    public required LightRun Light { get; init; }

    public required MaryParameter _maryParameter { get; init; }

    /// <summary>Each lamp has an effect of its own.</summary>
    public bool _isRotary;

    /// <summary>Where a new game may begin; anywhere, if the title says nothing.</summary>
    public int[] _startGrids = [];

    /// <summary>For each step at full speed; the first one takes so many times as long.</summary>
    public float _runingNextTime
    {
        get => Light._runingNextTime;
        set => Light._runingNextTime = value;
    }

    public int _startCount
    {
        get => Light._startCount;
        set => Light._startCount = value;
    }

    /// <inheritdoc cref="LightRun._skipGridCount"/>
    public int _skipGridCount
    {
        get => Light._skipGridCount;
        set => Light._skipGridCount = value;
    }

    /// <summary>Heard at each step.</summary>
    public AudioClip? _runningAudio
    {
        get => Light._runningAudio;
        set => Light._runningAudio = value;
    }

    public AudioClipEvent _OnRunning => Light._OnRunning;

    public int _roundTimes = 1;

    /// <summary>Over so many lamps the light slows down.</summary>
    public int _lestCount = 8;

    public float _stopWaitTime = 0.05f;

    /// <summary>The light has come to rest.</summary>
    public SlotModule_SlotsResponseEvent _WheelStop => _OnStop;

    bool _isRunning;

    /// <summary>With the lamp that is lit, and the animation that it is to play.</summary>
    public readonly IntStringEvent _OnItemAnimation = new();

    /// <summary>With the lamp on which the light has stopped, and what is played there.</summary>
    public readonly IntStringEvent _OnLampEffect = new();

    public void PlayWheelItemAnimation(string name) => _OnItemAnimation.Raise(Light.Place, name);

    public WheelRunPlayer() => WheelState = WheelResponse.WheelState.GoRound;

    /// <summary>
    /// The light is seen on its first lamp before it gathers speed, and stands as soon as it has reached the last. On a short way it
    /// slows down from the speed that it has.
    /// </summary>
    void SetPace(int target)
    {
        var ((left, step), pace) = (Light.WayTo(target, Light._roundTimes), _startCount);
        List<double> first = [],
            last = [];
        for (; left > 0; left -= step)
        {
            var isLast = left <= _lestCount;
            if (!isLast)
                pace = Math.Max(1, pace - 1);
            (isLast ? last : first).Add(left > step ? _runingNextTime * pace + (isLast ? Light._lastStop * (last.Count + 1) : 0) : 0);
        }

        (Light._lastCount, Light.StartPauses, Light.LastPauses) = (_lestCount, [.. first], [.. last]);
    }

    /// <summary>Lights the first lamp; that of a round which was cut off, if there is one.</summary>
    public void Intialize()
    {
        if (_isRunning)
            return;
        var round = GameProxy.Instance.WheelResponse;
        var place =
            round is { WheelStates: not WheelResponse.WheelState.None, WindowStartIndex: var lit } ? lit
            : _startGrids.Length > 0 ? World.Chance.Pick(_startGrids)
            : World.Chance.Range(0, Light.Places);
        round?.WindowStartIndex = place;
        if (place != Light.Place)
            Light.PutOn(place);
    }

    /// <summary>The lamp on which it is to stop.</summary>
    protected virtual int TargetOf(WheelResponse round) => round.WindowTargetIndex;

    protected override IEnumerator<Wait> Show(WheelResponse round) => Go(round);

    public IEnumerator<Wait> Go(WheelResponse round)
    {
        round.WindowStartIndex = Light.Place;
        // Where the light already is, it runs round once more.
        var target = TargetOf(round) % Light.Places;
        Light._roundTimes = _roundTimes + (target == Light.Place ? 1 : 0);
        SetPace(target);
        _isRunning = true;
        yield return Wait.Seconds(_runingNextTime * _startCount);
        yield return Wait.For(Light.To(target));
        _isRunning = false;
        round.WindowStartIndex = Light.Place;
        if (_maryParameter.EffectAt(Light.Place, _isRotary) is { Length: > 0 } effect)
            _OnLampEffect.Raise(Light.Place, effect);
        yield return Wait.Seconds(_stopWaitTime);
    }
}

/// <summary>Turns the lamp into what it pays.</summary>
public sealed class WheelPayTable : WheelStep
{
    public required MaryParameter _maryParameter { get; init; }

    public WheelPayTable() => WheelState = WheelResponse.WheelState.PayTable;

    /// <summary>Without a prize to show there is none to reckon.</summary>
    protected override WheelResponse.WheelState Needs => WheelResponse.WheelState.OnPrize;

    public static WheelPayResult WheelPrize(WheelSymbolIdentity[] identities, int targetIndex, double bet)
    {
        var lamp = Array.Find(identities, identity => identity.GridIndex.Contains(targetIndex))!;
        return new(
            lamp.Rank,
            targetIndex,
            new(lamp.Reflection.Type, lamp.Reflection.Value * (lamp.Reflection.Type == ReflectionType.WinPrize ? bet : 1))
        );
    }

    public void GeneratePrizes(WheelResponse round) => Play(round);

    /// <summary>Chips are the player's at once; all else is for the steps after this one.</summary>
    protected override IEnumerator<Wait> Show(WheelResponse round)
    {
        round.WheelPayResult = WheelPrize(_maryParameter.SymbolIdentities, round.WindowTargetIndex, round.Bet);
        if (round.WheelPayResult.MaryPrize is { Type: ReflectionType.WinPrize, Value: var win })
            round.TotalScore += win;
        yield break;
    }
}

/// <summary>Shows what the lamp pays, or that it opens something else.</summary>
public class WheelPayResultPlayer : WheelStep
{
    /// <summary>From the moment in which the light stands.</summary>
    public const float Settling = 0.3f;

    /// <summary>So long are a prize, the way out and a lamp seen that opens something.</summary>
    public float _winDuration = 1,
        _exitDuration = 1,
        _luckyDuration = 1;

    /// <summary>The symbols that are like the lamp dance, where they are struck otherwise.</summary>
    public bool _isWenkiro;

    /// <summary>Played where the way out is; the round waits for it.</summary>
    public string _exitName = "";

    /// <summary>Without it, that is over the small machine.</summary>
    public SceneObject? _exitPosition;

    /// <inheritdoc cref="CellEffects.Size"/>
    public Vector2 _effectSize
    {
        get => _effects.Size;
        set => _effects.Size = value;
    }

    /// <summary>The show of the small machine within the ring.</summary>
    public required WinShow Window { get; init; }

    /// <summary>With what the round has won.</summary>
    public readonly DoubleEvent _OnWinPrize = new();

    /// <summary>How a prize sounds.</summary>
    public required AudioClip _winPrizeAudio { get; init; }

    public readonly AudioClipEvent _OnWinPrizeAudio = new();

    /// <summary>A lamp that opens something has been found.</summary>
    public readonly SceneEvent _OnLuckyAudio = new();

    /// <summary>How the step ends where the small machine is to spin, and where the lamp has added rounds.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnLucky = new(),
        _OnFreeGame = new();

    public readonly SceneEvent _OnExit = new();

    readonly CellEffects _effects = new();
    readonly Hold _wheelIn = new();
    float _duration = 1;

    public WheelPayResultPlayer() => (WheelState, HasOwnSound) = (WheelResponse.WheelState.OnPrize, true);

    /// <summary>The light runs, and nothing is paid before it stands.</summary>
    public void WheelStart() => _wheelIn.Close(waits: true);

    public void WheelStop() => _wheelIn.Release();

    /// <summary>Shows what another lamp of the same round pays.</summary>
    public void PlayNew(WheelResponse response) => base.Play(response);

    /// <summary>Shows what the lamp pays to which the light is on its way.</summary>
    public void Play(WheelResponse response)
    {
        if (response.HasState(WheelState))
            WheelStart();
        base.Play(response);
    }

    /// <summary>The game is over, whatever has led there.</summary>
    public IEnumerator<Wait> Exit()
    {
        _OnExit.Raise();
        if (_exitName.Length == 0)
            yield break;
        _effects.Play(EffectPool.Instance.GetEffect(_exitName, _exitPosition ?? Window.EffectRoot, Window.EffectRoot));
        yield return _effects.Ended;
    }

    /// <summary>The prize that is shown of a round.</summary>
    protected virtual WheelPayResult PrizeOf(WheelResponse round) => round.WheelPayResult;

    protected override SlotModule_SlotsResponseEvent Shown(SlotModule_SlotsResponse response) =>
        response is not WheelResponse round ? _OnStop
        : PrizeOf(round).MaryPrize.Type is ReflectionType.Lucky or ReflectionType.Wild ? _OnLucky
        : round.ExtraRoundTimes > 0 ? _OnFreeGame
        : _OnStop;

    protected override IEnumerator<Wait> Show(WheelResponse round)
    {
        yield return _wheelIn.Passed;
        WheelStart(); // the next lamp is waited for, too
        yield return Wait.Seconds(Settling);
        var won = PrizeOf(round);
        switch (won.MaryPrize.Type)
        {
            case ReflectionType.WinPrize:
                if (won.MaryPrize.Value > 0)
                    Pay(round, won);
                _duration = _winDuration;
                break;
            case ReflectionType.Exit:
                yield return Wait.For(Exit());
                _duration = _exitDuration;
                break;
            case ReflectionType.FreeGame:
                round.ExtraRoundTimes += (int)won.MaryPrize.Value;
                break;
            default:
                _OnLuckyAudio.Raise();
                yield return Wait.Seconds(_luckyDuration);
                yield break;
        }

        yield return Wait.Seconds(_duration);
    }

    void Pay(WheelResponse round, WheelPayResult won)
    {
        _effects.Root = Window.EffectRoot;
        Win(round, won.MaryPrize.Value);
        // What the small machine still shows of this kind is struck along with the lamp.
        foreach (var (cell, symbol) in round.WindowSymbolAndAttachementRanks.Index())
            if (symbol.Rank == won.Rank)
                _effects.Play(cell, identity => _isWenkiro ? identity.WinEffectName : identity.HitEffectName);
        _OnWinPrizeAudio.Raise(_winPrizeAudio);
        _OnWinPrize.Raise(won.MaryPrize.Value);
    }
}

/// <summary>Spins the reels of the small machine.</summary>
public sealed class WheelSpinPlayer : SlotModule.SpinPlayer
{
    public WheelSpinPlayer() => (ProcessState, _LoopDuration, _FinalDuration) = (SlotsResponse.ProcessState.Spin, 0.5f, 0.25f);

    /// <summary>A symbol that promises something has come to rest.</summary>
    public readonly SceneEvent _OnHint = new();

    /// <summary>Holds the effects of these symbols; without it, they belong to the symbols.</summary>
    public SceneObject? _EffectRoot;

    /// <summary>Spins for the round that is being played.</summary>
    public void Play() => Play(GameProxy.Instance.WheelResponse!);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        foreach (
            var (reel, cells) in Machine.SlotModule_Reels.Zip(Machine._SlotModule_WindowToReels(response.WindowSymbolAndAttachementRanks))
        )
        {
            reel.FinalSymbols = cells;
            reel.PrepareSpinRanks(response.ReelRanks[reel.Place].SymbolAndAttachementRanks);
        }

        (response.DllIndex, response.SCRIPT_DATA_ST) = (0, [new() { scheme = [Scheme.StartRoll] }]);
        return base.Steps(response);
    }

    protected override void Land(SlotModule_Symbol symbol)
    {
        base.Land(symbol);
        if (symbol.HintEffectName.Length == 0)
            return;
        symbol._effectRoot = _EffectRoot ?? symbol._effectRoot;
        symbol.PlayHintEffect();
        _OnHint.Raise();
    }
}

/// <summary>Pays the lines of the small machine, one after the other.</summary>
public sealed class WheelLinePayResultPlayer : PrizeStep
{
    readonly CellEffects _effects = new();

    public required WinShow Show { get; init; }

    public required MaryParameter _MaryParameter { get; init; }

    public float _duration = 1.1f;

    /// <summary>With what each line pays; or, for whoever hurries, with all that they pay together.</summary>
    public readonly DoubleEvent _OnLineWinPrize = new(),
        _OnSkip = new();

    /// <summary>The lines have been paid, or there were none.</summary>
    public SlotModule_SlotsResponseEvent _OnWheelStop => _OnStop;

    public SlotModule_SlotsResponseEvent _OnWheelPass => _OnPass;

    /// <inheritdoc cref="CellEffects.Root"/>
    public SceneObject? _EffectRoot
    {
        get => _effects.Root;
        set => _effects.Root = value;
    }

    /// <inheritdoc cref="CellEffects.Size"/>
    public Vector2 _effectSize
    {
        get => _effects.Size;
        set => _effects.Size = value;
    }

    public WheelLinePayResultPlayer() => ProcessState = SlotsResponse.ProcessState.LinePayResults;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.LinePayResults.Length > 0 ? Pay(response) : null;

    IEnumerator<Wait> Pay(SlotModule_SlotsResponse response)
    {
        _EffectRoot ??= Show.EffectRoot;
        var link = Array.Find(_MaryParameter.LinkPrizeIconPosition, link => link.LinkCount == response.LinePayResults[0].LineCountType);
        if (link.EffectName is { } name)
        {
            var effect = EffectPool.Instance.GetEffect(name, Show.EffectRoot, _EffectRoot);
            effect.Owner.AnchoredPosition += link.Pos;
            _effects.Play(effect);
        }

        var skipped = 0.0;
        foreach (var line in response.LinePayResults)
        {
            response.TotalScore += line.Prize;
            Win(response, line.Prize);
            // Less than a chip is not worth a show.
            if (line.Prize < 1)
                continue;
            Show.Light(line.Position);
            foreach (var cell in line.Position)
                _effects.Play(cell, static identity => identity.HitEffectName, count: line.LineCountType);
            if (Machine.Skip)
            {
                skipped += line.Prize;
                continue;
            }

            _OnLineWinPrize.Raise(line.Prize);
            yield return Wait.Seconds(_duration);
        }

        if (skipped > 0)
        {
            _OnSkip.Raise(skipped);
            yield return Wait.Seconds(Moment);
        }

        Show.Clear();
        yield return _effects.Ended;
    }
}

/// <summary>Pays the only cell of the small machine.</summary>
public sealed class WheelSlotsWinPlayer : PrizeStep
{
    public required WinShow Show { get; init; }

    public float _duration = 0.9f;

    /// <summary>What a cell pays, in whole bets; below 0 it is the exit.</summary>
    public required PayTableParameter _parameter { get; init; }

    public readonly DoubleEvent _OnWinPriz = new();

    /// <summary>How the step ends where the cell is the exit.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnBack = new();

    bool _isExit;

    public WheelSlotsWinPlayer() => ProcessState = SlotsResponse.ProcessState.Win;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        var shown = response.WindowSymbolAndAttachementRanks[0].Rank;
        var prize = Array.Find(_parameter.LinePrizes, prize => prize.SymbolRank == shown).Prize;
        _isExit = prize < 0;
        return Pay(response, prize);
    }

    protected override SlotModule_SlotsResponseEvent Shown(SlotModule_SlotsResponse response) => _isExit ? _OnBack : _OnStop;

    protected override IEnumerable<SlotModule_SlotsResponseEvent> Ends => [.. base.Ends, _OnBack];

    IEnumerator<Wait> Pay(SlotModule_SlotsResponse response, double prize)
    {
        if (!_isExit)
        {
            var win = response.Bet * prize;
            Show.Light([0]);
            _OnWinPriz.Raise(win);
            response.TotalScore += win;
            Win(response, win);
        }

        yield return Wait.Seconds(_duration);
        Show.Clear();
    }
}

/// <summary>Lets the small machine spin, as often as the round has it.</summary>
public sealed class WheelSlotsPlayer : SpinStep
{
    public required WheelSlotsMachine Small { get; init; }

    public required WheelSpinPlayer Spin { get; init; }

    public required SpinStep Pay { get; init; }

    /// <summary>Opens and closes what is before the small machine, where something is.</summary>
    public DoorController? Door { get; init; }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        var proxy = BonusGameProxy.Instance;
        var round = WheelBonusGameController.Game[proxy.NowBonusGameIndex];
        if (round.Roll.Length > 0 || round.Times > 0)
            return Turn(response, hasExit: round.Roll.Length == 0);
        Small.Initialize((WheelResponse)response);
        return null;
    }

    /// <param name="hasExit">The last window is the way out, and is seen for a moment more.</param>
    IEnumerator<Wait> Turn(SlotModule_SlotsResponse response, bool hasExit)
    {
        if (Door is not null)
            yield return Wait.For(Door.Open((WheelResponse)response));
        do
        {
            Small.Spin();
            yield return Wait.For(Spin.Within(response));
            yield return Wait.For(Pay.Within(response));
        } while (Small.SpinsAgain);
        if (hasExit)
            yield return Wait.Seconds(Moment);
        if (Door is not null)
            yield return Wait.For(Door.Close((WheelResponse)response));
    }
}

/// <summary>Keeps a round waiting while a door opens or closes.</summary>
public sealed class DoorController : Component
{
    public float _duration = 0.5f,
        _openPlusSecends,
        _closePlusSecends;

    /// <summary>It begins to open, or to close.</summary>
    public readonly SceneEvent _OnOpening = new(),
        _OnClosing = new();

    /// <summary>It is open, or closed, and the round goes on.</summary>
    public readonly WheelResponseEvent _OnOpen = new(),
        _OnClose = new();

    public Routine? Open(WheelResponse response) => Run(Move(response, _OnOpening, _openPlusSecends, _OnOpen));

    public Routine? Close(WheelResponse response) => Run(Move(response, _OnClosing, _closePlusSecends, _OnClose));

    IEnumerator<Wait> Move(WheelResponse response, SceneEvent moves, float longer, WheelResponseEvent moved)
    {
        moves.Raise();
        yield return Wait.Seconds(_duration + longer);
        moved.Raise(response);
    }
}

/// <summary>Closes a round: what was shown must be what the server has paid, and from now on the player has seen it.</summary>
public sealed class WheelScorePlayer : WheelStep
{
    public readonly DoubleEvent _OnPlay = new();

    public WheelScorePlayer() => WheelState = WheelResponse.WheelState.Score;

    protected override IEnumerator<Wait> Show(WheelResponse round)
    {
        var paid = round.ResponseType switch
        {
            BackendType.Server => round.ServerTotalScore,
            BackendType.Clinet => round.TotalScore, // a developer's own target is paid as it is shown
            _ => 0,
        };
        ScoreGuard.Check(round.TotalScore, paid);
        WheelBonusGameController.Game.SingleDataIndex++;
        BonusGameProxy.Instance.Save();
        _OnPlay.Raise(paid);
        yield break;
    }
}
