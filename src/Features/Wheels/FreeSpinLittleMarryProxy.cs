/// <summary>What lies on the wheel of vouchers.</summary>
public sealed class FreeSpinLittleMarryProxy : MonoSingleton<FreeSpinLittleMarryProxy>
{
    public const string Chips = "chip",
        FreeSpins = "freeSpin";

    /// <param name="type">"freeSpin" or "chip".</param>
    /// <param name="gameId">Where the free spins are for.</param>
    public readonly record struct FreeSpinRewardInfo(string type, string gameId, int value);

    public List<FreeSpinRewardInfo> _FreeSpinRewardInfoList { get; } = [];

    /// <summary>There are only free spins and chips on it, whatever a server calls them; and only spins have a game.</summary>
    public void AddRewardInfo(Dictionary<string, object?> dic)
    {
        var (type, game) = (dic.Text("type"), dic.Text("gameId"));
        _FreeSpinRewardInfoList.Add(new(type == FreeSpins || game.Length > 0 ? FreeSpins : Chips, game, dic.Int("value")));
    }
}
