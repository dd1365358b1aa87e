using SlotModule;
using static SlotsResponse.ProcessState;

public sealed class WheelResponseEvent : SceneEvent<WheelResponse>;

/// <summary>Takes the next round from what is kept of the bonus game.</summary>
public sealed class WheelBackend : Component
{
    /// <summary>What the round has won by the server's word.</summary>
    public double ServerScore { get; private set; }

    /// <summary>Where the light stops: by the server's word, or, where it isn't asked, as it is set; below 0 chance says it.</summary>
    public int _TargetIndex = -1;

    public void Request(WheelResponse response, MaryParameter wheel, BackendType source)
    {
        var player = PlayerProxy.Instance;
        (response.TotalScore, response.CurrentScore, response.ResponseType) = (0, 0, source);
        (response.BetLevel, response.SubBetLevel) = (player.BetLevel, player.ChildBetLevel);
        var told = SetBonusSlotWheelRank(wheel);
        if (source == BackendType.Server)
            _TargetIndex = told;
        else
            ServerScore = 0;
        GenerateWindowWheelGrid(response, wheel);
        response.ServerTotalScore = ServerScore;
    }

    /// <summary>Where the light stops in the next round; -1 for a title without such a game.</summary>
    public int SetBonusSlotWheelRank(MaryParameter wheel)
    {
        ServerScore = 0;
        if (BonusGameProxy.Instance.Lamps(wheel.GameId) is null)
            return -1;
        var round = BonusGameProxy.Instance.NextRound(wheel.GameId);
        ServerScore = round.Win;
        return wheel.TargetOf(round.Lamp);
    }

    public WheelResponse GenerateWindowWheelGrid(WheelResponse response, MaryParameter wheel)
    {
        response.WindowTargetIndex = wheel.Settled(_TargetIndex);
        return response;
    }
}

/// <summary>The ring of lamps: asks for each round of it.</summary>
public sealed class WheelMachine : MonoSingleton<WheelMachine>
{
    public required MaryParameter MaryParameter { get; init; }

    public required WheelBackend Backend { get; init; }

    /// <summary>For developers: whether the light stops where the server has said, or where the backend has it.</summary>
    public BackendType _BackendType;

    public readonly WheelResponseEvent _OnSpin = new();

    /// <summary>The ring is ready for a round, and the round is over.</summary>
    public readonly WheelResponseEvent _OnPass = new(),
        _OnStop = new();

    public BetIconPosition[] RankPrizePosition => MaryParameter.RankPrizeIconPosition;

    public WheelSymbolIdentity[] SymbolIdentity => MaryParameter.SymbolIdentities;

    public WheelIndexAndPosition[] IndexAndPositions => MaryParameter.IndexAndPosition;

    public LinkPrizePosition[] LinkPrizePositions => MaryParameter.LinkPrizeIconPosition;

    public void Spin(WheelResponse response)
    {
        Backend.Request(response, MaryParameter, _BackendType);
        Response(response);
    }

    public void Initialize(WheelResponse response) => _OnPass.Raise(response);

    public void Stop(WheelResponse response) => _OnStop.Raise(response);

    /// <summary>The round is known, and all its steps are to be done.</summary>
    public void Response(WheelResponse response)
    {
        response.WheelStates = MaryParameter.WheelState;
        _OnSpin.Raise(response);
    }
}

/// <summary>Gives the small machine its windows: those that the server has told, or the pieces of what a lucky lamp pays.</summary>
public sealed class WheelSlotsMachineBackend : Component
{
    /// <summary>What a window of one cell can pay, in whole bets; the last one is the way out.</summary>
    public static readonly PayTableParameter Pieces = new()
    {
        LinePrizes =
        [
            new(SlotModule_SymbolRank.King, 1, 20),
            new(SlotModule_SymbolRank.Queen, 1, 10),
            new(SlotModule_SymbolRank.Jack, 1, 5),
            new(SlotModule_SymbolRank.Exit, 1, -1),
        ],
    };

    /// <summary>Kept beside the stored round: whoever comes back sees the whole of it. -1 between two rounds.</summary>
    float _left = -1;

    public required MaryParameter MaryParameter { get; init; }

    /// <summary>For each reel its strip, which is its own where nothing is said, and where that is cut; chance settles what is below 0.</summary>
    public int[] _Types = [],
        _Indices = [];

    /// <summary>With the window, what it pays and whether another one follows.</summary>
    public void Request(Action<SlotModule_SymbolAndAttachementRank[], double, bool> handler)
    {
        var (window, prize, again) = SetBonusSlotReelRank();
        handler(window, prize, again);
    }

    /// <summary>The next window of the round that is shown.</summary>
    public (SlotModule_SymbolAndAttachementRank[] Window, double Prize, bool Again) SetBonusSlotReelRank()
    {
        var proxy = BonusGameProxy.Instance;
        var round = proxy.Lamps(MaryParameter.GameId)![proxy.NowBonusGameIndex];
        if (round.Roll.Length > 0)
            return (TransFormToSymbolRank(round.Roll), round.RollWin, false);

        if (_left < 0)
            _left = round.Times;
        var fitting = Array.FindAll(Pieces.LinePrizes, piece => piece.Prize > 0 && piece.Prize <= _left);
        var shown = fitting.Length > 0 ? World.Chance.Pick(fitting) : Pieces.LinePrizes[^1];
        _left = shown.Prize > 0 ? _left - (float)shown.Prize : -1;
        return ([new(shown.SymbolRank)], round.RollWin / Math.Max(1, round.Times) * Math.Max(0, shown.Prize), shown.Prize > 0);
    }

    public SlotModule_SymbolAndAttachementRank[] TransFormToSymbolRank(string[] keys) =>
        [.. keys.Select(key => new SlotModule_SymbolAndAttachementRank(MaryParameter.SmallRanks[int.Parse(key)]))];

    /// <summary>Lays a window on strips that chance has cut.</summary>
    public SlotsResponse GenerateWindowSymbolRanksFromReelRanks(SlotsResponse response, SlotModule_SymbolAndAttachementRank[] window)
    {
        var machine = SlotsMachine.Instance;
        response.WindowSymbolAndAttachementRanks = window;
        response.ReelRanks =
        [
            .. window
                .Chunk(machine.ReelSymbolCount)
                .Select(
                    (cells, reel) =>
                    {
                        var strip = SlotsMachineBackend.StripOf(
                            reel < _Types.Length ? SlotsMachineBackend.Settled(_Types, reel, machine.ReelRanks.Length) : reel
                        );
                        var place = SlotsMachineBackend.Settled(_Indices, reel, strip.SymbolAndAttachementRanks.Length);
                        return SlotsMachineBackend.Cut(strip, place, cells);
                    }
                ),
        ];
        return response;
    }
}

/// <summary>The small machine in the ring.</summary>
public sealed class WheelSlotsMachine : SlotsMachine
{
    public required WheelSlotsMachineBackend _BonusSlotsBackend { get; init; }

    /// <summary>The round has a window.</summary>
    public readonly WheelResponseEvent _OnWheelSlotsSpin = new();

    /// <summary>The round goes on without one.</summary>
    public readonly WheelResponseEvent _OnWheelPass = new();

    /// <summary>The machine spins once more in this round.</summary>
    public bool SpinsAgain { get; private set; }

    public void Initialize(WheelResponse response) => _OnWheelPass.Raise(response);

    /// <summary>Its spins are free, or there are none.</summary>
    public void Spin()
    {
        if (FreeSpin)
            _BonusSlotsBackend.Request(Response);
    }

    /// <summary>Gives the round its next window.</summary>
    public void Response(SlotModule_SymbolAndAttachementRank[] window, double prize, bool again)
    {
        SpinsAgain = again;
        var round = GameProxy.Instance.WheelResponse!;
        _BonusSlotsBackend.GenerateWindowSymbolRanksFromReelRanks(round, window);
        round.SlotStates = SlotsResponse.ProcessState.Spin | (Sheet.Lines.Length > 0 ? LinePayResults : Win);
        round.LinePayResults = prize > 0 && Sheet.Lines.Length > 0 ? [LineOf(window, prize)] : [];
        _OnWheelSlotsSpin.Raise(round);
    }

    /// <summary>Equal symbols from the left.</summary>
    static SlotModule_LinePayResult LineOf(SlotModule_SymbolAndAttachementRank[] window, double prize)
    {
        int[] cells = [.. window.Index().TakeWhile(cell => (cell.Item.Rank & window[0].Rank) != 0).Select(static cell => cell.Index)];
        return new()
        {
            Rank = window[0].Rank,
            Position = cells,
            LineCountType = cells.Length,
            LineSymbolRanks = [.. cells.Select(cell => window[cell].Rank)],
            Prize = prize,
        };
    }
}

/// <summary>Plays the rounds that are left one after the other.</summary>
public sealed class WheelBonusGameController : Component
{
    public float _addTimesDuration = 1.2f;

    public required MaryParameter MaryParameter { get; init; }

    /// <summary>With the rounds that have come.</summary>
    public readonly FloatEvent _OnAddTimes = new();

    public readonly WheelResponseEvent _OnWheelRun = new();

    /// <summary>With what the whole game has won.</summary>
    public readonly WheelResponseEvent _OnFinish = new();

    /// <summary>How many rounds a spin has brought, for whoever counts them from it.</summary>
    public static int GetWheelGameTimes(SlotsResponse slotsResponse) => slotsResponse.TakeGames(SlotModule_FeatureGameResult.BonusGame);

    public static LampBonusGameData Game => BonusGameProxy.Instance.Lamps(SlotsMachine.Instance.GameId)!;

    public void Initialize() => Run(Begin());

    public void Next() => Play(GameProxy.Instance.WheelResponse!);

    public void Play(WheelResponse response)
    {
        var game = GameProxy.Instance;
        if (game.WheelCurrentCount > 0)
        {
            game.WheelCurrentCount--;
            _OnWheelRun.Raise(response);
            return;
        }

        response.TotalScore = Game.bgWin;
        _OnFinish.Raise(response);
    }

    /// <summary>For developers: plays a round that no spin has brought, in place of those that are left.</summary>
    public void TestSpin() => PlaySample(1);

    /// <summary>Plays ten free games that no spin has brought.</summary>
    public void FreeSpin10() => PlaySample(10);

    void PlaySample(int rounds)
    {
        var (game, bet) = (GameProxy.Instance, GameProxy.Instance.WheelResponse!.Bet);
        BonusGameProxy.Instance.CreateWenkiroBonusGameFakeData(bet, rounds);
        game.WheelTotalCount = game.WheelCurrentCount = rounds;
        _OnAddTimes.Raise(rounds);
        Play(game.WheelResponse = new() { Bet = bet });
    }

    /// <summary>Takes over what a lamp has added.</summary>
    public void AddTimes(WheelResponse response)
    {
        var (game, more) = (GameProxy.Instance, response.ExtraRoundTimes);
        response.ExtraRoundTimes = 0;
        game.WheelTotalCount += more;
        game.WheelCurrentCount += more;
        _OnAddTimes.Raise(more);
    }

    IEnumerator<Wait> Begin()
    {
        var (game, rounds) = (GameProxy.Instance, Game);
        var later = Enumerable.Range(rounds.SingleDataIndex, rounds.Left).Sum(index => MaryParameter.RoundsOf(rounds[index].Lamp));
        (game.WheelTotalCount, game.WheelCurrentCount) = (rounds.Count - later, rounds.Left - later);
        game.WheelResponse = new() { Bet = game.SlotModule_Response?.Bet ?? 0, WheelStates = WheelResponse.WheelState.None };
        _OnAddTimes.Raise(game.WheelCurrentCount);
        yield return Wait.Seconds(_addTimesDuration);
        Play(game.WheelResponse);
    }
}
