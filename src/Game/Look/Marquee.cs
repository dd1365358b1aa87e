/// <summary>Lamps in a row, of which every third is lit; the light runs along.</summary>
public sealed class Marquee : Component, IFrame
{
    readonly List<Image> _lamps = [];
    int _shown = -1;

    public float Pace { get; set; } = 6;

    /// <summary>Puts lamps around the object's rectangle.</summary>
    public static Marquee Around(SceneObject frame, float gap = 30)
    {
        var marquee = frame.Add(new Marquee());
        var (width, height) = (frame.Size.X, frame.Size.Y);
        var round = 2 * (width + height);
        var count = (int)(round / gap);
        for (var i = 0; i < count; i++)
        {
            var at = i * round / count;
            var (x, y) = at < width ? (at, 0f) : at < width + height ? (width, at - width) : at < 2 * width + height ? (2 * width + height - at, height) : (0f, round - at);
            marquee._lamps.Add(frame.Child("Lamp").At(x - width / 2, height / 2 - y).Draw(Look.Lamp(false)));
        }

        return marquee;
    }

    public void EachFrame()
    {
        var now = (int)(Clock.Real * Pace) % 3;
        if (now == _shown) return;
        _shown = now;
        for (var i = 0; i < _lamps.Count; i++) _lamps[i].Sprite = Look.Lamp((i - now) % 3 == 0);
    }
}
