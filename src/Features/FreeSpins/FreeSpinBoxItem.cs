/*
 * Builds one row of the voucher box and fills it with a voucher. Build makes the picture, texts
 * and buttons and joins them to the row's events; SetData then looks up the voucher by its index
 * and raises those events, in an order on which some listeners depend. The row keeps only the
 * index, so clicks read the voucher anew from the list that FreeSpinBoxProxy shows. The static
 * methods work out from a voucher its kind, its wording, its link and whether the player may use
 * it.
 */
using SkiaSharp;

/// <summary>A voucher in the box.</summary>
public sealed class FreeSpinBoxItem : Component
{
    /// <summary>
    /// The values serve as indices into Kinds and _OnFreeSpinType, and Build takes the first two
    /// for the highest bet. A change of order here has to be made in those places too.
    /// </summary>
    public enum FreeSpinType
    {
        MaxBet_AllGame_SingleRoom,
        MaxBet_SingleGame_SingleRoom,
        MinBet_AllGame_SingleRoom,
        MinBet_SingleGame_SingleRoom,
    }

    /// <summary>For which there are vouchers.</summary>
    public static readonly FreeSpinGameInfoParameter Games = new()
    {
        FreeSpinGameData =
        [
            new(FreeSpinPlayInfo.AllGames, "voucher.anyGame", CardLook.Voucher(FreeSpinPlayInfo.AllGames)),
            .. Zelk.Sheets.Games.All.Select(static game => new FreeSpinGameData(game.Id, $"game{game.Id}", CardLook.Voucher(game.Id))),
        ],
    };

    /// <summary>In the order of <see cref="FreeSpinType"/>.</summary>
    public static readonly SKColor[] Kinds = [Palette.Of(0xFFC83C), Palette.Of(0xE8543C), Palette.Of(0x3CC8FF), Palette.Of(0x8C6CFF)];

    /// <summary>
    /// An index into FreeSpinPlayShowInfoDic, not an identity: once that list is sorted or filled
    /// anew, SetData must be called again.
    /// </summary>
    int _itemIndex;

    public required Image Picture { get; init; }

    public required Label Place { get; init; }

    public required Label Bet { get; init; }

    public required Label Count { get; init; }

    public required Button Use { get; init; }

    /// <summary>Leads to the machines that it is for.</summary>
    public required Button Go { get; init; }

    /// <summary>With its place among those that are shown.</summary>
    public readonly IntEvent _OnUseFreeSpinEvent = new();

    /// <summary>For a row that begins with a show. Here it is filled at once.</summary>
    public readonly SceneEvent _OnStart = new();

    /// <summary>Each kind of voucher has a look of its own.</summary>
    public readonly SceneEvent _OnFreeSpinTypeReset = new();

    /// <summary>
    /// One event for each FreeSpinType. Build goes through Kinds to join them, so both arrays need
    /// the same length.
    /// </summary>
    public readonly SceneEvent[] _OnFreeSpinType = [new(), new(), new(), new()];

    public readonly SpriteEvent _OnGameIcon = new();

    public readonly IntEvent _OnRemainCount = new(),
        _OnMAxCount = new();

    /// <summary>Whether it pays here, and whether the player may use it.</summary>
    public readonly SceneEvent _OnUse = new(),
        _OnNoUse = new(),
        _OnConditionEvent = new(),
        _OnNoConditionEvent = new();

    static FreeSpinBoxProxy Box => FreeSpinBoxProxy.Instance;

    /// <summary>
    /// Needs an index that is in the shown list. Beyond its ends the lookup gives null, which the
    /// exclamation mark only hides from the compiler.
    /// </summary>
    FreeSpinPlayInfo Voucher => Box.GetUseFreeSpinPlayInfo(_itemIndex)!;

    public static FreeSpinBoxItem Build(SceneObject row)
    {
        row.Draw(Look.Tab(false));
        var edge = row.Child("Kind").At(-382, 0, 8, 84).Add(new Image { Sprite = Look.Well });
        var item = row.Add(
            new FreeSpinBoxItem
            {
                Picture = row.Child("Ticket").At(-296, 0, 136, 87).Draw(CardLook.Voucher("")),
                Place = row.Child("Place").At(-46, 20, 334, 32).Write("", Styles.Left.Sized(20)),
                Bet = row.Child("Bet").At(-46, -16, 334, 28).Write("", Styles.Left.Sized(16).Colored(Palette.Gold)),
                Count = row.Child("Count").At(166, 0, 84, 44).Write("", Styles.Golden.Sized(25)),
                Use = row.Button("voucher.use", Tone.Green, 284, 0, 140, 52, 18),
                Go = row.Button("voucherWheel.play", Tone.Blue, 284, 0, 140, 52, 18),
            }
        );
        foreach (var (type, color) in Kinds.Index())
            item._OnFreeSpinType[type].To(edge, e => e.Color = color);
        var locked = item.Picture.Owner.Emoji("🔒", 46, -22, 34);
        // The reset colours every bet pale, and the two kinds with the highest bet then make it
        // gold. This works only if the reset is raised before the kind.
        item._OnFreeSpinTypeReset.To(item.Bet, static b => b.Color = Palette.PaleGold);
        foreach (var highest in item._OnFreeSpinType.Take(2))
            highest.To(item.Bet, static b => b.Color = Palette.Gold);
        item.Picture.Follow(item._OnGameIcon);
        item._OnRemainCount.To(item.Count, static (c, left) => c.Text = $"{left}");
        // Appends to what _OnRemainCount has written, so that one has to be raised first each
        // time: 3 left of 10 gives "3", then "3/10".
        item._OnMAxCount.To(item.Count, static (c, all) => c.Text += $"/{all}");
        // Looks at IsUseFreeSpin when the event is raised, not later. The button changes only when
        // the row is filled again.
        item._OnUse.To(item.Use, static u => u.Usable = !Box.IsUseFreeSpin);
        item._OnNoUse.To(item.Use, static u => u.Usable = false);
        item._OnConditionEvent.To(locked, static l => l.Active = false);
        item._OnNoConditionEvent.To(locked, static l => l.Active = true);
        // Overwrites the bet that SetData has written, so the condition is raised after Bet.Text
        // is set.
        item._OnNoConditionEvent.To(item.Bet, static b => b.Text = Wording.Of("voucher.needsVip"));
        row.Add(new Button()).OnClick.To(item, static i => i.ClickInfo());
        item.Use.OnClick.To(item, static i => i.ClickUse());
        item.Go.OnClick.To(item, static i => CallerProxy.Instance.Analysis(WayTo(i.Voucher)));
        return item;
    }

    public void SetData(int index)
    {
        _itemIndex = index;
        // Without a voucher at this index the row keeps what it showed before.
        if (Box.GetUseFreeSpinPlayInfo(index) is not { } voucher)
            return;
        var isForHere = FreeSpinBoxProxy.IsForHere(voucher);
        Place.Text = PlaceOf(voucher);
        // AmountOf needs the game of the current machine, so it is called only after IsForHere has
        // made sure that there is one.
        Bet.Text = isForHere ? $"{BetOf(voucher)} · {FreeSpinBoxProxy.AmountOf(voucher):N0}" : BetOf(voucher);
        _OnFreeSpinTypeReset.Raise();
        _OnFreeSpinType[(int)TypeOf(voucher)].Raise();
        _OnGameIcon.Raise(Games.GetSpite(voucher.gameType));
        _OnRemainCount.Raise(voucher.remaining);
        _OnMAxCount.Raise(voucher.total);
        // At a machine the row offers Use. Elsewhere it offers Go, but only for a voucher bound to
        // one game, since one for all games has no single machine to lead to.
        var isAtMachine = SceneCheck.CheckInGameType(-1);
        (Use.Owner.Active, Go.Owner.Active) = (isAtMachine, !isAtMachine && voucher.gameType != FreeSpinPlayInfo.AllGames);
        (isForHere ? _OnUse : _OnNoUse).Raise();
        (MeetsCondition(voucher) ? _OnConditionEvent : _OnNoConditionEvent).Raise();
    }

    public void ClickUse()
    {
        // A reason from the bet level comes before the VIP check; null and an empty text both
        // count as no objection. If the voucher passes both, the event hands its index to the
        // panel, which closes and starts it.
        if (BetLevelAPI.IsExist() && BetLevelAPI.Instance.WhyNot(SpinPayer.Voucher) is { Length: > 0 } reason)
            WindowManager.Instance.Alert(reason);
        else if (MeetsCondition(Voucher))
            _OnUseFreeSpinEvent.Raise(_itemIndex);
        else
            WindowManager.Instance.Alert(Wording.Of("voucher.needsVip"));
    }

    /// <summary>Says where the voucher is good for.</summary>
    public void ClickInfo() => WindowManager.Instance.Alert(Wording.Format("05021", RoomOf(Voucher.roomType), GameOf(Voucher)));

    static bool MeetsCondition(FreeSpinPlayInfo voucher) =>
        MeetsCondition(voucher, PlayerProxy.Instance.Vip, PlayerProxy.Instance.Level, Box.SpecialGameId);

    /// <summary>The two highest rooms are not open to everybody at every bet.</summary>
    /// <param name="special">Games whose vouchers for the highest room are good for all bets from the first VIP level on.</param>
    public static bool MeetsCondition(FreeSpinPlayInfo voucher, int vip, int level, string[] special) =>
        (voucher.roomType, vip) switch
        {
            (5, 0) => false,
            (5, 1 or 2) => voucher.bet != "max" || special.Contains(voucher.gameType),
            (4, 0) => level >= 20 && voucher.bet != "max",
            _ => true,
        };

    /// <summary>Whether it pays the highest bet, and whether in all games.</summary>
    public static FreeSpinType TypeOf(FreeSpinPlayInfo voucher) =>
        (voucher.bet, voucher.gameType) switch
        {
            ("max" or "betStage6", FreeSpinPlayInfo.AllGames) => FreeSpinType.MaxBet_AllGame_SingleRoom,
            ("max" or "betStage6", _) => FreeSpinType.MaxBet_SingleGame_SingleRoom,
            ("min" or "betStage1", FreeSpinPlayInfo.AllGames) => FreeSpinType.MinBet_AllGame_SingleRoom,
            _ => FreeSpinType.MinBet_SingleGame_SingleRoom,
        };

    /// <summary>
    /// The lowest and highest stages share the wording of "min" and "max". Any other stage becomes
    /// the key itself, so "betStage3" needs a text named voucher.betStage3.
    /// </summary>
    public static string BetOf(FreeSpinPlayInfo voucher) =>
        Wording.Of($"voucher.{voucher.bet switch { "betStage1" => "min", "betStage6" => "max", var stage => stage }}");

    /// <summary>The game's name and the room's; either may be any.</summary>
    static string PlaceOf(FreeSpinPlayInfo voucher) => $"{GameOf(voucher)} · {RoomOf(voucher.roomType)}";

    /// <summary>
    /// A voucher for any room leads to the game without naming a room.
    /// </summary>
    static string WayTo(FreeSpinPlayInfo voucher) =>
        voucher.roomType == FreeSpinPlayInfo.AnyRoom ? $"/machine/{voucher.gameType}" : $"/machine/{voucher.gameType}/{voucher.roomType}";

    public static string RoomOf(int room) => room == FreeSpinPlayInfo.AnyRoom ? Wording.Of("05019") : HallTypeController.GetHallType(room);

    /// <summary>
    /// A game that isn't found has no name; the empty text stands in for the null.
    /// </summary>
    public static string GameOf(FreeSpinPlayInfo voucher) => Wording.Of(Games.GetGameName(voucher.gameType) ?? "");
}
