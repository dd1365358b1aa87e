/*
 * Builds the bonus scene in which a door is picked on each level, and paints its doors, rooms,
 * dial and cage. Build creates the objects and then ties rounds, player, timer, next and finish
 * together by events, so the order of play lies in its handlers. player's _OnStart lays out a
 * level's doors, a pick or the timer opens one, _OnWinPrize shows the result, and _OnStop hands
 * over to next. From there Ride leads to another level, or finish ends the bonus through
 * parts.Finish. Sprites come from Look.Get under names that carry the level, place or id they
 * depend on.
 */
using SkiaSharp;
using Zelk.Sheets;
using static Zelk.Sheets.PelgoranSheet;

namespace SlotModule;

/// <summary>The corridors: a row of doors on each level, the lift's dial above them, and the lift that leads on.</summary>
static class PelgoranDoors
{
    /// <summary>
    /// Width and Height serve both the door sprites and the buttons that carry them, and Width also
    /// sets the spacing of the row. Slow and Quick are countdown lengths for the timer; they must
    /// stay whole numbers, as they are cast to int where they are used.
    /// </summary>
    const float Width = 176,
        Height = 344,
        Slow = 10,
        Quick = 2;

    public static void Build(BonusParts parts)
    {
        var (scene, rounds, sounds) = (parts.Scene, parts.Rounds, parts.Theme.Sounds);
        var corridor = scene.Child("Corridor").Fill();
        var wall = corridor.Draw(PelgoranHotel.Corridor(0));
        wall.GoesOn = true;
        var row = corridor.Child("Doors").At(0, -42);
        var dial = scene.Child("Dial").At(0, 268).Draw(Dial(0));
        // The order of building matters for what covers what: the dial is made before the lift,
        // while the panels, clock and words of BuildHead come after it. The words can therefore
        // still be read while the cage is closed.
        var lift = BuildLift(scene, out var left, out var right);
        var (bet, won, clock, words) = BuildHead(scene);

        // The scene must already hold an object named "Effects". The ! merely quiets the compiler
        // and checks nothing.
        AddEffects(scene.FindObject("Effects")!);
        var guests = scene.Child("Guests").At(0, -247).Add(new Pelgoran_BonusParameters { Picture = Small, Symbol = Guests });
        // Takes the lift's place among its siblings, so that the list of guests comes before the
        // cage and is covered by it. The layer above the doors gets the same treatment a little
        // further down, after the guests, and so lies between the two.
        guests.Owner.SiblingIndex = lift.SiblingIndex;
        var above = scene.Child("Above doors").Fill();
        above.SiblingIndex = lift.SiblingIndex;
        var item = scene.Child("Ride");
        var player = item.Add(
            new Pelgoran_BonusPlayer
            {
                OpenDoorDelayTime = 0.5f,
                _DespawnDelayTime = 0.1f,
                SpecialEffect = item.Add(
                    new Pelgoran_BonusSpecialEffect
                    {
                        _SpecialEffectRoot = scene.Child("Stage").At(0, 0),
                        _DelayTime = 0.4f,
                        _RunEffectTime = 0.9f,
                        _Speed = 0.08f,
                    }
                ),
                _BonusParameters = guests,
                _EffectRoot = above,
            }
        );
        // Its Transform is only a starting value: the _OnWinPrize handler points it at the opened
        // door before each prize is played.
        var counted = above.Add(new Pelgoran_BonusDynamicEffectPlayer { Transform = above, EffectName = Prize });
        var next = item.Add(new Pelgoran_BonusNextPlayer());
        var head = item.Add(new Pelgoran_BonusGameInit());
        var finish = item.Add(new Pelgoran_BonusFeatureGameFinish { _BrundokDelayTime = 1.4f, _TelvarisDelayTime = 0.7f });
        var timer = item.Add(new Pelgoran_CountDownTimer { _timerText = clock, _format = "0:{0:00}" });
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        timer.TimeReset((int)Slow);

        head._OnBetText.To(bet, static (label, text) => label.Text = text);
        head._OnTotalText.To(won, static (w, total) => w.Play(total));
        parts.LastRollEvent.To(player, static (p, lastRoll) => p.InitState(lastRoll));
        rounds._OnInit.To(head, static (h, bonus) => h.Init(bonus));
        // The handler captures floor, and a foreach variable is new in each turn of the loop, so
        // each handler paints the corridor of its own floor.
        foreach (var floor in player._Floor)
            floor._OnStart.To(wall, (w, _) => w.Sprite = PelgoranHotel.Corridor(floor._floor));
        // Prepares a level: the dial, the row of doors and the handler for a pick. It runs again
        // for each level that starts, and since Doors_ makes a new board each time, OnPick has to
        // be attached here and not once in Build.
        player._OnStart.To(level =>
        {
            dial.Sprite = Dial(level);
            player.TimesTextInit();
            var floor = Pelgoran_BonusPlayer.CheckFloor(level);
            // The new board is stored first, because the next statement reaches it through
            // player.Doors.
            player._Door[floor] = new(floor, Doors_(row, level));
            player.Doors._door.OnPick.To(place =>
            {
                source.PlayOnce(sounds.Own["knock"]);
                // The label sits on "Time", a child of "Clock", so it is the parent that has to be
                // switched off to hide the whole clock.
                clock.Owner.Parent!.Active = false;
                timer.TimeReset((int)Slow);
                // ButtonIndex must be set before OpenDoor, since it says which door was meant. The
                // _OnWinPrize handler reads it again to place the prize.
                player.ButtonIndex = place;
                player.OpenDoor();
            });
        });
        rounds._OnWaitBeforeCallAPI.To(player, static (p, bonus) => p.Init(bonus));
        player._OnPlay.To(_ =>
        {
            words.Text = Wording.Of("pelgoran.knock");
            player.Doors._door.Open();
            timer.Play();
        });
        timer._OnTimer.To(() =>
        {
            // Clicks for the last five counts, 5 down to 1, and stays silent at 0, when the door
            // is opened anyway. After a reset to Quick this gives clicks at 2 and 1 only.
            if (timer.Left is > 0 and <= 5)
                source.PlayOnce(HouseSounds.Click);
        });
        // Nobody has picked in time, so a door is chosen at random and the next countdown is cut
        // to Quick. The reset stands after the choice so that it has the last word, even if the
        // choice also sets the timer. A pick by hand puts Slow back, so a player who returns gets
        // the full time again.
        timer._OnStop.To(() =>
        {
            player.RandomOpenDoor();
            timer.TimeReset((int)Quick);
        });
        // This handler and the next belong together: player asks for a result, rounds plays, and
        // its _OnPlay sets IsApiFinish to tell player that the answer is there. Without the
        // second, nothing here would set that flag.
        player._OnCallNext.To(rounds, static (r, _) => r.Play());
        rounds._OnPlay.To(player, static (p, _) => p.IsApiFinish = true);
        player._OnWinPrize.To(prize =>
        {
            // Levels count from 1, so the last one equals the length of Doors. With seven levels,
            // a prize on level 7 is the top and one on level 6 is not; a prize of 0 on the last
            // level is still a guest asleep.
            var isTop = prize > 0 && player.Level == PelgoranSheet.Doors.Length;
            words.Text =
                isTop ? Wording.Of("pelgoran.top")
                : prize > 0 ? ""
                : Wording.Of("pelgoran.asleep");
            // Moves the effect to the door that was opened; this must come before Play, or the
            // amount would appear where the last one did.
            counted.Transform = player.Doors._button[player.ButtonIndex].Owner;
            counted.Play(prize);
            // The timer serves here merely as an object that can run a motion or a coroutine, as
            // it does for Ride below; its countdown is not involved.
            timer.Run(Motions.Pop(0.4f).Over(words.Owner, 0.4));
            guests.ShowSymbolWin(rounds.ChooseData.Id);
            source.PlayOnce(isTop ? sounds.BigWins[2] : sounds.Own[prize > 0 ? "desk" : "asleep"]);
            head.Init(rounds.Bonus);
        });
        player._OnStop.To(next, static (n, bonus) => n.Play(bonus));
        next._OnNext.To(bonus => timer.Run(Ride(bonus)));
        next._OnFinish.To(finish, static (f, _) => f.DespawnTotalWinText());
        next._OnAniEnd.To(above, static a => EffectPool.Instance.GetEffect(Effects.Confetti, a, a).Play());
        finish._OnFinish.To(parts.Finish);
        // Every level is a stage of its own; the lift has shown it by then.
        rounds._OnNextStage.To(rounds, static (r, bonus) => r.NextRoundResult(bonus));
        // Stands last so that whatever this first state raises finds its handlers already
        // attached.
        player.InitState(1);

        // The cage closes, the needle moves on, and the cage opens before other doors.
        IEnumerator<Wait> Ride(SlotModule_BonusResponse bonus)
        {
            source.PlayOnce(sounds.Own["up"]);
            words.Text = Wording.Of("pelgoran.up");
            // As large as the screen, whatever its shape.
            lift.LocalScale = new Vector3(Math.Max(lift.Size.X / 1280, lift.Size.Y / 720));
            lift.Active = true;
            // Runs backwards, from open at share 1 to closed at share 0, by turning the share
            // round. The halves start at 970 to either side, with their inner edges at 645, just
            // outside the 1280 wide stage.
            yield return Wait.For(Motions.Over(0.45, share => Open(1 - share)));
            // The level changes here because the cage is closed now; any earlier or later and the
            // old doors would be seen to vanish.
            player.InitState(bonus);
            yield return Wait.For(Motions.Shake(5, 14).Over(lift, 0.7));
            yield return Wait.For(Motions.Over(0.45, Open));
            lift.Active = false;
            // The next round starts once the lift is out of the way, so that its doors are not
            // opened behind the cage.
            rounds.NextRoundResult();

            void Open(float share) =>
                (left.AnchoredPosition, right.AnchoredPosition) = (new(-320 - 650 * share, 0), new(320 + 650 * share, 0));
        }
    }

    /// <summary>
    /// These names are the link between the effects registered in AddEffects and AddStar and those
    /// who ask for them, which are the table Guests and the prize player in Build. A name must be
    /// the same on both sides.
    /// </summary>
    const string Prize = "Pelgoran prize",
        AtHome = "Pelgoran at home",
        Suite = "Pelgoran suite",
        Missed = "Pelgoran missed",
        StarGuest = "Star guest";

    /// <summary>
    /// One row for each id that a door can hide, with the names of its effects. PelgoranSheet.Suite
    /// has to be written in full, because the plain name Suite means the string constant above.
    /// </summary>
    static readonly Pelgoran_SymbolIdentity[] Guests =
    [
        new(PelgoranSheet.Suite, Missed, AtHome, Suite, Missed, StarGuest),
        new(1, Missed, AtHome, AtHome, Missed),
        new(2, Missed, AtHome, AtHome, Missed),
        new(3, Missed, AtHome, AtHome, Missed),
        new(Asleep, "", "", "", ""),
    ];

    /// <summary>Until its time is over.</summary>
    static readonly Motion Hidden = Motions.Scale(0, 1, static share => share < 1 ? 0 : 1);

    /// <summary>
    /// Registers the effects under their names. The clips move children by name, so "Light", "Sigh"
    /// or "Amount" must match the child that is created in the same lambda. A Move without a name
    /// concerns the whole item.
    /// </summary>
    static void AddEffects(SceneObject pool)
    {
        AddStar(pool);
        foreach (var (name, coins) in (ReadOnlySpan<(string, int)>)[(AtHome, 24), (Suite, 120)])
            Effects.Add(pool, name, item =>
            {
                item.Glow("Light", 420, 460, Palette.Of(0xFFD98A));
                item.Child("Coins").At(0, 0).Add(new Burst(BurstStyles.Coins));
                item.PlayOnce(
                    new AnimationEffect { IsOrnament = true },
                    Effects.Once(
                        new Clip(1.9f)
                            .Move("Light", Motions.Scale(0.3f, 1.2f), length: 0.5f)
                            .Move("Light", Motions.Fade(1, 0), 0.3f, 0.6f)
                            .At(0.02f, e => e.Find<Burst>()?.Emit(coins))
                    )
                );
            });
        // Whoever would have opened waves, and is gone.
        Effects.Add(pool, Missed, static item =>
        {
            item.Child("Sigh").At(0, 60, 90, 90).Emoji("💭", 0, 0, 64);
            item.PlayOnce(
                new AnimationEffect { IsOrnament = true },
                Effects.Once(
                    new Clip(1.5f)
                        .Move("Sigh", Hidden, length: 0.45f) // the door is still about to open
                        .Move("Sigh", Motions.Pop(0.3f), 0.45f, 0.3f)
                        .Move("Sigh", Motions.Slide(0, 0, 0, 60), 0.75f)
                        .Move("Sigh", Motions.Fade(0.9f, 0), 0.8f)
                )
            );
        });
        Effects.Add(pool, Prize, static item =>
        {
            item.Glow("Light", 300, 150, Palette.Of(0xFF9A20));
            // Amount and Nothing share one place, and the Pelgoran_BonusEffectStop added below is
            // given both, as well as the effect.
            var amount = item.Child("Amount").At(0, -96, 300, 80).Write("", Styles.Golden.Sized(52));
            var nothing = item.Child("Nothing").At(0, -96, 300, 80).Write("0", Styles.Title.Sized(46));
            var effect = item.PlayOnce(
                new DynamicEffect { IsOrnament = true },
                Effects.Once(
                    new Clip(2.4f)
                        .Move("Amount", Motions.Pop(0.3f), length: 0.3f)
                        .Move("Nothing", Motions.Pop(0.3f), length: 0.3f)
                        .Move("Light", Motions.Fade(1, 0), 0.4f, 1)
                        .Move(Motions.Fade(1, 0), 2.1f)
                        .At<Pelgoran_BonusEffectStop>(1.1f, static stop => stop.PlayEffectStop())
                )
            );
            // Added after PlayOnce because it needs the effect which that returns. The clip asks
            // for it by type at 1.1 seconds, when it has long been in place.
            item.Add(
                new Pelgoran_BonusEffectStop
                {
                    dynamicEffect = effect,
                    Amount = amount,
                    Nothing = nothing,
                }
            );
            // Counts the amount up from 0 to the value over 0.7 seconds. The value arrives with
            // the event, so the registered effect itself holds no prize.
            effect.OnDouble.To(effect, (e, value) => e.Run(Motions.Count(0, value).Over(amount.Owner, 0.7)));
        });
    }

    /// <summary>She comes out of the suite.</summary>
    static void AddStar(SceneObject pool) => Effects.Add(pool, StarGuest, static item =>
        {
            var star = item.Child("Star").At(0, 0, 320, 320);
            // Lifts her to a layer of her own, and keeps so large a picture from catching touches
            // meant for what lies below.
            star.Add(new Group { Layer = 20, Touchable = false });
            var rays = star.Child("Rays").At(0, 0, 620, 620).Draw(Look.Sunburst);
            (rays.IsLight, rays.Alpha) = (true, 0.8f);
            star.Child("Picture").At(0, 0, PelgoranGuests.Star.Size.X, PelgoranGuests.Star.Size.Y).Draw(PelgoranGuests.Star);
            star.Child("Coins").At(0, 0).Add(new Burst(BurstStyles.Coins));
            item.PlayOnce(
                new AnimationEffect { IsOrnament = true },
                Effects.Once(
                    new Clip(3.3f)
                        .Move("Star", Hidden, length: 0.4f)
                        .Move("Star", Motions.Scale(0.6f, 1.6f, Eases.InOut), 0.4f, 0.9f)
                        .At(1.3f, static e => e.Find<Burst>()?.Emit(90))
                        .Move("Star", Motions.Pulse(0.1f), 1.3f, 1.6f)
                        .Move("Star", Motions.Fade(1, 0), 2.9f)
                )
            );
        });

    static Sprite Small(int id) =>
        Look.Get($"Pelgoran small guest {id}", () =>
            Painting.Small(64, canvas => canvas.Thing(0, 4, 0.95f, 0, PelgoranSymbols.Ink, c => PelgoranGuests.Paint(c, id)))
        );

    static PickBoard Doors_(SceneObject row, int level)
    {
        // Copied to an array first, since destroying a child while walking through the live list
        // would change that list. Clearing the row leaves just the doors of the new level.
        foreach (var old in row.Children.ToArray())
            old.Destroy();
        // level counts from 1 and must not exceed the length of Doors, or the index fails.
        var count = PelgoranSheet.Doors[level - 1].Length;
        var board = row.Child($"Level {level}");
        Button[] doors =
        [
            .. Enumerable
                .Range(0, count)
                .Select(place =>
                {
                    // Centres the row on 0 with a step of 210, the width plus a gap of 34. Three
                    // doors stand at -210, 0 and 210, four at -315, -105, 105 and 315; dividing by
                    // 2f keeps the half step for even counts.
                    var door = board.Child("Door").At((place - (count - 1) / 2f) * (Width + 34), 0, Width, Height);
                    door.Draw(Door(level, place));
                    return door.Add(new Button());
                }),
        ];
        return board.Add(
            new PickBoard
            {
                Items = doors,
                Face = Guest,
                AutomaticAfter = 0,
            }
        );
    }

    /// <summary>The cage in which the player rides: two halves that meet in the middle.</summary>
    static SceneObject BuildLift(SceneObject scene, out SceneObject left, out SceneObject right)
    {
        var lift = scene.Child("Lift").Fill();
        (left, right) = (Half(-320), Half(320));
        lift.Active = false;
        return lift;

        SceneObject Half(float x)
        {
            // At 320 from the middle, a half 650 wide reaches 5 past it, so the closed halves
            // overlap by 10 and show no gap.
            var half = lift.Child("Half").At(x, 0, 650, 720);
            half.Draw(Cage);
            return half;
        }
    }

    static (Label Bet, DoubleCounter Won, Label Clock, Label Words) BuildHead(SceneObject scene)
    {
        var words = scene.Child("Words").At(0, -302, 800, 76).Write("", Styles.Title.Sized(50));
        var bet = Panel(-520, "pelgoran.bet").Write("", Styles.Golden.Sized(34));
        var won = Panel(520, "slot.win").Write("0", Styles.Golden.Sized(36)).Counted();
        return (bet, won, scene.Child("Clock").At(0, 158, 80, 44).Child("Time").Fill().Write("", Styles.Golden.Sized(34)), words);

        // Gives back the empty "Value" child and not the panel, so that the caller can write the
        // figure in its own style.
        SceneObject Panel(float x, string name)
        {
            var panel = scene.Child("Panel").At(x, 296, 224, 96).Draw(Board).Owner;
            panel.Child("Name").At(0, 22, 200, 26).Write("", Styles.Small.Sized(17)).Speak(name);
            return panel.Child("Value").At(0, -14, 200, 48);
        }
    }

    static Sprite Dial(int level) => Look.Get($"Pelgoran dial {level}", () => new Sprite(260, 190, canvas =>
            {
                canvas.Translate(130, 108);
                // Painted twice: first the outline in ink, then the dial over it. The needle's
                // share is (level - 1) / 6, which is 0 on level 1, 0.5 on level 4 and 1 on level
                // 7.
                canvas.Rim(PelgoranSymbols.Ink, c => PelgoranSymbols.Dial(c, 98, (level - 1) / 6f));
                PelgoranSymbols.Dial(canvas, 98, (level - 1) / 6f);
            }));

    /// <summary>
    /// Level and place are both in the name because both are painted, the level as the colour of
    /// the wood and in the number, the place in the number.
    /// </summary>
    static Sprite Door(int level, int place) => Look.Get($"Pelgoran door {level} {place}", () => new Sprite(Width, Height, canvas =>
            {
                Frame(canvas);
                var floor = Pelgoran_BonusPlayer.CheckFloor(level);
                var wood = Palette.Of(
                    floor switch
                    {
                        0 => 0x9A4A34u,
                        1 => 0x1F6A66u,
                        2 => 0xB85A78u,
                        _ => 0x3A2A5Au,
                    }
                );
                canvas.FillDown(SKRect.Create(16, 16, Width - 32, Height - 16), 4, wood.Lighter(0.25f), wood, wood.Darker(0.55f));
                // The two panels end at 104 and begin again at 176, which leaves room for the
                // number plate from 116 to 162.
                foreach (var (y, height) in (ReadOnlySpan<(float, float)>)[(34, 70), (176, 144)])
                {
                    canvas.FillDown(SKRect.Create(34, y, Width - 68, height), 6, wood.Darker(0.6f), wood.Lighter(0.1f));
                    canvas.Line(SKRect.Create(34, y, Width - 68, height), 6, wood.Lighter(0.5f).WithAlpha(120), 2);
                }

                canvas.FillDown(SKRect.Create(Width / 2 - 34, 116, 68, 46), 23, PelgoranSymbols.Brass);
                // The number is the level followed by the place in two digits, counted from 1: the
                // first door on level 3 reads 301.
                canvas.LargeText(
                    $"{level}{place + 1:00}",
                    Width / 2,
                    148,
                    28,
                    SKColors.Transparent,
                    PelgoranSymbols.Ink,
                    PelgoranSymbols.Ink
                );
                canvas.Ball(Width - 36, 206, 10, Palette.Of(0xFFD65A));
            }) { Margin = 12 });

    /// <summary>The room behind a door, and who or what is in it.</summary>
    static Sprite Guest(int id) => Look.Get($"Pelgoran guest {id}", () => new Sprite(Width, Height, canvas =>
            {
                Frame(canvas);
                var isAsleep = id == Asleep;
                SKColor[] room = isAsleep
                    ? [Palette.Of(0x16204A), Palette.Of(0x2A2A5E)]
                    : [Palette.Of(0xFFF4C8), Palette.Of(0xFFC870), Palette.Of(0xC8683A)];
                canvas.FillDown(SKRect.Create(16, 16, Width - 32, Height - 16), 4, room);
                canvas.Save();
                // The rays reach 170 from the middle but the room is just 144 wide, so without the
                // clip they would run over the frame. Restore lifts both the clip and the shifts.
                canvas.ClipRect(SKRect.Create(16, 16, Width - 32, Height - 16));
                canvas.Translate(Width / 2, Height / 2 + 26);
                if (isAsleep)
                    Sleeper(canvas);
                else
                {
                    canvas.Rays(0, 0, 12, 170, 0.1f, SKColors.White.WithAlpha(70));
                    // Moves from the middle of the room down to y 340, 4 above the lower edge,
                    // because Stand expects the floor at its origin.
                    canvas.Translate(0, 142);
                    PelgoranGuests.Stand(canvas, id);
                }

                canvas.Restore();
            }) { Margin = 12 });

    /// <summary>
    /// Paints around the origin that Guest has set near the middle of the room: moon and stars
    /// above, bed below.
    /// </summary>
    static void Sleeper(SKCanvas canvas)
    {
        canvas.Star(-40, -104, 4, 9, 2, SKColors.White);
        canvas.Star(38, -126, 4, 7, 2, SKColors.White);
        canvas.Thing(0, -70, 1, 0, PelgoranSymbols.Ink, static c =>
            c.Shape("M8 -30 C-22 -24 -22 24 10 28 C-2 36 -36 28 -36 -2 C-36 -30 -8 -38 8 -30 Z", Palette.Of(0xFFF6C8), Palette.Of(0xF0C04A))
        );
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(20, -34, 26), (38, -60, 34), (54, -92, 44)])
            canvas.LargeText("z", x, y, size, PelgoranSymbols.Ink, SKColors.White, PelgoranSymbols.Pink);
        canvas.Thing(0, 52, 1, 0, PelgoranSymbols.Ink, static c =>
        {
            c.Shape("M-66 0 C-66 -16 66 -16 66 0 L66 40 L-66 40 Z", PelgoranSymbols.Rose);
            c.Shape("M-58 -8 C-58 -34 2 -34 4 -8 Z", SKColors.White, Palette.Of(0xD8D0F0));
            c.Ball(-22, -16, 22, Palette.Of(0xFFD8B8));
            c.Stroke("M-32 -16 q5 5 10 0 M-18 -16 q5 5 10 0", PelgoranSymbols.Ink, 3);
            c.Shape("M-44 -22 C-40 -46 -4 -46 2 -20 C-12 -30 -30 -30 -44 -22 Z", Palette.Of(0x5AD8CC), Palette.Of(0x1F7A74));
        });
    }

    static void Frame(SKCanvas canvas)
    {
        canvas.Glow(SKRect.Create(2, 4, Width - 4, Height), 6, SKColors.Black.WithAlpha(150), 7);
        // Layers from the outside in: brass over the full size, then ink set in by 12. Door and
        // Guest fill from 16, which leaves a line of ink 4 wide. Nothing is set in at the bottom,
        // so the doorway stands open to the floor.
        canvas.FillDown(SKRect.Create(Width, Height), 6, PelgoranSymbols.Brass);
        canvas.Fill(SKRect.Create(12, 12, Width - 24, Height - 12), 4, PelgoranSymbols.Ink);
    }

    static Sprite Cage => Look.Get("Pelgoran cage", static () => new Sprite(650, 720, static canvas =>
            {
                canvas.FillDown(SKRect.Create(650, 720), 0, Palette.Of(0x14444A), Palette.Of(0x0A2A32));
                for (var x = 0; x <= 650; x += 65)
                    canvas.FillDown(SKRect.Create(x - 5, 0, 10, 720), 2, PelgoranSymbols.Brass);
                // The diamonds are 130 wide and high, so five fill the 650 exactly. The rows start
                // at -65 to let the upper edge cut the first one in half.
                for (var y = -65; y < 760; y += 130)
                for (var x = 0; x < 650; x += 130)
                    canvas.Stroke($"M{x} {y + 65} L{x + 65} {y} L{x + 130} {y + 65} L{x + 65} {y + 130} Z", Palette.Of(0xE8B84A), 6);
                // A post at either side makes the picture fit both halves, whichever edge meets in
                // the middle.
                foreach (var x in (float[])[0, 630])
                    canvas.FillDown(SKRect.Create(x, 0, 20, 720), 0, PelgoranSymbols.Brass);
            }));

    /// <summary>
    /// Has the size of the panels in BuildHead, 224 by 96; the margin leaves room for the shadow
    /// that falls below it.
    /// </summary>
    static Sprite Board => Look.Get("Pelgoran board", static () => new Sprite(224, 96, static canvas =>
            {
                canvas.Glow(SKRect.Create(0, 5, 224, 94), 14, SKColors.Black.WithAlpha(150), 7);
                canvas.FillDown(SKRect.Create(224, 96), 14, Palette.Of(0x14555A), Palette.Of(0x061C22));
                canvas.GoldEdge(SKRect.Create(4, 4, 216, 88), 11, 5);
            }) { Margin = 18 });
}
