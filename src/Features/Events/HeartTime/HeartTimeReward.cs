/// <summary>How many hearts each bet of the machine brings.</summary>
public sealed class HeartTimeReward : Component
{
    public enum eHeartRewardStatus
    {
        e3Bet,
        e4Bet,
        e5Bet,
    }

    /// <summary>How the table is laid out for so many bets.</summary>
    public sealed class HeartRewardStatusEvent
    {
        public eHeartRewardStatus Status;

        public readonly SceneEvent OnLayout = new();
    }

    const int BetForAHeart = 45;

    const float Edge = 8;

    public HeartRewardStatusEvent[] _OnHeartStatusStateEvents { get; } =
    [.. Enum.GetValues<eHeartRewardStatus>().Select(static status => new HeartRewardStatusEvent { Status = status })];

    public HeartRewardStatusEvent _OnCurrentStatus { get; private set; } = new();

    public readonly BoolEvent _OnShowUI = new();

    /// <summary>For each column, with its bet and the hearts that it brings. There are as many as the machine has bets.</summary>
    public readonly List<StringEvent> _OnTextBet = [],
        _OnHeart = [];

    public required Views<HeartTimeBetTable> Columns { get; init; }

    public eHeartRewardStatus HeartRewardStatus
    {
        get => _OnCurrentStatus.Status;
        set => _OnCurrentStatus = Array.Find(_OnHeartStatusStateEvents, entry => entry.Status == value) ?? _OnCurrentStatus;
    }

    public static HeartTimeReward Build(SceneObject panel)
    {
        var item = panel.Child("Hearts").At(0, 36, 720, 156);
        item.Draw(Look.Well);
        var row = item.Add(
            new RowLayout
            {
                Stretches = true,
                FillsOtherSide = true,
                Padding = Edge,
            }
        );
        HeartTimeReward table = null!;
        table = item.Add(
            new HeartTimeReward
            {
                Columns = item.Add(
                    new Views<HeartTimeBetTable> { Content = item, Build = (column, _) => HeartTimeBetTable.Build(column, table) }
                ),
            }
        );
        table._OnShowUI.To(item, static (i, isShown) => i.Active = isShown);
        // Few bets stand together in the middle.
        foreach (var (entry, side) in table._OnHeartStatusStateEvents.Zip((float[])[150, 90, 40]))
            entry.OnLayout.To(row, r => r.Left = r.Right = side);
        return table;
    }

    public void Initialize(bool show)
    {
        _OnShowUI.Raise(show);
        if (show)
            InitRewardTable();
    }

    void InitRewardTable()
    {
        var bets = SlotModule.PayTable.Instance.SubBets;
        if (bets.Length is >= 3 and <= 5)
            HeartRewardStatus = (eHeartRewardStatus)(bets.Length - 3);
        _OnCurrentStatus.OnLayout.Raise();
        // In better halls bets are as many times higher, and bring no more hearts for it.
        var ratio = Math.Max(1, GameRatioProxy.Instance.GetRatio(PlayerProxy.Instance.BetLevel));
        Columns.Show([.. bets.Index()], (_, bet) =>
        {
            _OnTextBet[bet.Index].Raise($"{bet.Item:N0}");
            _OnHeart[bet.Index].Raise($"{Math.Ceiling(bet.Item / ratio / BetForAHeart):N0}");
        });
    }
}

/// <summary>A column of the table of bets: one of them, and its hearts.</summary>
public sealed class HeartTimeBetTable : Component
{
    public static HeartTimeBetTable Build(SceneObject column, HeartTimeReward table)
    {
        var (bet, hearts) = (new StringEvent(), new StringEvent());
        table._OnTextBet.Add(bet);
        table._OnHeart.Add(hearts);
        column.Emoji("💗", 0, -4, 46);
        column.Child("Amount").Fill(2, 102, 2, 6).Write("", Styles.Golden.Sized(21)).Follow(bet);
        column.Child("Hearts").Fill(2, 6, 2, 104).Write("", Styles.Text.Sized(22)).Follow(hearts);
        return column.Add(new HeartTimeBetTable());
    }
}
