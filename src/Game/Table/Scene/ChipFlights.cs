using SkiaSharp;

namespace BetGameModule;

/// <summary>Chips on their way over the table.</summary>
public sealed class ChipFlights : Component
{
    public const float Arc = 36;

    public const int Layer = 10;

    public required Pool Chips { get; init; }

    /// <summary>Sends a stack from one place to another; what follows happens when it lies there.</summary>
    /// <param name="stays">It is seen there for so long.</param>
    public void Fly(
        SceneObject from,
        SceneObject to,
        double amount,
        double seconds = 0.4,
        Action? then = null,
        double delay = 0,
        Func<bool>? stays = null
    ) => Run(Way(from.Position, to, amount, seconds, then, delay, stays));

    /// <summary>Chips that lie there for whoever moves them.</summary>
    /// <param name="written">Their amount is read, as it is on that stake.</param>
    public BetGameTipsItem Take(Vector3 at, double amount, BetGameTipsItem? written)
    {
        var chips = Chips.Spawn(Owner);
        (chips.Position, chips.LocalScale) = (at, Vector3.One);
        chips.FindObject("Amount")!.Active = written is not null;
        var tip = chips.Get<BetGameTipsItem>()!;
        if (written is not null)
            tip.TakeConditions(written);
        tip.SetValue(amount);
        return tip;
    }

    /// <summary>Nothing is on its way any more, and nothing follows.</summary>
    public void Clear()
    {
        StopRoutines();
        foreach (var chips in Owner.Children.ToArray())
            chips.Despawn();
    }

    IEnumerator<Wait> Way(Vector3 from, SceneObject to, double amount, double seconds, Action? then, double delay, Func<bool>? stays)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        var chips = Take(from, amount, written: null).Owner;
        yield return Wait.For(Motions.Fly(to, Arc).Over(chips, seconds));
        if (stays is not null)
            yield return Wait.Until(() => !stays());
        chips.Despawn();
        then?.Invoke();
    }
}

/// <summary>Things that move to their places side by side. Where they end is the next thing's beginning.</summary>
public static class Flight
{
    /// <summary>Between a mark and the edge of the screen.</summary>
    const float Edge = 6;

    /// <param name="items">Each with the object that it goes to.</param>
    /// <param name="arc">How high they are thrown.</param>
    /// <param name="beside">How far from the middle of its goal each comes to rest.</param>
    public static IEnumerator<Wait> Move(
        IReadOnlyList<(SceneObject Item, SceneObject Goal)> items,
        double seconds,
        float arc = 0,
        Vector3 beside = default
    )
    {
        Vector3[] starts = [.. items.Select(static pair => pair.Item.Position)];
        return Motions.Over(seconds, share =>
        {
            var (way, high) = arc > 0 ? (Eases.InOut(share), new Vector3(0, arc * Eases.Hump(share), 0)) : (share, default);
            for (var i = 0; i < items.Count; i++)
                items[i].Item.Position = Vector3.Lerp(starts[i], items[i].Goal.Position + beside, way) + high;
        });
    }

    /// <summary>
    /// A mark that fades above its place, such as "+500". At the edge of the screen it steps aside, so that all of it can be read.
    /// </summary>
    /// <param name="height">Above the middle of the place, where it begins.</param>
    public static void Rise(this SceneObject at, string text, float size = 26, float height = 10)
    {
        if (!at.ActiveInTree)
            return;
        var item = at.Child("Rising").At(0, height, 180, 40);
        var group = item.Add(new Group { Layer = 12, Touchable = false });
        var words = item.Write(text, Styles.Golden.Sized(size).Colored(SKColors.White));
        var (x, half) = (at.Position.X, Math.Min(item.Size.X, words.Wanted().X) / 2 + Edge);
        item.Add(new RisingMark { Group = group, From = new(Math.Clamp(x, half, World.Current.Size.X - half) - x, height) });
    }
}

/// <summary>Its place can be hidden under it, as at the next round: then it is gone once the place is seen again.</summary>
sealed class RisingMark : Component, IFrame
{
    const float Way = 46,
        Seconds = 1.6f;

    double _start;

    public required Group Group { get; init; }

    public required Vector2 From { get; init; }

    protected override void Created()
    {
        _start = Clock.Now;
        EachFrame();
    }

    public void EachFrame()
    {
        var share = (float)(Clock.Now - _start) / Seconds;
        if (share >= 1)
        {
            Owner.Destroy();
            return;
        }

        Owner.AnchoredPosition = From + new Vector2(0, Way * share);
        Owner.LocalScale = new Vector3(Math.Min(1, share * 6 + 0.3f));
        Group.Alpha = Math.Min(1, (1 - share) * 3);
    }
}
