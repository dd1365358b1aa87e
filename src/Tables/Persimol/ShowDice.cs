/*
 * Reveals a drawn round step by step: it picks the dice by the multiplier, uncovers one throw or
 * loops over several, lets the dealer react, shows the result pages and raises _OnNext. Play
 * starts this in the Show slot. Steps that run elsewhere report back through OpenEnd, FaFaFaCheck
 * and ResultTableCheck, each cleared before its step starts and awaited after. The list of past
 * throws is loaded and extended here too. Faces count from 0 in this class, while the list and the
 * laying of the dice take pips from 1.
 */
using BetGameModule;

/// <summary>Where the dice may lie when they are revealed without a timeline.</summary>
public sealed record DiceInformation2 : PersimolDiceRandom.DiceInformation;

/// <summary>
/// Reveals a round by itself, step by step, without a timeline: for rounds that a developer draws on this machine.
/// </summary>
public sealed class ShowDice : ShowStep
{
    /// <summary>
    /// Seconds: Hold before plain dice of a single throw are uncovered, Look after each uncovered
    /// throw, End after the last of several.
    /// </summary>
    const double Hold = 0.5,
        Look = 3,
        End = 1;

    /// <summary>With what the player has won, with the lights of the board, and with what a throw of several has hit.</summary>
    public readonly DoubleEvent _OpenWin = new();

    public readonly IntArrEvent _OpenAward = new(),
        _OpenFaFaFaAward = new();
    public readonly SceneEvent __FaFaFaAwardStop = new(),
        _OnNext = new();

    public required PersimolManager PersimolManager { get; init; }

    /// <summary>Plain, red and golden dice.</summary>
    public required SceneObject[] DiceGroup { get; init; }

    /// <summary>All there are, set by set.</summary>
    public SceneObject[] Dice3DAll => [.. DiceGroup.SelectMany(static set => set.Children)];

    /// <summary>Those of this round.</summary>
    public SceneObject[] Dice3D { get; private set; } = [];

    /// <summary>Opens the view of the dice; its machine tells the relay when that is done.</summary>
    public required SceneObject Dice3DShowImage { get; init; }

    public required SceneObject Dice3DTableImage { get; init; }

    public required DiceInformation2 DiceRandomValue2 { get; init; }

    public required SceneObject EffectRoot { get; init; }

    public string WQEffectName { get; init; } = "";

    public string FaEffectName { get; init; } = "";

    public required ThrowList List { get; init; }

    public required ResultPages Pages { get; init; }

    public required double ResultWaitTime { get; init; }

    /// <summary>Set by those for whom the show waits.</summary>
    public bool OpenEnd { get; set; }

    public bool FaFaFaCheck { get; set; }

    public bool ResultTableCheck { get; set; }

    /// <summary>The throws that were loaded, the newest first: three dice and their colour.</summary>
    public int[][] DiceAllResult { get; private set; } = [];

    /// <summary>So many rows are seen, whatever is thrown after that.</summary>
    public int HistoryCount => DiceAllResult.Length;

    /// <summary>
    /// Read anew at each use, so a running show sees whatever round the manager holds at that
    /// moment.
    /// </summary>
    PersimolData Round => PersimolManager.Round;

    ManControl Man => PersimolManager.ManControl;

    /// <summary>
    /// Without data of the own player this is seat 0; a number out of range is clamped, so that it
    /// can index the arrays of wins.
    /// </summary>
    static int OwnSeat => Math.Clamp(BetGameSelfProxy.Instance.GetSelfPlayerData()?.Number ?? 0, 0, PersimolData.Seats - 1);

    public void Play() => Show.Replace(_Play());

    public void FaFaFa() => Run(_FaFaFa());

    /// <summary>Each step brings its own effects and waits for them.</summary>
    public void SpawnEffect() { }

    public void ResultShow() => Run(_ResultShow());

    /// <param name="faces">Pips, counted from 0.</param>
    public void DiceTransformRandomSet(SceneObject[] dice, int[] faces) =>
        PersimolDiceRandom.Lay(dice, [.. faces.Select(static face => face + 1)], DiceRandomValue2);

    public void CurrentSet(int[] faces) => List.ShowCurrent(PipsOf(faces), Round.Multi);

    public void HistorySet(int[] faces)
    {
        // Push moves the active state of the rows up together with their dice, so the visible rows
        // must be set again afterwards.
        List.Push(PipsOf(faces), Round.Multi);
        HistoryEnable();
    }

    /// <param name="entry">Three faces and the colour of the dice.</param>
    public void HistorySet2(int[] entry)
    {
        // The colour in entry[3] goes on unchanged; only the three faces are turned into pips.
        List.Push(PipsOf(entry[..3]), entry[3]);
        HistoryEnable();
    }

    public void HistoryEnable()
    {
        // Counts from the foot: with ten rows and a HistoryCount of 4, the last four rows are seen
        // and the six above are hidden.
        for (var i = 0; i < List.Rows.Length; i++)
            List.Rows[^(i + 1)].Owner.Active = i < HistoryCount;
    }

    public void FaFaFaRecordSet(int slot, int[] faces) => List.ShowSlot(slot, PipsOf(faces), Round.Multi);

    public void FaFaFaRecordClear() => List.ClearSlots();

    /// <summary>Loads the last throws at the table, the oldest first.</summary>
    public void GetPersimolTenHistory(Dictionary<string, object?>? history)
    {
        // Without a history the rows and the count stay as they are.
        if (history is null)
            return;
        // No more throws are kept than there are rows. This is set before the loop because
        // HistorySet2 already reads HistoryCount. The loop runs backwards through the list, so the
        // newest throw is pushed last and ends at the foot. Loaded throws hold pips, so 1 is taken
        // off here and added again in HistorySet2: a 5 goes in as 4 and is shown as 5.
        DiceAllResult = [.. PersimolHistory.ThrowsOf(history).Take(List.Rows.Length)];
        foreach (var dice in DiceAllResult.Reverse())
            HistorySet2([dice[0] - 1, dice[1] - 1, dice[2] - 1, dice[3]]);
        HistoryEnable();
    }

    static int[] PipsOf(int[] faces) => [.. faces.Select(static face => face + 1)];

    int[] FacesOf(int index) => [.. Round.FacesOf(index).Select(static pips => pips - 1)];

    /// <summary>
    /// Looks at the first machine in WQMan alone; being in one of the named states is enough.
    /// </summary>
    Wait For(params string[] states) => Reach(() => states.Contains(Man.WQMan[0].State().Name));

    IEnumerator<Wait> _Play()
    {
        foreach (var group in DiceGroup)
            group.Active = false;
        // Multi 1 picks set 0 and multi 3 picks set 2, if there are that many; other values are
        // clamped to the nearest set.
        var set = Math.Clamp(Round.Multi, 1, DiceGroup.Length) - 1;
        DiceGroup[set].Active = true;
        // Cuts the set out of the flat list, which holds only if each set before it has exactly
        // PersimolData.Dice children.
        Dice3D = [.. Dice3DAll.Skip(set * PersimolData.Dice).Take(PersimolData.Dice)];
        if (Round.Multi > 1)
            yield return Wait.For(EffectSteps.Play(WQEffectName, EffectRoot));
        if (Round.ResultCount > 1)
        {
            // Cleared before the loop starts, or a true left from the last round would end the
            // wait at once.
            FaFaFaCheck = false;
            FaFaFa();
            yield return Wait.Until(() => FaFaFaCheck);
            __FaFaFaAwardStop.Raise();
        }
        else if (Round.ResultCount == 1)
            yield return Wait.For(One());

        var mood = World.Chance.Range(0, 2);
        Man.ResultShow(mood);
        yield return For("WQMan1Win1", "WQMan1Win2", "WQMan1Lose1", "WQMan1Lose2");
        // The view of the dice stays open until the dealer has begun to react, and is closed
        // before the pages come.
        Dice3DShowImage.Active = false;
        yield return For("WQMan1ResultWaitStart");
        ResultTableCheck = false;
        ResultShow();
        yield return Wait.Until(() => ResultTableCheck);
        Pages.Close();
        FaFaFaRecordClear();
        List.CurrentRecord.Owner.Active = false;
        _OnNext.Raise();
    }

    IEnumerator<Wait> One()
    {
        // Coloured dice wait for the dealer to get from the shine to the disclosing; plain dice
        // are disclosed at once and get a short hold further down instead.
        if (Round.Multi > 1)
        {
            Man.Shine(Round.Multi);
            yield return For("WQMan1Disclose");
        }
        else
            Man.Disclose();

        var faces = FacesOf(0);
        DiceTransformRandomSet(Dice3D, faces);
        if (Round.Multi == 1)
            yield return Wait.Seconds(Hold);
        Dice3DTableImage.Active = true;
        if (Round.Multi == 1)
            Man.Disposable();
        yield return Wait.For(Uncover(Round.Multi == 1 ? "Open" : "OpenWQ"));
        Man.Open();
        _OpenWin.Raise(Round.PlayerTotalWin[OwnSeat]);
        _OpenAward.Raise(PersimolManager.PersimolAward.UIAwardState);
        CurrentSet(faces);
        HistorySet(faces);
        yield return Wait.Seconds(Look);
    }

    IEnumerator<Wait> _FaFaFa()
    {
        for (var i = 0; i < Round.ResultCount; i++)
        {
            // Raised before the first throw as well, so listeners get it even when no award has
            // been lit; _Play raises it once more after the last.
            __FaFaFaAwardStop.Raise();
            if (i == 0)
            {
                if (Round.Multi > 1)
                    Man.Shine(Round.Multi);
                else
                    Man.Disclose();
            }
            else if (Round.Multi == 1)
                Man.Disposable();

            // Just the first throw of plain dice goes on without waiting for this state.
            if (i > 0 || Round.Multi > 1)
                yield return For("WQMan1Disclose");
            if (i == 0)
                yield return Wait.For(EffectSteps.Play(FaEffectName, EffectRoot));
            // For the first plain throw this comes after the opening effect; for later ones it was
            // called above, before the wait.
            if (i == 0 && Round.Multi == 1)
                Man.Disposable();
            var faces = FacesOf(i);
            DiceTransformRandomSet(Dice3D, faces);
            yield return Wait.For(Uncover(Round.Multi == 1 ? "OpenFa" : "OpenWQFa"));
            Dice3DTableImage.Active = true;
            FaFaFaRecordSet(i, faces);
            CurrentSet(faces);
            HistorySet(faces);
            // The win stored for throw i, where One gives the total of the round.
            _OpenWin.Raise(Round.PlayerFaFaFaWin[OwnSeat, i]);
            // Copies row i of the flags into an array with one entry for each place.
            _OpenFaFaFaAward.Raise([.. Enumerable.Range(0, PersimolData.Places).Select(place => Round.FaFaFaHitFlag[i, place])]);
            yield return Wait.Seconds(Look);
            Dice3DShowImage.Active = List.CurrentRecord.Owner.Active = false;
            // The last throw is not followed by a shake: three throws have two shakes, after the
            // first and the second.
            if (i == Round.ResultCount - 1)
                break;
            Man.FaFaFaShake();
            if (Round.Multi <= 1)
                continue;
            // Coloured dice go through the shine again before the shock; the next turn of the loop
            // then waits for the disclosing.
            Man.WQFaFaFa();
            yield return For("WQMan1Shine");
            Man.Shock();
        }

        yield return Wait.Seconds(End);
        FaFaFaCheck = true;
    }

    IEnumerator<Wait> Uncover(string trigger)
    {
        Dice3DShowImage.Active = true;
        // Cleared before the trigger, because case 4 of UniversalSupport.CaseSet sets it during
        // the opening; clearing it later could lose that signal and leave the wait without an end.
        OpenEnd = false;
        // The view must carry a StateMachine; without one this throws.
        Dice3DShowImage.Get<StateMachine>()!.Trigger(trigger);
        yield return Reach(() => OpenEnd);
    }

    IEnumerator<Wait> _ResultShow()
    {
        yield return Wait.For(Pages.Show(Round, ResultWaitTime));
        ResultTableCheck = true;
    }
}
