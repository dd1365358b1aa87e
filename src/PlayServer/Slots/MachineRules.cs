using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// What a game without reels says when the player comes to his machine. One for each, found by its sheet.
/// </summary>
abstract class MachineRules
{
    static readonly Lazy<Dictionary<string, MachineRules>> All = new(static () =>
        typeof(MachineRules)
            .Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(MachineRules)) && !type.IsAbstract)
            .Select(static type => (MachineRules)Activator.CreateInstance(type)!)
            .ToDictionary(static rules => rules.Sheet.Id)
    );

    public abstract MachineSheet Sheet { get; }

    /// <summary>What can be wished for, to see it at once.</summary>
    public virtual IEnumerable<string> Wishes => [];

    public static MachineRules Of(MachineSheet sheet) => All.Value[sheet.Id];

    public abstract object Enter(Call call, Seat seat);

    /// <summary>
    /// The same rules without a house around them, for developers: functions by their names, each from text to text. Nothing is paid.
    /// </summary>
    public virtual Dictionary<string, Func<string, string>> Engine() => [];

    /// <summary>A play by the way of the slot machines. Not every machine goes it.</summary>
    public virtual object Play(Call call, Seat seat) => call.Refuse("202.005", "NetworkReboot");
}
