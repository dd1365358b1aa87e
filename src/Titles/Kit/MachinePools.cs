using Zelk.Sheets;

namespace SlotModule;

/// <summary>A pool rises by itself to so many times what it begins with.</summary>
public readonly record struct PoolLimit(int Key, float Magnification);

/// <summary>
/// A title's own jackpots at its machine. They climb from one list of the server to the next. Those of an engine on this machine rise by
/// themselves, and it pays what is seen.
/// </summary>
public abstract class MachinePools<T, TItem> : MonoSingleton<T>, IFrame
    where T : MachinePools<T, TItem>
    where TItem : ValueItem, new()
{
    const string Kept = "RibbacleJackpot",
        KeptRoom = "RibbacleBetLevel";

    readonly RoutineSlot _rising;
    TitlePool[]? _seen;

    /// <summary>Where these displays hang. Whoever knows it may be gone before them.</summary>
    int _room;

    protected MachinePools() => _rising = new RoutineSlot(this);

    public required ValueRow<TItem> Row { get; init; }

    /// <summary>The pools climb by so many chips a second.</summary>
    public float TimeInterval { get; set; } = 1;

    /// <summary>So much longer than from one list to the next do the pools climb.</summary>
    public float _DelayDuration = 5;

    protected TitlePools Told { get; } = new();

    /// <summary>The title's pools as the server's last list has told them.</summary>
    protected TitlePool[] Listed { get; private set; } = [];

    /// <summary>For an engine on this machine: all rooms' pools, and how far they rise.</summary>
    protected TitlePool[] Pools { get; set; } = [];

    protected PoolLimit[] Limits { get; init; } = [];

    /// <summary>What is played for.</summary>
    protected TitlePool[] Table => TitlePool.Engine is null ? Listed : Pools;

    /// <summary>Whose jackpots the player saw here when he left; empty for all.</summary>
    protected virtual string KeptFor => "";

    protected static int Room => PlayerProxy.Instance.BetLevel;

    protected float Climb => _DelayDuration + (JpInfoProxy.IsExist() ? JpInfoProxy.Instance._Duration : 0);

    /// <summary>What the sheet's pools begin with, room by room.</summary>
    public static TitlePool[] StartsOf(SlotSheet sheet) =>
        [
            .. Rooms.All.SelectMany(room =>
                sheet.Pools.Select(
                    (pool, place) =>
                        new TitlePool
                        {
                            BetLevel = room.Number,
                            Id = place + 1,
                            Default = (double)pool.Start * room.Ratio,
                        }
                )
            ),
        ];

    public static PoolLimit[] LimitsOf(SlotSheet sheet) => [.. sheet.Pools.Select(static (_, place) => new PoolLimit(place + 1, 1.5f))];

    /// <summary>Takes a list of all jackpots.</summary>
    public virtual void ServerJpList(List<object?> list)
    {
        var told = Read(list);
        if (told.Length == 0)
            return;
        Listed = told;
        if (Told.AreKnown)
            Told.Take(told);
        else
            ServerJpInitial();
    }

    /// <summary>Begins with what the player has last seen here, or a little below what is told.</summary>
    public void ServerJpInitial()
    {
        (_seen, _room) = (null, Room); // the scene that he comes from may have noted it just now
        Told.Take(Listed, pool => pool.BetLevel == Room ? SeenOf(pool.Id) : 0);
    }

    /// <inheritdoc cref="TitlePools.Response"/>
    public void Response(TitlePool[] jackpots) => Told.Response(jackpots);

    /// <summary>The pools of an engine on this machine begin anew, and rise.</summary>
    public virtual void SetJpBase()
    {
        SetJpInfoDefult();
        _rising.Replace(Rise());
    }

    /// <summary>Each pool holds what it begins with.</summary>
    public virtual void SetJpInfoDefult()
    {
        foreach (var pool in Pools)
            if (pool.BetLevel == Room)
                SetJackPot(pool.Id, pool.Default);
        SetServerJpScore();
    }

    /// <summary>Says what lies in a pool of the player's room, and the engine pays that.</summary>
    public void SetJackPot(int jackpotID, double score)
    {
        for (var i = 0; i < Pools.Length; i++)
            if (Pools[i].Id == jackpotID && Pools[i].BetLevel == Room)
                Pools[i].Score = score;
        TitlePool.Engine?.Pools = [.. Pools.Where(static pool => pool.BetLevel == Room).Select(static pool => pool.Score)];
    }

    /// <summary>An empty table for four rooms with four pools each.</summary>
    public void SetJPArray() =>
        Pools = [.. Enumerable.Range(0, 16).Select(static place => new TitlePool { BetLevel = place / 4, Id = place % 4 + 1 })];

    public void EachFrame()
    {
        Told.GoOn(Climb);
        SetServerJpScore();
    }

    public void SetServerJpScore()
    {
        foreach (var item in Row.Items)
            if (!IsHeld(item.Index) && Now(item.Index) is > 0 and var now && now != item.JPScore)
                item.JPScore = item._Score.Value = now;
    }

    protected override void Started()
    {
        if (TitlePool.Engine is not null)
            SetJpBase();
    }

    protected override void Destroyed()
    {
        if (Told.AreKnown)
        {
            PlayerPrefsUtility.SaveData(_room, KeptRoom + KeptFor);
            PlayerPrefsUtility.SaveArrayData(
                [
                    .. Row.Items.Select(item => new TitlePool
                    {
                        BetLevel = _room,
                        Id = item.Index,
                        Score = item.JPScore,
                    }),
                ],
                Kept + KeptFor
            );
        }

        base.Destroyed();
    }

    /// <summary>The title's out of the list of all jackpots.</summary>
    protected abstract TitlePool[] Read(List<object?> list);

    /// <summary>The pool stands still: it is being won.</summary>
    protected abstract bool IsHeld(int id);

    /// <summary>What it shows; 0 where nothing is known of it.</summary>
    protected virtual double Now(int id) => TitlePool.Engine is { } engine ? engine.Pools.ElementAtOrDefault(id - 1) : Told.Now(id, Climb);

    /// <summary>What the player saw there when he left this room.</summary>
    protected double SeenOf(int id)
    {
        _seen ??=
            PlayerPrefsUtility.LoadData<int>(KeptRoom + KeptFor) == Room
                ? PlayerPrefsUtility.LoadArrayData<TitlePool>(Kept + KeptFor) ?? []
                : [];
        return Array.Find(_seen, pool => pool.Id == id).Score;
    }

    /// <summary>Finds a pool of the player's room.</summary>
    protected TitlePool Find(int id) => Array.Find(Table, pool => pool.Id == id && pool.BetLevel == Room);

    /// <summary>The pool was won: what lies in it now.</summary>
    protected double BeginAnew(int id)
    {
        var start = Find(id).Default;
        SetJackPot(id, start);
        return start;
    }

    IEnumerator<Wait> Rise()
    {
        while (true)
        {
            yield return Wait.Seconds(1 / TimeInterval);
            foreach (var (id, most) in Limits)
            {
                var pool = Array.Find(Pools, pool => pool.Id == id && pool.BetLevel == Room);
                if (!IsHeld(id) && pool.Score < most * pool.Default)
                    SetJackPot(id, pool.Score + 1);
            }
        }
    }
}
