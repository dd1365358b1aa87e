namespace SlotModule;

/// <summary>The roof opens to another sky, until three reels have turned wild below it.</summary>
public sealed class Quilbe_SkyChange : Component
{
    const double Length = 1.1;

    readonly RoutineSlot _change;

    public Quilbe_SkyChange() => _change = new RoutineSlot(this);

    public required Image Sky { get; init; }

    public required Burst Stars { get; init; }

    protected override void Created() => Show(0);

    public void Begin()
    {
        Stars.Stream(26);
        _change.Replace(Motions.Over(Length, Show));
    }

    public void End()
    {
        if (!Sky.Enabled)
            return;
        Stars.Stream(0);
        var from = Sky.Alpha;
        _change.Replace(Motions.Over(Length, share => Show(from * (1 - share))));
    }

    void Show(float share)
    {
        Sky.Alpha = share;
        Sky.Enabled = share > 0;
    }
}

/// <summary>What the great flowers do before the reels stop.</summary>
public sealed class Quilbe_SpinningPlayer : SpinStep
{
    public required Quilbe_FlowerManager Flowers { get; init; }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) => Flowers.PlaySpiningEffect(response);
}
