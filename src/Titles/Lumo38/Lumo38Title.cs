/*
 * Puts the title together: it adds the controllers to the scene and joins them by events, while
 * the rules themselves live in those controllers. Build makes the view, the game controller and
 * the processor, links them to the machine's requests and replies, and ends with AddSteps, which
 * places the title's own steps in the chain that plays a result. BuildHud comes after Build,
 * because it looks up the view made there. Free games get a shorter wiring, without bet controls,
 * jackpot player or fever step.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the fruit bar has: a fever that comes nearer with each bell and cherry, and jackpots in neon.</summary>
public sealed class Lumo38Title : SlotTitle
{
    public override SlotSheet Sheet => Lumo38Sheet.Sheet;

    public override float Crown => 34;

    protected override SlotTheme MakeTheme() => new Lumo38Theme();

    public override SlotsMachine MakeMachine(ServerSlotsMachineBackend backend) => new Lumo38Machine { Sheet = Sheet, Backend = backend };

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        // The main game's backdrop serves here whatever is being played. The dark glow goes
        // between it and the cherries so that their thin tubes stand out.
        canvas.Cover(Theme.Backdrop(false), width, height, 0.5f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-80, -80, 160, 160), 80, Lumo38Symbols.Night.WithAlpha(200), 26);
        // Scales only the cherries, since the glow is already painted.
        canvas.Scale(1.25f);
        Lumo38Symbols.Cherry(canvas);
    }

    public override void Build(SlotParts parts)
    {
        // Backdrop must already be in the scene, as its rain and its image are both used below.
        var (item, isFree, backdrop) = (parts.Scene.Child("Bar"), parts.IsFreeGame, parts.Scene.FindObject("Backdrop")!);
        backdrop.Child("Rain").At(0, 380).Add(new Burst(Lumo38Bar.Rain)).Stream(70);
        Lumo38Signs.AddEffects(parts.EffectPool);
        var jackpots = Lumo38Signs.BuildJackpots(parts.Scene);
        parts.Managers.Starter.OnStart.To(jackpots, static j => JpInfoProxy.Instance.Hear(j.ServerJpList));
        var view = BuildView(parts, item);
        // Null in free games, where no bet can be chosen; the links to it further down then drop
        // out through the null checks.
        var bets = isFree ? null : parts.Machine.Owner.Get<BetLevelAPI>();
        // Every multiplier of the sheet gets its own set of strips here, before the first spin.
        var game = item.Add(
            new Lumo38GameController
            {
                _BetLevelApi = bets,
                _AutoSpinDelayTime = 0.15f,
                _FeatureRankData =
                [
                    .. Lumo38Sheet.Multipliers.Select(multi => new Lumo38GameController.Lumo38FeatureRankData(
                        multi,
                        Turning(parts.Machine, multi)
                    )),
                ],
            }
        );
        Lumo38Signs.BuildFever(parts.Scene, view, game, isFree);
        var processor = item.Add(new Lumo38GameProcessor());
        parts.End.After<CommonScorePlayer>(item.Add(new Lumo38ScoreStep { Game = game }));

        // The links of one round: the request starts the spin, the reply fills the controller, and
        // the start of the reels sets the processor to work. After a failed request the controller
        // is set back with the bet of that roll, and after a reconnect it takes up the last roll.
        parts.Machine._OnAsked.To(game, static g => g.Spin());
        parts.Machine.Backend._APIResultBackend.To(game, static (g, reply) => g.ReelDic(reply));
        parts.Machine.Backend.ApiError.To(game, static g => g.BetInitial(g.NowRollBet)); // a game that never was counts for nothing
        parts.Chain.Get<PayTableProducer>()._OnPass.To(game, static (g, response) => g.SpInit(response));
        parts.Reconnect.LastRollEvent.To(game, static (g, lastRoll) => g.InitDic(lastRoll));
        parts.Spin._OnStart.To(processor, static (p, response) => p.Play(response));
        bets?.OnBet.To(game, static (g, bet) => g.BetInitial(bet));
        bets?.OnBet.To(view, static (v, bet) => v.Init(bet));
        // Index 2 brings the fever picture and index 0 the normal one. In free games the backdrop
        // stays as it is.
        view.OnReelInfo.To(backdrop.Get<Image>()!, (street, index) =>
        {
            // A jackpot only changes the reels.
            if (!isFree && index != Lumo38UIController.Jackpot)
                street.Sprite = Lumo38Bar.Picture(index == Lumo38UIController.Fever);
        });

        // Closes the bet controls as soon as a fever begins, without waiting for the spin button
        // to change its state.
        processor._OnFeverGame.To(view, static v => v.FeverButtonGroup());
        AddSteps(parts, view, jackpots, processor, backdrop.Get<Image>()!);
    }

    public override void BuildHud(SlotParts parts)
    {
        base.BuildHud(parts);
        var view = parts.Scene.Find<Lumo38UIController>(hiddenToo: true)!;
        if (parts.IsFreeGame)
        {
            // Without bet controls the stakes on the line signs come from the free games' own
            // view.
            parts.Scene.Find<FreeGamesView>(hiddenToo: true)!.OnBet.To(view, static (v, bet) => v.Init(bet));
            // The panel beside the reels leaves no room higher up.
            parts.Scene.FindObject("Added")!.AnchoredPosition = new(0, 72);
            return;
        }

        var bets = parts.Machine.Owner.Get<BetLevelAPI>()!;
        var list = bets.BetText!.Owner.Parent!.Get<Button>()!;
        // The two events carry opposite values, locked here and open in the next link, each
        // matching the property it sets.
        view._BetGroup._OnGroupOpposite.To(parts.Scene.Find<BetLevelControl>(hiddenToo: true)!, static (control, isLocked) =>
            control.IsLocked = isLocked
        );
        view._BetGroup._OnGroupEnable.To(list, static (button, isOpen) => button.Enabled = isOpen);
        // Any state but Spin closes the bet controls. Spin asks the view, which keeps them closed
        // during a fever unless the player's credit is below the bet.
        parts.Button._OnState.To(view, static (v, state) =>
        {
            if (state == SpinButton.Spin)
                v.ResetButtonGroup();
            else
                v.SpinButtonGroup();
        });
    }

    void AddSteps(SlotParts parts, Lumo38UIController view, Lumo38JackpotProxy jackpots, Lumo38GameProcessor processor, Image street)
    {
        var (item, own, source, above) = (
            view.Owner,
            parts.Theme.Sounds.Own,
            parts.Audio.AddSource("Bar", HouseSounds.SoundGroup),
            parts.Window.Show.EffectRoot
        );
        // Takes the place of the common line player. It gets one hidden crown for each symbol of
        // the window, in the order of the symbols, to light up those that win.
        var lines = item.Add(
            new Lumo38LinePayResultPlayer
            {
                Show = parts.Window.Show,
                Lines = parts.Window.Lines,
                _LineTime = 0.45f,
                _DelayTime = 1.2f,
                _Objects = [.. parts.Machine.SlotModule_GetWindowSymbols().Select(Crowned)],
            }
        );
        parts.Chain.Replace<LinePayResultsPlayer>(lines);
        parts.Chain.Get<KindOfKindPayResultPlayer>()._OnStart.To(lines, static (l, response) => l.PlayKindOfKindPayResult(response));
        parts.Chain.Get<KindOfKindPayResultPlayer>()._OnStop.To(lines, static (l, _) => l.SetLineObject(false));

        // What follows needs jackpots or a fever, so free games stop here with only the line
        // player exchanged.
        if (parts.IsFreeGame)
            return;
        var show = parts.Scene.Child("Jackpot").Fill();
        show.Add(new Group { Layer = 30, Touchable = false });
        var player = item.Add(
            new Lumo38JackpotPlayer
            {
                _JackpotEffectRoot = show,
                Signs = jackpots.Owner,
                _JackpotEffect = Lumo38JackpotPlayer.Won,
                _JackpotLoseEffect = Lumo38JackpotPlayer.Lost,
                _JackpotDelayTime = 2.2f,
            }
        );
        jackpots._OnServerJp.To(player, static (p, shown) => p.ShowServerJackpot = shown);
        player._OnStart.To(source, (s, _) => s.PlayOnce(own["flicker"]));
        // The first game jackpot and the server's jackpot both light line set 0, the second game
        // jackpot set 1.
        player._OnGameJP1.To(lines, static l => l.PlayJackpotPayResult(0));
        player._OnGameJP2.To(lines, static l => l.PlayJackpotPayResult(1));
        player._OnServerJp.To(lines, static (l, _) => l.PlayJackpotPayResult(0));
        player._OnScoreStop.To(lines, static l => l.SetLineObject(false));
        // These two events share a type and fit one loop; the server's event passes an argument
        // and is joined separately below.
        foreach (var won in (SceneEvent[])[player._OnGameJP1, player._OnGameJP2])
            won.To(source, s => s.PlayOnce(own["jackpot"]));
        player._OnServerJp.To(source, (s, _) => s.PlayOnce(own["jackpot"]));
        // Each goes in right behind the scatters, so the last of them stands here first.
        var fever = item.Add(
            new Lumo38FeverStep
            {
                Street = street,
                Flicker = [Lumo38Bar.Picture(isFever: true), Lumo38Bar.Picture(isFever: false)],
                Voice = parts.HighScore,
            }
        );
        // Prepares both pictures in the background, so that building goes on meanwhile.
        Task.Run(() => Sprite.Prepare(fever.Flicker));
        fever._OnStart.To(source, (s, _) => s.PlayOnce(own["fever"]));
        // After this call the chain reads scatters, fever; after the next it reads scatters,
        // jackpot, fever. Swapping the two calls would play the fever before the jackpot.
        parts.Chain.After<ScatterPayResultsPlayer>(fever);
        parts.Chain.After<ScatterPayResultsPlayer>(player);

        foreach (var missing in (IntEvent[])[view._OnCherry, view._OnBell])
        {
            // Declared inside the loop, so cherries and bells each remember their own last count.
            // It starts at 0, so the first count is silent: 0 to 5 makes no sound, 5 to 4 does,
            // and a refill from 0 to 5 is silent again.
            var before = 0;
            missing.To(count =>
            {
                if (count < before)
                    source.PlayOnce(own["count"]);
                before = count;
            });
        }

        // A score may be counted to its end or passed over, and both have to lead on to the
        // feature. SetWin adds to the sum, so a round may raise only one of the two events, or its
        // win would count twice.
        foreach (var told in (SlotModule_SlotsResponseEvent[])[parts.Score._OnStop, parts.Score._OnPass])
        {
            told.To(view, static (v, response) =>
            {
                if (Lumo38GameController.Instance.GameData.curFeverTimes > 0)
                    v.SetWin(response.TotalScore);
            });
            told.To(processor, static (p, response) => p.FeaturePlay(response));
        }

        // Puts back the reels that fit the game type once a feature is over; through OnReelInfo
        // the backdrop follows.
        processor._OnFeatrueStop.To(view, static (v, _) =>
            v.SetReelInfo(
                Lumo38GameController.Instance.GameType == Lumo38GameController.Lumo38GameType.FeverGame
                    ? Lumo38UIController.Fever
                    : Lumo38UIController.Normal
            )
        );
        // When the spin has added fever games, an empty array is passed, which FeverInit ignores
        // for being too short, so the signs keep their last counts.
        parts.Spin._OnStop.To(view, static (v, _) =>
            v.FeverInit(Lumo38GameController.Instance.GameData is { feverAddTimes: 0, nextFeverRemain: var left } ? left : [])
        );

        SceneObject Crowned(SlotModule_Symbol symbol)
        {
            // The place given here is only provisional; the next line moves the crown to its
            // symbol. It starts inactive and gives no light until it is switched on.
            var crown = above.Child("Crown").At(0, 0, 190, 178);
            crown.Position = symbol.Owner.Position;
            var light = crown.Draw(Look.Light);
            (light.IsLight, light.Color, light.Alpha, crown.Active) = (true, Lumo38Symbols.Yellow, 0.35f, false);
            return crown;
        }
    }

    static Lumo38UIController BuildView(SlotParts parts, SceneObject item)
    {
        var (theme, free) = (parts.Theme, parts.IsFreeGame);
        // The index counts from 0 and the name from 1. The bet is divided by the number of lines:
        // 2 over 8 lines shows 0.25 on each.
        Lumo38LineInfo[] lines =
        [
            .. parts.Sheet.Lines.Select(
                (_, line) =>
                    new Lumo38LineInfo
                    {
                        index = line,
                        type = $"{line + 1}",
                        multiBase = parts.Sheet.Lines.Length,
                    }
            ),
        ];
        // Fever borrows the reels of the free games, so inside free games Normal and Fever look
        // alike.
        var view = item.Add(
            new Lumo38UIController
            {
                LineInfo = lines,
                _BetGroup = item.Add(new ButtonGroup { _GroupEnabled = true }),
                _ReelBG = [.. parts.Machine.SlotModule_Reels.Select(static reel => reel.Owner.FindObject("Ground")!.Get<Image>()!)],
                _GameReelInfo =
                [
                    new(Lumo38UIController.Normal, theme.Reel(free)),
                    new(Lumo38UIController.Jackpot, Lumo38Theme.GoldenReel),
                    new(Lumo38UIController.Fever, theme.Reel(true)),
                ],
            }
        );
        // Each line by its number and its colour, with what it is played with.
        var (step, colors) = (
            parts.Window.Crown.Size.X / lines.Length,
            SlotModule_PayTableLineColorParameter.Of(lines.Length)._LineColorArray
        );
        foreach (var line in lines)
        {
            // Spreads the signs evenly around the middle: with 8 lines the first stands at -3.5
            // steps and the last at 3.5, with a gap of 4 between neighbours.
            var place = parts
                .Window.Crown.Child($"Line {line.index + 1}")
                .At((line.index - (lines.Length - 1) / 2f) * step, 0, step - 4, 28);
            // Flush with the left edge of its sign; the stake begins 2 to the right of it. Both
            // stay empty until the view's Init raises their events with a bet.
            var type = place
                .Child("Type")
                .At(12 - step / 2, 0, 20, 26)
                .Write("", Styles.Text.Sized(18).Colored(colors[line.index]._color32));
            var stake = place
                .Child("Stake")
                .At(10, 0, step - 28, 24)
                .Write("", Styles.Text.Sized(15).Colored(Lumo38Symbols.Cyan) with { Smallest = 9 });
            line._OnType.To(type, static (label, name) => label.Text = name);
            // Amounts below 10,000 are written out with at most two decimals, as 9,999.5; from
            // there on the short form keeps them inside the narrow sign.
            line._OnMulti.To(stake, static (label, amount) => label.Text = amount < 1e4 ? $"{amount:#,0.##}" : ShortAmount.Of(amount));
        }

        return view;
    }

    /// <summary>The strips of the free games with this multiplier, with the machine's own symbols.</summary>
    static SlotModule_SlotsMachineParameter Turning(SlotsMachine machine, int multi)
    {
        // The rank infos come from the sheet for this multiplier, but the symbol identities are
        // the machine's, so the strips refer to the symbols it already has.
        var strips = SlotModule_SlotsMachineParameter.Of(Lumo38Sheet.With(multi));
        return new()
        {
            SymbolIdentities = machine.SlotModule_SymbolIdentities,
            IsWinCountTrigger = strips.IsWinCountTrigger,
            SlotModule_MainGame_ReelRankInfos = strips.SlotModule_MainGame_ReelRankInfos,
            SlotModule_FreeGame_ReelRankInfos = strips.SlotModule_FreeGame_ReelRankInfos,
        };
    }
}
