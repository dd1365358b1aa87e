namespace SlotModule;

/// <summary>A button that works when the finger comes down, not when it goes up.</summary>
public sealed class HardButton : Button
{
    protected override void PointerDown(Vector2 point)
    {
        base.PointerDown(point);
        Click();
    }

    protected override void PointerClick(Vector2 point) { }
}

/// <summary>Figures of light.</summary>
public sealed class Digits : Component
{
    const float Size = 0.74f;

    Image[] _places = [];

    public static Digits Build(SceneObject parent, string name, float x, float y, int count)
    {
        var box = parent.Child(name).At(x, y, count * 26 * Size + 12, 46 * Size);
        box.Draw(Look.Well);
        return box.Add(
            new Digits
            {
                _places =
                [
                    .. Enumerable
                        .Range(0, count)
                        .Select(i =>
                            box.Child($"{i}")
                                .At((i - (count - 1) / 2f) * 26 * Size, 0, 24 * Size, 38 * Size)
                                .Draw(SuvalricCabinet.Digit(' '))
                        ),
                ],
            }
        );
    }

    /// <summary>The last figures of what is too long.</summary>
    public void Show(double value)
    {
        var text = $"{Math.Max(0, value):0}".PadLeft(_places.Length);
        for (var i = 0; i < _places.Length; i++)
            _places[i].Sprite = SuvalricCabinet.Digit(text[^(_places.Length - i)]);
    }
}

/// <summary>A lamp of the cabinet, by its word.</summary>
public readonly record struct SuvalricLightInfo(string key, SceneObject image);

/// <summary>How the order is shown in one colour.</summary>
/// <param name="animator">Points at the reel that is next.</param>
/// <param name="effectNames">The figures over the reels, from the first to the last.</param>
public sealed record SuvalricATInfo(SuvalricATType type, StateMachine animator, string[] effectNames, SceneEvent ATStart);
