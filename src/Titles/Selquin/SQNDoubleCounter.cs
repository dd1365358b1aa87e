/*
 * Adds sound to a counter: PlaySound sets a flag that Count reads as it begins, and the stop event
 * clears it and closes the player.
 */
using SlotModule;

public sealed class SQNDoubleCounter : DoubleCounter
{
    public SQNHighScoreEffectPlayer? SQNHighScoreEffectPlayer { get; set; }

    bool _isHeard;

    /// <summary>Counts to the beat of the drum. Where nothing counts, nothing is heard.</summary>
    public void PlaySound(double destination)
    {
        // Comes before End is added, so nothing this raises can reach the new handler.
        Stop();
        if (!Owner.ActiveInTree)
        {
            Play(destination);
            return;
        }

        _isHeard = true;
        _OnStop.Add(End);
        Play(destination);

        void End(double _)
        {
            // Takes itself off, or handlers would pile up with each count.
            _OnStop.Remove(End);
            _isHeard = false;
            SQNHighScoreEffectPlayer?.Close();
        }
    }

    protected override IEnumerator<Wait> Count(double destination)
    {
        if (_isHeard)
            SQNHighScoreEffectPlayer?.PlayScoreAudio(100);
        return base.Count(destination);
    }
}
