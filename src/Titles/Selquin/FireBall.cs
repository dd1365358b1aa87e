namespace SlotModule;

/// <summary>A ball of fire: it turns to its goal, flies straight there, and leaves something where it lands.</summary>
public abstract class FireBall : AnimationEffect, IFrame
{
    /// <summary>Seconds for which <see cref="Speed"/> counts.</summary>
    const float Step = 0.02f;

    /// <summary>So near to its goal a ball has arrived.</summary>
    const float Near = 0.01f;

    bool _flies;

    /// <summary>Where the ball lands.</summary>
    public SceneObject TargetPoint { get; set; } = null!;

    /// <summary>Holds what it leaves there.</summary>
    public SceneObject EffectRoot { get; set; } = null!;

    /// <summary>So far the ball comes in a fiftieth of a second.</summary>
    public float Speed { get; set; }

    /// <summary>What is left of its way.</summary>
    public float Distance { get; private set; }

    /// <summary>The ball knows its goal, and looks there.</summary>
    public void Initialization() => ChangeAngle();

    public void ChangeAngle()
    {
        var way = TargetPoint.Position - Owner.Position;
        Owner.Angle = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
    }

    public void FlyStart()
    {
        _flies = true;
        Fly();
    }

    public void FlyStop() => _flies = false;

    /// <summary>The ball comes one step nearer to the goal, or into it.</summary>
    public void Fly() => Fly(Speed);

    public void EachFrame()
    {
        if (_flies)
            Fly(Speed * (float)Clock.Delta / Step);
    }

    /// <summary>The ball has arrived.</summary>
    public virtual void Spawn()
    {
        FlyStop();
        Despawn();
    }

    public override void OnDespawn()
    {
        (_flies, Owner.Angle) = (false, 0);
        base.OnDespawn();
    }

    void Fly(float step)
    {
        var way = TargetPoint.Position - Owner.Position;
        Distance = way.Length();
        if (Distance <= Near)
            Spawn();
        else
            Owner.Position = Distance <= step ? TargetPoint.Position : Owner.Position + way * (step / Distance);
    }
}
