using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the bee meadow has: wins in a row that climb a ladder of honeycomb, and flowers that are gathered from
/// spin to spin.
/// </summary>
public sealed class YelvarnTitle : SlotTitle
{
    const string Burst = "YelvarnBurst",
        Bee = "YelvarnBee",
        Swarm = "YelvarnSwarm";

    const float Left = -420,
        Right = 405;

    static readonly BurstStyle Pollen = BurstStyles.Sparks with
    {
        Sprite = Look.Light,
        Colors = [Palette.Of(0xFFE07A), Palette.Of(0xFFC02A), SKColors.White],
        Size = 22,
        Life = 0.6f,
        Speed = 220,
        Gravity = -200,
        StaysBehind = true,
    };

    static readonly BurstStyle Bees = new()
    {
        Sprite = SmallBee,
        Size = 46,
        Life = 2.6f,
        Speed = 520,
        Spread = 180,
        Gravity = 0,
        Drag = 0.2f,
        Spin = 0.15f,
    };

    static readonly Controller Popping = new Controller()
        .State("Rest", new Clip(0).Move(Motions.Scale(1, 1)))
        .State("Pop", new Clip(0.4f).Move(Motions.Pulse(0.3f)))
        .AtEnd(from: "Pop", to: "Rest");

    public override SlotSheet Sheet => YelvarnSheet.Sheet;

    protected override SlotTheme MakeTheme() => new YelvarnTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(YelvarnMeadow.Picture(false), width, height, 0.04f);
        canvas.ToFigure(width, height);
        for (var i = 0; i < 12; i++)
        {
            canvas.Save();
            canvas.Translate(0, 44);
            canvas.RotateDegrees(i * 30);
            canvas.Shape(
                "M0 -18 C-26 -50 -22 -104 0 -116 C22 -104 26 -50 0 -18 Z",
                Palette.Of(0xFFF08A),
                Palette.Of(0xFFC01E),
                Palette.Of(0xE88A0A)
            );
            canvas.Restore();
        }

        canvas.Ball(0, 44, 40, Palette.Of(0x8A4A12));
        canvas.Thing(0, -18, 1.12f, -6, YelvarnSymbols.Bark, YelvarnSymbols.Bee);
    }

    public override void Build(SlotParts parts)
    {
        var (item, above, own) = (parts.Scene.Child("Meadow"), parts.Window.Show.EffectRoot, parts.Theme.Sounds.Own);
        AddEffects(parts.EffectPool);
        var fall = item.Add(new YelvarnSameMachine { EffectName = Burst, _EffectRoot = above });
        fall.Join(parts);
        var combo = item.Add(
            new YelvarnComboPlayer
            {
                History = History(parts),
                _levelItems = Ladder(parts),
                _collectItems = Baskets(parts),
                _effectRoot = above,
            }
        );
        parts.Machine._OnAsked.To(combo, static c => c.Init());
        parts.Chain.Get<PayTableProducer>()._OnPass.To(combo.Play);
        parts.Reconnect.LastRollEvent.To(combo.ReconnectInitial);
        if (!parts.IsFreeGame)
        {
            // Each bet fills baskets of its own.
            var meadows = item.Add(new KeptPerBet());
            meadows.Join(parts);
            meadows.OnBet.To(combo, static (c, meadow) => c.Fill(meadow.List<int>("gathered")));
        }

        fall._OnStart.To(combo.PlayScatterClearEffect);
        var (lines, outlines) = (parts.Chain.Get<LinePayResultsPlayer>(), Outlines(parts));
        lines._OnStart.To(combo.PayResult);
        combo._OnPayLine.To(outlines, static (o, cells) => o.PayLine(cells));
        lines._OnStop.To(outlines, static (o, _) => o.StopPayLine());

        var place = above.Child("Sum").At(0, 150);
        place.LocalScale = new Vector3(1.7f);
        var sum = item.Add(new YelvarnScorePlayer { _Transform = place });
        lines._OnStart.To(sum, static (s, response) => s.IsPlay = response.LinePayResults.Length > 1);
        lines._OnPlayerPrize.To(sum, static (s, prize) => s.Play(prize));
        parts.Machine._OnAsked.To(sum, static s => s.StopEffect());

        var all = item.Add(new YelvarnAllMatchPlayer());
        parts.Chain.After<LinePayResultsPlayer>(all);
        all._OnAllComboWin.To(above, static (root, _) => EffectPool.Instance.GetEffect(Swarm, root, root).Play());
        all._OnAllComboWin.To(parts.HighScore, static (effect, win) => effect.Play(win, new BigWinEvent("yelvarn.all", 0, 2.4f, Rank: 2)));
        parts.HighScore.OnEnd.To(all, static a => a.AllComboStopEffect());

        var bees = item.Add(new YelvarnUIController { _UIInfos = [new(0, 2, 12, 1), new(2, 4, 45, 1.3f), new(4, -1, 100, 1.7f)] });
        combo._OnCombo.To(bees, static (b, wins) => b.Combo = wins);
        fall._OnFallDown.To(bees, static (b, reel) => b.Play(reel));
        bees._OnFire.To(above, static (root, speed) =>
        {
            var bee = EffectPool.Instance.GetEffect(Bee, root, root);
            bee.Owner.LocalScale = new Vector3(World.Current.Chance.Range(0, 2) * 2 - 1, 1, 1);
            bee.Owner.AnchoredPosition = new Vector2(0, World.Current.Chance.Range(-200, 200));
            bee.Play();
            bee.Get<StateMachine>()!.Speed = speed;
        });

        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var music = item.Add(
            new YelvarnAudioPlayer { Source = source, _AudioEvents = [new(2, own["buzz1"]), new(4, own["buzz2"]), new(6, own["buzz3"])] }
        );
        combo._OnCombo.To(music, static (m, wins) => m.PlayBGM(wins));
        combo._OnScatterCollect.To(source, s => s.PlayOnce(own["flower"]));
        fall._OnStart.To(source, (s, _) => s.PlayOnce(own["burst"]));
        fall._OnFallDown.To(source, (s, _) => s.PlayOnce(own["fall"]));
        all._OnAllComboWin.To(source, (s, _) => s.PlayOnce(own["swarm"]));
        all.HasOwnSound = true;
    }

    /// <summary>Four cells of honeycomb, one above the other; each fills with the wins of its level.</summary>
    static YelvarnLevelItem[] Ladder(SlotParts parts)
    {
        var ground = parts.Scene.Child("Ladder").At(Left, 66, 236, 330);
        ground.Draw(Look.Well);
        ground.Child("Name").At(0, 146, 216, 24).Write("", Styles.Small.Sized(15)).Speak("yelvarn.combo");
        return
        [
            .. YelvarnSheet.Multipliers.Select(
                (times, i) =>
                {
                    var cell = ground.Child($"Times {times}").At(i % 2 == 0 ? -42 : 42, -112 + i * 66, 100, 100);
                    var comb = cell.Draw(Comb(false));
                    cell.Child("Text").Fill().Write($"×{times}", Styles.Title.Sized(38));
                    var drops = cell.Child("Drops").At(0, -30, 90, 20).Write("", Styles.Text.Sized(15));
                    var pop = cell.Add(new StateMachine { Controller = Popping });
                    var level = cell.Add(new YelvarnLevelItem { ItemIndex = i });
                    level.OnCombo.To(drops, static (label, wins) =>
                        label.Text = wins < 0 ? "" : new string('●', wins).PadRight(YelvarnSheet.WinsPerLevel, '○')
                    );
                    level.OnCombo.To(comb, static (image, wins) => image.Sprite = Comb(wins >= 0));
                    level.OnCombo.To(pop, static (p, wins) =>
                    {
                        if (wins >= 0)
                            p.Play("Pop");
                    });
                    level._OnMax.To(cell, static c => EffectPool.Instance.GetEffect(Effects.Sparkle, c, c).Play());
                    return level;
                }
            ),
        ];
    }

    static YelvarnCollectItem[] Baskets(SlotParts parts)
    {
        var ranks = RandEngineProxy.ServerSymbolRank(parts.Sheet);
        return
        [
            .. parts.Sheet.Scatters.Select(
                (number, kind) =>
                {
                    var place = parts.Scene.Child($"Basket {kind}").At(Left + (kind - 1) * 80, -162, 76, 116);
                    place.Draw(Look.Well);
                    var flower = place.Child("Flower").At(0, 20, 66, 62).Draw(parts.Theme.Symbol(parts.Sheet[number].Letter));
                    flower.KeepsShape = true;
                    var pop = flower.Owner.Add(new StateMachine { Controller = Popping });
                    var bar = place.Bar(
                        kind == 0 ? Tone.Green
                            : kind == 1 ? Tone.Red
                            : Tone.Blue,
                        0,
                        -24,
                        64,
                        12
                    );
                    bar.FillAmount = 0;
                    var count = place.Child("Count").At(0, -43, 70, 22).Write("0", Styles.Text.Sized(16));
                    var basket = place.Add(
                        new YelvarnCollectItem { TargetRank = ranks[number - 1], TotalCount = YelvarnSheet.Baskets[kind].Flowers }
                    );
                    foreach (var told in (IntEvent[])[basket._OnCount, basket._OnReconnectCount])
                    {
                        told.To(count, (label, gathered) => label.Text = $"{gathered}/{basket.TotalCount}");
                        told.To(bar, (b, gathered) => b.FillAmount = gathered / (float)basket.TotalCount);
                    }

                    basket._OnHint.To(pop, static p => p.Play("Pop"));
                    parts.Managers.Starter.OnStart.To(basket, static b => b.SetCurrentValue());
                    return basket;
                }
            ),
        ];
    }

    static HistoryRows<YelvarnLineResult> History(SlotParts parts)
    {
        var ground = parts.Scene.Child("History").At(Right, 62, 218, 338);
        ground.Draw(Look.Well);
        return ground.Add(
            new HistoryRows<YelvarnLineResult>
            {
                Rows =
                [
                    .. Enumerable
                        .Range(0, 8)
                        .Select(i =>
                        {
                            var row = ground.Child($"Win {i}").At(0, 144 - i * 41, 206, 39);
                            row.Draw(Look.BarTrough);
                            row.Add(
                                new YelvarnComboItem
                                {
                                    Symbol = row.Child("Symbol").At(-80, 0, 38, 36).Add(new Image { KeepsShape = true }),
                                    Count = row.Child("Count")
                                        .At(-28, 0, 60, 28)
                                        .Write("", Styles.Text.Sized(16).Colored(Palette.Of(0xFFE58A))),
                                    Win = row.Child("Win").At(50, 0, 92, 30).Write("", Styles.Amount.Sized(18)),
                                }
                            );
                            row.Active = false;
                            return row;
                        }),
                ],
                Write = static (row, win) => row.Get<YelvarnComboItem>()!.Show(win),
            }
        );
    }

    static YelvarnPayLinePlayer Outlines(SlotParts parts)
    {
        // Over the frames of single cells, and as large as the reels.
        var (above, inside) = (parts.Window.Show.EffectRoot, parts.Window.Owner.FindObject("Reels")!);
        var reels = above.Child("Outlines").At(0, 0, inside.Size.X, inside.Size.Y);
        return reels.Add(
            new YelvarnPayLinePlayer
            {
                Outlines =
                [
                    .. Enumerable
                        .Range(0, 6)
                        .Select(_ =>
                        {
                            var line = reels.Child("Outline").Fill();
                            line.Active = false;
                            return line.Add(
                                new Polyline
                                {
                                    Width = 9,
                                    Glow = 16,
                                    Color = Palette.Of(0xFFB81E),
                                }
                            );
                        }),
                ],
            }
        );
    }

    static void AddEffects(SceneObject pool)
    {
        var cell = SlotTheme.Cell;
        Effects.Add(pool, Burst, item =>
        {
            Picture(item, cell);
            item.Child("Sparks").At(0, 0).Add(new Burst(Pollen));
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(0.42f)
                        .Move("Symbol", Motions.Scale(1, 1.12f), length: 0.2f)
                        .Move("Symbol", Motions.Scale(1, 0), 0.2f, 0.2f)
                        .Move("Symbol", Motions.Fade(1, 0), 0.25f, 0.15f)
                        .At(0.16f, static i => i.Find<Burst>()?.Emit(14))
                )
            );
        });
        Effects.Add(pool, YelvarnComboPlayer.Flight, item =>
        {
            Picture(item, cell);
            item.Add(new Burst(BurstStyles.Trail)).Stream(40);
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(new Clip(0.84f).Move("Symbol", Motions.Scale(1, 0.55f)).Move("Symbol", Motions.Spin(200)))
            );
        });
        Effects.Add(pool, Bee, static item =>
        {
            item.Child("Bee").At(0, 0).Draw(SmallBee);
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(2.2f)
                        .Move("Bee", Motions.Slide(-760, -60, 760, 80))
                        .Move("Bee", Motions.Swing(14), 0, 0.7f)
                        .Move("Bee", Motions.Swing(14), 0.7f, 0.7f)
                        .Move("Bee", Motions.Swing(14), 1.4f, 0.8f)
                )
            );
        });
        Effects.Add(pool, Swarm, static item =>
        {
            item.Child("Bees").At(0, 0).Add(new Burst(Bees));
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(new Clip(3).At(0.1f, static i => i.Find<Burst>()?.Emit(40)).At(0.7f, static i => i.Find<Burst>()?.Emit(40)))
            );
        });

        static void Picture(SceneObject item, Vector2 cell)
        {
            item.Size = cell;
            item.Add(new SymbolPicture { Image = item.Child("Symbol").At(0, 0, cell.X, cell.Y).Add(new Image { KeepsShape = true }) });
        }
    }

    static Sprite SmallBee =>
        Look.Get("Yelvarn bee", static () =>
            new Sprite(80, 80, static canvas => canvas.Thing(40, 40, 0.5f, 70, YelvarnSymbols.Bark, YelvarnSymbols.Bee))
        );

    static Sprite Comb(bool isFull) => Look.Get($"Yelvarn comb {isFull}", () => new Sprite(100, 100, canvas =>
            {
                if (isFull)
                    canvas.Glow(SKRect.Create(14, 14, 72, 72), 30, Palette.Of(0xFFC02A).WithAlpha(220), 9);
                YelvarnSymbols.Hexagon(
                    canvas,
                    50,
                    50,
                    44,
                    isFull ? Palette.Of(0xFFF6C0) : Palette.Of(0xA8782A),
                    isFull ? Palette.Of(0xFFA81E) : Palette.Of(0x5A3A12)
                );
            }) { Margin = 8 });
}
