using SkiaSharp;

namespace SlotModule;

/// <summary>The bell beside the ring, which counts the rounds that are still to come.</summary>
public sealed class FreeGameTimesController : Component
{
    const string Spawn = "Spawn",
        Change = "Change";

    static readonly Controller Ringing = new Controller()
        .State("Idle")
        .State(Spawn, new Clip(0.7f).Move(Motions.Pop(), length: 0.4f).Move("Bell", Motions.Swing(9), 0.3f, 0.4f))
        .State(Change, new Clip(0.6f).Move("Bell", Motions.Swing(12)).Move("Count", Motions.Pulse(0.6f)))
        .On(Spawn, to: Spawn)
        .On(Change, to: Change)
        .AtEnd(Spawn, "Idle")
        .AtEnd(Change, "Idle");

    public required SceneObject _Object { get; init; }

    public required Label _Text { get; init; }

    /// <summary>No round is left, one more is to come, or the present one goes on.</summary>
    public readonly SceneEvent _OnFinish_M = new(),
        _OnFinish_S = new(),
        _GotoFreeGame = new();

    /// <summary>What the bell says.</summary>
    public int Times { get; private set; }

    public static FreeGameTimesController Build(SceneObject parent, float x, float y)
    {
        var item = parent.Child("Hits").At(x, y, 120, 130);
        item.Child("Bell").At(0, 0, 112, 112).Draw(Bell);
        var text = item.Child("Count").At(0, -52, 100, 46).Write("", Styles.Title.Sized(38));
        item.Add(new StateMachine { Controller = Ringing });
        return parent.Child("Hit counter").Add(new FreeGameTimesController { _Object = item, _Text = text });
    }

    static Sprite Bell =>
        Look.Get("KELNOVAR bell", static () =>
            new Sprite(150, 150, static canvas => canvas.Thing(75, 84, 1, 0, KELNOVARSymbols.Ink, KELNOVARSymbols.Bell))
        );

    public void TimesCheck(int time)
    {
        Times = time;
        _Object.Active = time > 0;
        _Text.Text = $"×{time}";
    }

    public void CheckTimes() => TimesCheck(KELNOVARStore.HitTimes);

    /// <summary>Where the player goes from here.</summary>
    public void CheckGoTo()
    {
        CheckTimes();
        if (GameProxy.Instance.FreeGameTotalCount < 1)
            SelectScene(0);
        else
            _GotoFreeGame.Raise();
    }

    public void SelectScene(float waitSec) => Run(Select(waitSec));

    /// <summary>A kept round begins.</summary>
    public void TimesSub()
    {
        if (Times <= 0)
            return;
        _Text.Text = $"×{--KELNOVARStore.HitTimes}";
        Times--;
        _Object.Get<StateMachine>()!.Trigger(Change);
    }

    /// <summary>The script has told of one more.</summary>
    public void TimesAdd()
    {
        CheckTimes();
        _Object.Get<StateMachine>()!.Trigger(Times == 1 ? Spawn : Change);
    }

    IEnumerator<Wait> Select(float waitSec)
    {
        if (Times > 0)
            yield return Wait.Seconds(waitSec);
        (Times > 0 ? _OnFinish_S : _OnFinish_M).Raise();
    }
}

/// <summary>Lets a round that was won within a round fly to the bell that counts it.</summary>
public sealed class KELNOVARFreeGameAddPlayer : SpinStep
{
    /// <summary>By which the script tells of it.</summary>
    public const int Hit = 3;

    public required string _WildFreeSpinEffect { get; init; }

    public required SceneObject _EffectRoot { get; init; }

    public required FreeGameTimesController FGTC { get; init; }

    /// <summary>It has arrived.</summary>
    public readonly SceneEvent _FlyStop = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Array.FindIndex(response.FeatureGameResult, static result => result.FeatureID == Hit) is >= 0 and var place
            ? Fly(response, place)
            : null;

    IEnumerator<Wait> Fly(SlotModule_SlotsResponse response, int place)
    {
        var cells = response.FeatureGameResult[place].Position;
        response.FeatureGameResult[place].PlayTimes = 0; // nothing is played for it now
        yield return Wait.For(
            Flight.Play(
                _WildFreeSpinEffect,
                Machine.SymbolAt(cells[cells.Length / 2]).Owner,
                FGTC._Object,
                _EffectRoot,
                0.8f,
                120,
                rest: 0.5f
            )
        );
        _FlyStop.Raise();
        yield return Wait.Seconds(0.7);
    }
}

/// <summary>Games that a glove adds fly to those that are left.</summary>
public sealed class FreeSpinAdd : SpinStep
{
    public required string _WildFreeSpinEffect { get; init; }

    public required SceneObject _EffectRoot { get; init; }

    public required SceneObject _EffectTarget { get; init; }

    /// <summary>For each of them.</summary>
    public float _addOneTimesDuration = 0.3f;

    /// <summary>With the time that it takes to count them.</summary>
    public readonly FloatEvent _OnAddTimesSec = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Array.Exists(response.FeatureGameResult, static result =>
            result.FeatureID == SlotModule_FeatureGameResult.FreeGame && result.PlayTimes == KELNOVARStore.WildTimes
        )
            ? Add()
            : null;

    IEnumerator<Wait> Add()
    {
        _OnAddTimesSec.Raise(_addOneTimesDuration * KELNOVARStore.WildTimes);
        yield return Wait.For(
            Flight.Play(
                _WildFreeSpinEffect,
                WildMultiShow.LastWild()!.Owner,
                _EffectTarget,
                _EffectRoot,
                0.7f,
                90,
                rest: 0.5f,
                words: $"+{KELNOVARStore.WildTimes}"
            )
        );
    }
}

/// <summary>How many times the game's wins count flies from the glove to what is won.</summary>
public sealed class WildMultiShow : SpinStep
{
    public required string _WildMulti { get; init; }

    public required SceneObject _EffectRoot { get; init; }

    public required SceneObject _EffectTarget { get; init; }

    /// <summary>The last one of the window, reel by reel.</summary>
    public static SlotModule_Symbol? LastWild() =>
        Array.FindLast(Machine.SlotModule_GetWindowSymbols(), static symbol => symbol.Rank == SlotModule_SymbolRank.WildAll);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.Has(Scheme.Score) && KELNOVARStore.WildMulti > 1 && LastWild() is { } wild
            ? Flight.Play(_WildMulti, wild.Owner, _EffectTarget, _EffectRoot, 0.55f, 70, rest: 0.45f, words: $"×{KELNOVARStore.WildMulti}")
            : null;
}
