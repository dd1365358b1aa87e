namespace SlotModule;

/// <summary>What follows as a small reel goes from one state into the next. It keeps nothing.</summary>
public class SmallReelState
{
    /// <summary>A small reel sets out, turns freely, and lets its result come to rest; or it slides by one cell.</summary>
    public const string StartSpin = "ReelStartSpin",
        KeepSpin = "ReelKeepSpin",
        StopSpin = "ReelStopSpin",
        Down = "ReelDown",
        Up = "ReelUp";

    public virtual void Enter(SmallReel reel, string state)
    {
        switch (state)
        {
            case StartSpin:
                reel._InternalOnSpinStart();
                break;
            case KeepSpin:
                reel._InternalOnLoopStart();
                break;
        }
    }

    /// <summary>The reel turns freely, and another cell has passed.</summary>
    public virtual void Update(SmallReel reel) => reel.TurnSymbol();

    public virtual void Exit(SmallReel reel, string state)
    {
        switch (state)
        {
            case KeepSpin:
                reel._InternalOnLoopStop();
                break;
            case StopSpin:
                reel._OnSpinStopResult();
                reel._InteranlOnSpinStop();
                break;
            case Down or Up:
                reel.ReelMove(up: state == Up);
                break;
        }
    }
}
