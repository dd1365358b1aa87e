using System.Numerics;

namespace Zelk.Engine;

/// <summary>Tells whether anything looks other than a frame ago: a still screen need not be drawn again.</summary>
sealed class Glance(World world)
{
    readonly List<Sprite> _unpainted = [];
    int _last;

    /// <summary>Pictures that are seen for the first time, such as all those in a window, are painted side by side before they are drawn.</summary>
    public void PaintNews()
    {
        if (_unpainted.Count > 1 && !world.Renderer.Covers.Exists(static group => group.HidesBelow))
            Sprite.Prepare(_unpainted);
    }

    public bool SeesNews()
    {
        _unpainted.Clear();
        var all = new HashCode();
        all.Add(world.Size);
        for (var i = 0; i < world.Scenes.On.Count; i++)
            Look(world.Scenes.On[i].Root, ref all);
        Look(world.Scenes.KeptRoot, ref all);
        var before = _last;
        _last = all.ToHashCode();
        return _last != before;
    }

    void Look(SceneObject item, ref HashCode all)
    {
        if (!item.ActiveInTree)
            return;
        ref readonly var posture = ref item.Posture;
        var group = item.Group is { Enabled: true } on ? on : null;
        var alpha = posture.Alpha * (group?.Alpha ?? 1);
        if (alpha <= 0)
            return;
        all.Add(alpha);
        if (posture.Tint != Tints.White)
            all.Add(posture.Tint);
        if (group is not null)
            all.Add(HashCode.Combine(group.Tint, group.Clips, group.Rounding, group.Layer, group.Covers));
        if (group is not null || item.Visuals.Count > 0)
        {
            var place = item.WorldMatrix;
            all.Add(HashCode.Combine(new Vector4(place.M11, place.M12, place.M21, place.M22), place.M41, place.M42, item.Bounds));
            all.Add(HashCode.Combine(posture.Fill, posture.Sprite));
        }

        for (var i = 0; i < item.Visuals.Count; i++)
        {
            var visual = item.Visuals[i];
            all.Add(visual.Enabled ? visual.Appearance : 0);
            if (visual is Image { Enabled: true, Unpainted: { } sprite })
                _unpainted.Add(sprite);
        }

        for (var i = 0; i < item.Children.Count; i++)
            Look(item.Children[i], ref all);
    }
}
