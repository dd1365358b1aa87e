using SkiaSharp;

namespace BetGameModule;

public abstract class BaccaratHistoryDrawBasic : RoadDraw<BaccaratHistoryProxy>
{
    protected static SKColor ColorOf(int winner) =>
        Palette.Of(
            winner switch
            {
                BaccaratHistoryProxy.Dealer => 0xE23A48u,
                BaccaratHistoryProxy.Player => 0x3F7CF0u,
                _ => 0x2FA65Au,
            }
        );

    protected static void Ring(SKCanvas canvas, SKColor color, float radius, float width) =>
        canvas.Line(SKRect.Create(-radius, -radius, radius * 2, radius * 2), radius, color, width);

    protected static void Disc(SKCanvas canvas, SKColor color, float radius, float x = 0, float y = 0) =>
        canvas.Fill(SKRect.Create(x - radius, y - radius, radius * 2, radius * 2), radius, color);

    protected static void Letter(SKCanvas canvas, string text, SKColor color)
    {
        using var font = new SKFont(Fonts.For(text[0], FontRole.Display), 13);
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        canvas.DrawText(text, 0, 4.6f, SKTextAlign.Center, font, paint);
    }

    /// <summary>A pair has a dot at its own corner.</summary>
    protected static void Pairs(SKCanvas canvas, BeadPlateRoadType pairs)
    {
        if (pairs is BeadPlateRoadType.DealerPair or BeadPlateRoadType.PlayerPair_DealerPair)
            Disc(canvas, ColorOf(BaccaratHistoryProxy.Dealer), 3.2f, -7, -7);
        if (pairs is BeadPlateRoadType.PlayerPair or BeadPlateRoadType.PlayerPair_DealerPair)
            Disc(canvas, ColorOf(BaccaratHistoryProxy.Player), 3.2f, 7, 7);
    }

    protected static BeadPlateRoadType PairsOf(BaccaratHistoryRoadData result) =>
        (BeadPlateRoadType)((result.isDealerPair ? 1 : 0) + (result.isPlayerPair ? 2 : 0));

    public enum BeadPlateRoadType
    {
        NoPair,
        DealerPair,
        PlayerPair,
        PlayerPair_DealerPair,
    }
}

/// <summary>Rings with the points in them; a natural is filled.</summary>
public sealed class BaccaratHistoryBigRoadDraw : BaccaratHistoryDrawBasic
{
    /// <summary>The winner, and after him the same four for his pairs as on the bead plate.</summary>
    public enum BigRoadType
    {
        DealerWin,
        DealerWin_DealerPair,
        DealerWin_PlayerPair,
        DealerWin_PlayerPair_DealerPair,
        PlayerWin,
        PlayerWin_DealerPair,
        PlayerWin_PlayerPair,
        PlayerWin_PlayerPair_DealerPair,
    }

    public static BigRoadType TypeOf(BaccaratHistoryRoadData result) =>
        (result.winner == "dealer" ? BigRoadType.DealerWin : BigRoadType.PlayerWin) + (int)PairsOf(result);

    protected override void GetIcon(SKCanvas canvas, int index)
    {
        var result = _proxy._BigRoadDataList[index];
        var type = TypeOf(result);
        var color = ColorOf(type < BigRoadType.PlayerWin ? BaccaratHistoryProxy.Dealer : BaccaratHistoryProxy.Player);
        var isNatural = !result.isDraw && result.points >= 8;
        if (isNatural)
            Disc(canvas, color, 9.5f);
        else
            Ring(canvas, color, 8.6f, 2.2f);
        Letter(canvas, $"{result.points}", isNatural ? SKColors.White : color);
        Pairs(canvas, PairsOf(result));
    }
}

public sealed class BaccaratHistoryBeadPlateDraw : BaccaratHistoryDrawBasic
{
    protected override void GetIcon(SKCanvas canvas, int index)
    {
        var result = _proxy._BigRoadDataList[index];
        var winner = BaccaratHistoryProxy.GetWinnerIndex(result.winner);
        Disc(canvas, ColorOf(winner), 10);
        Letter(
            canvas,
            Refusals.Text(
                winner switch
                {
                    BaccaratHistoryProxy.Dealer => "table.bankerMark",
                    BaccaratHistoryProxy.Player => "table.playerMark",
                    _ => "table.tieMark",
                }
            ),
            SKColors.White
        );
        Pairs(canvas, PairsOf(result));
    }
}

public sealed class BaccaratHistoryBigEyeBoyDraw : BaccaratHistoryDrawBasic
{
    protected override void GetIcon(SKCanvas canvas, int index) => Ring(canvas, ColorOf(_proxy._BigEyeDataList[index]), 7.5f, 4);
}

public sealed class BaccaratHistorySmallRoadDraw : BaccaratHistoryDrawBasic
{
    protected override void GetIcon(SKCanvas canvas, int index) => Disc(canvas, ColorOf(_proxy._SmallRoadDataList[index]), 8.5f);
}

public sealed class BaccaratHistoryCockroachPigDraw : BaccaratHistoryDrawBasic
{
    protected override void GetIcon(SKCanvas canvas, int index)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = ColorOf(_proxy.CockroachPigDataList[index]),
            StrokeWidth = 5,
            StrokeCap = SKStrokeCap.Round,
        };
        canvas.DrawLine(-6.5f, 6.5f, 6.5f, -6.5f, paint);
    }
}
