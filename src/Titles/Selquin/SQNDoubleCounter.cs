using SlotModule;

public sealed class SQNDoubleCounter : DoubleCounter
{
    public SQNHighScoreEffectPlayer? SQNHighScoreEffectPlayer { get; set; }

    /// <summary>Counts to the beat of the drum. Where nothing counts, nothing is heard.</summary>
    public void PlaySound(double destination)
    {
        Stop();
        if (!Owner.ActiveInTree)
        {
            Play(destination);
            return;
        }

        SQNHighScoreEffectPlayer?.PlayScoreAudio(100);
        _OnStop.Add(End);
        Play(destination);

        void End(double _)
        {
            _OnStop.Remove(End);
            SQNHighScoreEffectPlayer?.Close();
        }
    }
}
