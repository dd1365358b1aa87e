using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// A jar on the shelf: the ware of one kind fills it with fire, and a full one brings what is written below it.
/// </summary>
public sealed class Selquin2CollectItem : Component
{
    public const string Win = "Win",
        End = "End",
        NotFull = "NotFull";

    static readonly Controller Standing = new Controller()
        .State("Idle", new Clip(0).Move("Light", Motions.Fade(0, 0)))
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
        .On(End, to: "Idle")
        .On(NotFull, to: NotFull)
        .AtEnd(from: NotFull, to: "Idle");

    readonly RoutineSlot _filling;
    Image _fire = null!;
    Label _count = null!,
        _amount = null!;
    int _max = Selquin2Sheet.JarHolds;
    float _shown;

    Selquin2CollectItem() => _filling = new RoutineSlot(this);

    public required SlotModule_SymbolRank Rank { get; init; }

    /// <summary>It was not filled, and has cooled down.</summary>
    public readonly SceneEvent _OnCool = new();

    public int CurrentValue { get; private set; }

    /// <summary>It has come up to what is in it.</summary>
    public bool IsFinished => !_filling.IsRunning;

    /// <param name="letter">Of its ware.</param>
    public static Selquin2CollectItem Build(SceneObject item, char letter, SlotModule_SymbolRank rank)
    {
        var light = item.Child("Light").At(0, 0, 200, 210).Draw(Look.Light);
        (light.IsLight, light.Color) = (true, Selquin2Symbols.Ember);
        var ware = item.Child("Ware").At(0, 0, 108, 108);
        ware.Draw(Ware(letter, false));
        var fire = ware.Child("Fire").Fill().Draw(Ware(letter, true));
        (fire.Fill, fire.FillAmount) = (FillKind.FromBottom, 0);
        item.Child("Plate").At(0, -86, 112, 46).Draw(Plate);
        var jar = new Selquin2CollectItem
        {
            Rank = rank,
            _fire = fire,
            _amount = item.Child("Amount").At(0, -78, 104, 26).Write("", Styles.Golden.Sized(20)),
            _count = item.Child("Count").At(0, -99, 104, 18).Write("", Styles.Small.Sized(13).Colored(SKColors.White)),
        };
        item.Add(new StateMachine { Controller = Standing });
        item.Add(jar).SetCurrentValueDirectly(0);
        return jar;
    }

    public void SetJpScore(double value) => _amount.Text = value.ToString("N0");

    /// <summary>So much fills it. What is in it stays.</summary>
    public void SetBarMaxView(int max)
    {
        _max = max;
        Show(_shown);
    }

    public void SetCurrentValueDirectly(int value)
    {
        _filling.Stop();
        CurrentValue = value;
        Show(value);
    }

    public void SetCurrentValue(int value)
    {
        CurrentValue = value;
        _filling.Replace(Fill(_shown, value));
    }

    public void AniSetTrigger(string key) => Get<StateMachine>()!.Trigger(key);

    IEnumerator<Wait> Fill(float from, int to) => Motions.Over(0.35, share => Show(from + (to - from) * share));

    void Show(float value)
    {
        _shown = value;
        _fire.FillAmount = value / _max;
        _count.Text = $"{MathF.Round(value)} / {_max}";
    }

    static Sprite Ware(char letter, bool isLit) => Look.Get($"Selquin2 jar {letter} {isLit}", () => Painting.Small(108, canvas =>
            {
                if (!isLit)
                {
                    canvas.Rim(Selquin2Symbols.Deep, c => Selquin2Symbols.Paint(c, letter));
                    Selquin2Symbols.Paint(canvas, letter);
                    return;
                }

                var area = SKRect.Create(-75, -75, 150, 150);
                canvas.SaveLayer(area, null);
                Selquin2Symbols.Paint(canvas, letter);
                using var heat = Brushes.Downward(
                    area,
                    Palette.Of(0xFFE070).WithAlpha(225),
                    Selquin2Symbols.Ember.WithAlpha(215),
                    Palette.Of(0xC8280A).WithAlpha(225)
                );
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
    static readonly Controller Lying = new Controller()
        .State("Idle", new Clip(0).Move(Motions.Scale(1, 1)))
        .State("Win", new Clip(0.5f, loops: true).Move(Motions.Pulse(0.2f)))
        .On("Win", to: "Win")
        .On("End", to: "Idle");

    Image _shade = null!;
    Label _times = null!;

    public static Selquin2RedeemItem Build(SceneObject item)
    {
        item.Draw(Look.Get("Selquin2 lid", static () => new Sprite(112, 44, static canvas =>
                {
                    canvas.FillDown(SKRect.Create(112, 44), 12, Selquin2Symbols.Gilt);
                    canvas.FillDown(SKRect.Create(3, 3, 106, 38), 10, SKColors.White, Palette.Of(0xD0DEF0));
                    canvas.Thing(28, 23, 0.34f, 0, Selquin2Symbols.Deep, Selquin2Symbols.Lid);
                })));
        var shade = item.Child("Shade")
            .Fill()
            .Draw(
                Look.Get("Selquin2 closed", static () =>
                    new Sprite(112, 44, static canvas => canvas.Fill(SKRect.Create(112, 44), 12, Selquin2Symbols.Deep.WithAlpha(225)))
                )
            );
        shade.Owner.Emoji("🔒", -28, 0, 24);
        var times = item.Child("Times").At(22, 0, 60, 36).Write("", Styles.Title.Sized(23));
        item.Add(new StateMachine { Controller = Lying });
        return item.Add(new Selquin2RedeemItem { _shade = shade, _times = times });
    }

    public bool IsOpen
    {
        set => _shade.Owner.Active = !value;
    }

    /// <summary>So many bets it brings.</summary>
    public void SetView(double multiple) => _times.Text = $"×{multiple}";

    public void AniSetTrigger(string key) => Get<StateMachine>()!.Trigger(key);
}
