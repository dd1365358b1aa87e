using SlotModule;

/// <summary>Raises one of its events by how many bets a win is worth: the last one that the win reaches.</summary>
public sealed class ScoreTimesPlayer : Component
{
    public readonly record struct ScoreTimesAndEvent(double ScoreTimes, SceneEvent ScoreTimesEvent);

    /// <summary>From the smallest to the largest.</summary>
    public ScoreTimesAndEvent[] scoreTimesAndEvents = [];

    public void Play(double score)
    {
        if (GameProxy.Instance.ShownResponse is not { Bet: > 0 and var bet })
            return;
        var reached = Array.FindLastIndex(scoreTimesAndEvents, level => score >= level.ScoreTimes * bet);
        if (reached >= 0)
            scoreTimesAndEvents[reached].ScoreTimesEvent.Raise();
    }
}
