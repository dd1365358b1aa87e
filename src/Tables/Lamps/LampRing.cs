namespace BetGameModule;

/// <summary>The lights on a ring of lamps. Each knows its lamp.</summary>
public sealed class LampRing : Component
{
    /// <summary>The running light, a car of a train, and a lamp that has won.</summary>
    public const string Light = "LampLight",
        Car = "LampCar",
        Winner = "LampWinner";

    public required Vector2[] Places { get; init; }

    /// <summary>What a lamp looks like when it is lit.</summary>
    public required Func<int, Sprite> Shining { get; init; }

    /// <summary>The running light of a lamp.</summary>
    public Func<int, string> Running { get; init; } = static _ => Light;

    public int Size => Places.Length;

    /// <param name="effect">The running light where none is named.</param>
    public Effect Put(int lamp, string? effect = null)
    {
        var light = EffectPool.Instance.GetEffect(effect ?? Running(lamp), new Vector3(Places[lamp], 0), Quaternion.Identity, Owner);
        light.Zorder = lamp;
        light.Get<LampItem>()!.SetView(Shining(lamp));
        light.Play();
        return light;
    }

    /// <summary>The last light on a lamp that still shines there.</summary>
    public Effect? At(int lamp) => All.FindLast(light => light.Zorder == lamp);

    /// <summary>In the order in which they were lit.</summary>
    public List<Effect> All => Owner.FindAll<Effect>();

    public static void Tell(Effect? light, string trigger) => (light as AnimationEffect)?.Animator.Trigger(trigger);

    public void EffectStop()
    {
        foreach (var light in All)
            light.Despawn();
    }
}

/// <summary>What a light shows: the lamp that it is on.</summary>
public sealed class LampItem : Component
{
    public readonly SpriteEvent OnSprite = new();

    public void SetView(Sprite sprite) => OnSprite.Raise(sprite);
}
