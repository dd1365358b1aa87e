using SkiaSharp;

/// <summary>A frame around the bet: it says the hall's bet, and opens to the choice of another hall.</summary>
public sealed class MainGameControl : Component
{
    static readonly SKColor Lit = new(255, 255, 225),
        Dark = new(255, 255, 225, 128);

    /// <summary>The frame's, and that of what opens from it.</summary>
    public StateMachine? Animator1,
        Animator2;

    public Label? FrameText;

    public Image[] BetFrameAlpha = [];

    /// <summary>What stands there, by hall.</summary>
    public string[] MainBet = [];

    public readonly SceneEvent _OpenBetChoose = new(),
        _CloseBetChoose = new();

    public readonly IntEvent MainBetLevelEvent = new();

    public bool isOpen { get; private set; }

    /// <summary>The hall whose bets are shown. Another one closes the choice.</summary>
    public int BetLevel
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                Animator1?.Trigger("Change");
                MainBetLevelEvent.Raise(value);
                Run(Wait.Seconds(0.05).Then(CloseBetChoose));
            }

            ShowBet();
        }
    }

    public int ChildBetLevel
    {
        get;
        set
        {
            field = value;
            ShowBet();
        }
    }

    public void OpenBetChoose() => Open(true);

    public void CloseBetChoose() => Open(false);

    public void ButtonActive(bool on)
    {
        foreach (var frame in BetFrameAlpha)
            frame.Color = on ? Lit : Dark;
    }

    void Open(bool open)
    {
        if (isOpen == open)
            return;
        isOpen = open;
        foreach (var animator in (StateMachine?[])[Animator1, Animator2])
            animator?.Set("BetUI", open ? 1 : 0);
        (open ? _OpenBetChoose : _CloseBetChoose).Raise();
    }

    void ShowBet() => FrameText?.Text = MainBet.ElementAtOrDefault(BetLevel) ?? "";
}
