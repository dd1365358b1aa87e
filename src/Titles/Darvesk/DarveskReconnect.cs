using SlotModule;

/// <summary>Tells when the reels are about to turn again within a spin.</summary>
public sealed class DarveskSetMiniFgScore : SpinStep
{
    public readonly SlotModule_SlotsResponseEvent OnPlay = new();

    /// <inheritdoc cref="ShowStep._OnPass"/>
    public SlotModule_SlotsResponseEvent OnPass => _OnPass;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (DarveskRowController.Instance._IsMiniFgType)
            OnPlay.Raise(response);
        return null;
    }
}

/// <summary>Brings the shelves of interrupted free games back, once the player has read what he is told.</summary>
public sealed class DarveskReconnect : Component
{
    /// <summary>With how many were open before the last game, and after it.</summary>
    public readonly IntIntEvent RowState = new();

    /// <summary>With all that the spin has won so far.</summary>
    public readonly IntEvent TotalScore = new();

    public void ReconnectData(Dictionary<string, object?> data)
    {
        if (data.Map("symbolRecord").Map("external") is { } shelves)
            Run(Tell(shelves.Int("curState"), shelves.Int("nextState"), (int)Math.Round(data.Number("allTotalWin", 0))));
    }

    IEnumerator<Wait> Tell(int now, int next, int total)
    {
        yield return Wait.Until(static () => ReconnectProxy.Instance.ReconnectAlertFinish);
        RowState.Raise(now, next);
        TotalScore.Raise(total);
    }
}
