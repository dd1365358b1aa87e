using SkiaSharp;

namespace SlotModule;

/// <summary>Carries a calabash from its cell to its place on the mat.</summary>
public sealed class Kevrano_BonusGameItemMove : Component, IFrame
{
    const float Arc = 120;

    /// <summary>Off, it waits for <see cref="StartMove"/>.</summary>
    public bool _immediatelyStart = true;

    public float _spendTime = 1;

    /// <summary>With either of them, it sets out anew whenever it is shown.</summary>
    public SceneObject? _startPosObj,
        _endPosObj;

    Vector2 _startPos,
        _endPos;
    double _startTime;
    bool _startMove;

    /// <summary>The clock of the flight begins here.</summary>
    public void SetStartEnd(Vector2 start, Vector2 end) =>
        (_startPos, _endPos, _startTime, _startMove) = (start, end, Clock.Now, _immediatelyStart);

    /// <summary>Lets it fly from one thing to another.</summary>
    public void SetStartEnd(SceneObject startObj, SceneObject endObj)
    {
        var end = PlaceOf(endObj);
        SetStartEnd(PlaceOf(startObj), end);
    }

    protected override void Shown()
    {
        if (_startPosObj is null && _endPosObj is null)
            return;
        var end = _endPosObj is null ? _endPos : PlaceOf(_endPosObj);
        SetStartEnd(_startPosObj is null ? _startPos : PlaceOf(_startPosObj), end);
        Owner.AnchoredPosition = _startPos;
    }

    Vector2 PlaceOf(SceneObject item)
    {
        Owner.Position = item.Position;
        return Owner.AnchoredPosition;
    }

    /// <summary>Whoever starts late joins the flight where it would be by now.</summary>
    public void StartMove() => _startMove = true;

    public void EachFrame()
    {
        if (!_startMove)
            return;
        var share = (float)Math.Clamp((Clock.Now - _startTime) / _spendTime, 0, 1);
        Owner.AnchoredPosition = Vector2.Lerp(_startPos, _endPos, Eases.InOut(share)) + new Vector2(0, Arc * MathF.Sin(MathF.PI * share));
        _startMove = share < 1;
    }
}

/// <summary>Lets the calabash fly off when its clip says so.</summary>
public sealed class Kevrano_BonusGameItemMoveFlag : Component
{
    public required Kevrano_BonusGameItemMove KevranoObjectMove { get; init; }

    public void StartMove() => KevranoObjectMove.StartMove();
}

/// <summary>Where the sparks of a place on the mat fly, in degrees.</summary>
public readonly record struct ParticalRotation(int ItemIndex, Vector3 _Rotate);

/// <summary>
/// A calabash that can be opened. What was in it is counted, quickly at first and slower towards the end.
/// </summary>
public sealed class Kevrano_BonusGameItem : Component
{
    const string Select = "Select",
        NotSelect = "NotSelect";

    public const string Rise = "Rise";

    /// <summary>So long a calabash is shaken before it opens.</summary>
    const double Shaken = 0.4;

    static readonly Controller Lying = new Controller()
        .State("Lie", new Clip(2.2f, loops: true).Move("Calabash", Motions.Swing(4)))
        .State(
            Select,
            new Clip(2.4f)
                .Move("Calabash", Motions.Shake(9, 6), length: 0.4f)
                .Move("Calabash", Motions.Scale(1, 1.25f, Eases.Back), 0.35f, 0.3f)
                .Move("Light", Motions.Fade(0, 1), length: 0.4f)
                .At(0.4f, static item => item.Find<Burst>()?.Emit(50))
        )
        .State("Open")
        .State(NotSelect, new Clip(0.3f).Move(Motions.Fade(1, 0.5f)))
        .State("Left", new Clip(1, loops: true).Move(Motions.Fade(0.5f, 0.5f)))
        .State(
            Rise,
            new Clip(0.2f)
                .Move("Calabash", Motions.Scale(1, 1.12f, Eases.Hump))
                .Move("Light", Motions.Fade(0, 0))
                .At<Kevrano_BonusGameItemMoveFlag>(0.06f, static flag => flag.StartMove())
        )
        .AtEnd(Rise, "Lie")
        .On(Select, to: Select)
        .AtEnd(Select, "Open")
        .On(NotSelect, to: NotSelect)
        .AtEnd(NotSelect, "Left");

    /// <summary>So much of the prize has been counted when the counting becomes slower, and slower still.</summary>
    public required double FastScorePercent,
        SlowScorePercent;

    public required float FastScoreDuration,
        SlowScoreDuration,
        SlowSlowScoreDuration;

    /// <summary>A calabash is about to be opened; and all that was in it has been counted.</summary>
    public readonly SceneEvent _BeforeSelectStart = new(),
        _OnSelectScoreSetStop = new();

    /// <summary>With how far it is to be counted now.</summary>
    public readonly DoubleEvent _OnSelect = new();

    /// <summary>With what the player has missed; and when he may see that.</summary>
    public readonly DoubleEvent _OnNonSelect = new();

    public readonly SceneEvent _OnNonSelectScore = new();

    /// <summary>The calabash's place on the mat.</summary>
    public int ItemIndex { get; set; } = -1;

    public Kevrano_BonusGamePlayer? CurrentBonusGamePlayer { get; set; }

    public required Button ItemButton { get; init; }

    /// <summary>Counts what was in it.</summary>
    public required DoubleCounter Counter { get; init; }

    public required Image Picture { get; init; }

    /// <summary>The calabash's sparks, which fly where the place on the mat leaves room.</summary>
    public required SceneObject PartiaclItem { get; init; }

    public static void Build(SceneObject item)
    {
        item.Size = SlotTheme.Cell;
        item.Glow("Light", 260, 260, KevranoSymbols.Sun.WithAlpha(140));
        var calabash = item.Child("Calabash").Fill();
        var picture = calabash.Draw(Closed);
        var sparks = item.Child("Sparks");
        sparks.Add(new Burst(BurstStyles.Sparks with { Spread = 60, Gravity = -260 }));
        var counter = item.Child("Amount").At(0, 18, 158, 60).Write("", Styles.Title.Sized(38)).Counted(0.5f);
        item.Add(new StateMachine { Controller = Lying });
        item.Add(new AnimationEffect());
        item.Add(
            new Kevrano_BonusGameItemMoveFlag
            {
                KevranoObjectMove = item.Add(new Kevrano_BonusGameItemMove { _immediatelyStart = false, _spendTime = 0.7f }),
            }
        );
        var (button, machine, missed) = (item.Add(new Button()), item.Get<StateMachine>()!, 0.0);
        var own = item.Add(
            new Kevrano_BonusGameItem
            {
                Picture = picture,
                Counter = counter,
                PartiaclItem = sparks,
                ItemButton = button,
                FastScorePercent = 0.5,
                SlowScorePercent = 0.9,
                FastScoreDuration = 0.5f,
                SlowScoreDuration = 0.6f,
                SlowSlowScoreDuration = 0.7f,
            }
        );
        button.OnClick.To(own, static i => i.SelectObj());
        own._BeforeSelectStart.To(machine, static m => m.Trigger(Select));
        own._OnSelect.To(own, static (i, amount) =>
        {
            if (!i.Counter.Owner.Active)
                i.Open(0);
            i.Counter.PlayUp(amount);
        });
        own._OnSelectScoreSetStop.To(own, static i => i.OnScoreAddStop());
        own._OnNonSelect.To(amount => missed = amount);
        own._OnNonSelectScore.To(machine, static m => m.Trigger(NotSelect));
        own._OnNonSelectScore.To(own, i => i.Open(missed));
    }

    /// <summary>Nobody has opened it yet.</summary>
    public void Close()
    {
        Picture.Sprite = Closed;
        Counter.Owner.Active = false;
    }

    void Open(double amount)
    {
        Picture.Sprite = Opened;
        Counter.Owner.Active = true;
        Counter.Value = amount;
    }

    /// <summary>The player wants this one.</summary>
    public void SelectObj() => CurrentBonusGamePlayer?.SelectItemIndex(ItemIndex);

    /// <summary>Opens it, and counts what was in it.</summary>
    public void _PlaySelect(double score) => Run(PlaySelect(score));

    /// <summary>What was in it is counted in one piece.</summary>
    public void ScoreSeparation(double score) { }

    /// <summary>Tells what the player has missed. It is not to be seen yet.</summary>
    public void PlayNonSelect(double score) => _OnNonSelect.Raise(score);

    public void ShowNonSelectScore() => _OnNonSelectScore.Raise();

    /// <summary>All of it has been counted.</summary>
    public void OnScoreAddStop() => CurrentBonusGamePlayer?.WaitUntilBonusScoreStopState(true);

    IEnumerator<Wait> PlaySelect(double score)
    {
        _BeforeSelectStart.Raise();
        yield return Wait.Seconds(Shaken);
        yield return Count(FastScorePercent, FastScoreDuration);
        yield return Count(SlowScorePercent, SlowScoreDuration);
        yield return Count(1, SlowSlowScoreDuration);
        _OnSelectScoreSetStop.Raise();

        Wait Count(double share, float seconds)
        {
            Counter.SetDuration(seconds);
            _OnSelect.Raise(Math.Floor(share * score));
            return Wait.Seconds(seconds);
        }
    }

    /// <summary>A calabash that nobody has opened. On the mat they are larger than on the reels.</summary>
    static Sprite Closed =>
        Look.Get("Kevrano closed", static () => Painting.Symbol("Kevrano", 'B', KevranoSymbols.Ink, KevranoSymbols.Calabash).Scaled(1.5f));

    static Sprite Opened => Look.Get("Kevrano opened", static () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y, static canvas =>
            {
                canvas.Translate(SlotTheme.Cell.X / 2, SlotTheme.Cell.Y / 2);
                canvas.Glow(SKRect.Create(-54, -58, 108, 96), 46, Palette.Of(0xFFE08A), 14);
                canvas.Shape("M-40 22 L-66 -66 H66 L40 22 Z", Palette.Of(0xFFF2B0).WithAlpha(0), Palette.Of(0xFFF2B0).WithAlpha(190));
                canvas.Thing(0, 8, 1, 0, KevranoSymbols.Ink, static c =>
                {
                    c.Shape(
                        "M-58 8 C-62 78 62 78 58 8 L44 0 L30 12 L14 0 L-2 12 L-18 0 L-32 12 L-46 0 Z",
                        Palette.Of(0xFFD88A),
                        Palette.Of(0xE0903A),
                        Palette.Of(0x8A4618)
                    );
                    c.Shape(
                        "M-55 34 C-30 48 30 48 55 34 L50 47 C26 60 -26 60 -50 47 Z",
                        KevranoSymbols.Teal,
                        KevranoSymbols.Teal.Darker(0.7f)
                    );
                });
            }).Scaled(1.5f));
}

/// <summary>A calabash on the mat.</summary>
public readonly record struct BonusGameItemIndex(int ItemIndex, Effect _Effect, Kevrano_BonusGameItem BonusGameItem);

/// <summary>
/// The calabashes leave the reels and lie down on a mat. The player opens one, and sees what was in the others.
/// </summary>
public sealed class Kevrano_BonusGamePlayer : PrizeStep
{
    /// <summary>What the calabashes have on the mat, and from one to the next at most.</summary>
    const float Width = 830,
        Space = 236;

    /// <summary>The server's number of a calabash.</summary>
    static readonly int Calabash = Zelk.Sheets.KevranoSheet.Sheet.NumberOf('B');

    PickClock _clock = null!;
    SlotModule_BonusResponse _bonus = new();

    /// <summary>When the last calabash has set out; when all of one has been counted; and for all that is seen then.</summary>
    public float WaitForSecStartBgBackground,
        WaitForSecShowOtherScore,
        WaitForSecCloseBgBackground;

    /// <summary>Whoever opens none gets the one that chance opens.</summary>
    public float AutomaticAfter = 15;

    public ParticalRotation[] _ParticalRotations = [];

    /// <summary>What the spin's feature is called whose cells hold a calabash.</summary>
    public int FeatureCheck;

    public required string _BonusItemEffectName { get; init; }

    /// <summary>The mat, hidden until then. The calabashes lie on it.</summary>
    public required SceneObject BonusGameItemRoot { get; init; }

    /// <summary>Where each calabash lies in the end. They are laid side by side, as many as are needed.</summary>
    public SceneObject[] BounusGameEndPosition { get; init; } = [];

    /// <summary>With the cell that a calabash leaves.</summary>
    public readonly IntEvent _OnEffectStartOutputIndex = new();

    public readonly SlotModule_SlotsResponseEvent _OnStartBgBackground = new();

    public readonly IntEvent _OnSelectBonusItem = new();

    /// <summary>With what was won.</summary>
    public readonly DoubleEvent _OnEffectStop = new();

    /// <summary>The mat is to be rolled up. Whoever does it says so by <see cref="WaitForBgBackgroundCloseStopState"/>.</summary>
    public readonly SceneEvent _OnCloseBgBackground = new();

    /// <summary>The player comes back before he has opened one: with what he had won by then, and with the spin that goes on.</summary>
    public readonly DoubleEvent _ReConnectToBonusGameSetSocre = new();

    /// <summary>The second: he comes back when the last free game has been played, and its spin has not ended.</summary>
    public readonly SlotModule_SlotsResponseEvent _ReConnectToBonusGame = new(),
        _ReConnectToFeatureGameResult = new();

    public int SelectIndex { get; private set; } = -1;

    /// <summary>The calabashes on the mat, from the left.</summary>
    public List<BonusGameItemIndex> EffectList { get; } = [];

    /// <summary>All of the chosen one has been counted; and the mat is rolled up.</summary>
    public bool WaitUntilBonusScoreStop { get; private set; }

    public bool WaitForBgBackgroundCloseStop { get; private set; }

    /// <summary>All that the player had to do is done; what fails from then on doesn't concern his calabash.</summary>
    public bool WaitUntilBonusGameStop { get; private set; }

    /// <summary>The spin of a player who comes back, until he sees it go on.</summary>
    public SlotModule_SlotsResponse? ReConnectResponse { get; set; }

    /// <summary>The machine can be seen.</summary>
    public bool MainScriptInitialComplete { get; set; }

    public bool IsOpen { get; private set; }

    IEnumerable<Kevrano_BonusGameItem> Others =>
        EffectList.Where(item => item.ItemIndex != SelectIndex).Select(static item => item.BonusGameItem);

    protected override void Created()
    {
        _clock = PickClock.Build(Owner);
        _clock.OnOver.To(this, static p => p.RandSelectItem());
    }

    /// <summary>Only the first word counts. The server says what was in it.</summary>
    public void SelectItemIndex(int Index)
    {
        if (!IsOpen || SelectIndex >= 0)
            return;
        SelectIndex = Index;
        _clock.Stop();
        _OnSelectBonusItem.Raise(Index);
        var backend = Machine.Backend;
        backend.selectItem = Index;
        backend.GetSpinAPI(_bonus, SelectItemEffectPlay);
        backend.selectItem = -1;
        Run(PickBoard.Stir(EffectList[Index]._Effect.Owner));
    }

    public void RandSelectItem() => World.Chance.Pick(EffectList).BonusGameItem.ItemButton.Click();

    /// <summary>Opens the one that was chosen. The others know what they held.</summary>
    public void SelectItemEffectPlay(SlotModule_BonusResponse BonusResponse)
    {
        _bonus = BonusResponse;
        var (item, round) = (EffectList[SelectIndex].BonusGameItem, BonusResponse.BonusChooseData);
        foreach (var (other, win) in Others.Zip(round.RemainWin.Skip(1)))
            other.PlayNonSelect(win);
        item.PartiaclItem.Angle = Array.Find(_ParticalRotations, entry => entry.ItemIndex == item.ItemIndex)._Rotate.Z;
        item._PlaySelect(round.Win);
    }

    public void ShowOtherScore()
    {
        foreach (var item in Others)
            item.ShowNonSelectScore();
    }

    /// <summary>Adds what was won to the spin.</summary>
    public void RevertFeatureGameResult(SlotModule_SlotsResponse response) => Win(response, _bonus.BonusChooseData.TotalWin);

    public void WaitUntilBonusScoreStopState(bool state) => WaitUntilBonusScoreStop = state;

    public void WaitUntilBonusGameStopState(bool state) => WaitUntilBonusGameStop = state;

    public void WaitForBgBackgroundCloseStopState(bool state) => WaitForBgBackgroundCloseStop = state;

    /// <summary>The player left before he had opened one.</summary>
    public void BonusGameReConnectCheck(Dictionary<string, object?> Rpcresult)
    {
        if (Rpcresult.Int("bgRemainder", 0) < 1)
        {
            if (
                Rpcresult.Has("bgRemainder")
                && Rpcresult.Int("fgRemainder") == 0
                && Rpcresult.Int("fgTotalTimes") > 0
                && GameProxy.Instance.SlotModule_Response is { IsInFeatureGamePlayerState: true } spin
            )
                _ReConnectToFeatureGameResult.Raise(spin);
            return;
        }

        var response = GameProxy.Instance.SlotModule_Response ??= new();
        (response.Bet, response.SpinId) = (Rpcresult.Number("bet"), Rpcresult.Text("spinId"));
        if (!Array.Exists(response.FeatureGameResult, IsBonus))
        {
            var window = Rpcresult.List<int>("mgSymbol");
            int[] calabashes = [.. Enumerable.Range(0, window.Length).Where(cell => window[cell] == Calabash)];
            response.FeatureGameResult =
            [
                new()
                {
                    FeatureID = SlotModule_FeatureGameResult.BonusGame,
                    PlayTimes = 1,
                    Position = [.. calabashes.Select(Kevrano_SpecialPlayerData.SymbolOrderHorizontalToVertical)],
                    LineSymbolRanks = [.. calabashes.Select(static _ => ReelTool.TransFormToSymbolRank(Calabash))],
                    Sp = [],
                },
                .. response.FeatureGameResult,
            ];
        }

        GameProxy.Instance.SpinTakenUp();
        if (Rpcresult.Number("totalWin", 0) is > 0 and var won)
        {
            response.CurrentScore = won; // the calabashes add to it
            _ReConnectToBonusGameSetSocre.Raise(won);
        }

        _ReConnectToBonusGame.Raise(response);
    }

    protected override bool BeginsAtOnce => false;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Array.Exists(response.FeatureGameResult, IsBonus) ? PlayBonus(response) : null;

    static bool IsBonus(SlotModule_FeatureGameResult result) =>
        result is { FeatureID: SlotModule_FeatureGameResult.BonusGame, PlayTimes: > 0 };

    IEnumerator<Wait> PlayBonus(SlotModule_SlotsResponse response)
    {
        var engine = RandEngineProxy.Instance;
        (SelectIndex, engine.GameSlotType) = (-1, SlotType.BonusGame);
        WaitUntilBonusScoreStop = WaitUntilBonusGameStop = WaitForBgBackgroundCloseStop = false;
        _bonus = new() { Bet = response.Bet };
        _OnStart.Raise(response);
        yield return Wait.For(CarryAway(Array.Find(response.FeatureGameResult, Holds).Position?.Order().ToArray() ?? []));
        yield return Wait.Seconds(WaitForSecStartBgBackground);
        _OnStartBgBackground.Raise(response);
        IsOpen = true;
        _clock.Begin(AutomaticAfter);
        yield return Wait.Until(() => WaitUntilBonusScoreStop);

        yield return Wait.Seconds(WaitForSecShowOtherScore);
        _OnEffectStop.Raise(_bonus.BonusChooseData.TotalWin);
        ShowOtherScore();
        RevertFeatureGameResult(response);
        yield return Wait.Seconds(WaitForSecCloseBgBackground);
        WaitForBgBackgroundCloseStop = !_OnCloseBgBackground.IsHeard;
        _OnCloseBgBackground.Raise();
        yield return Wait.Until(() => WaitForBgBackgroundCloseStop);

        ClearData();
        engine.GameSlotType = SlotType.MainGame;
        response.FeatureGameResult = Array.FindAll(response.FeatureGameResult, static result => !IsBonus(result));
    }

    bool Holds(SlotModule_FeatureGameResult result) => result.FeatureID == FeatureCheck;

    IEnumerator<Wait> CarryAway(int[] cells)
    {
        var space = Math.Min(Space, Width / Math.Max(1, cells.Length));
        BonusGameItemRoot.Active = true;
        Run(Motions.Fade(0, 1).Over(BonusGameItemRoot, 0.15)); // it has faded before
        foreach (var (place, (cell, end)) in cells.Zip(BounusGameEndPosition).Index())
        {
            var effect = GetPlayEffect(_BonusItemEffectName, Machine.SymbolAt(cell).Owner);
            effect.Play();
            var item = effect.Get<Kevrano_BonusGameItem>()!;
            (item.CurrentBonusGamePlayer, item.ItemIndex) = (this, place);
            item.Owner.LocalScale = new Vector3(space / SlotTheme.Cell.X);
            item.Close();
            EffectList.Add(new(place, effect, item));
            end.AnchoredPosition = new Vector2((place - (cells.Length - 1) / 2f) * space, -24);
            item.Get<Kevrano_BonusGameItemMove>()!.SetStartEnd(Machine.SymbolAt(cell).Owner, end);
            item.Get<StateMachine>()!.Play(Kevrano_BonusGameItem.Rise);
            _OnEffectStartOutputIndex.Raise(cell);
            yield return Wait.Seconds(0.15);
        }
    }

    /// <summary>An effect that begins where the cell is, and belongs to the mat.</summary>
    public Effect GetPlayEffect(string effectName, SceneObject rt) => EffectPool.Instance.GetEffect(effectName, rt, BonusGameItemRoot);

    /// <summary>The spin that has brought the calabashes is taken up again, and they come with it.</summary>
    public void BonusGameReConnect(SlotModule_BonusResponse BonusResponse) { }

    public void ClearData()
    {
        foreach (var (_, effect, item) in EffectList)
        {
            item.CurrentBonusGamePlayer = null;
            effect.Despawn();
        }

        EffectList.Clear();
        (SelectIndex, IsOpen, WaitUntilBonusGameStop, BonusGameItemRoot.Active) = (-1, false, false, false);
    }
}
