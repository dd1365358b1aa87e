namespace BetGameModule;

/// <summary>Moves the seats to their places around the table.</summary>
public sealed class BetGameSeatOrder : MonoSingleton<BetGameSeatOrder>
{
    public sealed class SeatLayout
    {
        public int SeatIndex;
        public required SceneObject Layout;
        public Vector3 Vector3;
    }

    public struct SpecialMyself
    {
        public int SeatIndex;
    }

    public SeatLayout[] _SeatLayouts = [];

    /// <summary>
    /// Everyone by his number; or one beside the other; or the player himself in a place of his own and the others
    /// around him.
    /// </summary>
    public bool IsFitNumber,
        IsAutoFillIn,
        IsSpecialMyself;

    public SpecialMyself _SpecialMyself;

    public readonly SceneEvent _StartRefresh = new(),
        _EndRefresh = new();

    public List<BetGamePlayerItem> BetGamePlayerDatas { get; private set; } = [];

    public void SeatOrderRefresh()
    {
        _StartRefresh.Raise();
        BetGamePlayerItem[] seats = [.. BetGamePlayerDatas.Where(static seat => seat.HasPerson).OrderBy(static seat => seat.Number)];
        var own = Array.Find(seats, static seat => seat.IsMySelf)?.Number;
        foreach (var (place, seat) in seats.Index())
        {
            if (IsFitNumber)
                Put(seat, seat.Number);
            if (IsAutoFillIn)
                Put(seat, place);
            if (IsSpecialMyself)
                Put(seat, seat.IsMySelf ? _SpecialMyself.SeatIndex : PlaceOf(seat.Number, own, _SpecialMyself.SeatIndex));
        }

        _EndRefresh.Raise();
    }

    /// <summary>Where another player sits: those between the player's own number and his place move up by one.</summary>
    public static int PlaceOf(int number, int? own, int front) =>
        own switch
        {
            null => number,
            _ when own < front => number >= own && number <= front ? number - 1 : number,
            _ when own > front => number >= front && number <= own ? number + 1 : number,
            _ => number,
        };

    public SeatLayout? LayoutOf(int place) => Array.Find(_SeatLayouts, layout => layout.SeatIndex == place);

    protected override void Created()
    {
        base.Created();
        BetGamePlayerDatas = Owner.FindAll<BetGamePlayerItem>(hiddenToo: true);
    }

    void Put(BetGamePlayerItem seat, int place)
    {
        if (LayoutOf(place) is not { } there)
            return;
        seat.Owner.SetParent(there.Layout);
        seat.Owner.LocalPosition = there.Vector3;
        seat.SeatIndex = place;
    }
}
