/*
 * Builds the jackpot page of a machine's pay table, with the plates listed on the left and the
 * rules as text on the right. Fill lays out the rows but leaves each plate to its callback, so the
 * caller decides which pool it shows. It then picks the rule keys by the kind of sheet, and
 * NameHall heads them with the name of the player's room.
 */
using Zelk.Sheets;

/// <summary>The page of the pay table that says how the jackpots of a machine are won, and how they stand.</summary>
static class JackpotPage
{
    const float PlateHeight = 72;

    /// <param name="plate">Hangs the plate of the jackpot in that place.</param>
    public static void Fill(SceneObject page, SlotSheet sheet, Action<SceneObject, int, Vector2> plate)
    {
        // Own pools beyond the number of tones are left out, since a place is also an index into
        // the tones.
        var count = sheet.SharesJackpots ? JackpotPlates.Tones.Length : Math.Min(sheet.Pools.Length, JackpotPlates.Tones.Length);
        var list = page.Child("List").At(-298, 0, 330, page.Size.Y - 10);
        list.Draw(Look.Well);
        for (var place = 0; place < count; place++)
        {
            var item = list.Child("Row").At(0, ((count - 1) / 2f - place) * 134, 300, 124);
            plate(item.Child("Plate").At(0, sheet.SharesJackpots ? 22 : 0, 296, PlateHeight), place, new(296, PlateHeight));
            // Each place further down has one coin less. The coins are centred 44 apart, so four
            // would stand at -66, -22, 22 and 66.
            for (var coin = 0; sheet.SharesJackpots && coin < Jackpots.MostCoins - place; coin++)
                item.Child("Coin").At((coin - (Jackpots.MostCoins - place - 1) / 2f) * 44, -38, 43, 40).Draw(Look.JackpotCoin);
        }

        // The first arm that fits decides: a sheet that shares jackpots and also has pools of its
        // own gets the second, even on islands.
        string[] rules = sheet switch
        {
            { SharesJackpots: false } =>
            [
                sheet.Pools == CoinSheet.Pools ? "jackpots.held" : $"jackpots{sheet.Id}",
                "jackpots.own",
                "jackpots.near",
            ],
            { Pools.Length: > 0 } => ["jackpots.coins", "jackpots.shared", "jackpots.stars", $"jackpots{sheet.Id}"],
            { IsOnIslands: true } => ["jackpots.coins", "jackpots.island", "jackpots.stars"],
            _ => ["jackpots.coins", "jackpots.shared", "jackpots.stars"],
        };
        var text = page.Child("Text").At(172, 0, 590, page.Size.Y - 10);
        text.Draw(Look.Well);
        NameHall(text);
        var height = 372f / rules.Length;
        foreach (var (place, rule) in rules.Index())
        {
            // Three rules get 124 each and stand at 106, -18 and -142; the 18 keeps them clear of
            // the hall's name.
            var y = ((rules.Length - 1) / 2f - place) * height - 18;
            text.Child("Mark").At(-266, y, 24, 24).Draw(Look.Coin);
            text.Child("Rule").At(18, y, 510, height - 8).Write("", Styles.Reading with { Across = Align.Start }).Speak(rule);
        }
    }

    /// <summary>Each hall has its own.</summary>
    static void NameHall(SceneObject text)
    {
        var name = text.Child("Hall").At(0, text.Size.Y / 2 - 28, 540, 32).Write("", Styles.Golden.Sized(23));
        var halls = text.Add(
            new JpInSlotGameManager
            {
                _JpBetLevelEvents =
                [
                    .. Rooms.All.Select(static room => new JpInSlotGameManager.jpDataStruct(room.Number, $"hall{room.Number}")),
                ],
            }
        );
        foreach (var hall in halls._JpBetLevelEvents)
            hall.jpObjectEvent.To(name, (label, _) => label.Speak(hall.id));
        // Raises only the row of the player's room, so the listeners have to be attached before;
        // without a matching room the name stays empty.
        halls.SetBetLevel();
    }
}
