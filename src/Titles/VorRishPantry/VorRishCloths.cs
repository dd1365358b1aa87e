/*
 * Builds the bonus round in which one of seven cloths is pulled off each turn, and wires a
 * VorRishJackCPlayer to the table, the shared stage and the backend. The countdown unlocks the
 * cloths; a press locks them again, tells the player which one it was and sends the vine down to
 * it. When the turn's result is played, the player opens the cloth, and marks in the clips of
 * Covering call back to show the prize, send the vine up and end the turn. The round is over once
 * the giant has been seen awake.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Builds the table with seven covered things.</summary>
static class VorRishCloths
{
    /// <summary>
    /// Four places above and three below, 180 apart, the lower row shifted by half a step. Both
    /// rows are centred on x = -160 like the two shelves, and each lies 79 above its shelf (61 to
    /// -18, -157 to -236), so places and shelves have to be moved together.
    /// </summary>
    static readonly Vector2[] Places =
    [
        new(-430, 61),
        new(-250, 61),
        new(-70, 61),
        new(110, 61),
        new(-340, -157),
        new(-160, -157),
        new(20, -157),
    ];

    /// <summary>
    /// Indexed by the cloth's number, so there must be at least as many colours as places.
    /// </summary>
    static readonly SKColor[] Colors =
    [
        VorRishSymbols.Red,
        Palette.Of(0x3A7AD0),
        Palette.Of(0x3AA05A),
        Palette.Of(0xE09A2E),
        Palette.Of(0x9A4AB8),
        Palette.Of(0x2AA0A8),
        Palette.Of(0xD85A9A),
    ];

    public static void Build(BonusParts parts)
    {
        var stage = VorRishStage.Build(parts, "vorRish.pickCloth");
        var (scene, own, voice, clock) = (stage.Scene, stage.Own, stage.Voice, stage.Clock);
        var table = scene.Child("Table").At(0, -30);
        table.Child("Upper shelf").At(-160, -18, 800, 34).Draw(VorRishBoxes.Board);
        table.Child("Lower shelf").At(-160, -236, 800, 34).Draw(VorRishBoxes.Board);
        VorRishJackCPlayer player = null!;
        var covering = Covering(() => player);
        var cloths = Places.Select((place, number) => AddCloth(table, number, place, covering)).ToArray();
        Button[] presses = [.. cloths.Select(static cloth => cloth.Owner.FindObject("Press")!.Get<Button>()!)];
        Label[] scores =
        [
            .. Places.Select(
                (place, number) => table.Child($"Score {number}").At(place.X, place.Y - 54, 240, 60).Write("", Styles.Title.Sized(44))
            ),
        ];
        var vine = table.Child("Vine").At(0, 330, 44, 560);
        vine.Draw(Vine);
        // Used by the vine and by the boy's figure, each with its own machine. Up holds the object
        // 700 above its place, In brings it down in half a second, and Out takes it back and then
        // falls into Up, ready for the next turn.
        var climbing = new Controller()
            .State("Up", new Clip(1, loops: true).Move(Motions.Slide(0, 700, 0, 700)))
            .State("In", new Clip(0.5f).Move(Motions.Slide(0, 700)))
            .State("Out", new Clip(0.5f).Move(Motions.Slide(0, 0, 0, 700, Eases.In)))
            .On("In", to: "In")
            .On("Out", to: "Out")
            .AtEnd("Out", "Up");
        vine.Add(new StateMachine { Controller = climbing });
        var figure = table.Child("Jack").At(0, 0);
        VorRishJack.Stand(figure.Child("Boy").At(0, 30), VorRishJack.Pose.Reaching, 170);
        figure.Add(new StateMachine { Controller = climbing });
        player = figure.Add(
            new VorRishJackCPlayer
            {
                Cloths = cloths,
                ScoreTexts = scores,
                _times = clock.Text,
            }
        );

        player._OnCountDown.To(() => Allow(true));
        player._OnCountDown.To(clock, static c => c.Begin());
        clock.OnOver.To(player, static p => p.AutoSelece());
        player._SelectItem.To(parts.Backend, static (b, cloth) => b.selectItem = cloth);
        foreach (var (place, cloth) in cloths.Index())
            presses[place]
                .OnClick.To(() =>
                {
                    clock.Stop();
                    // All seven are locked, not just the pressed one, so a turn has one choice;
                    // the next countdown unlocks them.
                    Allow(false);
                    (player.MaskAnimator, player.ClothesIndex) = (cloth, place);
                    (player.JackPosX, player.JackPosY) = (Places[place].X, Places[place].Y);
                    // Moved while the vine is still drawn up: the climbing clips only add an
                    // offset, so this decides where it will hang. Cloth 0 at (-430, 61) puts it at
                    // (-430, 461).
                    vine.AnchoredPosition = new Vector2(Places[place].X, Places[place].Y + 400);
                    player.HideMaskCltoh();
                    player.PlayVineDown();
                    player.JackStartSteal();
                });
        player._OnVineDown.To(vine, static v => v.Get<StateMachine>()!.Trigger("In"));
        player._OnVineUp.To(vine, static v => v.Get<StateMachine>()!.Trigger("Out"));
        player._OnVineUp.To(figure, static f => f.Get<StateMachine>()!.Trigger("Out"));
        player._OnVineDown.To(voice, v => v.PlayOnce(own["run"]));
        player._OnCallNext.To(stage.Turns.NextRoundResult);
        // The result may come at once. The 0.7 seconds are longer than the vine's 0.5-second drop,
        // so the cloth is not pulled before the vine is down.
        stage.Turns._OnPlay.To(player, (p, _) => p.Run(Wait.Seconds(0.7).Then(player.OpenCloth)));
        player._OnTotlaWin.To(stage.Total, static (t, win) => t.PlayAdd(win));
        player._OnTack.To(voice, v => v.PlayOnce(own["win 2"]));
        player._OnSing.To(voice, v => v.PlayOnce(own["win 4"]));
        player._OnScream.To(voice, v => v.PlayOnce(own["fire"]));
        // Only wakes the giant; his sound has an event of its own. The game ends when his object
        // is sent AnimationEnd, which the VorRishWomanPlayer below passes on.
        player._OnGiantUp.To(stage.Giant, static g => g.Trigger(VorRishGiant.Wake));
        player._OnGiantUpAudio.To(voice, v => v.PlayOnce(own["giant"]));
        // When he has been seen awake, it is over.
        stage.Giant.Owner.Add(new VorRishWomanPlayer())._AnimationEnd.To(player, static p => p.GameEnd());
        player._OnGameEnd.To(_ => parts.Finish());
        parts.LastRollEvent.To(player.InitState);
        stage.Turns._OnInit.To(player, static (p, _) => p.InitCountDown());

        void Allow(bool may) => Array.ForEach(presses, press => press.Usable = may);
    }

    /// <summary>A cloth that is pulled off shows what is under it, and what that does.</summary>
    static Controller Covering(Func<VorRishJackCPlayer> player)
    {
        // The index names the state, "0" to "5". State and trigger are both made in the loop
        // below, so a further joy needs only a line here.
        Motion[] joys =
        [
            Motions.Slide(0, 0, 0, 40, Eases.Hump),
            Motions.Spin(360, Eases.InOut),
            Motions.Pulse(0.35f),
            Motions.Swing(26),
            Motions.Shake(12, 12),
            Motions.Flip(),
        ];
        var cloth = new Controller()
            // What is under it must neither look out nor shine through.
            .State("MaskAnimation", new Clip(2.6f, loops: true).Move("Cloth", Motions.Pulse(0.025f)).Move("Thing", Motions.Fade(0, 0)))
            .State("MaskHideAnimation", new Clip(0.35f).Move(Motions.Fade(1, 0.45f)).Move("Thing", Motions.Fade(0, 0)))
            .State(
                "ClothOpen",
                new Clip(0.6f)
                    .Move("Cloth", Motions.Slide(0, 0, 30, 190))
                    .Move("Cloth", Motions.Fade(1, 0))
                    .At(0.55f, _ => player().WinPrize())
            )
            .On("ClothOpen", to: "ClothOpen");
        // Each state that follows ClothOpen hides the cloth itself, because the fade in ClothOpen
        // holds for that state alone. The vine goes up at 0.9, after the 0.8-second joy, and the
        // turn ends at 1.28, just inside the 1.3-second clip.
        foreach (var (place, joy) in joys.Index())
            cloth
                .State(
                    $"{place}",
                    new Clip(1.3f)
                        .Move("Cloth", Motions.Fade(0, 0))
                        .Move("Thing", joy, length: 0.8f)
                        .At(0.9f, _ => player().PlayVineUp())
                        .At(1.28f, _ =>
                        {
                            player().TakeCloth();
                            player().End();
                        })
                )
                .On($"{place}", to: $"{place}");
        // These two do not call End as the joys do. Scream sends the vine up earlier, at 0.6, and
        // takes the cloth; Sing loops without any mark, so leaving it is up to another trigger.
        return cloth
            .State(
                "Scream",
                new Clip(1.3f)
                    .Move("Cloth", Motions.Fade(0, 0))
                    .Move("Thing", Motions.Shake(18, 24))
                    .Move("Thing", Motions.Color(new SKColorF(1, 1, 1), new SKColorF(1, 0.35f, 0.3f)))
                    .At(0.6f, _ => player().PlayVineUp())
                    .At(1.28f, _ => player().TakeCloth())
            )
            .State(
                "Sing",
                new Clip(2, loops: true)
                    .Move("Cloth", Motions.Fade(0, 0))
                    .Move("Thing", Motions.Swing(14))
                    .Move("Thing", Motions.Pulse(0.2f))
            )
            .On("Scream", to: "Scream")
            .On("Sing", to: "Sing");
    }

    static StateMachine AddCloth(SceneObject table, int number, Vector2 place, Controller controller)
    {
        var cloth = table.Child($"Cloth {number}").At(place.X, place.Y, 176, 160);
        // What lies under a cloth follows from its number and not from the result: 0, 3 and 6 show
        // kind 0, 1 and 4 kind 1, 2 and 5 kind 2.
        cloth.Child("Thing").Fill().Draw(Thing(number % 3));
        cloth
            .Child("Cloth")
            .Fill()
            .Draw(
                Look.Get($"VorRish cloth {number}", () =>
                    new Sprite(176, 160, canvas =>
                        canvas.Thing(88, 82, 1.16f, 0, VorRishSymbols.Dark, c => VorRishSymbols.Napkin(c, Colors[number]))
                    )
                )
            );
        // Locked until the first countdown, so that nothing can be chosen before a turn is open.
        cloth.Child("Press").Fill().Add(new Button { Usable = false });
        return cloth.Add(new StateMachine { Controller = controller });
    }

    static Sprite Thing(int kind) =>
        Look.Get($"VorRish thing {kind}", () => new Sprite(176, 160, canvas => canvas.Thing(88, 92, 0.78f, 0, VorRishSymbols.Dark, c =>
                {
                    if (kind == 2)
                        VorRishSymbols.Bean(c);
                    else
                        VorRishSymbols.Paint(c, kind == 0 ? 'C' : 'X');
                })));

    /// <summary>
    /// One path stroked three times, each thinner and lighter than the last, which gives an
    /// outline, a body and a shine.
    /// </summary>
    static Sprite Vine => Look.Get("VorRish vine", static () => new Sprite(44, 560, static canvas =>
            {
                const string way = "M22 0 C2 80 42 140 22 220 C2 300 42 360 22 440 C14 480 22 520 22 560";
                canvas.Stroke(way, Palette.Of(0x1E5A24), 15);
                canvas.Stroke(way, Palette.Of(0x5AB83A), 9);
                canvas.Stroke(way, Palette.Of(0xC8F08A).WithAlpha(170), 3);
            }) { Margin = 10 });
}
