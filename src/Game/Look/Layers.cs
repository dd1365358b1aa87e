/// <summary>What covers the scene, from below.</summary>
public static class Layers
{
    public const int Menu = 55,
        Dialog = 60;

    /// <summary>A menu, a window or a curtain is open. All of them reach to the edges, if only to keep the pointer from what is below.</summary>
    public static bool AreOpen
    {
        get
        {
            for (var item = World.Current.Pointer.At(Vector2.One); item is not null; item = item.Parent)
                if (item.Get<Group>() is { Layer: >= Menu })
                    return true;
            return false;
        }
    }
}
