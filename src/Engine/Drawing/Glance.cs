using System.Numerics;

namespace Zelk.Engine;

/// <summary>Tells whether anything looks other than a frame ago: a still screen need not be drawn again.</summary>
sealed class Glance(World world)
{
    readonly List<Sprite> _unpainted = [];
    ulong _last;

    /// <summary>Pictures that are seen for the first time, such as all those in a window, are painted side by side before they are drawn.</summary>
    public void PaintNews()
    {
        if (_unpainted.Count > 1 && !world.Renderer.HidesAll)
            Sprite.Prepare(_unpainted);
    }

    public bool SeesNews()
    {
        _unpainted.Clear();
        var all = new Traces();
        all.Add(world.Size.X, world.Size.Y);
        for (var i = 0; i < world.Scenes.On.Count; i++)
            Look(world.Scenes.On[i].Root, ref all);
        Look(world.Scenes.KeptRoot, ref all);
        var before = _last;
        _last = all.Sum;
        return _last != before;
    }

    void Look(SceneObject item, ref Traces all)
    {
        if (!item.ActiveInTree)
            return;
        ref readonly var posture = ref item.Posture;
        var group = item.Group is { Enabled: true } on ? on : null;
        var alpha = posture.Alpha * (group?.Alpha ?? 1);
        if (alpha <= 0)
            return;
        all.Add(alpha, posture.Fill);
        if (posture.Tint != Tints.White)
            all.Add(posture.Tint.GetHashCode());
        if (group is not null)
            all.Add(HashCode.Combine(group.Tint, group.Clips, group.Rounding, group.Layer, group.Covers));
        if (group is not null || item.Visuals.Count > 0)
        {
            var (place, bounds) = (item.WorldMatrix, item.Bounds);
            all.Add(place.M11, place.M12);
            all.Add(place.M21, place.M22);
            all.Add(place.M41, place.M42);
            all.Add(bounds.Left, bounds.Top);
            all.Add(bounds.Width, bounds.Height);
            if (posture.Sprite is { } sprite)
                all.Add(sprite.GetHashCode());
        }

        for (var i = 0; i < item.Visuals.Count; i++)
        {
            var visual = item.Visuals[i];
            all.Add(visual.Enabled ? visual.Appearance : 0);
            if (visual is Image { Enabled: true, Unpainted: { } unpainted })
                _unpainted.Add(unpainted);
        }

        for (var i = 0; i < item.Children.Count; i++)
            Look(item.Children[i], ref all);
    }

    /// <summary>What is seen, in one number. It is asked of everything in each frame, so it takes the values as they lie in memory.</summary>
    struct Traces
    {
        public ulong Sum { get; private set; }

        public void Add(float one, float other) =>
            Add((ulong)BitConverter.SingleToUInt32Bits(one) << 32 | BitConverter.SingleToUInt32Bits(other));

        public void Add(int value) => Add((ulong)(uint)value);

        void Add(ulong bits) => Sum = BitOperations.RotateLeft((Sum ^ bits) * 0x9E3779B97F4A7C15, 29);
    }
}
