/*
 * Paints the prize pictures and jackpot plates and builds the two scene parts that show them: the
 * row beside the machine and the carousel over it. Both number prizes from 1, and that number
 * picks the picture and, less one, the name. The carousel's component drives the scene built here
 * through its events and a state machine, whose Hint state calls back to let it finish.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What stands beside the machine and above it.</summary>
static class PazorilPanel
{
    public const int CarouselLayer = 30;

    /// <summary>
    /// At 0.55 s of Hint the callback reaches EffectStop, which releases the hold that
    /// PlayChangeAnimator waits on; without it the carousel would stay open.
    /// </summary>
    static Controller Turning(Action celebrated) =>
        new Controller()
            .State("Turn", new Clip(0.3f, loops: true).Move("Prize", Motions.Slide(26, 0, -26)).Move("Prize", Motions.Pulse(0.08f)))
            .State(
                "Hint",
                new Clip(0.6f, loops: true).Move("Prize", Motions.Pulse(0.22f)).Move("Rays", Motions.Spin(30)).At(0.55f, _ => celebrated())
            );

    public static Sprite Prize(int kind) => Look.Get($"Pazoril prize {kind}", () => Painting.Small(150, canvas =>
            {
                canvas.Rim(PazorilSymbols.Plum, c => PazorilSymbols.Paint(c, (char)('0' + kind)));
                PazorilSymbols.Paint(canvas, (char)('0' + kind));
            }));

    public static PazorilScoreObjectPanel BuildJackpots(SceneObject scene)
    {
        var place = scene.Child("Jackpots").At(-494, -14, 196, 292);
        ValueLook[] looks =
        [
            .. Enumerable
                .Range(1, PazorilSheet.Jackpots)
                .Select(static tier => new ValueLook(
                    Names[tier - 1],
                    Plate(tier),
                    PazorilSymbols.ColorOf(tier).Lighter(0.3f),
                    SKColors.White
                )),
        ];
        var row = ValueRow<ValueItem>.Build(place, looks, upright: true, gap: 12);
        // Index counts from 0 while kinds start at 1, so the first plate gets the balloon of kind
        // 1, the same shift as in ScoreObject.Of.
        foreach (var (tier, item) in row.Items.Index())
            item.Owner.Child("Balloon").At(-94, 30, 58, 58).Draw(Prize(tier + 1));
        PayTableUIControl.Explain(place);
        return place.Add(new PazorilScoreObjectPanel { Row = row });
    }

    public static PazorilChangeImageEffect BuildCarousel(SceneObject scene, SceneObject item)
    {
        var show = scene.Child("Carousel").Fill();
        show.Add(new Group { Layer = CarouselLayer, Touchable = false });
        show.Child("Shade").Fill().Draw(Look.Shade);
        var rays = show.Child("Rays").At(0, 0).Draw(Look.Sunburst);
        (rays.IsLight, rays.Alpha) = (true, 0.6f);
        PazorilCarousel.Build(show);
        var picture = show.Child("Prize").At(0, -14, 190, 190).Draw(Prize(PazorilSheet.Chips));
        var name = show.Child("Name").At(0, 150, 460, 64).Write("", Styles.Title.Sized(46));
        var amount = show.Child("Amount").At(0, -150, 400, 90).Write("", Styles.Title.Sized(64));
        // Declared before it is made, because each needs the other: the effect requires the state
        // machine, whose callback reads this variable only once Hint plays.
        PazorilChangeImageEffect carousel = null!;
        var turning = show.Add(new StateMachine { Controller = Turning(() => carousel.EffectStop()) });
        show.Active = false;
        // With these numbers steps 0 to 14 wait 0.1 s each, the next four 0.22, 0.34, 0.46 and
        // 0.58; from step 19 the interval is 0.6, and the first picture that matches bonus_obj
        // ends the turning.
        carousel = item.Add(
            new PazorilChangeImageEffect
            {
                _StartDuration = 0.1f,
                _AddDuration = 0.12f,
                _FinalDuration = 0.6f,
                _EffectStopDuration = 1.05f,
                _LoopMaxCount = 14,
                Carousel = show,
                ChangeAnimator = turning,
                ChangeImage = picture,
                ChangeDatas =
                [
                    .. Enumerable
                        .Range(1, PazorilSheet.Chips)
                        .Select(static kind => new PazorilChangeImageEffect.ChangeData(kind, Prize(kind))),
                ],
            }
        );
        // Emptied at each start, since a prize of kind Chips writes no name and would otherwise
        // show the last jackpot's.
        carousel._OnPlayStartAudio.To(() => (name.Text, amount.Text) = ("", ""));
        carousel.OnPrize.To(prize =>
        {
            var kind = PazorilSpDataProxy.Instance.bonus_obj;
            if (kind < PazorilSheet.Chips)
                name.Text = Wording.Format("pazoril.won", Wording.Of(Names[kind - 1]));
            amount.Text = prize > 0 ? $"{prize:N0}" : ""; // not every server says what it pays
        });
        return carousel;
    }

    static readonly string[] Names = ["pazoril.jp1", "pazoril.jp2", "pazoril.jp3"];

    /// <summary>
    /// The corners end 23 from the edge, 3 of inset and 20 of radius, inside the border of 26;
    /// rounder ones need a wider border.
    /// </summary>
    static Sprite Plate(int tier) => Look.Get($"Pazoril plate {tier}", () => new Sprite(100, 80, canvas =>
            {
                var (area, color) = (SKRect.Create(3, 3, 94, 74), PazorilSymbols.ColorOf(tier));
                canvas.Glow(SKRect.Create(4, 8, 92, 74), 20, SKColors.Black.WithAlpha(130), 6);
                canvas.FillDown(area, 20, color.Lighter(0.3f), color, color.Darker(0.55f));
                canvas.Fill(SKRect.Create(14, 8, 72, 10), 5, SKColors.White.WithAlpha(90));
                canvas.Line(SKRect.Inflate(area, -1, -1), 20, SKColors.White, 4);
            }) { Borders = new Borders(26), Margin = 12 });
}
