/// <summary>
/// A line of plates has room for so many; the others hang below it, and are seen for a while when the player asks for them.
/// </summary>
sealed class MoreEntrances : Component
{
    const double Seconds = 6;

    readonly RoutineSlot _shown;

    public MoreEntrances() => _shown = new RoutineSlot(this);

    public required SceneObject Above { get; init; }

    public required SceneObject Below { get; init; }

    /// <summary>How many the line has room for, with the one that leads to the others.</summary>
    public required int Most { get; init; }

    /// <summary>How many are on, in the line and below it.</summary>
    public int Count => On(Above) + On(Below) - (Owner.Active ? 1 : 0);

    /// <param name="line">The entrances' own place, in a part of the scene that may move.</param>
    /// <param name="entrance">Leads to the others; it hangs there like them.</param>
    public static MoreEntrances Build(SceneObject line, Entrance entrance, int most)
    {
        var below = line.Parent!.Parent!.Child("More entrances").At(0, 0, Entrances.Plate, 52);
        below.Draw(Look.Well);
        below.Add(
            new Group
            {
                Layer = 20,
                Touchable = false,
                Alpha = 0,
            }
        );
        below.Add(new RowLayout { Across = Align.Middle, Down = Align.Middle });
        entrance.Owner.Active = false;
        var more = entrance.Owner.Add(
            new MoreEntrances
            {
                Above = line,
                Below = below,
                Most = most,
            }
        );
        entrance.Button.OnClick.To(more, static m => m.Show(!m._shown.IsRunning));
        below.ClosedByKey().OnClick.To(more, static m => m.Show(false));
        return more;
    }

    /// <summary>Shares them out anew, since there are more or fewer.</summary>
    public void Share()
    {
        Show(false);
        foreach (var item in Below.Children.ToArray())
            item.SetParent(Above, keepPlace: false);
        var seen = Above.Children.Where(item => item.Active && item != Owner).ToArray();
        Owner.Active = seen.Length > Most;
        if (!Owner.Active)
            return;
        foreach (var item in seen.Skip(Most - 1))
            item.SetParent(Below, keepPlace: false);
        Owner.SiblingIndex = Above.Children.Count - 1;
        Below.Size = Below.Size with { X = Below.Children.Count * Entrances.Plate + 12 };
        Place();
    }

    /// <summary>What waits below has to be seen from above.</summary>
    public void Light()
    {
        if (!Owner.Active)
            return;
        var hasNews = false;
        for (var i = 0; i < Below.Children.Count; i++)
            hasNews |= Below.Children[i] is { Active: true } item && item.Get<Entrance>()!.Dot.Active;
        Owner.Get<Entrance>()!.HasNews = hasNews;
    }

    public void Show(bool isShown)
    {
        _shown.Stop();
        var group = Below.Get<Group>()!;
        (group.Alpha, group.Touchable) = isShown ? (1, true) : (0, false);
        if (!isShown)
            return;
        Place(); // the line may have moved with the screen
        _shown.Start(Wait.Seconds(Seconds).Then(() => Show(false)));
    }

    /// <summary>Both begin at the same end, since the screen may end there.</summary>
    void Place()
    {
        var line = Above.Parent!;
        Below.AnchoredPosition = line.AnchoredPosition + new Vector2((Below.Size.X - line.Size.X) * (0.5f - Above.Pivot.X), -52);
    }

    static int On(SceneObject place)
    {
        var count = 0;
        for (var i = 0; i < place.Children.Count; i++)
            if (place.Children[i].Active)
                count++;
        return count;
    }
}
