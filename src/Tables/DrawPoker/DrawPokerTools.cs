/*
 * Adds a developer page on which the next cards can be laid out by hand. Fill draws the places and
 * a picture of each card, and wires them to one DrawPokerTools, which writes the choice straight
 * into the engine's BackDoorDS and BackDoorDV. Those arrays hold the state; CardAt and Put
 * translate between them and a single card number. Nothing is sent until the order button is
 * pressed, and the chance button takes the order back.
 */
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>Developers choose the five cards that are dealt, and the five that wait for the draw.</summary>
sealed class DrawPokerTools : Component
{
    const int Ranks = DrawPokerSheet.Ranks;

    public required DragonTigerRandEngine Engine { get; init; }

    public required (Toggle Light, Image Face)[] Places { get; init; }

    /// <summary>
    /// The index is the card number that CardAt and Put use: 0 stands apart, and the others follow
    /// in runs of Ranks.
    /// </summary>
    readonly Sprite[] _faces = DrawPokerLook.Faces;

    /// <summary>Where the next card is put.</summary>
    int _place;

    public static void Build(SceneObject game, DragonTigerRandEngine engine)
    {
        if (DeveloperTools.AreOn)
            game.Add(new ToolPage { Title = "tools.cards", Fill = page => Fill(page, engine) });
    }

    static void Fill(SceneObject page, DragonTigerRandEngine engine)
    {
        const float size = 0.57f,
            left = -474,
            step = 102;
        var group = page.Add(new ToggleGroup());
        // Hand places make a row, and the next row lies 166 lower. The first place starts switched
        // on, in step with _place being 0.
        var places = Enumerable
            .Range(0, engine.BackDoorDV.Length)
            .Select(i =>
            {
                var item = page.Child($"Place {i}")
                    .At(
                        left + i % DrawPokerSheet.Hand * step,
                        76 - i / DrawPokerSheet.Hand * 166,
                        DrawPokerLook.CardWide * size,
                        DrawPokerLook.CardHigh * size
                    );
                var light = item.Child("Light").At(0, 0, item.Size.X + 20, item.Size.Y + 20);
                light.Draw(Look.Tab(true));
                return (
                    item.Add(
                        new Toggle
                        {
                            OnLook = light,
                            Group = group,
                            IsOn = i == 0,
                        }
                    ),
                    item.Child("Face").Fill().Add(new Image())
                );
            });
        // It needs the finished places, so the clicks are wired afterwards.
        var tools = page.Add(new DrawPokerTools { Engine = engine, Places = [.. places] });
        Word("tools.dealt", 152);
        Word("tools.drawn", -14);
        for (var i = 0; i < tools.Places.Length; i++)
        {
            // A for loop shares one i among its closures; without this copy, a later click would
            // use the value i ended with.
            var place = i;
            tools.Places[i].Light.OnClick.To(tools, t => t._place = place);
            // The places start with cards 1, 2, 3 and so on, all different, which is the state
            // that Choose preserves. This already writes to the engine.
            tools.Put(place, place + 1);
        }

        for (var i = 0; i < tools._faces.Length; i++)
        {
            var card = i;
            var item = page.Child($"Card {i}")
                .At(
                    i == 0 ? 42 : 42 + (i - 1) % Ranks * 40,
                    i == 0 ? -154 : 108 - (i - 1) / Ranks * 62,
                    38,
                    38 * DrawPokerLook.CardHigh / DrawPokerLook.CardWide
                );
            item.Draw(tools._faces[i]);
            item.Add(new Button()).OnClick.To(tools, t => t.Choose(card));
        }

        // The wishes are turned into text at the click, so they hold the choice as it is then.
        page.Button("tools.order", Tone.Green, -120, -262, 225, 50, 18).OnClick.To(() => Order(JsonText.Write(engine.Wishes)));
        page.Button("tools.chance", Tone.Grey, 120, -262, 225, 50, 18).OnClick.To(() => Order(""));

        // An engine on this machine is told with the next deal.
        void Order(string cards)
        {
            engine.GetBackDoor = cards.Length > 0;
            SlotToolProxy.Instance.Bring(cards);
        }

        void Word(string key, float y) => page.Child(key).At(left + 2 * step, y, 460, 26).Write("", Styles.Small).Speak(key);
    }

    /// <summary>There is only one of each: a card that lies elsewhere changes places.</summary>
    void Choose(int card)
    {
        // The swap must come before the card is put down, while the old card can still be read. If
        // place 0 holds 1 and place 3 holds 4, choosing 4 leaves 4 in place 0 and 1 in place 3.
        for (var i = 0; i < Places.Length; i++)
            if (CardAt(i) == card)
                Put(i, CardAt(_place));
        Put(_place, card);
        // Moves on by one, and from the last place back to the first, so a whole deal can be
        // clicked in sequence.
        _place = (_place + 1) % Places.Length;
        Places[_place].Light.IsOn = true;
    }

    /// <summary>
    /// The inverse of Put. With 13 ranks, card 17 is stored as 2 and 4, and (2 - 1) * 13 + 4 gives
    /// 17 again. A value of 0 means card 0, whatever else is stored.
    /// </summary>
    int CardAt(int place) => Engine.BackDoorDV[place] == 0 ? 0 : (Engine.BackDoorDS[place] - 1) * Ranks + Engine.BackDoorDV[place];

    /// <summary>
    /// Changes the engine and the picture together, so that the page shows what would be ordered.
    /// </summary>
    void Put(int place, int card)
    {
        (Engine.BackDoorDS[place], Engine.BackDoorDV[place]) = card == 0 ? (0, 0) : ((card - 1) / Ranks + 1, (card - 1) % Ranks + 1);
        Places[place].Face.Sprite = _faces[card];
    }
}
