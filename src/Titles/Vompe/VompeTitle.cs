using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the painters have: strokes along the rows, and a street that gets its colours from free game to free game.
/// </summary>
public sealed class VompeTitle : SlotTitle
{
    const string ShortStroke = "VompeShort",
        TallStroke = "VompeTall",
        WildNum = Vompe_GiveWildHorizontal.WildNum;

    const float Step = 166;

    static readonly BurstStyle Drops = BurstStyles.Sparks with
    {
        Sprite = Look.Light,
        Colors = [VompeSymbols.Red, VompeSymbols.Yellow, VompeSymbols.Green, Palette.Of(0x3A9AE8)],
        Size = 26,
        Life = 0.8f,
        Speed = 260,
        Gravity = -700,
    };

    static readonly Controller AtWork = new Controller().State(
        "Work",
        new Clip(1.7f, loops: true).Move(Motions.Swing(5)).Move(Motions.Slide(0, 0, 0, 6, Eases.Hump))
    );

    /// <summary>As far as the painter goes.</summary>
    static readonly Controller Walking = Enumerable
        .Range(1, 5)
        .Aggregate(
            new Controller()
                .Parameter(WildNum)
                .State("Wait", new Clip(1).Move("Stripe", Motions.Fill(0, 0)).Move("Painter", Motions.Fade(0, 0)))
                .State("Over", new Clip(0).Move(Motions.Fade(0, 0))),
            static (plan, cells) =>
            {
                var walk = 0.35f + cells * 0.24f;
                return plan.State(
                        $"Paint {cells}",
                        new Clip(walk)
                            .Move("Stripe", Motions.Fill(0, cells / 5f), 0.11f, cells * 0.24f) // over each cell as it turns wild
                            .Move("Painter", Motions.Slide(-Step, 0, cells * Step, ease: Eases.Linear))
                            .Move("Figure", Motions.Swing(7))
                            .At(0.3f, ReelEffect.Burst)
                            .At(walk * 0.7f, ReelEffect.Burst),
                        static () => new EffectStateEnter()
                    )
                    .State(
                        $"Dry {cells}",
                        new Clip(0.45f)
                            .Move("Stripe", Motions.Fill(cells / 5f, cells / 5f))
                            .Move("Stripe", Motions.Fade(1, 0))
                            .Move("Painter", Motions.Slide(cells * Step, 0, cells * Step, -60))
                            .Move("Painter", Motions.Fade(1, 0)),
                        static () => new EffectStateExit()
                    )
                    .When(WildNum, Compare.Equal, cells, to: $"Paint {cells}", from: "Wait")
                    .AtEnd($"Paint {cells}", $"Dry {cells}")
                    .AtEnd($"Dry {cells}", "Over");
            }
        );

    public override SlotSheet Sheet => VompeSheet.Sheet;

    protected override SlotTheme MakeTheme() => new VompeTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(VompeStreet.Picture(isPainted: true), width, height, 0.3f);
        canvas.ToFigure(width, height);
        canvas.Rim(VompeSymbols.Ink, static c => VompeSymbols.Stroke(c, SKRect.Create(-98, 12, 196, 70), 9));
        VompeSymbols.Stroke(canvas, SKRect.Create(-98, 12, 196, 70), 9);
        canvas.Thing(50, -34, 0.98f, 6, VompeSymbols.Ink, VompeSymbols.Tall);
        canvas.Thing(-42, -4, 0.86f, -6, VompeSymbols.Ink, VompeSymbols.Short);
    }

    public override void Build(SlotParts parts)
    {
        var backdrop = parts.Scene.FindObject("Backdrop")!;
        if (parts.IsFreeGame)
            backdrop.Child("Colours").Fill().Add(new VompeColours());
        Place(backdrop, Short, new Vector2(-540, 76));
        Place(backdrop, Tall, new Vector2(546, 82));
        AddStroke(parts.EffectPool, ShortStroke, Short);
        AddStroke(parts.EffectPool, TallStroke, Tall);

        var (item, own) = (parts.Scene.Child("Painters"), parts.Theme.Sounds.Own);
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var rows = item.Add(
            new Vompe_GiveWildHorizontal
            {
                ManEffectName = ShortStroke,
                WomanEffectName = TallStroke,
                _EffectRoot = parts.Window.Show.EffectRoot,
            }
        );
        parts.Chain.Before<WindowChangePlayer>(rows);
        rows._OnStart.To(source, (s, _) => s.PlayOnce(own["stroke"]));
        rows._OnRowIndex.To(source, (s, _) => s.PlayUnhurried(own["splash"]));
    }

    static void Place(SceneObject backdrop, Sprite painter, Vector2 place)
    {
        var figure = backdrop.Child("Painter").At(place.X, place.Y, painter.Size.X, painter.Size.Y);
        figure.Draw(painter);
        figure.Add(new StateMachine { Controller = AtWork });
    }

    static void AddStroke(SceneObject pool, string name, Sprite painter) => Effects.Add(pool, name, item =>
        {
            item.Size = SlotTheme.Cell;
            var stripe = item.Child("Stripe").At(2 * Step, 0, 5 * Step, 96).Draw(Stripe);
            stripe.Fill = FillKind.FromLeft;
            var walker = item.Child("Painter").At(0, 12, painter.Size.X, painter.Size.Y);
            walker.Add(new Group());
            walker.Child("Figure").Fill().Draw(painter);
            walker.Child("Drops").At(-60, -20).Add(new Burst(Drops));
            item.PlayOnce(new AnimationEffect(), Walking);
        });

    static Sprite Stripe =>
        Look.Get("Vompe stripe", static () =>
            new Sprite(5 * Step, 96, static canvas => VompeSymbols.Stroke(canvas, SKRect.Create(0, 4, 5 * Step, 88), 2))
        );

    static Sprite Short => Figure("short", VompeSymbols.Short);

    static Sprite Tall => Figure("tall", VompeSymbols.Tall);

    /// <summary>With a brush in his hand.</summary>
    static Sprite Figure(string name, Action<SKCanvas> paint) => Look.Get($"Vompe {name}", () => new Sprite(190, 170, canvas =>
            {
                canvas.Thing(82, 88, 1, 0, VompeSymbols.Ink, paint);
                canvas.Thing(160, 96, 1, 12, VompeSymbols.Ink, static c =>
                {
                    c.FillDown(SKRect.Create(-5, 6, 10, 50), 4, Palette.Of(0xFFC05A), Palette.Of(0x9A4A14));
                    c.FillDown(SKRect.Create(-16, -8, 32, 16), 3, SKColors.White, Palette.Of(0x8A98AC));
                    c.FillDown(SKRect.Create(-16, -38, 32, 32), 4, VompeSymbols.Red, VompeSymbols.Yellow, Palette.Of(0x8A5A2A));
                });
            }));
}
