/*
 * Lays out the betting cloth and joins its parts to the components that run it. Places fixes the
 * numbering, first the horses' cards and then the pairs, and Build goes through that same order
 * for the spots, the odds labels and the award stars. Each card is wired to its own event of the
 * HorseDiskInfoMain, so that data arriving there fills in name, last results and rating. Build
 * hands back the three components that the rest of the scene has to feed. The pictures are painted
 * in code by the sprite methods at the end.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>The cloth: a card for every horse, and below them the pairs, each with what it pays just now.</summary>
static class VantrossaBoard
{
    const float CardWide = 138,
        CardHigh = 152,
        PairWide = 168,
        PairHigh = 44;

    /// <summary>
    /// The position in this array is the place number used for stakes, odds and awards, so entries
    /// can't be reordered alone. The cards stand 144 apart around the middle: lane 0 at -360, lane
    /// 5 at 360. The pairs fill rows of five, where the whole-number division picks the row: pair 7
    /// has column 2 and row 1, which gives x 0 and y -84.
    /// </summary>
    public static readonly SpotPlace[] Places =
    [
        .. Enumerable
            .Range(0, VantrossaSheet.Horses)
            .Select(static lane => new SpotPlace((lane - 2.5f) * 144, 68, CardWide, CardHigh, 0, Lift: 20, HasHeaps: true)),
        .. Enumerable
            .Range(0, VantrossaSheet.Pairs.Length)
            .Select(static pair => new SpotPlace(
                (pair % 5 - 2) * 172,
                -36 - pair / 5 * 48,
                PairWide,
                PairHigh,
                0,
                Lift: 8,
                HasHeaps: true,
                Label: 42
            )),
    ];

    /// <summary>What the racing paper thinks of a horse.</summary>
    public static readonly BasicSpriteParameter Ratings = new()
    {
        Sprites = [Rating("S", 0xE8A020), Rating("A", 0xD0384A), Rating("B", 0x3C7BE8), Rating("C", 0x6A7280)],
    };

    /// <summary>
    /// Once in Hit or NotHit no trigger leads back; VantrossaAward.HideAward returns to Idle by
    /// playing it directly.
    /// </summary>
    static readonly Controller Awarding = new Controller()
        .State("Idle", new Clip(1.6f, loops: true).Move(Motions.Pulse(0.06f)))
        .State("Hit", new Clip(0.6f, loops: true).Move(Motions.Pulse(0.3f)))
        .State("NotHit", new Clip(0.5f).Move(Motions.Fade(1, 0.15f)))
        .On("Hit", from: "Idle", to: "Hit")
        .On("NotHit", from: "Idle", to: "NotHit");

    public static (HorseDiskInfoMain Field, VantrossaBetController Board, VantrossaAward Awards) Build(
        TableParts parts,
        SceneObject rules,
        SceneObject stakes
    )
    {
        var field = rules.Add(new HorseDiskInfoMain());
        for (var lane = 0; lane < VantrossaSheet.Horses; lane++)
            Card(parts.Spots[lane].Owner, lane + 1, field);
        for (var pair = 0; pair < VantrossaSheet.Pairs.Length; pair++)
            Pair(parts.Spots[VantrossaSheet.Horses + pair].Owner, VantrossaSheet.Pairs[pair]);
        // They lie over the places in the order of the sheet, and under what is staked there.
        var (odds, awards) = (parts.Layout.Child("Odds").Fill(), parts.Layout.Child("Awards").Fill());
        // Just after the last spot, so that no card or pair cell covers the odds.
        odds.SiblingIndex = parts.Spots[^1].Owner.SiblingIndex + 1;
        foreach (var (place, look) in Places.Index())
        {
            // Cards and pairs share this loop but not their measures. On a card the odds sit 59
            // below the middle, in the dark strip at its foot; on a pair they move 47 to the
            // right, clear of the two number discs on the left.
            var isCard = place < VantrossaSheet.Horses;
            odds.Child($"Odds {place}")
                .At(look.X + (isCard ? 0 : 47), look.Y + (isCard ? -59 : 5), isCard ? 120 : 70, 30)
                .Write("", Styles.Golden.Sized(isCard ? 25 : 19) with { Marks = true });
            var award = awards.Child($"Award {place}").At(look.X + (isCard ? 0 : -16), look.Y + (isCard ? 8 : 0));
            award.Draw(Look.Emoji("⭐", isCard ? 42 : 26));
            award.Add(new StateMachine { Controller = Awarding });
            // Stars start hidden; VantrossaAward.ShowAward uncovers those with a stake, and its
            // search takes hidden ones in.
            award.Active = false;
        }

        // The controller and the awards come after the loop because both gather their labels or
        // state machines from these children in Created, in the order in which the loop made them.
        return (
            field,
            rules.Add(
                new VantrossaBetController
                {
                    oddRoot = odds,
                    betValueRoot = stakes,
                    betBtnRoot = parts.Layout,
                }
            ),
            awards.Add(new VantrossaAward())
        );
    }

    /// <summary>
    /// Horses count from 1 and the field's events from 0, hence the horse - 1 at the end. The
    /// handlers for name, last results and rating are attached before the item is joined to the
    /// field, so the first data to come through finds them in place.
    /// </summary>
    static void Card(SceneObject spot, int horse, HorseDiskInfoMain field)
    {
        spot.Draw(Card(horse));
        spot.Child("Horse").At(3, 6, 116, 84).Draw(RaceLook.Horse(horse));
        spot.Child("Number").At(-49, 56, 30, 30).Draw(RaceLook.Number(horse));
        var name = spot.Child("Name").At(8, 57, 76, 32).Write("", Styles.Text.Sized(14) with { Wrap = true, LineHeight = 1 });
        var last = spot.Child("Last").At(0, -37, 120, 18).Write("", Styles.Text.Sized(13) with { Marks = true });
        var rating = spot.Child("Rating").At(56, 56, 24, 24).Add(new Image());
        var item = spot.Add(new HorseDiskInfoItem { _vantrossaRankParameter = Ratings });
        item._OnNameEvent.To(name, static (label, text) => label.Text = text);
        item._OnLastRank.To(last, static (label, text) => label.Text = text);
        rating.Follow(item._OnRatingEvent);
        field._OnHorseDiskDatasEvent[horse - 1].To(item, static (i, data) => i.Initialize(data));
    }

    static void Pair(SceneObject spot, (int One, int Other) pair)
    {
        spot.Draw(PairCell);
        spot.Child("One").At(-71, 0, 21, 21).Draw(RaceLook.Number(pair.One));
        spot.Child("Other").At(-49, 0, 21, 21).Draw(RaceLook.Number(pair.Other));
    }

    /// <summary>
    /// The horse is part of the sprite's name because the band at the top takes that horse's silks;
    /// the pair cells all look alike and share one name. Measures here run down from the top edge,
    /// while children of the spot count up from its middle: the number at y 56 lies 20 below the
    /// top, inside the band.
    /// </summary>
    static Sprite Card(int horse) => Look.Get($"race card {horse}", () => new Sprite(CardWide, CardHigh, canvas =>
            {
                var (area, silk) = (SKRect.Create(1, 1, CardWide - 2, CardHigh - 2), HorsePainter.Silks[horse - 1]);
                canvas.Glow(SKRect.Create(3, 6, CardWide - 6, CardHigh - 6), 12, SKColors.Black.WithAlpha(140), 4);
                canvas.FillDown(area, 12, Palette.Of(0x2E5E3C), Palette.Of(0x143422));
                // The bands have square corners and run slightly past the card, so they are
                // clipped to its rounded shape. The clip is lifted again before the rim is drawn,
                // which would otherwise lose its outer part.
                canvas.Save();
                using (var edge = new SKRoundRect(area, 12))
                    canvas.ClipRoundRect(edge, antialias: true);
                canvas.FillDown(SKRect.Create(1, 1, CardWide, 40), 0, silk.Darker(0.62f), silk.Darker(0.4f));
                canvas.FillDown(
                    SKRect.Create(1, 98, CardWide, 22),
                    0,
                    Palette.Of(0xC79A62).WithAlpha(150),
                    Palette.Of(0x8A6236).WithAlpha(150)
                );
                // This strip lies behind the odds, whose middle is 76 + 59 = 135 from the top.
                canvas.Fill(SKRect.Create(1, 120, CardWide, 34), 0, SKColors.Black.WithAlpha(90));
                canvas.Restore();
                canvas.Line(area, 12, Palette.PaleGold.WithAlpha(210), 2);
            }) { Margin = 8 });

    static Sprite PairCell => Look.Get("race pair", static () => new Sprite(PairWide, PairHigh, static canvas =>
            {
                var area = SKRect.Create(1, 1, PairWide - 2, PairHigh - 2);
                canvas.FillDown(area, 10, Palette.Of(0x2E5E3C).WithAlpha(220), Palette.Of(0x143422).WithAlpha(220));
                canvas.Line(area, 10, Palette.PaleGold.WithAlpha(150), 1.5f);
            }));

    /// <summary>
    /// The letter is the key under which a horse's rating finds its sprite. A radius of 11 on a
    /// square of 22 makes a disc, and 17.4 is the baseline of the letter, not its middle.
    /// </summary>
    static BasicSpriteParameter.KeyValuesPair Rating(string letter, uint color) => new(letter, new Sprite(24, 24, canvas =>
            {
                canvas.FillDown(SKRect.Create(1, 1, 22, 22), 11, Palette.Of(color).Lighter(0.3f), Palette.Of(color).Darker(0.7f));
                canvas.Line(SKRect.Create(1, 1, 22, 22), 11, Palette.PaleGold, 1.5f);
                using var font = new SKFont(Fonts.Face(FontRole.Display), 15);
                using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
                canvas.DrawText(letter, 12, 17.4f, SKTextAlign.Center, font, paint);
            }));
}
