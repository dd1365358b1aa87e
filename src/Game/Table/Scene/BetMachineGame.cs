using Zelk.Sheets;

namespace BetGameModule;

/// <summary>A machine's parts, as they stand before a game adds its own.</summary>
public sealed record BetMachineParts
{
    public required SoloParts Frame { get; init; }

    public required BetMachine Machine { get; init; }

    public required ServerBetGameBackend Backend { get; init; }

    public required BetRandEngineProxy Results { get; init; }

    public required BetGameSelfBetController Bets { get; init; }

    /// <summary>The places to bet on, in the sheet's order.</summary>
    public required TableSpot[] Spots { get; init; }

    /// <summary>Above the places and what lies there.</summary>
    public required SceneObject Stage { get; init; }

    /// <summary>To be called when the win has been seen, where more follows before the next round.</summary>
    public required Action<double> OnPaid { get; init; }

    /// <summary>To be called when all has been seen: the win is booked, and the next round may begin.</summary>
    public required Action<double> OnShown { get; init; }
}

/// <summary>
/// A game alone, with chips on places. Chips, limits, the same again and the play itself are there; the game shows what
/// it has brought.
/// </summary>
public abstract class BetMachineGame : SoloGame
{
    protected abstract SpotPlace[] Spots { get; }

    /// <summary>The key of the word on the button.</summary>
    protected virtual string Go => "machine.go";

    protected abstract void Build(BetMachineParts parts);

    /// <summary>More chips on their places.</summary>
    protected virtual void Put(List<BetChip> chips) => BetGameBetManager.Instance.Put(chips);

    protected sealed override void Build(SoloParts frame)
    {
        var sheet = (BetMachineSheet)Sheet;
        var rules = frame.Scene.Child("Machine").Fill();
        var (own, table) = (rules.Add(new BetGameSelfProxy()), rules.Add(new BetGameTableProxy()));
        var field = frame.Scene.Child("Field").At(0, 16, 1180, 470);
        var layout = field.Child("Layout").Fill();
        var bets = rules.Add(new BetGameSelfBetController { _BetButtonRect = layout, _IsServerBet = false,
            _initBetArea = true });
        var manager = rules.Add(new BetGameBetManager());
        var results = rules.Add(new BetRandEngineProxy());
        var levels = rules.Add(new BetBetLevelControl());
        var backend = rules.Add(new ServerBetGameBackend { RpcRequester = frame.Managers.Requester });
        var machine = rules.Add(new BetMachine { BetModuleGameParameter = new(sheet.Id,
            sheet.Spots.Length - sheet.SideBets, sheet.SideBets) });
        var spots = TableSpot.Build(layout, sheet.Spots, Spots, bets);
        var stakes = layout.Child("Stakes").Fill();
        stakes.Add(new Group { Touchable = false });
        bets._SelfTipsLayout = TableScene.StakesOf(stakes, spots, seat: 0, first: 0);

        frame.Entry.OnReply.To(reply =>
        {
            results.SetData(Enumerable.Repeat(reply.Map("betList").List<double>("bet"), Rooms.All.Length));
            (bets.TotalMaxValue, bets.GameBetPosLimit) =
                (reply.Number("gameBetLimit"), reply.List<int>("gameBetPosLimit"));
            levels.Initialized();
            table.Status = TableStatus.bet;
            bets.CheckSpecialBtn();
        });
        levels._OnBetArray.To(TableBar.ChipRow(frame.Bar, 36, 74),
            static (chips, values) => chips.SetBetCoinGroup(values));
        bets._BetChipListEvent.To(Put);
        bets._BetChipListEvent.To(frame.Sounds, static (s, _) => s.PlayCustomizedAudio("chip"));
        manager._BetChipListEvent.To(Put);

        var play = Buttons(frame, bets, manager, machine);
        machine._OutOfCoinsEvent.To(static () => WindowManager.Instance.Alert(Refusals.Text("05020a")));
        machine._BetModule_OnSpin.To(() =>
        {
            table.Status = TableStatus.show;
            own.PlayerTotalWin = frame.Win.Value = 0;
            bets.ButtonGroupActive(false);
            bets.CheckSpecialBtn();
        });
        backend._APIError.To(() =>
        {
            machine.IsSpin = false;
            play.Usable = true;
        });
        frame.IsBusy = () => machine.IsSpin || table.Status == TableStatus.show;
        Build(new BetMachineParts { Frame = frame, Machine = machine, Backend = backend, Results = results,
            Bets = bets, Spots = spots, Stage = field.Child("Stage").Fill(), OnPaid = Pay, OnShown = End });

        void Pay(double win)
        {
            if (backend.APIResult.Map("assetInfo") is { } purse) (PlayerProxy.Instance.Gold,
                PlayerProxy.Instance.Chip) = (purse.Number("gold"), purse.Number("chip"));
            own.PlayerTotalWin = win;
            if (win > 0) frame.Win.PlayUp(win);
        }

        void End(double win)
        {
            Pay(win);
            table.Status = TableStatus.bet;
            bets.ButtonGroupActive(true);
            bets.CheckSpecialBtn();
            play.Usable = true;
        }
    }

    Button Buttons(SoloParts frame, BetGameSelfBetController bets, BetGameBetManager manager, BetMachine machine)
    {
        var clear = frame.Bar.Button("table.clear", Tone.Violet, 296, 0, 112, 52, 19);
        clear.OnClick.To(manager, static m => m.ClearBet());
        bets._ClearBtnActive.To(clear, static (button, may) => button.Usable = may);
        var play = frame.Bar.Button(Go, Tone.Red, 480, 0, 230, 72, 30);
        play.Key = Key.Space;
        play.OnClick.To(() =>
        {
            machine.GameSpin();
            play.Usable = !machine.IsSpin;
        });
        return play;
    }
}
