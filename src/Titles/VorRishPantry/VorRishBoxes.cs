/*
 * Builds one bonus round of the pantry: shelf, boxes, clocks and boy are made here, and a
 * VorRishJackAPlayer is wired between them and the shared stage. A press picks a box, or the
 * player's AutoSelect is called when the clock runs out; Open then has the player open it and
 * begin the turns. From there the clips of Acts carry the round: their marks call the player back
 * to show a prize and begin the next turn, until the act named End finishes the game.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// Builds the shelf with three boxes. The boy stands behind the one that is opened, and dives into it.
/// </summary>
static class VorRishBoxes
{
    const float Shelf = -160;

    /// <summary>Two for each number of turns.</summary>
    const int Clocks = 58;

    /// <summary>
    /// One controller serves all the boxes, so its mark finds the coins through the item it is
    /// handed instead of capturing one. The names in the clips are those of the children made in
    /// AddBox and have to change together with them.
    /// </summary>
    static readonly Controller Box = new Controller()
        .State("BoxIdleAnimation", new Clip(2.4f, loops: true).Move("Box", Motions.Pulse(0.02f)).Move("Clock", Motions.Swing(5)))
        .State(
            "BoxOpenAnimation",
            new Clip(0.9f)
                .Move("Box", Motions.Shake(10), length: 0.5f)
                .Move("Box", Motions.Frames(Picture(false), Picture(false), Picture(true), Picture(true), Picture(true)))
                .At(0.4f, static item => item.Find<Burst>()!.Emit(26))
        );

    static Sprite Picture(bool isOpen) =>
        Look.Get($"VorRish box {isOpen}", () =>
            new Sprite(230, 200, canvas => canvas.Thing(115, 108, 1.45f, 0, VorRishSymbols.Dark, c => VorRishSymbols.Box(c, isOpen)))
        );

    public static void Build(BonusParts parts)
    {
        var stage = VorRishStage.Build(parts, "vorRish.pickBox");
        var (scene, own, voice) = (stage.Scene, stage.Own, stage.Voice);
        var shelf = scene.Child("Shelf").At(-80, Shelf);
        shelf.LocalScale = new Vector3(1.22f);
        shelf.Child("Board").At(0, -104, 1000, 40).Draw(Board);
        var figure = shelf.Child("Jack").At(0, 0);
        var boxes = Enumerable.Range(0, VorRishPantrySheet.Items[VorRishPantrySheet.Boxes]).Select(place => AddBox(shelf, place)).ToArray();
        VorRishJackAPlayer player = null!;
        var boy = VorRishJack.Stand(figure.Child("Boy").At(0, 170), VorRishJack.Pose.Reaching, 200);
        (boy.Pivot, boy.AnchoredPosition) = (new Vector2(0.5f), new Vector2(0, 294)); // he turns head over heels
        boy.Get<Image>()!.Color = SKColors.Transparent;
        // The player does not exist yet when the acts are built. The lambda reads the variable
        // only when a mark is reached, by which time it is set; handing over player itself would
        // pass null.
        figure.Add(new StateMachine { Controller = Acts(() => player) });
        player = figure.Add(
            new VorRishJackAPlayer
            {
                _bonusGameController = stage.Turns,
                Treasures = boxes,
                timer = [.. boxes.Select(static box => box.Owner.FindObject("Clock")!.Get<Image>()!)],
                _timesText = stage.Clock.Text,
                clocks = [.. Enumerable.Range(0, Clocks).Select(Clock)],
                _audios = stage.Prizes,
                Voice = voice,
            }
        );

        player._OnStart.To(stage.Clock, static c => c.Begin());
        player._OnStart.To(player, static p => p.PlayTimeAudio());
        stage.Clock.OnOver.To(player, static p => p.AutoSelect());
        player._SelectItem.To(parts.Backend, static (b, box) => b.selectItem = box);
        foreach (var (place, box) in boxes.Index())
            box.Get<Button>()!
                .OnClick.To(() =>
                {
                    // Stopped first, or the clock could still run out and have AutoSelect choose a
                    // second time.
                    stage.Clock.Stop();
                    player.TreasureIndex = place;
                    player.JackSelect();
                    player._bonusGameController.Run(Open());
                });
        player._OnReConnect.To(() => player._bonusGameController.Run(Open()));
        player._OnCallNext.To(stage.Turns.NextRoundResult);
        player._OnTotlaWin.To(stage.Total, static (t, win) => t.PlayAdd(win));
        player._OnGiantUp.To(stage.WakeGiant);
        player._OnGameEnd.To(_ => parts.Finish());
        parts.LastRollEvent.To(player.ReconnectRound);
        stage.Turns._OnInit.To(player, static (p, _) => p.Init());

        // Shared by a press and by a round that is taken up again. The one-second wait after
        // opening is longer than the 0.9-second BoxOpenAnimation, and the Begin at the end only
        // starts the chain: afterwards each numbered act calls it again.
        IEnumerator<Wait> Open()
        {
            yield return Wait.Seconds(0.9);
            voice.PlayOnce(own["open"]);
            player.OpenTreasures();
            yield return Wait.Seconds(1);
            player.End();
            player.Begin();
        }
    }

    /// <summary>Each turn in another way; the last one ends with the giant's eyes open.</summary>
    static Controller Acts(Func<VorRishJackAPlayer> player)
    {
        // The index of a way is also the name of its state, "0" to "4"; the End act borrows the
        // first way for its jump.
        Motion[] ways =
        [
            Motions.Slide(0, 0, 0, -120, Eases.Hump),
            Motions.Spin(360, Eases.InOut),
            Motions.Slide(0, 0, 0, 70, Eases.Hump),
            Motions.Swing(28),
            Motions.Shake(16, 14),
        ];
        var acts = new Controller().State("Wait", new Clip(1.4f, loops: true).Move("Boy", Motions.Slide(0, 0, 0, 7, Eases.Hump)));
        foreach (var (place, way) in ways.Index())
            acts.State(
                $"{place}",
                new Clip(1.4f).Move("Boy", way, length: 0.9f).At(0.65f, _ => player().WinPrize()).At(1.38f, _ => player().Begin())
            );
        // Calls GameEnd where the numbered acts call Begin, so no further turn follows. The marks
        // keep the order prize, giant, end, and the last, at 3.7, still lies inside the 3.8-second
        // clip.
        acts.State(
            "End",
            new Clip(3.8f)
                .Move("Boy", ways[0], length: 0.9f)
                .Move("Boy", Motions.Cross(0, 0, -900, 40, Eases.In), 2, 0.9f)
                .At(0.65f, _ => player().WinPrize())
                .At(1.5f, _ => player().GiantUp())
                .At(3.7f, _ => player().GameEnd())
        );
        // These names must match the states made above: a sixth way would get a state "5" but no
        // trigger until it is listed here too.
        foreach (var name in (string[])["0", "1", "2", "3", "4", "End"])
            acts.On(name, from: "Wait", to: name);
        return acts;
    }

    static StateMachine AddBox(SceneObject shelf, int place)
    {
        // Places 0, 1 and 2 give x = -320, 0 and 320. The row is centred for three boxes only,
        // although their count comes from the sheet.
        var box = shelf.Child("Treasure").At((place - 1) * 320, 0, 240, 240);
        box.Child("Box").At(0, -6, 230, 200).Draw(Picture(false));
        box.Child("Won").At(0, -78, 250, 60).Write("", Styles.Title.Sized(44));
        box.Child("Clock").At(0, 134, 92, 92).Draw(Clock(0));
        box.Child("Sparks").At(0, 20).Add(new Burst(BurstStyles.Coins));
        box.Add(new Button { Style = new ButtonStyle { UnusableColor = SKColors.White } });
        return box.Add(new StateMachine { Controller = Box });
    }

    /// <summary>
    /// An alarm clock; the first of each pair is a pale one. What it says at the start is only known when a box is
    /// open.
    /// </summary>
    static Sprite Clock(int step) => Look.Get($"VorRish clock {step}", () => new Sprite(92, 92, canvas =>
            {
                // Steps 6 and 7 both read 3, the first pale and the second bright. Step 1 is a
                // bright 0, and step 57, the last one made, a bright 28.
                var isBright = step % 2 == 1;
                foreach (var x in (float[])[20, 52])
                    canvas.FillDown(SKRect.Create(x, 2, 22, 20), 10, VorRishSymbols.Gold, Palette.Of(0x9A6414));
                canvas.FillDown(
                    SKRect.Create(6, 10, 80, 80),
                    40,
                    isBright ? [Palette.Of(0xFFF4B0), Palette.Of(0xE0961E)] : [Palette.Of(0xD0D4E8), Palette.Of(0x7A80A8)]
                );
                canvas.FillDown(SKRect.Create(14, 18, 64, 64), 32, SKColors.White, Palette.Of(0xE8E4F0));
                canvas.LargeText(
                    step == 0 ? "?" : $"{step / 2}",
                    46,
                    63,
                    38,
                    VorRishSymbols.Dark,
                    isBright ? VorRishSymbols.Red : Palette.Of(0x5A5E88)
                );
            }));

    public static Sprite Board =>
        Look.Get("VorRish board", static () =>
            new Sprite(1000, 40, static canvas => canvas.FillDown(SKRect.Create(1000, 36), 8, Palette.Of(0xD8985A), Palette.Of(0x6A3E1E)))
        );
}
