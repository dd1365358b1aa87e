namespace SlotModule;

/// <summary>
/// A figure beside the machine. It does what it is told by name, and while nobody tells it anything, something small by
/// chance.
/// </summary>
public sealed class Character : Component
{
    /// <summary>Where the figure rests, between all that it does.</summary>
    public const string Rest = "Rest";

    /// <summary>What it does by itself, and about how often.</summary>
    public string[] Idles = [];

    public float IdleEvery = 6;

    public required StateMachine Machine { get; init; }

    public bool IsActing => Machine.State().Name != Rest;

    /// <summary>Gives a figure a resting clip and others by name, each of which plays once.</summary>
    public static Character Build(SceneObject item, Clip rest, params (string Name, Clip Clip)[] acts)
    {
        var controller = new Controller().State(Rest, rest);
        foreach (var (name, clip) in acts)
            controller.State(name, clip).On(name, to: name).AtEnd(name, Rest);
        return item.Add(new Character { Machine = item.Add(new StateMachine { Controller = controller }) });
    }

    public void Act(string name) => Machine.Trigger(name);

    /// <summary>Steps for a routine: until it has done it.</summary>
    public IEnumerator<Wait> Acted(string name)
    {
        Act(name);
        yield return Wait.Frame;
        yield return Wait.Until(() => !IsActing);
    }

    protected override void Started() => Run(Idle());

    IEnumerator<Wait> Idle()
    {
        while (Idles.Length > 0)
        {
            yield return Wait.Seconds(IdleEvery * World.Chance.Range(0.6f, 1.4f));
            if (!IsActing)
                Act(World.Chance.Pick(Idles));
        }
    }
}
