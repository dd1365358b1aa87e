namespace Zelk.Sheets;

/// <summary>The faces that players send one another, in the pages of their picker. A message carries page and place, joined by "_".</summary>
public static class Emojis
{
    public static readonly string[][] Pages =
    [
        "😀 😂 😍 😎 🤩 🥳 😇 😜 🤔 😮 😢 😭 😡 😴 🤯 👋 👍 👎 👏 🙏 💪 🤞 🫶 🤝".Split(' '),
        "🍀 🎰 🎉 🎁 🏆 👑 💰 💎 🪙 🎲 🃏 🎯 🔥 ⭐ 🌈 ⚡ ❤️ 💔 💯 🚀 ⏰ ☕ 🍕 🍰".Split(' '),
        "🐼 🦊 🐯 🐸 🐵 🦄 🐲 🐙 🐬 🦉 🐝 🐢 🐶 🐱 🐰 🐻 🐨 🐷 🐔 🦁 🐧 🦋 🐳 🐾".Split(' '),
    ];

    /// <summary>Null for a code that stands for none.</summary>
    public static string? Find(string code) =>
        code.Split('_') is [var page, var place]
        && int.TryParse(page, out var p)
        && int.TryParse(place, out var i)
        && p >= 0
        && p < Pages.Length
        && i >= 0
        && i < Pages[p].Length
            ? Pages[p][i]
            : null;
}
