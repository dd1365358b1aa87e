/*
 * Puts the race together once and hands back the RaceShow that runs it. Build makes the hidden
 * panel with field, gate, view, sounds, words and settlement, then Join ties them by events. Once
 * the race plays, the show starts a track of timed cues; they call the HorseGroup, whose events
 * set off the voice, the crowd and the confetti, and each line of the voice is also shown in
 * words. At the end the field's finish stops the race, and that ends the show. All parts must
 * exist before Join, as it subscribes to them directly.
 */
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>Builds the race: its field, what is seen and heard of it, and what is told beside it.</summary>
public static class RaceStage
{
    /// <summary>
    /// The layer of the race's panel. What must stay visible above it takes one more: the notices,
    /// the player's own face, and the clock while the course is empty.
    /// </summary>
    public const int Over = 13;

    /// <summary>
    /// Horse and rider both use this. Head, Breathe and Kicking fall back to Idle by themselves,
    /// but Whip falls back to Start. The Whip trigger is joined from Start alone, so it has no way
    /// out of Idle.
    /// </summary>
    static readonly Controller Standing = new Controller()
        .State("Idle")
        .State("Head", new Clip(2.4f))
        .State("Breathe", new Clip(3.2f))
        .State("Kicking", new Clip(2))
        .State("Start")
        .State("Whip", new Clip(1.6f))
        .AtEnd(from: "Head", to: "Idle")
        .AtEnd(from: "Breathe", to: "Idle")
        .AtEnd(from: "Kicking", to: "Idle")
        .AtEnd(from: "Whip", to: "Start")
        .On("Whip", from: "Start", to: "Whip");

    /// <summary>
    /// RaceShow plays this at each reset and disables the machine right after, so the gate waits
    /// until the machine is enabled again.
    /// </summary>
    static readonly Controller Opening = new Controller().State("Open", new Clip(0.4f));

    /// <summary>
    /// The settlement's timetable: it pops up in 0.3 seconds, calls its panel at 0.7 and 1.4, and
    /// is done at 4.3. That last call must stay within the 4.4 seconds of the clip, for the race
    /// waits to hear that the settlement is done.
    /// </summary>
    static readonly Controller Settling = new Controller()
        .State("Closed", new Clip(0).Move(Motions.Fade(0, 0)))
        .State(
            "Seen",
            new Clip(4.4f)
                .Move(Motions.Pop(0.6f), length: 0.3f)
                .At<VantrossaClose>(0.7f, static panel => panel.OnTotalWin())
                .At<VantrossaClose>(1.4f, static panel =>
                {
                    panel.OnTotalWinFinal();
                    panel.PlayTotalWinFinalAnim();
                })
                .At<VantrossaClose>(4.3f, static panel => panel.Done())
        )
        .On("Start", from: "Closed", to: "Seen")
        .On("Stop", from: "Seen", to: "Closed");

    /// <summary>
    /// The seats and the effect pool must already be in the scene. Notices, clock and the player's
    /// own place may be missing; whatever depends on them is then skipped.
    /// </summary>
    public static RaceShow Build(SceneObject scene)
    {
        // Looks among hidden objects too, and throws if there is no pool at all. The race's
        // effects join the pool's owner, since the controller below asks for them by name.
        RaceEffects.Add(scene.Find<EffectPool>(hiddenToo: true)!.Owner);
        var panel = scene.Child("Race").Fill(0, 92, 0, PlayerHeader.Height);
        panel.Add(new Group { Layer = Over, Clips = true });
        // The news run along its upper edge.
        scene.FindObject("Notices")?.Get<Group>()?.Layer = Over + 1;
        // Switched off until the race opens, so that the player's place keeps its usual layer
        // while the table is seen. Null if there is no such place, which RaceShow allows for.
        var face = scene.FindObject("Place 0")?.Add(new Group { Layer = Over + 1, Enabled = false });
        var (field, post) = (panel.Child("Field"), panel.Child("Post"));
        // The array is needed: a bare Select would build all the horses anew each time it is gone
        // through. Numbers start at 1, so horse 1 is at index 0.
        var horses = Enumerable.Range(1, VantrossaSheet.Horses).Select(number => Horse(field, number, post)).ToArray();
        var gate = panel.Child("Gate").Add(new StateMachine { Controller = Opening, Enabled = false });
        // The way takes its end range from the first horse, so it counts on the horses having the
        // same.
        var (group, way) = (field.Add(new HorseGroup()), panel.Add(new RaceWay { Post = post, EndRange = horses[0].endRange }));
        var view = panel
            .Child("View")
            .Fill()
            .Add(
                new RaceView
                {
                    Field = group,
                    Way = way,
                    Gate = gate,
                }
            );
        // What lies behind the race is out of reach.
        view.Owner.Add(new Touchable());
        var (sounds, crowd, hooves) = Sounds(panel);
        var order = Order(panel, view, way);
        var words = Words(panel);
        var settlement = Settlement(panel);
        var race = panel.Add(
            new HorseRaceController
            {
                audioManager = sounds,
                Time = panel.Add(new TimesControl()),
                EffectRoot = panel.Child("Effects").Fill(),
                RaillingAnimator = gate,
                HorsePlayers = [.. horses],
                ReadyEffectName = RaceEffects.Ready,
                BonudEffectName = RaceEffects.Bonus,
                CallEffectName = RaceEffects.Call,
            }
        );
        var track = panel.Add(new CueTrack());
        // The show has an object of its own beside the panel, because it is what switches the
        // panel on and off.
        var show = scene
            .Child("Race show")
            .Add(
                new RaceShow
                {
                    Panel = panel,
                    Face = face,
                    TimeLeft = scene.FindObject("Clock")?.Get<Group>(),
                    Race = race,
                    Field = group,
                    Way = way,
                    View = view,
                    Track = track,
                    Told = new CueGroup("Told"),
                    Words = words,
                    Settlement = settlement,
                    Sounds = sounds,
                    Crowd = crowd,
                    Hooves = hooves,
                    RunningOrder = order,
                }
            );
        // The camera and the shutter's sound are not kept by the show; the events joined here are
        // their link to it.
        Join(
            show,
            panel.Add(new CameraPlayer { Time = race.Time }),
            panel.Add(new AnimationPlayAudio { audioClips = [RaceSounds.Camera], Source = sounds.Source })
        );
        // RaceShow takes an active panel for an open race. Left on, Watch would return at once and
        // the first race would be treated as one joined late.
        panel.Active = false;
        return show;
    }

    /// <summary>
    /// The rider gets a state machine of its own, so that it can move apart from the horse though
    /// both know the same states. Numbers start at 1.
    /// </summary>
    static HorsePlayer Horse(SceneObject field, int number, SceneObject post)
    {
        var item = field.Child($"Horse {number}");
        item.Child("Dust").Add(new HorseDust());
        item.Add(new StateMachine { Controller = Standing });
        return item.Add(
            new HorsePlayer
            {
                HorseNumber = number,
                HorseGroupTransForm = post,
                GirlAnimator = item.Child("Rider").Add(new StateMachine { Controller = Standing }),
            }
        );
    }

    /// <summary>
    /// When what happens, in seconds from the start. The line must be reached in the last fifth of the last move: from there
    /// on the field stands as it has been drawn.
    /// </summary>
    static void Join(RaceShow show, CameraPlayer camera, AnimationPlayAudio photo)
    {
        // These times are tied to those in RaceShow. A latecomer is brought to 23 seconds at most,
        // or to 28.5 if he is later than 33, so the end of the field at 28.6 and the finish at 29
        // are still ahead of him and the show closes as usual.
        var (race, field, sounds) = (show.Race, show.Field, show.Sounds);
        // Cues marked as told are muted while a latecomer is caught up; the checks of the ranking
        // are not, because they lead the horses. Whoever joins at 10 seconds gets the checks of
        // 0.6, 4.7 and 8.8, but none of the five told cues before them and between. The check at
        // 23.2 comes just ahead of the finish stage at 23.21, so a shift of one means a shift of
        // the other.
        show.Track.At(0.1, field.Railling, show.Told)
            .At(0.6, field.CheckLineRankRace)
            .At(2.8, field.TrackFront, show.Told)
            .At(4.69, field.TrackFront2, show.Told)
            .At(4.7, field.CheckLineRankRace)
            .At(7.9, field.TrackFrontStopTime, show.Told)
            .At(8.8, field.CheckCurveRankRace)
            .At(9.9, field.TrackCurveStart, show.Told)
            .At(11.4, field.TrackCurve, show.Told)
            .At(12.9, field.CheckCurveSecondRankRace)
            .At(13.6, field.TrackCurveStopTime, show.Told)
            .At(16.2, camera.onSun, show.Told)
            .At(15, field.CheckLineRankRace)
            .At(15.9, field.TrackSprintStart, show.Told)
            .At(19.05, field.TrackSprint, show.Told)
            .At(19.1, field.CheckLineRankRace)
            .At(23.1, field.TrackSurpass, show.Told)
            .At(23.2, field.CheckEndRankRace)
            .At(23.21, race.StartFinishStage, show.Told)
            .At(24.8, field.TrackSprintStopTime, show.Told)
            .At(26.8, camera.onEnd, show.Told)
            .At(28.6, field.ReceEnd, show.Told)
            .At(29, field.FinishRace, show.Told);
        // From here on each stage of the field sets off its line of commentary. Where the event
        // carries a horse, it is passed on for the voice to choose by.
        field._OnRailling.To(sounds, static s => s.playRaillingAudio());
        field._OnTrackFront.To(sounds, static (s, horse) => s.playTrackFrontAudio(horse));
        field._OnTrackFront2.To(sounds, static (s, horse) => s.playTrackFront2Audio(horse));
        field._OnTrackFrontStopTime.To(sounds, static s => s.playTrackFrontStopTimeAudio());
        field._OnTrackCurveStart.To(sounds, static s => s.playTrackCurveStartAudio());
        field._OnTrackCurve.To(sounds, static s => s.playTrackCurveAudio());
        field._OnTrackCurveStopTime.To(sounds, static s => s.playTrackCurveStopTimeAudio());
        field._OnTrackSprintStart.To(sounds, static s => s.playTrackSprintStartAudio());
        // The crowd grows in steps: 0.5 when the show opens, 0.8 from the sprint on, and 1 when
        // the field passes at the end. Opening the show sets it back.
        field._OnTrackSprintStart.To(() => show.Crowd.Volume = 0.8f);
        field._OnTrackSprint.To(sounds, static (s, horse) => s.playTrackSprintAudio(horse));
        field._OnTrackSurpass.To(sounds, static (s, horse) => s.playTrackSurpassAudio(horse));
        field._OnTrackSurpass.To(_ => show.Crowd.Volume = 1);
        field._OnTrackSprintStopTime.To(sounds, static (s, horse) => s.playTrackSprintStopTimeAudio(horse));
        field._OnChampion.To(sounds, static s => s.playChampionAudio());
        field._OnChampion.To(race, static r => EffectPool.Instance.GetEffect(Effects.Confetti, r.EffectRoot, r.EffectRoot).Play());
        field._OnRunnerUPp.To(sounds, static s => s.playRunnerUpAudio());
        // Just quiets the hooves and hides the running order; the panel stays open until the race
        // is stopped.
        field._OnRaceEnd.To(show, static s => s.Pull());
        // The way out leads through the race: its stop raises OnStop, which ends the show further
        // down, and that closes the panel and lets the cloth be paid.
        field._OnFinish.To(race, static r => r.Stop());
        // Horses do not know the sounds. They report first and second place to the field, which
        // raises the events for cheers and confetti, and their speed at the finish to the race,
        // which sets the pace of time.
        foreach (var horse in race.HorsePlayers)
        {
            horse.onFinishStage.To(race, static (r, speed) => r.CheckTimeSpeed(speed));
            horse.onChampion.To(field, static f => f.Chamoion());
            horse.onRunnerUp.To(field, static f => f.RunnerUp());
        }

        camera.OnSun.To(show.View, static v => v.Dazzle());
        // Track, way and hooves start here and not in RaceShow.Begin, so nothing is cued before
        // the race says that it plays.
        race.OnPlay.To(show, static s => s.Go());
        // The stop at the line is a photograph: a flash, and the one clip that Build gave to the
        // player, hence index 0.
        race.OnPause.To(show.View, static v => v.Flash());
        race.OnPause.To(photo, static p => p.PlayAudioChip(0));
        // The voice needs the present order to know which horse a line is about.
        race.OnRankArray.To(sounds, static (s, order) => s.CurrentHorseNumber = order);
        // One event both checks the bonus and opens the settlement.
        race.OnEffect.To(race, static r => r.CheckBonusEffectStatus());
        race.OnEffect.To(show.Settlement, static s => s.Show());
        show.Settlement._OnLayoutEvent.To(show.Settlement.Owner, static (panel, isSeen) => panel.Active = isSeen);
        // The race is told in two steps that the settlement has been seen: the effects are loaded
        // again, and EffectFinal is set.
        show.Settlement.OnDone.To(race, static r => r.ReloadEffects());
        show.Settlement.OnDone.To(race, static r => r.EffectFinal = true);
        race.OnStop.To(show, static s => s.End());
        // The words follow the voice line by line, so a line that the voice does not raise is not
        // written either.
        sounds.OnLine.To(show.Words, static (w, line) => w.Say(line));
    }

    /// <summary>
    /// Four sources, because they are steered apart: RaceShow lowers the pitch of the hooves in
    /// slow motion and changes the crowd's volume, and neither may touch the commentary. The
    /// fanfare and the gate share the near one. The names Hooves and Crowd are the keys by which
    /// RaceShow starts and stops the loops, so both sides must change together.
    /// </summary>
    static (VantrossaAudioManager Voice, AudioSource Crowd, AudioSource Hooves) Sounds(SceneObject panel)
    {
        var item = panel.Child("Sounds");
        AudioSource Source(string name) => item.Child(name).Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var (voice, near, hooves, crowd) = (Source("Commentary"), Source("Near"), Source("Hooves"), Source("Crowd"));
        return (
            item.Add(
                new VantrossaAudioManager
                {
                    vantrossaAudio = RaceSounds.Commentary(),
                    Source = voice,
                    _CustomizedAudios =
                    [
                        new("Opening", RaceSounds.Opening, near),
                        new("Railling", RaceSounds.Gate, near),
                        new("Hooves", RaceSounds.Hooves, hooves),
                        new("Crowd", RaceSounds.Crowd, crowd),
                    ],
                }
            ),
            crowd,
            hooves
        );
    }

    /// <summary>The field from the first to the last, and how far it still has to go.</summary>
    static SceneObject Order(SceneObject panel, RaceView view, RaceWay way)
    {
        var box = panel.Child("Order").At(0, 240, 372, 62);
        box.Draw(TableLook.Plate);
        // Six places 57 apart, centred by the 2.5: the first at -142.5, the last at 142.5. The
        // leader's is larger, 46 against 38.
        var places = Enumerable
            .Range(0, VantrossaSheet.Horses)
            .Select(place =>
                box.Child($"Place {place + 1}").At((place - 2.5f) * 57, 5, place == 0 ? 46 : 38, place == 0 ? 46 : 38).Add(new Image())
            )
            .ToArray();
        // The pictures lie in the order of the horses' numbers, so horse 1 is at index 0.
        view.OnOrder.To(
            box.Add(
                new RankingPlayer
                {
                    rankings = places,
                    numbers = [.. Enumerable.Range(1, 6).Select(static horse => RaceLook.Number(horse))],
                }
            ),
            static (strip, order) => strip.CheckCurrentRanking(order)
        );
        var left = box.Bar(Tone.Gold, 0, -25, 340, 7);
        // The bar ignores the order that comes with the event and reads the way instead, so it
        // moves as often as the order is told.
        view.OnOrder.To(_ => left.FillAmount = way.Distance / Course.Length);
        return box;
    }

    /// <summary>
    /// The component has an object of its own beside the band, since its routine switches the band
    /// on and off. The band starts hidden and is shown with the first line.
    /// </summary>
    static RaceWords Words(SceneObject panel)
    {
        var band = panel.Child("Commentary").At(0, -226, 700, 58);
        band.Draw(TableLook.Plate);
        var mark = band.Child("Horse").At(-314, 0, 42, 42).Add(new Image());
        var text = band.Child("Words").Fill(66, 4, 66, 4).Write("", Styles.Text.Sized(28));
        band.Active = false;
        return panel
            .Child("Words")
            .Add(
                new RaceWords
                {
                    Band = band,
                    Mark = mark,
                    Text = text,
                }
            );
    }

    static VantrossaClose Settlement(SceneObject panel)
    {
        var box = panel.Child("Settlement").At(0, -62, 640, 318);
        box.AsPanel(Palette.Night);
        // These three positions are repeated by the cells in Line; move a column in both places.
        // The key is the name of the child as well as of its text.
        foreach (var (x, key) in ((float, string)[])[(-14, "race.odds"), (104, "race.stake"), (222, "race.win")])
            box.Child(key).At(x, 112, 112, 24).Write("", Styles.Small.Sized(16)).Speak(key);
        var (one, two) = (Line(box, "race.winner", 72, 1), Line(box, "race.pair", 18, 2));
        box.Child("Total").At(-170, -36, 200, 30).Write("", Styles.Text.Sized(20)).Speak("race.total");
        var total = box.Child("Total win").At(206, -36, 150, 36).Write("", Styles.Golden.Sized(27));
        var final = box.Child("Final").At(0, -98, 560, 70);
        final.Draw(Look.Well);
        var times = final.Child("Times").At(-190, 0, 96, 66).Add(new Image());
        var amount = final.Child("Amount").At(60, 0, 380, 62).Write("", Styles.Golden.Sized(46));
        // Counts up for 1.4 seconds. The value is written without decimals and with the separators
        // of the current culture, so 12500 becomes 12,500 in English.
        var counter = amount.Owner.Add(new IntCounter { Duration = 1.4f });
        counter._OnValue.To(amount, static (label, value) => label.Text = value.ToString("N0"));
        // Lies at the same spot as the final amount, so the two are meant for different outcomes;
        // VantrossaClose holds both.
        var comfort = box.Child("Comfort").At(0, -98, 560, 44);
        comfort.Write("", Styles.Golden.Sized(25)).Speak("race.next");
        // On the same object as VantrossaClose, which the cues in Settling call.
        box.Add(new StateMachine { Controller = Settling });
        // The second number of a Range is a count: 2 and 4 give the pictures for 2, 3, 4 and 5
        // times, with 2 at index 0.
        var close = box.Add(
            new VantrossaClose
            {
                OnlyObjcet = one,
                ContinuousObjcet = two,
                TotalWinLayoutObjcet = final,
                MutliSprite = times,
                TotalWinText = total,
                Comfort = comfort,
                TotalWinFinalText = counter,
                RankSprites = [.. Enumerable.Range(1, 6).Select(static horse => RaceLook.Number(horse))],
                MutliSprites = [.. Enumerable.Range(2, 4).Select(RaceLook.Times)],
            }
        );
        // Without a multiplier beside it, the amount stands in the middle.
        close._OnLayoutEvent.To(_ =>
            (times.Owner.Active, amount.Owner.AnchoredPosition) = (close.Mutli > 1, new(close.Mutli > 1 ? 60 : 0, 0))
        );
        return close;
    }

    /// <summary>
    /// Used with one horse for the winner and with two for the pair. The number of marks also
    /// decides where the text beside them begins.
    /// </summary>
    static VantrossaLine Line(SceneObject box, string key, float y, int horses)
    {
        var line = box.Child(key).At(0, y, 580, 48);
        line.Draw(Look.Well);
        Image[] marks =
        [
            .. Enumerable.Range(0, horses).Select(i => line.Child($"Horse {i}").At(-258 + i * 42, 0, 38, 38).Add(new Image())),
        ];
        // Moves right by 42 for each mark: its middle is at -162 beside one horse and at -120
        // beside two.
        line.Child("About")
            .At(-258 + horses * 42 + 54, 0, 124, 40)
            .Write("", Styles.Small.Sized(14) with { Wrap = true, LineHeight = 1.05f, Across = Align.Start })
            .Speak(key);
        // The positions given below are those of the headings in Settlement.
        Label Cell(string name, float x, TextStyle style) => line.Child(name).At(x, 0, 112, 34).Write("", style);
        return line.Add(
            new VantrossaLine
            {
                Horses = marks,
                Odds = Cell("Odds", -14, Styles.Text.Sized(21)),
                Stake = Cell("Stake", 104, Styles.Text.Sized(21)),
                Win = Cell("Win", 222, Styles.Golden.Sized(23)),
            }
        );
    }
}
