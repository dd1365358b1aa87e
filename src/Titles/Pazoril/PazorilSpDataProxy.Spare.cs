/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class PazorilSpDataProxy
{
    /// <summary>What else the server tells of the giant's strip, for whoever asks.</summary>
    public int big_obj_idx
    {
        get => _now.big_obj_idx;
        set => _now.big_obj_idx = value;
    }

    public int reel_idx
    {
        get => _now.reel_idx;
        set => _now.reel_idx = value;
    }

    public int show_flag
    {
        get => _now.show_flag;
        set => _now.show_flag = value;
    }

    public int start_pos
    {
        get => _now.start_pos;
        set => _now.start_pos = value;
    }

    public void Save() => _SaveData();

    /// <summary>Goes back to what was kept, and shows it.</summary>
    public void Load()
    {
        _LoadData();
        Started();
    }
}
