using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>One of the four jackpots above the reels.</summary>
public sealed class Ondravel_JpInfomation : ValueItem
{
    /// <summary>The jackpot belongs to the bet that is chosen.</summary>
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
public sealed class Ondravel_JackpotProxy : MachinePools<Ondravel_JackpotProxy, Ondravel_JpInfomation>
{
    readonly RoutineSlot _pause;

    bool _isPaused;
    int _pools = OndravelSheet.Sheet.Pools.Length;

    public Ondravel_JackpotProxy() => _pause = new RoutineSlot(this);

    public required KeptPerBet Savings { get; init; }

    /// <summary>Whose jackpots the server's list is searched for.</summary>
    public string GameID = OndravelSheet.Sheet.Id;

    public Ondravel_Jackpot[] Ondravel_Jackpots
    {
        get => Pools;
        set => Pools = value;
    }

    public Ondravel_JackpotMagnification[] _JPMaxMagnification
    {
        get => Limits;
        init => Limits = value;
    }

    /// <summary>Says whether a jackpot is being won, and which.</summary>
    public Ondravel_BonusGamePlayer? _BonusGamePlayer { get; set; }

    public Ondravel_Jackpot[] Ondravel_ServerJackpots => Listed;

    public Ondravel_Jackpot[] Ondravel_PreviousJackpots => Told.Previous;

    public Ondravel_Jackpot[] Ondravel_NextJackpots => Told.Next;

    public Ondravel_Jackpot[] Ondravel_CurrentJackpots => Told.Lerp(Told.ShareOf(Climb));

    public Ondravel_JpInfomation[] ondravel_JpInfomations => Row.Items;

    /// <summary>Which of them was won last; 0 for none.</summary>
    public int PigKind { get; set; }

    /// <summary>Nothing is being won, whatever a spin may tell.</summary>
    public bool IsSpinningHacker { get; set; }

    protected override void Started()
    {
        base.Started();
        JpInfoProxy.Instance.Hear(ServerJpList);
    }

    /// <summary>The player's own ones are worth what this bet has gathered.</summary>
    public void ShowSavings(double bet)
    {
        var grown = Savings.Current?.List<int>("grown") ?? [];
        ShowOwn(bet, id => grown.ElementAtOrDefault(id - 1 - OndravelSheet.Sheet.Pools.Length));
    }

    public override void SetJpBase()
    {
        _pause.Stop();
        base.SetJpBase();
    }

    public override void SetJpInfoDefult()
    {
        base.SetJpInfoDefult();
        ShowOwn(PayTable.Instance.Bet, static _ => 0);
    }

    /// <summary>A list that was asked for because of a win counts at once.</summary>
    public override void ServerJpList(List<object?> list)
    {
        base.ServerJpList(list);
        if (_isPaused)
            Response(Listed);
    }

    /// <summary>A jackpot is being won: all that belong to the bet stand still, and that one shows what it pays.</summary>
    public void SetBonusPauseScore()
    {
        IsSpinningHacker = _BonusGamePlayer is not { JpWin: > 0, ScoreJpKind: > 0 };
        if (!IsSpinningHacker)
            _pause.Replace(Pause(_BonusGamePlayer!.ScoreJpKind, _BonusGamePlayer.JpWin));
    }

    /// <summary>The jackpots are worth again what they are; the one that was won begins anew.</summary>
    public void ClearBonusScore()
    {
        _isPaused = false;
        _pause.Stop();
        Freeze(static _ => 0);
        foreach (var item in ondravel_JpInfomations)
            item.ClearBonusScore();
        if (IsPool(PigKind))
            Row.Set(PigKind, BeginAnew(PigKind));
        PigKind = 0;
        ShowSavings(PayTable.Instance.Bet);
    }

    protected override TitlePool[] Read(List<object?> list)
    {
        var told = TitlePool.Read(list, GameID, jpClass: null);
        _pools = told.Aggregate(OndravelSheet.Sheet.Pools.Length, static (most, jackpot) => Math.Max(most, jackpot.Id));
        return told;
    }

    protected override bool IsHeld(int id) => _isPaused;

    protected override double Now(int id) => IsPool(id) ? base.Now(id) : 0;

    /// <summary>The server tells what it is worth; the others are the player's own.</summary>
    bool IsPool(int id) => id > 0 && id <= _pools;

    /// <param name="spins">How many each has grown by.</param>
    void ShowOwn(double bet, Func<int, int> spins)
    {
        foreach (var item in ondravel_JpInfomations)
            if (!IsPool(item.Index))
                item.JPScore = OndravelSheet.WorthOf(item.Index - 1, (long)bet, spins(item.Index));
    }

    /// <summary>Says on what the jackpots of the player's room stand still.</summary>
    void Freeze(Func<int, double> worth)
    {
        for (var place = 0; place < Table.Length; place++)
            if (Table[place].BetLevel == Room)
                Table[place].CurrentScore = worth(Table[place].Id);
    }

    IEnumerator<Wait> Pause(int kind, double won)
    {
        _isPaused = true;
        // The list may know of the win already; what is won keeps its amount all the same.
        var before = Ondravel_ServerJackpots;
        JpInfoProxy.Instance.GetJpListAPI();
        var end = Clock.Now + 3;
        yield return Wait.Until(() => Ondravel_ServerJackpots != before || Clock.Now >= end);
        Freeze(id => id == kind ? won : Math.Floor(Find(id).Score));
        foreach (var item in ondravel_JpInfomations)
        {
            if (!item._IsAvailable)
                continue;
            var now = item.Index == kind ? won : Find(item.Index).CurrentScore;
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
