/// <summary>Tells whatever stands on an animated object how far its show has come, by the names of the states.</summary>
public sealed class HighScoreState : StateBehaviour
{
    /// <summary>The banner's last state.</summary>
    public const string BannerLeaves = "AllOfAKind_Show_Exit";

    public override void Enter(StateMachine machine, StateInfo state) =>
        Tell(
            machine,
            state.Name switch
            {
                "HighScore_Show_Exit" => "AnimationScorePlaySub",
                "HighScore_Show_Idle" or "HighScore_Show_SkipIdle" => "ReadyWashScore",
                "WaitTakePic" => "WaitTakePic",
                "FreeGame_Exit" or "BonusGame_Exit" => "LoadViceGame",
                _ => "",
            }
        );

    public override void Exit(StateMachine machine, StateInfo state) =>
        Tell(
            machine,
            state.Name switch
            {
                BannerLeaves or "HighScore_Show_Exit" => "AnimationStop",
                "FreeGameCount01" or "BonusGameCount01" => "LoadMainGame",
                _ => "",
            }
        );

    static void Tell(StateMachine machine, string what)
    {
        if (what.Length > 0)
            machine.Owner.Send(what);
    }
}
