/// <summary>What the start says while the player waits.</summary>
public sealed class BootParameter
{
    /// <summary>The keys of the notices, in the order of their turn.</summary>
    public string[] _LoadingNoticeKey = [];

    public int GetLoadingNoticeKeyCount() => _LoadingNoticeKey.Length;

    /// <summary>Counted from 1; empty where there is none.</summary>
    public string GetLodingNoticeByIndex(int index) => _LoadingNoticeKey.ElementAtOrDefault(index - 1) ?? "";
}
