using System.Globalization;

namespace SlotModule;

/// <summary>A golden edge that turns with the reels that were wrapped, and stands with them.</summary>
public sealed class MarquelleGoldReelController : Component
{
    /// <summary>What the edges do, by the names of their clips.</summary>
    public const string Turn = "StartSpin",
        Stand = "StopSpin";

    /// <summary>The speed of reels at which it turns as it was drawn.</summary>
    public const float Usual = 4;

    public required SpinPlayer spinPlayer { get; init; }

    /// <summary>By reel, 1 where the edge is seen.</summary>
    public int[] ShowIndexs { get; private set; } = [];

    /// <summary>By reel.</summary>
    public required SceneObject[] _goldAnis { get; init; }

    public void Play(SlotModule_SlotsResponse response)
    {
        if (response.DllIndex != 0)
            return;
        ShowIndexs = response.sp.Marks("show_index");
        for (var reel = 0; reel < _goldAnis.Length; reel++)
            _goldAnis[reel].Active = false;
    }

    public void StartSpin(int orderIndex)
    {
        if (!IsShown(orderIndex))
            return;
        _goldAnis[orderIndex].Active = true;
        var edge = _goldAnis[orderIndex].Get<StateMachine>()!;
        edge.Speed = spinPlayer.SpinSpeed / Usual;
        edge.Play(Turn);
    }

    public void StopSpin(int orderIndex)
    {
        if (!IsShown(orderIndex))
            return;
        var edge = _goldAnis[orderIndex].Get<StateMachine>()!;
        edge.Speed = 1;
        edge.Play(Stand);
    }

    bool IsShown(int reel) => ShowIndexs.ElementAtOrDefault(reel) == 1;
}

/// <summary>A parcel as large as three reels. It turns through a strip that chance has laid for this one time.</summary>
public sealed class MarquelleBigReelSlotMachine : BigBlock
{
    /// <summary>A symbol as large as the parcel.</summary>
    public readonly record struct MarquelleBigRankData(Sprite sprite, SlotModule_SymbolRank rank);

    /// <summary>All that may pass by, and land.</summary>
    public MarquelleBigRankData[] allBigSprites => [.. Ranks.Select((rank, face) => new MarquelleBigRankData(Face(face), rank))];

    /// <summary>The strip, by what passes.</summary>
    public int[] reelInfos = [0];

    /// <summary>So long is the strip that chance lays; without any, it stays as it is.</summary>
    public int reelInfoCount;

    /// <summary>The large reel lies still after its last turn.</summary>
    public bool IsStop { get; set; }

    /// <summary>All that is laid there: above the window, in it, and below it.</summary>
    public int[] BigReelSymbols
    {
        get => [TopSymbol, .. FrontSymbols, BottonSymbol];
        set => (TopSymbol, FrontSymbols, BottonSymbol) = (value[0], value[1..^1], value[^1]);
    }

    /// <summary>The next symbol is about to come in; it lies there.</summary>
    public readonly SceneEvent _OnLoopUpdate = new(),
        _OnIK = new();

    protected override void Created()
    {
        base.Created();
        Owner.Add(new MarquelleBigState { _marquelleBigReelSlotMachine = this });
    }

    /// <summary>Lays a new strip, on which nothing lies twice in a row. What is seen until it turns is left to chance.</summary>
    public void InitReel()
    {
        BigReelSymbols = [.. BigReelSymbols.Select(_ => World.Chance.Range(0, Faces))];
        if (reelInfoCount > 0)
            reelInfos = new int[reelInfoCount];
        for (var place = 1; place < reelInfoCount; place++)
            reelInfos[place] = (reelInfos[place - 1] + World.Chance.Range(1, Faces)) % Faces;
        ReelStartPos = World.Chance.Range(0, reelInfos.Length);
    }

    public void IKAudio() => _OnIK.Raise();

    /// <summary>What lies at a place of the strip, and the place that comes after it: the strip is read from its end to its beginning.</summary>
    /// <param name="maxrange">So much of the strip is used; 0 for all of it.</param>
    public (int Face, int Next) CallGetNextRoll(int startpos, int maxrange) =>
        (
            reelInfos[startpos],
            (
                startpos > 0 ? startpos
                : maxrange > 0 ? maxrange
                : reelInfos.Length
            ) - 1
        );

    public override void TurnSymbol()
    {
        _OnLoopUpdate.Raise();
        (var face, ReelStartPos) = CallGetNextRoll(ReelStartPos, 0);
        Enter(face);
    }
}

/// <summary>Follows a parcel while it turns: one hears each symbol that passes, and how it lands.</summary>
public sealed class MarquelleBigState : Component
{
    public required MarquelleBigReelSlotMachine _marquelleBigReelSlotMachine { get; init; }

    protected override void Created()
    {
        var reel = _marquelleBigReelSlotMachine;
        reel._OnSpinStart.To(reel, static r => r.InitReel());
        reel._OnSpinStart.To(reel, static r => r.IsStop = false);
        reel._OnTurnSymbol.To(reel, static (r, _) => r.PlayAudio());
        reel._OnSpinStop.To(reel, static r => r.IsStop = true);
        reel._OnSpinStop.To(reel.IKAudio);
    }
}

/// <summary>
/// One parcel comes down over three reels, in a frame of bulbs. It turns on until all reels beside it stand, and lands last.
/// </summary>
public sealed class MarquelleRowPlayer : BigBlockPlayer
{
    readonly CellEffects _frame = new();
    SlotModule_SymbolRank? _late;

    /// <summary>How long the reels below it turn, the title says.</summary>
    public MarquelleRowPlayer() => _rollSecond = 0;

    /// <summary>The parcel goes as fast as the reels that take it along.</summary>
    public required SpinPlayer _spinPlayer { get; init; }

    /// <summary>Off, it lands before the reels beside it.</summary>
    public bool isStopAllReeltoBigReel;

    public float _stopBigReelDelaySecond;

    /// <summary>Around the parcel while it turns.</summary>
    public required string _bigFrameEffectName { get; init; }

    public required SceneObject _effectRoot
    {
        get => _frame.Root!;
        init => _frame.Root = value;
    }

    /// <summary>The parcel comes down; the reels below it stand; and there is none.</summary>
    public SlotModule_SlotsResponseEvent OnStart => _OnStart;

    public SlotModule_SlotsResponseEvent OnStop => _OnStop;

    public SlotModule_SlotsResponseEvent OnPass => _OnPass;

    /// <summary>The parcel lies there, or there was none.</summary>
    public readonly SlotModule_SlotsResponseEvent OnBigStop = new();

    /// <summary>The parcel, as long as it is seen.</summary>
    public BigBlock? EffectReel => Block.Owner.Active && !Block.IsLeaving ? Block : null;

    /// <summary>The reels below it.</summary>
    public SlotModule_Reel[] ExpandReels { get; private set; } = [];

    public SlotModule_Reel[] GetNineCenterReel(SlotModule_SlotsResponse response) =>
        [.. response.Columns(_schemeType).SelectMany(Machine.ReelsOf)];

    /// <summary>Nobody sees them stop, and nobody is to hear it.</summary>
    public void ExpandReelsAudio(bool check)
    {
        foreach (var reel in ExpandReels)
            reel.Get<ReelStopAudioPlayer>()?.Enabled = check;
    }

    public override void ReelNextSpin() => Block.Leave(_spinPlayer.SpinSpeed / MarquelleGoldReelController.Usual);

    public override void StopReel(IEnumerable<SlotModule_Reel> reels)
    {
        ExpandReelsAudio(false);
        base.StopReel(reels);
    }

    /// <summary>All reels beside it stand.</summary>
    public void StopBigReel(SlotModule_SlotsResponse response) => Run(StopLate(response));

    public void StopFrameEffect() => _frame.EndAll();

    /// <summary>Nothing is seen any more of what lies below it.</summary>
    public void SetSymbolTransparent() => Block.SetSymbolTransparent();

    /// <summary>The parcel is gone at once, and the reels are seen.</summary>
    public void EffectStop()
    {
        StopFrameEffect();
        Block.Vanish();
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        ExpandReels = GetNineCenterReel(response);
        return base.Steps(response);
    }

    protected override IEnumerator<Wait> Roll()
    {
        _late = null;
        if (_frame.Take(_bigFrameEffectName, Block.Owner, null) is { } frame)
            _frame.Play(frame);
        yield return Pause(_rollSecond);
    }

    protected override IEnumerator<Wait> Land(SlotModule_SymbolRank rank)
    {
        yield return Wait.Until(() => Array.TrueForAll(ExpandReels, static reel => !reel.IsSpin));
        SetSymbolTransparent();
        if (isStopAllReeltoBigReel)
            _late = rank;
        else
            yield return Wait.For(LandNow(rank));
    }

    IEnumerator<Wait> StopLate(SlotModule_SlotsResponse response)
    {
        if (_late is { } rank)
        {
            _late = null;
            yield return Pause(_stopBigReelDelaySecond);
            yield return Wait.For(LandNow(rank));
        }

        OnBigStop.Raise(response);
    }

    IEnumerator<Wait> LandNow(SlotModule_SymbolRank rank)
    {
        yield return Wait.For(base.Land(rank));
        StopFrameEffect();
        ExpandReelsAudio(true);
    }
}

/// <summary>
/// The large parcel is unwrapped, and something better was in it. That comes first: the player that changes single cells waits for it.
/// </summary>
public sealed class MarquelleBigSymbolChangePlayer : SpinStep
{
    /// <summary>What may be in a symbol instead of itself, and in which paper it then comes.</summary>
    public sealed record MarquelleSymbolChangeData(
        SlotModule_SymbolRank SymbolRank = SlotModule_SymbolRank.Zero,
        SlotModule_SymbolRank SymbolAfterRank = SlotModule_SymbolRank.Zero,
        string EffectName = ""
    );

    readonly CellEffects _paper = new();

    public required MarquelleRowPlayer _rowPlayer { get; init; }

    /// <summary>Changes single cells afterwards.</summary>
    public required GiveSymbolChangePlayer changePlayer { get; init; }

    /// <summary>What has no paper is not unwrapped.</summary>
    public required MarquelleSymbolChangeData[] changeData { get; init; }

    public required SceneObject _effectRoot
    {
        get => _paper.Root!;
        init => _paper.Root = value;
    }

    /// <summary>The parcel is unwrapped, or there was nothing in it.</summary>
    public SlotModule_SlotsResponseEvent OnStop => _OnStop;

    public SlotModule_SlotsResponseEvent OnPass => _OnPass;

    public void SetBigReelRank(SlotModule_SymbolRank rank) => _rowPlayer.EffectReel?.Lay(rank);

    /// <summary>What lies below the parcel is not changed cell by cell.</summary>
    public void ClearNineSchemeList() => changePlayer.SymbolList.RemoveAll(IsCovered);

    bool IsCovered(int cell) => Array.Exists(_rowPlayer.ExpandReels, reel => reel.Place == cell / Machine.SlotModule_WindowRowCount);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        _rowPlayer.EffectReel is { } parcel
        && Array.FindAll(response.Cells(Scheme.Symbol_Change), IsCovered) is [var cell, ..]
        && (Machine.SymbolAt(cell).Rank, response.Becomes(cell)) is var change
        && Array.Find(changeData, entry => (entry.SymbolRank, entry.SymbolAfterRank) == change) is { } found
            ? Unwrap(parcel, found)
            : null;

    IEnumerator<Wait> Unwrap(BigBlock parcel, MarquelleSymbolChangeData change)
    {
        ClearNineSchemeList();
        if (_paper.Take(change.EffectName, parcel.Owner, null) is { } paper)
        {
            paper.OnAnimationEnd.Add(() => SetBigReelRank(change.SymbolAfterRank));
            _paper.Play(paper);
        }

        yield return _paper.Seen();
        _paper.EndAll();
        SetBigReelRank(change.SymbolAfterRank);
    }
}

/// <summary>Frames the large parcel while wins are shown, whichever of them it belongs to.</summary>
public sealed class MarquelleBigSymbolPayResultPlayer : Component
{
    readonly CellEffects _frames = new();

    public required BigBlock Block { get; init; }

    public required string _BigFrameEffectName { get; init; }

    public required SceneObject _effectRoot
    {
        get => _frames.Root!;
        init => _frames.Root = value;
    }

    public void Play()
    {
        if (Block.Owner.Active && PlayEffect(Block.Owner) is { } frame)
            _frames.Play(frame);
    }

    /// <summary>The frame for this, still to be played.</summary>
    public Effect? PlayEffect(SceneObject root) => _frames.Take(_BigFrameEffectName, root, null);

    public void Stop() => _frames.EndAll();
}

/// <summary>
/// Wraps reels in gold: some before they turn, others when everything has been paid. Where enough of them lie side by side, it
/// frames them in bulbs, and the register rolls the prize.
/// </summary>
public sealed partial class MarquelleSpecialPlayer : PrizeStep
{
    /// <summary>So many gold reels side by side set the register going.</summary>
    public const int Fewest = 3;

    /// <summary>So long a frame shines as it was drawn.</summary>
    public const float FrameTime = 1.9f;

    /// <summary>How reels are marked that are wrapped at the end, and that are before they turn; and what those turn through.</summary>
    const int Late = 2,
        Gold = 3,
        GoldStrip = 1;

    readonly CellEffects _paper = new(),
        _frame = new();
    bool _isFrameSeen;

    public MarquelleSpecialPlayer() => (BeforePlay, AfterPay) = (new RoutineStep(WrapFirst), new RoutineStep(WrapLate));

    /// <summary>The step's places in the chain besides its own: before the reels turn, and when everything has been paid.</summary>
    public RoutineStep BeforePlay { get; }

    public RoutineStep AfterPay { get; }

    /// <summary>The golden paper.</summary>
    public required string _effectName { get; init; }

    public required SceneObject _effectRoot
    {
        get => _paper.Root!;
        init => _paper.Root = value;
    }

    /// <summary>Between two reels that are wrapped late; before the reels turn, all are wrapped together.</summary>
    public float _delayTime;

    /// <summary>Around a run of three gold reels, and of four; and how long it shines there.</summary>
    public required string _frameeX3ffectName { get; init; }

    public required string _frameeX4ffectName { get; init; }

    public float _loopTime;

    /// <summary>All reels together are waited for, and need no frame.</summary>
    public required float _X5DelayTime;

    /// <summary>For a frame of three reels, and for one of four.</summary>
    public required AudioClip[] _audios { get; init; }

    public required AudioSource _source { get; init; }

    /// <summary>The register, and the great one for a window of gold.</summary>
    public required MarquelleSpecialGamePlayer _NormalObj { get; init; }

    public required MarquelleSpecialGamePlayer _SpObj { get; init; }

    public required SceneObject _frameeffectRoot
    {
        get => _frame.Root!;
        init => _frame.Root = value;
    }

    /// <summary>It is known which reels are gold.</summary>
    public readonly SlotModule_SlotsResponseEvent OnDataStop = new();

    /// <summary>With each reel that is wrapped.</summary>
    public readonly IntEvent OnReelIndex = new();

    /// <summary>What was wrapped late has to be seen, also by whoever has not waited for it.</summary>
    public readonly SlotModule_SlotsResponseEvent OnWindowSymbolChange = new();

    /// <summary>The register opens, or the great one.</summary>
    public readonly SlotModule_SlotsResponseEvent OnNormalStart = new(),
        OnSpStart = new();

    /// <summary>What the server says of each reel; nothing where none is gold.</summary>
    public int[] GoldPos { get; private set; } = [];

    /// <summary>What the register rolls, and its digits, the highest first.</summary>
    public double GoldWin { get; private set; }

    public int[] GoldWinSub => DigitsOf(GoldWin);

    /// <summary>With which window the register opens: the last one that the gold reels may still change. Where games are to follow, with the first.</summary>
    public static int TriggerOf(SlotModule_SlotsResponse response) => !HasGames(response) && response.SCRIPT_DATA_ST.Length > 1 ? 1 : 0;

    public static int[] DigitsOf(double win) =>
        win < 1 ? [] : [.. win.ToString("F0", CultureInfo.InvariantCulture).Select(static digit => digit - '0')];

    /// <summary>Reads each window's words. The first that tells of gold counts for the whole spin.</summary>
    public void ResponseData(SlotModule_SlotsResponse response)
    {
        if (response.DllIndex == 0)
            Dispose();
        if (GoldPos.Length == 0)
            GoldPos = response.sp.Marks("pos");
        if (GoldWin < 1)
            GoldWin = response.sp.Amount("win");
        if (CheckGoldReel(GoldPos) == 0)
            GoldPos = [];
        OnDataStop.Raise(response);
    }

    /// <summary>A new spin has nothing of the last one's gold.</summary>
    public void Dispose() => (GoldPos, GoldWin) = ([], 0);

    public void SymbolChange(SlotModule_SlotsResponse response) => OnWindowSymbolChange.Raise(response);

    /// <summary>A reel turns through what is only found in gold.</summary>
    public static void ChangeReelInfo(int index)
    {
        foreach (var reel in Machine.ReelsOf(index))
            (reel.ReelStartPos, reel.ReelMode, reel.ReelMaxRange) = (0, GoldStrip, 0);
    }

    public static void ChangeWindowsSymbol(SlotModule_SlotsResponse response, SlotModule_Reel reel)
    {
        foreach (var (symbol, cell) in reel.GetWindowSymbols().Zip(response.RanksOf(reel)))
            symbol.Rank = cell.Rank;
    }

    /// <summary>Whatever paper is left.</summary>
    public void StopGoldReelEffect() => _paper.EndAll();

    public static int CheckGoldReel(int[] marks) => marks.Count(static mark => mark > 0);

    public static List<int> CheckGoldReels(int[] marks) => [.. Enumerable.Range(0, marks.Length).Where(reel => marks[reel] > 0)];

    /// <summary>How many gold reels lie side by side, at most.</summary>
    public static int RunOf(int[] marks)
    {
        var (longest, run) = (0, 0);
        foreach (var mark in marks)
            longest = Math.Max(longest, run = mark > 0 ? run + 1 : 0);
        return longest;
    }

    /// <summary>Enough of them lie side by side.</summary>
    public static bool CheckPos(int[] marks) => RunOf(marks) >= Fewest;

    /// <summary>The gold reels are just enough, not more.</summary>
    public static bool CheckX3(int[] marks) => RunOf(marks) == Fewest;

    /// <summary>Leaves three of four: those of the run, or its first or last three.</summary>
    public static List<int> IsContinuouGold(List<int> gold)
    {
        if (gold.Count != Fewest)
            gold.RemoveAt(gold[2] - gold[0] == 2 ? gold.Count - 1 : 0);
        return gold;
    }

    /// <summary>What either looks like, with a prize that nobody has won.</summary>
    public void Test3() => _NormalObj.Test(4395);

    public void Test5() => _SpObj.Test(4395412);

    public void PlayAudiosFrame(bool isThree) => _source.PlayOnce(_audios[isThree ? 0 : 1]);

    /// <summary>The frame has been seen.</summary>
    public void EffectStop() => _isFrameSeen = true;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        // Where games are to follow, a later window may tell of the prize.
        if (GoldWin < 1 && HasGames(response))
            GoldWin = response.SCRIPT_DATA_ST[Math.Min(1, response.SCRIPT_DATA_ST.Length - 1)].sp.Amount("win");
        return response.DllIndex == TriggerOf(response) && GoldPos.Length > 0 ? Open(response) : null;
    }

    static bool HasGames(SlotModule_SlotsResponse response) => response.FindFeatureGame(response.FeatureGameResultIndex) >= 0;

    IEnumerator<Wait>? WrapFirst(SlotModule_SlotsResponse response) =>
        response.DllIndex == 0 && GoldPos.Length > 0
            ? Wrap(Gold, static (paper, reel) => paper.OnStop.Add(() => ChangeReelInfo(reel.Place)))
            : null;

    IEnumerator<Wait>? WrapLate(SlotModule_SlotsResponse response)
    {
        return response.DllIndex == TriggerOf(response) && GoldPos.Length > 0 ? Steps() : null;

        IEnumerator<Wait> Steps()
        {
            // Where games are to follow, the later window is seen with this one.
            if (HasGames(response) && response.SCRIPT_DATA_ST is [var first, var later, ..])
            {
                first.symbol = later.symbol;
                response.WindowSymbolAndAttachementRanks = ReelTool.TransFormToSymbolRankAttachmentRank(later.symbol);
            }

            yield return Wait.For(Wrap(Late, (paper, reel) => paper.OnAnimationEnd.Add(() => ChangeWindowsSymbol(response, reel))));
            if (GoldPos.Contains(Late))
                SymbolChange(response);
        }
    }

    IEnumerator<Wait> Wrap(int mark, Action<Effect, SlotModule_Reel> begin)
    {
        for (var place = 0; place < GoldPos.Length; place++)
        {
            if (GoldPos[place] != mark)
                continue;
            var reel = Machine.ReelsOf(place)[0];
            if (_paper.Take(_effectName, reel.Owner, null) is { } paper)
            {
                begin(paper, reel);
                _paper.Play(paper, place);
            }

            OnReelIndex.Raise(place);
            if (mark == Late && !Machine.Skip)
                yield return Wait.Seconds(_delayTime);
        }

        yield return _paper.Seen();
        StopGoldReelEffect();
    }

    IEnumerator<Wait> Open(SlotModule_SlotsResponse response)
    {
        if (!CheckPos(GoldPos))
            yield break;
        var isAll = CheckGoldReel(GoldPos) == Machine.SlotModule_WindowColumnCount;
        if (isAll)
        {
            PlayAudiosFrame(false);
            yield return Pause(_X5DelayTime, Moment);
        }
        else
            yield return Wait.For(PlayEffect());

        var game = isAll ? _SpObj : _NormalObj;
        (isAll ? OnSpStart : OnNormalStart).Raise(response);
        (game.numbers, game.Win) = (GoldWinSub, GoldWin);
        game._OnScore.Add(Tell);
        game.PlaySpGame();
        yield return Wait.Until(() => game.IsStop);
        game._OnScore.Remove(Tell);

        void Tell(double prize)
        {
            if (prize > 0)
                _OnPlayerPrize.Raise(prize);
        }
    }

    IEnumerator<Wait> PlayEffect()
    {
        var (isThree, gold) = (CheckX3(GoldPos), IsContinuouGold(CheckGoldReels(GoldPos)));
        if (_frame.Take(isThree ? _frameeX3ffectName : _frameeX4ffectName, _frameeffectRoot, null) is not AnimationEffect frame)
            yield break;
        frame.Boost = FrameTime / _loopTime;
        SceneObject middle = Machine.ReelsOf(gold[1])[0].Owner,
            next = isThree ? middle : Machine.ReelsOf(gold[2])[0].Owner;
        var step = Machine.ReelsOf(1)[0].Owner.AnchoredPosition.X - Machine.ReelsOf(0)[0].Owner.AnchoredPosition.X;
        frame.Owner.Size = new Vector2((RunOf(GoldPos) - 1) * step + middle.Size.X, middle.Size.Y);
        frame.Owner.Position = (middle.Position + next.Position) / 2;
        frame.OnAnimationEnd.Add(() => PlayAudiosFrame(isThree));
        frame.OnStop.Add(EffectStop);
        _isFrameSeen = false;
        _frame.Play(frame);
        PlayAudiosFrame(isThree);
        yield return Wait.Until(() => _isFrameSeen || Machine.Skip);
        _frame.EndAll();
    }
}

/// <summary>A digit of the register.</summary>
public sealed class MarquelleTextSlotMachine : SmallReel
{
    public int finalNumber;

    /// <summary>Where it is written, too, when it stands.</summary>
    public Label[] _text { get; init; } = [];

    protected override void Created()
    {
        base.Created();
        Owner.Add(new MarquelleTextReelState { _marquelleTextSlotMachine = this });
    }

    /// <summary>Another digit is about to pass; and this one stands.</summary>
    public readonly SceneEvent _OnLoopUpdate = new(),
        _OnIK = new();

    /// <inheritdoc cref="MarquelleBigReelSlotMachine.IsStop"/>
    public bool IsStop { get; set; }

    public void IKAudio() => _OnIK.Raise();

    public void _InteranlOnSpinLoopStart() => base._InternalOnLoopStart();

    public override void _InternalOnLoopStart() => _InteranlOnSpinLoopStart();

    /// <summary>Any digit, until it turns.</summary>
    public void InitReel() => Initialize(World.Chance.Range(0, Faces));

    public override void TurnSymbol()
    {
        _OnLoopUpdate.Raise();
        base.TurnSymbol();
    }

    public override void StopSpin() => StopAt(finalNumber);

    public void SetFinSymbol(string text)
    {
        foreach (var label in _text)
            label.Text = text;
    }
}

/// <summary>Follows a digit while it turns: it is written where it is printed as soon as it stands, and not before.</summary>
public sealed class MarquelleTextReelState : Component
{
    public required MarquelleTextSlotMachine _marquelleTextSlotMachine { get; init; }

    protected override void Created()
    {
        var reel = _marquelleTextSlotMachine;
        reel._OnSpinStart.To(reel, static r => r.IsStop = false);
        reel._OnTurnSymbol.To(reel, static (r, _) => r.PlayAudio());
        reel._OnSpinStop.To(reel, static r => r.IsStop = true);
        reel._OnSpinStop.To(reel.IKAudio);
        reel._OnLoopStart.To(reel, static r => r.SetFinSymbol(""));
        reel._OnSpinStop.To(reel, static r => r.SetFinSymbol($"{r.finalNumber}"));
    }
}

/// <summary>
/// The register: it opens, rolls the prize digit by digit from the right, and tells of it. For a window of gold there is
/// another one, as large as the window, in which all digits turn at once.
/// </summary>
public sealed class MarquelleSpecialGamePlayer : Component
{
    const double OpenTime = 0.45;

    readonly Hold _otherEffect = new();
    readonly RoutineSlot _game;

    public MarquelleSpecialGamePlayer() => _game = new RoutineSlot(this);

    static SlotsMachine Machine => SlotsMachine.Instance;

    /// <summary>When it has been paid, before it closes.</summary>
    public float _endDelayTime;

    /// <summary>Something else celebrates the prize, and says by <see cref="StopOtherEffect"/> when it has.</summary>
    public bool isOtherEffect;

    /// <summary>So long a digit rolls.</summary>
    public required float _rollTime;

    /// <summary>From a digit's stop to the next digit; without it the next one waits until this one stands.</summary>
    public float _delayTime;

    /// <summary>Before <see cref="OnOtherEffectScoreAfter"/>, where something else celebrates.</summary>
    public float _OtherEffectDelayTime;

    /// <summary>For all reels in gold: all digits turn at once.</summary>
    public bool IsForAll { get; init; }

    /// <summary>What it is to roll, the highest digit first, and what that pays.</summary>
    public int[] numbers { get; set; } = [];

    public double Win { get; set; }

    /// <summary>The register itself, hidden until it is needed; the last digit comes first.</summary>
    public required SceneObject root { get; init; }

    public required MarquelleTextSlotMachine[] Digits { get; init; }

    /// <summary>How the mark between thousands and hundreds is written.</summary>
    public required TextStyle MarkStyle { get; init; }

    /// <summary>A digit begins to roll; the prize is complete, and a moment later it may be celebrated.</summary>
    public readonly SceneEvent OnEffectStart = new(),
        OnOtherEffectScore = new(),
        OnOtherEffectScoreAfter = new();

    /// <summary>Somebody has stopped a digit.</summary>
    public readonly SceneEvent OnEffectStop = new();

    /// <summary>The prize stands, and has joined the spin's score.</summary>
    public readonly DoubleEvent _OnScore = new();

    /// <summary>The register is open, and the digits may roll.</summary>
    public bool IsPlay { get; set; }

    /// <summary>The register is closed. Whoever waits for that goes on as soon as somebody says so.</summary>
    public bool IsStop
    {
        get => field || !_game.IsRunning;
        set;
    }

    Label[] _marks = [];
    bool _isClick;

    /// <summary>The digit that runs stops at once. The next one runs its full time again.</summary>
    public bool IsClick
    {
        get => _isClick;
        set
        {
            _isClick = value;
            if (value)
                OnEffectStop.Raise();
        }
    }

    public void StopOtherEffect() => _otherEffect.Release();

    /// <summary>Clears the display.</summary>
    public void StopAllObject()
    {
        foreach (var digit in Digits)
        {
            digit.SetFinSymbol("");
            digit.Owner.Active = false;
        }

        foreach (var mark in _marks)
            mark.Text = "";
    }

    protected override void Created()
    {
        base.Created();
        root.Add(new Button()).OnClick.To(this, static r => r.IsClick = true);
        _marks =
        [
            .. Enumerable
                .Range(0, (Digits.Length - 1) / 3)
                .Select(place => root.Child($"Mark {place}").At(0, 0, 40, 120).Write("", MarkStyle)),
        ];
    }

    public void PlaySpGame()
    {
        IsPlay = IsStop = false;
        _game.Replace(Game());
        Run(Open());
    }

    /// <summary>Rolls a prize that nobody has won, to be looked at.</summary>
    public void Test(double win)
    {
        if (!IsStop)
            return;
        numbers = MarquelleSpecialPlayer.DigitsOf(win);
        PlaySpGame();
    }

    IEnumerator<Wait> Open()
    {
        Run(Motions.Fade(0, 1).Over(root, 0.1)); // it faded when it closed
        yield return Wait.For(Motions.Pop(0.3f).Over(root, OpenTime));
        IsPlay = true;
    }

    IEnumerator<Wait> Game()
    {
        yield return Wait.For(Roll());
        GameProxy.Instance.ShownResponse?.CurrentScore += Win;
        _OnScore.Raise(Win);
        yield return Wait.Seconds(_endDelayTime);
        yield return Wait.For(Motions.Fade(1, 0).Over(root, 0.25));
        (root.Active, numbers, Win, IsStop) = (false, [], 0, true);
    }

    IEnumerator<Wait> Roll()
    {
        StopAllObject();
        root.Active = true;
        int[] figures = [.. numbers.Reverse()];
        var digits = Digits[..Math.Min(Digits.Length, figures.Length)];
        foreach (var (digit, figure) in digits.Zip(figures))
            digit.finalNumber = figure;
        if (IsForAll)
            Arrange(digits);
        yield return Wait.Until(() => IsPlay);
        foreach (var (place, digit) in digits.Index())
        {
            if (!digit.Owner.Active)
            {
                digit.Owner.Active = true;
                digit.InitReel();
            }

            if (place > 0 && place % 3 == 0)
                Mark(_marks[place / 3 - 1], digit.Owner);
            // Whoever hurries sees the whole prize at once.
            if (Machine.Skip)
            {
                digit.Initialize(digit.finalNumber);
                digit.SetFinSymbol($"{digit.finalNumber}");
                continue;
            }

            OnEffectStart.Raise();
            (_isClick, var end) = (false, Clock.Now + _rollTime);
            digit.StartSpin();
            yield return Wait.Until(() => IsClick || Machine.Skip || Clock.Now >= end);
            digit.StopSpin();
            yield return _delayTime > 0 ? Wait.Seconds(_delayTime) : Wait.Until(() => !digit.IsSpin);
        }

        _otherEffect.Close(isOtherEffect && OnOtherEffectScoreAfter.IsHeard);
        OnOtherEffectScore.Raise();
        if (isOtherEffect && _OtherEffectDelayTime > 0 && !Machine.Skip)
            yield return Wait.Seconds(_OtherEffectDelayTime);
        OnOtherEffectScoreAfter.Raise();
        if (!Machine.Skip)
            yield return _otherEffect.Passed;
    }

    /// <summary>Behind the digit, at its foot.</summary>
    static void Mark(Label mark, SceneObject digit)
    {
        mark.Owner.AnchoredPosition = digit.AnchoredPosition + new Vector2(digit.Size.X / 2 + 2, 0);
        mark.Text = NumberFormatInfo.CurrentInfo.NumberGroupSeparator;
    }

    /// <summary>Side by side in the middle, and turning already.</summary>
    static void Arrange(MarquelleTextSlotMachine[] digits)
    {
        foreach (var (place, digit) in digits.Index())
        {
            digit.Owner.Active = true;
            digit.Owner.AnchoredPosition = digit.Owner.AnchoredPosition with
            {
                X = ((digits.Length - 1) / 2f - place) * (digit.Owner.Size.X + 4),
            };
            digit.InitReel();
            digit.StartSpin();
        }
    }
}

/// <summary>Bulbs on the canopy: the higher the bet among those of the room, the more of them shine.</summary>
public sealed class MarquelleBetController : Component
{
    public required Image[] lights { get; init; }

    public required Sprite Lit { get; init; }

    public required Sprite Dark { get; init; }

    public readonly SceneEvent OnChange = new();

    /// <summary>A bulb flashes for a reel; the last one for the first.</summary>
    public void LightEffect(int reelIndex) => lights[^(reelIndex + 1)].Get<StateMachine>()!.Trigger("Light");

    /// <summary>The room, and the place of the bet in it.</summary>
    public int BetLevel
    {
        get;
        set
        {
            field = value;
            SetLight();
        }
    }

    public int ChildLevel
    {
        get;
        set
        {
            field = value;
            SetChildLevel();
            OnChange.Raise();
        }
    }

    /// <summary>So many lamps shine.</summary>
    public int Shining { get; private set; }

    /// <summary>The lamps from here on stand for the bets above the lowest.</summary>
    int _first;

    public void Initialized() => (BetLevel, ChildLevel) = (PlayerProxy.Instance.BetLevel, PlayerProxy.Instance.ChildBetLevel);

    /// <summary>All of them shine, or none.</summary>
    public void Init(bool isShow) => Shine(isShow ? lights.Length : 0);

    /// <summary>In free games all of them shine.</summary>
    protected override void Started()
    {
        if (RandEngineProxy.Instance.GameSlotType != SlotType.MainGame)
            Init(true);
    }

    /// <summary>The highest bet lights them all, and each one below it one less. Until the bet is told, those of the lowest shine.</summary>
    void SetLight()
    {
        var bets = PayTable.Instance.SlotModule_Bets.ElementAtOrDefault(BetLevel).SubBet ?? [];
        _first = lights.Length - bets.Length + 1;
        ShineFor(0);
    }

    void SetChildLevel() => ShineFor(ChildLevel);

    void ShineFor(int level)
    {
        if (RandEngineProxy.Instance.GameSlotType == SlotType.MainGame)
            Shine(Math.Max(1, _first + level));
    }

    void Shine(int count)
    {
        Shining = Math.Min(count, lights.Length);
        for (var place = 0; place < lights.Length; place++)
            lights[place].Sprite = place < count ? Lit : Dark;
    }
}
