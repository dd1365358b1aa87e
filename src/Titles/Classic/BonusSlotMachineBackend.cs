using SlotModule;

/// <summary>
/// Tells an older title's server what the player picks in a bonus game, or before it, and reads what that was.
/// </summary>
public sealed class BonusSlotMachineBackend : SlotsMachineBackend
{
    /// <summary>For each reel of a window without a server: its strip, and where that is cut; chance settles what isn't there.</summary>
    public int[] _Types = [],
        _Indices = [];

    /// <summary>For a phase of lucky time: with what the game has won.</summary>
    public readonly FloatEvent _LuckyTimeTotalWin = new();

    static BonusGameNewProxy Games => BonusGameNewProxy.Instance;

    public override void Choose(int choice, Action done) => _PlaySelect(choice, static reply => reply, _ => done());

    public override void GetSpinAPI(
        SlotModule_BonusResponse bonus,
        Action<SlotModule_BonusResponse> done,
        Func<double, Dictionary<string, object?>?>? callDll = null
    )
    {
        if (Games._BackendType == BackendType.Clinet)
            RequestSelectTmp(bonus, done);
        else
            RequestSelect(bonus, done);
    }

    /// <summary>Asks what lies at <see cref="ServerSlotsMachineBackend.selectItem"/>. What was told ends with that pick.</summary>
    public void RequestSelect(SlotModule_BonusResponse bonus, Action<SlotModule_BonusResponse> done) =>
        _PlaySelect(
            selectItem,
            reply =>
            {
                Games.ShowLast();
                // Where nobody says whether another pick follows, the rules of the game do.
                return Read(bonus, reply.Map("bg").Int("next", 1) == 1);
            },
            done
        );

    /// <summary>Takes a pick in a game that needs no server: all its picks lie ready.</summary>
    public void RequestSelectTmp(SlotModule_BonusResponse bonus, Action<SlotModule_BonusResponse> done) => done(_PlaySelectTmp(bonus));

    /// <summary>The pick that is shown now.</summary>
    public SlotModule_BonusResponse _PlaySelectTmp(SlotModule_BonusResponse bonus)
    {
        Games.SetBonusServerDataTmp();
        var picks = Games.GetBonusGameData<ClickSelectBonusGameData>();
        return Read(bonus, picks.nowGameIndex + 1 < picks.data.Length);
    }

    /// <summary>A window that chance cuts from the machine's strips. Nobody is asked for it, and it pays nothing.</summary>
    public override void Request(SlotsRequest request, Action<SlotModule_SlotsResponse> done) =>
        done(GenerateWindowSymbolRanksFromReelRanks((SlotsResponse)Begin(request, BackendType.Clinet)));

    public SlotsResponse GenerateWindowSymbolRanksFromReelRanks(SlotsResponse response)
    {
        var machine = SlotsMachine.Instance;
        response.ReelRanks =
        [
            .. Enumerable
                .Range(0, machine.ReelCount)
                .Select(reel =>
                {
                    var strip = StripOf(Settled(_Types, reel, machine.ReelRanks.Length));
                    return Cut(strip, Settled(_Indices, reel, strip.SymbolAndAttachementRanks.Length), []);
                }),
        ];
        response.WindowSymbolAndAttachementRanks =
        [
            .. response.ReelRanks.SelectMany(reel => reel.SymbolAndAttachementRanks.Take(machine.ReelSymbolCount)),
        ];
        return response;
    }

    protected override void TellWin(double win) => _LuckyTimeTotalWin.Raise((float)win);

    SlotModule_BonusResponse Read(SlotModule_BonusResponse bonus, bool hasNext)
    {
        var picks = Games.GetBonusGameData<ClickSelectBonusGameData>();
        var pick = picks.data[picks.nowGameIndex];
        bonus.BonusChooseData = new()
        {
            Id = selectItem,
            Result = pick.result,
            Win = pick.win + pick.jpwin + pick.endWin,
            TotalWin = picks.bgWin,
            Next = hasNext ? 1 : 0,
            Exit = hasNext ? 0 : 1,
            RemainId = [],
            RemainWin = [],
            ItemCollect = [],
            sp = [],
        };
        return bonus;
    }

    /// <param name="select">The place of the pick.</param>
    public void _PlaySelect<T>(int select, Func<Dictionary<string, object?>, T> read, Action<T> done)
        where T : class =>
        Ask(
            "game.spin",
            new(Body(PlayerProxy.Instance.BetLevel)) { ["select"] = select },
            reply =>
            {
                KeepBonusGame(reply);
                ServerScore = reply.Amount("totalWin");
                if (GameProxy.Instance.SlotModule_Response is SlotsResponse spin)
                    spin.ServerTotalScore = ServerScore;
                if (reply.Has("bg") && Achievements(reply) is { Count: > 0 } reached)
                {
                    NotificationInfos.AddRange(reached);
                    NotificationProxy.Instance.Enqueue([.. reached]);
                }

                var told = read(reply);
                Tell(reply);
                return told;
            },
            told =>
            {
                done(told);
                _OnSetDisconnectedInfo.Raise(SlotsMachine.Instance.GameId, ServerScore);
            },
            _APIError
        );
}
