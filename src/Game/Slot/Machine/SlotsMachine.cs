using Zelk.Sheets;

namespace SlotModule;

/// <summary>A spin to ask for, and the places of its room and its bet.</summary>
public readonly record struct SlotsRequest(int BetLevel, int ChildBetLevel, double Bet);

/// <summary>The slot machine of a scene: its reels, its bets, and the start of every spin. Titles that are played otherwise derive their own.</summary>
public partial class SlotsMachine : MonoSingleton<SlotsMachine>
{
    public readonly record struct SlotsMachineOutFrameInfo(SlotsMachineOutFrame _SlotsMachineOutFrame);

    public readonly record struct SlotModule_classSameGameParameter(SlotModule_SameGameParameter _SameGameParameter);

    public class SlotModule_SymbolAndAttachementRankArray : SlotModule_SymbolAndAttachementRanksEvent;

    public required SlotSheet Sheet { get; init; }

    public required ServerSlotsMachineBackend Backend { get; init; }

    /// <summary>The machine knows who gives it its results.</summary>
    public readonly SceneEvent _Awake = new();

    /// <summary>Where its results come from. Whoever builds a machine that is played for chips says that it is the server.</summary>
    public BackendType _BackendType { get; set; } = BackendType.Dll;

    /// <summary>What it brings is the player's. Results that don't come from the server are won by nobody, and cost nothing.</summary>
    public bool IsPaid => _BackendType == BackendType.Server;

    public ClinetSlotMachineBackend? _ClinetBackend => Get<ClinetSlotMachineBackend>();

    public DllSlotMachineBackend? _DllBackend => Get<DllSlotMachineBackend>();

    ResultBackend? Source =>
        _BackendType switch
        {
            BackendType.Server => Backend,
            BackendType.Clinet => _ClinetBackend,
            BackendType.Dll => _DllBackend,
            _ => null,
        };

    /// <summary>The last result, as it was told.</summary>
    public REEL_DATA_ST LastResult { get; set; } = new();

    public SlotModule_Reel[] SlotModule_Reels = [];

    /// <summary>The machine's reels, for whoever builds them or gives it others.</summary>
    public SlotModule_Reel[] SlotModuleReels
    {
        get => SlotModule_Reels;
        set => SlotModule_Reels = value;
    }

    public SlotModule_SlotsMachineParameter SlotModule_SlotMachineParameter
    {
        get => field ??= SlotModule_SlotsMachineParameter.Of(Sheet);
        set
        {
            field = value;
            foreach (var symbol in SlotModule_Reels.SelectMany(static reel => reel.Symbols))
                symbol.Identities = value.SymbolIdentities;
        }
    }

    public Dictionary<SlotModule_SymbolRank, SlotModule_SymbolIdentity> SlotModule_SymbolIdentities =>
        SlotModule_SlotMachineParameter.SymbolIdentities;

    /// <summary>So many jackpot symbols win the first of the pools.</summary>
    public int SlotModule_JPMaxCount => SlotModule_SlotMachineParameter.JPMaxCount;

    /// <summary>Symbols that are drawn larger than their cells.</summary>
    public Dictionary<SlotModule_SymbolRank, SlotsMachineOutFrameInformation> gameOutFrameRankInfo { get; } = [];

    /// <summary>How large symbols are that fit into their cells, and where their attachments lie. Without it, each is as it was built.</summary>
    public Vector2? _OriginSymbolSize { get; set; }

    public Vector2? _OriginAttachePos { get; set; }

    /// <summary>What shows symbols that are drawn larger than their cells.</summary>
    public List<SlotsMachineOutFrameInfo> _SlotsMachineOutFrameInfo { get; } = [];

    /// <summary>Of the symbols in <see cref="SameGameParameter"/>, only what lies on them is seen.</summary>
    public bool IsSameGame { get; set; }

    /// <summary>The symbols of which only what lies on them is seen.</summary>
    public SlotModule_classSameGameParameter _SlotModule_SameGameParameter { get; set; } = new(new());

    public SlotModule_SameGameParameter SameGameParameter
    {
        get => _SlotModule_SameGameParameter._SameGameParameter;
        set => _SlotModule_SameGameParameter = new(value);
    }

    public SlotModule_SymbolRank[] NotDisplaySymbolRank => SameGameParameter._NotDisplaySymbolRank;

    /// <summary>Where only what lies on some symbols is seen, that is hidden together with its symbol.</summary>
    public bool AttachementSymbolTransparent { get; set; } = true;

    /// <summary>Only on machines whose symbols have values.</summary>
    public SlotModule_SymbolAttachParameter? SymbolAttachParameter { get; set; }

    /// <summary>Scripts behind this one say nothing of them.</summary>
    public int SymbolAttachDllIndex { get; set; }

    /// <summary>What the result says of the values and the prizes on its symbols, cell by cell.</summary>
    public int[] SymbolAttachGameData { get; private set; } = [];

    public double[] SymbolAttachPrizeData { get; private set; } = [];

    /// <summary>A result is there and paid for; the show begins. Machines that are to be heard as one can share it.</summary>
    public SlotModule_SlotsResponseEvent SlotModuleOnSpin
    {
        get => _SlotModule_OnSpin;
        set => _SlotModule_OnSpin = value;
    }

    protected SlotModule_SlotsResponseEvent _SlotModule_OnSpin = new();

    /// <summary>A window lies still that was not spun.</summary>
    public readonly SlotModule_SymbolAndAttachementRanksEvent _OnSymbolInitiated = new();

    /// <summary>With a window that chance has drawn.</summary>
    public readonly SlotModule_SymbolAndAttachementRankArray _SlotModule_SymbolAndAttachementRankArrayInvoke = new();

    /// <summary>The server has been asked for a spin.</summary>
    public readonly SceneEvent _OnAsked = new();

    /// <summary>With the player's credit, which is less than the bet.</summary>
    public DoubleEvent OnOutOfCoins
    {
        get => _OnOutOfCoins;
        set => _OnOutOfCoins = value;
    }

    protected DoubleEvent _OnOutOfCoins = new();

    /// <summary>With the VIP level that the bet takes and the player has not.</summary>
    public readonly IntEvent _OnVipMissing = new();

    /// <summary>The VIP level that the player lacks for the bet; 0 when he may play it.</summary>
    public Func<int> MissingVip { get; set; } = static () => 0;

    public override int Order => -50;

    protected override void Started()
    {
        // Whatever else it can do, it doesn't spin then.
        if (Source is null && Enum.IsDefined(_BackendType))
            Debug.LogError($"請在SlotsMachine掛上{_BackendType}SlotMachineBackend!");
        _Awake.Raise();
    }

    /// <summary>The symbols above and below the last result's window, by the server's numbers.</summary>
    public int[] OnFinalTopSymbol { get; set; } = [];

    public int[] OnFinalBotSymbol { get; set; } = [];

    public string GameId =>
        SlotModule_SlotMachineParameter.GameId is { Length: > 0 } own ? own
        : GameProxy.IsExist() ? GameProxy.Instance.GameId
        : "";

    /// <summary>The steps shorten what they show.</summary>
    public bool Skip { get; set; }

    /// <summary>Off, the server is not asked for anything.</summary>
    public bool CanSpin { get; set; } = true;

    /// <summary>The other scripts of a result are for the title alone.</summary>
    public bool IsGameOnlyPlayFirstScript { get; init; }

    /// <summary>What the player plays with.</summary>
    public virtual double Credit => PlayerProxy.Instance.PlayerScoreCredit;

    /// <summary>What he is told when that is too little.</summary>
    public virtual string OutOfCredit => "slot.outOfChips";

    /// <summary>What is said where the server finds the credit too small.</summary>
    public virtual string RefusedCredit => "05020a";

    /// <summary>Not even the lowest bet is left.</summary>
    public virtual bool IsBroke => Credit < PayTable.Instance.SubBets.FirstOrDefault();

    /// <summary>No bet is taken: here nothing costs, as in free games, or <see cref="BetLevelAPI.PaidBy"/> says who pays in the player's place.</summary>
    public bool FreeSpin
    {
        // While the machine is built, the last one may still be there, with another payer.
        get => field || Get<BetLevelAPI>() is { PaidBy: not SpinPayer.Player };
        set;
    }

    protected bool TakesBets => !FreeSpin && IsPaid;

    public int SlotModule_ReelCount => SlotModule_Reels.Length;

    /// <summary>The cells of a reel's part of the window.</summary>
    public int SlotModule_ReelSymbolCount => SlotModule_Reels is [var first, ..] ? first.ReelSymbolCount : Sheet.Rows;

    public int SlotModule_WindowRowCount => Sheet.Rows;

    public int SlotModule_WindowColumnCount => Sheet.Reels;

    /// <summary>What an older machine is made of, in its own words.</summary>
    public SlotsMachineParameter _SlotMachineParameter => field ??= new(this);

    public int ReelSymbolCount => _SlotMachineParameter.ReelSymbolCount;

    public int ReelCount => _SlotMachineParameter.ReelCount;

    public int WindowRowCount => _SlotMachineParameter.WindowRowCount;

    public ReelRank[] ReelRanks => _SlotMachineParameter.ReelRanks;

    public int ColumnOf(SlotModule_Reel reel) => reel.Place * reel.ReelSymbolCount / SlotModule_WindowRowCount;

    /// <summary>The reels of a column: one, or one for each cell.</summary>
    public SlotModule_Reel[] ReelsOf(int column) => Array.FindAll(SlotModule_Reels, reel => ColumnOf(reel) == column);

    /// <summary>The reels as they stop one after the other.</summary>
    public SlotModule_Reel[] ReelsInOrder => [.. SlotModule_Reels.OrderBy(static reel => reel.OrderIndex)];

    /// <summary>A reel of the window, where a title's turn in another way.</summary>
    /// <param name="symbols">From above the window to below it, as they lie in the column.</param>
    public virtual SlotModule_Reel MakeReel(SceneObject column, int place, SlotModule_Symbol[] symbols) =>
        new()
        {
            Column = column,
            Place = place,
            OrderIndex = place,
            CellHeight = SlotTheme.Cell.Y,
            Symbols = symbols,
        };

    /// <summary>A symbol of the window, where a title has others.</summary>
    public virtual SlotModule_Symbol MakeSymbol(
        IReadOnlyDictionary<SlotModule_SymbolRank, SlotModule_SymbolIdentity> looks,
        Image image,
        SlotModule_Symbol? attachement
    ) =>
        new()
        {
            Identities = looks,
            Image = image,
            Attachement = attachement,
        };

    /// <summary>Any reel turns.</summary>
    public bool IsSpin => Array.Exists(SlotModule_Reels, static reel => reel.IsSpin);

    public virtual void SlotModule_Spin()
    {
        var isMainGame = GameProxy.Instance.IsInMainGame;
        var bet = isMainGame ? PayTable.Instance.Bet : GameProxy.Instance.FreeGameBet;
        var credit = PlayerProxy.Instance.PlayerScoreCredit;
        if (bet <= 0 || (TakesBets && credit < bet))
        {
            _OnOutOfCoins.Raise(credit);
            return;
        }

        if (isMainGame && MissingVip() is > 0 and var vip)
        {
            _OnVipMissing.Raise(vip);
            return;
        }

        // Nobody would hear of a question that is passed over while another one is answered.
        if (Source is null || Backend.IsBusy)
            return;
        GameProxy.Instance.SpinSent(isMainGame ? bet : 0);
        _OnAsked.Raise();
        Request(new SlotsRequest(PlayerProxy.Instance.BetLevel, PlayerProxy.Instance.ChildBetLevel, bet), response =>
        {
            if (!FreeSpin && response._ResponseType == BackendType.Server)
                PlayerProxy.Instance.SubtractPlayerCredit(-bet);
            GameProxy.Instance.ShownResponse = response;
            GameProxy.Instance.SpinAnswered(response.SpinId);
            _SlotModule_OnSpin.Raise(response);
        });
    }

    /// <summary>Shows a spin that the player has not seen to its end. It was paid then.</summary>
    public void ShowAgain(SlotModule_SlotsResponse spin)
    {
        WindowManager.Instance.Prompt(Wording.Of("slot.again"));
        _OnAsked.Raise();
        _SlotModule_OnSpin.Raise(spin);
    }

    /// <summary>Has a spin played by whoever gives this machine its results.</summary>
    protected void Request(SlotsRequest request, Action<SlotModule_SlotsResponse> done) => Source?.Request(request, done);

    /// <summary>The player can't pay the bet. Nobody is left without a way to go on.</summary>
    public void TellOutOfCredit()
    {
        if (Layers.AreOpen)
            Word.Start(TellOnceSeen(Credit));
        else
            SayOutOfCredit();
    }

    RoutineSlot Word => field ??= new(this);

    /// <summary>Never over a store that is open already: whoever comes back from it with more has nothing to hear.</summary>
    IEnumerator<Wait> TellOnceSeen(double before)
    {
        yield return Wait.Until(static () => !Layers.AreOpen);
        if (Credit <= before)
            SayOutOfCredit();
    }

    void SayOutOfCredit()
    {
        if (IsBroke)
            NoChipsLeft.Tell();
        else
            WindowManager.Instance.Alert(Wording.Of(OutOfCredit));
    }

    /// <summary>What lies there before the player's first spin.</summary>
    public SlotModule_SlotsResponse? Idle { get; set; }

    /// <summary>Shows a window at rest, and the cells above it; its own first ones, where these aren't told. Without a window it is that of an idle machine, or chance draws it.</summary>
    public void SlotModule_Initialize(SlotModule_SymbolAndAttachementRank[] windowSymbolRanks)
    {
        if (windowSymbolRanks.Length < Sheet.Cells)
        {
            if (Idle is { } idle && idle.WindowSymbolAndAttachementRanks.Length == Sheet.Cells)
                SlotModule_Initialize(idle);
            else
                SlotModule_RandomInitialize();
            return;
        }

        if (windowSymbolRanks.Length < Sheet.Cells + SlotModule_ReelCount)
            windowSymbolRanks = [.. windowSymbolRanks, .. windowSymbolRanks[..SlotModule_ReelCount]];
        var columns = _SlotModule_WindowToReels(windowSymbolRanks);
        foreach (var reel in SlotModule_Reels)
            reel.Initialize(columns[reel.Place], windowSymbolRanks[Sheet.Cells + reel.Place]);
        foreach (var info in _SlotsMachineOutFrameInfo)
            info._SlotsMachineOutFrame.SlotModule_InitializeOutFrame(windowSymbolRanks);
        _OnSymbolInitiated.Raise(windowSymbolRanks);
    }

    /// <summary>Lays out what the player saw last, with what its symbols were worth.</summary>
    public void ShowLast(SlotModule_SymbolAndAttachementRank[] windowSymbolRanks)
    {
        SlotModule_Initialize(windowSymbolRanks);
        if (windowSymbolRanks.Length >= Sheet.Cells)
            AllSymbolAttachReelStop();
    }

    public void SlotModule_Initialize(SlotModule_SlotsResponse response) =>
        SlotModule_Initialize([.. response.WindowSymbolAndAttachementRanks, .. response.WindowTopSymbolAndAttachementRanks]);

    /// <summary>Chance cuts each reel's part from the first reel's strip.</summary>
    public void SlotModule_RandomInitialize()
    {
        var (window, above) = (new List<SlotModule_SymbolRank>(), new List<SlotModule_SymbolRank>());
        var strip = RandEngineProxy.Instance.StripOf(0, 0);
        foreach (var reel in SlotModule_Reels)
        {
            var top = World.Chance.Range(0, strip.Length);
            above.Add(strip[top]);
            for (var row = 1; row <= reel.ReelSymbolCount; row++)
                window.Add(strip[(top + row) % strip.Length]);
            reel.ReelStartPos = top > 0 ? top - 1 : strip.Length - 1;
        }

        SlotModule_SymbolAndAttachementRank[] drawn =
        [
            .. window.Concat(above).Select(static rank => new SlotModule_SymbolAndAttachementRank(rank)),
        ];
        _SlotModule_SymbolAndAttachementRankArrayInvoke.Raise(drawn[..window.Count]);
        SlotModule_Initialize(drawn);
    }

    /// <summary>A window's columns.</summary>
    public SlotModule_SymbolAndAttachementRank[][] _SlotModule_WindowToReels(SlotModule_SymbolAndAttachementRank[] ranks) =>
        [.. ranks.Take(Sheet.Cells).Chunk(SlotModule_ReelSymbolCount)];

    /// <summary>A symbol that is not shown on this machine, only what lies on it.</summary>
    public bool IsHidden(SlotModule_SymbolRank rank) => IsSameGame && Array.IndexOf(NotDisplaySymbolRank, rank) >= 0;

    /// <summary>The views of all cells, reel by reel.</summary>
    public SlotModule_Symbol[] SlotModule_GetWindowSymbols() => [.. SlotModule_Reels.SelectMany(static reel => reel.GetWindowSymbols())];

    /// <summary>Takes one up. From then on its reels start and stop with the machine's.</summary>
    public void Add(SlotsMachineOutFrame frame)
    {
        if (_SlotsMachineOutFrameInfo.Count == 0)
            foreach (var reel in SlotModule_Reels)
            {
                reel._OnFirstSpinStart.To(this, static (m, place) => m.SlotModule_AllOutFrameStartSpin(place));
                reel._OnStartStop.To(this, static (m, place) => m.SlotModule_AllOutFrameStopSpin(place));
            }

        _SlotsMachineOutFrameInfo.Add(new(frame));
    }

    public void SlotModule_AllOutFrameStartSpin(int orderIndex)
    {
        foreach (var info in _SlotsMachineOutFrameInfo)
            info._SlotsMachineOutFrame.StartSpin(orderIndex);
    }

    public void SlotModule_AllOutFrameStopSpin(int orderIndex)
    {
        foreach (var info in _SlotsMachineOutFrameInfo)
            info._SlotsMachineOutFrame.StopOutFrameReel(orderIndex);
    }

    /// <summary>The view of one of them.</summary>
    public SlotModule_Symbol SymbolAt(int cell) =>
        SlotModule_Reels[cell / SlotModule_ReelSymbolCount].GetWindowSymbols()[cell % SlotModule_ReelSymbolCount];

    /// <summary>Hides a symbol, where an effect shows it in its place.</summary>
    public void SlotModule_SymbolTransparent(int cell, bool enable)
    {
        SymbolAt(cell).Transparent = enable;
        HideInFront(cell, enable);
    }

    /// <summary>Hides what the out-frames show of a cell, or shows it again.</summary>
    public void HideInFront(int cell, bool enable)
    {
        foreach (var info in _SlotsMachineOutFrameInfo)
            info._SlotsMachineOutFrame.SymbolTransparent(cell, enable);
    }

    public void SlotModule_AllSymbolTransparent(bool enable)
    {
        foreach (var (cell, symbol) in SlotModule_GetWindowSymbols().Index())
        {
            symbol.Transparent = enable;
            HideInFront(cell, enable);
        }
    }

    public void SlotModule_BlackWindowSymbols(bool black)
    {
        foreach (var symbol in SlotModule_GetWindowSymbols())
            symbol.Black = black;
    }

    /// <summary>Lets only the large symbols step back, or forward again.</summary>
    public void SlotModule_AllOutFrameBlackWindowOutSymbols(bool black)
    {
        foreach (var info in _SlotsMachineOutFrameInfo)
            info._SlotsMachineOutFrame.BlackWindowOutSymbols(black);
    }

    /// <summary>Reads them. A script that tells none keeps those of the scripts before it.</summary>
    public void SymbolAttachData(SlotModule_SlotsResponse response)
    {
        if (SymbolAttachParameter is not { } parameter)
            return;
        var sp = response
            .SCRIPT_DATA_ST.Take(Math.Min(response.DllIndex, SymbolAttachDllIndex) + 1)
            .LastOrDefault(script => script.sp.ContainsKey(parameter.SymbolAttachGameDataName))
            ?.sp
            ?? [];
        var reader = RandEngineProxy.Instance;
        (SymbolAttachGameData, SymbolAttachPrizeData) = (
            [.. reader.ReadCells<int>(sp, parameter.SymbolAttachGameDataName)],
            [.. reader.ReadCells<double>(sp, parameter.SymbolAttachPrizeDataName)]
        );
    }

    /// <summary>Writes the result's values on the symbols again, when others have taken their places. What it doesn't tell stays.</summary>
    public void AllSymbolAttachReelStop()
    {
        if (SymbolAttachParameter is not { } parameter || GameProxy.Instance.ShownResponse is not { } response)
            return;
        var values = parameter.Read(response, SlotModule_GetWindowSymbols().Select(static symbol => symbol.Rank));
        foreach (
            var reel in SlotModule_Reels.Concat(_SlotsMachineOutFrameInfo.SelectMany(static info => info._SlotsMachineOutFrame._Reels))
        )
            reel.SymbolAttachReelStop(values);
    }
}
