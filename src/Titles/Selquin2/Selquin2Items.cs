/*
 * Builds and drives two kinds of prize display: jars whose fire rises with their count, and lids
 * that bear a multiple. Each Build lays out the painted parts, connects events to them and adds a
 * StateMachine. After that, callers use the setters, which raise events that change labels and
 * bar, and the Ani methods, which move the state machine. Count and animation are kept apart:
 * filling a jar starts no Win, and a Win changes no count. Items have to come from Build, because
 * the Ani methods rely on the state machine it adds.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// A jar on the shelf: the ware of one kind fills it with fire, and a full one brings what is written below it.
/// </summary>
public sealed class Selquin2CollectItem : Component
{
    /// <summary>
    /// Idle is only a state and End only a trigger, while Win and NotFull are both. So AniPlay
    /// takes Idle, Win or NotFull, and AniSetTrigger takes Win, End or NotFull.
    /// </summary>
    public const string Idle = "Idle",
        Win = "Win",
        End = "End",
        NotFull = "NotFull";

    /// <summary>
    /// Win loops until End comes; its light climbs from 0.4 to 1 and falls back to 0.4 in two
    /// halves of 0.3, so the loop closes without a jump. NotFull runs once and goes to Idle by
    /// itself. It raises _OnCool at 0.85, shortly before its clip of 0.9 is over.
    /// </summary>
    static readonly Controller Standing = new Controller()
        .State(Idle, new Clip(0).Move("Light", Motions.Fade(0, 0)))
        .State(
            Win,
            new Clip(0.6f, loops: true)
                .Move("Ware", Motions.Pulse(0.16f))
                .Move("Light", Motions.Fade(0.4f, 1), length: 0.3f)
                .Move("Light", Motions.Fade(1, 0.4f), 0.3f, 0.3f)
        )
        .State(
            NotFull,
            new Clip(0.9f)
                .Move("Ware", Motions.Shake(5))
                .Move("Light", Motions.Fade(0, 0))
                .At<Selquin2CollectItem>(0.85f, static jar => jar._OnCool.Raise())
        )
        .On(Win, to: Win)
        .On(End, to: Idle)
        .On(NotFull, to: NotFull)
        .AtEnd(from: NotFull, to: Idle);

    public required SlotModule_SymbolRank Rank { get; set; }

    /// <summary>What a full one may bring, in bets.</summary>
    public int MinMagnification { get; init; }

    /// <summary>
    /// Both bounds stay 0 where Build is given no bets.
    /// </summary>
    public int MaxMagnification { get; init; }

    /// <summary>The jar is empty.</summary>
    public readonly SceneEvent _InitialValue = new();

    /// <summary>With what it comes up to, with what is in it at once, and with what fills it.</summary>
    public readonly IntEvent _CurrentValue = new(),
        _CurrentValueDirectly = new(),
        _MaxValue = new();

    /// <summary>With what it would bring.</summary>
    public readonly DoubleEvent _JpScore = new();

    /// <summary>The jar was not filled, and has cooled down.</summary>
    public readonly SceneEvent _OnCool = new();

    /// <summary>
    /// Holds the new count at once, even while the bar still climbs to it; IsFinished tells about
    /// the picture. No limit is applied here, so callers keep it between 0 and what fills the jar.
    /// </summary>
    public int CurrentValue { get; private set; }

    /// <summary>The bar has come up to what is in the jar.</summary>
    public bool IsFinished => !Bar.IsPlaying;

    /// <summary>
    /// Build adds it to the Ware object and not to the jar's own, so the jar keeps a reference.
    /// </summary>
    ProgressBarManager Bar { get; init; } = null!;

    /// <param name="letter">Of its ware.</param>
    /// <param name="bets">What a full one may bring.</param>
    public static Selquin2CollectItem Build(SceneObject item, char letter, SlotModule_SymbolRank rank, (int Min, int Max) bets = default)
    {
        var light = item.Child("Light").At(0, 0, 200, 210).Draw(Look.Light);
        (light.IsLight, light.Color) = (true, Selquin2Symbols.Ember);
        var ware = item.Child("Ware").At(0, 0, 108, 108);
        ware.Draw(Ware(letter, false));
        // A child as large as the ware, so the lit picture covers the plain one exactly and goes
        // along when Ware pulses or shakes.
        var fire = ware.Child("Fire").Fill().Draw(Ware(letter, true));
        // The bar shows its progress through this fill: above the fire the plain ware stays
        // visible.
        fire.Fill = FillKind.FromBottom;
        item.Child("Plate").At(0, -86, 112, 46).Draw(Plate);
        var amount = item.Child("Amount").At(0, -78, 104, 26).Write("", Styles.Golden.Sized(20));
        var bar = ware.Add(
            new ProgressBarManager
            {
                _progressBar = fire,
                _PlayDuration = 0.35f,
                Text = item.Child("Count").At(0, -99, 104, 18).Write("", Styles.Small.Sized(13).Colored(SKColors.White)),
            }
        );
        var jar = new Selquin2CollectItem
        {
            Rank = rank,
            MinMagnification = bets.Min,
            MaxMagnification = bets.Max,
            Bar = bar,
        };
        // Emptying uses Set, which needs no run; only _CurrentValue lets the bar play to its
        // value.
        jar._InitialValue.To(bar, static b => b.Set(0));
        jar._CurrentValue.To(bar, static (b, value) => b.SetValuePlay(value));
        jar._CurrentValueDirectly.To(bar, static (b, value) => b.Set(value));
        jar._MaxValue.To(bar, static (b, max) =>
        {
            b.MaxValue = max;
            b.ProgressBarProcessing();
        });
        // Whole numbers with grouped digits: 12345.6 reads 12,346 where the culture groups with
        // commas.
        jar._JpScore.To(amount, static (label, score) => label.Text = score.ToString("N0"));
        item.Add(new StateMachine { Controller = Standing });
        // Comes last, because SetBarMaxView raises _InitialValue and _MaxValue. Before the
        // connections above, nobody would hear them, and the bar would not learn its maximum.
        item.Add(jar).SetBarMaxView(Selquin2Sheet.JarHolds);
        return jar;
    }

    public void IniitalValue()
    {
        CurrentValue = 0;
        _InitialValue.Raise();
    }

    public void SetJpScore(double value) => _JpScore.Raise(value);

    /// <summary>So much fills the jar from now on, and it is empty.</summary>
    public void SetBarMaxView(int max)
    {
        // Emptied first, so that the bar does not measure an old count against the new maximum.
        IniitalValue();
        _MaxValue.Raise(max);
    }

    /// <summary>
    /// The assignment is done before the event is raised, so a listener that reads CurrentValue
    /// finds the new count.
    /// </summary>
    public void SetCurrentValueDirectly(int value) => _CurrentValueDirectly.Raise(CurrentValue = value);

    public void SetCurrentValue(int value) => _CurrentValue.Raise(CurrentValue = value);

    public void AniSetTrigger(string key) => Get<StateMachine>()!.Trigger(key);

    /// <summary>Does it at once, whatever it does now.</summary>
    public void AniPlay(string key) => Get<StateMachine>()!.Play(key);

    /// <summary>
    /// Letter and isLit are both in the key, so the plain and the lit picture of a ware are kept
    /// apart.
    /// </summary>
    static Sprite Ware(char letter, bool isLit) => Look.Get($"Selquin2 jar {letter} {isLit}", () => Painting.Small(108, canvas =>
            {
                if (!isLit)
                {
                    canvas.Rim(Selquin2Symbols.Deep, c => Selquin2Symbols.Paint(c, letter));
                    Selquin2Symbols.Paint(canvas, letter);
                    return;
                }

                var area = SKRect.Create(-75, -75, 150, 150);
                // The ware gets a layer of its own, so the heat meets nothing but its pixels until
                // Restore puts both on the canvas.
                canvas.SaveLayer(area, null);
                Selquin2Symbols.Paint(canvas, letter);
                using var heat = Brushes.Downward(
                    area,
                    Palette.Of(0xFFE070).WithAlpha(225),
                    Selquin2Symbols.Ember.WithAlpha(215),
                    Palette.Of(0xC8280A).WithAlpha(225)
                );
                // SrcATop colours only where the layer already has paint, so the fire keeps the
                // ware's outline. Alphas of 215 to 225 out of 255 let a little of the ware show
                // through.
                using var paint = new SKPaint { Shader = heat, BlendMode = SKBlendMode.SrcATop };
                canvas.DrawRect(area, paint);
                canvas.Restore();
            }));

    static Sprite Plate => Look.Get("Selquin2 plate", static () => new Sprite(112, 46, static canvas =>
            {
                canvas.FillDown(SKRect.Create(112, 46), 10, SKColors.White, Palette.Of(0xA8BEDC));
                canvas.FillDown(SKRect.Create(3, 3, 106, 40), 8, Selquin2Symbols.Cobalt, Selquin2Symbols.Deep);
            }));
}

/// <summary>A gilded lid, and how many bets it brings. Small bets leave some of them closed.</summary>
public sealed class Selquin2RedeemItem : Component
{
    public const string Idle = "Idle",
        Black = "Black";

    /// <summary>
    /// No trigger leads to Black; it is reached by AniPlay. End goes to Idle even if the lid was
    /// Black before its Win. Idle and Black both set the scale to 1, so the pulse of Win leaves no
    /// odd size behind.
    /// </summary>
    static readonly Controller Lying = new Controller()
        .State(Idle, new Clip(0).Move(Motions.Scale(1, 1)).Move("Shade", Motions.Fade(0, 0)))
        .State(Black, new Clip(0).Move(Motions.Scale(1, 1)).Move("Shade", Motions.Fade(1, 1)))
        .State("Win", new Clip(0.5f, loops: true).Move(Motions.Pulse(0.2f)).Move("Shade", Motions.Fade(0, 0)))
        .On("Win", to: "Win")
        .On("End", to: Idle);

    /// <summary>With what it brings, in bets.</summary>
    public readonly DoubleEvent _OnMultiple = new();

    public static Selquin2RedeemItem Build(SceneObject item)
    {
        item.Draw(Look.Get("Selquin2 lid", static () => new Sprite(112, 44, static canvas =>
                {
                    canvas.FillDown(SKRect.Create(112, 44), 12, Selquin2Symbols.Gilt);
                    canvas.FillDown(SKRect.Create(3, 3, 106, 38), 10, SKColors.White, Palette.Of(0xD0DEF0));
                    canvas.Thing(28, 23, 0.34f, 0, Selquin2Symbols.Deep, Selquin2Symbols.Lid);
                })));
        item.Child("Shade")
            .Fill()
            .Draw(
                Look.Get("Selquin2 closed", static () =>
                    new Sprite(112, 44, static canvas => canvas.Fill(SKRect.Create(112, 44), 12, Selquin2Symbols.Deep.WithAlpha(225)))
                )
            )
            .Owner.Emoji("🔒", -28, 0, 24);
        var times = item.Child("Times").At(22, 0, 60, 36).Write("", Styles.Title.Sized(23));
        item.Add(new StateMachine { Controller = Lying });
        var lid = item.Add(new Selquin2RedeemItem());
        // Without a format fractions are kept: 10 reads ×10, and 2.5 is not rounded.
        lid._OnMultiple.To(times, static (label, multiple) => label.Text = $"×{multiple}");
        return lid;
    }

    public void SetView(double multiple) => _OnMultiple.Raise(multiple);

    public void AniPlay(string key) => Get<StateMachine>()!.Play(key);

    public void AniSetTrigger(string key) => Get<StateMachine>()!.Trigger(key);
}
