/*
 * Shows an egg that rocks in a nest, with a crack and a pulsing glow once it is ready. Build
 * stacks the layers and calls Clear, so a new figure starts without egg, crack or light. LayNest,
 * LayEgg and IsReady then change separate layers and may be called in any order. EachFrame works
 * out the motion from the clock and from _next, the start of the coming rock, and does nothing
 * while there is no egg.
 */
using Zelk.Sheets;

/// <summary>An egg in its nest. The nearer its time, the less it can keep still.</summary>
public sealed class EggFigure : Component, IFrame
{
    /// <summary>
    /// How many seconds one rock lasts.
    /// </summary>
    const float Rocking = 0.7f;

    Image _egg = null!,
        _back = null!,
        _front = null!;
    SceneObject _crack = null!,
        _light = null!;
    double _next;

    /// <summary>Something wants to come out.</summary>
    public bool IsReady
    {
        get;
        // One value drives the crack, the light and the stored flag, so they cannot disagree.
        set => _crack.Active = _light.Active = field = value;
    }

    public SceneObject Shell => _egg.Owner;

    /// <summary>
    /// All parts are laid out for a square of 200 and scaled as a whole, so a size of 100 gives a
    /// scale of 0.5.
    /// </summary>
    public static EggFigure Build(SceneObject parent, float x, float y, float size)
    {
        var item = parent.Child("Egg").At(x, y, 200, 200);
        item.LocalScale = new Vector3(size / 200, size / 200, 1);
        var back = item.Child("Back").At(0, -62, 200, 96).Add(new Image());
        var light = item.Glow("Light", 330, 330, Palette.Of(0xFFC24A));
        var egg = item.Child("Shell").At(0, -88, 130, 160);
        // Turns about the middle of its lower edge, so the egg rocks on its base and not about its
        // centre.
        egg.Pivot = new Vector2(0.5f, 0);
        var picture = egg.Add(new Image());
        var crack = egg.Child("Crack").Fill();
        crack.Draw(NestLook.Crack);
        var figure = item.Add(
            new EggFigure
            {
                _back = back,
                _light = light,
                _egg = picture,
                _crack = crack,
                _front = item.Child("Front").At(0, -62, 200, 96).Add(new Image()),
            }
        );
        figure.Clear();
        return figure;
    }

    public void Clear()
    {
        IsReady = false;
        LayEgg(null);
        LayNest("");
    }

    /// <summary>There may be none.</summary>
    public void LayEgg(Sprite? egg) => (Shell.Active, _egg.Sprite) = (egg is not null, egg);

    /// <summary>Without one there is plain straw.</summary>
    public void LayNest(string id)
    {
        var element = Pets.Read(id).Element;
        (_front.Sprite, _back.Sprite) = (NestLook.Nest(element, isFront: true), NestLook.Nest(element, isFront: false));
    }

    public void EachFrame()
    {
        if (!Shell.Active)
            return;
        var now = Clock.Now;
        // Negative while the egg waits. Between 0 and 0.7 it rocks, and beyond that the next start
        // is set: 0.35 seconds ahead when ready, otherwise 2 to 5. The swing fades as the factor
        // Rocking - since falls to zero, so it ends without a jump.
        var since = (float)(now - _next);
        if (since > Rocking)
            _next = now + (IsReady ? 0.35 : 2 + World.Chance.Unit() * 3);
        Shell.Angle = since is > 0 and < Rocking ? MathF.Sin(since * 26) * (Rocking - since) * (IsReady ? 14 : 8) : 0;
        if (!IsReady)
            return;
        // Swings between 0.92 and 1.08, about once in 1.6 seconds.
        var pulse = 1 + 0.08f * MathF.Sin((float)now * 4);
        _light.LocalScale = new Vector3(pulse, pulse, 1);
    }
}
