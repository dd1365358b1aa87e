/// <summary>Lamps in a row, of which every third is lit; the light runs along.</summary>
public sealed class Marquee : Component, IFrame
{
    readonly List<Image> _lamps = [];
    readonly Sprite _lit = Look.Lamp(true),
        _dark = Look.Lamp(false);
    int _shown = -1;

    public float Pace { get; set; } = 6;

    /// <summary>Puts lamps around the object's rectangle.</summary>
    public static Marquee Around(SceneObject frame, float gap = 30)
    {
        var marquee = frame.Add(new Marquee());
        var (right, top) = (frame.Size.X / 2, frame.Size.Y / 2);
        var (across, down) = ((int)MathF.Round(2 * right / gap), (int)MathF.Round(2 * top / gap));
        // The light runs round without a seam when a third of the lamps is a whole number.
        while ((across + down) % 3 > 0)
            across++;
        Side(-right, top, right, top, across);
        Side(right, top, right, -top, down);
        Side(right, -top, -right, -top, across);
        Side(-right, -top, -right, top, down);
        return marquee;

        void Side(float fromX, float fromY, float toX, float toY, int count)
        {
            for (var i = 0; i < count; i++)
                marquee._lamps.Add(
                    frame.Child("Lamp").At(fromX + (toX - fromX) * i / count, fromY + (toY - fromY) * i / count).Draw(marquee._dark)
                );
        }
    }

    public void EachFrame()
    {
        var now = (int)(Clock.Real * Pace) % 3;
        if (now == _shown)
            return;
        _shown = now;
        for (var i = 0; i < _lamps.Count; i++)
            _lamps[i].Sprite = (i - now) % 3 == 0 ? _lit : _dark;
    }
}
