/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class HighScoreEffectPlayer
{
    /// <summary>The win that is being shown stays until the player takes it.</summary>
    public void ResetAutoSkip()
    {
        if (isBigWinState)
            _HighScoreEffect.AutoSkip = false;
    }

    /// <summary>The player has seen enough of it: first of the counting, then of the whole.</summary>
    public void ClickGetScore()
    {
        if (isBigWinState)
            _HighScoreEffect.GetScore();
    }

    /// <summary>The game goes on at once.</summary>
    public void SkipTheHighScoreEffect()
    {
        if (isBigWinState)
            _HighScoreEffect.End();
    }

    /// <summary>Celebrates it as greatly as a win of this rank.</summary>
    public void SetHighEffectAnimatorGreatWin(int value)
    {
        if (isBigWinState)
            _HighScoreEffect.Cheer.Show(value);
    }

    /// <summary>Has the show go on to where its animation goes by this name.</summary>
    public void SetHighEffectAnimatorTrigger(string triggerName)
    {
        if (isBigWinState)
            _HighScoreEffect.Get<StateMachine>()!.Trigger(triggerName);
    }
}
