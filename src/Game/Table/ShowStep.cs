namespace BetGameModule;

/// <summary>
/// A step of a round's show. It plays one thing at a time, and goes on while nobody looks, as reels do. Only where a table's next
/// snapshot shows what its round has come to, a step may end then; whatever it has moved lies where it belongs again.
/// </summary>
public abstract class ShowStep : Component
{
    /// <summary>Nobody waits longer than this for a moment that never comes.</summary>
    const double Patience = 30;

    protected RoutineSlot Show { get; }

    public bool IsRunning => Show.IsRunning;

    protected ShowStep() => Show = new RoutineSlot(this);

    protected static BetGameTableProxy Table => BetGameTableProxy.Instance;

    protected static BetGamePlayerController Seats => BetGamePlayerController.Instance;

    public virtual void StopCoro() => Show.Stop();

    protected override void Created()
    {
        World.Notices.Paused.Add(Pause);
        World.Notices.Resumed.Add(Resume);
    }

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(Pause);
        World.Notices.Resumed.Remove(Resume);
    }

    protected virtual void Pause() { }

    protected virtual void Resume() { }

    /// <summary>Waits for something that the scene does, and goes on without it when it fails to come.</summary>
    protected Wait Reach(Func<bool> isReached)
    {
        var end = Clock.Now + Patience;
        return Wait.Until(() =>
        {
            if (isReached())
                return true;
            if (Clock.Now < end)
                return false;
            World.Log.Error($"{GetType().Name} has waited in vain");
            return true;
        });
    }
}

/// <summary>A step of which a scene has one, for all that take part in its show.</summary>
public abstract class ShowStep<T> : ShowStep
    where T : ShowStep<T>
{
    public static T Instance => Single<T>.Holder!;

    protected override void Created()
    {
        base.Created();
        Single<T>.TakeOrSay((T)this);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        Single<T>.Free();
    }
}
