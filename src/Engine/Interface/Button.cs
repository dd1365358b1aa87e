using System.Numerics;

namespace Zelk.Engine;

/// <summary>Something to press. It gives way under the pointer, and greys out while it can't be used.</summary>
public class Button : Touchable
{
    Vector3? _rest;

    public SceneEvent OnClick { get; } = new();

    /// <summary>Whether a press does anything. The component's own switch takes it away from the pointer altogether.</summary>
    public bool Usable
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Shade(value ? 1 : 0.45f);
        }
    } = true;

    /// <summary>Presses the button as a tap would; false when it can't be used.</summary>
    public bool Click()
    {
        if (!Usable || !Enabled || !Owner.ActiveInTree) return false;
        World.Pointer.Clicked.Raise(this);
        Pressed();
        return true;
    }

    protected virtual void Pressed() => OnClick.Raise();

    protected internal override void PointerDown(Vector2 point)
    {
        if (!Usable || _rest is not null) return;
        _rest = Owner.LocalScale;
        Owner.LocalScale *= 0.94f;
    }

    protected internal override void PointerUp(Vector2 point) => Rise();

    protected internal override void PointerClick(Vector2 point) => Click();

    protected internal override void Hidden() => Rise();

    void Rise()
    {
        if (_rest is { } rest) Owner.LocalScale = rest;
        _rest = null;
    }

    void Shade(float light)
    {
        foreach (var image in Owner.FindAll<Image>(hiddenToo: true)) image.Color = new(light, light, light, image.Alpha);
    }
}
