/*
 * Sends a new player three separate letters, one with a silver card pack, one with a voucher for
 * ten spins in any room and game, and one with 50,000 chips.
 */
namespace Zelk.PlayServer;

/// <summary>The letters that wait for whoever is new.</summary>
static class Welcome
{
    const long Gift = 50_000;

    const int Spins = 10;

    [Welcomes]
    static void Write(Turn turn, string uid)
    {
        Mails.Send(turn, uid, new Letter("card.letter", "card.letterText") { CardPack = CardPacks.Silver });
        var voucher = new Voucher(Voucher.AnyRoom, Voucher.AllGames, "betStage2", Spins, Spins);
        Mails.Send(turn, uid, new Letter("voucher.letter", "voucher.letterText") { Voucher = voucher });
        Mails.Send(turn, uid, new Letter("letter.welcome", "letter.welcomeText") { Chip = Gift });
    }
}
