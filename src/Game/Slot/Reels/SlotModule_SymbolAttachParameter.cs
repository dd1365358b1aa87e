namespace SlotModule;

/// <summary>The values that a reel carries.</summary>
public readonly record struct SymbolAttachStreamerInfo(int reelOrderIndex, int[] StreamerList);

/// <summary>The values that some of a machine's symbols carry, as coins do. They pass by with their symbols and land as the result says.</summary>
public sealed partial record SlotModule_SymbolAttachParameter
{
    /// <summary>How a value is shown: not at all, as the number that it is or pays, in words, or as a picture.</summary>
    public enum SlotModule_SymbolAttachType
    {
        None,
        Number,
        Text,
        Sprite,
    }

    /// <summary>A symbol's value, and how it is shown on it.</summary>
    public sealed record SlotModule_SymbolAttachData(int value, SlotModule_SymbolAttachType type, string showText, Sprite showSprite)
    {
        const float Width = 146,
            Height = 46;

        /// <summary>What is written, where that is a number.</summary>
        public double Number { get; private init; }

        public SlotModule_SymbolAttachData(int value, Sprite showSprite)
            : this(value, SlotModule_SymbolAttachType.Sprite, "", showSprite) { }

        public SlotModule_SymbolAttachData(int value, string showText)
            : this(value, SlotModule_SymbolAttachType.Text, showText, Write(showText)) { }

        public static SlotModule_SymbolAttachData Of(int value, double number) =>
            new SlotModule_SymbolAttachData(value, $"{number:N0}") with
            {
                type = SlotModule_SymbolAttachType.Number,
                Number = number,
            };

        static Sprite Write(string text) => new(Width, Height, canvas =>
            {
                using var layout = TextLayout.Create(text, Styles.Golden, Width, Height);
                layout.Draw(canvas, 1);
            });
    }

    /// <summary>What the symbols of a strip are worth, place by place.</summary>
    public sealed record SlotModule_SymbolAttachReelRankMode(params int[] Magnification);

    /// <summary>What the symbols of a strip are worth, for each of its modes.</summary>
    public sealed record SlotModule_SymbolAttachReelRankInfo(
        params SlotModule_SymbolAttachReelRankMode[] _SlotModule_SymbolAttachReelRankMode
    );

    /// <summary>The symbols that have a value.</summary>
    public required SlotModule_SymbolRank[] SpRank { get; init; }

    /// <summary>What they are worth while the reels turn: one of these at each place of a strip.</summary>
    public int[] Magnification { get; init; } = [];

    /// <summary>The name by which a script tells the value of each cell.</summary>
    public string SymbolAttachGameDataName { get; init; } = "";

    /// <summary>The name by which a script tells what each cell pays; that is written instead of the value.</summary>
    public string SymbolAttachPrizeDataName { get; init; } = "";

    /// <summary>Values with a look of their own.</summary>
    public SlotModule_SymbolAttachData[] SymbolAttachData { get; init; } = [];

    /// <summary>No value is seen while the reels turn.</summary>
    public bool IsStartSpinInit { get; init; }

    /// <summary>Off, none comes in with the symbols that pass by.</summary>
    public bool IsTurnSymbol { get; init; } = true;

    /// <summary>Off, those of the result are seen when their reel lies still, and not before.</summary>
    public bool IsFinalSymbol { get; init; } = true;

    /// <summary>Every value is written as the number that it is.</summary>
    public bool IsValue { get; init; }

    /// <summary>How these look.</summary>
    public SlotModule_SymbolAttachData?[] Passing
    {
        get => field ??= [.. Magnification.Select(value => DataOf(value))];
        set;
    }

    /// <summary>What its symbols are worth at each place of the strips, where that was laid out before.</summary>
    public SlotModule_SymbolAttachReelRankInfo[] SlotModule_MainGame_ReelRankInfos { get; set; } = [];

    /// <summary>For every game but the main one.</summary>
    public SlotModule_SymbolAttachReelRankInfo[] SlotModule_FreeGame_ReelRankInfos { get; set; } = [];

    /// <summary>What the symbols of a response's window are worth, reel by reel, where the title tells that in its own way.</summary>
    public Func<SlotModule_SlotsResponse, SlotModule_SymbolAttachData?[]>? Told { get; init; }

    public void AddTo(SlotsMachine machine)
    {
        machine.SymbolAttachParameter = this;
        AddTo(machine.SlotModule_Reels);
    }

    /// <summary>Lets the symbols of reels show what they are worth, also where these are not the machine's own.</summary>
    public static void AddTo(SlotModule_Reel[] reels)
    {
        foreach (var reel in reels)
        {
            foreach (var symbol in reel.Symbols)
                symbol.SymbolAttach = SlotModule_SymbolAttach.Build(symbol);
            reel.SymbolAttachSetFinalIndex();
        }
    }

    /// <summary>What a symbol is worth at its place of a strip.</summary>
    public SlotModule_SymbolAttachData? GetMagnification(SlotModule_SymbolRank rank, int index, int mode, int startpos)
    {
        if (Array.IndexOf(SpRank, rank) < 0)
            return null;
        if (StripsOf(RandEngineProxy.Instance.GameSlotType).Length > 0)
            return DataOf(GetMagnification(RandEngineProxy.Instance.GameSlotType, index, mode, startpos, 0));
        if (Passing.Length == 0)
            return null;
        var mixed = ((uint)((index * 31 + mode) * 997 + startpos) * 2654435761u) >> 16;
        return Passing[mixed % Passing.Length];
    }

    /// <summary>The number that is laid there. How long the strip is doesn't count.</summary>
    public int GetMagnification(SlotType type, int index, int mode, int startpos, int maxrange) =>
        StripsOf(type)[index]._SlotModule_SymbolAttachReelRankMode[mode].Magnification[startpos];

    SlotModule_SymbolAttachReelRankInfo[] StripsOf(SlotType type) =>
        type == SlotType.MainGame ? SlotModule_MainGame_ReelRankInfos : SlotModule_FreeGame_ReelRankInfos;

    /// <summary>A response's values for the symbols of a window.</summary>
    public SlotModule_SymbolAttachData?[] Read(SlotModule_SlotsResponse response, IEnumerable<SlotModule_SymbolRank> window)
    {
        if (Told is not null)
            return Told(response);
        var machine = SlotsMachine.Instance;
        machine.SymbolAttachData(response);
        var (values, prizes) = (machine.SymbolAttachGameData, machine.SymbolAttachPrizeData);
        return
        [
            .. window.Select(
                (rank, cell) => SpRank.Contains(rank) ? DataOf(values.ElementAtOrDefault(cell), prizes.ElementAtOrDefault(cell)) : null
            ),
        ];
    }

    /// <summary>A value that has no look of its own is shown as a number.</summary>
    public SlotModule_SymbolAttachType GetIndexType(int value) => Find(value)?.type ?? SlotModule_SymbolAttachType.Number;

    SlotModule_SymbolAttachData? Find(int value) => Array.Find(SymbolAttachData, data => data.value == value);

    SlotModule_SymbolAttachData? DataOf(int value, double prize = 0)
    {
        if (value <= 0)
            return null;
        if (IsValue)
            return SlotModule_SymbolAttachData.Of(value, value);
        switch (GetIndexType(value))
        {
            case SlotModule_SymbolAttachType.None:
                return null;
            case SlotModule_SymbolAttachType.Number:
                return SlotModule_SymbolAttachData.Of(value, prize > 0 ? prize : value);
            case SlotModule_SymbolAttachType.Text or SlotModule_SymbolAttachType.Sprite:
                return Find(value);
            default:
                Debug.LogError("SymbolAttachParameter 沒有設定好！！！");
                return null;
        }
    }
}
