using Zelk.Sheets;

/// <summary>An egg in its nest. The nearer its time, the less it can keep still.</summary>
public sealed class EggFigure : Component, IFrame
{
    const float Rocking = 0.7f;

    Image _egg = null!,
        _back = null!,
        _front = null!;
    SceneObject _crack = null!,
        _light = null!;
    double _next;

    /// <summary>Something wants to come out.</summary>
    public bool IsReady { get; private set; }

    public SceneObject Shell => _egg.Owner;

    public static EggFigure Build(SceneObject parent, float x, float y, float size)
    {
        var item = parent.Child("Egg").At(x, y, 200, 200);
        item.LocalScale = new Vector3(size / 200, size / 200, 1);
        var back = item.Child("Back").At(0, -62, 200, 96).Add(new Image());
        var light = item.Glow("Light", 330, 330, Palette.Of(0xFFC24A));
        var egg = item.Child("Shell").At(0, -88, 130, 160);
        egg.Pivot = new Vector2(0.5f, 0);
        var picture = egg.Add(new Image());
        var crack = egg.Child("Crack").Fill();
        crack.Draw(NestLook.Crack);
        return item.Add(
            new EggFigure
            {
                _back = back,
                _light = light,
                _egg = picture,
                _crack = crack,
                _front = item.Child("Front").At(0, -62, 200, 96).Add(new Image()),
            }
        );
    }

    /// <summary>Either may be missing.</summary>
    public void Show(string egg, string nest, bool isReady)
    {
        SetEgg(egg);
        SetNest(nest);
        SetReady(isReady);
    }

    public void SetEgg(string egg)
    {
        Shell.Active = egg.Length > 0;
        if (egg.Length > 0)
            _egg.Sprite = NestLook.Egg(egg);
    }

    /// <summary>Without an own one, an egg lies in a plain nest.</summary>
    public void SetNest(string nest)
    {
        var element = Pets.Read(nest).Element;
        (_back.Sprite, _front.Sprite) = (NestLook.Nest(element, isFront: false), NestLook.Nest(element, isFront: true));
    }

    public void SetReady(bool isReady) => IsReady = _crack.Active = _light.Active = isReady;

    public void EachFrame()
    {
        if (!Shell.Active)
            return;
        var now = Clock.Now;
        var since = (float)(now - _next);
        if (since > Rocking)
            _next = now + (IsReady ? 0.35 : 2 + World.Chance.Unit() * 3);
        Shell.Angle = since is > 0 and < Rocking ? MathF.Sin(since * 26) * (Rocking - since) * (IsReady ? 14 : 8) : 0;
        if (!IsReady)
            return;
        var pulse = 1 + 0.08f * MathF.Sin((float)now * 4);
        _light.LocalScale = new Vector3(pulse, pulse, 1);
    }
}
