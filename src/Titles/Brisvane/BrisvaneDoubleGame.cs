using SkiaSharp;

namespace SlotModule;

/// <summary>
/// Double or nothing with two lumps of sugar: few points, seven, or many. The cook throws, the waitress and the apprentice look on.
/// </summary>
public sealed class BrisvaneDoubleGame : Component
{
    const string Start = "Start",
        Disclose = "Disclose",
        Win = "Win",
        Lose = "Lose",
        Wait1 = "Wait1",
        Wait2 = "Wait2";

    /// <summary>How many outcomes are remembered.</summary>
    const int HistoryRecordCount = 10;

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

    public required Image[] DiceImage { get; init; }

    public required Label Amount { get; init; }

    public required Label Word { get; init; }

    public required Button Collect { get; init; }

    public required HistoryRows<int> History { get; init; }

    public required AudioSource AudioSource { get; init; }

    public required SlotSounds Sounds { get; init; }

    readonly RoutineSlot _show,
        _waiting;

    public BrisvaneDoubleGame() => (_show, _waiting) = (new RoutineSlot(this), new RoutineSlot(this));

    public static Dialog Build(SlotParts parts, DoubleGame game)
    {
        var dialog = Dialog.Build(parts.Scene, "double.title", 1000, 590);
        var panel = dialog.Panel;
        panel.Child("Board").Fill(16, 16, 16, 74).Draw(Board);
        SceneObject gold = panel.Child("Chosen").At(0, -80, 232, 132),
            dice = panel.Child("Dice").At(0, 44, 240, 110);
        gold.Draw(Look.WinFrame);
        var show = panel.Add(
            new BrisvaneDoubleGame
            {
                Game = game,
                Dialog = dialog,
                GoldImage = gold,
                Sounds = parts.Theme.Sounds,
                AudioSource = panel.Child("Voice").Add(new AudioSource { Group = HouseSounds.SoundGroup }),
                Man =
                [
                    Figure(panel, parts.Theme, 'D', -210, 88, 1.15f),
                    Figure(panel, parts.Theme, 'H', 206, 88, 1.05f),
                    Figure(panel, parts.Theme, BrisvaneSymbols.Apprentice, 366, 74, 0.86f),
                ],
                DiceImage = [.. new[] { -56f, 56f }.Select(x => dice.Child("Lump").At(x, 0, 92, 92).Draw(DiceResultImage(5)))],
                BetPoint = [.. Points.Select((_, type) => Plate(panel, type))],
                Amount = panel.Child("Amount").At(0, 148, 264, 54).Write("", Styles.Golden.Sized(42)),
                Word = panel.Child("Word").At(0, -166, 700, 34).Write("", Styles.Text.Sized(21)),
                Collect = panel.Button("double.collect", Tone.Green, 0, -218, 240, 58),
                History = panel
                    .Child("History")
                    .Add(
                        new HistoryRows<int>
                        {
                            Rows =
                            [
                                .. Enumerable
                                    .Range(0, HistoryRecordCount)
                                    .Select(place => panel.Child("Past").At(-452, 190 - place * 36, 30, 30)),
                            ],
                            Write = static (item, type) => (item.Get<Image>() ?? item.Add(new Image())).Sprite = HistoryRecordSprite(type),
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
        game.OnDrawn.To(show, static (s, type) => s._show.Replace(s.Throw(type)));
        return dialog;
    }

    protected override void Shown()
    {
        HistoryRecordStateSet();
        foreach (var man in Man)
            man.Act(Start);
        Tell(Game.Win, Refusals.Text("brisvane.dice"), mayChoose: true);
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
        _waiting.Stop();
        Collect.Usable = false;
        foreach (var point in BetPoint)
            point.Usable = false;
        GoldImage.AnchoredPosition = BetPoint[Select].Owner.AnchoredPosition;
        GoldImage.Active = true;
        Game.Play(Select);
    }

    public void GetScoreStop() => Dialog.Close();

    /// <summary>The player may choose.</summary>
    public void PublicBefore()
    {
        GoldImage.Active = false;
        _waiting.Replace(WaitNoisy());
    }

    public void HistoryRecordStateSet() => History.Show(Game.Past);

    IEnumerator<Wait> Throw(int type)
    {
        Word.Text = Refusals.Text("brisvane.pair");
        Man[0].Act(Disclose);
        AudioSource.PlayOnce(Sounds.Own["throw"]);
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

        AudioSource.PlayOnce(Sounds.Own[$"points {Game.CurrentDice.Sum()}"]);
        yield return Wait.Seconds(0.6);
        Game.Settle();
        HistoryRecordStateSet();
        var win = Game.Win;
        foreach (var man in Man)
            man.Act(win > 0 ? Win : Lose);
        AudioSource.PlayOnce(win > 0 ? Sounds.LargeWin : Sounds.Own["exit"]);
        if (win > 0)
            EffectPool.Instance.GetEffect(Effects.CoinBurst, BetPoint[type].Owner, Dialog.Panel).Play();
        Tell(win, Game.Outcome, Game.CanDouble);
        if (win > 0)
            yield break;
        yield return Wait.Seconds(1.9);
        Dialog.Close();
    }

    void Tell(double win, string word, bool mayChoose)
    {
        Amount.Text = $"{win:N0}";
        Word.Text = word;
        Collect.Owner.Active = Collect.Usable = win > 0;
        foreach (var point in BetPoint)
            point.Usable = mayChoose;
        if (mayChoose)
            PublicBefore();
    }

    /// <summary>The points call for a choice in turn, and now and then somebody knocks on a pot.</summary>
    IEnumerator<Wait> WaitNoisy()
    {
        for (var turn = 1; ; turn++)
        {
            yield return Wait.Seconds(0.5);
            Run(Motions.Pulse(0.06f).Over(BetPoint[turn % BetPoint.Length].Owner, 0.5));
            if (turn % 10 == 0)
                RandomSounds();
        }
    }

    void RandomSounds() => AudioSource.PlayOnce(Sounds.Own[$"pot {World.Chance.Range(0, BrisvaneSounds.Pots)}"]);

    /// <summary>Between its acts each figure waits now in this way, now in that.</summary>
    static Character Figure(SceneObject panel, SlotTheme theme, char letter, float x, float y, float size)
    {
        var item = panel.Child("Figure").At(x, y, SlotTheme.Cell.X * size, SlotTheme.Cell.Y * size);
        item.Child("Body").Fill().Draw(theme.Symbol(letter));
        var figure = Character.Build(
            item,
            new Clip(2.2f, loops: true).Move("Body", Motions.Slide(0, 0, 0, 4, Eases.Hump)),
            (Start, new Clip(0.6f).Move("Body", Motions.Bounce(40))),
            (Disclose, new Clip(1.2f).Move("Body", Motions.Shake(14)).Move("Body", Motions.Pulse(0.12f))),
            (
                Win,
                new Clip(1.6f)
                    .Move("Body", Motions.Slide(0, 0, 0, 34, Eases.Hump), 0, 0.5f)
                    .Move("Body", Motions.Slide(0, 0, 0, 34, Eases.Hump), 0.5f, 0.5f)
                    .Move("Body", Motions.Swing(12), 0.2f)
            ),
            (Lose, new Clip(1.8f).Move("Body", Motions.Slide(0, 0, 0, -14, Eases.Hump)).Move("Body", Motions.Swing(-7))),
            (Wait1, new Clip(0.9f).Move("Body", Motions.Swing(5))),
            (Wait2, new Clip(0.8f).Move("Body", Motions.Pulse(0.06f)))
        );
        (figure.Idles, figure.IdleEvery) = ([Wait1, Wait2], 2.5f);
        return figure;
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

    static Sprite HistoryRecordSprite(int type) =>
        Look.Get($"Brisvane past {type}", () => new Sprite(30, 30, canvas => canvas.Ball(15, 15, 14, Palette.Of(Colors[type]))));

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
