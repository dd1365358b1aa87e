using System.Numerics;

namespace Zelk.Engine;

/// <summary>Something to press. It answers the pointer, and greys out while it can't be used.</summary>
public class Button : Touchable, IAnimated
{
    const float Quickness = 24,
        ButtonLength = 200;

    bool _isOver,
        _isPressed,
        _hasFocus;
    float _size = 1;
    Pose? _pose;

    /// <summary>Can be taken away and replaced, to put something between a press and what follows from it.</summary>
    public SceneEvent OnClick { get; set; } = new();

    /// <summary>Whether a press does anything. The component's own switch takes it away from the pointer altogether.</summary>
    public bool Usable
    {
        get;
        set
        {
            field = value;
            Follow();
        }
    } = true;

    public ButtonStyle Style
    {
        get;
        set
        {
            field = value;
            Follow();
        }
    } = new();

    /// <summary>What a press sounds like, where it isn't the click of all buttons.</summary>
    public AudioClip? Sound { get; set; }

    /// <summary>Presses the button as long as nothing covers it and no text is being entered.</summary>
    public Key Key { get; set; }

    /// <summary>Pressed by the enter key, too, while nothing else has the focus.</summary>
    public bool IsDefault { get; set; }

    /// <summary>Tab leads here, which it doesn't onto all that lies beside a panel.</summary>
    public bool IsOnTheWay { get; set; } = true;

    public override bool TakesFocus => Usable && IsOnTheWay;

    internal override float Give => _size;

    /// <summary>Presses the button as a tap would; false when it can't be used.</summary>
    public bool Click()
    {
        if (!Usable || !Enabled || !Owner.ActiveInTree)
            return false;
        World.Pointer.Clicked.Raise(this);
        Pressed();
        return true;
    }

    protected virtual void Pressed() => OnClick.Raise();

    protected internal override void Created() => Follow();

    protected internal override void Hidden()
    {
        _isOver = _isPressed = false;
        if (_hasFocus)
            World.Keys.SetFocus(null);
        Follow();
        Take(1);
    }

    protected internal override void PointerDown(Vector2 point) => Follow(_isOver, isPressed: true);

    protected internal override void PointerUp(Vector2 point) => Follow(_isOver, isPressed: false);

    protected internal override void PointerEnter() => Follow(isOver: true, _isPressed);

    protected internal override void PointerExit() => Follow(isOver: false, _isPressed);

    protected internal override void PointerClick(Vector2 point) => Click();

    protected internal override void FocusGained() => _hasFocus = true;

    protected internal override void FocusLost() => _hasFocus = false;

    public void Animate(double seconds)
    {
        var size =
            !Usable ? 1
            : _isPressed && _isOver ? Style.PressedSize
            : _isOver ? Style.OverSize
            : 1;
        // The player who goes by the keys must see where he is.
        if (_hasFocus)
            size += 0.05f + 0.02f * MathF.Sin((float)Clock.Real * 7);
        // A large tile moves as far as a button does, not by as large a share.
        size = 1 + (size - 1) * Math.Min(1, ButtonLength / Math.Max(Owner.Size.X, Owner.Size.Y));
        var rest = (size - _size) * (1 - Math.Min(1, (float)Clock.RealDelta * Quickness));
        Take(Math.Abs(rest) < 0.001f ? size : size - rest);
    }

    void Take(float size)
    {
        if (_size == size)
            return;
        _size = size;
        _pose ??= new Pose(Owner, stays: true);
        _pose.Scale(size, size);
        _pose.End();
    }

    void Follow(bool isOver, bool isPressed)
    {
        (_isOver, _isPressed) = (isOver, isPressed);
        Follow();
    }

    void Follow()
    {
        if (Owner is null)
            return;
        var color = Usable ? Style.Color : Style.UnusableColor;
        if (Owner.Group is { } group)
            group.Tint = color;
        else if (color != Tints.White)
            Owner.Add(new Group { Tint = color });

        if (Style is { OverPicture: null, PressedPicture: null, UnusablePicture: null } || Get<Image>() is not { } image)
            return;
        image.Override =
            !Usable ? Style.UnusablePicture
            : _isPressed && _isOver ? Style.PressedPicture
            : _isOver ? Style.OverPicture
            : null;
    }
}
