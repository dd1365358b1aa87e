using SlotModule;

/// <summary>A spark that makes the fire burn higher.</summary>
public sealed class FireBallExplosion : FireBall
{
    /// <summary>Played where it lands.</summary>
    public string Explosion = "";

    public FireFrame FireFrame { get; set; } = null!;

    public ScatterLaunchPlayer ScatterLaunch { get; set; } = null!;

    public override void Spawn()
    {
        FireFrame.FrameLevelUp();
        EffectPool.Instance.GetEffect(Explosion, TargetPoint, EffectRoot).Play();
        ScatterLaunch.EffectCountSubtract();
        base.Spawn();
    }
}

/// <summary>An ember that turns the cell wild on which it falls.</summary>
public sealed class FireBallChangeWild : FireBall
{
    /// <summary>Played on the cell.</summary>
    public string ChangeWild = "";

    public ChangeWildPlayer ChangeWildPlayer { get; set; } = null!;

    public override void Spawn()
    {
        ChangeWildPlayer.Land(Zorder, ChangeWild);
        ChangeWildPlayer.EffectCountSubtract();
        base.Spawn();
    }
}
