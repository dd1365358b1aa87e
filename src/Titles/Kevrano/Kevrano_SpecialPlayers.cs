using Zelk.Sheets;

namespace SlotModule;

/// <summary>What the spin says of the dance, and how far it has been danced.</summary>
public sealed class Kevrano_SpecialPlayerData : MonoSingleton<Kevrano_SpecialPlayerData>
{
    /// <summary>What marks the cells of each dance.</summary>
    public Scheme SchemeType_WildReel = Scheme.Wild_Row,
        SchemeType_WildSymbol = Scheme.Wild_Rand,
        SchemeType_RankChange = Scheme.Symbol_Change;

    /// <summary>What the change of a symbol looks like.</summary>
    public required Kevrano_SymbolChangeRankParameter SymbolRankChangeParameter { get; init; }

    /// <summary>A place above each cell, on which its effects are played.</summary>
    public SceneObject[] ListSymbolRectTransform { get; init; } = [];

    /// <summary>A wild symbol for each cell, hidden until it is given.</summary>
    public required SceneObject[] ListSymbolImage { get; init; }

    public int Show_Type { get; set; }

    /// <summary>Still to be danced, or being danced.</summary>
    public bool ShouldPlayWildReel { get; set; }

    public bool ShouldPlayWildSymbol { get; set; }

    public bool ShouldPlayRankChange { get; set; }

    /// <summary>What this spin has, from its first window to its last.</summary>
    public bool HavePlayWildReel { get; set; }

    public bool HavePlayWildSymbol { get; set; }

    public bool HavePlayRankChange { get; set; }

    /// <summary>The wild reels lie side by side, and are at least three.</summary>
    public bool PlayWildReelIsContinuous { get; set; }

    /// <summary>Somebody dances.</summary>
    public bool IsAnimalDancing { get; set; }

    /// <summary>The spin that is shown.</summary>
    public SlotModule_SlotsResponse? CurrentResponse
    {
        get => field ??= GameProxy.Instance.ShownResponse;
        set;
    }

    /// <summary>Reads the script that is about to be shown.</summary>
    public void SpDataInit()
    {
        ClearSpData();
        if (CurrentResponse is { } response && response.sp.ContainsKey("show_type"))
            Show_Type = response.sp.Int("show_type");
    }

    public void ClearSpData() => Show_Type = 0;

    public void ClearData()
    {
        CurrentResponse = null;
        (ShouldPlayWildReel, ShouldPlayWildSymbol, ShouldPlayRankChange, PlayWildReelIsContinuous) = (false, false, false, false);
    }

    /// <summary>From a cell as the machine counts them, reel by reel, to the server's count, row by row.</summary>
    public static int SymbolOrderVerticalToHorizontal(int CurrentIndex) => ReelTool.AntiTransportation(CurrentIndex);

    /// <summary>The way back.</summary>
    public static int SymbolOrderHorizontalToVertical(int CurrentIndex) => ReelTool.Transportation(CurrentIndex);

    public static int RandInt(int RandNumMax) => World.Chance.Range(0, RandNumMax);
}

/// <summary>Lets animals dance across the machine, each by the name of its effect.</summary>
public sealed class Kevrano_AnimalDancePlayer : Component
{
    /// <summary>So long the dancer is seen by whoever hurries, too.</summary>
    public const double Moment = 0.8;

    public required SceneObject _EffectRoot { get; init; }

    /// <summary>With each dance that begins.</summary>
    public readonly SceneEvent OnDance = new();

    public int EffectNum
    {
        get;
        set
        {
            field = value;
            Kevrano_SpecialPlayerData.Instance.IsAnimalDancing = value > 0;
        }
    }

    public static string NameOf(char letter) => $"Kevrano dance {letter}";

    /// <summary>Nobody who isn't named dances.</summary>
    public void AnimalDanceEffectPlayer() { }

    public void AnimalDanceEffectPlayer(string EffectName)
    {
        if (EffectName.Length == 0)
            return;
        var dance = (AnimationEffect)EffectPool.Instance.GetEffect(EffectName, _EffectRoot, _EffectRoot);
        var hasLeft = false;
        dance.OnStopEffect.Add(_ =>
        {
            hasLeft = true;
            EffectNum--;
        });
        EffectNum++;
        OnDance.Raise();
        dance.Play();
        Run(LeaveEarly());

        // Whoever hurries sees the dancer for a moment.
        IEnumerator<Wait> LeaveEarly()
        {
            yield return Wait.Seconds(Moment);
            yield return Wait.Until(() => hasLeft || SlotsMachine.Instance.Skip);
            if (!hasLeft)
                dance.End();
        }
    }
}

/// <summary>
/// While the reels turn: first somebody dances, and then cells or whole reels become wild. Of both, chance says which
/// comes first.
/// </summary>
public sealed class Kevrano_SpecialPlayerCheck : SpinStep
{
    /// <summary>So many wild reels side by side are covered as one.</summary>
    const int Joined = 3;

    /// <summary>So long somebody dances before anything turns wild.</summary>
    public required float _AfterAnimalDanceWaitForSec;

    public readonly SceneEvent _OnPlayWildReelDance = new(),
        _OnPlayWildSymbolDance = new();

    /// <summary>
    /// The dancer has done his part: reels, or cells, turn wild. Whoever shows that clears <see cref="Kevrano_SpecialPlayerData.ShouldPlayWildReel"/>,
    /// or <see cref="Kevrano_SpecialPlayerData.ShouldPlayWildSymbol"/>, at its end.
    /// </summary>
    public readonly SlotModule_SlotsResponseEvent _OnPlayWildReel = new(),
        _OnPlayWildSymbol = new();

    /// <summary>Both have been danced. Whoever stops what still turns beside wild reels says by <see cref="IsReelListenRollingState"/> that all stand.</summary>
    public readonly SlotModule_SlotsResponseEvent _CheckPlayWildSymbolEnd = new();

    static Kevrano_SpecialPlayerData Data => Kevrano_SpecialPlayerData.Instance;

    /// <summary>Beside the wild reels others still turn.</summary>
    public bool IsReelListenRolling { get; private set; }

    public void IsReelListenRollingState(bool State) => IsReelListenRolling = State;

    /// <summary>Remembers what the spin's number of the dance means, and begins with it.</summary>
    public void SpecialPlayerCheck(SlotModule_SlotsResponse response)
    {
        var (data, dance) = (Data, Data.Show_Type);
        if (dance is KevranoSheet.WildCells or KevranoSheet.Both)
            data.ShouldPlayWildSymbol = data.HavePlayWildSymbol = true;
        if (dance is KevranoSheet.WildReels or KevranoSheet.Both)
        {
            data.ShouldPlayWildReel = data.HavePlayWildReel = true;
            CheckGiveWildReelContinuous(response);
        }

        if (dance == KevranoSheet.Changes)
            data.ShouldPlayRankChange = data.HavePlayRankChange = true;
        Play(response);
    }

    public static void CheckGiveWildReelContinuous(SlotModule_SlotsResponse response)
    {
        if (response.Columns(Data.SchemeType_WildReel) is { Length: >= Joined } wild && wild[^1] - wild[0] == wild.Length - 1)
            Data.PlayWildReelIsContinuous = true;
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Data.ShouldPlayWildReel || Data.ShouldPlayWildSymbol ? _Play(response) : null;

    /// <summary>Begins with one of the dances that are still to come; the other follows from within it.</summary>
    public IEnumerator<Wait> _Play(SlotModule_SlotsResponse response) =>
        Data.ShouldPlayWildReel && (!Data.ShouldPlayWildSymbol || Kevrano_SpecialPlayerData.RandInt(2) == 0)
            ? _PlayWildReel(response)
            : _PlayWildSymbol(response);

    public IEnumerator<Wait> _PlayWildReel(SlotModule_SlotsResponse response)
    {
        _OnPlayWildReelDance.Raise();
        yield return Pause(_AfterAnimalDanceWaitForSec);
        _OnPlayWildReel.Raise(response);
        yield return Wait.Until(static () => !Data.ShouldPlayWildReel);
        yield return Wait.For(CheckPlayWildSymbol(response));
    }

    public IEnumerator<Wait> _PlayWildSymbol(SlotModule_SlotsResponse response)
    {
        _OnPlayWildSymbolDance.Raise();
        yield return Pause(_AfterAnimalDanceWaitForSec);
        _OnPlayWildSymbol.Raise(response);
        yield return Wait.Until(static () => !Data.ShouldPlayWildSymbol);
        yield return Wait.For(CheckPlayWildReel(response));
    }

    /// <summary>After the wild reels: perhaps cells are still to be given, and then the other reels are to stop.</summary>
    public IEnumerator<Wait> CheckPlayWildSymbol(SlotModule_SlotsResponse response)
    {
        yield return Wait.Until(static () => !Data.IsAnimalDancing);
        if (Data.ShouldPlayWildSymbol)
            yield return Wait.For(_PlayWildSymbol(response));
        IsReelListenRolling = _CheckPlayWildSymbolEnd.IsHeard;
        _CheckPlayWildSymbolEnd.Raise(response);
        yield return Wait.Until(() => !IsReelListenRolling);
    }

    public IEnumerator<Wait> CheckPlayWildReel(SlotModule_SlotsResponse response)
    {
        yield return Wait.Until(static () => !Data.IsAnimalDancing);
        if (Data.ShouldPlayWildReel)
            yield return Wait.For(_PlayWildReel(response));
    }
}

/// <summary>
/// Cells turn wild one after the other, above the reels that still turn. Each reel then stops on what is seen there.
/// </summary>
public sealed class Kevrano_GiveWildSymbolPlayer : SpinStep
{
    readonly CellEffects _effects = new();

    /// <summary>Until a cell's effect uncovers the wild symbol, and from there to the next cell.</summary>
    public float _WaitForSecOpenBackGround,
        _EffectDuration;

    /// <summary>Played on each cell.</summary>
    public required string _EffectNames { get; init; }

    public SceneObject? _EffectRoot
    {
        get => _effects.Root;
        init => _effects.Root = value;
    }

    /// <summary>Raised before the effect of each cell.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnEffectStartBefore = new();

    /// <summary>With a reel that will be wild from top to bottom, when its first cell is; and when all are, and it has nothing left to turn for.</summary>
    public readonly IntEvent _OnEffectStartAfter = new(),
        _OnEffectStartAfterStopReel = new();

    /// <summary>Such a reel stops without a sound: nobody sees it.</summary>
    public bool _CloseReelStopAudio;

    static Kevrano_SpecialPlayerData Data => Kevrano_SpecialPlayerData.Instance;

    /// <summary>What is played on the cells now.</summary>
    public IReadOnlyList<Effect> listeffects => _effects.Running;

    /// <summary>The reel lies still, and shows its own.</summary>
    public void CloseImage(int ReelIndex)
    {
        if (!Data.HavePlayWildSymbol)
            return;
        var rows = Machine.SlotModule_ReelSymbolCount;
        for (var row = 0; row < rows; row++)
            Data.ListSymbolImage[ReelIndex * rows + row].Active = false;
    }

    /// <summary>Nothing is left of what was given.</summary>
    public void ClearListEffects()
    {
        _effects.EndAll();
        foreach (var image in Data.ListSymbolImage)
            image.Active = false;
    }

    static void Sound(int reel, bool on)
    {
        foreach (var stop in Machine.ReelsOf(reel))
            stop.Get<ReelStopAudioPlayer>()?.Enabled = on;
    }

    protected override bool IsAlone => true;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Data.ShouldPlayWildSymbol ? Give(response, response.Cells(Data.SchemeType_WildSymbol)) : null;

    public Effect? GetPlayEffect(SceneObject rt)
    {
        if (_EffectRoot is not null)
            return _effects.Take(_EffectNames, rt, null);
        Debug.LogError("EffectRoot is empty");
        return null;
    }

    IEnumerator<Wait> Give(SlotModule_SlotsResponse response, int[] cells)
    {
        var full = new List<int>();
        foreach (var cell in cells)
        {
            var effect = GetPlayEffect(Data.ListSymbolRectTransform[cell]);
            _OnEffectStartBefore.Raise(response);
            if (effect is not null)
                _effects.Play(effect, cell);
            if (_WaitForSecOpenBackGround > 0)
                yield return Pause(_WaitForSecOpenBackGround);
            var (column, row) = Math.DivRem(cell, Machine.SlotModule_WindowRowCount);
            if (cells.Count(other => other / Machine.SlotModule_WindowRowCount == column) == Machine.SlotModule_WindowRowCount)
            {
                if (row == 0)
                    _OnEffectStartAfter.Raise(column);
                else if (row == Machine.SlotModule_WindowRowCount - 1)
                {
                    full.Add(column);
                    Stop(column);
                    _OnEffectStartAfterStopReel.Raise(column);
                }
            }

            Data.ListSymbolImage[cell].Active = true;
            if (!Machine.Skip)
                yield return Wait.Seconds(_EffectDuration);
        }

        if (_CloseReelStopAudio && full.Count > 0)
            Run(BeHeardAgain(full));
    }

    /// <summary>Nothing is seen any more of a reel below wild cells.</summary>
    void Stop(int column)
    {
        if (_CloseReelStopAudio)
            Sound(column, false);
        Kevrano_HideWindowSymbol.HideReel(column);
        foreach (var reel in Machine.ReelsOf(column))
            reel.StopSpin();
    }

    /// <summary>When they stand; until then, nobody is to hear them stop.</summary>
    static IEnumerator<Wait> BeHeardAgain(List<int> columns)
    {
        yield return Wait.Until(() => !columns.SelectMany(Machine.ReelsOf).Any(static reel => reel.IsSpin));
        foreach (var column in columns)
            Sound(column, true);
    }
}

/// <summary>The flock that lies over all reels that are wild. It shines until all others have stopped, and is carried away when they turn again.</summary>
public sealed class Kevrano_Wild3ChangeRoot : Component
{
    const string Shine = "Shine",
        Rest = "Rest",
        Away = "Away";

    static readonly Controller Landing = new Controller()
        .State(
            "Land",
            new Clip(0.6f)
                .Move("Birds", Motions.Bounce(460))
                .Move(Shine, Motions.Fade(0, 0))
                .At(0.28f, static item => item.Find<Burst>()?.Emit(34))
        )
        .State(Shine, new Clip(0.6f, loops: true).Move(Shine, Motions.Fade(1, 0.35f)))
        .State(Rest, new Clip(0.25f).Move(Shine, Motions.Fade(0.6f, 0)))
        // As the reel below it moves: drawn back for a moment, and then ever faster.
        .State(
            Away,
            new Clip(0.34f)
                .Move(Shine, Motions.Fade(0, 0))
                .Move("Birds", Motions.Slide(0, 0, 0, -460, Eases.In), 0.1f, 0.22f)
                .At<Kevrano_Wild3ChangeRoot>(0.33f, static flock => flock.Owner.Active = false)
        )
        .AtEnd("Land", Shine);

    public required Image _BigReelImage { get; init; }

    /// <summary>Marks the cells of a wild reel.</summary>
    public Scheme SchemeCheck { get; set; }

    bool _leaves;

    /// <summary>The reels below it.</summary>
    public int[] Reels { get; private set; } = [];

    /// <summary>Lies on wild reels that stand apart from these.</summary>
    public Kevrano_Wild3ChangeRoot? Other { get; private init; }

    public static Kevrano_Wild3ChangeRoot Build(SlotParts parts)
    {
        // Too much for the frame in which they come down.
        Task.Run(static () => Sprite.Prepare([.. Enumerable.Range(1, 3).Select(KevranoFlock.Picture)]));
        return Build(parts, (parts.Sheet.Reels + 1) / 2);
    }

    static Kevrano_Wild3ChangeRoot Build(SlotParts parts, int flocks)
    {
        var reels = parts.Machine.SlotModule_Reels;
        var cover = reels[0].Owner.Parent!.Child("Flock").At(0, 0, 162, 450);
        cover.SiblingIndex = reels.Length;
        var inside = cover.Child("Window").Fill();
        inside.Add(new Group { Clips = true, Rounding = 8 });
        cover
            .Child("Feathers")
            .Add(
                new Burst(
                    BurstStyles.Sparks with
                    {
                        Colors = [KevranoSymbols.Pink, SkiaSharp.SKColors.White],
                        Area = new Vector2(300, 300),
                    }
                )
            );
        var picture = inside.Child("Birds").Fill().Draw(KevranoFlock.Picture(1));
        cover.Child(Shine).Fill().Draw(Look.WinFrame);
        cover.Add(new StateMachine { Controller = Landing });
        var root = cover.Add(
            new Kevrano_Wild3ChangeRoot
            {
                _BigReelImage = picture,
                SchemeCheck = Scheme.Wild_Row,
                Other = flocks > 1 ? Build(parts, flocks - 1) : null,
            }
        );
        cover.Active = false;
        var (show, others) = (parts.Window.Show, parts.Window.Show.CoverOf);
        show.CoverOf = cell => root.LiesOn(cell / parts.Sheet.Rows) ? cover : others(cell);
        return root;
    }

    public bool Covers(int reel) => LiesOn(reel) || Other?.Covers(reel) == true;

    /// <summary>Comes down in the middle of the wild reels.</summary>
    public void Play(SlotModule_SlotsResponse response) => Play(response.Columns(SchemeCheck));

    bool LiesOn(int reel) => Owner.Active && !_leaves && Reels.Contains(reel);

    void Play(int[] wild)
    {
        if (wild.Length == 0)
            return;
        var (machine, columns) = (SlotsMachine.Instance, wild.TakeWhile((reel, place) => reel == wild[0] + place).ToArray());
        Other?.Play(wild[columns.Length..]);
        float first = machine.ReelsOf(columns[0])[0].Owner.AnchoredPosition.X,
            last = machine.ReelsOf(columns[^1])[0].Owner.AnchoredPosition.X;
        Reels = columns;
        _BigReelImage.Sprite = KevranoFlock.Picture(columns.Length);
        Owner.Size = _BigReelImage.Sprite.Size;
        Owner.AnchoredPosition = new Vector2((first + last) / 2, 0);
        (Owner.Active, _leaves) = (false, false); // one that is still on its way out begins anew
        Owner.Active = true;
    }

    /// <summary>Nothing is waited for any more.</summary>
    public void StopShine()
    {
        Other?.StopShine();
        if (Owner.Active && !_leaves && Get<StateMachine>()! is var machine && machine.State().Name != Rest)
            machine.Play(Rest);
    }

    /// <summary>The flock's light has gone out, or the flock is not there.</summary>
    public bool IsDull => !Owner.Active || _leaves || Get<StateMachine>()!.State() is { Name: Rest, NormalizedTime: >= 1 };

    /// <summary>The last of its reels takes it along. Until then it hides that the others have nothing to show yet.</summary>
    /// <param name="reel">Which begins to turn.</param>
    public void Leave(int reel)
    {
        Other?.Leave(reel);
        if (!Owner.Active)
            return;
        _leaves = true;
        if (reel == Reels[^1])
            Get<StateMachine>()!.Play(Away);
    }
}

/// <summary>
/// Empties the reels that turn wild, from the top down and one after the other, before the flock lies down on them. When they
/// turn again, symbol after symbol comes back from above.
/// </summary>
public sealed class Kevrano_HideWindowSymbol : SpinStep
{
    /// <summary>Until the symbol above the window goes, until the first one within it does, and from each to the next: of a single reel, and of several in a row.</summary>
    public float StartHideWindowTopSymbol,
        StartHideForntSymbol,
        HideSymbolSec;

    public float ContinuousStartHideWindowTopSymbol,
        ContinuousStartHideForntSymbol,
        ContinuousHideSymbolSec;

    /// <summary>The times of a reel below wild cells, which hide it already.</summary>
    public float GiveWildStartHideWindowTopSymbol,
        GiveWildStartHideForntSymbol,
        GiveWildHideSymbolSec;

    /// <summary>Until the flock has come down.</summary>
    public float LandTime = 0.6f;

    public required SpinPlayer _SpinPlayer { get; init; }

    public required Kevrano_Wild3ChangeRoot Flock { get; init; }

    /// <summary>The reels that were emptied, in that order.</summary>
    public List<int> ReelIndexList { get; } = [];

    /// <summary>How many symbols of each reel have yet to come back.</summary>
    public List<int> ScaleZeroSymbolNums { get; } = [];

    /// <summary>Empties a reel that turns wild; of several side by side, all of them.</summary>
    public void Play(int ReelIndex) => Run(HideWild(ReelIndex));

    /// <summary>Empties a reel below wild cells.</summary>
    public void GiveWildPlay(int ReelIndex) => Run(HideBelow(ReelIndex));

    /// <summary>Nothing is seen any more of a reel, and of what turns in front of it.</summary>
    public static void HideReel(int reel) => Scale(StripsAt(reel).SelectMany(static strip => strip.Symbols), false);

    /// <summary>The show is over: all is seen again but what lies in the window below the flock.</summary>
    public void ResetSymbol()
    {
        foreach (var reel in ReelIndexList)
        foreach (var strip in StripsAt(reel))
            Scale(Flock.Covers(reel) ? strip.Symbols.Except(strip.GetWindowSymbols()) : strip.Symbols, true);
        if (!ReelIndexList.Exists(Flock.Covers))
            ClearData();
    }

    /// <summary>Counts what has yet to come back.</summary>
    public void ScaleZeroSymbolNum() =>
        ScaleZeroSymbolNums.AddRange(Machine.SlotModule_Reels.Select(static reel => reel.Symbols.Count(IsHidden)));

    /// <summary>The reel has turned by a cell: one more comes back.</summary>
    public void TurnSymbolSetSymbolToScaleOne(int ReelIndex)
    {
        if (ScaleZeroSymbolNums.ElementAtOrDefault(ReelIndex) <= 0)
            return;
        foreach (var strip in StripsAt(ReelIndex))
            if (Array.Find(strip.Symbols, IsHidden) is { } next)
                Scale([next], true);
        ScaleZeroSymbolNums[ReelIndex]--;
    }

    /// <summary>A reel that stops early, for a player in a hurry, shows at once what has yet to come back.</summary>
    public void OnSpinStopSetSymbolScaleOne(int ReelIndex)
    {
        if (_SpinPlayer.Skip && ScaleZeroSymbolNums.ElementAtOrDefault(ReelIndex) > 0)
            Uncover(ReelIndex);
    }

    /// <summary>A reel that was emptied below wild cells lies still, and shows its own. On others the flock lies.</summary>
    public void Return(int ReelIndex)
    {
        if (ReelIndexList.Contains(ReelIndex))
            Uncover(ReelIndex);
    }

    void Uncover(int reel)
    {
        if (!Flock.Covers(reel))
            SetSymbolToScaleOne([], [.. StripsAt(reel).Select(static strip => strip.Symbols)]);
    }

    /// <summary>Shows these, and those of the reels that turn in front.</summary>
    public static void SetSymbolToScaleOne(SlotModule_Symbol[] CurrentSymbol, List<SlotModule_Symbol[]> OutFrameSymbols) =>
        Scale([.. CurrentSymbol, .. OutFrameSymbols.SelectMany(static symbols => symbols)], true);

    public static void SetSymbolScaleOne(int SymbolIndex) => Scale(SymbolsAt(SymbolIndex), true);

    public static void SetSymbolScaleZero(int SymbolIndex) => Scale(SymbolsAt(SymbolIndex), false);

    /// <summary>Hides with 0, and shows with 1, the cells that an animal is about to take.</summary>
    public static void SetSymboScale(int SetScaleSize)
    {
        var data = Kevrano_SpecialPlayerData.Instance;
        if (SetScaleSize is 0 or 1 && data.CurrentResponse is { } response)
            Scale(response.Cells(data.SchemeType_RankChange).SelectMany(SymbolsAt), SetScaleSize == 1);
    }

    /// <summary>Hides the whole window with 0, and shows it with 1.</summary>
    public static void SetWindowSymbolScale(int SetScaleSize)
    {
        if (SetScaleSize is 0 or 1)
            Scale(Enumerable.Range(0, Machine.Sheet.Cells).SelectMany(SymbolsAt), SetScaleSize == 1);
    }

    public static void WinPlayerSetWindowSymbolScale(int SetScaleSize)
    {
        SetWindowSymbolScale(SetScaleSize);
        if (SetScaleSize == 1)
            Machine.SlotModule_AllSymbolTransparent(false);
    }

    public static int[] GetContinuousReels(SlotModule_SlotsResponse response) =>
        response.Columns(Kevrano_SpecialPlayerData.Instance.SchemeType_WildReel);

    public void ClearData()
    {
        ScaleZeroSymbolNums.Clear();
        ReelIndexList.Clear();
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        GetContinuousReels(response) is { Length: > 0 } columns ? Hide(response, columns) : null;

    IEnumerator<Wait> Hide(SlotModule_SlotsResponse response, int[] columns)
    {
        foreach (var column in Kevrano_SpecialPlayerData.Instance.PlayWildReelIsContinuous ? columns[..1] : columns)
            yield return Wait.For(HideWild(column));
        Flock.Play(response);
        yield return Wait.Seconds(LandTime);
        foreach (var column in columns)
            Stop(column);
    }

    IEnumerator<Wait> HideWild(int reel)
    {
        var data = Kevrano_SpecialPlayerData.Instance;
        if (!data.PlayWildReelIsContinuous)
        {
            yield return Wait.For(Hide(reel, StartHideWindowTopSymbol, StartHideForntSymbol, HideSymbolSec));
            yield break;
        }

        foreach (var column in GetContinuousReels(data.CurrentResponse!))
            yield return Wait.For(
                Hide(column, ContinuousStartHideWindowTopSymbol, ContinuousStartHideForntSymbol, ContinuousHideSymbolSec)
            );
    }

    IEnumerator<Wait> Hide(int reel, float aboveWindow, float inWindow, float each)
    {
        ReelIndexList.Add(reel);
        var strips = StripsAt(reel);
        yield return _SpinPlayer.Pause(aboveWindow);
        Scale(strips.Select(static strip => strip.Symbols[0]), false);
        yield return _SpinPlayer.Pause(inWindow);
        for (var row = 0; row < Machine.SlotModule_ReelSymbolCount; row++)
        {
            Scale(strips.Select(strip => strip.GetWindowSymbols()[row]), false);
            yield return _SpinPlayer.Pause(each);
        }

        HideReel(reel);
    }

    IEnumerator<Wait> HideBelow(int reel)
    {
        yield return Wait.For(Hide(reel, GiveWildStartHideWindowTopSymbol, GiveWildStartHideForntSymbol, GiveWildHideSymbolSec));
        if (!Machine.SlotModule_Reels[reel].IsSpin)
            Return(reel);
    }

    /// <summary>A reel, and what turns in front of it.</summary>
    static SlotModule_Reel[] StripsAt(int reel) =>
        [
            Machine.SlotModule_Reels[reel],
            .. Machine
                ._SlotsMachineOutFrameInfo.Where(static info => info._SlotsMachineOutFrame._Reels.Length > 0)
                .Select(info => info._SlotsMachineOutFrame._Reels[reel]),
        ];

    /// <summary>What lies on a cell, and in front of it.</summary>
    static IEnumerable<SlotModule_Symbol> SymbolsAt(int cell)
    {
        var (reel, row) = Math.DivRem(cell, Machine.SlotModule_ReelSymbolCount);
        return StripsAt(reel).Select(strip => strip.GetWindowSymbols()[row]);
    }

    static void Stop(int column)
    {
        foreach (var reel in Machine.ReelsOf(column))
            reel.StopSpin();
    }

    static bool IsHidden(SlotModule_Symbol symbol) => symbol.Owner.LocalScale == Vector3.Zero;

    static void Scale(IEnumerable<SlotModule_Symbol> symbols, bool isSeen)
    {
        foreach (var symbol in symbols)
            symbol.Owner.LocalScale = isSeen ? Vector3.One : Vector3.Zero;
    }
}

/// <summary>Beside several wild reels the others race, and stop one by one.</summary>
public sealed class Kevrano_ReelListenWildPlayer : SpinStep
{
    /// <summary>What marks the cells of a wild reel.</summary>
    public Scheme SchemeType = Scheme.Wild_Row;

    /// <summary>So many wild reels side by side make the others race.</summary>
    public required int _wildReelCount;

    public required float _ListenDuration,
        _reelMulti;

    public required SpinPlayer _SpinPlayer { get; init; }

    /// <summary>The flock, which shines as long as they race.</summary>
    public required Kevrano_Wild3ChangeRoot _EffectRoot { get; init; }

    /// <summary>The others race, and the first of them is about to be waited for.</summary>
    public readonly SlotModule_SlotsResponseEvent _BeforeListenReelStop = new();

    /// <summary>A racing reel is waited for, and has been; <see cref="Listened"/> tells which.</summary>
    public readonly SlotModule_SlotsResponseEvent _BeforeWildListenReelStop = new(),
        _AfterWildListenReelStop = new();

    /// <summary>Before each of them, where nobody is kept in suspense.</summary>
    public readonly SlotModule_SlotsResponseEvent _BeforeReelStop = new();

    /// <summary>With each reel that stops.</summary>
    public readonly IntEvent _OnReelStop = new();

    /// <summary>All stand, and the flock shines no more.</summary>
    public readonly SceneEvent _OnEffectStop = new();

    /// <summary>The reels beside the wild ones.</summary>
    public List<int> ListenList { get; } = [];

    /// <summary>The one that is waited for.</summary>
    public int Listened { get; private set; }

    public void ClearData() => ListenList.Clear();

    public bool hasWildReel(SlotModule_SlotsResponse response)
    {
        var wild = response.Columns(SchemeType);
        ListenList.AddRange(Machine.ReelsInOrder.Where(reel => !wild.Contains(reel.Place)).Select(static reel => reel.OrderIndex));
        return wild.Length >= Math.Max(1, _wildReelCount) && wild[^1] - wild[0] == wild.Length - 1;
    }

    /// <summary>Stops the same reels without any suspense.</summary>
    public IEnumerator<Wait> Kevrano_ReelStop(SlotModule_SlotsResponse response) =>
        Stop(response, _BeforeReelStop, _SpinPlayer._StopSpinDuration);

    protected override bool IsAlone => true;

    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnStop;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        ClearData();
        return hasWildReel(response) ? Kevrano_WildReelListen(response) : null;
    }

    public IEnumerator<Wait> Kevrano_WildReelListen(SlotModule_SlotsResponse response)
    {
        foreach (var reel in Machine.SlotModule_Reels)
            if (reel.Boost == _SpinPlayer.InitialReelSpeed)
                reel.Boost *= _reelMulti;
        foreach (var info in Machine._SlotsMachineOutFrameInfo)
            info._SlotsMachineOutFrame.AllReelListenUp(_reelMulti);
        yield return Wait.For(Kevrano_WildListenReelStop(response));
    }

    public IEnumerator<Wait> Kevrano_WildListenReelStop(SlotModule_SlotsResponse response)
    {
        _BeforeListenReelStop.Raise(response);
        yield return Wait.For(Stop(response, _BeforeWildListenReelStop, _ListenDuration, _AfterWildListenReelStop));
        yield return Wait.Until(static () => Array.TrueForAll(Machine.SlotModule_Reels, static reel => !reel.IsSpin));
        _EffectRoot.StopShine();
        yield return Wait.Until(() => _EffectRoot.IsDull || Machine.Skip);
        _OnEffectStop.Raise();
    }

    IEnumerator<Wait> Stop(
        SlotModule_SlotsResponse response,
        SlotModule_SlotsResponseEvent before,
        float pause,
        SlotModule_SlotsResponseEvent? after = null
    )
    {
        foreach (var place in ListenList)
        {
            var reel = Machine.ReelsInOrder[place];
            yield return Wait.Until(() => reel.IsKeep || !reel.IsSpin);
            Listened = place;
            before.Raise(response);
            yield return _SpinPlayer.Pause(pause);
            if (reel.IsKeep)
            {
                _OnReelStop.Raise(place);
                reel.StopSpin();
            }

            after?.Raise(response);
        }
    }
}

/// <summary>Who dances for a symbol.</summary>
public readonly record struct AnimalDanceEffectName(SlotModule_SymbolRank Rank, string StringEffectName);

/// <summary>What is played on a cell when its symbol goes.</summary>
public readonly record struct AnimalRankChangeOutEffect(SlotModule_SymbolRank Rank, string StringEffectName);

/// <summary>What is played there when the animal comes.</summary>
public readonly record struct AnimalRankChangeInEffect(SlotModule_SymbolRank Rank, string StringEffectName);

/// <summary>What the change of a symbol looks like.</summary>
public sealed record Kevrano_SymbolChangeRankParameter(
    AnimalRankChangeOutEffect[] ChangeOutEffect,
    AnimalRankChangeInEffect[] ChangeInEffect,
    AnimalDanceEffectName[] DanceEffectName
);

/// <summary>Says in which way the dances of a spin have left the window, and leaves the rest to whoever hears it. The first window is as the reels have stopped.</summary>
public sealed class Kevrano_CheckChangeWindowSymbol : SpinStep
{
    public readonly SlotModule_SlotsResponseEvent _GiveWildReelChangeWindowSymbol = new(),
        _GiveWildSymbolChangeWindowSymbol = new(),
        _GiveWildSymbolAndReelChangeSymbol = new(),
        _SymbolRankChangeStop = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) => null;

    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response)
    {
        var data = Kevrano_SpecialPlayerData.Instance;
        return response.DllIndex < 1 ? _OnPass
            : data.HavePlayWildReel && data.HavePlayWildSymbol ? _GiveWildSymbolAndReelChangeSymbol
            : data.HavePlayWildReel ? _GiveWildReelChangeWindowSymbol
            : data.HavePlayWildSymbol ? _GiveWildSymbolChangeWindowSymbol
            : data.HavePlayRankChange ? _SymbolRankChangeStop
            : _OnPass;
    }
}

/// <summary>An animal dances, the symbols of some cells go, each in its own way, and the animal comes in their place.</summary>
public sealed class Kevrano_RankChangeEffectPlayer : SpinStep
{
    readonly CellEffects _effects = new();

    public required float WaitAnimalEffectTime;

    /// <summary>Between two cells to which the animal comes.</summary>
    public float delayTime = 0.12f;

    /// <summary>Without it, nothing is played on the cells.</summary>
    public SceneObject? _EffectRoot
    {
        get => _effects.Root;
        init => _effects.Root = value;
    }

    /// <summary>Where the dancer is. Nothing goes on before he has left.</summary>
    public required SceneObject _DanceEffectRoot { get; init; }

    /// <summary>With the dance's name; an animal without one doesn't dance.</summary>
    public readonly StringEvent _OnStartPlayDanceEffect = new();

    /// <summary>All cells are hidden by what their symbols leave behind.</summary>
    public readonly SceneEvent _OnEffectStart = new();

    /// <summary>With each cell to which the animal comes.</summary>
    public readonly IntEvent OnCome = new();

    static Kevrano_SpecialPlayerData Data => Kevrano_SpecialPlayerData.Instance;

    /// <summary>What is played on the cells now.</summary>
    public IReadOnlyList<Effect> EffectsList => _effects.Running;

    /// <summary>What is still played on the cells is over.</summary>
    public void EffectListClear() => _effects.EndAll();

    public Effect? GetPlayEffect(string obj, SceneObject rt) => _EffectRoot is null ? null : _effects.Take(obj, rt, null);

    protected override bool IsAlone => true;

    protected override bool BeginsAtOnce => false;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Data.Show_Type == KevranoSheet.Changes ? Change(response, response.Cells(Data.SchemeType_RankChange)) : null;

    IEnumerator<Wait> Change(SlotModule_SlotsResponse response, int[] cells)
    {
        var (looks, animal) = (Data.SymbolRankChangeParameter, SlotModule_SymbolRank.None);
        if (cells.Length > 0)
        {
            animal = ReelTool.TransFormToSymbolRank(response.SCRIPT_DATA_ST[^1].symbol[cells[0]]);
            _OnStartPlayDanceEffect.Raise(Array.Find(looks.DanceEffectName, entry => entry.Rank == animal).StringEffectName ?? "");
        }

        yield return Pause(WaitAnimalEffectTime, Kevrano_AnimalDancePlayer.Moment);
        _OnStart.Raise(response);
        foreach (var cell in cells)
            Play(cell, Array.Find(looks.ChangeOutEffect, entry => entry.Rank == Machine.SymbolAt(cell).Rank).StringEffectName);
        _OnEffectStart.Raise();
        yield return _effects.Seen();
        EffectListClear();

        foreach (var cell in cells)
        {
            if (animal != SlotModule_SymbolRank.None)
                response.WindowSymbolAndAttachementRanks[cell].Rank = Machine.SymbolAt(cell).Rank = animal;
            Play(cell, Array.Find(looks.ChangeInEffect, entry => entry.Rank == animal).StringEffectName);
            OnCome.Raise(cell);
            if (!Machine.Skip)
                yield return Wait.Seconds(delayTime);
        }

        yield return _effects.Seen();
        EffectListClear();
        yield return Wait.Until(() => _DanceEffectRoot.Find<StateMachine>() is null);
    }

    void Play(int cell, string? name)
    {
        if (name is not null && GetPlayEffect(name, Machine.SymbolAt(cell).Owner) is { } effect)
            _effects.Play(effect, cell);
    }
}

/// <summary>Shows line after line with what it pays. The flock shines as one, and nothing is played on the cells below it.</summary>
public sealed class Kevrano_LinePayResultPlayer : LinePayResultsPlayer
{
    static Kevrano_SpecialPlayerData Data => Kevrano_SpecialPlayerData.Instance;

    protected override bool IsStruck(int cell) =>
        base.IsStruck(cell) && !(Data.PlayWildReelIsContinuous && Response.SCRIPT_DATA_ST[0].Has(Data.SchemeType_WildReel, cell));
}

/// <summary>No dance sounds like the one before.</summary>
public sealed class Kevrano_RandAudio : CycleAudio;
