/*
 * Wires the title's own features into the slot: the mole effects and growing wilds of the reels in
 * Build, and a bonus game of three tunnels in BuildBonus. In the bonus, the proxy opens the pick
 * board, the pick starts SolquentWinPlayer, and its events move the moles, show the finds and pay
 * the prize before the proxy is told to end. Tunnel holds the scene objects of one line. Lines are
 * numbered alike in the tunnels, the board and the player's arrays, and that shared index ties
 * them together.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the garden has: three moles that dig for the player, who bets on one of them.</summary>
sealed class SolquentTitle : ClassicTitle
{
    /// <summary>
    /// A mole starts at x = Left and is Reach further on after 100 steps, at 220. The earth and the
    /// way begin 50 to the left of Left.
    /// </summary>
    const float Left = -470,
        Reach = 690;

    /// <summary>No find at the end of a way multiplies by more.</summary>
    const int MostTimes = 100;

    /// <summary>What flies off a mole at each step: that of the player, and any other.</summary>
    const string Earth = "Solquent earth",
        Crumbs = "Solquent crumbs";

    /// <summary>The player's own find goes on beating, and the others step back.</summary>
    static readonly Controller Lying = new Controller()
        .State("Lie", new Clip(1, loops: true).Move("Light", Motions.Fade(0, 0)))
        .State("Mine", new Clip(1, loops: true).Move("Light", Motions.Fade(1, 1)).Move(Motions.Pulse(0.12f)))
        .State("Other", new Clip(0.4f).Move("Light", Motions.Fade(0, 0)).Move(Motions.Fade(1, 0.55f)))
        .On("Select", "Mine")
        .On("NoSelect", "Other");

    public override SlotSheet Sheet => SolquentSheet.Sheet;

    protected override BonusGameNewProxy.BonusGameType[] BonusKinds => [BonusGameNewProxy.BonusGameType.PerformancePlay];

    protected override SlotTheme MakeTheme() => new SolquentTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height) => SolquentGarden.PaintPicture(canvas, width, height);

    /// <summary>
    /// Sets up either the free-game light or the digging of the normal game, never both, with one
    /// audio source and one ground layer shared with the growing wilds.
    /// </summary>
    public override void Build(SlotParts parts)
    {
        var sounds = parts.Theme.Sounds;
        var (item, ground) = (parts.Scene.Child("Moles"), parts.Window.Show.EffectRoot.Child("Ground").Fill(25, 25, 25, 25));
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        SolquentMoles.AddEffects(parts);
        if (parts.IsFreeGame)
            SolquentMoles.Light(parts, item, ground, source);
        else
            SolquentMoles.Dig(parts, item, ground, source);

        // Each row gets the same effect name, so the list follows the number of rows in the sheet.
        var grow = item.Add(
            new WildPlayControl
            {
                _EffectRoot = ground,
                _ExpandEffectName = [.. Enumerable.Repeat(SolquentMoles.Grown, Sheet.Rows)],
                _AllWideEffectName = SolquentMoles.Colony,
            }
        );
        grow._OnReel.To(source, (s, _) => s.PlayOnce(sounds.Own["prize"]));
        grow._OnAllWildPlay.To(source, (s, _) => s.PlayOnce(sounds.LargeWin));
        // Puts the growing of wilds ahead of the WindowChangePlayer in the chain.
        parts.Chain.Before<WindowChangePlayer>(grow);
        base.Build(parts);
    }

    /// <summary>
    /// Builds the scene and connects its events; the play itself starts when the proxy raises
    /// _OnNext and the board opens.
    /// </summary>
    public override void BuildBonus(BonusParts parts, int number)
    {
        var (scene, own, game) = (parts.Scene, parts.Theme.Sounds.Own, parts.Machine.Owner);
        game.Add(new BonusGameProxy());
        var proxy = game.Add(new BonusGameNewProxy { GameId = Sheet.Id, _BonusGameType = BonusKinds });
        var source = game.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var title = scene.Child("Title").At(0, 316, 900, 60).Write("", Styles.Title.Sized(38)).Speak("solquent.pick");
        // Spaces the tunnels 165 apart, with their middles at y = 190, 25 and -140.
        var (tunnels, bracket) = (
            Enumerable.Range(0, SolquentWinPlayer.Lines).Select(line => Tunnel.Build(scene, 190 - line * 165)).ToArray(),
            ClickGameController.Build(parts, new(0, -318))
        );
        var total = bracket.Total;
        // The moles' buttons are listed by line, so the number that OnPick brings is used as the
        // line.
        var board = scene.Add(
            new PickBoard
            {
                Items = [.. tunnels.Select(static tunnel => tunnel.Mole.Get<Button>()!)],
                Face = _ => Theme.Symbol('W'),
                Question = title.Owner,
            }
        );
        // These names must match EffectName and ItemName below, by which the player asks for the
        // effects: Earth for the chosen line, Crumbs for the others.
        Effects.Add(scene.FindObject("Effects")!, Earth, static item => Fly(item, 5));
        Effects.Add(scene.FindObject("Effects")!, Crumbs, static item => Fly(item, 2));
        // All arrays come from tunnels in the same order and are indexed by line. The finds are
        // listed under their multiplier, from 1 to MostTimes, each in a plain and a lit form.
        var player = scene.Add(
            new SolquentWinPlayer
            {
                _TmpScoreCounter = [.. tunnels.Select(static tunnel => tunnel.Score)],
                _effectRoot = [.. tunnels.Select(static tunnel => tunnel.Mole)],
                _additionNum = [.. tunnels.Select(static tunnel => tunnel.Find.Get<Image>()!)],
                _additionNumLight = [.. tunnels.Select(static tunnel => tunnel.Find.FindObject("Light")!.Get<Image>()!)],
                _Parameter = new()
                {
                    EffectItemObject =
                    [
                        .. tunnels.Select(
                            static (_, line) =>
                                new EffectItemObject
                                {
                                    Id = line,
                                    EffectName = Earth,
                                    ItemName = Crumbs,
                                }
                        ),
                    ],
                    AdditionItemObject =
                    [
                        .. Enumerable
                            .Range(1, MostTimes)
                            .Select(static times => new AdditionItemObject
                            {
                                Id = times,
                                AdditionSprite = SolquentSymbols.Find(times, false),
                                AdditionSpriteHighlight = SolquentSymbols.Find(times, true),
                            }),
                    ],
                },
            }
        );
        board.OnPick.To(player, (p, line) =>
        {
            p.SelectIndex = line;
            for (var other = 0; other < tunnels.Length; other++)
                tunnels[other].Choose(other == line);
            p.Play(parts.Rounds.Bonus);
        });
        var steps = 0;
        player._OnStep.To(line =>
        {
            tunnels[line].Step();
            // The count goes up only for the chosen line, as && skips the rest for others. The
            // sound therefore comes at its steps 1, 4, 7 and so on, and not at each one.
            if (line == player.SelectIndex && steps++ % 3 == 0)
                source.PlayOnce(own["dig"]);
        });
        // The player now waits until IsFinishGame is set, which ShowFinds brings about through
        // MultiScoreInTmp. Without that call the bonus would never reach its prize.
        player._OnStop.To(player, (p, _) => p.Run(ShowFinds(p)));
        player._OnWinPrize.To(win =>
        {
            source.PlayOnce(own["prize"]);
            total.PlayAdd(win);
            total.Owner.Find<Burst>()!.Emit(30);
        });
        player._OnFinish.To(proxy.PlayEnd);
        parts.Rounds.IsFirstApi = false;
        proxy.Join(parts);
        proxy._OnNext.To(board, static (b, _) => b.Open());
        // The total that the player added up is replaced by bgWin from the game data before the
        // bracket shows the end.
        proxy._OnFinish.To(bonus =>
        {
            bonus.TotalScore = proxy.GetBonusGameData<PerformanceBonusGameData>().bgWin;
            bracket.PlayEnd(bonus);
        });

        // The player's own find comes last.
        IEnumerator<Wait> ShowFinds(SolquentWinPlayer player)
        {
            yield return Wait.Seconds(0.4);
            foreach (var line in Enumerable.Range(0, tunnels.Length).OrderBy(line => line == player.SelectIndex))
            {
                source.PlayOnce(own["find"]);
                yield return Wait.For(tunnels[line].ShowFind(line == player.SelectIndex));
                yield return Wait.Seconds(line == player.SelectIndex ? 0.5 : 0.15);
            }

            // The finds are set apart first. MultiScoreInTmp then multiplies the scores and
            // releases the waiting player, so it has to follow the last find.
            player.PlayStopEffect();
            player.MultiScoreInTmp();
            yield return Wait.Seconds(1);
        }
    }

    /// <summary>
    /// Sets up one effect item whose burst throws the given number of crumbs at the start of a 0.6
    /// second clip, long enough for their life of 0.5 seconds.
    /// </summary>
    static void Fly(SceneObject item, int crumbs)
    {
        item.Child("Crumbs")
            .At(56, -20)
            .Add(
                new Burst(
                    BurstStyles.Sparks with
                    {
                        Colors = [Palette.Of(0xA87444), Palette.Of(0x6A4222)],
                        IsLight = false,
                        Speed = 220,
                        Life = 0.5f,
                        Size = 16,
                    }
                )
            );
        item.PlayOnce(
            new AnimationEffect { IsOrnament = true },
            Effects.Once(new Clip(0.6f).At(0, effect => effect.Find<Burst>()!.Emit(crumbs)))
        );
    }

    /// <summary>A mole, the way that it has dug, and what it has found there.</summary>
    sealed record Tunnel(SceneObject Mole, Button Ground, SceneObject Way, SceneObject Find, DoubleCounter Score)
    {
        /// <summary>
        /// Steps dug so far. Position, width of the way and the side of the find are all worked out
        /// from it.
        /// </summary>
        int _steps;

        public static Tunnel Build(SceneObject scene, float y)
        {
            var row = scene.Child("Tunnel").At(0, y, 1280, 150);
            var earth = row.Child("Earth").At(Left + Reach / 2, 0, Reach + 100, 112);
            earth.Draw(SolquentGarden.Earth(false));
            var way = row.Child("Way").At(Left - 50, 0, 112, 112);
            way.Pivot = new Vector2(0, 0.5f);
            // The way is a window that clips its child. The dug picture keeps its full width and
            // is fixed to the left end, so widening the way uncovers more of it and does not
            // stretch it.
            way.Add(new Group { Clips = true, Rounding = 50 });
            var dug = way.Child("Dug").At(0, 0, Reach + 100, 112);
            (dug.AnchorMin, dug.AnchorMax, dug.Pivot) = (new Vector2(0, 0.5f), new Vector2(0, 0.5f), new Vector2(0, 0.5f));
            dug.Draw(SolquentGarden.Earth(true));
            var find = row.Child("Find").At(0, 0, 116, 116);
            find.Add(new Image());
            find.Child("Light").Fill().Add(new Image());
            // The Select and NoSelect triggers come from PlayStopEffect, and the clips address the
            // child by the name Light, so these names must stay in step.
            find.Add(new StateMachine { Controller = Lying });
            // Stays hidden until ShowFind, though its pictures are set when the player starts.
            find.Active = false;
            var mole = row.Child("Mole").At(Left, 4, 142, 132);
            mole.Draw(
                Look.Get("Solquent digger", static () =>
                    new Sprite(142, 132, static canvas => canvas.Thing(71, 66, 0.88f, 0, SolquentSymbols.Ink, SolquentSymbols.Mole))
                )
            );
            var choice = mole.Add(new Button());
            // Whoever presses the earth before a mole means that mole.
            var ground = earth.Add(new Button());
            ground.OnClick.To(choice, static b => b.Click());
            row.Child("Well").At(462, 0, 210, 76).Draw(Look.Well);
            return new(mole, ground, way, find, row.Child("Score").At(462, 0, 200, 60).Write("0", Styles.Golden.Sized(36)).Counted(0.7f));
        }

        /// <summary>
        /// Called for each tunnel once a line is picked. Disabling Ground stops clicks on the earth
        /// from being passed on to the mole.
        /// </summary>
        public void Choose(bool isMine)
        {
            Ground.Enabled = false;
            if (!isMine)
                Mole.Get<Image>()!.Alpha = 0.7f;
            Score.Owner.Get<Label>()!.Style = isMine ? Styles.Golden.Sized(44) : Styles.Text.Sized(28);
        }

        /// <summary>
        /// Places are worked out from the count and not added up, so no rounding error builds up.
        /// At step 50 the mole is at x = -125 and the way is 457 wide; odd steps lift the mole by
        /// 5, which makes it bob.
        /// </summary>
        public void Step()
        {
            _steps++;
            Mole.AnchoredPosition = new(Left + Reach * _steps / 100, 4 + _steps % 2 * 5);
            Way.Size = new(112 + Reach * _steps / 100, 112);
        }

        public IEnumerator<Wait> ShowFind(bool isMine)
        {
            // Lies ahead of the mole, or behind it after step 86. At step 100 a find ahead would
            // be centred at 332 and reach 390, over the score's well, which begins at 357.
            Find.AnchoredPosition = Mole.AnchoredPosition + new Vector2(_steps > 86 ? -112 : 112, 0);
            Find.Active = true;
            return Motions.Pop().Over(Find, isMine ? 0.5 : 0.25);
        }
    }
}
