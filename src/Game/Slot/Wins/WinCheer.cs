using SkiaSharp;

namespace SlotModule;

/// <summary>The splendour around a large win. Each rank outshines the one before: more light and gold, other colours, one more star, and rays from the second on.</summary>
public sealed class WinCheer : Component, IFrame
{
    /// <param name="Hue">Of the light; the highest rank runs through all colours.</param>
    sealed record Splendour(SKColor Hue, float Light, float Rays, float Letters, SKColor Top, SKColor Foot);

    /// <summary>The first is for what has no rank: totals, and games that were won.</summary>
    static readonly Splendour[] Ranks =
    [
        new(Palette.Of(0xC06A10), 1, 0, 104, Palette.PaleGold, Palette.Of(0xF2A01E)),
        new(Palette.Of(0xB87018), 0.9f, 0, 96, Palette.PaleGold, Palette.Of(0xF2A01E)),
        new(Palette.Of(0xD02A4A), 1.15f, 0.9f, 116, Palette.Of(0xFFF0D8), Palette.Of(0xFF4F62)),
        new(Palette.Of(0x6A48FF), 1.4f, 1.25f, 136, Palette.Of(0xF2FBFF), Palette.Of(0x55A8FF)),
        new(Palette.Of(0xFFC040), 1.75f, 1.7f, 158, SKColors.White, Palette.Of(0xFFB400)),
    ];

    /// <summary>At the lowest rank; the higher ones have them more often.</summary>
    const float BetweenCoins = 0.8f;

    /// <summary>Only at the highest ranks.</summary>
    const float BetweenPaper = 2.2f;

    static readonly Controller Twinkling = new Controller().State("Rise", new Clip(0.5f).Move(Motions.Pop(), length: 0.4f));

    public required Image Light { get; init; }

    public required Image Rays { get; init; }

    public required Label Title { get; init; }

    /// <summary>A star for each rank.</summary>
    public required SceneObject[] Stars { get; init; }

    /// <summary>From the middle to the sides. The larger the win, the more of them throw coins.</summary>
    public required SceneObject[] Fountains { get; init; }

    int _rank;
    double _nextCoins,
        _nextPaper;

    /// <param name="item">Covers the scene; its machine moves what is called "Light" and "Rays".</param>
    public static WinCheer Build(SceneObject item)
    {
        var light = item.Child("Light").At(0, 10, 1100, 760).Draw(Look.Light);
        var rays = item.Child("Rays").At(0, 30).Draw(Look.Sunburst);
        light.IsLight = rays.IsLight = true;
        var coins = item.Child("Coins").Fill();
        var stars = item.Child("Stars").At(0, 214, 500, 70);
        // As wide as the screen, which may stand upright.
        var title = item.Child("Title");
        (title.AnchorMin, title.AnchorMax) = (new(0, 0.5f), new(1, 0.5f));
        return item.Add(
            new WinCheer
            {
                Light = light,
                Rays = rays,
                Title = title.At(0, 96, -120, 180).Write("", Styles.Title),
                Fountains = [.. Enumerable.Range(0, 7).Select(i => coins.Child("Fountain").At((i + 1) / 2 * (i % 2 == 0 ? -190 : 190), 0))],
                Stars = [.. Enumerable.Range(1, Ranks.Length - 1).Select(_ => Star(stars))],
            }
        );
    }

    public void Show(int rank)
    {
        (_rank, _nextCoins, _nextPaper) = (Math.Clamp(rank, 0, Ranks.Length - 1), 0, 0);
        var look = Ranks[_rank];
        Light.Color = look.Hue;
        Light.Owner.LocalScale = new Vector3(look.Light);
        Rays.Owner.Active = look.Rays > 0;
        Rays.Owner.LocalScale = new Vector3(look.Rays);
        Title.Style = Styles.Title.Sized(look.Letters) with { Color = look.Top, LowerColor = look.Foot };
        for (var i = 0; i < Stars.Length; i++)
        {
            Stars[i].Active = false;
            Stars[i].AnchoredPosition = new Vector2((i - (_rank - 1) / 2f) * 76, 0);
        }

        if (_rank > 0)
            Run(LightStars());
    }

    /// <summary>Coins and paper, so many seconds after the beginning.</summary>
    public void Rain(double seconds)
    {
        var coins = Fountains[0].Parent!;
        if (seconds >= _nextCoins)
        {
            _nextCoins += BetweenCoins / Math.Max(1, _rank);
            EffectPool.Instance.GetEffect(Effects.CoinBurst, Fountains[World.Chance.Range(0, Math.Max(1, (2 * _rank) - 1))], coins).Play();
        }

        if (seconds < _nextPaper)
            return;
        _nextPaper += _rank > 2 ? BetweenPaper : double.PositiveInfinity;
        EffectPool.Instance.GetEffect(Effects.Confetti, coins, coins).Play();
    }

    public void EachFrame()
    {
        if (_rank == Ranks.Length - 1)
            Light.Color = SKColor.FromHsv((float)(Clock.Now * 70 % 360), 62, 96);
    }

    IEnumerator<Wait> LightStars()
    {
        for (var i = 0; i < _rank; i++)
        {
            yield return Wait.Seconds(0.22);
            Stars[i].Active = true;
        }
    }

    static SceneObject Star(SceneObject row)
    {
        var item = row.Child("Star").At(0, 0, 64, 64);
        item.Draw(Picture);
        item.Add(new StateMachine { Controller = Twinkling });
        item.Active = false;
        return item;
    }

    static Sprite Picture => Look.Get("win star", () => new Sprite(64, 64, canvas =>
            {
                canvas.Star(32, 34, 5, 32, 15, Palette.Of(0x7A3A00));
                canvas.Star(32, 32, 5, 29, 13, Palette.Gold);
                canvas.Star(32, 30, 5, 18, 8, Palette.Of(0xFFF6CC));
            }) { Margin = 6 });
}
