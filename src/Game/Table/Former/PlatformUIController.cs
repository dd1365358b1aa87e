using System.Globalization;
using BetModule;

/// <summary>The chips to choose from, and the buttons that change places when bets go on by themselves.</summary>
public sealed class PlatformUIController : Component
{
    /// <summary>Chosen at first: the fifth.</summary>
    const int First = 4;

    /// <summary>Each has its value on it.</summary>
    public SceneObject[] UIBetButton = [];

    /// <summary>One for each chip; that of the chosen one is seen.</summary>
    public SceneObject[] Marks = [];

    /// <summary>The first and the last are for playing by hand, the middle one for automatic bets.</summary>
    public SceneObject[] SwitchGroup = [];

    /// <summary>How a chip's value is written on it.</summary>
    public Func<int, string> Short { get; init; } = UnitConversion;

    public readonly BoolEvent OnClearButtonEvent = new();

    /// <summary>With the chip that has been chosen.</summary>
    public readonly IntEvent BetSelectValueOutput = new();

    public readonly IntEvent RoundBetCountEvent = new(),
        WinCountEvent = new();
    public readonly SceneEvent OnSwitch = new();

    SceneObject? _targetBet;

    /// <summary>For chips that can be paid, and for those that can't.</summary>
    public ButtonStyle ColorBlockMax { get; private set; } = new();

    public ButtonStyle ColorBlockMin { get; private set; } = new();

    public int BetValue { get; private set; }

    public int[] BetValueArr { get; private set; } = [];

    protected override void Shown()
    {
        var like = UIBetButton.FirstOrDefault()?.Get<Button>()?.Style ?? new();
        (ColorBlockMax, ColorBlockMin) = (like with { Color = new(1, 1, 1) }, like with { Color = new(1, 1, 1, 0.5f) });
    }

    public void SetUIBetButton(int[] values)
    {
        foreach (var (button, value) in UIBetButton.Zip(values))
            if (button.Find<Label>(hiddenToo: true) is { } text)
                text.Text = Short(value);
        (BetValueArr, _targetBet) = (values, null);
        if (UIBetButton.Length > 0)
            BetScoreSelect(UIBetButton[Math.Min(First, UIBetButton.Length - 1)]);
    }

    /// <summary>1,500 as 1.5K, and a million as 1000K.</summary>
    public static string UnitConversion(int value) => value < 1000 ? $"{value}" : Thousands(value);

    internal static string Thousands(int value) => $"{(value / 1000m).ToString("0.###", CultureInfo.InvariantCulture)}K";

    public void BetScoreSelect(SceneObject target)
    {
        if (target == _targetBet)
            return;
        _targetBet = target;
        var chosen = Array.IndexOf(UIBetButton, target);
        foreach (var (place, mark) in Marks.Index())
            mark.Active = place == chosen;
        BetSelectValueOutput.Raise(BetValue = BetValueArr.ElementAtOrDefault(chosen));
    }

    public void SetClearButton(bool isShown) => OnClearButtonEvent.Raise(isShown);

    public void BetUIInitialize()
    {
        UISwitch(false);
        SetClearButton(false);
    }

    public void UISwitch(bool Switch)
    {
        var isAutomatic = Switch || (AutoSpiner.IsExist() && AutoSpiner.Instance.CurrentCount > 0);
        foreach (var (place, group) in SwitchGroup.Index())
            group.Active = place == 1 == isAutomatic;
        if (isAutomatic)
            OnSwitch.Raise();
    }

    public void RoundBetGet(int value) => RoundBetCountEvent.Raise(value);

    public void SetUITotalBet() => RoundBetCountEvent.Raise(BetValue);

    public void WinCountGet() =>
        WinCountEvent.Raise(
            BetGameProxy.Instance.SelfPlayerInfo() is { } own ? BetGameProxy.Instance.GetRandResultPrize(own.Number)?.total_win ?? 0 : 0
        );

    public void GetBetValue(int value) => BetValue = value;
}

/// <summary>A button that bets on one place, or on several.</summary>
public sealed class BetButton : Component
{
    public int BetIndex;
    public int[] BetGroupIndex = [],
        BetCountBetIndex = [];
    public readonly IntEvent _onBet = new();
    public readonly IntArrEvent _onBetGroup = new();
    public readonly IntTwoArrEvent _onBetCountGroup = new();

    public void OnBet() => _onBet.Raise(BetIndex);

    public void OnBetGroup() => _onBetGroup.Raise(BetGroupIndex);

    public void OnBetCountGroup() => _onBetCountGroup.Raise(BetGroupIndex, BetCountBetIndex);
}

/// <summary>A place to bet on, by its number.</summary>
public sealed class ButtonInvoke : Component
{
    public int ButtonIndex,
        _count;
    public readonly IntIntEvent _OnBetClick = new();
    public readonly IntEvent _OnBetValue = new();

    public void OnBetClick()
    {
        _OnBetClick.Raise(ButtonIndex, _count);
        _count = 0;
    }

    public void OnBetLongPress() => _OnBetValue.Raise(ButtonIndex);
}

/// <summary>Numbers the places as they lie in the scene.</summary>
public sealed class GameButtonControlle : Component
{
    public SceneObject[] ButtonRoots = [];

    protected override void Started()
    {
        if (ButtonRoots.Length == 0)
            foreach (var place in Owner.FindAll<ButtonInvoke>())
                place.ButtonIndex = place.Owner.SiblingIndex;
        else
            foreach (var (number, place) in ButtonRoots.SelectMany(static root => root.FindAll<ButtonInvoke>()).Index())
                place.ButtonIndex = number;
    }
}

public sealed class GameInvoke : Component
{
    public readonly SceneEvent _OnCallInvoke = new(),
        _OnEnd = new();

    public void CallInvoke() => _OnCallInvoke.Raise();

    public void End() => _OnEnd.Raise();
}
