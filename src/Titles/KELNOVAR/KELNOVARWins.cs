namespace SlotModule;

public sealed class KELNOVARFeatureGamePlayer : FeatureGamePlayer
{
    /// <summary>What free games add is only seen: a further round is played later, and more games have flown to the others already.</summary>
    protected override IEnumerator<Wait> Announce(SlotModule_SlotsResponse response, SlotModule_FeatureGameResult result) =>
        result.FeatureID == KELNOVARFreeGameAddPlayer.Hit || result.FeatureID == (int)RandEngineProxy.Instance.GameSlotType
            ? Move(result.Position, _costumEffectName)
            : base.Announce(response, result);
}

public sealed class KELNOVARFreeGameController : FreeGameController
{
    /// <summary>For developers: fifty games that no spin has brought.</summary>
    public void FreeSpin50() => PlaySample(50);
}

/// <summary>Shows all wins of a game together; the harder it hits, the longer it is heard. A window that wins as a whole moves as a whole.</summary>
public sealed class KELNOVARWinPlayer : WinPlayer
{
    /// <summary>For a whole window in which gloves stand in for others.</summary>
    public AudioClip? _MixedKindAudioClip { get; init; }

    public KELNOVARWinPlayer() => _OnAudio.Add(static clip => Debug.LogFormat("Play : {0}", clip.Name));

    protected override bool Shows(SlotModule_SlotsResponse response) => response.KindOfKindResult.IsWon || base.Shows(response);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (response.KindOfKindResult.IsWon)
            ShowAllPlate();
        return base.Steps(response);
    }

    /// <summary>Each rule lets one sound be heard; where it finds none, that of any win.</summary>
    protected override AudioClip[] ClipsOf(SlotModule_SlotsResponse response)
    {
        var isWhole = response.KindOfKindResult.IsWon;
        var bells = isWhole ? [] : BellsOf(response);
        List<AudioClip?> clips = [];
        if (_WinPlayType.HasFlag(WinPlayType.SortDescend))
            clips.Add(isWhole ? OfWindow() : OfSymbol(response.LinePayResults, bells));
        if (_WinPlayType.HasFlag(WinPlayType.WinBet))
            clips.Add(OfSize(response.CurrentScore / response.Bet, bells.Length > 0));
        if (_WinPlayType.HasFlag(WinPlayType.LineType))
            clips.Add(Sounds.OfLength(CheckPrizeMaxCount(response.LinePayResults, isWhole ? [] : response.FeatureGameResult)));
        return [.. clips.Select(clip => clip ?? Sounds._DefaultClip).OfType<AudioClip>()];
    }

    /// <summary>The bells that may speak for a win.</summary>
    SlotModule_FeatureGameResult[] BellsOf(SlotModule_SlotsResponse response) =>
        Array.FindAll(response.FeatureGameResult, result =>
            _SortDescends._addScatterOrderByDescend
            && result.LineSymbolRanks is [var first, ..] ranks
            && (first & ScatterSymbolRank) != 0
            && ranks.Length >= _SortDescends._theSmallestPrizeCount
        );

    AudioClip? OfWindow()
    {
        var window = Machine.SlotModule_GetWindowSymbols();
        return Array.TrueForAll(window, symbol => symbol.Rank == window[0].Rank) ? Sounds.OfRank(window[0].Rank) : _MixedKindAudioClip;
    }

    /// <summary>By rank, lines speak before bells; by prize, bells before lines, if they have a sound.</summary>
    AudioClip? OfSymbol(SlotModule_LinePayResult[] all, SlotModule_FeatureGameResult[] bells)
    {
        AudioClip? clip = null;
        var lines = Array.FindAll(all, line => line.LineSymbolRanks.Length >= _SortDescends._theSmallestPrizeCount);
        if (_SortDescends._DescendType.HasFlag(DescendType.Rank))
        {
            if (bells.Length > 0)
                clip = Sounds.OfRank(bells[0].LineSymbolRanks[0]);
            if (lines.Length > 0)
                clip = Sounds.OfRank(lines.MaxBy(static line => line.Rank).Rank);
        }

        if (!_SortDescends._DescendType.HasFlag(DescendType.Prize))
            return clip;
        if (lines.Length > 0)
            clip = Sounds.OfRank(lines.MaxBy(static line => line.Prize).Rank);
        return bells.Length > 0 ? Sounds.OfRank(bells.MaxBy(static result => result.Prize).LineSymbolRanks[0]) ?? clip : clip;
    }

    /// <summary>Where bells may speak, a win with them sounds like one of the second size, whatever it pays.</summary>
    AudioClip? OfSize(double bets, bool hasBells)
    {
        WinBetAudioClipPair[] reached = [.. Sounds._WinBetAudios.TakeWhile(size => bets >= size.BetGate)];
        return hasBells && reached.Length > 0 && Sounds._WinBetAudios.Length > 1
            ? Sounds._WinBetAudios[1].AudioClip
            : reached.LastOrDefault().AudioClip;
    }
}

/// <summary>Shows one line after the other, blow by blow.</summary>
public sealed class KELNOVARLinePayResultsPlayer : LinePayResultsPlayer
{
    protected override void CountAll() => CountRest();
}

/// <summary>A large win is counted to a roll of drums, with a blow at its end.</summary>
public sealed class KELNOVARHighScoreEffectPlayer : HighScoreEffectPlayer
{
    float? InitialInfoDuration,
        InitialControlDuration;

    public required AudioSource ScoreAudioSource { get; init; }

    /// <summary>For the beginning, and for the end.</summary>
    public required AudioClip[] ScoreAudioClip { get; init; }

    /// <summary>The bag counts the whole win from the beginning, and takes nothing up afterwards.</summary>
    protected override DoubleCounter?[] Purses => [_CountrolChip];

    protected override void Created()
    {
        base.Created();
        _HighScoreEffect._OnCount.To(this, static (p, _) => p.ScoreAudioSource.PlayOnce(p.ScoreAudioClip[0]));
        _HighScoreEffect._OnCounted.To(this, static (p, _) =>
        {
            p._InfoChip?.Skip = true;
            p.ScoreAudioSource.Stop();
            p.ScoreAudioSource.PlayOnce(p.ScoreAudioClip[1]);
        });
        _Stop.To(this, static p =>
        {
            if (p.InitialInfoDuration is { } info)
                p._InfoChip!.Duration = info;
            if (p.InitialControlDuration is { } control)
                p._CountrolChip!.Duration = control;
        });
    }

    public override void Play(double value, bool AutoSkip)
    {
        (InitialInfoDuration, InitialControlDuration) = (_InfoChip?.Duration, _CountrolChip?.Duration);
        base.Play(value, AutoSkip);
        _InfoChip?.Duration = Level.Seconds;
        _InfoChip?.PlayAdd(value);
    }
}

/// <summary>Waits by the number of bells that the whole window will have: the more of them, the later it begins.</summary>
public sealed class KELNOVARReelListenPlayer : ReelListenPlayer
{
    /// <summary>The reels that are waited for in the game that is being played.</summary>
    public bool[] ReelListen() =>
        GameProxy.Instance.ShownResponse is { } response ? CheckReelListen(response) : new bool[SlotsMachine.Instance.SlotModule_ReelCount];

    public override bool[] CheckReelListen(SlotModule_SlotsResponse response)
    {
        var listens = new bool[SlotsMachine.Instance.SlotModule_ReelCount];
        int[] counts = RandEngineProxy.Instance.GameSlotType is SlotType.MainGame or SlotType.FreeGame
            ? response.GetCurSCRIPT_DATA_ST().scatter_count
            : [];
        foreach (var (count, rule) in counts.Zip(ListenSymbolRankList))
        {
            if (count == 0 || count < rule.AtLeastScatterCount)
                continue;
            var first = (rule.ListenContinuou ? rule.AtLeastScatterCount : count) + rule.StartReelIndex;
            var last = rule.ListenContinuou ? count + rule.StartReelIndex : listens.Length - 1;
            for (var reel = first; reel <= last && reel < listens.Length; reel++)
                listens[reel] = true;
        }

        return listens;
    }
}

/// <summary>The ring's own lamp on the reel that is waited for.</summary>
public sealed class ListenHintFramePlayer : Component
{
    static readonly Controller Flicker = new Controller()
        .State("Flicker", new Clip(0.5f, loops: true).Move(Motions.Fade(0.5f, 0.25f)).Move(Motions.Scale(1, 1.05f)))
        .State(
            "Out",
            new Clip(0.3f).Move(Motions.Fade(0.5f, 0)).Move(Motions.Scale(1, 0.7f)).At<ListenHintFrame>(0.29f, static f => f.Out())
        )
        .On(ListenHintFrame.Stop, to: "Out");

    public required SceneObject _ListenFrame { get; init; }

    /// <summary>The lamp's place for each reel.</summary>
    public required SceneObject[] _EffectPos { get; init; }

    public static ListenHintFramePlayer Build(SceneObject above, SlotModule_Reel[] reels)
    {
        var beam = above.Child("Beam").At(0, 0, 300, 700);
        var light = beam.Draw(Look.Light);
        (light.Color, light.IsLight) = (Palette.Of(0x58B0F0), true);
        beam.Add(new StateMachine { Controller = Flicker });
        beam.Add(new ListenHintFrame());
        beam.Active = false;
        return above.Add(new ListenHintFramePlayer { _ListenFrame = beam, _EffectPos = [.. reels.Select(static reel => reel.Owner)] });
    }

    public void Play(int reelindex)
    {
        // A lamp that was going out shines again.
        _ListenFrame.Active = false;
        _ListenFrame.Position = _EffectPos[reelindex].Position;
        _ListenFrame.Active = true;
    }

    public void Stop() => _ListenFrame.Get<ListenHintFrame>()!.StopEffect();
}
