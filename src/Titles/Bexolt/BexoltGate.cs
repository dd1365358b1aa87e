/*
 * Opens, closes and dims the frame around a cell. Open and Close decide whether the gate belongs
 * there, while Show and MakeRoom only hide it for a time. All of them go through Move, which leads
 * to Grow, where size, alpha and visibility are set together.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The gate around one cell.</summary>
sealed class BexoltGate : Component, IFrame
{
    const double MoveTime = 0.22;

    static readonly SKColor Dimmed = new(140, 140, 140);

    readonly RoutineSlot _move,
        _room;
    float _size;
    /// <summary>
    /// Show leaves this alone, so a hidden gate can come back and a closed one stays closed.
    /// </summary>
    bool _isOpen;

    public BexoltGate() => (_move, _room) = (new RoutineSlot(this), new RoutineSlot(this));

    /// <summary>Steps back and forward with it.</summary>
    public required SlotModule_Symbol Symbol { get; init; }

    public required Image Picture { get; init; }

    public bool IsDark { get; set; }

    protected override void Created() => Grow(0);

    public void EachFrame() => Picture.Color = IsDark || Symbol.Black ? Dimmed : SKColors.White;

    public void Open(double seconds)
    {
        _isOpen = true;
        Move(1, seconds);
    }

    public void Close()
    {
        _isOpen = false;
        // A wait left running could bring the gate back too early after it is opened and hidden
        // again.
        _room.Stop();
        Move(0, MoveTime);
    }

    /// <summary>The gate makes room for something, or stands there again.</summary>
    public void Show(bool isShown)
    {
        if (_isOpen)
            Move(isShown ? 1 : 0, MoveTime);
    }

    /// <summary>The gate is out of the way for so long.</summary>
    public void MakeRoom(double seconds)
    {
        Show(false);
        _room.Replace(Wait.Seconds(seconds).Then(() => Show(true)));
    }

    void Move(float to, double seconds)
    {
        // Stopped before the size is read, so a new move goes on from wherever the old one got to.
        _move.Stop();
        var from = _size;
        if (from == to)
            return;
        if (seconds > 0)
            _move.Replace(Motions.Over(seconds, share => Grow(from + (to - from) * Eases.Out(share))));
        else
            Grow(to);
    }

    void Grow(float size)
    {
        _size = size;
        Owner.LocalScale = new Vector3(0.6f + 0.4f * size);
        Picture.Alpha = size;
        Picture.Enabled = size > 0;
    }
}
