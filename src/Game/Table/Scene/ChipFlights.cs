using SkiaSharp;

namespace BetGameModule;

/// <summary>Chips on their way over the table.</summary>
public sealed class ChipFlights : Component
{
    const float Arc = 36;

    public required Pool Chips { get; init; }

    /// <summary>Sends a stack from one place to another; what follows happens when it lies there.</summary>
    public void Fly(SceneObject from, SceneObject to, double amount, double seconds = 0.4, Action? then = null, double delay = 0) =>
        Run(Way(from.Position, to, amount, seconds, then, delay));

    IEnumerator<Wait> Way(Vector3 from, SceneObject to, double amount, double seconds, Action? then, double delay)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        var chips = Chips.Spawn(Owner);
        chips.Position = from;
        var stack = BetGameModule.Chips.Stack(amount, BetGameSelfProxy.Instance.GameBetList);
        chips.Get<Image>()!.Sprite = stack;
        chips.Size = stack.Size;
        yield return Wait.For(Motions.Fly(to, Arc).Over(chips, seconds));
        chips.Despawn();
        then?.Invoke();
    }
}

/// <summary>Things that move to their places side by side. Where they end is the next thing's beginning.</summary>
public static class Flight
{
    /// <param name="items">Each with the object that it goes to.</param>
    public static IEnumerator<Wait> Move(IReadOnlyList<(SceneObject Item, SceneObject Goal)> items, double seconds)
    {
        var starts = items.Select(static pair => pair.Item.Position).ToArray();
        return Motions.Over(seconds, share =>
        {
            for (var i = 0; i < items.Count; i++)
                items[i].Item.Position = Vector3.Lerp(starts[i], items[i].Goal.Position, share);
        });
    }

    /// <summary>A mark that fades above its place, such as "+500".</summary>
    public static void Rise(this Component owner, SceneObject at, string text, float size = 26) => owner.Run(Rising(at, text, size));

    static IEnumerator<Wait> Rising(SceneObject at, string text, float size)
    {
        var item = at.Child("Rising").At(0, 10, 180, 40);
        item.Add(new Group { Layer = 12, Touchable = false });
        item.Write(text, Styles.Golden.Sized(size).Colored(SKColors.White));
        yield return Wait.For(Motions.Over(1.6, share =>
            {
                item.AnchoredPosition = new Vector2(0, 10 + 46 * share);
                item.LocalScale = new Vector3(Math.Min(1, share * 6 + 0.3f));
                item.Get<Label>()!.Color = SKColors.White.WithAlpha((byte)(255 * Math.Min(1, (1 - share) * 3)));
            }));
        item.Destroy();
    }
}
