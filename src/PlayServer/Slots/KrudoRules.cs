/*
 * Runs a slot with a state that outlasts the single spin. Play takes the Works left by the spin
 * before, lets it act on this one, and stores what Next makes of it. Free games draw a state of
 * their own for each spin and hand on none. Tell writes the state, the next one and the attack
 * into each script, and Moments and PriceAgain read them back from the first.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// What the works are at lasts for some spins: a belt that multiplies wins, a laser that turns lost spins once more and burns
/// cells wild, or a robot that gets ready. It may attack, and that pays by itself.
/// </summary>
sealed class KrudoRules : GatheringRules<KrudoRules.Works>
{
    /// <summary>Bets that an attack pays, from its least to its most, by its strength.</summary>
    static readonly (int Least, int Most)[] Attacks = [(1, 4), (4, 10), (12, 30)];

    const int AttackInFreeGamesOnceIn = 6;

    /// <summary>
    /// Left counts the spins that the state still acts on, the coming one included: a belt that
    /// starts with 4 acts at 4, 3, 2 and 1. An attack needs no count, as it ends after one spin.
    /// </summary>
    public sealed record Works(int State = KrudoSheet.Idle, int Left = 0)
    {
        public Works()
            : this(KrudoSheet.Idle) { }
    }

    public override SlotSheet Sheet => KrudoSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new(MomentsOf(KrudoSheet.Sheet))
        {
            ["belt"] = static result => result.Scripts[0] is { Times: > 1, Win: > 0 },
            ["laser"] = static result => result is { Scripts.Length: 2, Win: > 0 },
            ["robot"] = static result => Of(result, "next_state") >= KrudoSheet.Attack,
            ["attack"] = static result => Of(result, "attack_flag") > 0,
        };

    /// <summary>
    /// The values are boxed, so the cast must name the very type that Tell stored: long here, int
    /// in Of.
    /// </summary>
    public override long PriceAgain(SlotSpin spin, SlotResult result) => (long)result.Scripts[0].Sp["attack_win"];

    /// <summary>
    /// Gives the state in which the wished moment can happen on the next spin. Belt and laser still
    /// need a win, and the robot its one chance in three.
    /// </summary>
    protected override object? MemoryBefore(string wish) =>
        wish switch
        {
            "belt" => new Works(KrudoSheet.Belt, 3),
            "laser" => new Works(KrudoSheet.Laser, 3),
            "robot" => new Works(KrudoSheet.Robot, 3),
            "attack" => new Works(KrudoSheet.Attack + 1),
            _ => null,
        };

    protected override SlotResult Play(SlotSpin spin, Works works)
    {
        var (isFree, chance) = (spin.Game == SlotGame.Free, spin.Chance);
        // In free games the robot is awake, and the works behind it stand still.
        if (isFree)
            works = chance.Next(AttackInFreeGamesOnceIn) == 0 ? new(KrudoSheet.Attack + chance.Next(2)) : new();
        var next = isFree ? new Works() : Next(works, chance);
        var times = works.State == KrudoSheet.Belt ? KrudoSheet.Multipliers[chance.Next(KrudoSheet.Multipliers.Length)] : 1;
        // The states from Attack upwards are attacks of strength 1, 2 and 3, each one row of
        // Attacks. Both ends of a row can be drawn: strength 2 pays from 4 to 10 bets.
        var strength = works.State >= KrudoSheet.Attack ? works.State - KrudoSheet.Attack + 1 : 0;
        var attack = strength > 0 ? spin.Bet * chance.Next(Attacks[strength - 1].Least, Attacks[strength - 1].Most + 1) : 0;
        var fallen = SlotMaths.Fall(Sheet, chance, isFree);
        var paid = SlotMaths.Pay(Sheet, fallen, spin.Bet, times);
        // The belt is only seen where lines have won, so scatters alone are not multiplied either.
        if (paid.Lines.Length == 0)
            paid = SlotMaths.Pay(Sheet, fallen, spin.Bet, 1);
        // Tell comes before the attack is added, so win_flag speaks of the paid window alone.
        var first = Tell(paid) with { OwnWin = attack };
        var memory = isFree ? null : next;
        // The laser acts only on a spin that brought neither a win nor free games. What it turns
        // again may lose too.
        if (works.State != KrudoSheet.Laser || first.Win + first.FreeGames > 0)
            return new(first) { Memory = memory };

        var again = SlotMaths.Fall(Sheet, chance, isFree, 1, 1, 1, 1, 1);
        // The first reel is left out; two to four of the other cells burn wild.
        int[] cells = [.. Enumerable.Range(0, Sheet.Cells).Where(cell => cell % Sheet.Reels > 0)];
        chance.Shuffle(cells);
        cells = cells[..chance.Next(2, 5)];
        return new(
            first,
            Tell(
                SlotMaths.Mark(
                    SlotMaths.Pay(Sheet, SlotMaths.Put(again, cells, Sheet.NumberOf('W')), spin.Bet, 1),
                    cells,
                    SlotReply.WildCell
                )
            )
        )
        {
            Memory = memory,
        };

        SlotOutcome Tell(SlotOutcome script) =>
            script with
            {
                Sp = new()
                {
                    ["cur_state"] = works.State,
                    ["next_state"] = next.State,
                    ["attack_flag"] = strength,
                    ["attack_win"] = attack,
                    ["win_flag"] = script.Win > 0 ? 1 : 0,
                    ["index"] = Enumerable.Range(0, Sheet.Reels),
                    ["mode"] = Enumerable.Range(0, Sheet.Reels).Select(reel => script.Modes.ElementAtOrDefault(reel)),
                    ["start_pos"] = script.Stops,
                    ["symbol_top"] = script.Above,
                },
            };
    }

    /// <summary>
    /// The order of the cases matters. A robot first has one chance in three to attack, with
    /// strengths 1, 2 and 3 in 6, 3 and 1 of ten cases; if it does not, it falls through to the
    /// countdown like belt and laser. Starting at 4 it gets four such chances, so in 16 of 81 cases
    /// it goes idle without an attack.
    /// </summary>
    static Works Next(Works works, Random chance) =>
        works switch
        {
            { State: >= KrudoSheet.Attack } => new(),
            { State: KrudoSheet.Robot } when chance.Next(3) == 0 => new(
                KrudoSheet.Attack
                    + chance.Next(10) switch
                    {
                        < 6 => 0,
                        < 9 => 1,
                        _ => 2,
                    }
            ),
            { State: not KrudoSheet.Idle, Left: > 1 } => works with { Left = works.Left - 1 },
            { State: not KrudoSheet.Idle } => new(),
            _ => chance.Next(90) switch
            {
                < 3 => new(KrudoSheet.Belt, 4),
                < 5 => new(KrudoSheet.Laser, 3),
                < 8 => new(KrudoSheet.Robot, 4),
                _ => works,
            },
        };

    static int Of(SlotResult result, string key) => (int)result.Scripts[0].Sp[key];
}
