using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Made-up players who stay the same from evening to evening: seats, chat, friends, boards and ranks all draw from them.
/// They have no account, so nobody can come in as one.
/// </summary>
static class Cast
{
    /// <summary>Real players have eight digits.</summary>
    const int First = 1_000_001,
        HoursAtATime = 3;

    const string Names =
        "Mira Tomás Yuki Bruno Xiao-Mei Odette Karim Lucía Finn Wanda Mateo Ingrid Rashid 小雨 Pilar Noah Svea Diego 阿明 Clara Otis Inés Radu Hana Camilo Greta 子晴 Felix "
        + "Valeria Ezra Aino Ramón 美玲 Tilda Joaquín Nils Zofia Marisol 志偉 Ruth Andrés Elif Pascal Rosa Levin 嘉欣 Marta Hugo Dalia Sergio Enya 大衛 Paloma Arlo Noor Iván Lotte 思敏 Ciro Wren";

    public static readonly Player[] All = [.. Names.Split(' ').Select(Make)];

    static readonly int Halls = Games.All.Length * Rooms.All.Length;

    public static bool Has(string uid) => NumberOf(uid) >= 0;

    public static Player? Find(string uid) => NumberOf(uid) is >= 0 and var number ? Member(number) : null;

    public static Player? Named(string name)
    {
        var plain = name.TrimEnd([.. "0123456789"]);
        var place = Array.FindIndex(All, member => member.Nickname.Equals(plain, StringComparison.OrdinalIgnoreCase));
        if (place < 0)
            return null;
        if (plain == name)
            return All[place];
        return int.TryParse(name[plain.Length..], out var namesake) && namesake > 0 && namesake < Halls
            ? Member(place + namesake * All.Length)
            : null;
    }

    /// <summary>
    /// Those who play in the hall of a game, and in no other. There are more halls than names: most of them have a number behind
    /// theirs, and each of <see cref="All"/> is at home in one.
    /// </summary>
    public static IEnumerable<string> In(Game game, Room room)
    {
        var hall = Array.IndexOf(Games.All, game) * Rooms.All.Length + room.Number;
        return Enumerable.Range(0, All.Length).Select(name => $"{First + name + (hall + name * 7) % Halls * All.Length}");
    }

    /// <summary>They come and go by the hour, each at his own.</summary>
    public static bool IsHere(string uid, long now) => (int.Parse(uid) * 7L + now / 3600 / HoursAtATime) % 5 != 0;

    public static Player AnyHere(Turn turn, string purpose, string except = "")
    {
        var here = All.Where(member => member.Uid != except && IsHere(member.Uid, turn.Now)).ToArray();
        return here[turn.Chance(purpose).Next(here.Length)];
    }

    public static Player MakeUp(string uid, string regType, string name, int level = 1, int vip = 0) =>
        new(uid, regType, null, null, null, name, Faces.PathOf(uid), "", "", level, 0, vip, 0, false, false, 1, 0, 0, 0, 0);

    static int NumberOf(string uid) =>
        int.TryParse(uid, out var number) && number >= First && number < First + All.Length * Halls ? number - First : -1;

    static Player Member(int number) =>
        number < All.Length ? All[number] : Make($"{All[number % All.Length].Nickname}{number / All.Length}", number);

    static Player Make(string name, int number)
    {
        var chance = new Random(number);
        return MakeUp($"{First + number}", Players.OwnAccount, name, chance.Next(3, 90), chance.Next(0, 6));
    }
}
