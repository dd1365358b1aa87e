namespace Zelk.Sheets;

/// <summary>What hangs from the header at a festival: some things on a thread, between leaves.</summary>
public sealed record Festival(string Name, string[] Things, string Leaves, string Thread)
{
    public static readonly Festival[] All =
    [
        new("winter", ["⭐", "🔔", "❄️", "🎁", "⭐"], "#2F8F4E", "#FFD75A"),
        new("newyear", ["🏮", "🧧", "🏮", "🧧", "🏮"], "#D8343A", "#FFD75A"),
        new("spring", ["🌸", "🐣", "🌷", "🦋", "🌸"], "#7CC65A", "#FFE9F2"),
        new("summer", ["🍉", "🐚", "⭐", "🍋", "🐠"], "#2FB5C0", "#FFF3B0"),
        new("autumn", ["🍁", "🎃", "🍄", "🌰", "🍁"], "#C9702A", "#FFC35A"),
    ];
}
