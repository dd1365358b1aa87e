using System.Globalization;

public class NumberKitEvent : SceneEvent<NumberKit>;

public sealed class NumberKit
{
    public int Min;
    public int Max;
    public int Current;
}

/// <summary>Chooses a number with a plus and a minus button.</summary>
public sealed class NumberAdjustmentTool : Component
{
    public bool StartMax;
    public bool StartMin;
    public readonly StringEvent _OnShowFinalNumEvent = new();
    public readonly IntEvent _OnPassFinalNumEvent = new();

    /// <summary>A press reached the maximum; a press reached the minimum.</summary>
    public readonly SceneEvent[] _ShowNumberOverEvent = [new(), new()];

    /// <summary>Plus and minus.</summary>
    public Button[] _methodButtonStatus = [];

    public readonly SceneEvent _OnReachMinEvent = new();
    public readonly SceneEvent _OnReachMaxEvent = new();
    public readonly SceneEvent _OnPreProduceEvent = new();
    public readonly SceneEvent _OnValueZeroEvent = new();
    public int Min;
    public int Max;
    public int Number = 1;
    public int FinalNumInt;

    public void Init(NumberKit data)
    {
        (Min, Max) = (data.Min, data.Max);
        FinalNumInt =
            StartMin ? Min
            : StartMax ? Max
            : data.Current;
        ShowNumber();
        Check(preMethod: true);
    }

    public void GetMethodType(string type) => GetFinalNum(type, Number);

    public void GetFinalNum(string method, int num)
    {
        if (method == "+")
            FinalNumInt += num;
        else if (method == "-")
            FinalNumInt -= num;
        Check(preMethod: false);
    }

    public void Check(bool preMethod)
    {
        if (Max == 0 || Max == Min)
        {
            SetMethodBtnInteractable(false);
            _OnValueZeroEvent.Raise();
            return;
        }

        _OnPreProduceEvent.Raise();
        if (FinalNumInt >= Max)
        {
            FinalNumInt = Max;
            SetBtnStatus(false);
            if (!preMethod)
                ShowError(0);
            _OnReachMaxEvent.Raise();
        }
        else if (FinalNumInt <= Min)
        {
            FinalNumInt = Min;
            SetBtnStatus(true);
            if (!preMethod)
                ShowError(1);
            _OnReachMinEvent.Raise();
        }
        else
        {
            SetMethodBtnInteractable(true);
        }

        PassResult();
    }

    public void SetMethodBtnInteractable(bool btnStatus)
    {
        foreach (var button in _methodButtonStatus)
            button.Usable = btnStatus;
    }

    public void SetBtnStatus(bool status)
    {
        _methodButtonStatus[0].Usable = status;
        _methodButtonStatus[1].Usable = !status;
    }

    public void ShowError(int eventIndex) => _ShowNumberOverEvent[eventIndex].Raise();

    public void PassResult()
    {
        ShowNumber();
        _OnPassFinalNumEvent.Raise(FinalNumInt);
    }

    void ShowNumber() => _OnShowFinalNumEvent.Raise(FinalNumInt.ToString(CultureInfo.CurrentCulture));
}
