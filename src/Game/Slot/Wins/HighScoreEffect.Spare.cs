namespace SlotModule;

/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class HighScoreEffect
{
    /// <summary>The player takes the win: it leaves as soon as he has seen it in full.</summary>
    public void GetScore()
    {
        AutoSkip = true;
        Skip();
    }

    /// <summary>Straight back to the game.</summary>
    public void End() => isSkip = _isCut = true;

    public void ReadyWashScore() => _ReadyWashScore.Raise();

    public void WaitTakePic() => _WaitTakePic.Raise();

    /// <summary>What the player gets only now pours into his credit.</summary>
    public void AnimationScorePlaySub()
    {
        if (!_isOwed || !IsAddControlChip)
            return;
        _IsInScorePlayState = true;
        ShowMoney(true);
        OnAddControl.Raise(_DoubleCounter.Value, PourTime);
        _DoubleCounter.ValueToZeroWithDuration(PourTime);
    }

    public void AnimationStop()
    {
        _IsInScorePlayState = false;
        ShowMoney(false);
        OnEnd.Raise();
        Owner.Active = false;
    }
}
