/*
 * Builds the Drustel bonus: a wall of padlocks to pick from, then a wall of safes, with keys, bet
 * and win at the side. Build makes both boards and joins their events to the rounds. A pick plays
 * its item, the item passes its place to the backend and starts the round, and the end of its
 * animation leads to the next round or to the closing steps. The variable current tells which
 * board is in play; ShowSafes switches it, either behind the closed doors or when a running bonus
 * is restored. The remaining methods lay out items, make their state machines and paint them.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The wall of padlocks, the hooks with the keys, and behind steel doors the safes.</summary>
static class DrustelBoard
{
    const string Doors = "SteelDoors";

    /// <summary>
    /// Values for NextSceneId: Safes for the change from the padlocks to the safes, Home for the
    /// one after a safe was opened.
    /// </summary>
    const int Safes = 0,
        Home = 1;

    /// <summary>
    /// The horizontal centres of the wall and of the side column. The wall is 812 wide and ends at
    /// 248, the column is 316 wide and starts at 294, so 46 units stay free between them.
    /// </summary>
    const float Wall = -158,
        Column = 452;

    /// <summary>
    /// Left is derived from Found and must stay after it, because static fields are initialised in
    /// the order they are written.
    /// </summary>
    static readonly TextStyle Found =
            Styles.Title.Sized(40) with
            {
                Color = SKColors.White,
                LowerColor = Palette.Of(0xFFE680),
                Outline = 5,
            },
        Left = Found.Sized(30) with { Color = Palette.Of(0xD8E0E4), LowerColor = Palette.Of(0x9AA8B0) };

    /// <summary>
    /// Indexed by place % 3, so the padlocks take the three metals in turn. The count here and that
    /// 3 must agree.
    /// </summary>
    static readonly SKColor[][] Metals = [DrustelSymbols.Steel, DrustelSymbols.Gold, DrustelSymbols.Copper];

    public static void Build(BonusParts parts)
    {
        var (scene, rounds, own) = (parts.Scene, parts.Rounds, parts.Theme.Sounds.Own);
        var source = scene.Child("Steps").Add(new AudioSource { Group = HouseSounds.SoundGroup });
        // The workshop's own locks step back.
        scene.Child("Shade").Fill().Draw(Look.Shade).Alpha = 0.6f;
        var title = scene.Child("Title").At(0, 306, 1000, 66).Write("", Styles.Title.Sized(44)).Speak("drustel.pick");
        var wall = scene.Child("Wall").At(Wall, -34, 812, 590);
        wall.Draw(Plate(wall.Size));
        var locks = BuildItems(
            wall,
            DrustelSheet.Locks.Length,
            4,
            new(190, 182),
            static place => Lock(place % 3, 0),
            LockMachine,
            [Drustel_BonusItem.Open + " left", Drustel_BonusItem.Rusty + " left"],
            source,
            [own["spring"], own["rusty"]]
        );
        // The "Left_x" triggers must be spelled as in SafeMachine, or the safes that were not
        // chosen would find no state to go to.
        var safes = BuildItems(
            wall,
            DrustelSheet.Safes.Length,
            2,
            new(380, 272),
            static _ => Safe(0),
            static _ => SafeMachine(),
            [.. DrustelSheet.Safes.Select(static times => $"Left_x{times}")],
            source,
            []
        );
        safes.Owner.Active = false;
        var head = BuildHead(scene, out var won, out var bet);
        Effects.Add(scene.FindObject("Effects")!, Doors, Slide);
        var change = scene
            .Child("Doors")
            .Fill()
            .Add(new Drustel_ChangeSceneEffect { _EffectRoot = scene.Child("Over").Fill(), _changeEffectName = [Doors, ""] });
        // The handlers below capture this variable itself, not its value, so they see the safes as
        // soon as ShowSafes assigns them.
        var current = locks;
        // A rusty padlock breaks the key, and ends the search.
        var stage = head.Owner.Add(new BonusCurrentPlayer());
        stage._OnRound.To(head, (h, _) => h.Run(EndRound(isRusty: false)));
        stage._OnNextRound.To(head, (h, _) => h.Run(EndRound(isRusty: true)));

        head._OnTotalWin.To(won, static (w, total) => w.Play(total));
        head._OnBet.To(bet, static (b, amount) => b.Text = amount.ToString("N0"));
        parts.LastRollEvent.To(lastRoll =>
        {
            locks.RebuildResponseInASelectedItemList(lastRoll);
            safes.RebuildResponseInBSelectedItemList(lastRoll);
            // Counted after the boards are rebuilt: the stage moves on by the padlocks no longer
            // closed. With 12 buttons and 10 still closed, it goes up by 2.
            head.CurrentStage += locks._ChooseButtons.Length - locks.Closed.Length;
            if (lastRoll.Map("bg_script").Int("state", 0) > 0)
                ShowSafes();
        });
        rounds._OnInit.To(head, static (h, bonus) => h.Play(bonus));
        rounds._OnWaitBeforeCallAPI.To(_ => current.ButtonItemEnable(true));
        // Each pass has its own board variable, so the handlers attached here keep to their own
        // wall even after current has changed.
        foreach (var board in (Drustel_ChooseGamePlayer[])[locks, safes])
        {
            board.OnPick.To(place =>
            {
                if (board == locks)
                    board._Drustel_BonusItems[place].SelectObj();
                else
                    board._Drustel_BonusItems[place].SelecePrize();
            });
            foreach (var item in board._Drustel_BonusItems)
            {
                item._NextRoundResult.To(place =>
                {
                    // The place must be stored before rounds.Play, because the _OnPlay handler
                    // uses selectItemIndex to find the safe. The backend gets the same number.
                    board.selectItemIndex = parts.Backend.selectItem = place;
                    if (board == locks)
                        head.HideKey();
                    rounds.Play();
                });
                item._OnStop.To(stage, s =>
                {
                    if (board == locks)
                        s.Play(rounds.Bonus);
                    else
                        s.Run(EndGame());
                });
            }
        }

        rounds._OnPlay.To(_ =>
        {
            if (current == locks)
            {
                locks.PlaySelectObj();
                return;
            }

            // It may hold more than any of ours.
            safes.Items[safes.selectItemIndex].Owner.Get<StateMachine>()!.Controller = SafeMachine(rounds.ChooseData.Multi);
            safes.PlaySelectPrize();
        });
        rounds._OnNextStage.To(head, (h, bonus) => h.Run(EndLocks(bonus)));
        change._OnStart.To(source, (s, _) => s.PlayOnce(own["doors"]));
        // The safes are shown first, and the round goes on 0.7 s later, which leaves the doors
        // time to part.
        change._OnStop.To(head, (h, _) =>
        {
            ShowSafes();
            h.Run(Wait.Seconds(0.7).Then(rounds.NextRoundResult));
        });
        change._OnPass.To(_ => parts.Finish());

        void ShowSafes()
        {
            (locks.Owner.Active, safes.Owner.Active, current) = (false, true, safes);
            title.Speak("drustel.safe");
            title.Text = Wording.Of("drustel.safe");
        }

        IEnumerator<Wait> EndRound(bool isRusty)
        {
            // The stage goes up before head.Play, so the head is drawn with the new count. A rusty
            // lock holds its message for 1.1 s and any other waits 0.2 s; then the title asks for
            // a pick again.
            head.CurrentStage++;
            head.Play(rounds.Bonus);
            if (isRusty)
                title.Text = Wording.Of("drustel.rusty");
            yield return Wait.Seconds(isRusty ? 1.1 : 0.2);
            title.Text = Wording.Of("drustel.pick");
            rounds.NextRoundResult();
        }

        // All keys are used: the other padlocks open, and steel doors hide the wall.
        IEnumerator<Wait> EndLocks(SlotModule_BonusResponse bonus)
        {
            // The pauses let the last lock be seen, then the others once they have opened. The
            // doors come last, since their change is what brings the safes and continues the
            // rounds.
            yield return Wait.Seconds(0.4);
            yield return Wait.For(locks.ChooseRoundEnd(bonus));
            yield return Wait.Seconds(0.9);
            change.NextSceneId = Safes;
            change.Play();
        }

        IEnumerator<Wait> EndGame()
        {
            source.PlayOnce(parts.Theme.Sounds.LargeWin);
            head.Play(rounds.Bonus);
            yield return Wait.Seconds(0.9);
            yield return Wait.For(safes.ChoosePrizeEnd(rounds.Bonus));
            yield return Wait.Seconds(0.8);
            // Set before Play, as the change needs to know where it leads. This one ends in
            // parts.Finish through _OnPass.
            change.NextSceneId = Home;
            change.Play();
        }
    }

    /// <summary>For the bar of keys here, and for the strongbox over the machine.</summary>
    public static Image[] BuildKeys(SceneObject place, int columns, Vector2 cell) =>
        [
            .. Enumerable
                .Range(0, 8)
                .Select(i =>
                {
                    // Columns are centred on x = 0 and rows go down from y = 0. With 4 columns of
                    // 66 by 132, key 5 is in column 1 of row 1, at x = -33 and y = -132. The 0.96
                    // leaves a small gap between keys.
                    var key = place
                        .Child("Key")
                        .At((i % columns - (columns - 1) / 2f) * cell.X, -(i / columns) * cell.Y, cell.X * 0.96f, cell.Y * 0.96f);
                    return key.Draw(KeyPicture);
                }),
        ];

    static Sprite KeyPicture =>
        Look.Get("Drustel key", static () =>
            new Sprite(62, 112, static canvas =>
                canvas.Thing(29, 56, 0.7f, 0, DrustelSymbols.Ink, static c => DrustelSymbols.Key(c, DrustelSymbols.Gold))
            )
        );

    static Sprite Hook => Look.Get("Drustel hook", static () => new Sprite(18, 18, static canvas =>
            {
                canvas.Ball(9, 9, 8, DrustelSymbols.Iron[2]);
                canvas.Ball(9, 8, 5, DrustelSymbols.Steel[0]);
            }));

    static Drustel_ChooseGamePlayer BuildItems(
        SceneObject wall,
        int count,
        int columns,
        Vector2 cell,
        Func<int, Sprite> closed,
        Func<int, Controller> machine,
        string[] triggers,
        AudioSource source,
        AudioClip[] sounds
    )
    {
        var root = wall.Child("Board").Fill();
        // Whole division, so count should be a multiple of columns; a part-filled last row would
        // not be counted when the grid is centred.
        var rows = count / columns;
        Drustel_BonusItem[] items =
        [
            .. Enumerable
                .Range(0, count)
                .Select(place =>
                {
                    // Both axes are centred on the board, with place 0 at the top left. For 12
                    // places in 4 columns of 190 by 182, place 0 is at (-285, 182) and place 5 at
                    // (-95, 0).
                    var thing = root.Child($"Item {place}")
                        .At((place % columns - (columns - 1) / 2f) * cell.X, ((rows - 1) / 2f - place / columns) * cell.Y);
                    thing.Draw(closed(place));
                    thing.Add(new Button());
                    thing.Add(new StateMachine { Controller = machine(place % 3) });
                    // Empty at first. The clips in Machine fade this child in by the name "Words",
                    // so the name must not change on one side alone.
                    var words = thing.Child("Words").At(0, -26, cell.X - 16, 46).Write("", Found);
                    return thing.Add(
                        new Drustel_BonusItem
                        {
                            _selectItemIndex = place,
                            Words = words,
                            Source = source,
                            _AnimatorTrigger = [Drustel_BonusItem.Open, Drustel_BonusItem.Rusty],
                            _Audio = sounds,
                            HasEffect = true,
                            PrizeTriggers = triggers,
                        }
                    );
                }),
        ];
        // Items keeps the order of _Drustel_BonusItems, so one place number finds both the button
        // and the bonus item.
        return root.Add(
            new Drustel_ChooseGamePlayer
            {
                _Drustel_BonusItems = items,
                Items = [.. items.Select(static item => item.Owner.Get<Button>()!)],
                _font = Found,
                _blackfont = Left,
            }
        );
    }

    static Drustel_BonusItemInit BuildHead(SceneObject scene, out DoubleCounter won, out Label bet)
    {
        var keys = scene.Child("Keys").At(Column, 90, 316, 342);
        keys.Draw(Plate(keys.Size));
        keys.Child("Word").At(0, 142, 280, 28).Write("", Styles.Small.Sized(20)).Speak("drustel.keys");
        var hooks = keys.Child("Hooks").At(0, 62);
        // Uses the same grid as the keys, 4 columns of 66 by 132, but 50 higher, so each key hangs
        // under its hook. Hook 5 is at (-33, -82) and key 5 at (-33, -132). A change to the cell
        // size below must be made here too.
        for (var i = 0; i < 8; i++)
            hooks.Child("Hook").At((i % 4 - 1.5f) * 66, 50 - i / 4 * 132, 18, 18).Draw(Hook);
        bet = Panel("slot.bet", -132, 84).Write("", Styles.Golden.Sized(30));
        won = Panel("slot.win", -252, 122).Write("0", Styles.Golden.Sized(42)).Counted();
        return keys.Add(new Drustel_BonusItemInit { keySprite = BuildKeys(hooks, 4, new(66, 132)), _DelayTime = 0.15f });

        SceneObject Panel(string name, float y, float height)
        {
            var panel = scene.Child("Panel").At(Column, y, 316, height);
            panel.Draw(Plate(panel.Size));
            panel.Child("Name").At(0, height / 2 - 22, 280, 24).Write("", Styles.Small.Sized(17)).Speak(name);
            return panel.Child("Value").At(0, -12, 280, height - 50);
        }
    }

    /// <summary>Two halves meet before the wall, and part again before the safes.</summary>
    static void Slide(SceneObject item)
    {
        item.Fill();
        var (left, right) = (item.Child("Left").Fill(), item.Child("Right").Fill());
        (left.AnchorMax, right.AnchorMin) = (new(0.5f, 1), new(0.5f, 0));
        left.Draw(Door);
        right.Draw(Door);
        // The halves are closed from 0.45 s and start to part at 1 s. AnimationEnd is called at
        // 0.7, inside that span, so a board swapped at that call is hidden by the doors. The
        // parting ends at 1.7, together with the clip.
        item.PlayOnce(
            new AnimationEffect(),
            Effects.Once(
                new Clip(1.7f)
                    .Move("Left", Aside(-1, 1, 0, Eases.In), 0, 0.45f)
                    .Move("Right", Aside(1, 1, 0, Eases.In), 0, 0.45f)
                    .Move(Motions.Shake(7), 0.45f, 0.3f)
                    .At<AnimationEffect>(0.7f, static effect => effect.AnimationEnd())
                    .Move("Left", Aside(-1, 0, 1, Eases.InOut), 1, 0.7f)
                    .Move("Right", Aside(1, 0, 1, Eases.InOut), 1, 0.7f)
            )
        );

        // By so many of its own widths, whatever the screen.
        static Motion Aside(int side, float from, float to, Ease ease) =>
            (pose, share) => pose.Move(side * float.Lerp(from, to, ease(share)) * pose.Item.Size.X * 1.1f, 0);
    }

    /// <summary>
    /// The last number of each entry is 1 for a thing the player chose and 0 for one that changes
    /// at once. Open and Out both show the sprung lock, the first after a struggle and the second
    /// without. The "left" triggers must match those given to BuildItems.
    /// </summary>
    static Controller LockMachine(int metal) =>
        Machine(
            (Drustel_BonusItem.Open, Lock(metal, 1), 1),
            (Drustel_BonusItem.Rusty, Lock(metal, 2), 1),
            (Drustel_BonusItem.Out, Lock(metal, 1), 0),
            (Drustel_BonusItem.Open + " left", Lock(metal, 3), 0),
            (Drustel_BonusItem.Rusty + " left", Lock(metal, 2), 0)
        );

    /// <summary>
    /// Every multiplier gets two states, one for the chosen safe and one, painted from the negative
    /// number, for a safe left over. Union drops duplicates, so a multiplier that is already listed
    /// adds no second pair; with 2 and 5 listed, passing 5 changes nothing and passing 8 adds a
    /// pair for 8.
    /// </summary>
    static Controller SafeMachine(params int[] more) =>
        Machine([
            .. DrustelSheet
                .Safes.Union(more)
                .SelectMany(static times =>
                    ((string, Sprite, int)[])[($"{Drustel_BonusItem.Selected}{times}", Safe(times), 1), ($"Left_x{times}", Safe(-times), 0)]
                ),
        ]);

    /// <summary>A thing resists, and then shows another picture; what nobody has chosen does so at once.</summary>
    static Controller Machine(params (string Trigger, Sprite Picture, int Chosen)[] ways)
    {
        // Each trigger names both its state and the transition into it, so triggers must be unique
        // within one machine.
        var controller = new Controller().State("Closed");
        foreach (var (trigger, picture, chosen) in ways)
        {
            // The number chosen also scales the times. At 1 the thing shakes until 0.35 s, then
            // the picture changes, the words fade in and a pulse runs until 0.85, and EffectStop
            // follows at 0.9 of 1.1 s. At 0 those moments fall on 0, so the picture changes and
            // EffectStop runs right at the start of a 0.3 s clip.
            var clip = new Clip(chosen > 0 ? 1.1f : 0.3f);
            if (chosen > 0)
                clip.Move(Motions.Shake(5, 9), 0, 0.35f).Move("Words", Motions.Fade(0, 1), 0.35f, 0.05f);
            clip.Move(Motions.Pulse(chosen > 0 ? 0.22f : 0.06f), 0.35f * chosen, chosen > 0 ? 0.5f : 0.3f)
                .At(0.35f * chosen, item => item.Get<Image>()!.Sprite = picture)
                .At<Drustel_BonusItem>(0.9f * chosen, static item => item.EffectStop());
            controller.State(trigger, clip).On(trigger, to: trigger);
        }

        return controller;
    }

    /// <param name="state">Shut, sprung open, rusty with a broken key in it, or opened when all was over.</param>
    static Sprite Lock(int metal, int state) => Look.Get($"Drustel lock {metal} {state}", () => new Sprite(176, 176, canvas =>
            {
                canvas.Fill(SKRect.Create(6, 6, 164, 164), 14, Palette.Of(state == 1 ? 0xF8C860u : 0x36444Eu));
                canvas.Line(SKRect.Create(8, 8, 160, 160), 13, SKColors.White.WithAlpha(60), 2);
                if (state == 1)
                {
                    // The rays reach 130 from the centre, while the tile reaches 80 to each side,
                    // so without the clip they would run over its edge.
                    canvas.Save();
                    canvas.ClipRect(SKRect.Create(8, 8, 160, 160));
                    canvas.Rays(88, 88, 14, 130, 0.1f, SKColors.White.WithAlpha(150));
                    canvas.Restore();
                }

                canvas.Thing(88, 92, 1.04f, 0, DrustelSymbols.Ink, c =>
                    DrustelSymbols.Padlock(
                        c,
                        state == 2 ? DrustelSymbols.Rust : Metals[metal],
                        isOpen: state is 1 or 3,
                        hasLight: state == 1
                    )
                );
                if (state == 2)
                {
                    canvas.Thing(88, 96, 0.72f, 14, DrustelSymbols.Ink, static c =>
                        DrustelSymbols.Key(c, DrustelSymbols.Iron, isBroken: true)
                    );
                    // The shade goes on after the lock and the broken key, so it darkens them as
                    // well as the tile.
                    canvas.Fill(SKRect.Create(6, 6, 164, 164), 14, DrustelSymbols.Ink.WithAlpha(70));
                }

                if (state == 3)
                    canvas.Fill(SKRect.Create(6, 6, 164, 164), 14, DrustelSymbols.Ink.WithAlpha(120));
            }));

    /// <param name="times">0 for a shut one, and negative for one that nobody has chosen.</param>
    static Sprite Safe(int times) => Look.Get($"Drustel safe {times}", () => new Sprite(330, 252, canvas =>
            {
                canvas.Glow(SKRect.Create(8, 14, 314, 236), 16, SKColors.Black.WithAlpha(150), 7);
                canvas.FillDown(SKRect.Create(6, 4, 318, 238), 16, DrustelSymbols.Steel);
                canvas.FillDown(SKRect.Create(22, 20, 286, 206), 8, Palette.Of(0x4A7A94), Palette.Of(0x1C3E54));
                if (times == 0)
                {
                    canvas.Line(SKRect.Create(36, 34, 258, 178), 8, DrustelSymbols.Steel[0].WithAlpha(130), 3);
                    canvas.Thing(165, 124, 1.05f, 0, DrustelSymbols.Ink, static c => DrustelSymbols.Paint(c, 'P'));
                    foreach (var y in (float[])[60, 176])
                        canvas.FillDown(SKRect.Create(10, y, 26, 32), 4, DrustelSymbols.Gold);
                    // A shut safe is complete here. Going on would paint an open inside with ×0
                    // over the door.
                    return;
                }

                var isMine = times > 0;
                canvas.FillDown(
                    SKRect.Create(30, 28, 270, 190),
                    6,
                    isMine
                        ? [Palette.Of(0xFFF8D0), Palette.Of(0xFFC84A), Palette.Of(0xD8801A)]
                        : [Palette.Of(0x2A343C), Palette.Of(0x52626C)]
                );
                // The rays are longer than the inside of the safe, and the last bar of the lowest
                // row ends at 304 where the inside ends at 300, so both need the clip. The number
                // is painted after Restore and on top of them.
                canvas.Save();
                canvas.ClipRect(SKRect.Create(30, 28, 270, 190));
                if (isMine)
                    canvas.Rays(165, 130, 18, 220, 0.08f, SKColors.White.WithAlpha(170));
                Bars(canvas, isMine ? DrustelSymbols.Gold : [.. DrustelSymbols.Steel.Select(static c => c.Darker(0.45f))]);
                canvas.Restore();
                canvas.LargeText(
                    $"×{Math.Abs(times)}",
                    165,
                    166,
                    isMine ? 128 : 92,
                    DrustelSymbols.Ink,
                    isMine ? SKColors.White : Palette.Of(0xB8C4CC),
                    isMine ? DrustelSymbols.Amber : Palette.Of(0x7E909A)
                );
            }) { Margin = 14 });

    /// <summary>Bars of metal, stacked along the foot of a safe.</summary>
    static void Bars(SKCanvas canvas, SKColor[] metal)
    {
        // Six bars below and five above. The upper row is shifted by 23, about half the step of
        // 45, so each of its bars rests on two. The foot at 218 is the lower edge of the inside,
        // 28 + 190.
        for (var row = 0; row < 2; row++)
        for (var i = 0; i < 6 - row; i++)
        {
            canvas.Save();
            canvas.Translate(36 + row * 23 + i * 45, 218 - row * 22);
            canvas.Shape("M0 0 L5 -16 H38 L43 0 Z", metal[1], metal[2]);
            canvas.Shape("M5 -16 L10 -23 H33 L38 -16 Z", metal[0].Lighter(0.3f), metal[0]);
            canvas.Stroke("M0 0 L5 -16 L10 -23 H33 L38 -16 L43 0 Z M5 -16 H38", metal[2].Darker(0.5f), 1.6f);
            canvas.Restore();
        }
    }

    static Sprite Door => Look.Get("Drustel door", static () => new Sprite(640, 720, static canvas =>
            {
                canvas.FillDown(SKRect.Create(640, 720), 0, DrustelSymbols.Steel[1], Palette.Of(0x5E707C), DrustelSymbols.Steel[2]);
                for (var x = 0; x < 4; x++)
                for (var y = 0; y < 4; y++)
                {
                    // Four by four cells of 160 by 180 fill the 640 by 720 door exactly. The
                    // margin of 8 on each side leaves plates of 144 by 164, and the rivets sit 14
                    // in from their corners.
                    var plate = SKRect.Create(x * 160 + 8, y * 180 + 8, 144, 164);
                    canvas.FillDown(plate, 8, Palette.Of(0xB8C8D0), Palette.Of(0x6E808C));
                    foreach (var (dx, dy) in (ReadOnlySpan<(float, float)>)[(14, 14), (130, 14), (14, 150), (130, 150)])
                        canvas.Ball(plate.Left + dx, plate.Top + dy, 6, DrustelSymbols.Steel[0]);
                }

                // Gold runs down both edges, so one picture serves for both halves and there is
                // gold where they meet.
                foreach (var x in (float[])[0, 628])
                    canvas.FillDown(SKRect.Create(x, 0, 12, 720), 0, DrustelSymbols.Gold);
            }));

    /// <summary>
    /// The size is part of the key, because the wall, the key board and the panels each need a
    /// plate of their own measure.
    /// </summary>
    static Sprite Plate(Vector2 size) => Look.Get($"Drustel plate {size}", () => new Sprite(size.X, size.Y, canvas =>
            {
                var area = SKRect.Create(size.X, size.Y);
                canvas.Glow(SKRect.Create(0, 6, size.X, size.Y), 18, SKColors.Black.WithAlpha(170), 9);
                canvas.FillDown(area, 18, Palette.Of(0x46565F), Palette.Of(0x1E272F));
                canvas.Line(SKRect.Inflate(area, -4, -4), 15, DrustelSymbols.Steel[1], 5);
                canvas.Line(SKRect.Inflate(area, -7, -7), 13, DrustelSymbols.Ink, 1.5f);
                foreach (
                    var (x, y) in (ReadOnlySpan<(float, float)>)[(18, 18), (size.X - 18, 18), (18, size.Y - 18), (size.X - 18, size.Y - 18)]
                )
                    canvas.Ball(x, y, 6, DrustelSymbols.Gold[1]);
            }) { Margin = 18 });
}
