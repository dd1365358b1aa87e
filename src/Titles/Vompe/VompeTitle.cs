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
        new Clip(1.7f, loops: true).Move(VompePainters.Arm, Motions.Swing(20))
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
                            .Move("Painter", Motions.Slide(End(cells) - walk * Step / 0.24f, 0, End(cells), ease: Eases.Linear))
                            .Move("Painter", Motions.Fade(0, 1), length: 0.1f)
                            .Move(VompePainters.NearLeg, Steps(cells + 1, 26))
                            .Move(VompePainters.FarLeg, Steps(cells + 1, -26))
                            .Move(VompePainters.Arm, Steps(cells + 1, 14))
                            .At(0.3f, ReelEffect.Burst)
                            .At(walk * 0.7f, ReelEffect.Burst),
                        static () => new EffectStateEnter()
                    )
                    .State(
                        $"Dry {cells}",
                        new Clip(0.45f)
                            .Move("Stripe", Motions.Fill(cells / 5f, cells / 5f))
                            .Move("Stripe", Motions.Fade(1, 0))
                            .Move("Painter", Motions.Slide(End(cells), 0, End(cells) + 50))
                            .Move("Painter", Motions.Fade(1, 0)),
                        static () => new EffectStateExit()
                    )
                    .When(WildNum, Compare.Equal, cells, to: $"Paint {cells}", from: "Wait")
                    .AtEnd($"Paint {cells}", $"Dry {cells}")
                    .AtEnd($"Dry {cells}", "Over");
            }
        );

    /// <summary>Where he is when he has painted so many cells: his brush is a little further.</summary>
    static float End(int cells) => (cells + 0.5f) * Step - VompePainters.Reach;

    static Motion Steps(int count, float degrees) => (pose, share) => pose.Turn(degrees * MathF.Sin(share * count * MathF.Tau));

    public override SlotSheet Sheet => VompeSheet.Sheet;

    protected override SlotTheme MakeTheme() => new VompeTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(VompeStreet.Picture(isPainted: true), width, height, 0.3f);
        canvas.ToFigure(width, height);
        canvas.Thing(50, -36, 0.98f, 6, VompeSymbols.Ink, VompeSymbols.Tall);
        canvas.Thing(-42, -14, 0.86f, -6, VompeSymbols.Ink, VompeSymbols.Short);
        canvas.Rim(VompeSymbols.Ink, static c => VompeSymbols.Stroke(c, SKRect.Create(-98, 22, 196, 66), 9));
        VompeSymbols.Stroke(canvas, SKRect.Create(-98, 22, 196, 66), 9);
    }

    public override void Build(SlotParts parts)
    {
        var backdrop = parts.Scene.FindObject("Backdrop")!;
        if (parts.IsFreeGame)
            backdrop.Child("Colours").Fill().Add(new VompeColours());
        foreach (var (painter, x) in new[] { (VompePainters.Short, -562), (VompePainters.Tall, 524) })
            VompePainters.Stand(backdrop, painter, x, 41).Add(new StateMachine { Controller = AtWork });
        AddStroke(parts.EffectPool, ShortStroke, VompePainters.Short);
        AddStroke(parts.EffectPool, TallStroke, VompePainters.Tall);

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

    static void AddStroke(SceneObject pool, string name, VompePainters.Painter painter) => Effects.Add(pool, name, item =>
        {
            item.Size = SlotTheme.Cell;
            var stripe = item.Child("Stripe").At(2 * Step, 0, 5 * Step, 96).Draw(Stripe);
            stripe.Fill = FillKind.FromLeft;
            var walker = VompePainters.Stand(item, painter, 0, -80);
            walker.Add(new Group());
            walker.Child("Drops").At(VompePainters.Reach, -10).Add(new Burst(Drops));
            item.PlayOnce(new AnimationEffect(), Walking);
        });

    static Sprite Stripe =>
        Look.Get("Vompe stripe", static () =>
            new Sprite(5 * Step, 96, static canvas => VompeSymbols.Stroke(canvas, SKRect.Create(4, 4, 5 * Step - 8, 88), 2))
        );
}
