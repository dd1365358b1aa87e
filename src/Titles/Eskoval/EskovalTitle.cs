/*
 * Wires up what the Eskoval title adds to a slot machine, in the base game and in free games.
 * Build registers named effects in the pool, creates the players that spawn them by those names,
 * and places the players in the result chain. Pearls belong to both games, extra-game shells to
 * free games, and the choice among oysters to the base game. A choice can lead on to a panel of
 * dives, which hands control back through EndSelect. Sounds and visuals hang on the players'
 * events, so the players themselves know nothing of them.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the cove has: oysters that are opened right on the reels, and pearls that roll over them.
/// </summary>
public sealed class EskovalTitle : SlotTitle
{
    /// <summary>
    /// These are keys into the effect pool: the name an effect is registered under must be the very
    /// name given to the player that spawns it.
    /// </summary>
    const string Item = "Eskoval closed",
        Games = "Eskoval games",
        Dive = "Eskoval dive",
        Added = "Eskoval +",
        Pearls = "A_w2_roll_Effect";

    /// <summary>
    /// An opened shell stays invisible in Wait until it is triggered. The chosen one goes through
    /// Select and Exit, the others through NotSelect and ExitNotSelect, and both end in Over. There
    /// are two exits because a fade has to start where the last state left off, at 1 or at 0.55.
    /// The names Light, Words and Rays must match the children made in AddShell. The controller is
    /// static and shared, with one StateMachine per shell.
    /// </summary>
    static readonly Controller Opening = new Controller()
            .State("Wait", new Clip(4).Move(Motions.Fade(0, 0)))
            .State(
                "Select",
                new Clip(1.2f, loops: true)
                    .Move("Light", Motions.Pulse(0.3f))
                    .Move("Words", Motions.Pulse(0.12f))
                    .Move("Rays", Motions.Spin(30))
                    .At(0, static item => item.Find<Burst>()?.Emit(12)),
                static () => new EffectStateEnter()
            )
            .State(
                "NotSelect",
                new Clip(1)
                    .Move(Motions.Fade(0.3f, 0.55f), length: 0.3f)
                    .Move("Light", Motions.Fade(0, 0))
                    .Move("Rays", Motions.Fade(0, 0)),
                static () => new EffectStateEnter()
            )
            .State("Exit", new Clip(0.3f).Move(Motions.Fade(1, 0)), static () => new EffectStateExit())
            .State(
                "ExitNotSelect",
                new Clip(0.3f).Move(Motions.Fade(0.55f, 0)).Move("Light", Motions.Fade(0, 0)).Move("Rays", Motions.Fade(0, 0)),
                static () => new EffectStateExit()
            )
            .State("Over", new Clip(0).Move(Motions.Fade(0, 0)))
            .On("Select", from: "Wait", to: "Select")
            .On("NotSelect", from: "Wait", to: "NotSelect")
            .On("Exit", from: "Select", to: "Exit")
            .On("Exit", from: "NotSelect", to: "ExitNotSelect")
            .AtEnd(from: "Exit", to: "Over")
            .AtEnd(from: "ExitNotSelect", to: "Over"),
        Luring = new Controller().State(
            "Lure",
            new Clip(1.1f, loops: true).Move("Shell", Motions.Swing(6)).Move("Light", Motions.Pulse(0.35f))
        );

    public override SlotSheet Sheet => EskovalSheet.Sheet;

    protected override SlotTheme MakeTheme() => new EskovalTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height) => EskovalCove.PaintPicture(canvas, width, height);

    public override void BuildBonus(BonusParts parts, int number) => EskovalDive.Build(parts);

    /// <summary>
    /// Pearls are added before the branch because both games have them. Free games then get only
    /// the shells that add games and return; the base game goes on to the oysters.
    /// </summary>
    public override void Build(SlotParts parts)
    {
        var (item, above, own) = (parts.Scene.Child("Cove").Fill(), parts.Window.Show.EffectRoot, parts.Theme.Sounds.Own);
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        AddPearls(parts, item, source);
        if (parts.IsFreeGame)
        {
            // Shells are made for +1 to +10, and the list given to the player below comes from the
            // same counts, so names and shells stay in step.
            int[] counts = [.. Enumerable.Range(1, 10)];
            foreach (var count in counts)
                AddShell(parts.EffectPool, $"{Added}{count}", $"+{count}");
            var adds = item.Add(
                new Eskoval_FreeGameAddTimesPlayer
                {
                    _effectRoot = above,
                    _timesAndEffectNames =
                    [
                        .. counts.Select(static count => new Eskoval_FreeGameAddTimesPlayer.TimesAndEffectName(count, $"{Added}{count}")),
                    ],
                }
            );
            adds._OnEffect.To(source, s => s.PlayOnce(own["open"]));
            parts.Chain.After<ScatterPayResultsPlayer>(adds);
            return;
        }

        // The sheet does not say what oysters bring, so the reels are told here when they are worth waiting for.
        parts.Listen.ListenSymbolRankList = [new(SlotModule_SymbolRank.ScatterA, 2) { IsStopReel = true, ReelStopSetting = new(3) }];
        parts.Hints._scatterData = [new(SlotModule_SymbolRank.ScatterA, 3)];
        AddOysters(parts, item, source);
    }

    /// <summary>
    /// Sets up two players: one sends pearls rolling over the rows while the reels turn, the other
    /// marks the cells that become wild before the window changes.
    /// </summary>
    static void AddPearls(SlotParts parts, SceneObject item, AudioSource source)
    {
        var (above, own) = (parts.Window.Show.EffectRoot, parts.Theme.Sounds.Own);
        Effects.Add(parts.EffectPool, Pearls, static effect =>
        {
            // Places 0, 1 and 2 put the pearls at heights -46, 0 and 46. They differ in size but
            // use the one picture kept under this name.
            foreach (var (place, size) in ((float[])[66, 50, 78]).Index())
                effect
                    .Child($"Pearl {place}")
                    .At(0, place * 46 - 46, size, size)
                    .Draw(
                        Look.Get("Eskoval pearl", static () => Painting.Small(80, static canvas => EskovalSymbols.Pearl(canvas, 0, 0, 66)))
                    );
            effect.Child("Sparks").At(0, 0).Add(new Burst(BurstStyles.Sparks with { Area = new Vector2(760, 200) }));
            var clip = new Clip(0.75f).At(0.1f, static e => e.Find<Burst>()?.Emit(16));
            // Starts are 0.08 seconds apart, so the last pearl sets off at 0.16 and arrives at
            // 0.71, just inside the clip of 0.75. A longer delay or slide needs a longer clip.
            for (var place = 0; place < 3; place++)
                clip.Move($"Pearl {place}", Motions.Slide(-470, 0, 470, 0, Eases.InOut), place * 0.08f, 0.55f)
                    .Move($"Pearl {place}", Motions.Spin(-540));
            effect.PlayOnce(new AnimationEffect(), Effects.Once(clip));
        });
        // Range(-1, 3) counts three values from -1, so the roots lie on rows -1, 0 and 1, each 0.8
        // of a cell from the next.
        var rolling = item.Add(
            new Eskoval_RandomSendWildPlayer
            {
                _effectName = Pearls,
                _totalShowTime = 1.4f,
                _effectRoots = [.. Enumerable.Range(-1, 3).Select(row => above.Child("Way").At(0, row * SlotTheme.Cell.Y * 0.8f))],
            }
        );
        rolling._OnRoll.To(source, s => s.PlayOnce(own["roll"]));
        parts.WhileTurning(rolling);
        var wilds = item.Add(
            new Eskoval_GiveWildPlayer
            {
                _EffectRoot = above,
                _layout = above.Child("Cells"),
                _hintEffectName = Effects.Sparkle,
                _changeEffectName = WinEffects.Hit,
                _delayTime = 0.18f,
                _lastDelayTime = 0.7f,
            }
        );
        // The wild effects outlive their own player, so they are cleared when line wins start to
        // show, and again when the machine is asked for the next result.
        parts.Chain.Get<LinePayResultsPlayer>()._OnStart.To(wilds.ClearAllEffect);
        parts.Machine._OnAsked.To(wilds, static w => w.ClearAllEffect());
        wilds._OnEffectSpawn.To(source, s => s.PlayOnce(own["pearl"]));
        parts.Chain.Before<WindowChangePlayer>(wilds);
    }

    /// <summary>
    /// Registers the closed oyster and a shell for each outcome, then connects the choice player to
    /// words, clock, sounds and the dive panel. The children Shell and Light must keep these names,
    /// as Luring moves them.
    /// </summary>
    static void AddOysters(SlotParts parts, SceneObject item, AudioSource source)
    {
        var (above, own) = (parts.Window.Show.EffectRoot, parts.Theme.Sounds.Own);
        Effects.Add(parts.EffectPool, Item, static effect =>
        {
            effect.Size = SlotTheme.Cell;
            effect.Glow("Light", 230, 210, Palette.Of(0xFFD8E8));
            effect.Child("Shell").Fill().Draw(Painting.Symbol("Eskoval", 'S', EskovalSymbols.Ink, EskovalSymbols.Closed));
            effect.Add(new Button());
            effect.Add(new StateMachine { Controller = Luring });
            effect.Add(new AnimationEffect());
        });
        AddShell(parts.EffectPool, Games, "", "eskoval.free");
        AddShell(parts.EffectPool, Dive, "", "eskoval.dive");
        // Their prize is written over the middle.
        foreach (var (bets, _) in EskovalSheet.Pays)
            AddShell(parts.EffectPool, $"{Eskoval_ChoiceSymbolPlayer.InstantPay}{bets}", $"× {bets}", up: -48);
        // The choice table below names the instant pay without a number, so a shell must exist
        // under the bare name besides those with the bets appended.
        AddShell(parts.EffectPool, Eskoval_ChoiceSymbolPlayer.InstantPay, "", up: -48);

        var choice = item.Add(
            new Eskoval_ChoiceSymbolPlayer
            {
                _effectRoot = above,
                HasOwnSound = true,
                _choiceItemName = Item,
                _instantPaysBets = [.. EskovalSheet.Pays.Select(static pay => $"{pay.Bets}")],
                _choiceTypeAndEffectNames =
                [
                    new(SlotModule_FeatureGameResult.FreeGame, Games),
                    new(EskovalSheet.InstantPay, Eskoval_ChoiceSymbolPlayer.InstantPay),
                    new(SlotModule_FeatureGameResult.BonusGame, Dive),
                ],
            }
        );
        // Both players are placed after the scatter pay, so their order rests on the order of
        // these two calls. Keep it when adding another.
        parts.Chain.After<ScatterPayResultsPlayer>(item.Add(new Eskoval_FeatureSpPrizeCheck()));
        parts.Chain.After<ScatterPayResultsPlayer>(choice);
        var words = parts.Scene.Child("Choose").At(0, 0, 620, 66);
        SlotHud.LayOverName(words);
        words.Add(new Group { Layer = SlotWindow.ShowLayer });
        words.AsPanel(parts.Theme.Palette);
        words.Child("Words").Fill(16, 8, 16, 8).Write("", Styles.Golden.Sized(32)).Speak("eskoval.choose");
        words.Active = false;
        var clock = PickClock.Build(parts.Scene);
        choice._OnWaitSelect.To(clock, static c => c.Begin(Eskoval_ChoiceSymbolPlayer.WaitsFor));
        choice._OnSelected.To(clock, static c => c.Stop());
        // Reads the first feature result, so the response must hold at least one. Announce then
        // runs on the choice player while the winning cells are lit.
        choice._OnStart.To(response =>
        {
            parts.Window.Show.Light(response.FeatureGameResult[0].Position);
            source.PlayOnce(own["choose"]);
            choice.Run(Announce());
        });
        choice._OnSelected.To(() =>
        {
            words.Active = false;
            source.PlayOnce(own["open"]);
        });
        choice._OnPrize.To(prize =>
        {
            source.PlayOnce(own["paid"]);
            parts.Window.Show.ShowPrize([.. ChosenCell(choice)], prize);
        });
        choice._OnStop.To(parts.Window.Show, static (show, _) => show.Clear());
        AddPlaces(parts, item, choice, source, clock);

        // Shows the words, waits half a second for them to pop in, then lets the choice player go
        // on. The words stay up until an oyster is selected.
        IEnumerator<Wait> Announce()
        {
            words.Active = true;
            yield return Wait.For(Motions.Pop(0.2f).Over(words, 0.5));
            choice.EndSelect();
        }
    }

    /// <summary>
    /// Finds the cell of the picked oyster by counting the oysters in window order: with oysters in
    /// cells 2, 7 and 11 and SelectIndex 1, one is skipped and 7 is returned. An index past the
    /// last oyster gives an empty sequence, not an exception.
    /// </summary>
    static IEnumerable<int> ChosenCell(Eskoval_ChoiceSymbolPlayer choice) =>
        SlotsMachine
            .Instance.SlotModule_GetWindowSymbols()
            .Index()
            .Where(symbol => symbol.Item.Rank == choice._choiceRank)
            .Select(static symbol => symbol.Index)
            .Skip(choice.SelectIndex)
            .Take(1);

    /// <summary>Three bottles with a map in each.</summary>
    static void AddPlaces(SlotParts parts, SceneObject item, Eskoval_ChoiceSymbolPlayer choice, AudioSource source, PickClock clock)
    {
        var panel = parts.Scene.Child("Places").At(0, -6, 880, 460);
        panel.Add(new Group { Layer = SlotWindow.ShowLayer + 1 });
        panel.AsPanel(parts.Theme.Palette);
        panel.Child("Title").At(0, 176, 800, 70).Write("", Styles.Title.Sized(44)).Speak("eskoval.where");
        // Collected into an array at once, because going over the query again would build new
        // boxes. Later code relies on the index of a box being the index of its dive.
        Button[] boxes =
        [
            .. Enumerable
                .Range(0, EskovalSheet.Dives.Length)
                .Select(place =>
                {
                    // Three dives sit at -270, 0 and 270; at 240 wide they leave gaps of 30. The
                    // offset of 1 centres a row of three, so another number of dives needs another
                    // layout.
                    var box = panel.Child("Box").At((place - 1) * 270, -30, 240, 300);
                    box.Add(new Group());
                    box.Draw(Map);
                    return box.Add(new Button());
                }),
        ];
        var select = item.Add(
            new Eskoval_SelectBonus
            {
                _texts = [.. boxes.Select(static box => box.Owner.Child("Name").At(0, -92, 220, 50).Write("", Styles.Golden.Sized(28)))],
                _idAndMultiLanguageKeys =
                [
                    .. EskovalSheet.Dives.Select(static dive => new Eskoval_SelectBonus.IdAndMultiLanguageKey(
                        dive.Number,
                        dive.Words,
                        Wording.Of(dive.Words)
                    )),
                ],
            }
        );
        // The first click wins: from -1 a click on box 2 sets 2, and a later click on box 0 leaves
        // it at 2.
        foreach (var (place, box) in boxes.Index())
            box.OnClick.To(select, s => s.SelectIndex = s.SelectIndex < 0 ? place : s.SelectIndex);
        panel.Active = false;
        // The panel is reused, so the names are hidden and the boxes brought back to full strength
        // before Play; the last pick left the others at 0.45. The clock starts again for this
        // second decision.
        choice._OnWaitSelectBonus.To(response =>
        {
            panel.Active = true;
            foreach (var text in select._texts)
                text.Text = "?";
            foreach (var box in boxes)
                box.Owner.Get<Group>()!.Alpha = 1;
            select.Play(response);
            clock.Begin(Eskoval_ChoiceSymbolPlayer.WaitsFor);
        });
        // SelectIndex must point at a box by now, since it picks both the one that stays bright
        // and the one that pulses.
        select._OnSelectedMultiKey.To(_ =>
        {
            clock.Stop();
            source.PlayOnce(parts.Theme.Sounds.Own["paid"]);
            // The other maps show what they would have been, and step back.
            foreach (var (place, box) in boxes.Index())
                box.Owner.Get<Group>()!.Alpha = place == select.SelectIndex ? 1 : 0.45f;
            select.Run(Motions.Pulse(0.15f).Over(boxes[select.SelectIndex].Owner, 0.6));
        });
        select._OnStop.To(panel, static (p, _) => p.Active = false);
        // The choice player is waiting for the panel, so stop and pass both have to lead to
        // EndSelect.
        select._OnStop.To(choice, static (c, _) => c.EndSelect());
        select._OnPass.To(choice, static (c, _) => c.EndSelect());
    }

    /// <summary>An open oyster with a word in it.</summary>
    static void AddShell(SceneObject pool, string name, string word, string key = "", float up = 4) => Effects.Add(pool, name, item =>
        {
            item.Size = SlotTheme.Cell;
            item.Child("Ground")
                .Fill(3, 3, 3, 3)
                .Draw(
                    Look.Get("Eskoval opened", static () =>
                        new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y, static canvas =>
                            canvas.FillDown(
                                SKRect.Create(SlotTheme.Cell.X, SlotTheme.Cell.Y),
                                12,
                                Palette.Of(0x12A0A8),
                                Palette.Of(0x064A54)
                            )
                        )
                    )
                );
            item.Glow("Light", 260, 240, Palette.Of(0xFFC0D8));
            item.Child("Rays").At(0, 0, 260, 260).Draw(Look.Sunburst).IsLight = true;
            item.Child("Sparks").Add(new Burst(BurstStyles.Sparks));
            // The letter O keeps this picture apart from the closed shell under S. Paint has no
            // case for it, so the drawing is passed in here.
            item.Child("Shell")
                .Fill()
                .Draw(Painting.Symbol("Eskoval", 'O', EskovalSymbols.Ink, static canvas =>
                    {
                        canvas.Scale(0.9f);
                        EskovalSymbols.Open(canvas);
                    }));
            var words = item.Child("Words").At(0, up, 150, 70).Write(word, Styles.Title.Sized(40));
            // Without a key the word stays as written, which suits numbers such as +3; with one,
            // the text is spoken through that key instead.
            if (key.Length > 0)
                words.Speak(key);
            item.Add(new StateMachine { Controller = Opening });
            item.Add(new AnimationEffect()).OnStopEffect.To(static effect => effect.Despawn());
        });

    /// <summary>
    /// Drawn from the top left corner, unlike the symbols, and at 240 by 300 just the size of a
    /// box. The dark band from y 206 to 270 lies 56 to 120 below the middle, where AddPlaces writes
    /// the name at -92, so band and name must move together.
    /// </summary>
    static Sprite Map => Look.Get("Eskoval map", static () => new Sprite(240, 300, static canvas =>
            {
                canvas.Glow(SKRect.Create(10, 16, 220, 280), 24, SKColors.Black.WithAlpha(130), 8);
                canvas.FillDown(SKRect.Create(8, 8, 224, 284), 22, Palette.Of(0xFFF8DC), Palette.Of(0xE8CC94), Palette.Of(0xB88A54));
                canvas.Line(SKRect.Create(18, 18, 204, 264), 16, Palette.Of(0x9A6A34), 3);
                canvas.Stroke("M50 70 C90 40 90 120 130 100 C170 80 150 150 190 140", Palette.Of(0x9A3A2A), 5);
                canvas.Stroke("M176 126 L204 156 M204 126 L176 156", Palette.Of(0xD8303A), 8);
                canvas.FillDown(SKRect.Create(16, 206, 208, 64), 12, Palette.Of(0x0E6A70), Palette.Of(0x06383E));
                canvas.Thing(66, 158, 0.42f, -12, EskovalSymbols.Ink, EskovalSymbols.Closed);
            }));
}
