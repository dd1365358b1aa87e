/*
 * Closes a revealed round in routines that share the inherited Show slot, so a new one replaces
 * the one that runs. Play, PlayJP and PlayCelebrate start the same sequence: lost chips go, then
 * the jackpot and the big win are celebrated if the manager's flags ask for them, and _OnSingle is
 * raised. PlayFinal shows the closing tip, ends the dealer's wait and raises _OnNext.
 */
using BetGameModule;

/// <summary>Ends a round that has been revealed without a timeline.</summary>
public sealed class ShowResult : ShowStep
{
    const double Begin = 1,
        Won = 3,
        Hold = 0.5;

    /// <summary>Lost chips go.</summary>
    public readonly SceneEvent RecyclingLose = new();

    /// <summary>With the number of a tip.</summary>
    public readonly IntEvent _OnTips3Play = new();

    /// <summary>The result has been shown; and all is over.</summary>
    public readonly SceneEvent _OnSingle = new(),
        _OnNext = new();

    public required PersimolManager PersimolManager { get; init; }

    public required SceneObject EffectRoot { get; init; }

    public string BigEffectJackpotName { get; init; } = "";

    public string BigEffectJackpotWinName { get; init; } = "";

    public string BigEffectBigWinName { get; init; } = "";

    /// <summary>The jackpot has been announced.</summary>
    public bool JPShow { get; set; }

    public void Play() => Show.Replace(_Play());

    public void PlayJP() => Play();

    public void PlayCelebrate() => Play();

    public void PlayFinal() => Show.Replace(_Final());

    IEnumerator<Wait> _Play()
    {
        var stakes = PersimolManager.BetManager.PlayerBet[0].BetInformation;
        // A winning place counts only with a stake on it: wins on places 4 and 7 with chips on 2
        // alone give false, and the longer pause is left out.
        var hasWon = PersimolManager.WinPosition.Exists(place => stakes[place].BetValue >= 1);
        yield return Wait.Seconds(Begin);
        RecyclingLose.Raise();
        if (hasWon)
            yield return Wait.Seconds(Won);
        if (PersimolManager.BackDoorJPGameCheck)
        {
            // Cleared before the effect, so an announcement made while it plays still satisfies
            // the wait below.
            JPShow = false;
            yield return Wait.For(EffectSteps.Play(BigEffectJackpotName, EffectRoot, "JackPot"));
            yield return Reach(() => JPShow);
            yield return Wait.For(EffectSteps.Play(BigEffectJackpotWinName, EffectRoot));
        }

        yield return Wait.Seconds(Hold);
        if (PersimolManager.BackDoorBigWinCheck)
            yield return Wait.For(EffectSteps.Play(BigEffectBigWinName, EffectRoot, "BigWin"));
        _OnSingle.Raise();
    }

    IEnumerator<Wait> _Final()
    {
        _OnTips3Play.Raise(2);
        yield return Reach(() => PersimolManager.TipsController.EffectStop);
        PersimolManager.ManControl.ResultWaitEnd();
        // Another tip may have come up meanwhile.
        yield return Reach(() => PersimolManager.TipsController.EffectStop);
        _OnNext.Raise();
    }
}
