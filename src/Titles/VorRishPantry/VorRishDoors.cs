/*
 * Builds the bonus round with the numbered doors and steers the boy's walks between them. A
 * VorRishJackPlayer moves him and reports each stop; what a stop means is kept in the variable
 * arrived, which is changed before he sets out. He comes in, Ask unlocks the doors, and a press
 * requests the turn while he is already running. At the door EnterOnceKnown waits for the result:
 * a safe door lets him steal and return for the next choice, any other leads to the burning, the
 * giant and the end of the game.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>Builds the row of five doors.</summary>
static class VorRishDoors
{
    const float Between = 196,
        Row = -98;

    static readonly Controller Door = new Controller()
        .State("DoorIdleAnimation", new Clip(1, loops: true))
        .State(
            "Flash",
            new Clip(1.3f, loops: true)
                .Move("Leaf", Motions.Color(new SKColorF(1.15f, 1.1f, 1), new SKColorF(0.9f, 0.9f, 0.95f)))
                .Move("Leaf", Motions.Pulse(0.03f))
        )
        .State("Open", new Clip(0.5f).Move("Leaf", static (pose, share) =>
            {
                // Narrowing and shifting together make the leaf turn on its left edge. Fully open
                // it is 136 × 0.16, about 22 wide, with its middle 60 to the left, so that edge
                // lies near -71, where it was at -68.
                pose.Scale(1 - 0.84f * Eases.Out(share), 1);
                pose.Move(-60 * Eases.Out(share), 0);
            }))
        .On("Select", to: "Flash")
        .On("Open", to: "Open");

    public static void Build(BonusParts parts)
    {
        var stage = VorRishStage.Build(parts, "vorRish.pickDoor");
        var (scene, own, voice, clock) = (stage.Scene, stage.Own, stage.Voice, stage.Clock);
        var row = scene.Child("Row").At(-70, Row);
        var doors = Enumerable.Range(0, VorRishPantrySheet.Items[VorRishPantrySheet.Doors]).Select(place => AddDoor(row, place)).ToArray();
        var fire = row.Child("Fire").At(0, -127);
        fire.Child("Flames").At(0, 92, 150, 190).Draw(Flames);
        fire.Add(
            new StateMachine
            {
                Controller = new Controller().State(
                    "Burn",
                    new Clip(0.5f, loops: true).Move("Flames", Motions.Scale(0.94f, 1.06f, Eases.Hump))
                ),
            }
        );
        fire.Active = false;
        var hidden = row.Child("Hidden").At(0, -127);
        hidden.Child("Eyes").At(0, 84, 100, 50).Draw(Eyes);
        hidden.Add(
            new StateMachine
            {
                Controller = new Controller()
                    .State("Away", new Clip(1, loops: true).Move(Motions.Fade(0, 0)))
                    .State("JackHide", new Clip(0.7f, loops: true).Move("Eyes", Motions.Slide(0, 0, 0, 6, Eases.Hump))),
            }
        );

        // The walker carries his place in the row, and the figure inside it carries the clips.
        // Bobbing, swaying and shaking therefore never disturb the X that is compared with EndX.
        var walker = row.Child("Walker").At(-820, 0);
        var figure = VorRishJack.Stand(walker.Child("Jack").At(0, -228), VorRishJack.Pose.Waiting, 166);
        var won = row.Child("Won").At(0, 150, 320, 70).Write("", Styles.Title.Sized(50));
        figure.Add(
            new StateMachine
            {
                Controller = new Controller()
                    .State("Wait", new Clip(1.5f, loops: true).Move(Motions.Swing(3)))
                    .State(
                        "JackArrivalAnimation",
                        new Clip(0.34f, loops: true)
                            .Move(Motions.Slide(0, 0, 0, 12, Eases.Hump))
                            .Move(Motions.Frames(VorRishJack.Of(VorRishJack.Pose.Running), VorRishJack.Of(VorRishJack.Pose.Waiting)))
                    )
                    .State(
                        "JackBurnAnimation",
                        new Clip(2.2f)
                            .Move(Motions.Color(new SKColorF(1, 1, 1), new SKColorF(0.16f, 0.13f, 0.14f)), length: 0.5f)
                            .Move(Motions.Shake(14, 20), length: 1)
                            .Move(Motions.Slide(0, 0, 0, 120, Eases.Hump), length: 0.8f)
                    ),
            }
        );
        var player = figure.Add(
            new VorRishJackPlayer
            {
                _jackobj = walker,
                _jackhide = hidden.Get<StateMachine>()!,
                _fire = fire,
                _Buttons = doors,
                Timer = clock.Text,
                EndX = 50,
                SpendTime = 11,
            }
        );

        // Where he is going decides what he does there.
        Action arrived = Ready;
        var isKnown = false;
        // The lambda looks up arrived at each stop. Handing over arrived itself would bind Ready
        // for good, and he would never enter a door.
        player._OnStop.To(() => arrived());
        player._OnInit.To(() =>
        {
            player.IsInit = false;
            SetOut();
        });
        player._OnNext.To(Ask);
        player._OnPlayRunAudio.To(voice, v => v.PlayOnce(own["run"]));
        player._OnSteal.To(voice, v => v.PlayOnce(own["win 2"]));
        player._OnWinText.To(won, static (label, text) => label.Text = text);
        player._OnTotalWinText.To(stage.Total, static (t, win) => t.PlayAdd(win));
        player._OnJackBurn.To(voice, v => v.PlayOnce(own["fire"]));
        player._OnBurn.To(() => player.Run(WakeAndEnd()));
        player._OnGameEnd.To(_ => parts.Finish());
        // A turn is asked for once its door is chosen: one that waited would be lost to whoever is cut off.
        player._OnCallNext.To(player, static (p, _) => p.IsApiFinish = true);
        // The player's own call for a turn is answered at once above, so this flag is what tells
        // that the result is really there. EnterOnceKnown waits for it.
        stage.Turns._OnPlay.To(_ => isKnown = true);
        clock.OnOver.To(player, static p => p.AutoSelece());
        parts.LastRollEvent.To(player.SetInitState);
        foreach (var (place, door) in doors.Index())
            door.Get<Button>()!
                .OnClick.To(() =>
                {
                    clock.Stop();
                    Allow(false);
                    // The target set next is the door's own X, which the walker can use because
                    // both are children of the row: place 3 gives (3 - 2) × 196 = 196.
                    player.ButtonIdle();
                    (player.ButtonIndex, player.EndX, player.SpendTime) = (place, door.Owner.AnchoredPosition.X, 11);
                    arrived = () => player.Run(EnterOnceKnown());
                    // Cleared before the turn is asked for. If it were cleared afterwards, a
                    // result already noted could be wiped out, and he would wait at the door for
                    // ever.
                    isKnown = false;
                    stage.Turns.NextRoundResult();
                    SetOut();
                });

        void Allow(bool may) => Array.ForEach(doors, door => door.Get<Button>()!.Usable = may);

        // Used for coming in and for going to a door. EndX and SpendTime must hold the new target
        // by then: 50 from the set-up, or the door's X from the press.
        void SetOut()
        {
            var machine = figure.Get<StateMachine>()!;
            machine.Play("JackArrivalAnimation");
            // He is heard only if he is seen running already.
            machine.Advance(0);
            player.StartMove();
        }

        void Ready()
        {
            figure.Get<StateMachine>()!.Play("Wait");
            player.JackReady();
        }

        void Ask()
        {
            (won.Text, fire.Active) = ("", false);
            player.ButtonIdle();
            player.ButtonFlash();
            Allow(true);
            clock.Begin();
        }

        // Runs when he has reached the door, so it goes on after the later of two things, his
        // arrival and the result. Until then the response in GameProxy may still be that of the
        // turn before.
        IEnumerator<Wait> EnterOnceKnown()
        {
            yield return Wait.Until(() => isKnown);
            player.OpenDoor();
            fire.Active = true;
            won.Owner.AnchoredPosition = new Vector2(player.EndX, 178);
            // Safe only if there is a response with Exit 0. A missing response or missing choice
            // data does not match the pattern and counts as not safe.
            var isSafe = GameProxy.Instance.SlotModule_BonusGameResponse is { BonusChooseData.Exit: 0 };
            if (isSafe)
            {
                player.JackStartSteal();
                player.ShowWinPrize();
                figure.Get<Image>()!.Alpha = 0;
                arrived = Return;
                player.Run(ComeOut());
            }

            player.JackSelect();
        }

        // He is seen again as soon as he runs.
        IEnumerator<Wait> ComeOut()
        {
            // He stands exactly on EndX while he is inside, so the first difference, from a step
            // or from a new target, means he is leaving. Showing him earlier would put him in
            // front of the door he has entered.
            yield return Wait.Until(() => walker.AnchoredPosition.X != player.EndX);
            hidden.Get<StateMachine>()!.Play("Away");
            figure.Get<Image>()!.Alpha = 1;
        }

        void Return()
        {
            // Changed before he is sent back, so that his next stop leads to Ready. Left at
            // Return, each stop would send him back again.
            arrived = Ready;
            player.JackBackCenter();
        }

        IEnumerator<Wait> WakeAndEnd()
        {
            // The giant wakes after 1.1 seconds, half the length of the 2.2-second
            // JackBurnAnimation, and the game ends 3.1 seconds after the burning was reported.
            yield return Wait.Seconds(1.1);
            stage.WakeGiant();
            yield return Wait.Seconds(2);
            player.GameEnd();
        }
    }

    static StateMachine AddDoor(SceneObject row, int place)
    {
        // Places 0 to 4 give x = -392, -196, 0, 196 and 392. The 2 is the middle of five doors, so
        // another count in the sheet needs another middle here and more colours in Leaf.
        var door = row.Child("Door").At((place - 2) * Between, 0, 160, 266);
        door.Child("Inside")
            .Fill()
            .Draw(Look.Get("VorRish dark", static () => new Sprite(160, 266, static canvas =>
                    {
                        canvas.Arch(SKRect.Create(160, 266), 71, Palette.Of(0x9A7450), Palette.Of(0x4A3420));
                        canvas.Arch(SKRect.Create(12, 14, 136, 252), 60, Palette.Of(0x140E20), Palette.Of(0x3A2A4A));
                        canvas.FillDown(SKRect.Create(-6, 262, 172, 12), 4, Palette.Of(0xC0A080), Palette.Of(0x5A4430));
                    }) { Margin = 8 }));
        // Fits the opening drawn in Inside: that one starts at (12, 14) and is 136 by 252, so its
        // middle lies 7 below the middle of the 160 by 266 door. The name holds the place because
        // each leaf differs, while the dark inside is one picture for all.
        door.Child("Leaf")
            .At(0, -7, 136, 252)
            .Draw(Look.Get($"VorRish small door {place}", () => new Sprite(136, 252, canvas => Leaf(canvas, place))));
        door.Add(
            new Button
            {
                Usable = false,
                Style = new ButtonStyle { UnusableColor = SKColors.White },
            }
        );
        return door.Add(new StateMachine { Controller = Door });
    }

    static void Leaf(SKCanvas canvas, int place)
    {
        uint[] colors = [0xC0504A, 0x4A8AB8, 0xD0A040, 0x5A9A5A, 0x8A5AA8];
        using var round = VorRishPantryRoom.Arch(SKRect.Create(136, 252), 60);
        // Set before anything is drawn, so the straight planks and bands are cut to the arch.
        canvas.ClipRoundRect(round, antialias: true);
        for (var i = 0; i < 4; i++)
            canvas.FillDown(
                SKRect.Create(i * 34, 0, 33, 252),
                2,
                Palette.Of(colors[place]).Lighter(0.25f).Darker(i % 2 == 0 ? 1 : 0.9f),
                Palette.Of(colors[place]).Darker(0.5f)
            );
        foreach (var y in (float[])[60, 190])
            canvas.FillDown(SKRect.Create(0, y, 136, 13), 3, Palette.Of(0xD0D4E8), Palette.Of(0x5A5E80));
        // On the right, away from the edge the leaf turns on.
        canvas.Ball(114, 136, 9, VorRishSymbols.Gold);
        // The player reads 1 to 5, while code and events count the doors from 0.
        canvas.LargeText($"{place + 1}", 64, 152, 58, VorRishSymbols.Dark, SKColors.White, Palette.Of(0xFFF0C0));
    }

    static Sprite Flames => Look.Get("VorRish flames", static () => new Sprite(150, 190, static canvas =>
            {
                canvas.Glow(SKRect.Create(15, 40, 120, 140), 50, Palette.Of(0xFF8A2E).WithAlpha(170), 18);
                canvas.Fire(75, 184, 130, 160, 11);
            }) { Margin = 12 });

    static Sprite Eyes => Look.Get("VorRish eyes", static () => new Sprite(100, 50, static canvas =>
            {
                foreach (var x in (float[])[14, 56])
                {
                    canvas.FillDown(SKRect.Create(x, 8, 30, 34), 15, SKColors.White, Palette.Of(0xE0E4F8));
                    canvas.Fill(SKRect.Create(x + 10, 17, 13, 18), 6.5f, VorRishSymbols.Dark);
                }
            }));
}
