namespace BetGameModule;

/// <summary>The lights on a ring of lamps. Each knows its lamp.</summary>
public sealed class LampRing : Component
{
    /// <summary>The running light, a car of a train, and a lamp that has won.</summary>
    public const string Light = "LampLight", Car = "LampCar", Winner = "LampWinner";

    public required Vector2[] Places { get; init; }

    /// <summary>What a lamp looks like when it is lit.</summary>
    public required Func<int, Sprite> Shining { get; init; }

    public int Size => Places.Length;

    /// <summary>Where lamps stand around a rectangle, clockwise from its upper left.</summary>
    /// <param name="across">Lamps above, and as many below.</param>
    /// <param name="down">Lamps at each side between them.</param>
    public static Vector2 PlaceOf(int lamp, int across, int down, Vector2 size)
    {
        var corner = new Vector2(across - 1, down + 1) / 2;
        return size * (lamp < across ? new Vector2(lamp - corner.X, corner.Y)
            : lamp < across + down ? new Vector2(corner.X, corner.Y - (lamp - across + 1))
            : lamp < 2 * across + down ? new Vector2(corner.X - (lamp - across - down), -corner.Y)
            : new Vector2(-corner.X, lamp - 2 * across - down + 1 - corner.Y));
    }

    public Effect Put(int lamp, string effect = Light)
    {
        var light = EffectPool.Instance.GetEffect(effect, new Vector3(Places[lamp], 0), Quaternion.Identity, Owner);
        light.Zorder = lamp;
        light.Get<LampItem>()!.SetView(Shining(lamp));
        light.Play();
        return light;
    }

    /// <summary>The last light on a lamp that still shines there.</summary>
    public Effect? At(int lamp) => All.FindLast(light => light.Zorder == lamp);

    /// <summary>In the order in which they were lit.</summary>
    public List<Effect> All => Owner.FindAll<Effect>();

    public static void Tell(Effect? light, string trigger) => (light as MachineEffect)?.Animator.Trigger(trigger);

    public void EffectStop()
    {
        foreach (var light in All) light.Despawn();
    }
}

/// <summary>What a light shows: the lamp that it is on.</summary>
public sealed class LampItem : Component
{
    public readonly SpriteEvent OnSprite = new();

    public void SetView(Sprite sprite) => OnSprite.Raise(sprite);
}
