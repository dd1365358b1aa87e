using SkiaSharp;

namespace SlotModule;

/// <summary>One amount of a row: what it is worth now, and in its place, while it is being paid, what is won.</summary>
public class ValueItem : Component
{
    static readonly Controller Winning = new Controller()
        .State("Rest", new Clip(0).Move("Light", Motions.Fade(0, 0)))
        .State(
            "Win",
            new Clip(0.7f, loops: true)
                .Move(Motions.Pulse(0.08f))
                .Move("Light", Motions.Fade(0.3f, 1), length: 0.35f)
                .Move("Light", Motions.Fade(1, 0.3f), 0.35f, 0.35f)
        );

    /// <summary>With each new worth.</summary>
    public readonly DoubleEvent _OnSetJPScore = new();

    /// <summary>With what was won, and when that has been seen.</summary>
    public readonly DoubleEvent _SetWinScore = new();

    public readonly SceneEvent _ResetWinScore = new();

    bool _hasWorth;

    /// <summary>By which it is known, from 1.</summary>
    public int Index { get; set; }

    /// <summary>By which results name it, where that is another number.</summary>
    public int JPWinIndex { get; set; }

    /// <summary>Counts its worth, and what it pays.</summary>
    public DoubleCounter _Score { get; private set; } = null!;

    public DoubleCounter _CurrentScore { get; private set; } = null!;

    public double JPScore
    {
        get;
        set
        {
            field = value;
            _OnSetJPScore.Raise(value);
        }
    }

    public static T Build<T>(SceneObject item, ValueLook look, int index)
        where T : ValueItem, new()
    {
        var size = item.Size;
        item.Child("Plate").Fill().Draw(look.Plate);
        item.Glow("Light", size.X + 50, size.Y + 60, look.Light);
        if (look.Name.Length > 0)
            item.Child("Name")
                .At(0, size.Y * 0.24f, size.X - 18, size.Y * 0.36f)
                .Write("", Styles.Small.Sized(size.Y * 0.27f).Colored(look.Ink))
                .Speak(look.Name);
        var value = new T { Index = index };
        (value._Score, value._CurrentScore) = (Amount("Worth", SKColors.White), Amount("Won", look.Light.Lighter(0.5f)));
        value._CurrentScore.Owner.Active = false;
        value._OnSetJPScore.To(value.Count);
        value._Score._OnValue.To(value, static (v, shown) => v.SetCurrentScore(shown));
        value._SetWinScore.To(value, static (v, won) => v.BonusScore(won));
        value._ResetWinScore.To(value, static v => v.ClearBonusScore());
        item.Add(new StateMachine { Controller = Winning });
        return item.Add(value);

        DoubleCounter Amount(string name, SKColor color)
        {
            var style = Styles.Golden.Sized(size.Y * 0.44f);
            var place = item.Child(name).At(0, look.Name.Length > 0 ? -size.Y * 0.14f : 0, size.X - 18, size.Y * 0.54f);
            return place.Write("", name == "Won" ? style with { Color = SKColors.White, LowerColor = color } : style).Counted(0.6f);
        }
    }

    /// <summary>The item's worth has been counted so far. Most need not know.</summary>
    public virtual void SetCurrentScore(double CurrentScore) { }

    /// <summary>What it was worth before the player came is there at once, and only what comes to it is counted.</summary>
    void Count(double worth)
    {
        if (_hasWorth)
            _Score.PlayUp(worth);
        else
            _Score.Value = worth;
        _hasWorth |= worth > 0;
    }

    public void SetWinScore(double won) => _SetWinScore.Raise(won);

    public void ResetWinScore() => _ResetWinScore.Raise();

    /// <summary>Shows what is paid in place of the worth.</summary>
    public void BonusScore(double won)
    {
        (_Score.Owner.Active, _CurrentScore.Owner.Active) = (false, true);
        _CurrentScore.Value = won;
        Owner.Get<StateMachine>()!.Play("Win");
    }

    public void ClearBonusScore()
    {
        (_Score.Owner.Active, _CurrentScore.Owner.Active) = (true, false);
        Owner.Get<StateMachine>()!.Play("Rest");
    }

    /// <summary>The amount begins anew with that worth.</summary>
    public void ClearBonusScore(double worth)
    {
        JPScore = worth;
        ClearBonusScore();
    }
}

/// <summary>How one amount of a row looks.</summary>
/// <param name="Name">Its text's key; empty for none.</param>
/// <param name="Plate">What it is written on; stretched to the place's size.</param>
/// <param name="Light">Around it when it wins.</param>
/// <param name="Ink">Of its name.</param>
public sealed record ValueLook(string Name, Sprite Plate, SKColor Light, SKColor Ink);

/// <summary>Amounts in a row that rise, fill or are won: jackpots, lanterns, targets.</summary>
public sealed class ValueRow<T> : Component
    where T : ValueItem, new()
{
    public required T[] Items { get; init; }

    /// <summary>By its number.</summary>
    public T? this[int index] => Array.Find(Items, item => item.Index == index);

    /// <param name="place">They share its size, from left to right, or from top to bottom.</param>
    public static ValueRow<T> Build(SceneObject place, ValueLook[] looks, bool upright = false, float gap = 8)
    {
        var (size, count) = (place.Size, looks.Length);
        var cell = upright
            ? new Vector2(size.X, (size.Y - gap * (count - 1)) / count)
            : new Vector2((size.X - gap * (count - 1)) / count, size.Y);
        return place.Add(new ValueRow<T> { Items = [.. looks.Select(Item)] });

        T Item(ValueLook look, int i)
        {
            var way = i - (count - 1) / 2f;
            var (x, y) = upright ? (0f, -way * (cell.Y + gap)) : (way * (cell.X + gap), 0f);
            return ValueItem.Build<T>(place.Child($"Value {i + 1}").At(x, y, cell.X, cell.Y), look, i + 1);
        }
    }

    public void Set(int index, double worth) => this[index]?.JPScore = worth;

    public void Win(int index, double won) => this[index]?.SetWinScore(won);

    public void Reset()
    {
        foreach (var item in Items)
            item.ResetWinScore();
    }
}
