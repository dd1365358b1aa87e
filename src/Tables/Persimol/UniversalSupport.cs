/// <summary>Makes the moments of an animation into steps of the round.</summary>
public sealed class UniversalSupport : Component
{
    /// <summary>
    /// Indexed by the number given to OnEnd, so 0 to 2 are valid and others throw; ScreenMove uses
    /// 1 and 2.
    /// </summary>
    public readonly SceneEvent[] _OnEnd = [new(), new(), new()];

    /// <summary>1 for the one that opens the betting.</summary>
    public int Mode { get; init; }

    public required PersimolManager PersimolManager { get; init; }

    public void CaseSet(int number)
    {
        // Numbers outside 1 to 6 do nothing.
        switch (number)
        {
            case 1:
                // When the screen moves, event 1 goes out in place of event 0, so this call does
                // not open the betting.
                OnEnd(PersimolManager.ScreenMove ? 1 : 0);
                break;
            case 2:
                PersimolManager.ShowDice.Play();
                break;
            case 3:
                PersimolManager.ManControl.Open();
                break;
            case 4:
                PersimolManager.ShowDice.OpenEnd = true;
                break;
            case 5:
                PersimolManager.ShowDice.Dice3DTableImage.Active = false;
                break;
            case 6:
                OnEnd(0);
                break;
        }
    }

    public void OnEnd(int value) => _OnEnd[value].Raise();

    public void BigEffectStop(float seconds) => Run(Wait.Seconds(seconds).Then(() => Get<StateMachine>()?.Trigger("Stop")));

    protected override void Created()
    {
        if (Mode != 1)
            return;
        // In mode 1, event 0 enables the bet buttons and starts the countdown; case 6 raises it
        // directly.
        _OnEnd[0].Add(() => PersimolManager.BetManager.BetButtonEnabled(true));
        _OnEnd[0].Add(PersimolManager.StartCD);
    }
}
