using System.Globalization;

namespace BetGameModule;

/// <summary>What lies on one place of the cloth for one player.</summary>
public sealed class BetGameTipsItem : Component
{
    public readonly DoubleEvent _ShowValueEvent = new();
    public readonly StringEvent _ShowStringEvent = new();
    public readonly BoolEvent _GameObjectEvent = new();
    public readonly SpriteEvent _SpriteEvent = new();

    /// <summary>Another range for whatever shows the amount by its size.</summary>
    public readonly ConvertConditionIndexEvent _ConvertConditionIndexEvent = new();

    public bool _ValueConvertToKMB = true;

    public int TipsIndex { get; set; }

    public string Color { get; set; } = "";

    public Sprite? Sprite
    {
        get;
        set => _SpriteEvent.Raise(field = value);
    }

    public double ShowValue
    {
        get;
        set => _ShowValueEvent.Raise(field = value);
    }

    public string ShowString
    {
        get;
        set => _ShowStringEvent.Raise(field = value);
    } = "";

    public StateMachine? ShineAnimator { get; set; }

    public void SetValue(double value)
    {
        ShowValue = value;
        ShowString = _ValueConvertToKMB ? UnitConversion(value) : value.ToString(CultureInfo.InvariantCulture);
        TipsObjectSwitch(value > 0);
    }

    public void SetValue(int value) => SetValue((double)value);

    public static string UnitConversion(double value) => Shorten(value, 2);

    /// <summary>1,234,567 as 1.23M: cut, never rounded up.</summary>
    internal static string Shorten(double value, int decimals)
    {
        var (unit, letter) = value switch
        {
            >= 1e9 => (1e9m, "B"),
            >= 1e6 => (1e6m, "M"),
            >= 1e3 => (1e3m, "K"),
            _ => (0, ""),
        };
        if (unit == 0)
            return value.ToString(CultureInfo.InvariantCulture);
        var scale = decimals == 1 ? 10 : 100;
        return $"{(decimal.Floor((decimal)value / unit * scale) / scale).ToString("0.##", CultureInfo.InvariantCulture)}{letter}";
    }

    public void SetAnimatorTrigger(string trigger) => ShineAnimator?.Trigger(trigger);

    public void ChangeConvertCondition(int index, ConvertCondition condition) => _ConvertConditionIndexEvent.Raise(index, condition);

    /// <summary>Takes over the ranges of another.</summary>
    public void TakeConditions(BetGameTipsItem other)
    {
        if (Get<SpecificDigitalConverter>() is { } own && other.Get<SpecificDigitalConverter>() is { } known)
            StakeShow.ChangeConvertCondition(own.ConvertConditions, known.ConvertConditions);
    }

    public void TipsObjectSwitch(bool check) => _GameObjectEvent.Raise(check);

    protected override void Started() => ShineAnimator ??= Owner.Get<StateMachine>();
}

/// <summary>Where the stakes of one seat lie.</summary>
public sealed class PlayerTips
{
    public int SeatIndex = -1;

    public SceneObject? Layout;

    /// <summary>
    /// Makes what lies on a place when something is first put there: some tables have hundreds of places.
    /// </summary>
    public Func<int, BetGameTipsItem>? Make { get; init; }

    readonly SortedList<int, ConvertCondition> _conditions = [];

    public List<BetGameTipsItem> BetGameTipsItems { get; } = [];

    /// <summary>The colour of the seat, by its name.</summary>
    public string Color
    {
        get;
        set
        {
            field = value;
            foreach (var item in BetGameTipsItems)
                item.Color = value;
        }
    } = "";

    /// <summary>Tells on each stake whose it is.</summary>
    public Sprite? Mark
    {
        get;
        set
        {
            field = value;
            foreach (var item in BetGameTipsItems)
                item.Sprite = value;
        }
    }

    /// <summary>For all that lies here, and for what follows.</summary>
    public void ChangeConvertCondition(int index, ConvertCondition condition)
    {
        _conditions[index] = condition;
        BetGameTipsItems.ForEach(item => item.ChangeConvertCondition(index, condition));
    }

    /// <summary>Shows an amount on a place. Nothing on an empty place needs no view.</summary>
    public void SetValue(int place, double value)
    {
        var item = BetGameTipsItems.Find(item => item.TipsIndex == place);
        if (item is null && value > 0 && Make is not null)
        {
            BetGameTipsItems.Add(item = Make(place));
            (item.Color, item.Sprite) = (Color, Mark);
            foreach (var (index, condition) in _conditions)
                item.ChangeConvertCondition(index, condition);
        }

        item?.SetValue(value);
    }

    /// <summary>What is made when it is wanted is known; the others' stakes may lie in the same layout.</summary>
    public void Collect()
    {
        if (Make is null && BetGameTipsItems.Count == 0)
            Layout?.FindAll(BetGameTipsItems, hiddenToo: true);
    }

    public void Clear() => BetGameTipsItems.ForEach(static item => item.SetValue(0));
}
