using BetGameModule;
using SkiaSharp;

/// <summary>
/// A wheel with a wedge for everybody who has bet, as wide as his stakes. It turns, and stops at whom it is told.
/// </summary>
public sealed class PieGraph : Component
{
    /// <summary>Degrees in a hundredth of a second, step by step.</summary>
    public sealed class RollSpeedData
    {
        public required int MaxSpeed,
            RotateTimes,
            AddRotate;
        public int[] UpSpeed = [],
            SlowSpeed = [];

        /// <summary>Seconds for which those degrees are turned: of most slow steps, of the last but one, and of the last.</summary>
        public float[] WaitTimes = [];

        public required float EndWait;
    }

    const int Sides = 6,
        Smallest = 2;
    const float Edge = 5;

    static readonly string[] Colors = ["red", "orange", "yellow", "green", "blue", "purple"];

    /// <summary>The number of the seat at which the wheel stops.</summary>
    public int WinPlayer;

    /// <summary>What each seat weighs, by its number.</summary>
    public readonly float[] Values = new float[Sides];

    /// <summary>A wedge is cut out of the picture in its seat's colour; off, it has a plain colour by the seat's number.</summary>
    public bool UseImage;

    /// <summary>One for each seat, by its number; and one for each colour of seats.</summary>
    public SKColor[] WedgeColors = [];

    public Sprite[] WedgeSprite = [];
    public required RollSpeedData RollSpeed;
    public AudioSource? PieRotateSource;
    public AudioClip? PieRotateClip;
    public readonly SceneEvent EffectEnd = new();

    /// <summary>With the player's room.</summary>
    public readonly IntEvent _OnRoomEvent = new();

    readonly RoutineSlot _spin;

    public PieGraph() => _spin = new RoutineSlot(this);

    /// <summary>By the colours of seats; the player's own has a letter more.</summary>
    public Dictionary<string, Sprite> ColorImage { get; private set; } = [];

    /// <summary>Turns with its wedges.</summary>
    public required Image Disc { get; init; }

    public void WinPlayerSet(int value) => WinPlayer = value;

    public void SetRoomImage() => _OnRoomEvent.Raise(PlayerProxy.Instance._PlayerMachineInfo.Room);

    public void ConversionAverage()
    {
        SetRoomImage();
        Owner.Active = true;
        var bets = Bets();
        var total = bets.Sum(Math.Floor);
        // However little somebody has bet, his wedge can be seen.
        for (var i = 0; i < Sides; i++)
            Values[i] = bets[i] <= 0 ? 0 : (float)Math.Max(Smallest, bets[i] * 60 / total);
        MarkGraph();
        Name();
    }

    public void MarkGraph()
    {
        float[] values = [.. Values];
        Sprite?[] pictures =
        [
            .. Enumerable.Range(0, Sides).Select(number => UseImage ? ColorImage.GetValueOrDefault(ColorAt(number)) : null),
        ];
        Disc.Sprite = new Sprite(Disc.Owner.Size.X, Disc.Owner.Size.Y, canvas => Paint(canvas, Disc.Owner.Size.X, values, pictures));
        Disc.Owner.Angle = World.Chance.Range(0, 361);
        _spin.Replace(Spin());
    }

    public static void EulerAngles(SceneObject item, int degrees) => EulerAngles(item, (float)degrees);

    public static void EulerAngles(SceneObject item, float degrees) => item.Angle -= degrees;

    public void AodioPlay()
    {
        if (PieRotateClip is not null)
            PieRotateSource?.PlayOnce(PieRotateClip);
    }

    /// <summary>How far the wheel must still turn, in degrees, to stop within the winner's wedge.</summary>
    /// <param name="at">A share of the wedge, from 0 to 1.</param>
    public static float WayTo(ReadOnlySpan<float> values, int winner, float angle, float at)
    {
        var (sum, start) = (0f, 0f);
        foreach (var value in values)
            sum += value;
        for (var i = 0; i < winner; i++)
            start += values[i] * 360 / sum;
        var wide = values[winner] * 360 / sum;
        return (angle % 360 + 360) % 360 + 360 - (start + Edge + at * (wide - 2 * Edge));
    }

    protected override void Shown() =>
        ColorImage = Colors.Concat(Colors.Select(static color => $"{color}M")).Zip([.. WedgeSprite, .. WedgeSprite]).ToDictionary();

    /// <summary>Empty for a free seat.</summary>
    static string ColorAt(int number) =>
        BetGamePlayerController.IsExist()
            ? BetGamePlayerController.Instance.BetGamePlayerDatas.Find(seat => seat.HasPerson && seat.Number == number)?.Color ?? ""
        : BetGameProxy.IsExist() ? Array.Find(BetGameProxy.Instance._playerInfo, player => player.Number == number)?.PlayerColor ?? ""
        : "";

    static double[] Bets()
    {
        var bets = new double[Sides];
        if (BetGamePlayerController.IsExist())
        {
            foreach (var seat in BetGamePlayerController.Instance.BetGamePlayerDatas)
                if (seat.HasPerson && (uint)seat.Number < Sides)
                    bets[seat.Number] = seat.BetChipList.Sum(static chip => chip.Value);
        }
        else if (BetGameProxy.IsExist())
        {
            foreach (var player in BetGameProxy.Instance._playerInfo)
                if ((uint)player.Number < Sides)
                    bets[player.Number] = player.Bet.Sum();
        }

        return bets;
    }

    /// <summary>Whose wedge it is stands along its middle, read from the wheel's own.</summary>
    void Name()
    {
        Disc.Owner.Children.ToList().ForEach(static name => name.Destroy());
        if (!BetGamePlayerController.IsExist())
            return;
        var (radius, sum, from) = (Disc.Owner.Size.X / 2, Values.Sum(), 0f);
        for (var i = 0; i < Sides; i++)
        {
            var wide = Values[i] / sum;
            var (sine, cosine) = MathF.SinCos((from + wide / 2) * MathF.Tau);
            from += wide;
            if (
                wide <= 0
                || BetGamePlayerController.Instance.BetGamePlayerDatas.Find(seat => seat.HasPerson && seat.Number == i) is not { } seat
            )
                continue;
            var name = Disc.Owner.Child($"Name {i}").At(sine * radius * 0.6f, cosine * radius * 0.6f, radius * 0.64f, 26);
            name.Angle = 90 - (from - wide / 2) * 360;
            name.Write(seat.Name, Styles.Golden.Sized(21).Colored(SKColors.White));
        }
    }

    IEnumerator<Wait> Spin()
    {
        yield return Wait.RealSeconds(1);
        var stage = RollSpeed.UpSpeed.Length == 0 ? 0 : 360 / RollSpeed.UpSpeed.Length;
        foreach (var speed in RollSpeed.UpSpeed)
            yield return Wait.For(Turn(stage, speed, 0.01f, [0, stage * 0.35f, stage * 0.7f]));
        yield return Wait.For(
            Turn(
                RollSpeed.RotateTimes * 360,
                RollSpeed.MaxSpeed,
                0.01f,
                [.. Enumerable.Range(0, RollSpeed.RotateTimes * 12).Select(static tick => tick * 30f)]
            )
        );
        var way = WayTo(Values, WinPlayer, Disc.Owner.Angle, World.Chance.Range(0, 1000) / 1000f);
        if (way <= RollSpeed.AddRotate)
            way += 360;
        var steps = RollSpeed.SlowSpeed;
        for (var i = 0; i < steps.Length; i++)
            yield return Wait.For(Turn(way / steps.Length, steps[i], RollSpeed.WaitTimes[Math.Max(0, i - steps.Length + 3)], [0]));
        AodioPlay();
        yield return Wait.RealSeconds(RollSpeed.EndWait);
        Owner.Active = false;
        EffectEnd.Raise();
    }

    /// <summary>Turns exactly so far, and ticks at those degrees of the way.</summary>
    IEnumerator<Wait> Turn(float degrees, float speed, float time, float[] ticks)
    {
        var (done, ticked) = (0f, 0);
        while (done < degrees)
        {
            if (ticked < ticks.Length && done >= ticks[ticked])
            {
                AodioPlay();
                ticked++;
            }

            var step = Math.Min(degrees - done, speed * (float)Clock.Delta / time);
            EulerAngles(Disc.Owner, step);
            done += step;
            yield return Wait.Frame;
        }
    }

    void Paint(SKCanvas canvas, float size, float[] values, Sprite?[] pictures)
    {
        var (area, middle, sum, from) = (SKRect.Create(6, 6, size - 12, size - 12), size / 2, values.Sum(), -90f);
        using var paint = new SKPaint { IsAntialias = true };
        using var line = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 3,
            Color = Palette.PaleGold,
        };
        for (var i = 0; i < Sides; i++)
        {
            var wide = sum > 0 ? values[i] * 360 / sum : 0;
            if (wide <= 0)
                continue;
            using var builder = new SKPathBuilder();
            if (wide >= 360)
                builder.AddOval(area);
            else
            {
                builder.MoveTo(middle, middle);
                builder.ArcTo(area, from, wide, false);
                builder.Close();
            }

            using var wedge = builder.Detach();
            if (pictures[i] is { } picture)
            {
                canvas.Save();
                canvas.ClipPath(wedge, antialias: true);
                canvas.Cover(picture, area);
                canvas.Restore();
            }
            else
            {
                paint.Color = WedgeColors.ElementAtOrDefault(i);
                canvas.DrawPath(wedge, paint);
            }

            if (wide < 360)
                canvas.DrawPath(wedge, line);

            from += wide;
        }

        canvas.GoldEdge(area, size / 2, 8);
        canvas.FillDown(SKRect.Create(middle - 34, middle - 34, 68, 68), 34, Palette.PaleGold, Palette.DeepGold);
    }
}
