/*
 * Wires the title together out of players that meet through events. Build registers the effects by
 * name, makes the falling machine, the player that counts wins in a row and the displays, and then
 * joins their events. Server responses reach the counting player from the window, line and scatter
 * players, and its own events drive ladder, lamps, outlines and music. Helpers such as Ladder and
 * History create scene objects and return the components that Build connects, so their order
 * matters where one step looks up what another has made.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the bee meadow has: wins in a row that climb a ladder of honeycomb, and flowers that are gathered from
/// spin to spin.
/// </summary>
public sealed class YelvarnTitle : SlotTitle
{
    /// <summary>
    /// Names under which AddEffects registers the effects and by which they are asked for. Flight
    /// is only a beginning: the kind of flower follows it, as in "YelvarnFlight 0", and both places
    /// must build the name alike. The constant Burst does not hide the type Burst, since after new
    /// and between angle brackets only types are looked up.
    /// </summary>
    const string Burst = "YelvarnBurst",
        Pick = "YelvarnPick",
        Flight = "YelvarnFlight",
        Swarm = "YelvarnSwarm";

    /// <summary>
    /// Names of the two music loops, of which one plays at a time. Rising is also the key of the
    /// clip among the theme's own sounds.
    /// </summary>
    const string Usual = "Music",
        Rising = "rising";

    /// <summary>The last wins, beside the reels.</summary>
    const int Rows = 8;

    /// <summary>
    /// Middle of the panels on either side of the reels: ladder and baskets lie around Left, the
    /// list of last wins around Right.
    /// </summary>
    const float Left = -420,
        Right = 405;

    /// <summary>What a kind of flower leaves behind it on its way.</summary>
    static readonly SKColor[] Petals = [Palette.Of(0x8AE06A), Palette.Of(0xFF5A3A), Palette.Of(0x6A9AFF)];

    /// <summary>The colour of honey, level by level.</summary>
    static readonly SKColor[] Honeys = [Palette.Of(0xFFE9A0), Palette.Of(0xFFC83A), Palette.Of(0xFF9A1E), Palette.Of(0xFF5A2A)];

    /// <summary>
    /// Lets the list of wins drop as one piece. The trigger leads to Fall from Fall as well, so a
    /// win that comes within the 0.3 seconds starts the movement again.
    /// </summary>
    static readonly Controller Board = new Controller()
        .Parameter("Boost", 1)
        .State("Rest", new Clip(0))
        .State("Fall", new Clip(0.3f).Move(Motions.Bounce(22)), speed: "Boost")
        .On("Fall", to: "Fall")
        .AtEnd(from: "Fall", to: "Rest");

    /// <summary>
    /// A changed copy; the shared Sparks style stays as it is.
    /// </summary>
    static readonly BurstStyle Pollen = BurstStyles.Sparks with
    {
        Sprite = Look.Light,
        Colors = [Palette.Of(0xFFE07A), Palette.Of(0xFFC02A), SKColors.White],
        Size = 22,
        Life = 0.6f,
        Speed = 220,
        Gravity = -200,
        StaysBehind = true,
    };

    /// <summary>
    /// SmallBee is a property that reads no static field of this class, so it can be used here
    /// while the fields are still being initialised.
    /// </summary>
    static readonly BurstStyle Bees = new()
    {
        Sprite = SmallBee,
        Size = 46,
        Life = 2.6f,
        Speed = 520,
        Spread = 180,
        Gravity = 0,
        Drag = 0.2f,
        Spin = 0.15f,
    };

    /// <summary>
    /// Moves the child named Bee, not the object that carries the machine. The three swings take
    /// 0.7, 0.7 and 0.8 seconds and so fill the 2.2 of the crossing. Rest holds the bee at zero
    /// opacity, which hides it before the first flight and after each one.
    /// </summary>
    static readonly Controller Flying = new Controller()
        .Parameter("Boost", 1)
        .State("Rest", new Clip(0).Move("Bee", Motions.Fade(0, 0)))
        .State(
            "Fly",
            new Clip(2.2f)
                .Move("Bee", Motions.Cross(-1080, -60, 1080, 80))
                .Move("Bee", Motions.Swing(14), 0, 0.7f)
                .Move("Bee", Motions.Swing(14), 0.7f, 0.7f)
                .Move("Bee", Motions.Swing(14), 1.4f, 0.8f),
            speed: "Boost"
        )
        .AtEnd(from: "Fly", to: "Rest");

    /// <summary>
    /// Pop is started by name and falls back to Rest, which sets the scale to 1 again.
    /// </summary>
    static readonly Controller Popping = new Controller()
        .State("Rest", new Clip(0).Move(Motions.Scale(1, 1)))
        .State("Pop", new Clip(0.4f).Move(Motions.Pulse(0.3f)))
        .AtEnd(from: "Pop", to: "Rest");

    public override SlotSheet Sheet => YelvarnSheet.Sheet;

    protected override SlotTheme MakeTheme() => new YelvarnTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(YelvarnMeadow.Picture(false), width, height, 0.04f);
        canvas.ToFigure(width, height);
        for (var i = 0; i < 12; i++)
        {
            // Saved and restored for each petal, so that the turns do not add up: the third one
            // stands at 60 degrees and not at 0 + 30 + 60. Twelve steps of 30 close the circle.
            canvas.Save();
            canvas.Translate(0, 44);
            canvas.RotateDegrees(i * 30);
            canvas.Shape(
                "M0 -18 C-26 -50 -22 -104 0 -116 C22 -104 26 -50 0 -18 Z",
                Palette.Of(0xFFF08A),
                Palette.Of(0xFFC01E),
                Palette.Of(0xE88A0A)
            );
            canvas.Restore();
        }

        // Drawn after the petals, to cover their inner ends, which begin 18 away from the middle.
        canvas.Ball(0, 44, 40, Palette.Of(0x8A4A12));
        canvas.Thing(0, -18, 1.12f, -6, YelvarnSymbols.Bark, YelvarnSymbols.Bee);
    }

    public override void Build(SlotParts parts)
    {
        // Components that only work or make sound are added to item; what must be seen over the
        // reels goes below above.
        var (item, above, own) = (parts.Scene.Child("Meadow"), parts.Window.Show.EffectRoot, parts.Theme.Sounds.Own);
        // Comes first, because the players made below are given these effects by name only.
        AddEffects(parts.EffectPool);
        var fall = item.Add(
            new YelvarnSameMachine
            {
                EffectName = Burst,
                _EffectRoot = above,
                _ReelStopEventManager = parts.Hints,
                colFallingDuration = 0.06f,
                SymbolFallingDuration = 0.3f,
                _IsAllFallingEffectPlayAudio = true,
            }
        );
        fall.Join(parts);
        // The two autoplay events set the same speed, so whichever came last holds: Fastest in the
        // quickest mode, 1 in the usual one.
        fall._OnExtremelyAutoSpin.To(fall, static f => f.FallSpeed = YelvarnSameMachine.Fastest);
        fall._OnDefaultAutoSpin.To(fall, static f => f.FallSpeed = 1);
        parts.Machine.SlotModuleOnSpin.To(fall, static (f, _) => f.StartAutoSpin());
        // Needed before the next player is made, which takes both the rows and the machine that
        // lets them drop.
        var (history, board) = History(parts);
        // Symbols are numbered from 1 and this array is indexed from 0, hence ranks[number - 1]
        // wherever a scatter's number is at hand.
        var ranks = RandEngineProxy.ServerSymbolRank(parts.Sheet);
        // The initializer also builds the ladder and the baskets, so their scene objects exist
        // once this statement is done. The limit follows from Rows and is 7 for eight rows. Each
        // collect result uses the same rank as the TargetRank of its basket, and the index of the
        // scatter ties it to its flight effect.
        var combo = item.Add(
            new YelvarnComboPlayer
            {
                History = history,
                _comboLimit = Rows - 1,
                _levelOrder = YelvarnSheet.WinsPerLevel,
                _multiArray = YelvarnSheet.Multipliers,
                _DelayTime = 0.16f,
                _Speed = 2.5f,
                _ComboAni = board,
                _levelItems = Ladder(parts),
                _collectItems = Baskets(parts),
                _collectResultInfo =
                [
                    .. parts.Sheet.Scatters.Select(
                        (number, kind) =>
                            new YelvarnComboPlayer.YelvarnCollectResult(
                                ranks[number - 1],
                                YelvarnSheet.Baskets[kind].Flowers,
                                $"{Flight} {kind}"
                            )
                    ),
                ],
                _scatterClearEffectName = Pick,
                _effectRoot = above,
            }
        );
        parts.Machine._OnAsked.To(combo, static c =>
        {
            // Init goes first and the count is set to 0 after it, so a row of wins does not run on
            // into the next spin that is asked for.
            c.Init();
            c.Combo = 0;
        });
        // Must stay below the making of combo: the Ladder object is created in that initializer,
        // and the lookup here takes for granted that it is found.
        TellRow(parts.Scene.FindObject("Ladder")!, combo);
        // The step can end by stopping or by being passed over, and the wins must be counted in
        // either case. The cast gives the list a type, without which foreach cannot walk a
        // collection expression.
        foreach (
            var lies in (SlotModule_SlotsResponseEvent[])
                [parts.Chain.Get<WindowChangePlayer>()._OnStop, parts.Chain.Get<WindowChangePlayer>()._OnPass]
        )
            lies.To(combo, static (c, response) => c.Play(response));
        parts.Reconnect.LastRollEvent.To(combo.ReconnectInitial);
        // In free games the flowers come from the record of the last roll, read by Gathered;
        // otherwise they are kept for each bet and filled in again when the bet is told.
        if (parts.IsFreeGame)
            parts.Reconnect.LastRollEvent.To(combo, static (c, lastRoll) => c.Fill(Gathered(lastRoll.Map("symbolRecord"))));
        else
        {
            // Each bet fills baskets of its own.
            var meadows = item.Add(new KeptPerBet());
            meadows.Join(parts);
            meadows.OnBet.To(combo, static (c, meadow) => c.Fill(meadow.List<int>("gathered")));
        }

        // Bound to the start of the fall.
        fall._OnStart.To(combo.PlayScatterClearEffect);
        var (lines, flowers, outlines) = (
            parts.Chain.Get<LinePayResultsPlayer>(),
            parts.Chain.Get<ScatterPayResultsPlayer>(),
            Outlines(parts)
        );
        lines._OnStart.To(combo, static (c, response) => c.PayResult(response));
        // As with the window, both ways of ending are heard. Each feature result is paid by its
        // own ranks, and a response without any does nothing.
        foreach (var seen in (SlotModule_SlotsResponseEvent[])[flowers._OnPass, flowers._OnStop])
            seen.To(combo, static (c, response) =>
            {
                foreach (var feature in response.FeatureGameResult)
                    c.PayFeatureResult(feature.LineSymbolRanks);
            });
        // The lamps lie in one flat list, reel after reel and from the top row down: with three
        // rows on each reel, the top lamp of the second reel has index 3. There is one bee for
        // each reel, in the same order.
        var lights = item.Add(
            new YelvarnUIController
            {
                _UIInfos = [new(0, 2, 5, 1), new(2, 4, 18, 1.3f), new(4, -1, 40, 1.7f)],
                _Line = [.. parts.Machine.SlotModule_Reels.SelectMany(Lamps)],
                _OnFireAni = [.. parts.Machine.SlotModule_Reels.Select(reel => BeeOf(above, reel))],
            }
        );
        // Event and bee are paired by index, so there may be no more fire events than reels.
        foreach (var (reel, fire) in lights._OnFire.Index())
            fire.To(lights._OnFireAni[reel], SetOut);
        // One announcement of paid cells goes to two displays, the outline around them and the
        // lamps behind them.
        combo._OnPayLine.To(outlines, static (o, cells) => o.PayLine(cells));
        combo._OnPayLine.To(lights, static (l, cells) => l.PayLine(cells));
        // Outlines and lamps go out together, either when the lines have been shown or when the
        // winning symbols have been removed. Leaving out one of the two would let marks stand over
        // cells that no longer won.
        foreach (var over in (SlotModule_SlotsResponseEvent[])[lines._OnStop, fall._OnEliminateStop])
        {
            over.To(outlines, static (o, _) => o.StopPayLine());
            over.To(lights, static (l, _) => l.CloseAllLine());
        }

        // A new beginning also clears what is still lit, in case neither of the two endings above
        // has been reached. The lamps are closed by way of the event that lights raises for
        // itself.
        combo._OnInit.To(outlines, static o => o.StopPayLine());
        combo._OnInit.To(lights, static l => l.Init());
        lights._OnInit.To(lights, static l => l.CloseAllLine());

        var place = above.Child("Sum").At(0, 150);
        place.LocalScale = new Vector3(1.7f);
        var sum = item.Add(new YelvarnScorePlayer { _Transform = place, EffectName = Effects.PopText });
        // A sum is shown only if there is something to add: one line result leaves IsPlay false,
        // two set it to true. It has to be set before the prize is told.
        lines._OnStart.To(sum, static (s, response) => s.IsPlay = response.LinePayResults.Length > 1);
        lines._OnPlayerPrize.To(sum, static (s, prize) => s.Play(prize));
        parts.Machine._OnAsked.To(sum, static s => s.StopEffect());
        // It belongs to what has won, not to what falls in.
        fall._OnStart.To(sum, static (s, _) => s.StopEffect());

        var all = item.Add(new YelvarnAllMatchPlayer { HasOwnSound = true });
        // The place in the chain matters: the win for a cleared window follows the payment of the
        // lines.
        parts.Chain.After<LinePayResultsPlayer>(all);
        fall._OnAllComboWin.To(above, static (root, _) => EffectPool.Instance.GetEffect(Swarm, root, root).Play());
        fall._OnAllComboWin.To(parts.HighScore, static (effect, win) => effect.Play(win, new BigWinEvent("yelvarn.all", 0, 2.4f, Rank: 2)));
        // The falling machine is told when the big win display has ended. The event is not
        // filtered, so this happens after whatever win was displayed.
        parts.HighScore.OnEnd.To(fall, static f => f.AllComboStopEffect());

        combo._OnCombo.To(lights, static (l, wins) => l.Combo = wins);
        fall._OnFallDown.To(lights, static (l, reel) => l.Play(reel));

        // One source serves the flowers, the falling symbols, the swarm and the buzzing of
        // LetMusicRise, so its group sets them all at once.
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        combo._OnScatterCollect.To(source, s => s.PlayOnce(own["flower"]));
        combo._OnWin.To(source, (s, _) => s.PlayOnce(own["fall"], 0.6f));
        fall._OnStart.To(source, (s, _) => s.PlayOnce(own["burst"]));
        fall._OnFallDown.To(source, (s, _) => s.PlayOnce(own["fall"]));
        fall._OnAllComboStart.To(source, s => s.PlayOnce(own["swarm"]));
        LetMusicRise(parts, item, combo, source);
        if (DeveloperTools.AreOn)
            AddTests(parts, outlines);
    }

    /// <summary>From the second win in a row on the bees are heard, and from the fourth the band plays what it plays when all of them fly.</summary>
    static void LetMusicRise(SlotParts parts, SceneObject item, YelvarnComboPlayer combo, AudioSource source)
    {
        var (audio, own) = (parts.Audio, parts.Theme.Sounds.Own);
        // One event for each step of the rise; steps are numbered from 0 here and from 1 in the
        // names of the sounds.
        SceneEvent[] rises = [new(), new(), new()];
        // Maps the wins from 2 to 41 to a step by Math.Min(wins / 2, 3) - 1 with whole division: 2
        // and 3 give step 0, 4 and 5 give step 1, and from 6 on it is step 2. A count above 41 has
        // no entry.
        var music = item.Add(
            new YelvarnAudioPlayer
            {
                _AudioEvents =
                [
                    .. Enumerable.Range(2, 40).Select(wins => new YelvarnAudioEvent(wins, rises[Math.Min(wins / 2, rises.Length) - 1])),
                ],
            }
        );
        // Registered under the name that Change asks for; without it the switch would stop the
        // usual loop and find no other.
        audio.Add(Rising, HouseSounds.MusicGroup, own[Rising]);
        foreach (var (level, rise) in rises.Index())
        {
            rise.To(source, s => s.PlayOnce(own[$"buzz{level + 1}"]));
            // Step 0 only adds the buzzing and leaves the music alone; both later steps ask for
            // the rising loop.
            if (level > 0)
                rise.To(audio, static a => Change(a, Usual, Rising));
        }

        music._OnInit.To(audio, static a => Change(a, Rising, Usual));
        parts.HasOwnMusic = true;
        // The usual loop is restored when the game starts and at each spin asked for, so a rise
        // lasts no longer than its row of wins.
        parts.Managers.Starter.OnStart.To(music, static m => m.OnInit());
        parts.Machine._OnAsked.To(music, static m => m.OnInit());
        combo._OnCombo.To(music, static (m, wins) => m.PlayBGM(wins));

        static void Change(AudioManager audio, string from, string to)
        {
            // The old loop stops before the new one starts, so that the two are not heard
            // together.
            audio.StopCustomizedAudio(from);
            audio.CheckPlayLoopCustomizedAudio(to);
        }
    }

    static void AddTests(SlotParts parts, YelvarnPayLinePlayer outlines)
    {
        Action[] groups = [outlines.Test, outlines.Test1, outlines.Test2, outlines.Test3, outlines.Test4, outlines.Test5];
        parts
            .Scene.Child("Tests")
            .Add(
                new ToolPage
                {
                    Title = "tools.tests",
                    Fill = page =>
                    {
                        // Three buttons to a row: place % 3 gives x as -270, 0 or 270, and place /
                        // 3 gives the row. Group 5 has place 4 and lies at 0, 18.
                        foreach (var (place, show) in groups.Index())
                            page.Button($"Group {place + 1}", Tone.Indigo, place % 3 * 270 - 270, 80 - place / 3 * 62, 250, 52, 18)
                                .OnClick.To(() =>
                                {
                                    // Clears the former group first, or its outlines would stay
                                    // among the new ones.
                                    outlines.StopPayLine();
                                    show();
                                });
                    },
                }
            );
    }

    /// <summary>The flowers of each kind after the last of the free games, or in the spin that has brought them.</summary>
    static int[] Gathered(Dictionary<string, object?>? record) =>
        (record.Map("fg").Maps("script").LastOrDefault() ?? record.Map("mg").Maps("script").LastOrDefault())
            .Map("sp")
            .List<int>("cur_scatter_count");

    /// <summary>
    /// Two objects on purpose: SetOut places and mirrors the outer one, while the controller moves
    /// the inner one. The inner name must remain Bee, since the clips find it by that.
    /// </summary>
    static StateMachine BeeOf(SceneObject above, SlotModule_Reel reel)
    {
        var item = above.Child($"Bee {reel.Place}").At(0, 0);
        item.Child("Bee").At(0, 0).Draw(SmallBee);
        return item.Add(new StateMachine { Controller = Flying });
    }

    /// <summary>From either side, and at any height; one that is still on its way flies on.</summary>
    static void SetOut(StateMachine bee)
    {
        // Placing a bee in mid-flight would make it jump, so the call is dropped.
        if (bee.State().Name == "Fly")
            return;
        // The upper bound is not reached, so the draw is 0 or 1 and the scale -1 or 1. At -1 the
        // whole crossing is mirrored, and the bee comes from the right and faces the other way.
        bee.Owner.LocalScale = new Vector3(World.Current.Chance.Range(0, 2) * 2 - 1, 1, 1);
        bee.Owner.AnchoredPosition = new Vector2(0, World.Current.Chance.Range(-200, 200));
        bee.Play("Fly");
    }

    /// <summary>Behind the symbols of a reel.</summary>
    static IEnumerable<SceneObject> Lamps(SlotModule_Reel reel)
    {
        // This is an iterator: the lamps are created only as the sequence is walked, which Build
        // does once while filling its list.
        var rows = reel.ReelSymbolCount;
        for (var row = 0; row < rows; row++)
        {
            // Centres the rows on the reel: three rows lie at 1, 0 and -1 cell heights. Dividing
            // by 2f keeps the half for even counts, where four rows start at 1.5.
            var lamp = reel.Owner.Child($"Lamp {row}").At(0, ((rows - 1) / 2f - row) * reel.CellHeight, reel.Owner.Size.X, reel.CellHeight);
            // Takes the place of the column in the drawing order and so comes before it. The index
            // is read anew for each lamp, because the insertion moves the column.
            lamp.SiblingIndex = reel.Column.SiblingIndex;
            lamp.Draw(LampLight);
            lamp.Active = false;
            yield return lamp;
        }
    }

    /// <summary>How long the row of wins is, and how many times they count, in the corner that the cells leave free.</summary>
    static void TellRow(SceneObject ladder, YelvarnComboPlayer combo)
    {
        var wins = ladder.Child("Wins").At(-58, 106, 100, 50).Write("", Styles.Title.Sized(44));
        var times = ladder.Child("Times as much").At(-58, 74, 100, 24).Write("", Styles.Golden.Sized(22));
        var pop = wins.Owner.Add(new StateMachine { Controller = Popping });
        // Empties both labels, so that nothing of the last row of wins remains.
        combo._OnInit.To(() => wins.Text = times.Text = "");
        combo._OnCombo.To(wins, static (label, count) => label.Text = count > 0 ? $"{count}" : "");
        // A multiplier of 1 changes nothing and is not shown.
        combo._OnMulti.To(times, static (label, multi) => label.Text = multi > 1 ? $"×{multi}" : "");
        combo._OnComboEffect.To(pop, static (p, _) => p.Play("Pop"));
    }

    /// <summary>Four cells of honeycomb, one above the other; each fills with the wins of its level.</summary>
    static YelvarnLevelItem[] Ladder(SlotParts parts)
    {
        var ground = parts.Scene.Child("Ladder").At(Left, 66, 236, 330);
        ground.Draw(Look.Well);
        ground.Child("Name").At(0, 146, 216, 24).Write("", Styles.Small.Sized(15)).Speak("yelvarn.combo");
        return
        [
            .. YelvarnSheet.Multipliers.Select(
                (times, i) =>
                {
                    // Cells zigzag upwards: x changes between -42 and 42 and y grows by 66, so the
                    // cell with index 3 stands at 42, 86.
                    var cell = ground.Child($"Times {times}").At(i % 2 == 0 ? -42 : 42, -112 + i * 66, 100, 100);
                    var comb = cell.Draw(Comb(false));
                    var text = cell.Child("Text").Fill().Write("", Styles.Title.Sized(38));
                    var drops = cell.Child("Drops").At(0, -30, 90, 20).Write("", Styles.Text.Sized(15));
                    var pop = cell.Add(new StateMachine { Controller = Popping });
                    var level = cell.Add(new YelvarnLevelItem { ItemIndex = i, Most = YelvarnSheet.WinsPerLevel });
                    level._OnMulti.To(text, static (label, value) => label.Text = $"×{value}");
                    // A negative count means that the level shows no drops. Otherwise full dots
                    // are padded with hollow ones: with three wins to a level, a count of 2 would
                    // read ●●○. PadRight does not shorten, so a count above WinsPerLevel would
                    // draw too many dots.
                    level.OnCombo.To(drops, static (label, wins) =>
                        label.Text = wins < 0 ? "" : new string('●', wins).PadRight(YelvarnSheet.WinsPerLevel, '○')
                    );
                    // The first one fills with a win, and each other one when those before it are full.
                    var first = i == 0 ? 1 : 0;
                    // Since first is 0 above the lowest cell, a count of 0 already lights those
                    // cells, while the lowest stays dark until it has 1.
                    level.OnCombo.To(comb, (image, wins) => image.Sprite = Comb(wins >= first));
                    level.OnCombo.To(pop, (p, wins) =>
                    {
                        if (wins >= first)
                            p.Play("Pop");
                    });
                    level._OnMax.To(cell, static c => EffectPool.Instance.GetEffect(Effects.Sparkle, c, c).Play());
                    return level;
                }
            ),
        ];
    }

    static YelvarnCollectItem[] Baskets(SlotParts parts)
    {
        var ranks = RandEngineProxy.ServerSymbolRank(parts.Sheet);
        return
        [
            .. parts.Sheet.Scatters.Select(
                (number, kind) =>
                {
                    // The middle basket lies at Left and its neighbours 80 to either side, at
                    // -500, -420 and -340.
                    var place = parts.Scene.Child($"Basket {kind}").At(Left + (kind - 1) * 80, -162, 76, 116);
                    place.Draw(Look.Well);
                    var flower = place.Child("Flower").At(0, 20, 66, 62).Draw(parts.Theme.Symbol(parts.Sheet[number].Letter));
                    flower.KeepsShape = true;
                    var pop = flower.Owner.Add(new StateMachine { Controller = Popping });
                    var bar = place.Bar(
                        kind == 0 ? Tone.Green
                            : kind == 1 ? Tone.Red
                            : Tone.Blue,
                        0,
                        -24,
                        64,
                        12
                    );
                    bar.FillAmount = 0;
                    var count = place.Child("Count").At(0, -43, 70, 22).Write("0", Styles.Text.Sized(16));
                    var basket = place.Add(new YelvarnCollectItem { TargetRank = ranks[number - 1] });
                    // Counting and reconnecting draw the same label and bar, so a resumed game
                    // looks like one played through. TotalCount is read when the event comes and
                    // not when it is joined.
                    foreach (var told in (IntEvent[])[basket._OnCount, basket._OnReconnectCount])
                    {
                        told.To(count, (label, gathered) => label.Text = $"{gathered}/{basket.TotalCount}");
                        // The cast prevents whole division: 3 of 12 gives 0.25, where integers
                        // would give 0 until the basket is full.
                        told.To(bar, (b, gathered) => b.FillAmount = gathered / (float)basket.TotalCount);
                    }

                    // The value is brought up to date together with the pop, and once more at the
                    // start of the game, when no hint has come yet.
                    basket._OnHint.To(basket, static b => b.SetCurrentValue());
                    basket._OnHint.To(pop, static p => p.Play("Pop"));
                    parts.Managers.Starter.OnStart.To(basket, static b => b.SetCurrentValue());
                    return basket;
                }
            ),
        ];
    }

    static (HistoryRows<YelvarnLineResult> Rows, StateMachine Board) History(SlotParts parts)
    {
        var ground = parts.Scene.Child("History").At(Right, 62, 218, 338);
        ground.Draw(Look.Well);
        // Cuts off rows that are drawn beyond the panel while the list drops.
        ground.Add(new Group { Clips = true, Rounding = 8 });
        // The combs are empty until something has won.
        for (var place = 0; place < Rows; place++)
        {
            var empty = ground.Child($"Place {place}").At(0, RowY(place), 206, 39);
            empty.Draw(Look.BarTrough).Alpha = 0.5f;
            var comb = empty.Child("Comb").At(-80, 0, 40, 40).Draw(Cell);
            (comb.Color, comb.Alpha) = (Palette.Of(0xA8782A), 0.5f);
        }

        // The rows get a layer of their own over the empty combs, so that the drop moves the wins
        // and leaves the combs where they are.
        var (board, ranks) = (ground.Child("Rows").Fill(), RandEngineProxy.ServerSymbolRank(parts.Sheet));
        // The index is taken before the filter, so a plain symbol keeps its own rank even if
        // symbols of another kind come before it.
        YelvarnComboInfo[] looks =
        [
            .. parts
                .Sheet.Symbols.Index()
                .Where(static symbol => symbol.Item.Kind == SymbolKind.Plain)
                .Select(symbol => new YelvarnComboInfo(ranks[symbol.Index], parts.Theme.Symbol(symbol.Item.Letter))),
        ];
        var rows = ground.Add(
            new HistoryRows<YelvarnLineResult>
            {
                Rows = [.. Enumerable.Range(0, Rows).Select(place => Row(board, place, looks))],
                Write = static (row, win) => row.Get<YelvarnComboItem>()!.SetView(win),
            }
        );
        // The machine sits on the layer of rows, so its bounce moves them together.
        return (rows, board.Add(new StateMachine { Controller = Board }));
    }

    /// <summary>
    /// Rows are 39 high and 41 apart, which leaves a gap of 2; place 0 is on top at 144 and place 7
    /// at -143. Empty combs and wins both use this, so they cover each other exactly.
    /// </summary>
    static float RowY(int place) => 144 - place * 41;

    /// <summary>Its symbol lies in a comb that is as full of honey as the row of wins was long.</summary>
    static SceneObject Row(SceneObject board, int place, YelvarnComboInfo[] looks)
    {
        var row = board.Child($"Win {place}").At(0, RowY(place), 206, 39);
        row.Draw(Look.BarTrough);
        var level = row.Child("Level").At(-80, 0, 40, 40).Draw(Cell);
        var symbol = row.Child("Symbol").At(-80, 0, 32, 30).Add(new Image { KeepsShape = true });
        var count = row.Child("Count").At(-40, 0, 36, 28).Write("", Styles.Text.Sized(16).Colored(Palette.Of(0xFFE58A)));
        var times = row.Child("Times").At(-8, 0, 34, 28).Write("", Styles.Text.Sized(16).Colored(Palette.Of(0xFFB84A)));
        var win = row.Child("Win").At(54, 0, 86, 30).Write("", Styles.Amount.Sized(18));
        // The events of this item are the only way a win reaches the row: SetView is called on it
        // by the Write of History, which relies on finding the component here.
        var item = row.Add(new YelvarnComboItem { _comboInfo = looks, OrderIndex = place });
        item._OnInit.To(symbol, static image => image.Sprite = null);
        item._OnInit.To(count, static label => label.Text = "");
        // For a win of everything there is no single symbol to show, so a bee takes its place.
        item._OnComboAll.To(symbol, static image => image.Sprite = SmallBee);
        symbol.Follow(item._OnSprite);
        item._OnCount.To(count, static (label, cells) => label.Text = $"{cells}");
        // Clamped because the level reached may lie outside the colours: 5 gives the last one,
        // index 3.
        item._OnComboLevel.To(level, static (image, reached) => image.Color = Honeys[Math.Clamp(reached, 0, Honeys.Length - 1)]);
        item._OnMulti.To(times, static (label, multi) => label.Text = $"×{multi}");
        item._OnWin.To(win, static (label, prize) => label.Text = $"{prize:N0}");
        // Hidden at first, so that the empty comb below can be seen.
        row.Active = false;
        return row;
    }

    static YelvarnPayLinePlayer Outlines(SlotParts parts)
    {
        // Over the frames of single cells, and as large as the reels.
        var (above, inside) = (parts.Window.Show.EffectRoot, parts.Window.Owner.FindObject("Reels")!);
        // Takes the size of the reels, so that points worked out for the reels fit the lines drawn
        // here.
        var reels = above.Child("Outlines").At(0, 0, inside.Size.X, inside.Size.Y);
        return reels.Add(
            new YelvarnPayLinePlayer
            {
                Outlines =
                [
                    .. Enumerable
                        .Range(0, 6)
                        .Select(_ =>
                        {
                            var line = reels.Child("Outline").Fill();
                            // All six start hidden; they are made ahead and are the most that can
                            // be seen at a time.
                            line.Active = false;
                            return line.Add(
                                new Polyline
                                {
                                    Width = 9,
                                    Glow = 16,
                                    Color = Palette.Of(0xFFB81E),
                                }
                            );
                        }),
                ],
            }
        );
    }

    static void AddEffects(SceneObject pool)
    {
        var cell = SlotTheme.Cell;
        // The symbol swells for 0.2 seconds, then shrinks to nothing by 0.4 and fades from 0.25
        // on. The sparks leave at 0.16, while it is still growing, and the clip ends at 0.42,
        // after the last of these movements.
        Effects.Add(pool, Burst, item =>
        {
            Picture(item, cell);
            item.Child("Sparks").At(0, 0).Add(new Burst(Pollen));
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(0.42f)
                        .Move("Symbol", Motions.Scale(1, 1.12f), length: 0.2f)
                        .Move("Symbol", Motions.Scale(1, 0), 0.2f, 0.2f)
                        .Move("Symbol", Motions.Fade(1, 0), 0.25f, 0.15f)
                        .At(0.16f, static i => i.Find<Burst>()?.Emit(14))
                )
            );
        });
        // The light fades only in the second half of its 0.2 seconds, so it is at full strength
        // while it grows.
        Effects.Add(pool, Pick, item =>
        {
            item.Size = cell;
            item.Glow("Light", cell.X * 1.5f, cell.Y * 1.5f, Palette.Of(0xFFF0A0));
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(new Clip(0.2f).Move("Light", Motions.Scale(0.3f, 1.1f)).Move("Light", Motions.Fade(1, 0), 0.1f, 0.1f))
            );
        });
        // One effect for each colour, numbered like the scatters. A further kind of flower needs a
        // further colour, or its flight has no effect to ask for.
        foreach (var (kind, petals) in Petals.Index())
            Effects.Add(pool, $"{Flight} {kind}", item =>
            {
                Picture(item, cell);
                item.Add(new Burst(BurstStyles.Trail with { Colors = [petals, SKColors.White] })).Stream(40);
                item.PlayOnce(
                    new AnimationEffect(),
                    Effects.Once(new Clip(0.84f).Move("Symbol", Motions.Scale(1, 0.55f)).Move("Symbol", Motions.Spin(200)))
                );
            });
        Effects.Add(pool, Swarm, static item =>
        {
            item.Child("Bees").At(0, 0).Add(new Burst(Bees));
            // Two bursts of 40 bees, 0.6 seconds apart, make a swarm of 80.
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(new Clip(3).At(0.1f, static i => i.Find<Burst>()?.Emit(40)).At(0.7f, static i => i.Find<Burst>()?.Emit(40)))
            );
        });

        static void Picture(SceneObject item, Vector2 cell)
        {
            // Creates the child that the clips above address as Symbol, so it has to run before
            // they play.
            item.Size = cell;
            item.Add(new SymbolPicture { Image = item.Child("Symbol").At(0, 0, cell.X, cell.Y).Add(new Image { KeepsShape = true }) });
        }
    }

    static Sprite SmallBee =>
        Look.Get("Yelvarn bee", static () =>
            new Sprite(80, 80, static canvas => canvas.Thing(40, 40, 0.5f, 70, YelvarnSymbols.Bark, YelvarnSymbols.Bee))
        );

    /// <summary>A cell of comb, to be tinted.</summary>
    static Sprite Cell =>
        Look.Get("Yelvarn cell", static () =>
            new Sprite(40, 40, static canvas => YelvarnSymbols.Hexagon(canvas, 20, 20, 17, SKColors.White, Palette.Of(0xB8B8B8)))
            {
                Margin = 3,
            }
        );

    /// <summary>
    /// The light is inset by 12 on each side, which leaves room for its soft edge within the cell.
    /// </summary>
    static Sprite LampLight => Look.Get("Yelvarn lamp", static () =>
        {
            var cell = SlotTheme.Cell;
            return new Sprite(cell.X, cell.Y, canvas =>
                canvas.Glow(SKRect.Create(12, 12, cell.X - 24, cell.Y - 24), 16, Palette.Of(0xFFC02A).WithAlpha(230), 12)
            );
        });

    /// <summary>
    /// The state is part of the name, because Look finds sprites by it and the full and the empty
    /// comb must not share one.
    /// </summary>
    static Sprite Comb(bool isFull) => Look.Get($"Yelvarn comb {isFull}", () => new Sprite(100, 100, canvas =>
            {
                if (isFull)
                    canvas.Glow(SKRect.Create(14, 14, 72, 72), 30, Palette.Of(0xFFC02A).WithAlpha(220), 9);
                YelvarnSymbols.Hexagon(
                    canvas,
                    50,
                    50,
                    44,
                    isFull ? Palette.Of(0xFFF6C0) : Palette.Of(0xA8782A),
                    isFull ? Palette.Of(0xFFA81E) : Palette.Of(0x5A3A12)
                );
            }) { Margin = 8 });
}
