using Zelk.Sheets;

namespace SlotModule;

/// <summary>The player takes a card, and is perhaps offered another one for it.</summary>
public sealed class LudrevanRoundPlayer : LudrevanStep
{
    /// <summary>Until one sees what is offered.</summary>
    const double TurnTime = 0.35;

    Effect? _ludrevanEffect;

    /// <summary>Holds the card that is offered.</summary>
    public required SceneObject _ludrevan { get; init; }

    /// <summary>The card as long as it lies face down.</summary>
    public required SceneObject _ludrevanCards { get; init; }

    /// <summary>By the card's number.</summary>
    public required string[] _effectNames { get; init; }

    /// <summary>The player may take a card; and he may choose between two.</summary>
    public readonly LudrevanDataEvent _OnWaitCard = new(),
        _OnWaitSelect = new();

    /// <summary>With the card that is offered.</summary>
    public readonly TransformEvent _OnLudrevan = new();

    public readonly SceneEvent _noSelect = new();

    /// <summary>
    /// With his card's number; and with its place on the table, where he is offered another one and where not.
    /// </summary>
    public readonly IntEvent _OnPlayerResult = new(),
        _OnSelectGold = new(),
        _OnSelectNormal = new();

    /// <summary>The card that he has taken.</summary>
    public int SelectIndex { get; set; }

    /// <summary>The offer is taken back at once.</summary>
    public void DespawnLudrevanEffect()
    {
        if (_ludrevanEffect is null)
            return;
        _ludrevanEffect.Despawn();
        _ludrevanEffect = null;
        _ludrevan.Active = false;
    }

    /// <summary>A card, and another one that is offered for it, without the server.</summary>
    public void Test() =>
        Play(
            new()
            {
                Result = LudrevanSheet.Hidden,
                Times = GameProxy.Instance.BonusGameCurrentCount,
                OneRound = new()
                {
                    GoldenChanceFlag = 1,
                    GoldenResult = 2,
                    PlayerResult = 1,
                },
            }
        );

    /// <summary>The conjuror takes it back with a bow.</summary>
    public void LudrevanBack()
    {
        if (_ludrevanEffect is not null)
            Run(Back());
    }

    protected override IEnumerator<Wait>? Steps(LudrevanData data) => data.IsRound ? Draw(data) : null;

    IEnumerator<Wait> Draw(LudrevanData data)
    {
        yield return Ask(_OnWaitCard, data);
        _OnPlayerResult.Raise(data.OneRound.PlayerResult);
        if (data.OneRound.GoldenChanceFlag != 1)
        {
            _noSelect.Raise();
            _OnSelectNormal.Raise(SelectIndex);
            yield return Wait.Frame;
            yield break;
        }

        _OnLudrevan.Raise(_ludrevanCards);
        _OnSelectGold.Raise(SelectIndex);
        _ludrevan.Active = _ludrevanCards.Active = true;
        yield return Wait.For(Motions.Slide(0, -330, 0, 0, Eases.Back).Over(_ludrevan, 0.6));
        _ludrevanCards.Active = false;
        _ludrevanEffect = EffectPool.Instance.GetEffect(
            _effectNames[Math.Clamp(data.OneRound.GoldenResult, 0, _effectNames.Length - 1)],
            _ludrevanCards,
            _ludrevan
        );
        _ludrevanEffect.Play();
        yield return Wait.Seconds(TurnTime);
        yield return Ask(_OnWaitSelect, data);
    }

    IEnumerator<Wait> Back()
    {
        yield return Wait.For(Motions.Slide(0, 0, 0, -330).Over(_ludrevan, 0.4));
        DespawnLudrevanEffect();
    }
}

/// <summary>The card that the player has kept or taken is turned over.</summary>
public sealed class LudrevanSwapPlayer : LudrevanStep
{
    Effect? _cardEffect;

    public required SceneObject _effectRoot { get; init; }

    /// <summary>The cards on the table.</summary>
    public required SceneObject[] _cards { get; init; }

    public required string[] _effectNames { get; init; }

    /// <summary>After the board has its card; while the drum rolls; and before the conjuror says what it is.</summary>
    public float _showWait = 1,
        _prepareSoundTime = 3,
        _resultSoundWait = 0.5f;

    /// <summary>So long the player sees what he has given away.</summary>
    public float _givenTime = 1.1f;

    public readonly SceneEvent _OnShow = new(),
        _OnGolden = new(),
        _OnPrepareSound = new(),
        _OnEffectPlay = new();

    /// <summary>The card is to go to the board: the one that was offered, or his own.</summary>
    public readonly LudrevanDataEvent _OnWaitGoldenMove = new(),
        _OnWaitNormalMove = new();

    public readonly LudrevanDataEvent _OnCardShowing = new(),
        _OnCardShowed = new();

    public readonly IntEvent _OnFinalResult = new();

    /// <summary>The player has kept his own card: with its number, and with the card itself.</summary>
    public readonly IntEvent _OnPlayerResult = new();

    public readonly TransformEvent _OnPlayerCardTransform = new();

    /// <summary>The player has taken the other card.</summary>
    public bool Change { get; set; }

    public int SelectIndex { get; set; }

    public int PlayerResult { get; set; }

    public void DespawnCard()
    {
        _cardEffect?.Despawn();
        _cardEffect = null;
    }

    /// <summary>Hides the cards that have been taken before.</summary>
    public void InitializeCards(int[] results)
    {
        foreach (var (place, taken) in results.Index())
            if (taken == 1)
                _cards[place].Active = false;
    }

    protected override IEnumerator<Wait>? Steps(LudrevanData data) => data.IsRound ? null : Turn(data);

    IEnumerator<Wait> Turn(LudrevanData data)
    {
        _OnFinalResult.Raise(data.Result);
        if (Change)
        {
            yield return Ask(_OnWaitGoldenMove, data);
            _OnShow.Raise();
            _OnGolden.Raise();
            yield return Wait.Seconds(_showWait);
            // What he has given away lies there for a moment.
            Reveal();
            yield return Wait.Seconds(_givenTime);
            DespawnCard();
            yield break;
        }

        _OnPlayerResult.Raise(data.Result);
        _OnPlayerCardTransform.Raise(_cards[SelectIndex]);
        _OnPrepareSound.Raise();
        yield return Wait.For(Motions.Shake(3, _prepareSoundTime * 7).Over(_cards[SelectIndex], _prepareSoundTime));
        Reveal();
        _OnCardShowing.Raise(data);
        yield return Wait.Seconds(_resultSoundWait);
        _OnCardShowed.Raise(data);
        yield return Wait.Seconds(0.6);
        // The key finds its way by itself.
        if (data.Result == LudrevanSheet.KeyCard)
            DespawnCard();
        else
            yield return Ask(_OnWaitNormalMove, data);
        _OnShow.Raise();
        yield return Wait.Seconds(_showWait);
    }

    /// <summary>Turns his card over.</summary>
    void Reveal()
    {
        _cards[SelectIndex].Active = false;
        _cardEffect = EffectPool.Instance.GetEffect(
            _effectNames[Math.Clamp(PlayerResult, 0, _effectNames.Length - 1)],
            _cards[SelectIndex],
            _effectRoot
        );
        _cardEffect.Play();
        _OnEffectPlay.Raise();
    }
}

/// <summary>Holds the game until somebody lets it go on, who hears by <see cref="LudrevanStep._OnPlay"/> that it does.</summary>
public sealed class LudrevanWait : LudrevanStep
{
    protected override IEnumerator<Wait> Steps(LudrevanData data)
    {
        _wait.Close(waits: true);
        return Held();
    }

    IEnumerator<Wait> Held()
    {
        yield return _wait.Passed;
    }
}

/// <summary>Says how many steps are left.</summary>
public sealed class LudrevanScorePlayer : LudrevanStep
{
    public float _delay = 0.5f;

    protected override IEnumerator<Wait> Steps(LudrevanData data)
    {
        GameProxy.Instance.BonusGameCurrentCount = data.Times;
        yield return Wait.Seconds(_delay);
    }
}
