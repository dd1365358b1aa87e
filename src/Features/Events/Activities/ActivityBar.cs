/// <summary>A line of an activity with its bar, which is filled evenly or cell by cell. It does what the panel's events tell.</summary>
public sealed class ActivityBar : Component
{
    /// <summary>
    /// Holds the one move of this bar: a new one replaces it, and Clear stops it.
    /// </summary>
    readonly RoutineSlot _play;
    /// <summary>
    /// The value last told, from which a move starts, and the goal, where 0 means that there is
    /// none.
    /// </summary>
    float _score,
        _most;
    bool _isWorn;

    public ActivityBar() => _play = new(this);

    public required GameActivityDetail Panel { get; init; }

    /// <summary>Its place among the lines.</summary>
    public required int Place { get; init; }

    public required Image Bar { get; init; }

    /// <summary>Lies over the bar where it is one of cells.</summary>
    public required SceneObject Cells { get; init; }

    public required Label Value { get; init; }

    /// <summary>With the share that is left, or reached.</summary>
    public readonly FloatEvent OnShare = new();

    /// <summary>
    /// The listeners for value and goal only store them. The bar is drawn at the direct events,
    /// which must therefore come last.
    /// </summary>
    public static ActivityBar Build(SceneObject item, GameActivityDetail panel, int place)
    {
        var bar = item.Bar(Tone.Green, 140, 0, 380, 24);
        var cells = bar.Owner.Parent!.Child("Cells").Fill();
        cells.Draw(ActivityLook.Lattice);
        var line = item.Add(
            new ActivityBar
            {
                Panel = panel,
                Place = place,
                Bar = bar,
                Cells = cells,
                Value = item.Child("Value").At(140, 0, 380, 30).Write("", Styles.Text.Sized(17) with { Outline = 2 }),
            }
        );
        var told = panel._gameActivityDetailBarEvent[place];
        item.Child("Title").Fill(0, 0, 420, 0).Write("", Styles.Left.Sized(19)).Follow(told._OnBarTitle);
        told._OnBarMax.To(line, static (l, most) => l._most = most);
        told._OnBarValue.To(line, static (l, score) => l._score = score);
        // Nobody tells how many cells there are.
        told._OnLattice.To(line, static l => (l.Cells.Active, l._most) = (true, l.Panel.BarOf(l.Place)!.curMaxScore));
        told._OnStrip.To(line, static l => l.Cells.Active = false);
        told._OnLatticeDirect.To(line, static l => l.Put(l._score));
        told._OnStripDirect.To(line, static l => l.Put(l._score));
        // This and the next must be raised before _OnPlayStrip, which reads _isWorn to choose its
        // end.
        told._OnSetPlayAdd.To(line, static l => l._isWorn = false);
        told._OnSetPlayDecrese.To(line, static l => l._isWorn = true);
        told._OnPlayLattice.To(line, static (l, score) => l._play.Replace(l.Play(score)));
        // What is worn down has its end at 0.
        told._OnPlayStrip.To(line, static (l, score) => l._play.Replace(l.Play(l._isWorn && l.Panel.HasNewGoal(l.Place) ? 0 : score)));
        // Without this, a move begun for the last activity would run on and mark the new one's
        // line as seen.
        panel._OnOpen.To(line, static l => l.Clear());
        return line;
    }

    void Clear()
    {
        _play.Stop();
        (Bar.Owner.Parent!.Active, Value.Text) = (false, "");
    }

    /// <summary>
    /// Where nothing has changed the move takes no time, but the two updates at its end still run.
    /// </summary>
    IEnumerator<Wait> Play(float to)
    {
        yield return Wait.Seconds(0.4);
        var from = _score;
        var move = Motions.Over(from == to ? 0 : 0.8, share => Put(from + (to - from) * share));
        while (move.MoveNext())
            yield return move.Current;
        // First what was reached is kept as seen, then the line is told anew from it; the other
        // way round it would show the old values.
        Panel.UpdatePlayData(Place);
        Panel.UpdateValue(Place);
    }

    void Put(float score)
    {
        // Cells without a goal are measured by the best line. A strip without one gets 0 and is
        // hidden.
        var full = _most > 0 || !Cells.Active ? _most : Panel.BestOfAll;
        Bar.Owner.Parent!.Active = full > 0;
        // At least 1, so that nothing is divided by 0.
        var part = score / Math.Max(1, full);
        // A begun cell counts as full: 4 of 9 is 5.33 of 12 cells, so 6 are lit. OnShare still
        // gets the exact share.
        Bar.FillAmount = Cells.Active ? MathF.Ceiling(part * ActivityLook.Cells) / ActivityLook.Cells : part;
        Value.Text = _most > 0 ? $"{score:N0} / {_most:N0}" : $"{score:N0}";
        OnShare.Raise(part);
    }
}
