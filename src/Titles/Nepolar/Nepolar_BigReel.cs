using Zelk.Sheets;

namespace SlotModule;

/// <summary>Says of the large cup when it turns freely.</summary>
public sealed class Nepolar_ReelState : SmallReelState
{
    public override void Enter(SmallReel reel, string state)
    {
        if (state == KeepSpin)
            ((Nepolar_Reel)reel).IsKeep = true;
        base.Enter(reel, state);
    }

    public override void Exit(SmallReel reel, string state)
    {
        base.Exit(reel, state);
        if (state == KeepSpin)
            ((Nepolar_Reel)reel).IsKeep = false;
    }
}

/// <summary>One cup as large as the whole window. It turns through a strip of its own, on which lies only what can fill a window.</summary>
public sealed class Nepolar_Reel : SmallReel
{
    public Nepolar_Reel() => ReelState = new Nepolar_ReelState();

    public required SlotModule_SymbolRank[] Ranks { get; init; }

    public int ReelMaxRange;

    /// <summary>The large cup has been told to stop: with <see cref="SmallReel._OrderIndex"/>.</summary>
    public readonly IntEvent _OnStartStop = new();

    /// <summary>The large cup turns freely.</summary>
    public bool IsKeep { get; set; }

    public void StopSpinOutFrame() => _OnStartStop.Raise(_OrderIndex);

    public override void StopSpin()
    {
        StopSpinOutFrame();
        base.StopSpin();
    }

    /// <summary>What lies at a place of one of its strips, and the place that comes after it.</summary>
    public static SlotModule_ReelData CallGetNextRoll(int index, int mode, int startpos, int maxrange)
    {
        var all = Nepolar_BigReelPlayer.Instance.BigReelSlotMachineParameter;
        var strips =
            RandEngineProxy.Instance.GameSlotType == SlotType.MainGame
                ? all.SlotModule_MainGame_ReelRankInfos
                : all.SlotModule_FreeGame_ReelRankInfos;
        return RandEngineProxy.Instance.CallGetNextRoll(index, mode, startpos, maxrange, strips);
    }

    /// <summary>The next symbol of the strip comes in.</summary>
    public void ChangeBigRank()
    {
        (ReelStartPos, var rank) = CallGetNextRoll(ReelIndex, ReelMode, ReelStartPos, ReelMaxRange);
        Enter(NumberOf(rank));
    }

    /// <summary>Lies still as a small cup does, and will stop on the same.</summary>
    public void Lay(SlotModule_Reel small)
    {
        Initialize(NumberOf(small.FrontSymbols[0].Rank));
        WindoiwTopSymbol = NumberOf(small.WindoiwTopSymbol.Rank);
        FinalSymbols = [NumberOf(small.FinalSymbols.FirstOrDefault().Rank)];
    }

    int NumberOf(SlotModule_SymbolRank rank) => Math.Max(0, Array.IndexOf(Ranks, rank));

    public override void TurnSymbol() => ChangeBigRank();
}

/// <summary>
/// Lays the large cup over the nine small ones while they turn, and breaks it into them when it has stopped.
/// </summary>
public sealed class Nepolar_BigReelPlayer : SpinStepSingleton<Nepolar_BigReelPlayer>
{
    /// <summary>In cells a second.</summary>
    public float _SpinSpeed;

    public required float _LoopDuration,
        _SpinStopAfterDuration;

    public readonly SceneEvent _BigReelStartSpin = new(),
        _BigReelStopSpin = new();

    /// <summary>The small cups turn by themselves.</summary>
    public readonly SceneEvent _NoKindOfKindParty = new();

    bool _isStopped;

    /// <summary>The large cup's strips, for the main game and for all others.</summary>
    public required SlotModule_SlotsMachineParameter BigReelSlotMachineParameter { get; init; }

    public required Nepolar_Reel BigSlotModule_Reel { get; init; }

    /// <summary>The reel that it stands for.</summary>
    public required SlotModule_Reel OriginalSlotModule_Reel { get; init; }

    /// <summary>The large reel's party is on, and has been announced.</summary>
    static bool IsItsTurn =>
        Nepolar_SpDataParameter.Instance.MultiKindOfKindParty && !Nepolar_SpecialPlayCheck.Instance.CanStartMultiKindOfKindTip;

    public static Nepolar_BigReelPlayer Build(SlotParts parts)
    {
        var looks = parts.Machine.SlotModule_SymbolIdentities;
        var ranks = RandEngineProxy.ServerSymbolRank(parts.Sheet);
        var window = parts.Machine.SlotModule_Reels[0].Owner.Parent!;
        var cover = window.Child("Large cup").Fill();
        cover.Draw(NepolarTheme.LargeCup(parts.IsFreeGame));
        var reel = cover
            .Child("Reel")
            .Fill(20, 20, 20, 20)
            .Add(
                new Nepolar_Reel
                {
                    Ranks = ranks,
                    Face = number => looks[ranks[number]].BigSprite,
                    Faces = ranks.Length,
                }
            );
        cover.Active = false;
        var player = window.Add(
            new Nepolar_BigReelPlayer
            {
                BigReelSlotMachineParameter = new()
                {
                    SymbolIdentities = looks,
                    SlotModule_MainGame_ReelRankInfos = StripOf(NepolarSheet.LargeStrip),
                    SlotModule_FreeGame_ReelRankInfos = StripOf(NepolarSheet.FreeLargeStrip),
                },
                BigSlotModule_Reel = reel,
                OriginalSlotModule_Reel = parts.Machine.SlotModule_Reels[0],
                _SpinSpeed = 6,
                _LoopDuration = 1.3f,
                _SpinStopAfterDuration = 0.5f,
            }
        );
        player._NoKindOfKindParty.To(cover, static c => c.Active = false);
        if (DeveloperTools.AreOn)
            parts
                .Scene.Child("Tests")
                .Add(
                    new ToolPage
                    {
                        Title = "tools.tests",
                        Fill = page =>
                            page.Button("Stop the large cup", Tone.Indigo, 0, 80, 300, 52, 18).OnClick.To(player, static p => p.Stop()),
                    }
                );
        return player;

        SlotModule_ReelRankInfo[] StripOf(string letters) =>
            [new(new SlotModule_ReelRankMode([.. letters.Select(letter => ranks[parts.Sheet.NumberOf(letter) - 1])]))];
    }

    /// <summary>The large cup has turned long enough.</summary>
    public void Stop() => _isStopped = true;

    /// <summary>Says so when it is not the large cup's turn.</summary>
    public void CheckKindOfKindPlay()
    {
        if (!IsItsTurn)
            _NoKindOfKindParty.Raise();
    }

    /// <summary>Begins where the small reel is.</summary>
    public void InitReelParameter()
    {
        var (big, small) = (BigSlotModule_Reel, OriginalSlotModule_Reel);
        (big.ReelIndex, big.ReelMode, big.ReelStartPos) = (small.ReelIndex, small.ReelMode, small.ReelStartPos);
        big.Lay(small);
    }

    protected override bool IsAlone => true;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        CheckKindOfKindPlay();
        return _StartSpin();
    }

    /// <summary>The next party begins anywhere.</summary>
    public void ClearData()
    {
        var reel = BigSlotModule_Reel;
        (reel.ReelIndex, reel.ReelMode, reel.ReelStartPos, reel.ReelMaxRange) = (0, 0, 0, 0);
    }

    /// <summary>Lets it turn, where it is its turn.</summary>
    public IEnumerator<Wait>? _StartSpin() => IsItsTurn ? Turn() : null;

    IEnumerator<Wait> Turn()
    {
        var cover = BigSlotModule_Reel.Owner.Parent!;
        (cover.Active, _isStopped) = (true, false);
        InitReelParameter();
        _BigReelStartSpin.Raise();
        BigSlotModule_Reel.Pace = _SpinSpeed;
        BigSlotModule_Reel.StartSpin();
        var end = Clock.Now + _LoopDuration;
        yield return Wait.Until(() => _isStopped || Machine.Skip || Clock.Now >= end);
        foreach (var reel in Machine.SlotModule_Reels)
            reel.StopSpin();
        BigSlotModule_Reel.StopSpin();
        yield return Wait.Until(() =>
            !BigSlotModule_Reel.IsSpin && Array.TrueForAll(Machine.SlotModule_Reels, static reel => !reel.IsSpin)
        );
        yield return Wait.Seconds(_SpinStopAfterDuration);
        cover.Active = false;
        ClearData();
        _BigReelStopSpin.Raise();
    }
}
