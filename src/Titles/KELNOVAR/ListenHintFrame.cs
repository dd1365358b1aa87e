/// <summary>A lamp that goes out softly.</summary>
public sealed class ListenHintFrame : Component
{
    public const string Stop = "Stop";

    public void StopEffect()
    {
        if (Owner.ActiveInTree)
            Get<StateMachine>()!.Trigger(Stop);
    }

    public void Out() => Owner.Active = false;
}
