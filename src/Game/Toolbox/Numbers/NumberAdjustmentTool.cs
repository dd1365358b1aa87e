public readonly record struct NumberKit(double Min, double Max, double Current);

public class NumberKitEvent : SceneEvent<NumberKit>;

/// <summary>Chooses a number with a plus and a minus button, each usable as long as there is a way.</summary>
public sealed class NumberAdjustmentTool : Component
{
    public required Button Minus { get; init; }

    public required Button Plus { get; init; }

    public required Label Text { get; init; }

    /// <summary>Begin at an end, whatever the kit says.</summary>
    public bool StartMin,
        StartMax;

    public readonly StringEvent _OnShowFinalNumEvent = new();
    public readonly DoubleEvent _OnPassFinalNumEvent = new();

    /// <summary>A press has reached the highest number, or the lowest.</summary>
    public readonly SceneEvent[] _ShowNumberOverEvent = [new(), new()];

    public readonly SceneEvent _OnPreProduceEvent = new(),
        _OnReachMinEvent = new(),
        _OnReachMaxEvent = new();

    /// <summary>There is nothing to choose, and no number is passed on. Whoever keeps the last one has to drop it.</summary>
    public readonly SceneEvent _OnValueZeroEvent = new();

    /// <summary>The step of one press.</summary>
    public double Number = 1;

    NumberKit _kit;
    double _number;

    public double FinalNum
    {
        get => _number;
        set
        {
            _number = value;
            Check(preMethod: true);
        }
    }

    public int FinalNumInt => (int)Math.Round(_number);

    public void Init(NumberKit data)
    {
        _kit = data;
        FinalNum =
            StartMin ? data.Min
            : StartMax ? data.Max
            : data.Current;
    }

    /// <param name="type">"+" or "-".</param>
    public void GetMethodType(string type) => GetFinalNum(type, Number);

    public void GetFinalNum(string method, double num)
    {
        _number += method switch
        {
            "+" => num,
            "-" => -num,
            _ => 0,
        };
        Check(preMethod: false);
    }

    /// <param name="preMethod">Nobody has pressed anything yet.</param>
    public void Check(bool preMethod)
    {
        // There may be fewer than the least that can be chosen.
        _number = Math.Clamp(_number, Math.Min(_kit.Min, _kit.Max), _kit.Max);
        var (isLeast, isMost) = (_number <= _kit.Min, _number >= _kit.Max);
        if (_kit.Max == 0 || (isLeast && isMost))
        {
            SetMethodBtnInteractable(false);
            ShowResult();
            _OnValueZeroEvent.Raise();
            return;
        }

        _OnPreProduceEvent.Raise();
        if (isLeast || isMost)
        {
            SetBtnStatus(isLeast);
            if (!preMethod)
                ShowError(isMost ? 0 : 1);
            (isMost ? _OnReachMaxEvent : _OnReachMinEvent).Raise();
        }
        else
            SetMethodBtnInteractable(true);
        PassResult();
    }

    public void SetMethodBtnInteractable(bool btnStatus) => Plus.Usable = Minus.Usable = btnStatus;

    /// <summary>Leaves one way open: up, or down.</summary>
    public void SetBtnStatus(bool status) => (Plus.Usable, Minus.Usable) = (status, !status);

    /// <param name="eventIndex">0 for the highest number, 1 for the lowest.</param>
    public void ShowError(int eventIndex) => _ShowNumberOverEvent[eventIndex].Raise();

    /// <summary>For developers, to see it with nothing to choose.</summary>
    public void TestFunction() => Init(default);

    public void PassResult()
    {
        ShowResult();
        _OnPassFinalNumEvent.Raise(_number);
    }

    void ShowResult()
    {
        Text.Text = $"{_number:N0}";
        _OnShowFinalNumEvent.Raise(Text.Text);
    }
}
