/// <summary>How long a player waits until the next message of a kind may go to his phone. The wait goes on over the program's end.</summary>
public sealed class MessageCountDownManager : Component
{
    /// <summary>In seconds.</summary>
    public int time = 180;

    /// <summary>With the seconds that are left.</summary>
    public readonly IntEvent OnCDTimeSet = new();

    public readonly SceneEvent OnCDTimeStop = new();

    /// <summary>What would last longer is over: the machine's clock has been set back since.</summary>
    int _longestWait = 600;

    static Dictionary<string, long> Ends => PlayerProxy.Instance._CDTimeData._CDTimeList;

    public void SetCountDownTime(string kind) => SetCountDownTime(kind, time);

    public void SetCountDownTime(string kind, int addTime)
    {
        _longestWait = Math.Max(_longestWait, addTime);
        Ends[kind] = UTC.GetFutureTimeStamp(addTime);
    }

    public int GetCountDownTimeInPrep(string kind) => UTC.GetRemainTime(Ends.GetValueOrDefault(kind), Math.Max(time, _longestWait));

    public void GetCountDownTime(string kind)
    {
        if (GetCountDownTimeInPrep(kind) is > 0 and var left)
            OnCDTimeSet.Raise(left);
        else
            OnCDTimeStop.Raise();
    }

    public void CheckCDTime(string kind) => GetCountDownTime(kind);
}
