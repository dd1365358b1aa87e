/// <summary>The parts of the header that lead somewhere, once a feature has asked for them.</summary>
public sealed class HeaderDoors : Component
{
    const float MoreWidth = 34;

    public required Button Face { get; init; }

    public required Button Badge { get; init; }

    public required Button Chips { get; init; }

    public required Button Diamonds { get; init; }

    public required Button Store { get; init; }

    /// <summary>Lets the player press one of them.</summary>
    public SceneEvent Open(Button door)
    {
        door.Enabled = true;
        if (door.Owner.Active)
            return door.OnClick;
        door.Owner.Active = true;
        if (door != Store)
            door.Owner.Parent!.Find<Label>(hiddenToo: true)!.Owner.Fill(44, 0, MoreWidth, 0);
        return door.OnClick;
    }
}
