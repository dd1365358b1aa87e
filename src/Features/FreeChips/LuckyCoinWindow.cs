/*
 * Builds and runs a dialog with five face-down coins, of which the player turns one over. Open
 * wires it all: a click locks the window and calls LuckyCoinRequest, whose events feed
 * LuckyCoinManager, and the manager's events in turn drive the coins, the labels and the counter.
 * Once _OnExit is raised, Close shows the amounts step by step, and _OnResult closes the dialog.
 * Coin numbers start at 1 in the request and the manager, but at 0 in the array of coins.
 */
using SkiaSharp;

/// <summary>The window in which one of five lucky coins is turned over.</summary>
static class LuckyCoinWindow
{
    const int Coins = 5;
    const float Size = 150,
        Step = 168;

    /// <summary>
    /// A click leads a closed coin to Chosen if Choose is 1, and otherwise to Other. The face is
    /// swapped while the coin stands edge-on, so each At has to stay in the middle of its flip: 0.7
    /// / 2 = 0.35 for Chosen, and 1 + 0.5 / 2 = 1.25 for Other, whose flip begins after the 0.9 of
    /// Chosen are over. Lucky holds the scale of 1.16 at which Chosen ends, so the coin doesn't
    /// jump when the loop begins.
    /// </summary>
    static readonly Controller Coin = new Controller()
        .Parameter("Choose")
        .State("Closed", new Clip(0).Move("Light", Motions.Fade(0, 0)))
        .State(
            "Chosen",
            new Clip(0.9f)
                .Move(Motions.Flip(1.5f), 0, 0.7f)
                .At(0.35f, Open)
                .Move("Light", Motions.Fade(0, 1), 0.3f, 0.4f)
                .Move(Motions.Scale(1, 1.16f, Eases.Back), 0.5f)
        )
        .State("Lucky", new Clip(1.2f, loops: true).Move("Light", Motions.Pulse(0.2f)).Move(Motions.Scale(1.16f, 1.16f)))
        .State(
            "Other",
            new Clip(1.6f)
                .Move(Motions.Flip(), 1, 0.5f)
                .Move("Light", Motions.Fade(0, 0))
                .At(1.25f, Open)
                .At(1.25f, static coin => coin.Get<Image>()!.Alpha = 0.55f)
        )
        .State("Seen", new Clip(0).Move("Light", Motions.Fade(0, 0)))
        .On("Click", from: "Closed", to: "Chosen", and: new Condition("Choose", Compare.Equal, 1))
        .On("Click", from: "Closed", to: "Other")
        .AtEnd(from: "Chosen", to: "Lucky")
        .AtEnd(from: "Other", to: "Seen");

    /// <summary>
    /// The name contains isOpen because the drawing depends on it; with one name for both, the two
    /// faces would share an entry in Look.
    /// </summary>
    static Sprite Face(bool isOpen) => Look.Get($"lucky coin {isOpen}", () => new Sprite(150, 150, canvas =>
            {
                var area = SKRect.Create(6, 4, 138, 138);
                canvas.Glow(SKRect.Create(6, 12, 138, 138), 69, SKColors.Black.WithAlpha(150), 7);
                canvas.FillDown(area, 69, Palette.Of(0xFFF3B0), Palette.Of(0xF2A916), Palette.Of(0x9A5606));
                canvas.FillDown(
                    SKRect.Inflate(area, -11, -11),
                    58,
                    Palette.Of(isOpen ? 0xFFE27Au : 0xD98A0Eu),
                    Palette.Of(isOpen ? 0xFFF6CCu : 0xFFCE4Eu)
                );
                // The 36 notches stand 10 degrees apart on a circle of radius 63.5 around (75,
                // 73), which is the middle of area: 6 + 138 / 2 and 4 + 138 / 2. Taking off 1.6,
                // half a notch, centres each one on its point.
                for (var notch = 0; notch < 36; notch++)
                {
                    var angle = notch * MathF.Tau / 36;
                    canvas.Fill(
                        SKRect.Create(75 + 63.5f * MathF.Cos(angle) - 1.6f, 73 + 63.5f * MathF.Sin(angle) - 1.6f, 3.2f, 3.2f),
                        1.6f,
                        Palette.Of(0x8A4A04).WithAlpha(150)
                    );
                }

                // The open face keeps its middle free, as the amount is written there.
                if (!isOpen)
                    Clover(canvas);
            }) { Margin = 12 });

    public static Dialog Open(SceneObject scene, Managers managers)
    {
        var dialog = Dialog.Build(scene, "chips.coins", 960, 400);
        var (panel, close) = (dialog.Panel, dialog.AddClose());
        var hint = panel.Child("Hint").At(0, 98, 820, 30).Write("", Styles.Text.Sized(19)).Speak("chips.pick");
        var bonus = panel.Child("Bonus").At(0, -104, 820, 30).Write("", Styles.Text.Sized(19));
        var total = panel.Child("Total").At(0, -146, 600, 56).Write("", Styles.Golden.Sized(46));

        var request = panel.Add(new LuckyCoinRequest { _rpcRequester = managers.Requester });
        // Spread into an array at once, so AddCoin runs once for each place. A lazy sequence would
        // build new coins each time it is gone through.
        SceneObject[] coins = [.. Enumerable.Range(0, Coins).Select(place => AddCoin(panel, place))];
        var exit = new LuckyCoinExit();
        // The same exit object goes into the Show state and into the manager below, so it is made
        // before both.
        var course = panel
            .Child("Course")
            .Add(
                new StateMachine
                {
                    Controller = new Controller()
                        .State("Waiting")
                        .State("Show", new Clip(4.2f), () => exit)
                        .State("Over")
                        .On("Click", from: "Waiting", to: "Show")
                        .AtEnd(from: "Show", to: "Over"),
                }
            );
        // _coinAni and _coinArray keep the order of coins, so one index means the same coin in all
        // three. The labels are still inactive here and are found only with hiddenToo.
        var game = panel.Add(
            new LuckyCoinManager
            {
                _luckyCoinAni = course,
                _LuckyCoinExit = exit,
                _coinAni = [.. coins.Select(static coin => coin.Get<StateMachine>()!)],
                _coinArray = [.. coins.Select(static coin => coin.Find<Label>(hiddenToo: true)!)],
            }
        );
        var player = panel.Add(new Impatience { Place = panel });
        var counter = total.Counted(1.4f);
        foreach (var (place, coin) in coins.Index())
        {
            var button = coin.Get<Button>()!;
            // Has to be the first listener: the condition given to HoldPurse in the next one is
            // true only while the close button is hidden, and this call hides it.
            button.OnClick.To(() => Allow(false));
            button.OnClick.To(() => PlayerProxy.Instance.HoldPurse(() => close.Exists() && !close.Owner.Active));
            button.OnClick.To(request, r => r.PickUpCoin(place + 1));
            var move = coin.Get<CoinController>()!;
            game._OnPlay.To(move, static m => m.Play());
            move._OnStop.To(button, static b => b.Enabled = true);
            move._OnSelected.To(coin, static c => EffectPool.Instance.GetEffect(Effects.CoinBurst, c, c).Play());
        }

        request._selectCoinIndex.To(game, static (g, chosen) => g.CoinIndex = chosen);
        request._OnLuckyCoinPickInfoEvent.To(game, static (g, info) => g.SetRequestInfo(info));
        request._requestFail.To(static () => Refusals.Prompt("a027"));
        // Brings back the close button and the coins for another try. It also turns the HoldPurse
        // condition false.
        request.OnFailed.To(() => Allow(true));
        game._OnEnableChip.To(hint, static h => h.Owner.Active = false);
        // CoinIndex starts at 1, so coin 3 is coins[2]. The request must have reported the chosen
        // coin before this is raised, as a 0 would index -1 and throw.
        game._OnEnableChip.To(() => coins[game.CoinIndex - 1].Get<CoinController>()!.Select());
        game._OnChipDef.To(game, static (g, chips) => g.Chip = chips);
        game._OnChipBonus.To(game, static (g, percent) => g.VipBonus = percent / 100);
        game._OnChipTotal.To(game, static (g, chips) => g.ResultChip = chips);
        // The text is kept from the moment the total is known until _OnResult forgets it, so a
        // window that goes away in between leaves the prize to be told later.
        game._OnChipTotal.To(static chips => UnseenPrize.Keep(Wording.Format("wheel.amount", chips)));

        // What lay under the coin, then what the VIP level adds, then all of it.
        game._OnExit.To(game, g => g.Run(Close(g, Seen)));
        game._OnChip.To(counter, static (c, chips) => c.PlayUp(chips));
        game._OnVipPlus.To(bonus, static (label, percent) => label.Text = percent > 0 ? Wording.Format("chips.vip", percent) : "");
        game._OnWashScore.To(counter, static (c, chips) => c.PlayUp(chips));
        game._OnResult.To(static _ => UnseenPrize.Forget());
        game._OnResult.To(dialog, static d => d.Close());
        // Whoever has picked a coin and seen enough presses, and what comes next comes sooner.
        player._OnHurry.To(() =>
        {
            // The close button is hidden from the pick on, so presses before it change nothing. At
            // speed 4 the whole Show clip would take 4.2 / 4 = 1.05 seconds.
            if (!close.Owner.Active)
                course.Speed = 4;
        });
        // It keeps the prize as it goes, and the lobby looks for that as soon as the window is closed.
        dialog.OnClose.To(game, static g => g.Remove());
        dialog.OnClose.To(managers.Starter, static s => s.GetUserDataToPlayerData());
        dialog.OnClose.To(dialog.Owner, static o => o.Destroy());
        dialog.Open();
        // Comes after all the wiring, so that whatever it raises already has its listeners.
        game.Initialize();
        return dialog;

        // Each wait of Close passes through here, so the Impatience is begun anew before every
        // pause.
        Wait Seen(double seconds)
        {
            player.Begin();
            return player.Pause(seconds);
        }

        // The way out is open as long as no coin has been picked.
        void Allow(bool may)
        {
            close.Owner.Active = may;
            foreach (var coin in coins)
                coin.Get<Button>()!.Enabled = may;
        }
    }

    /// <summary>
    /// Runs as a coroutine on the manager, one step for each wait. With a VIP bonus the waits add
    /// up to 1.6 + 1.6 + 1.2 = 4.4 seconds, without one to 2.8. AddResult stays last, because the
    /// event of the result closes the window.
    /// </summary>
    static IEnumerator<Wait> Close(LuckyCoinManager game, Func<double, Wait> seen)
    {
        game.AddChip();
        yield return seen(1.6);
        if (game.VipBonus > 0)
        {
            game.AddVipPlus();
            game.EnterWashScore();
            yield return seen(1.6);
        }

        // The whole amount stays until it has been read.
        yield return seen(1.2);
        game.AddResult();
    }

    static SceneObject AddCoin(SceneObject panel, int place)
    {
        // All come out of one stack.
        var coin = panel.Child($"Coin {place + 1}").At(0, 0, Size, Size);
        // The clips of Coin address this child by its name, so "Light" must be the same in both.
        var light = coin.Child("Light").At(0, 0, Size * 1.7f, Size * 1.7f).Draw(Look.Light);
        (light.IsLight, light.Color, light.Alpha) = (true, Palette.Of(0xFFB030), 0.55f);
        coin.Draw(Face(false));
        var amount = coin.Child("Amount").At(0, 0, Size - 36, 44).Write("", Styles.Golden.Sized(30));
        amount.Owner.Active = false;
        // Stays disabled until _OnStop reports that the coin has come to rest.
        coin.Add(new Button { Enabled = false });
        coin.Add(new StateMachine { Controller = Coin });
        // The places lie evenly around the middle: with five coins, (place - 2) * 168 gives -336,
        // -168, 0, 168 and 336. The 2f keeps the division from rounding when the number of coins
        // is even. _endFrameCount grows by 5 from coin to coin, from 24 to 44.
        coin.Add(
            new CoinController { _targetPos = new Vector3((place - (Coins - 1) / 2f) * Step, -8, 0), _endFrameCount = 24 + place * 5 }
        );
        return coin;
    }

    /// <summary>
    /// Called by the clips of Coin in the middle of a flip. The label is inactive until now, so a
    /// search without hiddenToo would miss it.
    /// </summary>
    static void Open(SceneObject coin)
    {
        coin.Get<Image>()!.Sprite = Face(true);
        coin.Find<Label>(hiddenToo: true)!.Owner.Active = true;
    }

    /// <summary>
    /// Draws in the coordinates of the closed face, with the middle of the leaves at (75, 71). Each
    /// Save has its Restore, without which the turns and shifts of one leaf would add to the next.
    /// </summary>
    static void Clover(SKCanvas canvas)
    {
        using var dark = new SKPaint { IsAntialias = true, Color = Palette.Of(0x1E6A22) };
        using var paint = new SKPaint { IsAntialias = true, Color = Palette.Of(0x3FA83A) };
        using var light = new SKPaint { IsAntialias = true, Color = Palette.Of(0x9BE882).WithAlpha(190) };
        canvas.Save();
        canvas.Translate(75, 71);
        // The stem goes first, so that the leaves cover its upper end.
        using (
            var stem = new SKPaint
            {
                IsAntialias = true,
                Color = dark.Color,
                IsStroke = true,
                StrokeWidth = 5,
                StrokeCap = SKStrokeCap.Round,
            }
        )
            canvas.DrawArc(SKRect.Create(-42, 4, 50, 50), -50, 62, false, stem);
        // Two passes make the outline: all leaves in dark at 1.12, then all in the lighter green
        // at 1, which leaves a dark rim. Doing both passes leaf by leaf would lay the rim of one
        // leaf over its finished neighbour.
        foreach (var (ink, size) in (ReadOnlySpan<(SKPaint, float)>)[(dark, 1.12f), (paint, 1)])
            for (var leaf = 0; leaf < 4; leaf++)
            {
                canvas.Save();
                // Turning before shifting moves the leaf outwards along its own axis. Leaf 0, at
                // 45 degrees, lands about 16 to the right of the middle and 16 above it.
                canvas.RotateDegrees(45 + leaf * 90);
                canvas.Translate(0, -23);
                canvas.Scale(size);
                canvas.DrawCircle(-8, -7, 10, ink);
                canvas.DrawCircle(8, -7, 10, ink);
                using var heart = new SKPathBuilder();
                heart.MoveTo(-16, -1);
                heart.LineTo(0, 19);
                heart.LineTo(16, -1);
                heart.LineTo(0, -9);
                heart.Close();
                using (var path = heart.Detach())
                    canvas.DrawPath(path, ink);
                // The highlight belongs to the second pass; in the first it would be painted over.
                if (ink == paint)
                    canvas.DrawCircle(-8, -9, 3.5f, light);
                canvas.Restore();
            }

        canvas.Restore();
    }
}
