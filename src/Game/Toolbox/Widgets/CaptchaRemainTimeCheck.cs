/// <summary>A wait that goes on over the program's end, such as that for the next code.</summary>
public sealed class CaptchaRemainTimeCheck : Component
{
    /// <summary>Under which the device remembers its end.</summary>
    public string Key { get; set; } = "";

    /// <summary>With the seconds that are left.</summary>
    public readonly DoubleEvent OnRemainTime = new();

    /// <summary>No wait lasts longer, whatever the clocks say.</summary>
    public int Longest { get; init; } = 600;

    int Left => UTC.GetRemainTime(World.Store.GetInt(Key), Longest);

    public void CheckRemainTime() => OnRemainTime.Raise(Left);

    public void CheckRemainTime(string key)
    {
        Key = key;
        CheckRemainTime();
    }

    /// <summary>Begins a wait, unless one is under way.</summary>
    public void SetRemainTimeBySec(int sec)
    {
        if (Left < 1)
            SetRemainTime((int)UTC.GetUtcTimeStamp() + sec);
    }

    public void SetRemainTime(int timeStamp) => World.Store.Set(Key, timeStamp);
}
