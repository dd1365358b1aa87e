/*
 * Paints the marks of the five baccarat roads. Each road's class takes the entry at an index from
 * the proxy, reduces it to a kind and a key, and asks the shared base for the icon of that name.
 * The painter runs only when that icon is first wanted, so whatever changes the picture must be
 * part of the name. Painters draw around the middle in a space 20 wide, and the base enlarges it.
 */
using SkiaSharp;
using static BetGameModule.BaccaratHistoryBeadPlateDraw;

namespace BetGameModule;

/// <summary>Finds a mark's icon by its kind and key, and paints it when it is first wanted.</summary>
public abstract class BaccaratHistoryDrawBasic : RoadDraw<BaccaratHistoryProxy>
{
    /// <summary>
    /// Whatever is neither dealer nor player gets the green of a tie.
    /// </summary>
    protected static SKColor ColorOf(int winner) =>
        Palette.Of(
            winner switch
            {
                BaccaratHistoryProxy.Dealer => 0xE23A48u,
                BaccaratHistoryProxy.Player => 0x3F7CF0u,
                _ => 0x2FA65Au,
            }
        );

    /// <summary>
    /// Dealer counts 1 and player 2, so both make 3, which is PlayerPair_DealerPair. The sum is
    /// cast straight to the enum and relies on its order.
    /// </summary>
    protected static BeadPlateRoadType PairsOf(BaccaratHistoryRoadData result) =>
        (BeadPlateRoadType)((result.isDealerPair ? 1 : 0) + (result.isPlayerPair ? 2 : 0));

    /// <summary>
    /// A square with sides of twice the radius, its corners rounded by that radius, makes a circle.
    /// </summary>
    protected static void Ring(SKCanvas canvas, SKColor color, float radius, float width) =>
        canvas.Line(SKRect.Create(-radius, -radius, radius * 2, radius * 2), radius, color, width);

    protected static void Disc(SKCanvas canvas, SKColor color, float radius, float x = 0, float y = 0) =>
        canvas.Fill(SKRect.Create(x - radius, y - radius, radius * 2, radius * 2), radius, color);

    /// <summary>
    /// The font is chosen by the first character, so the text must not be empty. The baseline lies
    /// 4.6 below the middle to centre the letter by height.
    /// </summary>
    protected static void Letter(SKCanvas canvas, string text, SKColor color)
    {
        using var font = new SKFont(Fonts.For(text[0], FontRole.Display), 13);
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        canvas.DrawText(text, 0, 4.6f, SKTextAlign.Center, font, paint);
    }

    /// <summary>A pair has a dot at its own corner.</summary>
    protected static void Pairs(SKCanvas canvas, BeadPlateRoadType pairs)
    {
        // Dealer's dot sits at the upper left and player's at the lower right, so both fit when
        // both have pairs.
        if (pairs is BeadPlateRoadType.DealerPair or BeadPlateRoadType.PlayerPair_DealerPair)
            Disc(canvas, ColorOf(BaccaratHistoryProxy.Dealer), 3.2f, -7, -7);
        if (pairs is BeadPlateRoadType.PlayerPair or BeadPlateRoadType.PlayerPair_DealerPair)
            Disc(canvas, ColorOf(BaccaratHistoryProxy.Player), 3.2f, 7, 7);
    }

    /// <summary>What the three lower roads say with: a ring, a disc and a stroke, each in the winner's colour.</summary>
    public static Sprite Lower(int road, int winner) => Icon($"lower {road}", winner, "0", canvas =>
        {
            // The road is part of the icon's name as well as the choice of shape, so equal winners
            // on different roads don't share a picture.
            var color = ColorOf(winner);
            if (road == 0)
                Ring(canvas, color, 7.5f, 4);
            else if (road == 1)
                Disc(canvas, color, 8.5f);
            else
            {
                using var paint = new SKPaint
                {
                    IsAntialias = true,
                    Color = color,
                    StrokeWidth = 5,
                    StrokeCap = SKStrokeCap.Round,
                };
                canvas.DrawLine(-6.5f, 6.5f, 6.5f, -6.5f, paint);
            }
        });

    /// <summary>Finer than it is seen, since the roads have it in several sizes.</summary>
    /// <param name="paint">Paints it 20 wide around the middle.</param>
    protected static Sprite Icon(string road, int kind, string key, Action<SKCanvas> paint) =>
        Look.Get($"road {road} {kind} {key}", () => new Sprite(46, 46, canvas =>
            {
                // Move before scaling: the other way round, the shift would double to 46 and put
                // the middle in the corner. At double size a mark 20 wide takes 40 of the 46
                // pixels, which leaves 3 on each side for edges and pair dots.
                canvas.Translate(23, 23);
                canvas.Scale(2);
                paint(canvas);
            }));
}

/// <summary>Rings with the points in them; a natural is filled.</summary>
public sealed class BaccaratHistoryBigRoadDraw : BaccaratHistoryDrawBasic
{
    /// <summary>The winner, and after him the same four for his pairs as on the bead plate.</summary>
    public enum BigRoadType
    {
        /// <summary>
        /// Dealer's four start at 0 and player's at 4, each in the order of BeadPlateRoadType,
        /// since the pairs are added as a number.
        /// </summary>
        DealerWin,
        DealerWin_DealerPair,
        DealerWin_PlayerPair,
        DealerWin_PlayerPair_DealerPair,
        PlayerWin,
        PlayerWin_DealerPair,
        PlayerWin_PlayerPair,
        PlayerWin_PlayerPair_DealerPair,
    }

    /// <summary>
    /// A player's win with both pairs is 4 + 3 = 7, the last type. Any winner but "dealer" falls
    /// into the player's four.
    /// </summary>
    public static BigRoadType TypeOf(BaccaratHistoryRoadData result) =>
        (result.winner == "dealer" ? BigRoadType.DealerWin : BigRoadType.PlayerWin) + (int)PairsOf(result);

    public override Sprite? GetIcon(int index)
    {
        var result = _proxy._BigRoadDataList[index];
        // A natural is 8 or 9 points without a draw; a draw at 9 keeps the open ring.
        var (type, isNatural) = (TypeOf(result), !result.isDraw && result.points >= 8);
        // The suffix keeps a filled 9 apart from a ringed 9 of the same type, which would
        // otherwise share one icon.
        return Icon("big", (int)type, isNatural ? $"{result.points}out" : $"{result.points}", canvas =>
        {
            // Types below PlayerWin are the dealer's, so the colour needs no second look at the
            // winner.
            var color = ColorOf(type < BigRoadType.PlayerWin ? BaccaratHistoryProxy.Dealer : BaccaratHistoryProxy.Player);
            if (isNatural)
                Disc(canvas, color, 9.5f);
            else
                Ring(canvas, color, 8.6f, 2.2f);
            Letter(canvas, $"{result.points}", isNatural ? SKColors.White : color);
            Pairs(canvas, PairsOf(result));
        });
    }
}

/// <summary>Each result with the letter of its winner.</summary>
public sealed class BaccaratHistoryBeadPlateDraw : BaccaratHistoryDrawBasic
{
    /// <summary>
    /// The values work as two bits, dealer 1 and player 2; the big road adds them to its own types
    /// too.
    /// </summary>
    public enum BeadPlateRoadType
    {
        NoPair,
        DealerPair,
        PlayerPair,
        PlayerPair_DealerPair,
    }

    public override Sprite? GetIcon(int index)
    {
        // Reads the same list as the big road, but here a tie gets a mark and colour of its own.
        var result = _proxy._BigRoadDataList[index];
        var (winner, pairs) = (BaccaratHistoryProxy.GetWinnerIndex(result.winner), PairsOf(result));
        var letter = Wording.Of(
            winner switch
            {
                BaccaratHistoryProxy.Dealer => "table.bankerMark",
                BaccaratHistoryProxy.Player => "table.playerMark",
                _ => "table.tieMark",
            }
        );
        // The letter belongs to the key because its wording may differ by language; pairs and
        // letter together tell apart the icons of one winner.
        return Icon("bead", winner, $"{(int)pairs} {letter}", canvas =>
        {
            Disc(canvas, ColorOf(winner), 10);
            Letter(canvas, letter, SKColors.White);
            Pairs(canvas, pairs);
        });
    }
}

public sealed class BaccaratHistoryBigEyeBoyDraw : BaccaratHistoryDrawBasic
{
    /// <summary>
    /// The entry serves as the winner, which decides only the colour; the shape comes from the road
    /// number, here 0 for a ring.
    /// </summary>
    public override Sprite? GetIcon(int index) => Lower(0, _proxy._BigEyeDataList[index]);
}

public sealed class BaccaratHistorySmallRoadDraw : BaccaratHistoryDrawBasic
{
    public override Sprite? GetIcon(int index) => Lower(1, _proxy._SmallRoadDataList[index]);
}

public sealed class BaccaratHistoryCockroachPigDraw : BaccaratHistoryDrawBasic
{
    public override Sprite? GetIcon(int index) => Lower(2, _proxy.CockroachPigDataList[index]);
}
