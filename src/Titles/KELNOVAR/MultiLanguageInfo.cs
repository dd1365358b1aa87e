using SkiaSharp;
using SlotModule;
using Zelk.Sheets;

/// <summary>What follows when a button has shown that it was chosen: the games, or first a change of the scene.</summary>
public sealed class ButtonEffectEnd : Component
{
    public required SceneObject Fade { get; init; }

    public bool _PlayBasicChangeScene { get; init; } = true;

    public void FuEffectEnd()
    {
        if (!_PlayBasicChangeScene)
        {
            Fade.Get<SelectFinish>()?.SelectFreeGame();
            return;
        }

        Fade.Active = true;
        Fade.Get<StateMachine>()?.Enabled = true;
    }
}

/// <summary>The page of the pay table that says what only the gym has: in the player's language, until another one is chosen.</summary>
public sealed class MultiLanguageInfo
{
    const float Width = 960,
        Height = 450;

    int? _chosen;

    /// <summary>One of <see cref="Texts.Languages"/>.</summary>
    public string LanguageCode => Texts.Languages[_chosen ?? Math.Max(0, Array.IndexOf(Texts.PackNames, Mgl.I18n.GetLocale()))];

    public Sprite Infotext => Paint(Say("kelnovar.infoBell"), Say("kelnovar.infoGlove"));

    /// <summary>Any other place than those of <see cref="Texts.Languages"/> changes nothing.</summary>
    public void DropSelect(int i)
    {
        if (i >= 0 && i < Texts.Languages.Length)
            _chosen = i;
    }

    string Say(string key) => _chosen is null ? Wording.Of(key) : Texts.In(key, LanguageCode);

    static Sprite Paint(string bell, string glove) => Look.Get($"KELNOVAR info {bell}", () => new Sprite(Width, Height, canvas =>
            {
                Card(canvas, 0, bell, KELNOVARSymbols.Bell);
                Card(canvas, Width / 2, glove, static c => KELNOVARSymbols.Glove(c, KELNOVARTheme.Gloves[1]));
            }));

    static void Card(SKCanvas canvas, float x, string text, Action<SKCanvas> picture)
    {
        var area = SKRect.Create(x + 10, 8, Width / 2 - 20, Height - 16);
        canvas.FillDown(area, 18, Palette.Of(0x7A3626), Palette.Of(0x2C1512));
        canvas.Line(area, 18, Palette.Of(0xF4E0C0).WithAlpha(150), 2);
        canvas.Thing(area.MidX, 116, 1.25f, 0, KELNOVARSymbols.Ink, picture);
        canvas.Save();
        canvas.Translate(area.Left + 26, 212);
        using var layout = TextLayout.Create(text, Styles.Reading.Sized(21), area.Width - 52, 210);
        layout.Draw(canvas, 1);
        canvas.Restore();
    }
}
