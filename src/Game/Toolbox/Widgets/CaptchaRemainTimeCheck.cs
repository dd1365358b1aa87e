/// <summary>A wait that goes on over the program's end, such as that for the next code.</summary>
public sealed class CaptchaRemainTimeCheck : Component
{
    /// <summary>Under which the device remembers its end.</summary>
    public string Key { get; set; } = "";

    /// <summary>With the seconds that are left.</summary>
    public readonly DoubleEvent OnRemainTime = new();

    /// <summary>It lasts no longer than it did when it began, whatever the clocks say.</summary>
    int Left => UTC.GetRemainTime(World.Store.GetInt(Key), World.Store.GetInt(LengthKey));

    string LengthKey => $"{Key}.length";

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

    public void SetRemainTime(int timeStamp)
    {
        World.Store.Set(Key, timeStamp);
        World.Store.Set(LengthKey, timeStamp - (int)UTC.GetUtcTimeStamp());
        World.Store.Flush();
    }
}
