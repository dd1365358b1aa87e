using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the weather station has: a storm that rises, a dragon of burning cloud, and lightning that multiplies.
/// </summary>
public sealed class TabrekTitle : SlotTitle
{
    const string Breath = "TabrekBreath",
        Burn = "TabrekBurn",
        Singe = "TabrekSinge",
        Times = "TabrekTimes";

    static readonly BurstStyle Sparks = BurstStyles.Sparks with
    {
        Colors = [Palette.Of(0xFFF2A0), Palette.Of(0xFF9A3A), TabrekSymbols.Ember],
        Size = 26,
        Life = 0.9f,
        Speed = 300,
    };

    static readonly BurstStyle Flames = BurstStyles.Sparks with
    {
        Sprite = Look.Light,
        Colors = [Palette.Of(0xFFE08A), Palette.Of(0xFF9A2A), Palette.Of(0xE8401E)],
        Size = 96,
        Life = 0.9f,
        Speed = 620,
        Angle = 204,
        Spread = 26,
        Gravity = 0,
    };

    static readonly Controller Bolt = new Controller().State("Strike", new Clip(0.7f).Move(Motions.Flash(2)).Move(Motions.Scale(1, 1.03f)));

    /// <summary>A number is seen large for a moment; what it says stays beside it.</summary>
    static readonly Controller Number = new Controller()
        .State("Off", new Clip(1, loops: true).Move(Motions.Fade(0, 0)))
        .State(
            "Show",
            new Clip(1.4f).Move(Motions.Pop(0.2f), length: 0.3f).Move(Motions.Pulse(0.14f), 0.5f, 0.5f).Move(Motions.Fade(1, 0), 1.15f)
        )
        .On("Show", to: "Show")
        .AtEnd(from: "Show", to: "Off");

    static readonly Controller Turning = new Controller().State("Turn", new Clip(1.3f, loops: true).Move(Motions.Flip()));

    /// <summary>Turns on its pole towards the player, and back.</summary>
    static readonly Motion Veer = static (pose, share) => pose.Scale(MathF.Cos(1.25f * Eases.Hump(share)), 1);

    public override SlotSheet Sheet => TabrekSheet.Sheet;

    protected override SlotTheme MakeTheme() => new TabrekTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Theme.Backdrop(false), width, height, 0.5f);
        canvas.ToFigure(width, height);
        TabrekSymbols.Bolt(canvas, 30, -62, 1.05f);
        canvas.Glow(SKRect.Create(-60, -30, 120, 90), 44, Palette.Of(0xBCD8FF).WithAlpha(200), 18);
        Roof(canvas);
        canvas.Thing(-6, 30, 1.12f, 0, TabrekSymbols.Storm, TabrekSymbols.Cock);

        static void Roof(SKCanvas canvas)
        {
            canvas.Shape("M-6 92 L394 312 V500 H-406 V312 Z", Palette.Of(0x5A6A90), Palette.Of(0x2A3450), Palette.Of(0x141A2C));
            for (var row = 1; row < 12; row++)
            {
                var (y, half) = (92 + row * 20, row * 20 / 0.55f);
                canvas.Stroke(FormattableString.Invariant($"M{-6 - half} {y} h{half * 2}"), TabrekSymbols.Storm.WithAlpha(150), 3);
                for (var x = row % 2 * 15 - 165; x < 165; x += 30)
                    if (Math.Abs(x) < half - 12)
                        canvas.Stroke($"M{x - 6} {y} v20", TabrekSymbols.Storm.WithAlpha(110), 2.5f);
            }

            canvas.Stroke("M-406 312 L-6 92 L394 312", TabrekSymbols.Storm, 13);
            canvas.Stroke("M-406 312 L-6 92 L394 312", Palette.Of(0x9AACD0), 7);
        }
    }

    public override void Build(SlotParts parts)
    {
        var (backdrop, above) = (parts.Scene.FindObject("Backdrop")!, parts.Window.Show.EffectRoot);
        var strike = Sky(backdrop, parts.IsFreeGame);
        AddEffects(parts.EffectPool);
        var (item, own) = (parts.Scene.Child("Station"), parts.Theme.Sounds.Own);
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var shake = item.Add(
            new CameraShake
            {
                _targetTransform = parts.Window.Owner,
                _waitTime = 0.04f,
                _quake = 7,
            }
        );

        var rank = item.Add(new Tabrek_BlockRankPlayer());
        var dragon = item.Add(
            new Tabrek_FireDragonPlayer
            {
                _EffectRoot = above,
                _changeEffectName = Burn,
                _unchangeEffectName = Singe,
                _waitSpitfire = 0.9f,
                _waitBurn = 0.26f,
            }
        );
        parts.Chain.Before<WindowChangePlayer>(rank);
        parts.Chain.Before<WindowChangePlayer>(dragon);
        rank._OnPlay.To(source, (s, _) => s.PlayOnce(own["storm"]));
        rank._OnPlay.To(item, (_, _) => rank.Run(Rise()));
        dragon._OnPlay.To(strike, static (s, _) => s.Trigger("Strike"));
        dragon._OnPlayAnimation.To(source, s => s.PlayOnce(own["dragon"]));
        var breath = new CellEffects { Root = above };
        dragon._OnPlayAnimation.To(() =>
        {
            if (breath.Take(Breath, above, null) is not { } effect)
                return;
            // The last breath may have been cut short.
            effect.Owner.Find<Burst>()!.Stream(0);
            breath.Play(effect);
        });
        // He leaves with his fire, however soon the player wants to go on.
        dragon._OnStop.To(breath, static (b, _) => b.EndAll());
        dragon._OnEffectStart.To(shake, static (s, _) => s.StartShack());
        dragon._OnEffectEnd.To(shake, static (s, _) => s.EndShack());

        // The numbers lie above the lightning, in whose light they could not be read.
        var light = above.Child("Lightning").Fill();
        SceneObject[] bolts = [.. Enumerable.Range(0, parts.Sheet.Rows).Select(row => Thunder(parts, light, row))];
        var (marks, numbers) = Numbers(parts, above);
        var thunder = item.Add(
            new Tabrek_ThunderPlayer
            {
                Show = parts.Window.Show,
                Platform = parts.Platform,
                _effectName = Times,
                _effectRoot = light,
                _thunders = bolts,
                _multiTextFormats = marks,
                _winMultiTextFormats = numbers,
            }
        );
        parts.Machine._OnAsked.To(thunder, static t =>
        {
            t.ClearTextFormats();
            t.DespawnAllEffect();
        });
        parts.Machine._OnAsked.To(dragon, static d => d.StopAllEffect());
        thunder._OnPlay.To(thunder, static (t, _) => t.Run(Close(t)));
        parts.Chain.After<LinePayResultsPlayer>(thunder);
        thunder._OnStart.To(source, (s, _) => s.PlayOnce(own["thunder"]));
        thunder._OnStart.To(strike, static (s, _) => s.Trigger("Strike"));

        var lanterns = TabrekSheet
            .Storm.Select((_, place) => backdrop.Child("Lantern").At(-596, -92 - place * 38, 44, 44).Draw(TabrekSummit.Lantern(false)))
            .ToArray();
        var collect = item.Add(
            new Tabrek_Collect
            {
                _typeAndCounts = [.. TabrekSheet.Storm.Select(static (count, place) => new TypeAndCount(place + 1, count))],
            }
        );
        collect._OnTypeChanged.To(stage =>
        {
            for (var place = 0; place < lanterns.Length; place++)
                lanterns[place].Sprite = TabrekSummit.Lantern(place < stage);
        });
        rank._OnRank.To(_ => Gather(Clouds(GameProxy.Instance.ShownResponse?.sp)));
        parts.Reconnect.LastRollEvent.To(lastRoll => Gather(Clouds(Sp.Of(lastRoll))));
        if (!parts.IsFreeGame)
        {
            // Over each bet there is a storm of its own.
            var skies = item.Add(new KeptPerBet());
            skies.Join(parts);
            skies.OnBet.To(sky =>
            {
                Gather(sky.Int("clouds", 0));
                rank._defaultRank = sky.Int("rank", 0);
                rank.ResetRank();
            });
        }

        // The clouds close before the lightning comes.
        static IEnumerator<Wait> Close(Tabrek_ThunderPlayer thunder)
        {
            yield return thunder.Pause(0.3);
            thunder.EndWait();
        }

        // Who isn't told of them knows by the storm how many there are at least.
        static int Clouds(Dictionary<string, object?>? told) =>
            told.Int("collect", TabrekSheet.Storm.Take(told.Int("rank", 0)).LastOrDefault());

        void Gather(int clouds)
        {
            if (clouds < collect.CollectCount)
            {
                // Another storm begins.
                collect.ResetTypeAndCount();
                rank._defaultRank = 0;
                rank.ResetRank();
            }

            collect.AddCollectCount(clouds - collect.CollectCount);
            foreach (var _ in lanterns)
                collect.CheckType();
        }

        IEnumerator<Wait> Rise()
        {
            strike.Trigger("Strike");
            shake.StartShack();
            yield return Wait.Seconds(SlotsMachine.Instance.Skip ? 0.2f : 0.9f);
            shake.EndShack();
            rank.EndWait();
        }
    }

    /// <summary>Over a row of the window; it strikes whenever it appears.</summary>
    static SceneObject Thunder(SlotParts parts, SceneObject above, int row)
    {
        var bolt = above.Child($"Thunder {row}").At(0, 0, 880, 150);
        bolt.Position = parts.Machine.SymbolAt(parts.Sheet.Reels / 2 * parts.Sheet.Rows + row).Owner.Position;
        bolt.Draw(TabrekSummit.RowBolt).IsLight = true;
        bolt.Add(new StateMachine { Controller = Bolt });
        bolt.Active = false;
        return bolt;
    }

    /// <summary>For each cell, row by row, a small mark in its corner and a large number over it.</summary>
    static (TextFormator[] Marks, TextFormator[] Numbers) Numbers(SlotParts parts, SceneObject above)
    {
        var (reels, cells) = (parts.Sheet.Reels, parts.Sheet.Cells);
        var (marks, numbers) = (new TextFormator[cells], new TextFormator[cells]);
        for (var cell = 0; cell < cells; cell++)
        {
            var place = above.Child($"Times {cell}").At(0, 0, SlotTheme.Cell.X, SlotTheme.Cell.Y);
            place.Position = parts.Machine.SymbolAt(cell % reels * parts.Sheet.Rows + cell / reels).Owner.Position;
            var mark = place.Child("Mark").At(-46, 50, 70, 42).Write("", Styles.Title.Sized(34));
            var number = place.Child("Number").At(0, -2, 150, 90).Write("", Styles.Title.Sized(74));
            var dance = number.Owner.Add(new StateMachine { Controller = Number });
            (marks[cell], numbers[cell]) = (Format(mark), Format(number));
            numbers[cell]
                ._OnFormat.To(dance, static (d, text) =>
                {
                    if (text.Length > 0)
                        d.Trigger("Show");
                });
        }

        return (marks, numbers);

        static TextFormator Format(Label label)
        {
            var format = label.Owner.Add(new TextFormator { _Format = "×{0}" });
            format._OnFormat.To(label, static (l, text) => l.Text = text);
            return format;
        }
    }

    /// <summary>Wind cups that turn, and lightning behind the mountains from time to time.</summary>
    static StateMachine Sky(SceneObject backdrop, bool isOverhead)
    {
        var flash = backdrop.Child("Strike").Fill().Draw(TabrekSummit.Strike);
        flash.IsLight = true;
        var pause = isOverhead ? 2.6f : 6.5f;
        var sky = flash.Owner.Add(
            new StateMachine
            {
                Controller = new Controller()
                    .State("Calm", new Clip(pause).Move(Motions.Fade(0, 0)))
                    .State("Strike", new Clip(0.5f).Move(Motions.Flash(2)))
                    .AtEnd("Calm", "Strike")
                    .AtEnd("Strike", "Calm")
                    .On("Strike", from: "Calm", to: "Strike"),
            }
        );
        var cups = backdrop.Child("Cups").At(551, 42, 130, 120);
        cups.Draw(Cups);
        cups.Add(new StateMachine { Controller = Turning, Speed = isOverhead ? 2.4f : 1 });
        var cock = backdrop.Child("Cock").At(-561, 92, 110, 104);
        cock.Draw(Cock);
        cock.Add(
            new StateMachine
            {
                Controller = new Controller().State("Point", new Clip(5, loops: true).Move(Veer, 2, 1.2f).Move(Motions.Swing(3))),
            }
        );
        return sky;
    }

    static void AddEffects(SceneObject pool)
    {
        Effects.Add(pool, Breath, static item =>
        {
            item.Add(new Group { Layer = SlotWindow.ShowLayer + 1, Touchable = false }); // what burns, burns behind him
            var place = new Vector2(310, 60);
            item.Child("Fire").At(place.X + TabrekDragon.Mouth.X, place.Y + TabrekDragon.Mouth.Y).Add(new Burst(Flames));
            item.Child("Dragon").At(place.X, place.Y, TabrekDragon.Size.X, TabrekDragon.Size.Y).Draw(TabrekDragon.Picture);
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(2.4f)
                        .Move("Dragon", Motions.Cross(820, 40, ease: Eases.Back), length: 0.7f)
                        .Move("Dragon", Motions.Shake(5, 40), 0.8f, 1.1f)
                        .Move("Dragon", Motions.Cross(0, 0, 820, 90), 2, 0.4f)
                        .At<Burst>(0.8f, static fire => fire.Stream(130))
                        .At<Burst>(1.8f, static fire => fire.Stream(0))
                )
            );
        });
        foreach (var (name, size, seconds) in (ReadOnlySpan<(string, float, float)>)[(Burn, 1.25f, 0.8f), (Singe, 0.7f, 0.4f)])
            Effects.Add(pool, name, item =>
            {
                item.Size = SlotTheme.Cell;
                item.Glow("Light", 280 * size, 260 * size, TabrekSymbols.Ember);
                item.Child("Flames").Fill(20, 20, 20, 20).Draw(Blaze);
                item.Child("Sparks").At(0, 0).Add(new Burst(Sparks));
                item.PlayOnce(
                    new AnimationEffect(),
                    Effects.Once(
                        new Clip(seconds)
                            .Move("Flames", Motions.Scale(size * 0.5f, size))
                            .Move("Flames", Motions.Fade(1, 0), seconds * 0.4f)
                            .Move("Light", Motions.Fade(1, 0))
                            .At<Burst>(0.03f, sparks => sparks.Emit(size > 1 ? 26 : 4))
                    )
                );
            });
        Effects.Add(pool, Times, static item =>
        {
            item.Size = SlotTheme.Cell;
            item.Glow("Light", 240, 220, Palette.Of(0x9AC8FF));
            item.PlayOnce(new AnimationEffect(), Effects.Once(new Clip(1.4f).Move(Motions.Fade(1, 0), 1.15f)));
        });
    }

    static Sprite Cups =>
        Look.Get("Tabrek cups", static () =>
            new Sprite(150, 138, static canvas => canvas.Thing(75, 78, 0.86f, 0, TabrekSymbols.Storm, TabrekSymbols.Cups))
        );

    static Sprite Cock =>
        Look.Get("Tabrek cock", static () =>
            new Sprite(160, 152, static canvas => canvas.Thing(78, 82, 0.96f, 0, TabrekSymbols.Storm, TabrekSymbols.Cock))
        );

    static Sprite Blaze => Look.Get("Tabrek blaze", static () => new Sprite(130, 120, static canvas =>
            {
                canvas.Flames(new(14, 89), new(116, 89), new(0, 27), 5, 7);
                canvas.Flames(new(14, 90), new(116, 90), new(0, -86), 5, 4);
            }));
}
