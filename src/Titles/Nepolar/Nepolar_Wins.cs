/*
 * Shows what a spin brings apart from its line pays: the prize of the crowns, the sign of the
 * multiplier and the scoop for the glass. Three step classes share one pattern: Steps returns null
 * when there is nothing to show, and otherwise a routine that yields waits until its show is over.
 * All of them consult Nepolar_SpDataParameter, so SpDataInit must have read the response before
 * they start. The crown step also hands its banner to Nepolar_CrownWinScoreSetPlayer, which gives
 * it sound and score.
 */
using Zelk.Sheets;

namespace SlotModule;

/// <summary>How a prize of the crowns is shown, by its number.</summary>
/// <param name="SpecialWinScoreTipTime">So long it is read.</param>
public readonly record struct CrownEffectData(
    int _Game_jp_type,
    string _CrownEffectName,
    AudioClip _Clip,
    string Words,
    float SpecialWinScoreTipTime
);

/// <summary>Writes what the crowns have won on the banner that is about to be seen.</summary>
public sealed class Nepolar_CrownWinScoreSetPlayer : Component
{
    /// <summary>
    /// Celebrate puts the banner here before it raises the events that announce it. While this is
    /// null, SetSound and EffectStart do nothing.
    /// </summary>
    public KindOfKindEffect? _ScoreText { get; set; }

    public void SetSound(AudioClip clip) => _ScoreText?.AudioSource.Clip = clip;

    public void EffectStart() => _ScoreText?._OnScore.Raise(Nepolar_SpDataParameter.Instance.Game_jp_win);
}

/// <summary>Lets the crowns dance, and says what they have won.</summary>
public sealed class Nepolar_CrownWinEffectPlayer : PrizeStep
{
    readonly CellEffects _symbols = new(),
        _banner = new();

    /// <summary>
    /// Searched by _Game_jp_type, where the first match counts. An entry for type 0 would go
    /// unused, since Steps starts nothing for it.
    /// </summary>
    public required CrownEffectData[] _CrownEffectData { get; init; }

    public required SceneObject CrownEffectRoot
    {
        get => _symbols.Root!;
        // Crowns and banner hang under the same root, so the getter can read it from either of the
        // two.
        init => _symbols.Root = _banner.Root = value;
    }

    public required Nepolar_CrownWinScoreSetPlayer ScoreSet { get; init; }

    public readonly SlotModule_SlotsResponseEvent _OnSymbolWinEffectStart = new();

    /// <summary>With the banner's sound, and with what it is to say.</summary>
    public readonly AudioClipEvent _OnSpecialWinEffectStart = new();

    public readonly DoubleEvent _OnSpecialWinSetScore = new();

    /// <summary>The banner has left.</summary>
    public SlotModule_SlotsResponseEvent _OnEffectStop => _OnStop;

    static Nepolar_SpDataParameter Sp => Nepolar_SpDataParameter.Instance;

    public static Effect? SpownEffect(string EffectName, SceneObject EffectRoot) =>
        Nepolar_SpDataParameter.SpownPartyTimeEffect(EffectName, EffectRoot);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) => Sp.Game_jp_type > 0 ? Celebrate(response) : null;

    IEnumerator<Wait> Celebrate(SlotModule_SlotsResponse response)
    {
        _OnSymbolWinEffectStart.Raise(response);
        // The response gives only the number of cells here; which symbol stands in a cell is asked
        // of the machine.
        for (var cell = 0; cell < response.WindowSymbolAndAttachementRanks.Length; cell++)
            if (Machine.SymbolAt(cell).Rank == SlotModule_SymbolRank.ScatterB)
                _symbols.Play(cell, static identity => identity.WinEffectName);
        // A skip ends this wait early, so EndAll is needed to take away the crowns that are still
        // dancing before the banner comes.
        yield return Wait.Until(() => _symbols.AreOver || Machine.Skip);
        _symbols.EndAll();
        // Stands before the search for a banner, so that a prize without an entry or an effect
        // still gets its Win call.
        Win(response, Sp.Game_jp_win);
        var award = Array.Find(_CrownEffectData, static award => award._Game_jp_type == Sp.Game_jp_type);
        // Find returns a default entry when no number matches, and its null name ends the step
        // here. The name is tested first, so Take is not asked for an effect without one.
        if (
            award._CrownEffectName is null
            || _banner.Take(
                award._CrownEffectName,
                CrownEffectRoot,
                Machine.SlotModule_SymbolIdentities[SlotModule_SymbolRank.ScatterB].Sprite
            )
                is not KindOfKindEffect banner
        )
            yield break;
        (banner.KeyString, banner.Score, banner.CanSkip, ScoreSet._ScoreText) = (award.Words, 0, false, banner);
        // The banner is already in ScoreSet by now, so a listener that calls SetSound or
        // EffectStart reaches this banner and not an earlier one.
        _OnSpecialWinEffectStart.Raise(award._Clip);
        _OnSpecialWinSetScore.Raise(Sp.Game_jp_win);
        _banner.Play(banner);
        yield return Pause(award.SpecialWinScoreTipTime, Moment);
        banner.ExitAnimation();
        // The step lasts until the banner has really left, not just until it was told to.
        yield return Wait.Until(() => _banner.AreOver);
    }
}

/// <summary>The sign of a multiplier, and who hears that it lights up.</summary>
public readonly record struct MultiNumIndex(int _MultiNum, StateMachine MultiAnimator, SceneEvent _OnStart);

/// <summary>Switches on the sign that says how many times a free game's wins count.</summary>
public sealed class Nepolar_WinMultiEffectPlayer : SpinStep
{
    const string Show = "Show",
        End = "End";

    const float Height = 226,
        Kept = 0.5f;

    /// <summary>The multiplier lights up over the cups, and then hangs above them until the next game.</summary>
    static readonly Controller Lighting = new Controller()
        .State("Off", new Clip(0).Move(Motions.Fade(0, 0)))
        .State(Show, new Clip(0.7f).Move(Motions.Pop(0.4f), length: 0.3f).Move(Motions.Shake(3), 0.3f, 0.3f))
        // What has won is seen when it no longer hides the cups.
        .State(
            "Rise",
            new Clip(0.3f)
                .Move(Motions.Slide(0, 0, 0, Height))
                .Move(Motions.Scale(1, Kept))
                .At(0.22f, static sign => sign.Parent!.Get<Nepolar_WinMultiEffectPlayer>()!.IsMultiEffectStopState(true))
        )
        .State(
            "Stay",
            new Clip(1, loops: true)
                .Move(Motions.Slide(0, Height, 0, Height))
                .Move(Motions.Scale(Kept, Kept))
                .Move("Sign", Motions.Pulse(0.1f))
        )
        .On(Show, to: Show)
        .AtEnd(Show, "Rise")
        .AtEnd("Rise", "Stay")
        .On(End, to: "Off");

    public required MultiNumIndex[] _MultiNumIndex { get; init; }

    /// <summary>
    /// Light waits for this flag. The Rise clip sets it at 0.22 s, which by the clip lengths is 0.7
    /// + 0.22 = 0.92 s after Show; EffectStop clears it.
    /// </summary>
    public bool IsMultiEffectStop { get; private set; }

    static int Multi => Nepolar_SpDataParameter.Instance.Multi;

    public static Nepolar_WinMultiEffectPlayer Build(SceneObject parent)
    {
        var item = parent.Child("Signs").At(0, 0, 10, 10);
        var player = new Nepolar_WinMultiEffectPlayer
        {
            _MultiNumIndex =
            [
                .. NepolarSheet.Times.Select(times =>
                {
                    // Each sign must be a direct child of the object that gets the player, because
                    // the Rise clip looks for the player on the sign's parent.
                    var sign = item.Child($"Times {times}").At(0, 0, 260, 180);
                    // The Stay clip moves this child by its name, so "Sign" has to be the same in
                    // both places.
                    sign.Child("Sign").Fill().Draw(NepolarTheme.Sign(times));
                    return new MultiNumIndex(times, sign.Add(new StateMachine { Controller = Lighting }), new());
                }),
            ],
        };
        return item.Add(player);
    }

    public void IsMultiEffectStopState(bool State) => IsMultiEffectStop = State;

    /// <summary>The next game begins.</summary>
    public void EffectStop()
    {
        // Which sign is lit is not remembered, so all of them are told to go out.
        foreach (var sign in _MultiNumIndex)
            sign.MultiAnimator.Trigger(End);
        IsMultiEffectStop = false;
    }

    /// <summary>
    /// Only the first script of a response lights a sign. A Multi that no sign carries finds a
    /// default entry, whose null animator means no step.
    /// </summary>
    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.DllIndex == 0 && Array.Find(_MultiNumIndex, static sign => sign._MultiNum == Multi) is { MultiAnimator: not null } sign
            ? Light(sign)
            : null;

    IEnumerator<Wait> Light(MultiNumIndex sign)
    {
        // The flag is not cleared here: EffectStop must have run since the last sign, or the wait
        // below ends at once.
        sign.MultiAnimator.Trigger(Show);
        sign._OnStart.Raise();
        yield return Wait.Until(() => IsMultiEffectStop);
    }
}

/// <summary>Every win is worth a scoop: it flies into the player's glass.</summary>
public sealed class Nepolar_GiveCombo : SpinStep
{
    public const string Scoop = "NepolarScoop";

    public required SceneObject From { get; init; }

    public required SceneObject Glass { get; init; }

    public required SceneObject _EffectRoot { get; init; }

    public readonly SceneEvent OnFly = new();

    /// <summary>
    /// The scoop waits for the last script of the response, yet its count is read from the first
    /// one. During a combo party none is given.
    /// </summary>
    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        !response.HasMoreScripts
        && !Nepolar_SpDataParameter.Instance.ComboParty
        && response.SCRIPT_DATA_ST[0].sp.Int("add_combo_count", 0) > 0
            ? Fly()
            : null;

    IEnumerator<Wait> Fly()
    {
        var sp = Nepolar_SpDataParameter.Instance;
        // A skip leaves out the flight and OnFly, but the scoop is still counted below.
        if (!Machine.Skip)
        {
            OnFly.Raise();
            yield return Wait.For(Flight.Play(Scoop, From, Glass, _EffectRoot, 0.45f, 90));
        }

        // Called after the flight, so the glass changes when the scoop lands. It adds one at most:
        // with 3 in the glass and a target of 5 it shows 4, and a target of 0 empties it.
        sp.ComboCountSet();
    }
}
