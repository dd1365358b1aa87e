using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>One of the four jackpots above the reels.</summary>
public sealed class Ondravel_JpInfomation : ValueItem
{
    /// <summary>It belongs to the bet that is chosen.</summary>
    public bool _IsAvailable
    {
        get;
        set
        {
            field = value;
            Owner.Get<Group>()!.Tint = value ? SKColors.White : new SKColor(107, 102, 117);
        }
    }

    /// <summary>Two coins of its kind lie there.</summary>
    public void Listen(bool on)
    {
        if (_IsAvailable)
            Owner.Get<StateMachine>()!.Play(on ? "Win" : "Rest");
    }
}

/// <summary>
/// What the jackpots are worth. Those that the server's list tells climb from one list to the next; the others are the player's own, by
/// the bet and the spins that it has seen. While one is being won, all stand still.
/// </summary>
public sealed class Ondravel_JackpotProxy : MonoSingleton<Ondravel_JackpotProxy>, IFrame
{
    public struct Ondravel_Jackpot
    {
        public int BetLevel,
            Id;

        public double Score;

        /// <summary>What is shown while a jackpot is being won.</summary>
        public double CurrentScore;

        /// <summary>Where it begins anew.</summary>
        public double Default;
    }

    /// <summary>Without a server a jackpot rises to so many times what it begins with.</summary>
    public readonly record struct Ondravel_JackpotMagnification(int Key, float Magnification);

    const string Kept = "RibbacleJackpot",
        KeptRoom = "RibbacleBetLevel";

    /// <summary>The first list begins so far below what it tells.</summary>
    const double FirstShare = 0.99;

    readonly RoutineSlot _pause,
        _rising;

    double _told;
    bool _isPaused,
        IsJpInit;

    /// <summary>A newer list waits until the displays have climbed to the last one.</summary>
    bool _IsApiFinish;

    /// <summary>Where these displays hang; asked for when the player has left it.</summary>
    int _room;

    public Ondravel_JackpotProxy() => (_pause, _rising) = (new RoutineSlot(this), new RoutineSlot(this));

    public required ValueRow<Ondravel_JpInfomation> Row { get; init; }

    public required KeptPerBet Savings { get; init; }

    /// <summary>Whose jackpots the server's list is searched for.</summary>
    public string GameID = OndravelSheet.Sheet.Id;

    /// <summary>For an engine on this machine: the jackpots of all rooms, and how far they rise.</summary>
    public Ondravel_Jackpot[] Ondravel_Jackpots = [];

    public Ondravel_JackpotMagnification[] _JPMaxMagnification = [];

    /// <summary>So many chips a second.</summary>
    public float TimeInterval { get; set; } = 1;

    /// <summary>So much longer than from one list to the next do they climb.</summary>
    public float _DelayDuration = 5;

    /// <summary>Says whether a jackpot is being won, and which.</summary>
    public Ondravel_BonusGamePlayer? _BonusGamePlayer { get; set; }

    /// <summary>The last list.</summary>
    public Ondravel_Jackpot[] Ondravel_ServerJackpots { get; private set; } = [];

    /// <summary>From where they climb, to where, and what is shown now.</summary>
    public Ondravel_Jackpot[] Ondravel_PreviousJackpots { get; private set; } = [];

    public Ondravel_Jackpot[] Ondravel_NextJackpots { get; private set; } = [];

    public Ondravel_Jackpot[] Ondravel_CurrentJackpots { get; private set; } = [];

    public Ondravel_JpInfomation[] ondravel_JpInfomations => Row.Items;

    /// <summary>Which of them was won last; 0 for none.</summary>
    public int PigKind { get; set; }

    /// <summary>Nothing is being won, whatever a spin may tell.</summary>
    public bool IsSpinningHacker { get; set; }

    static int Room => PlayerProxy.Instance.BetLevel;

    /// <summary>What is played for: an engine on this machine has jackpots of its own.</summary>
    Ondravel_Jackpot[] Table => TitlePool.Engine is null ? Ondravel_ServerJackpots : Ondravel_Jackpots;

    protected override void Started()
    {
        if (TitlePool.Engine is not null)
            SetJpBase();
        JpInfoProxy.Instance.Hear(ServerJpList);
    }

    protected override void Destroyed()
    {
        if (Ondravel_CurrentJackpots.Length > 0)
        {
            PlayerPrefsUtility.SaveArrayData(Ondravel_CurrentJackpots, Kept);
            PlayerPrefsUtility.SaveData($"{_room}", KeptRoom);
        }

        base.Destroyed();
    }

    /// <summary>The player's own ones are worth what this bet has gathered.</summary>
    public void ShowSavings(double bet)
    {
        var grown = Savings.Current?.List<int>("grown") ?? [];
        foreach (var item in ondravel_JpInfomations)
            if (!IsPool(item.Index))
                item.JPScore = WorthOf(item.Index, bet, grown.ElementAtOrDefault(item.Index - 1 - OndravelSheet.Sheet.Pools.Length));
    }

    /// <summary>All begin anew, and rise by themselves: no server tells of them.</summary>
    public void SetJpBase()
    {
        _pause.Stop();
        SetJpInfoDefult();
        _rising.Replace(Rise());
    }

    /// <summary>Each shows what it begins with.</summary>
    public void SetJpInfoDefult()
    {
        if (Ondravel_Jackpots.Length == 0)
            return;
        foreach (var item in ondravel_JpInfomations)
            item.JPScore = IsPool(item.Index) ? Of(Ondravel_Jackpots, item.Index).Default : WorthOf(item.Index, PayTable.Instance.Bet, 0);
    }

    /// <summary>Says what lies in a jackpot of the player's room, and an engine on this machine pays that.</summary>
    public void SetJackPot(int jackpotID, double score)
    {
        for (var place = 0; place < Ondravel_Jackpots.Length; place++)
            if (Ondravel_Jackpots[place].Id == jackpotID && Ondravel_Jackpots[place].BetLevel == Room)
                Ondravel_Jackpots[place].Score = score;
        TitlePool
            .Engine
            ?.Pools = [.. Ondravel_Jackpots.Where(static jackpot => jackpot.BetLevel == Room).Select(static jackpot => jackpot.Score)];
    }

    /// <summary>An empty table for four rooms with four jackpots each.</summary>
    public void SetJPArray() =>
        Ondravel_Jackpots = [
            .. Enumerable.Range(0, 16).Select(static place => new Ondravel_Jackpot { BetLevel = place / 4, Id = place % 4 + 1 }),
        ];

    /// <summary>Takes a list of all jackpots; the first one starts the displays, and one that was asked for because of a win counts at once.</summary>
    public void ServerJpList(List<object?> result)
    {
        Ondravel_Jackpot[] told =
        [
            .. TitlePool
                .Read(result, GameID, jpClass: null)
                .Select(static pool => new Ondravel_Jackpot
                {
                    BetLevel = pool.BetLevel,
                    Id = pool.Id,
                    Score = pool.Score,
                    Default = pool.Default,
                }),
        ];
        if (told.Length == 0)
            return;
        Ondravel_ServerJackpots = told;
        _IsApiFinish = IsJpInit && !_isPaused;
        if (!IsJpInit)
            ServerJpInitial();
        if (!_IsApiFinish)
            Response(told);
    }

    /// <summary>Begins with what the player has last seen here, or a little below what is told.</summary>
    public void ServerJpInitial()
    {
        (IsJpInit, _room) = (true, Room);
        var told = Ondravel_ServerJackpots;
        var room = PlayerPrefsUtility.LoadDataString(KeptRoom);
        var kept = room.Length == 0 || room == $"{Room}" ? PlayerPrefsUtility.LoadArrayData<Ondravel_Jackpot>(Kept) : null;
        Ondravel_CurrentJackpots =
            kept is not null
            && kept.Select(static pool => (pool.BetLevel, pool.Id)).SequenceEqual(told.Select(static pool => (pool.BetLevel, pool.Id)))
                ? kept
                : [.. told.Select(static pool => pool with { Score = Math.Max(FirstShare * pool.Score, pool.Default) })];
    }

    /// <summary>From what is shown now, the displays climb to these.</summary>
    public void Response(Ondravel_Jackpot[] jackpots) =>
        (Ondravel_PreviousJackpots, Ondravel_NextJackpots, Ondravel_CurrentJackpots, _IsApiFinish, _told) = (
            Ondravel_CurrentJackpots,
            jackpots,
            [.. jackpots],
            false,
            Clock.Now
        );

    /// <summary>A jackpot is being won: all that belong to the bet stand still, and that one shows what it pays.</summary>
    public void SetBonusPauseScore()
    {
        IsSpinningHacker = _BonusGamePlayer is not { JpWin: > 0, ScoreJpKind: > 0 };
        if (!IsSpinningHacker)
            _pause.Replace(Pause(_BonusGamePlayer!.ScoreJpKind, _BonusGamePlayer.JpWin));
    }

    /// <summary>They are worth again what they are; the one that was won begins anew.</summary>
    public void ClearBonusScore()
    {
        _isPaused = false;
        _pause.Stop();
        Freeze(static _ => 0);
        foreach (var item in ondravel_JpInfomations)
            item.ClearBonusScore();
        if (IsPool(PigKind))
        {
            var start = Of(Table, PigKind).Default;
            Row.Set(PigKind, start);
            SetJackPot(PigKind, start);
        }

        PigKind = 0;
        ShowSavings(PayTable.Instance.Bet);
    }

    public void EachFrame()
    {
        if (Ondravel_NextJackpots.Length == 0)
            return;
        var ratio = Clock.ShareOf(JpInfoProxy.Instance._Duration + _DelayDuration, _told);
        if (_IsApiFinish && ratio >= 1)
        {
            Response(Ondravel_ServerJackpots);
            ratio = 0;
        }

        // In every frame: nothing is to be made here.
        for (var place = 0; place < Ondravel_CurrentJackpots.Length; place++)
        {
            var next = Ondravel_NextJackpots[place];
            var from = place < Ondravel_PreviousJackpots.Length ? Ondravel_PreviousJackpots[place].Score : next.Default;
            // One that was won begins anew, and doesn't sink.
            if (from > next.Score)
                from = next.Default;
            Ondravel_CurrentJackpots[place].Score = from + (next.Score - from) * ratio;
        }

        SetServerJpScore();
    }

    public void SetServerJpScore()
    {
        if (_isPaused)
            return;
        foreach (var item in ondravel_JpInfomations)
            if (IsPool(item.Index) && Math.Floor(Now(Ondravel_CurrentJackpots, item.Index)) is > 0 and var now && now != item.JPScore)
                item.JPScore = item._Score.Value = now;
    }

    /// <summary>All players fill it; the others are the player's own.</summary>
    static bool IsPool(int id) => id > 0 && id <= OndravelSheet.Sheet.Pools.Length;

    static double WorthOf(int id, double bet, int spins) => OndravelSheet.WorthOf(id - 1, (long)bet, spins);

    /// <summary>What a pool holds; an engine on this machine has its own ones.</summary>
    static double Now(Ondravel_Jackpot[] jackpots, int id) =>
        TitlePool.Engine is { } engine ? engine.Pools.ElementAtOrDefault(id - 1) : Of(jackpots, id).Score;

    static Ondravel_Jackpot Of(Ondravel_Jackpot[] jackpots, int id)
    {
        foreach (var jackpot in jackpots)
            if (jackpot.Id == id && jackpot.BetLevel == Room)
                return jackpot;
        return default;
    }

    /// <summary>Says on what the jackpots of the player's room stand still.</summary>
    void Freeze(Func<int, double> worth)
    {
        for (var place = 0; place < Table.Length; place++)
            if (Table[place].BetLevel == Room)
                Table[place].CurrentScore = worth(Table[place].Id);
    }

    IEnumerator<Wait> Rise()
    {
        foreach (var item in ondravel_JpInfomations)
            SetJackPot(item.Index, item.JPScore);
        while (TitlePool.Engine is not null)
        {
            foreach (var (id, most) in _JPMaxMagnification)
                if (!_isPaused && Row[id] is { } item && item.JPScore < most * Of(Ondravel_Jackpots, id).Default)
                    SetJackPot(id, ++item.JPScore);
            yield return Wait.Seconds(1 / TimeInterval);
        }
    }

    IEnumerator<Wait> Pause(int kind, double won)
    {
        _isPaused = true;
        // The list may know of the win already; what is won keeps its amount all the same.
        var before = Ondravel_ServerJackpots;
        JpInfoProxy.Instance.GetJpListAPI();
        var end = Clock.Now + 3;
        yield return Wait.Until(() => Ondravel_ServerJackpots != before || Clock.Now >= end);
        Freeze(id => id == kind ? won : Math.Floor(Now(Table, id)));
        foreach (var item in ondravel_JpInfomations)
        {
            if (!item._IsAvailable)
                continue;
            var now = item.Index == kind ? won : Of(Table, item.Index).CurrentScore;
            if (now > 0)
                item.JPScore = item._Score.Value = now;
        }
    }
}

/// <summary>One look of a symbol.</summary>
/// <param name="dark">For when it steps back; without one it is dimmed.</param>
/// <param name="roll">While its reel turns.</param>
public readonly record struct OndravelSprite(Sprite normal, Sprite? dark, Sprite roll, string hitEffect, string winEffect)
{
    public static OndravelSprite Of(SlotModule_SymbolIdentity symbol) =>
        new(symbol.Sprite, symbol.BlackSprite, symbol.RollSprite, symbol.HitEffectName, symbol.WinEffectName);

    public SlotModule_SymbolIdentity On(SlotModule_SymbolIdentity symbol) =>
        symbol with
        {
            Sprite = normal,
            BlackSprite = dark,
            RollSprite = roll,
            HitEffectName = hitEffect,
            WinEffectName = winEffect,
        };
}

/// <summary>A symbol that can turn gold.</summary>
public readonly record struct OndravelRankTexture(SlotModule_SymbolRank rank, OndravelSprite original, OndravelSprite change);

/// <summary>The higher the bet, the more jackpots belong to it; and for each of them a symbol turns gold.</summary>
public sealed class Ondravel_RankChangeTexture : MonoSingleton<Ondravel_RankChangeTexture>
{
    const string GoldHit = "OndravelGoldHit",
        GoldWin = "OndravelGoldWin";

    /// <summary>In the order in which they turn gold.</summary>
    public required SlotModule_SymbolRank[] Ranks { get; init; }

    public OndravelRankTexture[] OndravelRankTexture { get; private set; } = [];

    public required Ondravel_JpInfomation[] ondravel_JpInfomations { get; init; }

    /// <summary>Has the pay table in it, when that is built.</summary>
    public required SceneObject Scene { get; init; }

    /// <summary>For developers: all that depends on the bet is opened, or closed.</summary>
    public readonly BoolEvent _HackerOpen = new(),
        _HackerClose = new();

    /// <summary>In these rooms all is gold, whatever the bet.</summary>
    public int[] _OpenAllGoldBetLevels = [];

    public bool NeedOpenAllGold(int betlevel) => _OpenAllGoldBetLevels.Contains(betlevel);

    public void HackerOpen(bool check) => (check ? _HackerOpen : _HackerClose).Raise(check);

    /// <summary>Shows what belongs to the chosen bet.</summary>
    public void Initial() => ChangeBetAndSprite(OndravelSheet.JackpotsOf(PlayerProxy.Instance.ChildBetLevel));

    /// <param name="SubBetLevel">So many symbols are gold, and as many jackpots can be won, from the smallest on.</param>
    public void ChangeBetAndSprite(int SubBetLevel)
    {
        var (open, identities) = (
            NeedOpenAllGold(PlayerProxy.Instance.BetLevel) ? ondravel_JpInfomations.Length : SubBetLevel,
            SlotsMachine.Instance.SlotModule_SymbolIdentities
        );
        foreach (var item in ondravel_JpInfomations)
            item._IsAvailable = item.Index > ondravel_JpInfomations.Length - open;
        if (OndravelRankTexture.Length == 0)
            SetRankSprite();
        foreach (var (place, symbol) in OndravelRankTexture.Index())
            identities[symbol.rank] = (place < open ? symbol.change : symbol.original).On(identities[symbol.rank]);

        SetDisk();
        SetPayTable();
    }

    /// <summary>Takes the looks that the symbols have now for their plain ones, and gilds them.</summary>
    public void SetRankSprite() =>
        OndravelRankTexture = [
            .. Ranks.Select(static rank =>
            {
                var plain = OndravelSprite.Of(SlotsMachine.Instance.SlotModule_SymbolIdentities[rank]);
                return new OndravelRankTexture(
                    rank,
                    plain,
                    new(Gild(plain.normal, rank), null, Gild(plain.roll, rank, "rolling"), GoldHit, GoldWin)
                );
            }),
        ];

    /// <summary>The pay table shows the same gold.</summary>
    public void SetPayTable()
    {
        if (Scene.Find<PayTableUIControl>(hiddenToo: true) is not { } table)
            return;
        var identities = SlotsMachine.Instance.SlotModule_SymbolIdentities;
        foreach (var picture in table.Owner.FindAll<Image>(hiddenToo: true))
        foreach (var symbol in OndravelRankTexture)
            if (picture.Sprite == symbol.original.normal || picture.Sprite == symbol.change.normal)
                picture.Sprite = identities[symbol.rank].Sprite;
    }

    /// <summary>Draws the window anew.</summary>
    public void SetDisk()
    {
        foreach (var symbol in SlotsMachine.Instance.SlotModule_Reels.SelectMany(static reel => reel.Symbols))
            if (Ranks.Contains(symbol.Rank))
                symbol.SymbolAndAttachementRank = symbol.SymbolAndAttachementRank;
    }

    /// <summary>Adds what golden symbols play: coins jump out of them.</summary>
    public static void AddEffects(SceneObject pool)
    {
        Gleam(pool, GoldHit, 0.8f, 12);
        Gleam(pool, GoldWin, 1.6f, 26);
    }

    static void Gleam(SceneObject pool, string name, float time, int coins) => Effects.Add(pool, name, item =>
        {
            item.Size = SlotTheme.Cell;
            item.Glow("Light", SlotTheme.Cell.X * 1.7f, SlotTheme.Cell.Y * 1.7f, Palette.Of(0xFFC83A));
            item.Add(new SymbolPicture { Image = item.Child("Symbol").Fill().Add(new Image { KeepsShape = true }) });
            item.Child("Coins").At(0, 0).Add(new Burst(BurstStyles.Coins));
            item.PlayOnce(
                new AnimationEffect(),
                new Controller()
                    .State(
                        "Play",
                        new Clip(time)
                            .Move("Light", Motions.Scale(0.4f, 1.2f), 0, 0.4f)
                            .Move("Symbol", Motions.Pulse(0.2f), 0, time / 2)
                            .Move("Symbol", Motions.Swing(8), time / 2)
                            .At<Burst>(0.1f, burst => burst.Emit(coins)),
                        "Boost",
                        static () => new EffectStateEnter()
                    )
                    .State("Exit", new Clip(0.15f).Move(Motions.Fade(1, 0)), static () => new EffectStateExit())
                    .State("Over", new Clip(0).Move(Motions.Fade(0, 0)))
                    .On("Exit", from: "Play", to: "Exit")
                    .AtEnd("Play", "Exit")
                    .AtEnd("Exit", "Over")
            );
        });

    /// <summary>On a golden plate.</summary>
    static Sprite Gild(Sprite symbol, SlotModule_SymbolRank rank, string how = "") =>
        Look.Get($"Ondravel gold {rank} {how}", () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y, canvas =>
            {
                var plate = SKRect.Create(9, 6, SlotTheme.Cell.X - 18, SlotTheme.Cell.Y - 12);
                canvas.FillDown(plate, 24, Palette.Of(0xFFF6C8), Palette.Of(0xFFD05A), Palette.Of(0xE09A2A));
                canvas.Save();
                using (var round = new SKRoundRect(plate, 24))
                    canvas.ClipRoundRect(round, antialias: true);
                canvas.Rays(SlotTheme.Cell.X / 2, SlotTheme.Cell.Y / 2, 14, 120, 0.11f, SKColors.White.WithAlpha(120));
                canvas.Restore();
                canvas.GoldEdge(plate, 24, 4);
                using var paint = new SKPaint();
                symbol.Draw(canvas, SKRect.Create(10, 9, SlotTheme.Cell.X - 20, SlotTheme.Cell.Y - 18), paint);
            }));
}

/// <summary>How many lines a bet plays on a machine that draws its results itself.</summary>
public readonly record struct Ondravel_Customize(int SubBetLevel, int BetLine);

/// <summary>Tells an engine on this machine, for developers, how many lines the chosen bet plays.</summary>
public sealed class Ondravel_RandEngineCustomize : Component
{
    public Ondravel_Customize[] ondravel_Customize { get; init; } = [];

    public void SetMaxLineNum()
    {
        if (ondravel_Customize.Length == 0)
            Debug.LogError("若使用RandEngineProxy的Costomiz，則ondravel_Customize 不可為空");
        else
            RandEngineProxy.Instance.RandomEngine.max_line_num = ondravel_Customize[PlayerProxy.Instance.ChildBetLevel].BetLine;
    }
}

/// <summary>A developers' panel of lists to choose from, which can be put back without anybody hearing of it.</summary>
public sealed class Ondravel_SpecialJPPanel : Component
{
    public void Mute(params Wire[] ev) => Switch(ev, WireState.Off);

    public void Unmute(params Wire[] ev) => Switch(ev, WireState.On);

    public void InitToggle()
    {
        foreach (var list in Owner.FindAll<DropDownController>(hiddenToo: true))
            list.SetDropDownData(list.dropDownData);
    }

    static void Switch(Wire[] wires, WireState state)
    {
        foreach (var wire in wires)
            wire.State = state;
    }
}
