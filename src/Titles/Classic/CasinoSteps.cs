using SlotModule;

/// <summary>
/// Strikes every winning symbol once, all at the same time. What they pay is counted by the step after it; only whoever hurries has seen
/// all of it here.
/// </summary>
public sealed class CasinoPayResultsPlayer : ClassicLineStep
{
    /// <summary>What a win sounds like that is worth so many bets.</summary>
    public readonly record struct AudioWithPrize(double WinPrizeTimes, AudioClip AudioClip);

    /// <summary>Heard below the first gate.</summary>
    public required AudioClip _defaultAudioClip { get; init; }

    /// <summary>By how many bets the whole spin has won; the gates rise.</summary>
    public required AudioWithPrize[] _audios { get; init; }

    public readonly AudioClipEvent _OnAudio = new();

    /// <summary>Adds the cells that win, those of scatters first. One that wins twice stands there twice.</summary>
    public static void SetSymbolsList(ScatterPayResult[] scatterPayResults, List<int> symbolsList, LinePayResult[] linePayResults)
    {
        symbolsList.AddRange(scatterPayResults.SelectMany(static result => result.ScatterSymbolIndices));
        symbolsList.AddRange(linePayResults.SelectMany(static result => result.PayLine.Indices));
    }

    protected override IEnumerator<Wait>? Pay(SlotModule_SlotsResponse response) =>
        CasinoWinPlayer.WinsOf(response) is { Length: > 0 } wins ? StrikeAll(wins) : null;

    IEnumerator<Wait> StrikeAll(SlotModule_LinePayResult[] wins)
    {
        var (prize, times) = (wins.Sum(static win => win.Prize), ((SlotsResponse)Response).ServerTotalScore / Response.Bet);
        List<int> cells = [];
        SetSymbolsList(((SlotsResponse)Response).ScatterPayResults, cells, [.. Response.LinePayResults.Select(LinePayResult.Of)]);
        Strike(cells.Distinct());
        // Scatters have been heard when they landed.
        if (Response.LinePayResults.Length > 0)
            _OnAudio.Raise(_audios.TakeWhile(audio => audio.WinPrizeTimes <= times).LastOrDefault().AudioClip ?? _defaultAudioClip);
        yield return Wait.Until(() => Effects.AreOver || IsSkipped);
        if (!IsSkipped)
            yield break;
        Response.CurrentScore += prize;
        (Response as SlotsResponse)?.RemoveState(SlotsResponse.ProcessState.Win);
        yield return Wait.For(ShowAll(Response.LinePayResults));
        SetOffLines();
        Show.Clear();
    }
}

/// <summary>
/// Lets all that has won dance, and meanwhile frames what it is made of: what the scatters pay, and then line by line.
/// </summary>
public sealed class CasinoWinPlayer : ClassicLineStep
{
    /// <summary>What a win sounds like that is worth so many bets.</summary>
    public readonly record struct AudioWithBet(double WinPrizeTimes, AudioClip AudioClip);

    const float Alone = 0.9f,
        AfterIt = 0.5f;

    /// <summary>Holds the dance, below the frames.</summary>
    public required SceneObject _effectRoot
    {
        get => Effects.Root!;
        init => Effects.Root = value;
    }

    /// <summary>The dancers are so much larger than their cells, and stand so far from them.</summary>
    public Vector2 _effectSize;

    public Vector3 _effectPos;

    /// <summary>Lies around what is shown by itself; without it, that dances once more.</summary>
    public string _frame = "";

    /// <summary>By how many bets the win is worth; below the first gate nothing is heard.</summary>
    public AudioWithBet[] _audioWithBet = [];

    /// <summary>With null where nothing is heard.</summary>
    public readonly AudioClipEvent _gettingPrizeAudio = new();

    /// <summary>With what the scatters, or a line, pay that are being shown.</summary>
    public DoubleEvent _gettingPrize => _OnPlayerPrize;

    /// <summary>For whoever hurries: with what the bar begins with before it counts all of it.</summary>
    public DoubleEvent _settingSkipPrize => _OnClearScoreValue;

    /// <summary>Nothing dances any more.</summary>
    public readonly SlotsResponseEvent _stopPreparing = new();

    readonly CellEffects _frames = new();

    /// <summary>The scatters that pay, and then all lines.</summary>
    public static SlotModule_LinePayResult[] WinsOf(SlotModule_SlotsResponse response) =>
        [.. ScattersOf(response), .. response.LinePayResults];

    /// <summary>The scatters that pay, as wins that lie on no line.</summary>
    public static SlotModule_LinePayResult[] ScattersOf(SlotModule_SlotsResponse response) =>
        [
            .. ((SlotsResponse)response).ScatterPayResults.Select(static result => new SlotModule_LinePayResult
            {
                LineIndex = -1,
                Position = result.ScatterSymbolIndices,
                LineCountType = result.PayPrize.Count,
                Prize = result.PayPrize.Prize,
            }),
        ];

    /// <summary>All cells that win; one of them may do so more than once.</summary>
    public static int[] CollectWinIdices(SlotModule_LinePayResult[] wins) => [.. wins.SelectMany(static win => win.Position)];

    public void PlayAudio(double bet, double winPrize) =>
        _gettingPrizeAudio.Raise(_audioWithBet.TakeWhile(audio => audio.WinPrizeTimes <= winPrize / bet).LastOrDefault().AudioClip);

    protected override IEnumerator<Wait>? Pay(SlotModule_SlotsResponse response) =>
        WinsOf(response) is { Length: > 0 } wins ? Present(wins) : null;

    IEnumerator<Wait> Present(SlotModule_LinePayResult[] wins)
    {
        var (lines, scatters) = (Response.LinePayResults, wins.Length - Response.LinePayResults.Length);
        int[] cells = [.. CollectWinIdices(wins).Distinct().Order()];
        var prize = wins.Sum(static win => win.Prize);
        Response.CurrentScore += prize;
        if (lines.Length > 0)
            PlayAudio(Response.Bet, prize);
        var index = 0;
        for (; index < wins.Length && !IsSkipped; index++)
        {
            _frames.EndAll();
            if (index < scatters)
                ShowNext(wins, index);
            else
                ShowNext(lines, index - scatters);
            // Whoever hurries sees what is left at once, and the last one for a moment.
            var (begin, time, rest) = (Clock.Now, TimeOf(wins.Length, Alone), index + 1 < wins.Length ? 0 : Moment);
            yield return Wait.Until(() =>
            {
                if (Effects.AreOver)
                    Dance(cells);
                return Clock.Now >= begin + (IsSkipped ? Math.Min(rest, time) : time);
            });
        }

        Effects.EndAll();
        _frames.EndAll();
        if (index < wins.Length)
            yield return Wait.For(ShowAll(lines));
        _frames.EndAll();
        SetOffLines();
        Show.Clear();
        _stopPreparing.Raise((SlotsResponse)Response);
        yield return Pause(AfterIt);
    }

    void Dance(int[] cells)
    {
        foreach (var cell in cells)
            PlayEffect(isWinEffect: true, 0, cell);
    }

    protected override void Draw(SlotModule_LinePayResult win)
    {
        SetOnLines([win]);
        Show.Add(win.Position, areFramed: false);
        _frames.Root = Show.EffectRoot;
        foreach (var cell in win.Position.Except(_frames.Running.Select(static frame => frame.Zorder)).ToArray())
            PlayEffect(isWinEffect: false, win.LineCountType, cell);
    }

    /// <summary>Lets a symbol dance, or puts a frame around it.</summary>
    /// <param name="symbolCount">How many have won together.</param>
    public Effect? PlayEffect(bool isWinEffect, int symbolCount, int cell)
    {
        var (symbol, effects) = (Machine.SymbolAt(cell), isWinEffect ? Effects : _frames);
        if (
            symbol.Identity is not { } identity
            || effects.Take(isWinEffect || _frame.Length == 0 ? identity.WinEffectName : _frame, symbol.Owner, identity.Sprite)
                is not { } effect
        )
            return null;
        symbol.Black = false;
        effect.Owner.Size += _effectSize;
        effect.Owner.Position += _effectPos;
        (effect as AnimationEffect)?.Animator.Set("WinCount", symbolCount);
        effects.Play(effect, cell, _effectDelayTime);
        return effect;
    }
}
