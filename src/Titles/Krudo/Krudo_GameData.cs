namespace SlotModule;

/// <summary>What a script tells of the works.</summary>
public sealed record KrudoSpData
{
    public int attack_flag,
        cur_state,
        next_state,
        win_flag;
    public double attack_win;
}

/// <summary>The works' part of the last spin, script by script.</summary>
public sealed class Krudo_GameData : MonoSingleton<Krudo_GameData>
{
    public List<KrudoSpData> SpData { get; } = [];

    /// <param name="spindata">As the server tells it.</param>
    public void SetSpinSpData(Dictionary<string, object?> spindata)
    {
        SpData.Clear();
        foreach (var script in spindata.Map("reel").Maps("script"))
            if (script.Map("sp") is { } sp)
                SetSpData(sp);
    }

    /// <summary>Reads what the spin that is being shown tells of itself.</summary>
    public void SetSpinResponseSpData()
    {
        SpData.Clear();
        foreach (var script in GameProxy.Instance.ShownResponse?.SCRIPT_DATA_ST ?? [])
            if (script.sp.Count > 0)
                SetSpData(script.sp);
    }

    public void SetSpData(Dictionary<string, object?> dic)
    {
        var data = new KrudoSpData { attack_win = dic.Amount("attack_win") };
        dic.Take("attack_flag", ref data.attack_flag);
        dic.Take("cur_state", ref data.cur_state);
        dic.Take("next_state", ref data.next_state);
        dic.Take("win_flag", ref data.win_flag);
        SpData.Add(data);
    }
}
