/*
 * Shows the chips to choose from and the stakes on the cloth, and hands touches on as events.
 * BetGameBetCoinGroup gives the BetGameBetItems below it an index and an amount out of the table's
 * list, then chooses one; the choice is kept in PlayerProxy and its amount in BetGameSelfProxy.
 * BetGameBetTipsGroup keeps no stakes itself: it copies them from the seats of
 * BetGamePlayerController into the layout with the same seat index, and the player's own also go
 * to BetGameSelfBetController.
 */
using System.Globalization;

namespace BetGameModule;

/// <summary>A chip of the selector, or a place on the cloth.</summary>
public sealed class BetGameBetItem : Component
{
    public enum ButtonStatus
    {
        Selected,
        NotSelected,
    }

    public sealed class ButtonEvent
    {
        public ButtonStatus Status;
        public readonly SceneEvent _DoEvent = new();
    }

    /// <summary>Set, touches count only where this picture is: nearly opaque for a chip, wholly so for anything else.</summary>
    public Image? _image { get; init; }

    public bool _isButton { get; init; }

    public StateMachine? _Animator { private get; init; }

    /// <summary>Shows that it is chosen, where it has one.</summary>
    public StateMachine? Animator => _Animator;

    /// <summary>
    /// The setter of isSelected takes the first entry whose status fits, so a second one of the
    /// same status would not be raised.
    /// </summary>
    public readonly ButtonEvent[] _ButtonEvents = [new() { Status = ButtonStatus.Selected }, new() { Status = ButtonStatus.NotSelected }];
    public readonly DoubleEvent _ShowValueEvent = new(),
        _ClickShowValueEvent = new(),
        _PressShowValueEvent = new();
    public readonly StringEvent _ShowStringEvent = new();
    public readonly BoolEvent _ButtonEnabledEvent = new(),
        _ButtonActiveEvent = new();
    public readonly IntEvent _ClickIndexEvent = new(),
        _PressIndexEvent = new(),
        _PointEnterIndexEvent = new(),
        _PointExitIndexEvent = new();

    /// <summary>
    /// Stored before the event is raised, so a listener that reads it back gets the new amount;
    /// setting the same amount raises it again.
    /// </summary>
    public double ShowValue
    {
        get;
        set => _ShowValueEvent.Raise(field = value);
    }

    /// <summary>The chip's place in the selector, or the place on the cloth.</summary>
    public int ClickIndex { get; set; }

    public string ShowString
    {
        get;
        set => _ShowStringEvent.Raise(field = value);
    } = "";

    public bool isSelected
    {
        get;
        set
        {
            // The event follows each assignment, also one without a change: choosing a chip makes
            // the others raise their NotSelected event again.
            field = value;
            Array
                .Find(_ButtonEvents, entry => entry.Status == (value ? ButtonStatus.Selected : ButtonStatus.NotSelected))
                ?._DoEvent.Raise();
        }
    }

    public void OnClickShowValue() => _ClickShowValueEvent.Raise(ShowValue);

    public void OnClickIndex() => _ClickIndexEvent.Raise(ClickIndex);

    public void OnPresshowValue() => _PressShowValueEvent.Raise(ShowValue);

    public void OnPressIndex() => _PressIndexEvent.Raise(ClickIndex);

    public void OnPointEnterBetButton() => _PointEnterIndexEvent.Raise(ClickIndex);

    public void OnPointExitBetButton() => _PointExitIndexEvent.Raise(ClickIndex);

    public void ButtonEnabled(bool enabled) => _ButtonEnabledEvent.Raise(enabled);

    public void ButtonActive(bool active) => _ButtonActiveEvent.Raise(active);

    protected override void Started()
    {
        if (_image is null)
            return;
        // SeenFrom is 0.5 where _isButton is set and 1 elsewhere. Touch areas among hidden
        // children are included, so they obey the picture once they are shown.
        foreach (var touch in Owner.FindAll<Touchable>(hiddenToo: true))
            (touch.OnlyWhereSeen, touch.SeenFrom) = (_image, _isButton ? 0.5f : 1);
    }
}

/// <summary>The chips to bet with.</summary>
public sealed class BetGameBetCoinGroup : Component
{
    /// <summary>A range of amounts that begins with one chip and ends below another; -1 stands for none.</summary>
    public sealed class SpecialIndex
    {
        public int ConvertConditionIndex;
        /// <summary>
        /// Both are positions in the table's list of chips, not amounts;
        /// SetConvertConditionIndexEvent turns them into amounts.
        /// </summary>
        public int MaxIndex = -1,
            MinIndex = -1;
        public bool IgnoreMax,
            IgnoreMin;
    }

    public SpecialIndex[] SpecialIndexs { get; init; } = [];

    public readonly ConvertConditionIndexEvent _ConvertConditionIndexEvent = new();

    public List<BetGameBetItem> BetGameBetItemLists { get; } = [];

    public bool _ValueConvertToKMB = true;
    public readonly IntEvent _OnPlayerNumberEvent = new();

    public void SetBetCoinGroup(int[] dataArray) => SetBetCoinGroup(Array.ConvertAll(dataArray, static value => (double)value));

    public void SetBetCoinGroup(double[] dataArray)
    {
        Collect();
        BetGameSelfProxy.Instance.GameBetList = dataArray;
        foreach (var (i, item) in BetGameBetItemLists.Index())
        {
            // There may be room for more chips than the table has.
            item.ButtonActive(i < dataArray.Length);
            if (i >= dataArray.Length)
                continue;
            (item.ClickIndex, item.ShowValue) = (i, dataArray[i]);
            // The invariant culture keeps the point in 0.5 whatever the device's language.
            item.ShowString = _ValueConvertToKMB ? UnitConversion(dataArray[i]) : dataArray[i].ToString(CultureInfo.InvariantCulture);
        }

        // A range that names a chip the table lacks is skipped, as Below would read past the end:
        // with four chips, MaxIndex 4 fails 4 < 4, while 3 passes.
        foreach (var special in SpecialIndexs)
            if (Math.Max(special.MinIndex, special.MaxIndex) < dataArray.Length)
                SetConvertConditionIndexEvent(special, dataArray);
        // The last table may have had more chips.
        var last = Math.Min(dataArray.Length, BetGameBetItemLists.Count) - 1;
        // With six items, four amounts and a remembered level of 5, last is 3 and so is the
        // choice. An empty list of amounts makes last -1; the inner Max then keeps the upper bound
        // at 0, because Clamp throws when it lies below the lower one.
        ChooseIndex(Math.Clamp(PlayerProxy.Instance.BetGameSubLevel, 0, Math.Max(0, last)));
    }

    public void SetConvertConditionIndexEvent(SpecialIndex special, double[] dataArray)
    {
        _ConvertConditionIndexEvent.Raise(
            special.ConvertConditionIndex,
            new ConvertCondition
            {
                IgnoreMax = special.IgnoreMax,
                IgnoreMin = special.IgnoreMin,
                Max = Below(special.MaxIndex),
                Min = Below(special.MinIndex),
            }
        );

        // With chips of 10, 50 and 100, MinIndex 1 gives 49 and MaxIndex 2 gives 99. A negative
        // index gives 0.
        double Below(int chip) => chip < 0 ? 0 : dataArray[chip] - 1;
    }

    /// <summary>
    /// The index has to be a position in the item list. Marks go by ClickIndex but the amount goes
    /// by position; SetBetCoinGroup makes the two agree, so it has to run first. The index is
    /// remembered, and the next SetBetCoinGroup starts from it.
    /// </summary>
    public void ChooseIndex(int index)
    {
        Collect();
        foreach (var item in BetGameBetItemLists)
            item.isSelected = item.ClickIndex == index;
        PlayerProxy.Instance.BetGameSubLevel = index;
        BetGameSelfProxy.Instance.PlayerBet = BetGameBetItemLists[index].ShowValue;
    }

    public static string UnitConversion(double value) => BetGameTipsItem.Shorten(value, 1);

    public void ButtonCoinGroupEnabled(bool enabled)
    {
        Collect();
        BetGameBetItemLists.ForEach(item => item.ButtonEnabled(enabled));
    }

    /// <summary>For chips in the colour of the player's seat.</summary>
    public void PlayerNumberCoinGroupImageControl()
    {
        if (BetGamePlayerController.Instance.GetSelfBetGamePlayerItem() is { } own)
            _OnPlayerNumberEvent.Raise(own.Number);
    }

    protected override void Started() => Collect();

    void Collect()
    {
        // Filled once, by whichever comes first: Started, or a call that needs the chips before
        // it. The order in which they are found decides which amount each gets.
        if (BetGameBetItemLists.Count == 0)
            Owner.FindAll(BetGameBetItemLists, hiddenToo: true);
    }
}

/// <summary>Everybody's stakes on the cloth.</summary>
public sealed class BetGameBetTipsGroup : Component
{
    public PlayerTips[] _PlayerTipsLayout = [];

    /// <summary>What lies in the colour of each seat.</summary>
    public Func<string, Sprite?> _BasicSpriteParameter = static _ => null;

    /// <summary>Shows the stakes of all others as one heap.</summary>
    public bool _isOtherPlayerBetChipToOnce;

    static BetGamePlayerController Seats => BetGamePlayerController.Instance;

    public void UpdateAllPlayerAllTips() => Seats.BetGamePlayerDatas.ForEach(UpdatePlayerTips);

    public void UpdateSelfAllTips() => UpdatePlayerAllTips(PlayerProxy.Instance.Id);

    public void UpdatePlayerAllTips(string uid)
    {
        if (Seats.GetBetGamePlayerItem(uid) is { } seat)
            UpdatePlayerTips(seat);
    }

    public void UpdatePlayerAllTips(int seatIndex)
    {
        if (Seats.GetBetGamePlayerItem(seatIndex) is { } seat)
            UpdatePlayerTips(seat);
    }

    public void UpdatePlayerTips(BetGamePlayerItem playerData)
    {
        if (!playerData.HasPerson)
            return;
        var isOwn = playerData.Id == PlayerProxy.Instance.Id;
        // With the merging on, the layout of another player's seat gets the sum of all others
        // instead of that seat's stakes; the player's own are never merged.
        var chips = !isOwn && _isOtherPlayerBetChipToOnce ? OfAllOthers(playerData) : playerData.BetChipList;
        if (Of(playerData.SeatIndex) is { } layout)
            foreach (var chip in chips)
                layout.SetValue(chip.Index, chip.Value);
        // Done also when no layout here has this seat: the player's own chips may lie in one that
        // belongs to BetGameSelfBetController.
        if (isOwn)
            BetGameSelfBetController.Instance.SetBetChipValue(playerData.BetChipList);
    }

    public void UpdateAllPlayerTipsColor() => Seats.BetGamePlayerDatas.ForEach(UpdatePlayerTipsColor);

    public void UpdatePlayerTipsColor(BetGamePlayerItem playerData)
    {
        if (!playerData.HasPerson || LayoutOf(playerData) is not { } layout)
            return;
        layout.Color = playerData.Color;
        // A colour without a picture leaves the mark as it was.
        if (_BasicSpriteParameter(playerData.Color) is { } sprite)
            layout.Mark = sprite;
    }

    public void ChangeConvertCondition(int index, ConvertCondition condition)
    {
        foreach (var layout in _PlayerTipsLayout)
            layout.ChangeConvertCondition(index, condition);
    }

    public void ClearAllPlayerAllTips()
    {
        foreach (var layout in _PlayerTipsLayout)
            ClearAllTips(layout);
    }

    public static void ClearAllTips(PlayerTips layout) => layout.Clear();

    public void ClearPlayerAllTips(string uid)
    {
        if (Seats.GetBetGamePlayerItem(uid) is { } seat)
            ClearPlayerAllTips(seat.SeatIndex);
    }

    public void ClearPlayerAllTips(int seatIndex) => Of(seatIndex)?.Clear();

    protected override void Started()
    {
        foreach (var layout in _PlayerTipsLayout)
            layout.Collect();
    }

    PlayerTips? Of(int seatIndex) => Array.Find(_PlayerTipsLayout, layout => layout.SeatIndex == seatIndex);

    /// <summary>The player's own chips may lie in a layout of their own.</summary>
    PlayerTips? LayoutOf(BetGamePlayerItem player) =>
        Of(player.SeatIndex) ?? (player.IsMySelf ? BetGameSelfBetController.Instance.SelfTipsLayout : null);

    /// <summary>
    /// Runs over the positions of this seat's list, so its length sets how many places are summed.
    /// Chips are then matched by Index, and a seat without one there adds 0. Each stake is rounded
    /// before the sum: 10.4 and 25.4 on one place give 10 + 25 = 35, not 36.
    /// </summary>
    static List<BetChip> OfAllOthers(BetGamePlayerItem player) =>
        [
            .. player.BetChipList.Select(
                static (_, place) =>
                    new BetChip
                    {
                        Index = place,
                        Value = Seats
                            .BetGamePlayerDatas.Where(static seat => seat is { HasPerson: true, IsMySelf: false })
                            .Sum(seat => Math.Round(seat.BetChipList.Find(chip => chip.Index == place)?.Value ?? 0)),
                    }
            ),
        ];
}
