namespace SlotModule;

/// <summary>
/// Things that lie face down. The player turns one over, the server says what it was, and in the end all are seen.
/// A title gives the things their looks; boards whose things open in another way override <see cref="Turn"/>.
/// </summary>
public class PickBoard : Component
{
    const double TurnTime = 0.35,
        LureTime = 0.5,
        Answered = 0.4;

    public required Button[] Items { get; init; }

    /// <summary>What a thing shows, by the result of its round. Boards whose things open in another way need none.</summary>
    public Func<int, Sprite>? Face { get; init; }

    /// <summary>Asks the player to choose, until he has.</summary>
    public SceneObject? Question { get; init; }

    /// <summary>Somebody who does not choose gets what chance chooses; 0 waits for ever.</summary>
    public float AutomaticAfter = 15;

    /// <summary>How high the last seconds hang at the right edge.</summary>
    public float ClockHeight { get; init; } = PickClock.Corner;

    /// <summary>One of the closed things stirs this often, so that the player sees what can be touched.</summary>
    public float LuresEvery = 2.5f;

    /// <summary>With the place that was chosen.</summary>
    public readonly IntEvent OnPick = new();

    /// <summary>With each place that is turned over, when it begins to.</summary>
    public readonly IntEvent OnTurn = new();

    readonly HashSet<int> _open = [];
    readonly RoutineSlot _lure;
    PickClock? _clock;
    SceneObject? _lured;

    public PickBoard() => _lure = new RoutineSlot(this);

    /// <summary>What still lies face down.</summary>
    public int[] Closed => [.. Enumerable.Range(0, Items.Length).Where(place => !_open.Contains(place))];

    protected override void Created()
    {
        foreach (var (place, item) in Items.Index())
        {
            item.OnClick.To(this, b => b.Press(place));
            item.Usable = false;
            item.Style = item.Style with { UnusableColor = item.Style.Color }; // what lies open is looked at, too
        }

        if (AutomaticAfter <= 0)
            return;
        _clock = PickClock.Build(Owner, AutomaticAfter, ClockHeight);
        _clock.OnOver.To(this, static b => b.LeaveToChance());
    }

    /// <summary>The player may choose.</summary>
    public void Open()
    {
        Allow(true);
        Rest();
        Question?.Active = true;
        _clock?.Begin();
        if (LuresEvery > 0)
            _lure.Replace(Lure());
    }

    /// <summary>The player may not choose, or not any more.</summary>
    public void Close()
    {
        Allow(false);
        Question?.Active = false;
        _clock?.Stop();
        Rest();
    }

    public void Pick(int place)
    {
        if (_open.Contains(place) || !Items[place].Usable)
            return;
        Close();
        _lured = Items[place].Owner;
        _lure.Replace(Stir(_lured));
        OnPick.Raise(place);
    }

    /// <summary>The player has touched a thing.</summary>
    protected virtual void Press(int place) => Pick(place);

    /// <summary>As if the player had touched one of the closed things.</summary>
    public void PickByChance() => RandomPress.Among(Items);

    /// <summary>Turns a thing over; at once, where the player has seen it before.</summary>
    public IEnumerator<Wait> Reveal(int place, int result, bool atOnce = false, bool isLeftOver = false)
    {
        if (!_open.Add(place))
            yield break;
        Rest();
        Items[place].Usable = false;
        if (!atOnce)
            OnTurn.Raise(place);
        yield return Wait.For(Turn(Items[place].Owner, result, atOnce, isLeftOver));
    }

    /// <summary>Says above the thing what it has brought.</summary>
    public void Name(int place, double win)
    {
        if (win > 0)
            BetGameModule.Flight.Rise(Items[place].Owner, $"+{win:N0}", 44, Items[place].Owner.Size.Y / 2);
    }

    /// <summary>Shows what the others would have been, one soon after the other.</summary>
    public IEnumerator<Wait> RevealRest(IEnumerable<int> results)
    {
        foreach (var (place, result) in Closed.Zip(results))
        {
            Run(Reveal(place, result, isLeftOver: true));
            yield return Wait.Seconds(0.07);
        }

        yield return Wait.Seconds(TurnTime * 3);
    }

    /// <summary>All things lie face down again, for another level.</summary>
    public void Cover(Sprite closed)
    {
        _open.Clear();
        foreach (var item in Items)
        {
            var picture = item.Owner.Get<Image>()!;
            (picture.Sprite, picture.Alpha) = (closed, 1);
        }
    }

    /// <summary>The player has not chosen in time.</summary>
    protected virtual void LeaveToChance() => PickByChance();

    /// <param name="isLeftOver">Nobody chose it: it is only seen.</param>
    protected virtual IEnumerator<Wait> Turn(SceneObject item, int result, bool atOnce, bool isLeftOver)
    {
        if (!atOnce)
            yield return Wait.For(Motions.Flip(0.25f).Over(item, TurnTime / 2));
        var picture = item.Get<Image>()!;
        (picture.Sprite, picture.Alpha) = (Face!(result), isLeftOver ? 0.45f : 1);
        if (!atOnce)
            yield return Wait.For(Motions.Pop(0.2f).Over(item, TurnTime));
    }

    void Allow(bool may)
    {
        foreach (var (place, item) in Items.Index())
            item.Usable = may && !_open.Contains(place);
    }

    /// <summary>Nothing stirs, and what did stands straight.</summary>
    void Rest()
    {
        _lure.Stop();
        if (_lured is { } item)
            Run(Motions.Swing(0).Over(item, 0));
        _lured = null;
    }

    /// <summary>Where the answer takes its time, the player sees what he has chosen.</summary>
    public static IEnumerator<Wait> Stir(SceneObject item)
    {
        yield return Wait.Seconds(Answered);
        while (SlotsMachine.IsExist() && SlotsMachine.Instance.Backend.IsBusy)
            yield return Wait.For(Motions.Swing(5).Over(item, LureTime));
    }

    IEnumerator<Wait> Lure()
    {
        while (Closed is { Length: > 0 } closed)
        {
            yield return Wait.Seconds(LuresEvery);
            _lured = Items[World.Chance.Pick(closed)].Owner;
            yield return Wait.For(Motions.Swing(5).Over(_lured, LureTime));
            _lured = null;
        }
    }
}
