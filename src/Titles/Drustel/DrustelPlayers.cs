using SlotModule;

/// <summary>A padlock or a safe: it asks for its round, and opens in its own way.</summary>
public sealed class Drustel_BonusItem : Component
{
    /// <summary>Steps of its machine: sprung open, rusty, and open since an earlier evening.</summary>
    public const string Open = "Open",
        Rusty = "Rusty",
        Out = "out",
        Selected = "Selected_x";

    bool _EffectStop;

    /// <summary>The item's place on the board.</summary>
    public int _selectItemIndex { get; init; } = -1;

    public required Label Words { get; init; }

    public required AudioSource Source { get; init; }

    /// <summary>How a lock opens, and how a rusty one breaks the key; and what is heard of it.</summary>
    public string[] _AnimatorTrigger { get; init; } = [];

    public AudioClip[] _Audio { get; init; } = [];

    /// <summary>How it shows what it would have held, by the number that the server gives it.</summary>
    public required string[] PrizeTriggers { get; init; }

    /// <summary>The item's animations say when they have ended; otherwise nobody waits for them.</summary>
    public bool HasEffect { get; init; }

    /// <summary>The player wants this one.</summary>
    public readonly IntEvent _NextRoundResult = new();

    public readonly SceneEvent _OnStop = new();

    StateMachine Animator => field ??= Get<StateMachine>()!;

    static ChooseResult Round => GameProxy.Instance.SlotModule_BonusGameResponse!.BonusChooseData;

    public void SelectObj() => _NextRoundResult.Raise(_selectItemIndex);

    public void SelecePrize() => _NextRoundResult.Raise(_selectItemIndex);

    /// <summary>The item's animation has ended.</summary>
    public void EffectStop() => _EffectStop = true;

    /// <summary>A padlock: it springs open, or breaks the key.</summary>
    public void PlaySelect()
    {
        var outcome = Round.Exit < 1 ? 0 : 1;
        if (outcome == 0)
            Words.Text = Round.Win.ToString("N0");
        Source.PlayOnce(_Audio[outcome]);
        Play(_AnimatorTrigger[outcome]);
    }

    /// <summary>A safe: it shows how many times all padlocks count.</summary>
    public void PlaySelectPrize() => Play($"{Selected}{Round.Multi}");

    public void PlayNotSelectTrigger(int TriggerIndex) => Animator.Trigger(PrizeTriggers[TriggerIndex]);

    public void PlayOut() => Animator.Trigger(Out);

    void Play(string trigger)
    {
        _EffectStop = !HasEffect;
        Animator.Trigger(trigger);
        Run(End());
    }

    IEnumerator<Wait> End()
    {
        yield return Wait.NextUntil(() => _EffectStop);
        _OnStop.Raise();
    }
}

/// <summary>What the head of the game shows: the bet, all that was won, and the keys that are left.</summary>
public sealed class Drustel_BonusItemInit : Component
{
    /// <summary>Before a key is taken.</summary>
    public required float _DelayTime;

    public required Image[] keySprite { get; init; }

    public readonly DoubleEvent _OnTotalWin = new(),
        _OnBet = new();

    /// <summary>Rounds that have had their key.</summary>
    public int CurrentStage { get; set; }

    public void Play(SlotModule_BonusResponse response)
    {
        var (keys, isOneTaken) = (GameProxy.Instance.BonusGameTotalCount - CurrentStage, !keySprite[0].Owner.Active);
        foreach (var (place, key) in keySprite.Index())
            key.Owner.Active = place < keys;
        // The others move up to the hook that it has left.
        for (var place = 0; isOneTaken && place < Math.Min(keys, keySprite.Length - 1); place++)
        {
            var (key, way) = (keySprite[place].Owner, keySprite[place + 1].Owner.AnchoredPosition);
            Run(Motions.Slide(way.X - key.AnchoredPosition.X, way.Y - key.AnchoredPosition.Y).Over(key, 0.2));
        }

        _OnBet.Raise(response.Bet);
        var spin = GameProxy.Instance.SlotModule_Response;
        _OnTotalWin.Raise(
            Math.Truncate(spin?.CurrentScore ?? 0) + Math.Truncate(spin?.TotalScore ?? 0) + Math.Truncate(response.TotalScore)
        );
    }

    /// <summary>Nothing has been won yet.</summary>
    public static void ClearBonusGameReponse()
    {
        if (GameProxy.Instance.SlotModule_BonusGameResponse is { } bonus)
            (bonus.BonusChooseData, bonus.TotalScore) = (bonus.BonusChooseData with { TotalWin = 0 }, 0);
    }

    /// <summary>A key is taken from its hook.</summary>
    public void HideKey() => Run(Take());

    IEnumerator<Wait> Take()
    {
        yield return Wait.Seconds(_DelayTime);
        if (Array.Find(keySprite, static key => key.Owner.Active) is not { } key)
            yield break;
        yield return Wait.For(Motions.Slide(0, 0, 0, 34).Over(key.Owner, 0.15));
        key.Owner.Active = false;
    }
}

/// <summary>The strongbox opens over the machine, and the keys that were won lie in it.</summary>
public sealed class Drustel_BonusKey : Component
{
    const double Opening = 1.83,
        Seen = 0.6;

    public required Image[] keySprite { get; init; }

    public required AudioSource Source { get; init; }

    public required AudioClip Clip { get; init; }

    public readonly SceneEvent _OnStop = new();

    public void showKey() => Run(Show());

    public void PlayAudio() => Source.PlayOnce(Clip);

    IEnumerator<Wait> Show()
    {
        var response = GameProxy.Instance.SlotModule_Response!;
        var keys = response.FeatureGameResult[response.FeatureGameResultIndex].PlayTimes;
        yield return Wait.RealSeconds(Opening);
        foreach (var key in keySprite.Take(keys))
        {
            PlayAudio();
            key.Owner.Active = true;
            Run(Motions.Pop().Over(key.Owner, 0.35));
            yield return Wait.RealSeconds(0.12);
        }

        yield return Wait.RealSeconds(Seen);
        // The first padlock has its key already.
        keySprite[0].Owner.Active = false;
        yield return Wait.Frame;
        _OnStop.Raise();
    }
}

/// <summary>Leads from one board to the next.</summary>
public sealed class Drustel_ChangeSceneEffect : ChangeSceneEffect
{
    public int NextSceneId { get; set; }

    /// <summary>What the next scene is to count with the spin, beside what the server tells.</summary>
    public int _CurrentTotalWin { get; private set; }

    public void AddScore(int score) => _CurrentTotalWin += score;

    public void Play()
    {
        GameProxy.Instance.SlotModule_Response?.CurrentScore += _CurrentTotalWin;
        Play(NextSceneId);
    }
}

public sealed class Drustel_PlayEffectAudio : PlayEffectAudio;

public sealed class Drustel_SpinAudioPlayer : SpinAudioPlayer;
