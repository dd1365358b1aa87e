/*
 * Builds the bar's signs and the jackpot effects in code, and plays the step that starts a fever.
 * The builders run first: they make the scene objects and hook them to events of
 * Lumo38UIController and Lumo38GameController, so that later a raised event alone changes what is
 * seen. The effects are put into the pool by name and get their amount and jackpot through
 * Lumo38JackpotEffect. Lumo38FeverStep runs within a spin and reaches the counters only through
 * the view. A jackpot's place (0 street, 1 kings, 2 cherries) ties together colours, names, row
 * items and the effect's events.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What hangs in the bar's two windows: the jackpots on the left, and on the right how near the fever is.</summary>
static class Lumo38Signs
{
    const float Left = -466,
        Right = 472;

    /// <summary>
    /// Goes by the same index as Names, and by the type that Lumo38JackpotPlayer hands over: 0 for
    /// the street, place + 1 for the player's own. Reorder one and the other must follow.
    /// </summary>
    static readonly SKColor[] Colors = [Lumo38Symbols.Cyan, Lumo38Symbols.Yellow, Lumo38Symbols.Red];

    static readonly string[] Names = ["lumo.street", "lumo.kings", "lumo.cherries"];

    /// <summary>
    /// Count plays once and falls back to Rest, which puts the scale back to 1.
    /// </summary>
    static readonly Controller Counting = new Controller()
        .State("Rest", new Clip(0).Move(Motions.Scale(1, 1)))
        .State("Count", new Clip(0.35f).Move(Motions.Pulse(0.3f)))
        .AtEnd("Count", "Rest");

    /// <summary>
    /// The second half ends at 0.2, where the first begins, so the loop has no jump. It moves the
    /// child called "Light", which BuildFever must name just so.
    /// </summary>
    static readonly Controller Blinking = new Controller().State(
        "Blink",
        new Clip(0.9f, loops: true)
            .Move("Light", Motions.Fade(0.2f, 0.8f), length: 0.45f)
            .Move("Light", Motions.Fade(0.8f, 0.2f), 0.45f, 0.45f)
    );

    /// <summary>
    /// The proxy is returned with its row already indexed, as it writes the street's score into
    /// item 0 and the player's own from item 1 on.
    /// </summary>
    public static Lumo38JackpotProxy BuildJackpots(SceneObject scene)
    {
        var place = scene.Child("Jackpots").At(Left, -22, 262, 280);
        PayTableUIControl.Explain(place);
        var row = ValueRow<Lumo38JackpotItem>.Build(
            place,
            [.. Names.Zip(Colors, static (name, color) => new ValueLook(name, Lumo38Symbols.Plate(color), color, color.Lighter(0.3f)))],
            upright: true,
            gap: 10
        );
        // The street's is 0, and the player's own follow.
        foreach (var (index, item) in row.Items.Index())
            item.Index = index;
        // With an engine on this machine one chip a second is added, rounded down: 12.7 seconds
        // after the last win the sign stands 12 higher.
        return place.Add(new Lumo38JackpotProxy { _TimeInterval = 1, Row = row });
    }

    /// <summary>Two counters that run down, and below them what a fever has won; in free games there is the multiplier.</summary>
    public static void BuildFever(SceneObject scene, Lumo38UIController view, Lumo38GameController game, bool isFreeGame)
    {
        // Free games get only the multiplier and return early, so no counter or fever listener is
        // hooked up for them.
        var panel = scene.Child("Fever").At(Right, 38, 280, 400);
        if (isFreeGame)
        {
            var times = panel
                .Child("Times")
                .At(0, 10, 260, 170)
                .Write("", Styles.Title.Sized(130) with { Color = SKColors.White, LowerColor = Lumo38Symbols.Yellow });
            view._OnMulti.To(times, static (label, multi) => label.Text = $"×{multi}");
            return;
        }

        panel
            .Child("Name")
            .At(-8, 122, 220, 54)
            .Write("", Styles.Title.Sized(44) with { Color = SKColors.White, LowerColor = Lumo38Symbols.Pink })
            .Speak("lumo.fever");
        Counter(panel, 26, 'S', Lumo38Symbols.Orange, view._OnBell);
        Counter(panel, -66, 'C', Lumo38Symbols.Red, view._OnCherry);
        var run = panel.Child("Run").At(0, -152, 246, 80);
        run.Draw(Lumo38Symbols.Plate(Lumo38Symbols.Yellow));
        var light = run.Child("Light").At(0, 0, 340, 190).Draw(Look.Light);
        (light.IsLight, light.Color) = (true, Lumo38Symbols.Orange);
        // Sits on the run's plate, because the blinking clip looks for "Light" among its children.
        run.Add(new StateMachine { Controller = Blinking });
        foreach (var (name, x, width) in (ReadOnlySpan<(string, float, float)>)[("auto.count", -72, 84), ("slot.win", 38, 136)])
            run.Child("Name").At(x, 22, width, 22).Write("", Styles.Text.Sized(16)).Speak(name);
        var left = run.Child("Left").At(-72, -10, 84, 46).Write("", Styles.Golden.Sized(38));
        var win = run.Child("Won").At(38, -10, 136, 46).Write("0", Styles.Golden.Sized(28)).Counted(0.5f);
        view._OnFeverCount.To(left, static (label, games) => label.Text = $"{games}");
        // At the last game the count is already 0, but the game type still keeps the plate in
        // view.
        view._OnFeverCount.To(run, static (r, games) =>
            r.Active = games > 0 || Lumo38GameController.Instance.GameType == Lumo38GameController.Lumo38GameType.FeverGame
        );
        // What a fever has won can be read until the next spin.
        game._OnSpin.To(run, r => r.Active &= game.GameType == Lumo38GameController.Lumo38GameType.FeverGame);
        // The amount a fever begins with stands there at once, while later wins are counted up to.
        view._OnInit.To(win, static (counter, amount) => counter.Value = amount);
        view._OnWin.To(win, static (counter, amount) => counter.PlayUp(amount));
        run.Active = false;
    }

    static void Counter(SceneObject panel, float y, char letter, SKColor color, IntEvent told)
    {
        var item = panel.Child($"Counter {letter}").At(0, y, 246, 92);
        item.Draw(Lumo38Symbols.Plate(color));
        item.Child("Picture").At(-62, 0, 88, 82).Draw(Lumo38Symbols.Symbol(letter));
        var number = item.Child("Number")
            .At(50, 0, 110, 64)
            .Write("", Styles.Golden.Sized(52) with { Color = SKColors.White, LowerColor = color.Lighter(0.3f) });
        // Belongs to the number's own object, so the plate and the picture keep still when it
        // pulses.
        var machine = number.Owner.Add(new StateMachine { Controller = Counting });
        told.To(number, (label, left) =>
        {
            // Only a changed number pulses: 5 after 5 does nothing, 4 after 5 does. The label
            // starts empty, so the first number pulses too, even a 0.
            var text = $"{left}";
            if (label.Text == text)
                return;
            label.Text = text;
            machine.Play("Count");
        });
    }

    /// <summary>The whole screen says which jackpot it is; and a sign that lights up, flickers and stays dark.</summary>
    public static void AddEffects(SceneObject pool)
    {
        Effects.Add(pool, Lumo38JackpotPlayer.Won, static item =>
        {
            item.Fill();
            item.Child("Shade").Fill().Draw(Look.Shade);
            var rays = item.Child("Rays").At(0, 60).Draw(Look.Sunburst);
            (rays.IsLight, rays.Alpha) = (true, 0.7f);
            // Behind the sign, which they would hide.
            item.Child("Coins").At(0, 60).Add(new Burst(BurstStyles.Coins));
            var sign = item.Child("Sign").At(0, 60, 760, 250);
            var plate = sign.Draw(Lumo38Symbols.Plate(Colors[0]));
            var name = sign.Child("Name").At(0, 56, 680, 90).Write("", Styles.Title.Sized(74));
            // In the best hall the street's jackpot has ten digits.
            var amount = ScoreDigitsRunPlayer.Build(sign.Child("Amount").At(0, -44, 700, 110), new(58, 110), 10, Styles.Golden.Sized(92));
            // Lumo38JackpotPlayer finds this on the effect and calls SetView before Play. The
            // losing effect has none, and there the call is skipped.
            var view = item.Add(new Lumo38JackpotEffect());
            for (var type = 0; type < Names.Length; type++)
            {
                // A copy for the handlers: they run long after the loop, and would all read type
                // as 3 then, past the end of Names.
                var place = type;
                view._TypeEvent[type].To(name, label => label.Speak(Names[place]));
                view._TypeEvent[type].To(plate, image => image.Sprite = Lumo38Symbols.Plate(Colors[place]));
            }

            // SetView raises the type's event first, so name and plate are already right when the
            // digits start.
            view._OnWin.To(amount, static (digits, win) =>
            {
                digits.CloseAllDigits();
                digits.SetNumber(win);
                digits.Play();
            });
            amount._OnAllDigitStop.To(amount, static (digits, _) => digits.Run(Motions.Pulse(0.12f).Over(digits.Owner, 0.4)));
            // The last fade begins at 3.9 and takes 0.3, which fills the 4.2 seconds exactly. The
            // player counts the prize after _JackpotDelayTime, which has to be shorter than this
            // for the sign still to be seen.
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(4.2f)
                        .Move(Motions.Fade(0, 1), length: 0.2f)
                        .Move("Sign", Motions.Pop(0.2f), length: 0.5f)
                        .Move("Rays", Motions.Spin(60))
                        .Move("Sign", Motions.Pulse(0.06f), 1.8f, 0.5f)
                        .At(0.5f, ReelEffect.Burst)
                        .At(1.2f, ReelEffect.Burst)
                        .At(1.9f, ReelEffect.Burst)
                        .Move(Motions.Fade(1, 0), 3.9f, 0.3f)
                )
            );
        });
        Effects.Add(pool, Lumo38JackpotPlayer.Lost, static item =>
        {
            item.Size = new Vector2(262, 206);
            item.Glow("Light", 420, 330, Lumo38Symbols.Yellow);
            // The sine runs through two and a half half-waves: full at 0.2, 0.6 and 1 of its
            // length, dark at 0.4 and 0.8. So it ends at full light, from where the fade out takes
            // over.
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(0.8f)
                        // It stays on at the third try.
                        .Move("Light", static (pose, t) => pose.Fade(MathF.Abs(MathF.Sin(t * MathF.PI * 2.5f))), length: 0.44f)
                        .Move("Light", Motions.Fade(1, 0), 0.44f, 0.3f)
                )
            );
        });
    }
}

/// <summary>Too much current: all tubes flicker, and then they burn in another colour.</summary>
sealed class Lumo38FeverStep : SpinStep
{
    public required Image Street { get; init; }

    /// <summary>The street in both lights. It is painted beside the game: no frame has time for it.</summary>
    public required Sprite[] Flicker { get; init; }

    public required HighScoreEffect Voice { get; init; }

    /// <summary>
    /// Looked up anew at each use, so after a wait Burn reads what the controller holds by then.
    /// </summary>
    static Lumo38GameController.Lumo38GameData Data => Lumo38GameController.Instance.GameData;

    /// <summary>
    /// Waits for the last script of the spin, and plays only if that has added fever games.
    /// </summary>
    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.HasMoreScripts || Data.feverAddTimes <= 0 ? null : Burn();

    IEnumerator<Wait> Burn()
    {
        var view = Lumo38UIController.Instance;
        // A counter that has grown was used up and filled again, so it is shown at 0 first: 1 and
        // 4 before, 10 and 3 after, gives 0 and 3. The true numbers follow at the end.
        view.FeverInit([.. Data.curFeverRemain.Zip(Data.nextFeverRemain, static (before, after) => after > before ? 0 : after)]);
        // Seven pictures in turn, beginning and ending with Flicker[0]. The waits of 0.05, 0.10
        // and 0.15 seconds repeat, which makes the flicker uneven and 0.65 seconds long.
        for (var flash = 0; flash < 7; flash++)
        {
            Street.Sprite = Flicker[flash % 2];
            yield return Wait.Seconds(0.05 + flash % 3 * 0.05);
        }

        view.Init();
        view.SetReelInfo(Lumo38UIController.Fever);
        view.FeverGameTimes = Data.nextFeverTimes;
        Voice.Play(Data.feverAddTimes, new BigWinEvent("lumo.fever", 0, 0.8f, Rank: 0));
        // The refilled counters must not appear before the announcement is over.
        yield return Wait.Until(() => !Voice.IsPlaying);
        view.FeverInit(Data.nextFeverRemain);
    }
}
