namespace SlotModule;

public sealed class KELNOVARFeatureGamePlayer : FeatureGamePlayer;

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

    protected override bool Shows(SlotModule_SlotsResponse response) =>
        response.KindOfKindResult.IsWon ? !Machine.Skip : base.Shows(response);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (response.KindOfKindResult.IsWon && Shows(response))
            ShowAllPlate();
        return base.Steps(response);
    }

    /// <summary>Where bells may speak, a win with them sounds like one of the second size, whatever it pays.</summary>
    WinSounds OfSecondSize =>
        Sounds with
        {
            _WinBetAudios = [.. Sounds._WinBetAudios.Select(size => size with { AudioClip = Sounds._WinBetAudios[1].AudioClip })],
        };

    bool BellsSpeak(SlotModule_SlotsResponse response) =>
        _SortDescends._addScatterOrderByDescend
        && Sounds._WinBetAudios.Length > 1
        && Array.Exists(response.FeatureGameResult, result =>
            result.LineSymbolRanks is [var first, ..] ranks
            && (first & ScatterSymbolRank) != 0
            && ranks.Length >= _SortDescends._theSmallestPrizeCount
        );

    protected override AudioClip[] ClipsOf(SlotModule_SlotsResponse response)
    {
        if (!response.KindOfKindResult.IsWon)
            return (BellsSpeak(response) ? OfSecondSize : Sounds).For(response, ScatterSymbolRank);
        var window = Machine.SlotModule_GetWindowSymbols();
        AudioClip?[] clips =
        [
            Array.TrueForAll(window, symbol => symbol.Rank == window[0].Rank) ? Sounds.OfRank(window[0].Rank) : _MixedKindAudioClip,
            Sounds.OfAmount(response.CurrentScore / response.Bet),
            Sounds.OfLength(response.LongestWin),
        ];
        return [.. clips.OfType<AudioClip>()];
    }
}

/// <summary>Shows one line after the other, blow by blow.</summary>
public sealed class KELNOVARLinePayResultsPlayer : LinePayResultsPlayer;

/// <summary>A large win is counted to a roll of drums, with a blow at its end.</summary>
public sealed class KELNOVARHighScoreEffectPlayer : Component
{
    public required HighScoreEffect Effect { get; init; }

    public required AudioSource ScoreAudioSource { get; init; }

    /// <summary>For the beginning, and for the end.</summary>
    public required AudioClip[] ScoreAudioClip { get; init; }

    /// <summary>How the next win is announced.</summary>
    public BigWinEvent Level { get; set; } = new("win.big", 10, 3.5f);

    /// <summary>It has been seen.</summary>
    public readonly SceneEvent _Stop = new();

    protected override void Created()
    {
        Effect._OnCount.To(this, static (p, _) => p.ScoreAudioSource.PlayOnce(p.ScoreAudioClip[0]));
        Effect._OnCounted.To(this, static (p, _) =>
        {
            p.ScoreAudioSource.Stop();
            p.ScoreAudioSource.PlayOnce(p.ScoreAudioClip[1]);
        });
        Effect.OnEnd.To(_Stop.Raise);
    }

    /// <param name="AutoSkip">The full amount is there at once.</param>
    public void Play(double value, bool AutoSkip)
    {
        Effect.Play(value, Level, isAddControlChip: true);
        if (AutoSkip)
            Effect.Skip();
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
        var (counts, listens) = (response.GetCurSCRIPT_DATA_ST().scatter_count, new bool[SlotsMachine.Instance.SlotModule_ReelCount]);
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

    public static ListenHintFramePlayer Build(SceneObject above)
    {
        var beam = above.Child("Beam").At(0, 0, 300, 700);
        var light = beam.Draw(Look.Light);
        (light.Color, light.IsLight) = (Palette.Of(0x58B0F0), true);
        beam.Add(new StateMachine { Controller = Flicker });
        beam.Add(new ListenHintFrame());
        beam.Active = false;
        return above.Add(new ListenHintFramePlayer { _ListenFrame = beam });
    }

    public void Play(int reelindex)
    {
        // A lamp that was going out shines again.
        _ListenFrame.Active = false;
        _ListenFrame.Position = SlotsMachine.Instance.SlotModule_Reels[reelindex].Owner.Position;
        _ListenFrame.Active = true;
    }

    public void Stop() => _ListenFrame.Get<ListenHintFrame>()!.StopEffect();
}
