using System.Numerics;

namespace Zelk.Engine;

/// <summary>Tells whether anything looks other than a frame ago: a still screen need not be drawn again.</summary>
sealed class Glance(World world)
{
    int _last;

    public bool SeesNews()
    {
        var all = new HashCode();
        all.Add(world.Size);
        for (var i = 0; i < world.Scenes.On.Count; i++) Look(world.Scenes.On[i].Root, ref all);
        Look(world.Scenes.KeptRoot, ref all);
        var before = _last;
        _last = all.ToHashCode();
        return _last != before;
    }

    static void Look(SceneObject item, ref HashCode all)
    {
        if (!item.ActiveInTree) return;
        ref readonly var posture = ref item.Posture;
        var group = item.Group is { Enabled: true } on ? on : null;
        var alpha = posture.Alpha * (group?.Alpha ?? 1);
        if (alpha <= 0) return;
        all.Add(alpha);
        if (group is not null) all.Add(HashCode.Combine(group.Tint, group.Clips, group.Rounding, group.Layer, group.Covers));
        if (group is not null || item.Visuals.Count > 0)
        {
            var place = item.WorldMatrix;
            all.Add(HashCode.Combine(new Vector4(place.M11, place.M12, place.M21, place.M22), place.M41, place.M42, item.Bounds));
            all.Add(HashCode.Combine(posture.Tint, posture.Fill, posture.Sprite));
        }

        for (var i = 0; i < item.Visuals.Count; i++) all.Add(item.Visuals[i].Enabled ? item.Visuals[i].Appearance : 0);
        for (var i = 0; i < item.Children.Count; i++) Look(item.Children[i], ref all);
    }
}
