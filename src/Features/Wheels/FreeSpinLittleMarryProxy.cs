/// <summary>What lies on the wheel of vouchers.</summary>
public sealed class FreeSpinLittleMarryProxy : MonoSingleton<FreeSpinLittleMarryProxy>
{
    public const string Chips = "chip",
        FreeSpins = "freeSpin";

    /// <param name="type">"freeSpin" or "chip".</param>
    /// <param name="gameId">Where the free spins are for.</param>
    public readonly record struct FreeSpinRewardInfo(string type, string gameId, int value);

    public List<FreeSpinRewardInfo> _FreeSpinRewardInfoList { get; } = [];

    /// <summary>Whatever a server calls free spins, only they have a game.</summary>
    public void AddRewardInfo(Dictionary<string, object?> dic) =>
        _FreeSpinRewardInfoList.Add(
            new(dic.Text("gameId") is { Length: > 0 } ? FreeSpins : dic.Text("type"), dic.Text("gameId"), dic.Int("value"))
        );
}
