using System.Numerics;

namespace Zelk.Engine;

/// <summary>
/// Where an object is. Every object is a rectangle hung on its parent's by two anchors, y up: with both anchors in
/// one point the rectangle has a fixed size, with the anchors apart it stretches. All values agree at once after a write.
/// </summary>
public sealed partial class SceneObject
{
    static readonly Vector2 Middle = new(0.5f, 0.5f);

    Vector2 _anchorMin = Middle,
        _anchorMax = Middle,
        _pivot = Middle,
        _sizeDelta,
        _size;
    Vector3 _anchored,
        _local,
        _scale = Vector3.One;
    Quaternion _rotation = Quaternion.Identity;
    Vector2 _settledPivot = Middle;
    Matrix4x4 _world = Matrix4x4.Identity;
    bool _worldIsStale = true;
    SceneEvent? _resized;

    /// <summary>Raised when the rectangle's size has changed.</summary>
    public SceneEvent Resized => _resized ??= new SceneEvent();

    /// <summary>The anchor area's lower left corner, as a share of the parent's rectangle.</summary>
    public Vector2 AnchorMin
    {
        get => _anchorMin;
        set
        {
            _anchorMin = value;
            Settle();
        }
    }

    public Vector2 AnchorMax
    {
        get => _anchorMax;
        set
        {
            _anchorMax = value;
            Settle();
        }
    }

    /// <summary>The point of the own rectangle that places, turns and scales it; (0, 0) is its lower left corner.</summary>
    public Vector2 Pivot
    {
        get => _pivot;
        set
        {
            _pivot = value;
            Settle();
        }
    }

    /// <summary>From the anchors' reference point to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => new(_anchored.X, _anchored.Y);
        set
        {
            _anchored = new Vector3(value, _anchored.Z);
            Settle();
        }
    }

    public Vector3 AnchoredPosition3D
    {
        get => _anchored;
        set
        {
            _anchored = value;
            Settle();
        }
    }

    /// <summary>The size beyond the anchor area; with both anchors in one point, the size.</summary>
    public Vector2 SizeDelta
    {
        get => _sizeDelta;
        set
        {
            _sizeDelta = value;
            Settle();
        }
    }

    /// <summary>The lower left corner's distance from the anchor area's.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - _sizeDelta * _pivot;
        set
        {
            var shift = value - OffsetMin;
            _sizeDelta -= shift;
            AnchoredPosition += shift * (Vector2.One - _pivot);
        }
    }

    /// <summary>The upper right corner's distance from the anchor area's.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + _sizeDelta * (Vector2.One - _pivot);
        set
        {
            var shift = value - OffsetMax;
            _sizeDelta += shift;
            AnchoredPosition += shift * _pivot;
        }
    }

    /// <summary>The rectangle's real size. Setting it keeps the anchors.</summary>
    public Vector2 Size
    {
        get => _size;
        set => SizeDelta = value - ParentSize * (_anchorMax - _anchorMin) - Posture.Growth;
    }

    /// <summary>The own rectangle around the pivot, as (left, bottom, width, height).</summary>
    public Vector4 Rect => new(-_pivot.X * _size.X, -_pivot.Y * _size.Y, _size.X, _size.Y);

    /// <summary>From the parent's pivot to the own one.</summary>
    public Vector3 LocalPosition
    {
        get => _local;
        set => AnchoredPosition3D = _anchored + (value - _local);
    }

    public Quaternion LocalRotation
    {
        get => _rotation;
        set
        {
            _rotation = value;
            MarkMoved();
        }
    }

    /// <summary>The turn in the plane of the screen, in degrees, counter-clockwise.</summary>
    public float Angle
    {
        get => 2 * MathF.Atan2(_rotation.Z, _rotation.W) * 180 / MathF.PI;
        set => LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, value * MathF.PI / 180);
    }

    public Vector3 LocalScale
    {
        get => _scale;
        set
        {
            _scale = value;
            MarkMoved();
        }
    }

    /// <summary>
    /// The place in the scene; (0, 0) is the screen's lower left corner. An animation of the object itself may show it
    /// beside it.
    /// </summary>
    public Vector3 Position
    {
        get => Parent is null ? _local : Vector3.Transform(_local, Parent.WorldMatrix);
        set
        {
            if (Parent is null)
                LocalPosition = value;
            else if (Matrix4x4.Invert(Parent.WorldMatrix, out var back))
                LocalPosition = Vector3.Transform(value, back);
        }
    }

    public Quaternion Rotation
    {
        get => Parent is null ? _rotation : Quaternion.Normalize(Parent.Rotation * _rotation);
        set => LocalRotation = Parent is null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }

    /// <summary>The scale in the scene; exact as long as nothing above is turned and stretched at once.</summary>
    public Vector3 Scale => Parent is null ? _scale : Parent.Scale * _scale;

    /// <summary>From the own coordinates to the scene's, as it is seen.</summary>
    public Matrix4x4 WorldMatrix
    {
        get
        {
            if (!_worldIsStale)
                return _world;
            _world = Matrix4x4.CreateScale(_scale * new Vector3(Posture.Scale, 1)) * Matrix4x4.CreateFromQuaternion(_rotation);
            if (Posture.Turn != 0)
                _world *= Matrix4x4.CreateRotationZ(Posture.Turn * MathF.PI / 180);
            _world.Translation = _local + new Vector3(Posture.Offset, 0);
            if (Parent is not null)
                _world *= Parent.WorldMatrix;
            _worldIsStale = false;
            return _world;
        }
    }

    Vector2 ParentSize => Parent?._size ?? Vector2.Zero;

    /// <summary>From a point in the scene to the own coordinates.</summary>
    public Vector3 ToLocal(Vector3 point) => Matrix4x4.Invert(WorldMatrix, out var back) ? Vector3.Transform(point, back) : Vector3.Zero;

    public Vector3 ToWorld(Vector3 point) => Vector3.Transform(point, WorldMatrix);

    /// <summary>Whether a point of the scene lies in the own rectangle.</summary>
    public bool Contains(Vector2 point) => HasInside(ToLocal(new Vector3(point, 0)));

    internal bool HasInside(Vector3 own)
    {
        var rect = Rect;
        return own.X >= rect.X && own.Y >= rect.Y && own.X <= rect.X + rect.Z && own.Y <= rect.Y + rect.W;
    }

    /// <summary>Sets place and size in one go, measured from the parent's middle.</summary>
    public SceneObject At(float x, float y, float width = 0, float height = 0)
    {
        _anchored = new Vector3(x, y, 0);
        _sizeDelta = new Vector2(width, height);
        Settle();
        return this;
    }

    /// <summary>Hangs the rectangle on a point of the parent, which is then also its pivot: (0, 1) is the upper left corner.</summary>
    public SceneObject Corner(float x, float y)
    {
        _anchorMin = _anchorMax = _pivot = new Vector2(x, y);
        Settle();
        return this;
    }

    /// <summary>Fills the parent, less a margin on each side.</summary>
    public SceneObject Fill(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        _anchorMin = Vector2.Zero;
        _anchorMax = Vector2.One;
        _sizeDelta = new Vector2(-left - right, -bottom - top);
        _anchored = new Vector3(left + _sizeDelta.X * _pivot.X, bottom + _sizeDelta.Y * _pivot.Y, _anchored.Z);
        Settle();
        return this;
    }

    void Settle()
    {
        var parentSize = ParentSize;
        var parentCorner = Parent is null ? Vector2.Zero : -Parent._pivot * parentSize;
        var area = (_anchorMax - _anchorMin) * parentSize;
        var size = Vector2.Max(area + _sizeDelta + Posture.Growth, Vector2.Zero);
        var reference = parentCorner + _anchorMin * parentSize + area * _pivot;
        _local = new Vector3(reference, 0) + _anchored;
        MarkMoved();

        var sizeChanged = size != _size;
        var concernsChildren = sizeChanged || _pivot != _settledPivot;
        _size = size;
        _settledPivot = _pivot;
        if (concernsChildren)
            SettleChildren();
        if (!sizeChanged)
            return;
        AskForLayout();
        _resized?.Raise();
    }

    /// <summary>Who hears of a child's new size may well take it away.</summary>
    void SettleChildren()
    {
        for (var i = 0; i < _children.Count; )
        {
            var child = _children[i];
            child.Settle();
            if (i < _children.Count && _children[i] == child)
                i++;
        }
    }

    void MarkMoved()
    {
        if (_worldIsStale)
            return;
        _worldIsStale = true;
        foreach (var child in _children)
            child.MarkMoved();
    }

    (Vector3 Position, Quaternion Rotation, Vector3 Scale) CapturePlace() => (Position, Rotation, Scale);

    void RestorePlace((Vector3 Position, Quaternion Rotation, Vector3 Scale) place)
    {
        Position = place.Position;
        Rotation = place.Rotation;
        var above = Parent?.Scale ?? Vector3.One;
        LocalScale = new Vector3(Share(place.Scale.X, above.X), Share(place.Scale.Y, above.Y), Share(place.Scale.Z, above.Z));

        static float Share(float whole, float part) => part == 0 ? 0 : whole / part;
    }
}
