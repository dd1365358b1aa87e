using System.Reflection;

/// <summary>Joins the events of a manager that outlived its scene to those of the copy that the new scene brought.</summary>
static class SurvivorEvents
{
    static readonly HashSet<string> Forwarded =
    [
        typeof(SceneEvent).FullName!,
        nameof(IntEvent),
        nameof(FloatEvent),
        nameof(DoubleEvent),
        nameof(StringEvent),
        nameof(BoolEvent),
        "ChatRoomDataEvent",
        "ChatRoomDataListEvent",
        "ScrollElementInfoListEvent",
    ];

    /// <summary>From now on, what the survivor raises is raised on the copy too, in place of any copy before it.</summary>
    public static void Rebind(Component survivor, SceneObject copyOn)
    {
        if (Same(survivor, copyOn) is not { } copy)
            return;
        foreach (var field in Fields(survivor))
        {
            if (field.GetValue(copy) is not SceneEventBase own || !Forwarded.Contains(own.GetType().FullName!))
                continue;
            if (field.GetValue(survivor) is not SceneEventBase raised)
                continue;
            raised.RemoveAll();
            raised.Forward(() => copy.Exists() ? field.GetValue(copy) as SceneEventBase : null);
        }
    }

    public static void RemoveAll(Component survivor)
    {
        foreach (var field in Fields(survivor))
        {
            if (field.GetValue(survivor) is not SceneEventBase raised)
                continue;
            if (Forwarded.Contains(raised.GetType().FullName!) || raised.GetType().FullName == "DatabaseReferenceEvent")
                raised.RemoveAll();
        }
    }

    /// <summary>Frees the scene that has ended from all who live on with the survivor.</summary>
    public static void LetGo(Component survivor)
    {
        foreach (var component in survivor.Owner.Components)
        foreach (var field in Fields(component))
            (field.GetValue(component) as SceneEventBase)?.LetGo();
    }

    static Component? Same(Component survivor, SceneObject on) => on.Components.FirstOrDefault(c => c.GetType() == survivor.GetType());

    static FieldInfo[] Fields(Component manager) =>
        manager.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
}
