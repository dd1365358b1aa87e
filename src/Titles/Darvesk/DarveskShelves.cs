using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>Cells that open together.</summary>
public readonly record struct LockSymbbol(int[] SymbolList);

/// <summary>Which cells of the window lie on shelves that are open.</summary>
public sealed class DarveskRowController : MonoSingleton<DarveskRowController>
{
    readonly Dictionary<int, int> _DixLockData = [];

    /// <summary>From the lowest shut shelf up.</summary>
    public required LockSymbbol[] LockData { get; init; }

    /// <summary>So many of them are open.</summary>
    public int _NowOpenIndex { get; private set; }

    /// <summary>The reels turn again within a spin.</summary>
    public bool _IsMiniFgType { get; private set; }

    public bool IsOpenRow(int Symbol) => _NowOpenIndex >= _DixLockData.GetValueOrDefault(Symbol);

    public void SetNowOpenRow(int value) => _NowOpenIndex = value;

    public void SetMiniFgType(bool value) => _IsMiniFgType = value;

    protected override void Created()
    {
        base.Created();
        foreach (var (group, shelf) in LockData.Index())
        foreach (var cell in shelf.SymbolList)
            _DixLockData[cell] = group + 1;
    }
}

/// <summary>A door, and how it sounds when it opens.</summary>
public readonly record struct ExpendReelData(StateMachine _ExpendAnimator, AudioSource _ExpendAudio);

/// <summary>The doors before the upper shelves.</summary>
public class DarveskExpendReel : Component
{
    const string Out = "out",
        In = "in";

    /// <summary>How long a door takes.</summary>
    const double Moving = 0.55;

    static readonly Controller Door = new Controller()
        .State("Shut")
        .State("Opening", Halves(0, 1, Eases.InOut, 0.5f))
        .State("Closing", Halves(1, 0, Eases.In, 0.4f))
        .State("Gone", Halves(1, 1, Eases.Linear, 0))
        .On(Out, to: "Opening")
        .On(In, to: "Closing")
        .On("Gone", to: "Gone")
        .AtEnd("Closing", "Shut");

    /// <summary>So many stand open, from the lowest up.</summary>
    protected int Open { get; private set; }

    /// <summary>From the lowest up.</summary>
    public required ExpendReelData[] _ArrExpendAnimator { get; init; }

    public readonly SceneEvent _OnExtendStart = new(),
        _OnExtendEnd = new();

    protected virtual string WithoutDoors => "_ExpendAnimator is null ";

    protected override void Started()
    {
        if (_ArrExpendAnimator.Length == 0)
            Debug.LogError(WithoutDoors);
    }

    public static T Build<T>(SlotParts parts, Func<ExpendReelData[], T> make)
        where T : DarveskExpendReel
    {
        var frame = parts.Window.Owner;
        var size = new Vector2(frame.Size.X - 50, SlotTheme.Cell.Y);
        var place = frame.Child("Doors").Fill();
        return place.Add(
            make([
                .. Enumerable
                    .Range(0, DarveskSheet.Shut)
                    .Select(shelf =>
                    {
                        var row = DarveskSheet.Shut - 1 - shelf;
                        var door = place.Child($"Shelf {shelf}").At(0, ((parts.Sheet.Rows - 1) / 2f - row) * size.Y, size.X, size.Y);
                        door.Add(new Group { Clips = true });
                        foreach (var side in (int[])[-1, 1])
                            door.Child(side < 0 ? "Left" : "Right")
                                .At(side * size.X / 4, 0, size.X / 2, size.Y)
                                .Draw(Half(size, side, shelf));
                        return new ExpendReelData(
                            door.Add(new StateMachine { Controller = Door }),
                            door.Add(new AudioSource { Group = HouseSounds.SoundGroup, Clip = parts.Theme.Sounds.Own["unlock"] })
                        );
                    }),
            ])
        );
    }

    /// <summary>Opens or shuts one after the other, until so many are open.</summary>
    public virtual void PlayExtendAni(int PlayAniIndex) => Run(Move(PlayAniIndex));

    /// <summary>The shelves stand as they were left.</summary>
    protected void Set(int open)
    {
        for (; Open < open; Open++)
            _ArrExpendAnimator[Open]._ExpendAnimator.Trigger("Gone");
    }

    IEnumerator<Wait> Move(int open)
    {
        _OnExtendStart.Raise();
        while (Open != open)
        {
            var isOpening = Open < open;
            var (door, sound) = _ArrExpendAnimator[isOpening ? Open : Open - 1];
            door.Trigger(isOpening ? Out : In);
            if (isOpening)
                sound.Play();
            Open += isOpening ? 1 : -1;
            yield return Wait.Seconds(isOpening ? Moving : 0.16);
        }

        _OnExtendEnd.Raise();
    }

    static Clip Halves(float from, float to, Ease ease, float time)
    {
        const float way = 430;
        return new Clip(Math.Max(time, 0.01f))
            .Move("Left", Motions.Slide(-way * from, 0, -way * to, 0, ease))
            .Move("Right", Motions.Slide(way * from, 0, way * to, 0, ease));
    }

    /// <summary>A carved door with a window of leather backs; where both meet, a lock.</summary>
    static Sprite Half(Vector2 size, int side, int shelf) =>
        Look.Get($"Darvesk door {side} {shelf}", () => new Sprite(size.X / 2, size.Y, canvas =>
            {
                var area = SKRect.Create(size.X / 2, size.Y);
                canvas.FillDown(area, 0, DarveskSymbols.Wood[0], DarveskSymbols.Wood[1], DarveskSymbols.Wood[2]);
                var inside = SKRect.Create(18, 15, area.Width - 36, area.Height - 30);
                DarveskSymbols.Shelf(canvas, inside, shelf * 2 + side + 20);
                canvas.Fill(inside, 2, DarveskSymbols.Ink.WithAlpha(90));
                for (var x = inside.Left + 24; x < inside.Right; x += 42)
                    canvas.Stroke($"M{x:0} {inside.Top} V{inside.Bottom}", DarveskSymbols.Brass[2], 3);
                canvas.Line(inside, 3, DarveskSymbols.Brass[1], 4);
                canvas.Line(SKRect.Inflate(area, -3, -3), 2, DarveskSymbols.Wood[0].Lighter(0.3f), 4);
                var edge = side < 0 ? area.Right : area.Left;
                canvas.Ball(edge, area.MidY, 44, DarveskSymbols.Brass[1]);
                canvas.Ball(edge, area.MidY, 34, DarveskSymbols.Brass[2]);
                canvas.Shape(
                    $"M{edge} {area.MidY - 22} C{edge + 16} {area.MidY - 22} {edge + 20} {area.MidY} {edge + 8} {area.MidY + 6} L{edge + 14} {area.MidY + 26} H{edge - 14} L{edge - 8} {area.MidY + 6} C{edge - 20} {area.MidY} {edge - 16} {area.MidY - 22} {edge} {area.MidY - 22} Z",
                    DarveskSymbols.Ink
                );
            }));
}

/// <summary>In the free games what is open stays open, also for whoever comes back.</summary>
public sealed class DarveskFreeGameExpendReel : DarveskExpendReel
{
    protected override string WithoutDoors => "_ArrExpendAnimator is null or Length = 0 ";

    public override void PlayExtendAni(int PlayAniIndex)
    {
        if (PlayAniIndex < 1)
            _OnExtendEnd.Raise();
        else
            base.PlayExtendAni(Math.Max(PlayAniIndex, Open));
    }

    public void ReconnectAniPlay(int NowState, int NextState) => Set(NextState);
}

/// <summary>After each turn: a book that was found flies up and opens a shelf, or all of them shut again.</summary>
public class DarveskScatterAni : ShowStep
{
    /// <summary>The book is seen before a door opens.</summary>
    public bool _HaveFrontAni;

    /// <summary>With how many shelves are to be open.</summary>
    public readonly IntEvent _OnStart = new();

    /// <summary>More of them are open now, or fewer.</summary>
    public readonly SceneEvent _OnPlayExpendUp = new(),
        _OnPlayExpendDown = new();

    /// <summary>The next spin may come, by the player's hand or by itself.</summary>
    public readonly SceneEvent _OnCanSpin = new(),
        _OnCanAutoSpin = new();

    /// <summary>Shelves open again for whoever comes back.</summary>
    public readonly SceneEvent _ReconnectAniStart = new();

    /// <summary>With what has been won since the first turn.</summary>
    public readonly DoubleEvent _OnSetWinText = new();

    SlotModule_SlotsResponse? _Response;
    double _dMgTotalScore;

    /// <summary>The book before a door: from its cell to the shelf.</summary>
    public required Func<int, IEnumerator<Wait>> _ForntAni { get; init; }

    static DarveskRowController Rows => DarveskRowController.Instance;

    /// <summary>The doors have come to rest.</summary>
    public bool _IsAniEnd { get; set; }

    public void SaveResponse(SlotModule_SlotsResponse response) => _Response = response;

    public void SaveMgTotalScore()
    {
        if (_Response is { } response)
            _dMgTotalScore = response.TotalScore + response.CurrentScore;
    }

    public void SetMgTotalScore() => _OnSetWinText.Raise(_dMgTotalScore);

    /// <summary>The player comes back in the middle.</summary>
    public void ReconnectSocre(int TotalSocre) => _dMgTotalScore = TotalSocre;

    public void ReconnectExpend(int NowState, int NextState)
    {
        Rows.SetNowOpenRow(NextState);
        if (NowState >= NextState)
            return;
        _ReconnectAniStart.Raise();
        Run(Expend(NowState, NextState));
    }

    /// <summary>Opens what the kept response has opened, outside of its show. Where that is nothing, the next spin may come.</summary>
    public void Play()
    {
        if (_Response is { } response && Steps(response) is { } opening)
            Run(opening);
        else
            CanStop();
    }

    public void CanStop() => (GameProxy.Instance.AutoCurrentCount < 1 ? _OnCanSpin : _OnCanAutoSpin).Raise();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        SaveResponse(response);
        var (now, next) = (response.sp.Int("cur_state"), response.sp.Int("next_state"));
        if (now < 0 || next < 0)
            return null;
        Rows.SetNowOpenRow(next);
        Rows.SetMiniFgType(response.HasMoreScripts);
        return now == next ? null : Expend(now, next);
    }

    IEnumerator<Wait> Expend(int now, int next)
    {
        if (now < next && _HaveFrontAni)
            yield return Wait.For(_ForntAni(next - 1));
        _IsAniEnd = false;
        _OnStart.Raise(next);
        yield return Wait.Until(() => _IsAniEnd);
        _IsAniEnd = false;
        (now < next ? _OnPlayExpendUp : _OnPlayExpendDown).Raise();
    }
}

/// <summary>In the free games it is over, too, when no shelf moves.</summary>
public sealed class DarveskFreeGameScatterAni : DarveskScatterAni
{
    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnStop;
}

/// <summary>Cheers for a book on an open shelf.</summary>
public sealed class DarveskPlayHint : Component
{
    /// <summary>What is cheered for, and as how many.</summary>
    public readonly record struct ScatterData(SlotModule_SymbolRank symbolRank, int ScatterCount);

    public required List<ScatterData> _scatterData { get; init; }

    public readonly ScatterHintEvent _OnHint = new();

    public void Play(int SymbolIndex, SlotModule_SymbolRank Rank)
    {
        var kind = _scatterData.FindIndex(data => data.symbolRank == Rank);
        if (kind < 0 || !DarveskRowController.Instance.IsOpenRow(SymbolIndex))
            return;
        SlotsMachine.Instance.SymbolAt(SymbolIndex).PlayHintEffect();
        _OnHint.Raise(_scatterData[kind].ScatterCount, Rank);
    }
}

/// <summary>How ink runs up, spreads where it has fallen, and runs down.</summary>
public readonly record struct EffectNameData(string _EffectUpName, string _EffectMidName, string _EffectDownName);

/// <summary>On which side of the reel's count a cell lies from its blot: after it, where ink runs down, or before it.</summary>
public enum EffectPath
{
    Up,
    Down,
}

/// <summary>Ink runs from each blot over its reel, up and down at the same time.</summary>
public sealed class DarveskGiveWild : SpinStep
{
    readonly CellEffects _effects = new();

    public Scheme _SchemeType = Scheme.Wild_Rand;

    public SlotModule_SymbolRank _EffectRank = SlotModule_SymbolRank.WildAll;

    /// <summary>Between two cells.</summary>
    public required float _PlaySpeed;

    public required float GiveWildDelayTime;

    public float _DelayTime;

    public required EffectNameData _EffectData { get; init; }

    /// <summary>Where the ink comes from. It is shown first, and hides itself.</summary>
    public SceneObject? _FrontObject { get; init; }

    public bool _HasFrontAni;

    public readonly SlotModule_SlotsResponseEvent _OnChangeScatter = new();

    public required SceneObject EffectRoot
    {
        init => _effects.Root = value;
    }

    /// <summary>Where no ink runs it is over.</summary>
    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnStop;

    /// <summary>The step begins when ink runs, and not before.</summary>
    protected override bool BeginsAtOnce => false;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.GetCurScheme().Any(word => (word & ~Scheme.StartRoll) == _SchemeType) ? Spread(response) : null;

    public void ResetAllEffect() => _effects.EndAll();

    /// <summary>What has brought games is seen under the ink again.</summary>
    public void ChangeWildToScatter(SlotModule_SlotsResponse response)
    {
        foreach (var cell in response.FeatureGameResult.ElementAtOrDefault(response.FeatureGameResultIndex).Position ?? [])
            response.WindowSymbolAndAttachementRanks[cell].Rank = SlotModule_SymbolRank.ScatterA;
        _OnChangeScatter.Raise(response);
    }

    IEnumerator<Wait> Spread(SlotModule_SlotsResponse response)
    {
        if (_DelayTime > 0)
            yield return Pause(_DelayTime);
        if (_HasFrontAni && _FrontObject is { } front && !Machine.Skip)
        {
            front.Active = true;
            yield return Wait.Until(() => !front.Active || Machine.Skip);
            front.Active = false;
        }

        _OnStart.Raise(response);
        var rows = Machine.SlotModule_WindowRowCount;
        int[] blots =
        [
            .. Enumerable
                .Range(0, response.WindowSymbolAndAttachementRanks.Length)
                .Where(cell => response.WindowSymbolAndAttachementRanks[cell].Rank == _EffectRank),
        ];
        foreach (var blot in blots)
            Splash(_EffectData._EffectMidName, blot);
        // The cells nearest to a blot come first, on all reels at once.
        foreach (var ring in response.Cells(_SchemeType).GroupBy(FromBlot).OrderBy(static ring => ring.Key))
        {
            yield return Wait.Seconds(Machine.Skip ? 0 : _PlaySpeed);
            foreach (var cell in ring)
                Splash(PathOf(cell) == EffectPath.Down ? _EffectData._EffectUpName : _EffectData._EffectDownName, cell, () =>
                    Machine.SymbolAt(cell).Rank = response.Becomes(cell)
                );
        }

        yield return Wait.Seconds(GiveWildDelayTime);

        int FromBlot(int cell) => Math.Abs(BlotOf(cell) - cell);

        EffectPath PathOf(int cell) => BlotOf(cell) > cell ? EffectPath.Down : EffectPath.Up;

        // A reel without a blot is covered all at once.
        int BlotOf(int cell) => blots.Where(blot => blot / rows == cell / rows).DefaultIfEmpty(cell).MinBy(blot => Math.Abs(blot - cell));
    }

    /// <param name="covered">Once the ink hides the symbol.</param>
    void Splash(string name, int cell, Action? covered = null)
    {
        if (_effects.Take(name, Machine.SymbolAt(cell).Owner, null) is not { } effect)
            return;
        if (covered is not null)
            effect.OnAnimationEnd.Add(covered);
        _effects.Play(effect, cell);
    }
}
