using SkiaSharp;

namespace SlotModule;

/// <summary>
/// Double or nothing with two lumps of sugar: few points, seven, or many. The cook throws, the waitress and the apprentice look on.
/// </summary>
public sealed class BrisvaneDoubleGame : Component
{
    /// <summary>How many outcomes are remembered.</summary>
    const int Remembered = 10;

    /// <summary>Among the points.</summary>
    const int Seven = 1;

    /// <summary>The first state of an outcome that has just come.</summary>
    const int New = 4;

    static readonly string[] Points = ["2–6", "7", "8–12"],
        Times = ["×2", "×6", "×2"];

    static readonly uint[] Colors = [0x3A8AD8, 0xE8A01E, 0xD83A2E];

    public required DoubleGame Game { get; init; }

    public required Dialog Dialog { get; init; }

    /// <summary>The cook, and who looks on.</summary>
    public required Character[] Man { get; init; }

    public required Button[] BetPoint { get; init; }

    /// <summary>Lies behind the points that the player has taken.</summary>
    public required SceneObject GoldImage { get; init; }

    /// <summary>What is staked, on the same.</summary>
    public required Label Stake { get; init; }

    public required Image[] DiceImage { get; init; }

    /// <summary>Both lumps once more at the points that have come, and the mark of a pair where it pays more.</summary>
    public required (SceneObject Lumps, SceneObject? Pair)[] DiceResult { get; init; }

    public required Label Amount { get; init; }

    public required Label Word { get; init; }

    public required Button Collect { get; init; }

    public required HistoryRows<int> History { get; init; }

    public required AudioSource AudioSource { get; init; }

    public required SlotSounds Sounds { get; init; }

    /// <summary>Clears the table after a loss.</summary>
    public required Fade Fade { get; init; }

    /// <summary>The last outcomes, the newest first: 1 to 3 by their points, and 4 to 6 for what has just come.</summary>
    public int[] HistoryRecordState { get; } = new int[Remembered];

    /// <summary>So many throws are known.</summary>
    public int HistoryRecordCount => HistoryRecordState.Count(static state => state > 0);

    /// <summary>It is known what has come, although nobody has seen it yet.</summary>
    public bool IsApiFinish { get; private set; }

    /// <summary>The player has not taken his points yet.</summary>
    public bool MayChoose => BetPoint[0].Usable;

    /// <summary>What is won may be staked again.</summary>
    public bool CanDouble => Game.CanDouble;

    /// <summary>The player has taken his points.</summary>
    public readonly IntEvent _CallDoubleGameAPI = new();

    /// <summary>With what is staked, with what that has won, and with what can be staked.</summary>
    public readonly DoubleEvent _SetScoreToBet = new(),
        _SetScoreToWin = new(),
        _SetScoreTotalScore = new();

    /// <summary>With what the player has now, and what he had staked.</summary>
    public readonly DoubleDoubleEvent _SetTotalWin = new();

    /// <summary>A win may be staked again, or not any more; and it is offered.</summary>
    public readonly SceneEvent CanDoubleEvent = new(),
        CanNotDoubleEvent = new(),
        OnNext = new();

    readonly RoutineSlot _show,
        _waiting;
    double _GambleInitBet;

    public BrisvaneDoubleGame() => (_show, _waiting) = (new RoutineSlot(this), new RoutineSlot(this));

    public static Dialog Build(SlotParts parts, DoubleGame game)
    {
        var dialog = Dialog.Build(parts.Scene, "double.title", 1000, 590);
        var panel = dialog.Panel;
        panel.Child("Board").Fill(16, 16, 16, 74).Draw(Board);
        SceneObject gold = panel.Child("Chosen").At(0, -80, 232, 132),
            dice = panel.Child("Dice").At(0, 44, 240, 110);
        gold.Draw(Look.WinFrame);
        SceneObject[] figures =
        [
            Figure<ManAState>(panel, parts.Theme, 'D', -210, 88, 1.15f),
            Figure<ManBCState>(panel, parts.Theme, 'H', 206, 88, 1.05f),
            Figure<ManBCState>(panel, parts.Theme, BrisvaneSymbols.Apprentice, 366, 74, 0.86f),
        ];
        Button[] points = [.. Points.Select((_, type) => Plate(panel, type))];
        var strip = Strip(panel);
        var show = panel.Add(
            new BrisvaneDoubleGame
            {
                Game = game,
                Dialog = dialog,
                GoldImage = gold,
                Sounds = parts.Theme.Sounds,
                AudioSource = panel.Child("Voice").Add(new AudioSource { Group = HouseSounds.SoundGroup }),
                Man = [.. figures.Select(static figure => figure.Get<Character>()!)],
                DiceImage = [.. new[] { -56f, 56f }.Select(x => dice.Child("Lump").At(x, 0, 92, 92).Draw(DiceResultImage(5)))],
                BetPoint = points,
                DiceResult = [.. points.Select((point, type) => ResultOf(panel, point.Owner.AnchoredPosition, type))],
                Stake = Tag(panel),
                Fade = panel.Add(
                    new Fade
                    {
                        MainLayout = [.. figures, dice, gold, .. points.Select(static point => point.Owner)],
                        Dark = panel.Child("Dark").Fill(16, 16, 16, 74).Draw(Shadow),
                    }
                ),
                Amount = panel.Child("Amount").At(0, 148, 264, 54).Write("", Styles.Golden.Sized(42)),
                Word = panel.Child("Word").At(0, -166, 700, 34).Write("", Styles.Text.Sized(21)),
                Collect = panel.Button("double.collect", Tone.Green, 0, -218, 240, 58),
                History = strip.Add(
                    new HistoryRows<int>
                    {
                        Rows = [.. Enumerable.Range(0, Remembered).Select(place => strip.Child("Past").At(0, 162 - place * 36, 30, 30))],
                        Write = static (item, state) => (item.Get<Image>() ?? item.Add(new Image())).Sprite = HistoryRecordSprite(state),
                    }
                ),
            }
        );
        for (var i = 0; i < Points.Length; i++)
        {
            var type = i;
            show.BetPoint[i].OnClick.To(show, s => s.SelectButton(type));
        }

        show.Collect.Key = Key.Escape;
        show.Collect.OnClick.To(show, static s => s.GetScoreStop());
        show.Fade._OnFade.To(dialog, static d => d.Close());
        show._CallDoubleGameAPI.To(show, static (s, type) => s.GetDoubleGameResult(type));
        game.OnDrawn.To(show, static (s, type) => s.CheckData(type));
        foreach (var told in (DoubleEvent[])[show._SetScoreToBet, show._SetScoreToWin, show._SetScoreTotalScore])
            told.To(show.Amount, static (label, score) => label.Text = $"{score:N0}");
        show.CanNotDoubleEvent.To(show.Collect, static c => c.Run(Motions.Pulse(0.12f).Over(c.Owner, 0.5)));
        show.OnNext.To(show, static s => s.Offer());
        return dialog;
    }

    protected override void Shown() => StartDoubleGame();

    /// <summary>Lays the table for a win.</summary>
    public void StartDoubleGame()
    {
        CancelInvokeWaitNoisy();
        SetServerHistoryInformation([.. Game.Past]);
        HistoryRecordStateOld();
        HistoryRecordStateSet();
        Fade.HideMainLayout(false);
        Clear();
        SetScoreTotalScore();
        Tell(Wording.Of("brisvane.dice"), mayChoose: true);
    }

    /// <summary>All figures come to the table.</summary>
    public void StartAnimation()
    {
        foreach (var man in Man)
            man.Act(BrisvaneState.Start);
    }

    /// <summary>Who does not wait for the sugar has won or lost all the same.</summary>
    protected override void Hidden()
    {
        if (PlayerProxy.IsExist() && GameProxy.IsExist())
            Game.Settle();
    }

    /// <summary>The player takes his points.</summary>
    public void SelectButton(int Select)
    {
        CancelInvokeWaitNoisy();
        Collect.Usable = IsApiFinish = false;
        Allow(false);
        GoldImage.AnchoredPosition = BetPoint[Select].Owner.AnchoredPosition;
        _GambleInitBet = Game.Win;
        Stake.Text = $"{_GambleInitBet:N0}";
        Stake.Owner.Parent!.AnchoredPosition = BetPoint[Select].Owner.AnchoredPosition + new Vector2(0, 58);
        ShowStake(true);
        _CallDoubleGameAPI.Raise(Select);
    }

    /// <summary>Asks what comes of it.</summary>
    public void GetDoubleGameResult(int Select) => Game.GetDoubleGameResult(Select);

    /// <summary>Books it as the server tells it.</summary>
    public void CheckDoubleGameResult(Dictionary<string, object?> result) => Game.CheckDoubleGameResult(result);

    /// <summary>The points are known, and the sugar is thrown.</summary>
    public void CheckData(int type)
    {
        _SetScoreToBet.Raise(_GambleInitBet);
        IsApiFinish = true;
        _show.Replace(Throw(type));
    }

    /// <summary>The player takes what he has; nobody calls for a choice any more.</summary>
    public void GetScoreStop()
    {
        CancelInvokeWaitNoisy();
        Allow(false);
        Dialog.Close();
    }

    /// <summary>Calls for a choice, unless the player has made one already.</summary>
    public void PublicBefore()
    {
        if (MayChoose)
            _waiting.Replace(Ask());
    }

    /// <summary>What was won can be staked again, once it has been seen; or only be taken.</summary>
    public void NextRound()
    {
        (CanDouble ? CanDoubleEvent : CanNotDoubleEvent).Raise();
        if (CanDouble)
            _waiting.Replace(Wait.Seconds(1.2).Then(() => CheckBetScoreZero(0)));
    }

    /// <summary>Nothing lies on the table any more.</summary>
    public void CheckBetScoreZero(double value)
    {
        if (value == 0)
            OnNext.Raise();
    }

    public void SetScoreTotalScore()
    {
        if (CanDouble)
            _SetScoreTotalScore.Raise(Game.Win);
    }

    /// <summary>Points that nobody can take step back.</summary>
    public void ButtonAlphaZero()
    {
        foreach (var point in BetPoint)
            point.Style = point.Style with { UnusableColor = new ButtonStyle().UnusableColor };
    }

    /// <param name="type">What the server remembers, the oldest first.</param>
    public void SetServerHistoryInformation(int[] type)
    {
        foreach (var (place, points) in type.Reverse().Take(Remembered).Index())
            if ((uint)points < Points.Length)
                HistoryRecordState[place] = points + New;
    }

    /// <summary>What has come before is not new any more.</summary>
    public void HistoryRecordStateOld()
    {
        foreach (ref var state in HistoryRecordState.AsSpan())
            state = state >= New ? state - Points.Length : state;
    }

    /// <summary>Makes room for the next at the top.</summary>
    public void HistoryRecordStateSort() => Array.Copy(HistoryRecordState, 0, HistoryRecordState, 1, Remembered - 1);

    public void HistoryRecordStateSet() => History.Show(HistoryRecordState.Take(HistoryRecordCount));

    void Offer()
    {
        Clear();
        Tell(Game.Outcome, mayChoose: true);
    }

    /// <summary>Nothing lies on the table, and the figures come to it; then the cook asks.</summary>
    void Clear()
    {
        ShowStake(false);
        ShowDiceResult(-1);
        StartAnimation();
    }

    IEnumerator<Wait> Throw(int type)
    {
        Word.Text = Wording.Of("brisvane.pair");
        Man[0].Act(BrisvaneState.Disclose);
        RandomSounds(1);
        for (var turn = 0; turn < 11; turn++)
        {
            foreach (var lump in DiceImage)
            {
                lump.Sprite = DiceResultImage(World.Chance.Range(0, 6));
                Run(Motions.Shake(9).Over(lump.Owner, 0.09 + turn * 0.008));
            }

            yield return Wait.Seconds(0.07 + turn * 0.012);
        }

        foreach (var (lump, face) in DiceImage.Zip(Game.CurrentDice))
        {
            lump.Sprite = DiceResultImage(face);
            Run(Motions.Pop(0.7f).Over(lump.Owner, 0.3));
        }

        IsApiFinish = false;
        ResultAudios();
        ShowDiceResult(type);
        yield return Wait.Seconds(1);
        Game.Settle();
        HistoryRecordStateOld();
        HistoryRecordStateSort();
        HistoryRecordState[0] = type + New;
        History.Get<StateMachine>()!.Trigger(BrisvaneState.Enqueue);
        var win = Game.Win;
        Man[0].Act(win <= 0 ? BrisvaneState.Lose : World.Chance.Pick([BrisvaneState.Win1, BrisvaneState.Win2]));
        foreach (var man in Man[1..])
            man.Act(win > 0 ? BrisvaneState.Win : BrisvaneState.Lose);
        if (win > 0)
            _SetScoreToWin.Raise(win);
        else
            Amount.Text = "0";
        Tell(Game.Outcome, mayChoose: false);
        if (win > 0)
        {
            EffectPool.Instance.GetEffect(Effects.CoinBurst, BetPoint[type].Owner, Dialog.Panel).Play();
            Stake.Text = $"×{Multishow(type)}";
            yield return Wait.For(Motions.Pop(0.4f).Over(Stake.Owner, 0.4));
        }
        else
            yield return Wait.Seconds(2);

        if (win <= 0)
            Fade.Play();
        _SetTotalWin.Raise(win, _GambleInitBet);
        _GambleInitBet = win;
        if (win > 0)
            NextRound();
    }

    void Tell(string word, bool mayChoose)
    {
        Word.Text = word;
        Collect.Owner.Active = Collect.Usable = Game.Win > 0;
        Allow(mayChoose);
    }

    void Allow(bool mayChoose)
    {
        foreach (var point in BetPoint)
            point.Usable = mayChoose;
    }

    /// <summary>How many times the stake comes back.</summary>
    int Multishow(int type) =>
        type == Seven ? 6
        : Game.CurrentDice[0] == Game.CurrentDice[1] ? 4
        : 2;

    /// <param name="type">-1 clears the table.</param>
    void ShowDiceResult(int type)
    {
        ButtonAlphaZero();
        foreach (var (place, (lumps, pair)) in DiceResult.Index())
        {
            lumps.Active = place == type;
            pair?.Active = place == type && Multishow(type) == 4;
            if (place != type)
                continue;
            // The points that have come shine on among the others.
            BetPoint[place].Style = BetPoint[place].Style with { UnusableColor = BetPoint[place].Style.Color };
            foreach (var (lump, face) in lumps.Children.Zip(Game.CurrentDice))
                lump.Get<Image>()!.Sprite = DiceResultImage(face);
            Run(Motions.Pop(0.3f).Over(pair is { Active: true } ? pair : lumps, 0.35));
        }
    }

    void ShowStake(bool isStaked) => GoldImage.Active = Stake.Owner.Parent!.Active = isStaked;

    /// <summary>The points call for a choice in turn, and now and then somebody knocks on a pot.</summary>
    IEnumerator<Wait> Ask()
    {
        for (var turn = 1; ; turn++)
        {
            yield return Wait.Seconds(0.5);
            Run(Motions.Pulse(0.06f).Over(BetPoint[turn % BetPoint.Length].Owner, 0.5));
            if (turn % 10 == 0)
                WaitNoisy();
        }
    }

    /// <summary>Somebody knocks on a pot.</summary>
    public void WaitNoisy() => RandomSounds(4, BrisvaneSounds.Pots);

    /// <summary>Nobody calls for a choice any more.</summary>
    public void CancelInvokeWaitNoisy() => _waiting.Stop();

    public void ResultAudios() => AudioSource.PlayOnce(Sounds.Own[$"points {Game.CurrentDice.Sum()}"]);

    /// <param name="Mode">
    /// 0 greets, 1 goes with the throw, 2 is a question of the cook's, 3 and 5 are cheers, 4 is a knock on a pot, 6 a loss.
    /// </param>
    /// <param name="Long">Among so many one is chosen.</param>
    public void RandomSounds(int Mode, int Long = 1)
    {
        var chosen = World.Chance.Range(0, Math.Max(1, Long));
        var name = Mode switch
        {
            0 => "match",
            1 => "throw",
            2 => $"question {chosen}",
            3 or 5 => $"cheer {chosen}",
            4 => $"pot {chosen}",
            6 => "exit",
            _ => "",
        };
        if (Sounds.Own.TryGetValue(name, out var clip))
            AudioSource.PlayOnce(clip);
        if (Mode == 2)
            Run(Murmur(chosen));
    }

    /// <summary>The kitchen murmurs about what the cook has said.</summary>
    IEnumerator<Wait> Murmur(int question)
    {
        double[] after = [2.1, 2.9, 1.7, 2, 2.1];
        yield return Wait.Seconds(after[question]);
        if (_waiting.IsRunning)
            WaitNoisy();
    }

    /// <summary>Between its acts each figure waits now in this way, now in that.</summary>
    static SceneObject Figure<TState>(SceneObject panel, SlotTheme theme, char letter, float x, float y, float size)
        where TState : BrisvaneState, new()
    {
        var item = panel.Child("Figure").At(x, y, SlotTheme.Cell.X * size, SlotTheme.Cell.Y * size);
        item.Child("Body").Fill().Draw(theme.Symbol(letter));
        var controller = new Controller().State(
            Character.Rest,
            new Clip(2.2f, loops: true).Move("Body", Motions.Slide(0, 0, 0, 4, Eases.Hump))
        );
        Act(BrisvaneState.Wait1, BrisvaneState.ManWait1, Breath(Motions.Swing(5)), from: Character.Rest);
        Act(BrisvaneState.Wait2, BrisvaneState.ManWait2, Breath(Motions.Pulse(0.06f)), from: Character.Rest);
        // The cook hears from his own states that he may wait again; the others just do.
        var (isCook, then) = typeof(TState) == typeof(ManAState) ? (true, Character.Rest) : (false, BrisvaneState.ManWait1);
        Act(BrisvaneState.Start, BrisvaneState.ManStart, new Clip(1.2f).Move("Body", Motions.Bounce(40), length: 0.6f), then);
        Act(BrisvaneState.Win, BrisvaneState.ManWin, isCook ? new Clip(0.6f).Move("Body", Motions.Swing(12)) : Cheer(1.6f), then);
        Act(
            BrisvaneState.Lose,
            isCook ? BrisvaneState.ManALose : BrisvaneState.ManLose,
            new Clip(1.8f).Move("Body", Motions.Slide(0, 0, 0, -14, Eases.Hump)).Move("Body", Motions.Swing(-7))
        );
        if (isCook)
        {
            Act(
                BrisvaneState.Disclose,
                BrisvaneState.ManADisclose,
                new Clip(1.2f).Move("Body", Motions.Shake(14)).Move("Body", Motions.Pulse(0.12f))
            );
            Act(BrisvaneState.Win1, BrisvaneState.ManAWin1, Cheer(1), BrisvaneState.ManWin);
            Act(
                BrisvaneState.Win2,
                BrisvaneState.ManAWin2,
                new Clip(1).Move("Body", Motions.Slide(0, 0, 0, 56, Eases.Hump)).Move("Body", Motions.Pulse(0.2f)),
                BrisvaneState.ManWin
            );
        }

        item.Add(new Character { Machine = item.Add(new StateMachine { Controller = controller }) });
        return item;

        void Act(string told, string state, Clip clip, string then = Character.Rest, string? from = null) =>
            controller.State(state, clip, static () => new TState()).On(told, to: state, from).AtEnd(state, then);

        static Clip Cheer(float length) =>
            new Clip(length)
                .Move("Body", Motions.Slide(0, 0, 0, 34, Eases.Hump), 0, 0.5f)
                .Move("Body", Motions.Slide(0, 0, 0, 34, Eases.Hump), 0.5f, 0.5f)
                .Move("Body", Motions.Swing(12), 0.2f);

        static Clip Breath(Motion motion) =>
            new Clip(2.6f).Move("Body", motion, length: 0.9f).Move("Body", Motions.Slide(0, 0, 0, 4, Eases.Hump), 0.9f);
    }

    /// <summary>What has come before hangs at the side; it drops in from above.</summary>
    static SceneObject Strip(SceneObject panel)
    {
        var strip = panel.Child("History").At(-452, 28, 30, 400);
        strip.Add(
            new StateMachine
            {
                Controller = new Controller()
                    .State(Character.Rest)
                    .State(BrisvaneState.HRREnqueue, new Clip(0.35f).Move(Motions.Slide(0, 18, 0, 0, Eases.Out)), static () =>
                        new HRRQueue()
                    )
                    .On(BrisvaneState.Enqueue, to: BrisvaneState.HRREnqueue)
                    .AtEnd(BrisvaneState.HRREnqueue, Character.Rest),
            }
        );
        return strip;
    }

    static Button Plate(SceneObject panel, int type)
    {
        var item = panel.Child(Points[type]).At((type - 1) * 250, -80, 214, 114);
        item.Draw(Look.Get($"Brisvane points {type}", () => new Sprite(214, 114, canvas =>
                {
                    var color = Palette.Of(Colors[type]);
                    canvas.Glow(SKRect.Create(4, 8, 206, 106), 52, SKColors.Black.WithAlpha(140), 6);
                    canvas.FillDown(SKRect.Create(0, 0, 214, 108), 54, SKColors.White, Palette.Of(0xC8D4E0));
                    canvas.FillDown(SKRect.Create(14, 8, 186, 90), 45, color.Lighter(0.3f), color, color.Darker(0.6f));
                    canvas.LargeText(Points[type], 84, 69, 44, BrisvaneSymbols.Ink, SKColors.White, Palette.Of(0xFFF0C8));
                    canvas.LargeText(Times[type], 164, 67, 30, BrisvaneSymbols.Ink, Palette.PaleGold, Palette.Gold);
                }) { Margin = 12 }));
        return item.Add(new Button());
    }

    /// <summary>Hangs on the plate that the player has chosen.</summary>
    static Label Tag(SceneObject panel)
    {
        var tag = panel.Child("Stake").At(0, 0, 132, 36);
        tag.Draw(Look.Get("Brisvane stake", static () => new Sprite(132, 36, static canvas =>
                {
                    canvas.FillDown(SKRect.Create(132, 36), 18, Palette.Of(0xFFF0A0), Palette.Of(0xC88A1E));
                    canvas.FillDown(SKRect.Create(3, 3, 126, 30), 15, Palette.Of(0x7A2A12), Palette.Of(0x4A1408));
                })));
        tag.Active = false;
        return tag.Child("Amount").Fill().Write("", Styles.Golden.Sized(24));
    }

    /// <summary>Lies at the foot of a plate; the mark of a pair covers what the points pay otherwise.</summary>
    static (SceneObject Lumps, SceneObject? Pair) ResultOf(SceneObject panel, Vector2 plate, int type)
    {
        var lumps = panel.Child("Result").At(plate.X, plate.Y - 50, 84, 38);
        foreach (var x in (float[])[-20, 20])
            lumps.Child("Lump").At(x, 0, 36, 36).Draw(DiceResultImage(0));
        lumps.Active = false;
        if (type == Seven)
            return (lumps, null);
        var pair = panel.Child("Pair").At(plate.X + 60, plate.Y + 8, 74, 74);
        pair.Draw(Look.Get("Brisvane pair", static () => new Sprite(74, 74, static canvas =>
                {
                    canvas.Star(37, 37, 12, 37, 29, Palette.Of(0xFFF0A0));
                    canvas.Star(37, 37, 12, 33, 26, Palette.Of(0xE8301E));
                    canvas.LargeText("×4", 37, 48, 32, BrisvaneSymbols.Ink, SKColors.White, Palette.PaleGold);
                })));
        pair.Active = false;
        return (lumps, pair);
    }

    static Sprite Shadow =>
        Look.Get("Brisvane dark", static () =>
            new Sprite(968, 500, static canvas => canvas.Fill(SKRect.Create(968, 500), 22, SKColors.Black))
        );

    /// <summary>What has just come has a golden edge.</summary>
    static Sprite HistoryRecordSprite(int state) => Look.Get($"Brisvane past {state}", () => new Sprite(30, 30, canvas =>
            {
                if (state >= New)
                    canvas.Ball(15, 15, 15, Palette.PaleGold);
                canvas.Ball(15, 15, state >= New ? 11 : 14, Palette.Of(Colors[(state - 1) % Points.Length]));
            }));

    static Sprite Board => Look.Get("Brisvane board", static () => new Sprite(968, 500, static canvas =>
            {
                canvas.FillDown(SKRect.Create(968, 500), 22, Palette.Of(0xB8703A), Palette.Of(0x7A3E1C), Palette.Of(0x4A2010));
                for (var y = 24; y < 500; y += 34)
                    canvas.Stroke($"M10 {y} q240 -9 480 2 t468 -3", Palette.Of(0x3A180A).WithAlpha(90), 2);
                canvas.Line(SKRect.Create(5, 5, 958, 490), 18, Palette.Of(0xFFD8A0).WithAlpha(120), 3);
            }));

    /// <summary>A lump of sugar with its points.</summary>
    static Sprite DiceResultImage(int face) => Look.Get($"Brisvane lump {face}", () => new Sprite(92, 92, canvas =>
            {
                canvas.Glow(SKRect.Create(4, 10, 84, 82), 14, SKColors.Black.WithAlpha(150), 5);
                canvas.FillDown(SKRect.Create(2, 2, 88, 86), 15, SKColors.White, Palette.Of(0xF4EEE4), Palette.Of(0xC8BCA8));
                (int X, int Y)[] all = [(0, 0), (-1, -1), (1, 1), (1, -1), (-1, 1), (-1, 0), (1, 0)];
                var points = face switch
                {
                    0 => [all[0]],
                    1 => all[1..3],
                    2 => all[..3],
                    3 => all[1..5],
                    4 => all[..5],
                    _ => all[1..7],
                };
                foreach (var (x, y) in points)
                    canvas.Ball(46 + x * 24, 45 + y * 24, 8.5f, Palette.Of(0x8A2A1A));
            }) { Margin = 8 });
}
