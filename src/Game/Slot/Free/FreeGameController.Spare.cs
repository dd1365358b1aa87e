namespace SlotModule;

/// <summary>What no scene uses today, ready for new ones.</summary>
public partial class FreeGameController
{
    /// <summary>New games have been counted, and none is played yet.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnOnlyAddPlayTimes = new();

    /// <summary>For developers: ten games that no spin has brought. A server knows nothing of them.</summary>
    public void FreeSpin10() => PlaySample(10);

    /// <summary>Only counts the games that the main game's spin has brought.</summary>
    public void CheckPlayTimesInitialize()
    {
        var response = Game.SlotModule_Response ?? new();
        _OnInit.Raise(response);
        OnlyCheckPlayTimes(response);
    }

    public void OnlyCheckPlayTimes(SlotModule_SlotsResponse response) => _step.Replace(Count(response));

    /// <summary>Spins once more within a game.</summary>
    public void CallReSpin(SlotModule_SlotsResponse response) => _OnSpin.Raise(response);

    public void StopAverageTime() => _isAverageStop = true;

    public void StopCoro() => _step.Stop();

    /// <summary>Plays so many free games as if the main game's spin had brought them, and no others. What else it has brought comes after them.</summary>
    protected void PlaySample(int games)
    {
        var spin = Game.SlotModule_Response ??= new();
        var later = spin
            .FeatureGameResult.Skip(spin.FeatureGameResultIndex + 1)
            .Where(static result => result.FeatureID != SlotModule_FeatureGameResult.FreeGame);
        spin.FeatureGameResult =
        [
            new()
            {
                FeatureID = SlotModule_FeatureGameResult.FreeGame,
                PlayTimes = games,
                Position = [],
                LineSymbolRanks = [],
                Sp = [],
            },
            .. later,
        ];
        spin.FeatureGameResultIndex = 0;
        Initialize();
    }

    /// <summary>How many free games an older machine's spin has brought. It forgets them with that.</summary>
    public static int GetFreeGameTimes(SlotsResponse response) => response.TakeGames(SlotModule_FeatureGameResult.FreeGame);
}
