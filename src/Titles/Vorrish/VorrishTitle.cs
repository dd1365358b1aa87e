/*
 * Puts the parts of this title into the machine: the theme, the swinging pairs before the window
 * changes, the win shows and the pick bonus. Build and ShowWins hook players into the chain of the
 * round, while BuildBonus makes a scene of its own with three drawers, three clocks and the
 * magpie. There a click goes from the board to VorrishWinPlayer, which is given Open, Steal and
 * Bring as routines for what is seen. The prizes come from VorrishSheet.Loot, and their order
 * there ties together rank, sound and picture. Motions are coroutines: some are waited for, others
 * are started and left to run.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the attic has: three drawers with a clock each, and a magpie that empties the one that the player picks.
/// </summary>
sealed class VorrishTitle : ClassicTitle
{
    /// <summary>Where the magpie waits: at the skylight.</summary>
    static readonly Vector2 Perch = new(-520, 150);

    /// <summary>
    /// One name for three things: the state of the drawers, the trigger that leads to it and the
    /// animation that the alarm clock asks for. They must stay equal for the alarm to reach the
    /// drawers.
    /// </summary>
    const string Wake = "Wake";

    /// <summary>
    /// While the clock shakes for 1.1 seconds, its controller is called three times: at 0 for the
    /// click, at 0.25 to pass on the wake-up, and at 1.05 to hide the clock just before the clip
    /// ends.
    /// </summary>
    static readonly Controller Ringing = new Controller().State(
        "Ring",
        new Clip(1.1f)
            .Move(Motions.Shake(12, 12))
            .At<AnimationController>(0, static a => a.PlaySoundEvent())
            .At<AnimationController>(0.25f, static a => a.NextAnimation())
            .At<AnimationController>(1.05f, static a => a.GameObjectDisable())
    );

    /// <summary>
    /// The drawers rest in an idle loop until Wake is triggered, shake for 0.8 seconds and fall
    /// back to sleep by themselves.
    /// </summary>
    static readonly Controller Sleeping = new Controller()
        .State("Sleep", new Clip(1, loops: true))
        .State(Wake, new Clip(0.8f).Move(Motions.Shake(6, 9)))
        .On(Wake, Wake)
        .AtEnd(Wake, "Sleep");

    public override SlotSheet Sheet => VorrishSheet.Sheet;

    protected override BonusGameNewProxy.BonusGameType[] BonusKinds => [BonusGameNewProxy.BonusGameType.OldClickSelect];

    protected override SlotTheme MakeTheme() => new VorrishTheme();

    /// <summary>
    /// Painted from back to front: the attic, the moon with its glow, the drawer and then the
    /// thief. The magpie therefore stands out against the moon and overlaps the drawer.
    /// </summary>
    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(VorrishAttic.Picture(false), width, height, 0.06f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-84, -84, 168, 168), 84, VorrishSymbols.Moon.WithAlpha(220), 22);
        canvas.FillDown(SKRect.Create(-72, -74, 144, 144), 72, SKColors.White, Palette.Of(0xD8EAFC), VorrishSymbols.Moon);
        canvas.Thing(-4, 128, 1.1f, 0, VorrishSymbols.Ink, VorrishSymbols.Drawer);
        canvas.Thing(-6, 8, 1.2f, 0, VorrishSymbols.Ink, VorrishSymbols.Thief);
    }

    public override void Build(SlotParts parts)
    {
        var (sounds, above) = (parts.Theme.Sounds, parts.Window.Show.EffectRoot);
        var item = parts.Scene.Child("Clockwork");
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        // HasOtherEffect announces an effect that this class supplies itself. FallIntoStep is that
        // effect and reports its end with OtherEffectStop.
        var pairs = item.Add(
            new PairSymbolRankPlayer
            {
                _EffectRoot = above,
                HasOtherEffect = true,
                AfterChangeRank = SlotModule_SymbolRank.WildAll,
            }
        );
        pairs._PlayPairEffect.To(source, s => s.PlayOnce(sounds.Own["tick"]));
        pairs._OnStart.To(pairs, (p, response) => p.Run(FallIntoStep(PairSymbolRankPlayer.Pairs(response))));
        // Placed ahead of the window change, so the pairs swing before that player has its turn.
        // The backend is then given the same rank as the player, so both agree on what a pair
        // turns into.
        parts.Chain.Before<WindowChangePlayer>(pairs);
        ((SlotsMachineBackend)parts.Machine.Backend).PairRank = pairs.AfterChangeRank;

        base.Build(parts);

        // At first each swings by itself. Whoever hurries sees only that.
        IEnumerator<Wait> FallIntoStep(int[] left)
        {
            // Adding the number of rows to a cell leads to the same row one reel further on: with
            // three rows, cell 1 is paired with cell 4. Each cell in left must therefore have a
            // reel to its right.
            var rows = SlotsMachine.Instance.SlotModule_WindowRowCount;
            // Three passes, of which the first runs even when the player hurries. Skip is looked
            // at only between passes, so a pass that has begun is finished.
            for (var time = 0; time < 3 && (time == 0 || !SlotsMachine.Instance.Skip); time++)
            {
                if (time > 0)
                    source.PlayOnce(sounds.Own["tick"]);
                foreach (var cell in left)
                {
                    pairs.Run(Motions.Swing(14).Over(SlotsMachine.Instance.SymbolAt(cell).Owner, 0.4));
                    // Only in the first pass does the right symbol start 0.12 seconds after the
                    // left one. From the second pass on there is no wait and the two swing
                    // together.
                    if (time == 0)
                        yield return Wait.Seconds(0.12);
                    pairs.Run(Motions.Swing(14).Over(SlotsMachine.Instance.SymbolAt(cell + rows).Owner, 0.4));
                }

                // Slightly longer than the swing of 0.4, so a symbol is at rest again before the
                // next pass moves it. Two pairs without skipping take 0.24 + 3 × 0.42 = 1.5
                // seconds.
                yield return Wait.Seconds(0.42);
            }

            // Reached after a skip as well, so the effect is reported as ended either way.
            pairs.OtherEffectStop();
        }
    }

    protected override void ShowWins(SlotParts parts)
    {
        var (game, show, sounds) = (parts.Machine.Owner, parts.Window.Show, parts.Theme.Sounds);
        // Takes the place of the standard player for line wins. Its sounds go through a source of
        // their own, separate from the one for the dance below.
        var strike = game.Add(
            new CasinoPayResultsPlayer
            {
                Show = show,
                Lines = parts.Window.Lines,
                _defaultAudioClip = sounds.Own["tick"],
                _audios = [new(2, sounds.Win), new(8, sounds.LargeWin)],
            }
        );
        strike._OnAudio.To(parts.Audio.AddSource("Strike", HouseSounds.SoundGroup), static (s, clip) => s.PlayOnce(clip));
        parts.Chain.Replace<LinePayResultsPlayer>(strike);
        // Takes the place of the standard scatter player. The prize sounds of the bonus are used
        // again here, in rising order from silver to jewel.
        var dance = game.Add(
            new CasinoWinPlayer
            {
                Show = show,
                Lines = parts.Window.Lines,
                _effectRoot = show.EffectRoot.Child("Winners").Fill(),
                _effectSize = new(-6, -6), // leaves the numbers of the lines readable
                _frame = Effects.Frame,
                _audioWithBet = [new(2, sounds.Own["silver"]), new(5, sounds.Own["gold"]), new(15, sounds.Own["jewel"])],
            }
        );
        dance._gettingPrizeAudio.To(parts.Audio.AddSource("Dance", HouseSounds.SoundGroup), static (s, clip) =>
        {
            // The event can come without a clip, and then the win is shown in silence.
            if (clip is not null)
                s.PlayOnce(clip);
        });
        parts.Chain.Replace<ScatterPayResultsPlayer>(dance);
    }

    public override void BuildBonus(BonusParts parts, int number)
    {
        var (scene, own, game) = (parts.Scene, parts.Theme.Sounds.Own, parts.Machine.Owner);
        game.Add(new BonusGameProxy());
        var source = game.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var title = scene.Child("Title").At(0, 300, 900, 60).Write("", Styles.Title.Sized(38)).Speak("vorrish.pick");
        // The places -1, 0 and 1 put the drawers at x = -330, 0 and 330. The clocks use the same
        // places in the same order, so one index means a drawer and its clock.
        SceneObject[] boxes = [.. Enumerable.Range(-1, 3).Select(place => Box(scene, place * 330))];
        VorrishTimerController[] clocks = [.. Enumerable.Range(-1, 3).Select(place => Clock(scene, place * 330))];
        // The "Loot" layer takes only the things that were brought. Bring counts its children to
        // find the next free place, so anything else put in here would leave a gap in the row.
        var (front, bracket) = (scene.Child("Loot").Fill(), ClickGameController.Build(parts, new(0, -306)));
        var total = bracket.Total;
        // Placed relative to Perch, so the rod follows when the waiting place of the magpie is
        // moved.
        scene.Child("Rod").At(Perch.X + 6, Perch.Y - 70, 120, 26).Draw(VorrishAttic.Rod);
        var thief = scene.Child("Magpie").At(Perch.X, Perch.Y, 190, 190);
        thief.Draw(
            Look.Get("Vorrish thief", static () =>
                new Sprite(190, 190, static canvas => canvas.Thing(95, 95, 1.15f, 0, VorrishSymbols.Ink, VorrishSymbols.Magpie))
            )
        );

        var board = scene.Add(
            new PickBoard
            {
                Items = [.. boxes.Select(static box => box.Get<Button>()!)],
                Face = static _ => VorrishAttic.Drawer(true),
                Question = title.Owner,
            }
        );
        // Rank is one bit per place in the loot list, 1 << place, and Things makes its ranks the
        // same way; the two must match or a prize gets the wrong sound. By worth, up to 2 is
        // silver, 3 to 10 gold and anything above jewel. Things multiplies the worth by the number
        // of lines, so on 20 lines a thing of 5 would pay 100.
        var player = scene.Add(
            new VorrishWinPlayer
            {
                _clickGameParameter = Things(),
                _PayTableParameter = PayTableParameter.Of(Sheet),
                _canSelecteItems = boxes,
                _clocks = clocks,
                _audioWithRanks =
                [
                    .. VorrishSheet.Loot.Select(
                        (thing, place) =>
                            new VorrishWinPlayer.AudioWithRank(
                                (SlotModule_SymbolRank)(1 << place),
                                own[
                                    thing.Times > 10 ? "jewel"
                                    : thing.Times > 2 ? "gold"
                                    : "silver"
                                ]
                            )
                    ),
                    new(SlotModule_SymbolRank.Exit, own["awake"]),
                ],
                // It is pulled, and open when it clacks.
                _boxOpenAudio = own["drawer"],
                _jackAppearWait = 0.2f,
                _boxAnimationWait = 0.4f,
                Other = static box => box.Get<Image>()!.Alpha = 0.45f,
                Open = Open,
                Steal = Steal,
                Bring = (box, thing) => Bring(front, box, thing),
            }
        );
        board.OnPick.To(player, (p, place) =>
        {
            // The board counts places from 0 and the player from 1. The choice has to be set
            // before Play starts the round.
            p.SelectIndex = place + 1;
            p.Play(parts.Rounds.Bonus);
        });
        // The thief gets ready.
        player._OnPlay.To(() => source.PlayOnce(own["wings"]));
        // Start and goal are the same, so only the arc of Fly remains: a hop of 60 up and back
        // within half a second.
        player._OnPlay.To(() => board.Run(Fly(thief, Perch, Perch, 0.5)));
        player._OnWinPrize.To(win =>
        {
            total.PlayAdd(win);
            total.Owner.Find<Burst>()!.Emit(16);
        });
        player._audioClipEvent.To(source, static (s, clip) => s.PlayOnce(clip));
        // The final score is read from the data of the bonus game and not from the total on show,
        // and it is set before PlayEnd gets the result.
        player._OnStop.To(bonus =>
        {
            bonus.TotalScore = BonusGameProxy.Instance.VorrishBonusGameData.bgWin;
            bracket.PlayEnd(bonus);
        });
        parts.Rounds.IsFirstApi = false;
        bracket._OnNext.To(board, static (b, _) => b.Open());
        scene.Add(
            new SceneAttachController { _animator = [.. boxes.Select(static box => box.Add(new StateMachine { Controller = Sleeping }))] }
        );

        IEnumerator<Wait> Open(SceneObject box)
        {
            // The open picture is set before the pulse, so the drawer already looks open while it
            // moves.
            box.Get<Image>()!.Sprite = VorrishAttic.Drawer(true);
            yield return Wait.For(Motions.Pulse(0.1f).Over(box, 0.35));
            // The other clocks can still be read.
            yield return Wait.Seconds(0.4);
        }

        IEnumerator<Wait> Steal(SceneObject box)
        {
            source.PlayOnce(own["wings"]);
            source.PlayOnce(own["tick"]);
            // The goal is a little left of the drawer and above it: for the right one at (330,
            // -70) that is (300, 20).
            yield return Wait.For(Fly(thief, Perch, box.AnchoredPosition + new Vector2(-30, 90), 0.42));
            yield return Wait.For(Motions.Shake(7, 4).Over(box, 0.22));
            // Started but not waited for, so the thing can appear while the magpie is still on its
            // way back. It starts from where the bird is now, not from a fixed point.
            board.Run(Fly(thief, thief.AnchoredPosition, Perch, 0.5));
        }

        IEnumerator<Wait> Bring(SceneObject root, SceneObject box, ItemIdentity thing)
        {
            // The exit rank marks the alarm clock, which ends the picking and takes a different
            // path from the prizes below.
            var isOver = thing.Rank == SlotModule_SymbolRank.Exit;
            var item = root.Child("Thing").At(box.AnchoredPosition.X, box.AnchoredPosition.Y + 40, 130, 130);
            item.Draw(thing.Sprite);
            yield return Wait.For(Motions.Pop().Over(item, 0.3));
            if (isOver)
            {
                // The alarm clock clicks, rings and wakes the whole cabinet.
                var (alarm, all) = (
                    item.Add(new AnimationController { _audioClip = own["tick"], AnimationName = Wake }),
                    item.Add(new SceneAttachObject())
                );
                alarm._audioClipEvent.To(source, static (s, clip) => s.PlayOnce(clip));
                alarm._nextAnimation.To(all, static (a, name) => a.DoScenePlay(name));
                // Added last on purpose. The clip makes its first call at time 0, so the sound and
                // the wake-up must already be connected by then.
                item.Add(new StateMachine { Controller = Ringing });
                // Outlasts the ringing clip of 1.1 seconds. The routine then ends here, so the
                // clock is never put in the row with the loot.
                yield return Wait.Seconds(1.3);
                yield break;
            }

            yield return Wait.Seconds(0.35);
            // All that was brought lies in a row at the foot of the cabinet.
            var place = root.Children.Count - 1;
            // The thing is already a child, so the first one has place 0 and lands at x = -420,
            // the third at -252. It is not waited for, and the game goes on while the thing flies.
            board.Run(PutAway(item, new(-420 + place * 84, -222)));
        }
    }

    static IEnumerator<Wait> PutAway(SceneObject item, Vector2 place)
    {
        yield return Wait.For(Fly(item, item.AnchoredPosition, place, 0.4));
        // Made smaller only once it has landed: 130 × 0.62 is about 81, which just fits the step
        // of 84 between neighbours.
        item.LocalScale = new Vector3(0.62f);
    }

    /// <summary>
    /// Share runs from 0 to 1 over the given time. The sine adds an arc that is 60 high halfway and
    /// zero at both ends, so the flight starts at from and lands on to.
    /// </summary>
    static IEnumerator<Wait> Fly(SceneObject item, Vector2 from, Vector2 to, double seconds) => Motions.Over(seconds, share =>
        {
            // Some flights run without anyone waiting for them, so the item can be gone before
            // they end. The check then skips the move.
            if (!item.IsDestroyed)
                item.AnchoredPosition = Vector2.Lerp(from, to, Eases.InOut(share)) + new Vector2(0, 60 * MathF.Sin(share * MathF.PI));
        });

    /// <summary>
    /// The code of the bonus fetches a Button and an Image from each drawer without checking for
    /// null, so a drawer must have both.
    /// </summary>
    static SceneObject Box(SceneObject scene, float x)
    {
        var box = scene.Child("Drawer").At(x, -70, 290, 190);
        box.Draw(VorrishAttic.Drawer(false));
        box.Add(new Button());
        return box;
    }

    static VorrishTimerController Clock(SceneObject scene, float x)
    {
        // The picture at index 0 shows 24 and the one at 23 shows 1, so the index is the number of
        // counts gone by. There is no picture for zero.
        Sprite[] counts = [.. Enumerable.Range(0, 24).Select(static gone => VorrishAttic.Count(24 - gone))];
        var clock = scene.Child("Clock").At(x, 104, 120, 120);
        clock.Draw(counts[0]);
        // Hidden from the start, with the full count already drawn. Nothing in this class shows
        // it, so that is left to whoever holds the controller.
        clock.Active = false;
        return clock.Add(new VorrishTimerController { _sprites = counts });
    }

    /// <summary>What they are worth is said in bets that fall on a line.</summary>
    ClickGameParameter Things() =>
        new([
            .. VorrishSheet.Loot.Select(
                (thing, place) =>
                    new ItemIdentity(
                        place,
                        (SlotModule_SymbolRank)(1 << place),
                        new(ReflectionType.WinPrize, thing.Times * Sheet.Lines.Length),
                        VorrishSymbols.Loot(thing.Times)
                    )
            ),
            new ItemIdentity(VorrishSheet.Loot.Length, SlotModule_SymbolRank.Exit, new(ReflectionType.Exit, 0), Theme.Symbol('L')),
        ]);
}
