/// <summary>What is seen while something is on its way: the name of the game, how far it is, and a word about it.</summary>
public sealed class LoadingScreen : Component, IFrame
{
    const float LogoHeight = 90;

    /// <summary>One way leads through two scenes: the bar of the second goes on where that of the first was.</summary>
    sealed class Way
    {
        public float Shown;
    }

    readonly Way _way = World.Of<Way>();

    public required LoadingBarControl Bar { get; init; }

    public required SceneObject Foot { get; init; }

    public required Label Percent { get; init; }

    /// <summary>Where the player goes.</summary>
    public required Label Title { get; init; }

    public required Label Notice { get; init; }

    public required SceneObject Rays { get; init; }

    public required SceneObject Logo { get; init; }

    /// <summary>0 to 1. The bar follows without a jump, and never back.</summary>
    public float Progress { get; set; }

    public static void Prepare(Preparation preparation) => Sprite.Prepare([Look.Backdrop(Palette.Wine), Look.Sunburst, Look.Logo]);

    public static LoadingScreen Build(SceneObject screen)
    {
        screen.Backdrop(Palette.Wine);
        var rays = screen.Child("Rays").At(0, LogoHeight);
        rays.Draw(Look.Sunburst);
        var logo = screen.Child("Logo").At(0, LogoHeight);
        logo.Draw(Look.Logo);

        var foot = screen.Child("Foot").Fill();
        var trough = foot.Child("Trough").At(0, -170, 560, 34);
        trough.Draw(Look.Pill);
        Marquee.Around(foot.Child("Lamps").At(0, -170, 590, 62));
        var bar = trough.Child("Fill").Fill(7, 7, 7, 7);
        bar.Draw(Look.BarFill(Tone.Gold)).Fill = FillKind.FromLeft;
        return screen.Add(
            new LoadingScreen
            {
                Bar = bar.Add(new LoadingBarControl()),
                Foot = foot,
                Percent = trough.Child("Percent").Fill().Write("", Styles.Text with { Outline = 2.5f }),
                Title = foot.Child("Title").At(0, -98, 900, 50).Write("", Styles.Golden.Sized(30)),
                Notice = foot.Child("Notice").At(0, -240, 900, 40).Write("", Styles.Text.Sized(20).Colored(Palette.PaleGold)),
                Rays = rays,
                Logo = logo,
            }
        );
    }

    /// <summary>How far above the middle a window reaches; 0 without one. The name of the game makes room for it.</summary>
    public float WindowTop { get; set; }

    /// <summary>In place of the share: how much of a download is there. The bar may stand still meanwhile.</summary>
    public string? Amount
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>Off, its place is free for something else.</summary>
    public void ShowBar(bool shown) => Foot.Active = shown;

    protected override void Created() => Show();

    /// <summary>The player has arrived, and his next way begins anew.</summary>
    public void Rewind()
    {
        Progress = _way.Shown = 0;
        Show();
    }

    public void EachFrame()
    {
        Rays.Angle = (float)(Clock.Real * 6 % 360);
        var breath = 1 + 0.012f * MathF.Sin((float)Clock.Real * 2);
        var top = WindowManager.IsExist() && WindowManager.Instance.IsAsking ? Math.Max(Windows.Top, WindowTop) : WindowTop;
        var room = World.Size.Y / 2 - top;
        if (top > 0)
            breath *= Math.Min(1, room / Logo.Size.Y);
        Logo.AnchoredPosition = new Vector2(0, top > 0 ? top + room / 2 : LogoHeight);
        Logo.LocalScale = new Vector3(breath, breath, 1);
        if (Progress - _way.Shown < 0.001f)
            return;
        _way.Shown += (Progress - _way.Shown) * Math.Min(1, (float)Clock.RealDelta * 10);
        if (Progress - _way.Shown < 0.004f)
            _way.Shown = Progress;
        Show();
    }

    void Show()
    {
        Bar.UpdateBarByFill(new LoadingBarInfo((int)(_way.Shown * 1000), 0, 1000));
        Percent.Text = Amount ?? $"{(int)(_way.Shown * 100)}%";
    }
}
