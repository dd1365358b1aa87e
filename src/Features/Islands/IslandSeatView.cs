/// <summary>A machine of an island, from near or from afar. Coins fly up where much was won.</summary>
public abstract class IslandSeatView : Component
{
    public SceneObject? _bigWinEffectRoot;
    public string _bigWinEffect = "";

    public readonly SceneEvent _OnBigWinStart = new();

    Effect? _effect;

    protected IslandMachineSeatData Seat { get; private set; } = new();

    /// <summary>Somebody sits there, or keeps it.</summary>
    public static bool BoolCheckMachineStatus(string status) => status is "reserve" or "playing" or "myReserve";

    public void PlayBigWinCoinEffect(bool win)
    {
        if (!win || _effect is not null)
            return;
        var effect = _effect = EffectPool.Instance.GetEffect(_bigWinEffect, Owner, _bigWinEffectRoot);
        _OnBigWinStart.Raise();
        effect.OnStop.Add(() =>
        {
            _effect = null;
            StopEffect();
        });
        effect.Play();
    }

    /// <summary>Takes the coins away.</summary>
    public void CheckEffect()
    {
        _effect?.Owner.Despawn();
        _effect = null;
    }

    /// <summary>Tells that the win was seen.</summary>
    public abstract void StopEffect();

    /// <summary>What is still shown of the same win goes on.</summary>
    protected void Take(IslandMachineSeatData seat)
    {
        if (seat.action != "win" || (seat.gameId, seat.number) != (Seat.gameId, Seat.number))
            CheckEffect();
        Seat = seat;
    }
}
