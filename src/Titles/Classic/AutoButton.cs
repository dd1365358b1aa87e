using SlotModule;

/// <summary>The AUTO of an older machine: three choices, each of a thousand spins.</summary>
public sealed class AutoButton : Component
{
    const int Spins = 1000;

    public required SpinButton ButtonSwitcher { get; init; }

    public Label? ButtonText { get; init; }

    public readonly SceneEvent onAutoStop = new(),
        onAuto1 = new(),
        onAuto2 = new(),
        onAuto3 = new(),
        onStart = new(),
        onResetSpin = new();

    /// <summary>With the spins that are left, and with all of the run.</summary>
    public readonly DoubleEvent onCurrent = new(),
        onTotal = new();

    /// <summary>The choice; 0 is none.</summary>
    public int DropIndex { get; set; }

    public int TotalCount { get; private set; }

    static GameProxy Game => GameProxy.Instance;

    protected override void Started() => Game.AutoCurrentCount = 0;

    public void SetAuto()
    {
        if (DropIndex == 0)
        {
            onAutoStop.Raise();
            Game.AutoCurrentCount = 0;
        }
        else
            Game.AutoCurrentCount = Game.AutoTotalCount = Spins;
        Write(DropIndex == 0 ? "AUTO" : $"AUTO{DropIndex}");
        TotalCount = Game.AutoCurrentCount;
        PlayAuto();
    }

    /// <summary>The next one of the run, if there is any.</summary>
    public void PlayAuto()
    {
        if (Game.AutoCurrentCount == 0)
        {
            if (DropIndex != 0)
                onAutoStop.Raise();
            onResetSpin.Raise();
            Game.AutoTotalCount = 0;
            Write("AUTO");
            return;
        }

        Game.AutoCurrentCount--;
        (
            DropIndex switch
            {
                3 => onAuto3,
                2 => onAuto2,
                _ => onAuto1,
            }
        ).Raise();
        if (ButtonSwitcher.State == SpinButton.Spin && !Array.Exists(SlotsMachine.Instance.SlotModule_Reels, static reel => reel.IsSpin))
            onStart.Raise();
        if (TotalCount > 0)
            onTotal.Raise(TotalCount);
        onCurrent.Raise(Game.AutoCurrentCount);
    }

    public void AutoFinish() => onAutoStop.Raise();

    void Write(string text) => ButtonText?.Text = text;
}
