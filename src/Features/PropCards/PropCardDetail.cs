/// <summary>The chosen card: what it is for, and what can be done with it.</summary>
public sealed class PropCardDetail : Component
{
    const float Wide = 330;

    public required PropCardCardItem Card { get; init; }

    public required Label Title { get; init; }

    public required Label Place { get; init; }

    public required Label About { get; init; }

    public required Label Chance { get; init; }

    public required Button Use { get; init; }

    public required Button Better { get; init; }

    /// <summary>
    /// Title and description are written by the card's own events, so SetView leaves those labels
    /// alone, while Place is put together from two sources: the game name from SetView and the room
    /// name appended here.
    /// </summary>
    public static PropCardDetail Build(SceneObject page, float x, float y)
    {
        var item = page.Child("Chosen card").At(x, y, Wide, 494);
        item.Draw(Look.Well);
        // A child of the panel added ahead of the card, so its glow belongs to the panel and stays
        // still when Fail shakes the card.
        var light = item.Child("Light").At(0, 114, 310, 300).Draw(Look.Light);
        (light.IsLight, light.Color, light.Alpha) = (true, Palette.Of(0x9A5A10), 0.8f);
        var card = PropCardCardItem.Build(item.Child("Card").At(0, 120), CardLook.Wide);
        // Only those in the list are chosen by a press.
        card.Owner.Get<Button>()!.Remove();
        var detail = item.Add(
            new PropCardDetail
            {
                Card = card,
                Title = item.Child("Title").At(0, -20, Wide - 30, 34).Write("", Styles.Golden.Sized(23)),
                Place = item.Child("Place").At(0, -47, Wide - 30, 26).Write("", Styles.Text.Sized(17).Colored(Palette.PaleGold)),
                About = item.Child("About").At(0, -71, Wide - 30, 22).Write("", Styles.Text.Sized(15)),
                // Only a machine takes the card; from elsewhere this leads to one.
                Use = item.Button(SceneCheck.CheckInGameType(0) ? "card.use" : "voucherWheel.play", Tone.Green, 0, -114, Wide - 50, 54, 21),
                Chance = item.Child("Chance").At(0, -160, Wide - 30, 28).Write("", Styles.Text.Sized(16).Colored(Palette.PaleGold)),
                Better = item.Button("card.upgrade", Tone.Violet, 0, -204, Wide - 50, 48, 18),
            }
        );
        detail.Title.Follow(card._OnTitle);
        detail.About.Follow(card._OnDescription);
        // The handler appends to the label, so it needs a fresh game name there first; otherwise
        // rooms would pile up behind one another.
        card._OnRoomName.To(detail.Place, static (p, room) => p.Text += $" · {room}");
        detail.Use.OnClick.To(card, static c => c.Use());
        return detail;
    }

    public void SetView(PropCardCardData card)
    {
        // Written before Card.SetView, because a room name raised from there is appended to this
        // text and would be lost if the game name came afterwards.
        Place.Text = MultilanguageManager.GetGameName(card.gameId);
        Card.SetView(card);
        // A probability of 0, which is also what Read gives when the reply has no such key, means
        // that the card cannot grow: the line then says so and the upgrade button is unusable.
        // With 30, the line names bet, 30 and cost, and the button works.
        var canGrow = card.upgradeProbability > 0;
        Chance.Text = canGrow
            ? Wording.Format("card.chance", card.upgradeBet, card.upgradeProbability, card.upgradeGold)
            : Wording.Of("card.highest");
        Better.Usable = canGrow;
    }

    /// <summary>The card stays as it was.</summary>
    public void Fail()
    {
        // Nothing of the shown card is changed here; a message and half a second of shaking are
        // the whole answer to a failed try.
        Refusals.Prompt("card.notBetter");
        Run(Motions.Shake(9, 4).Over(Card.Owner, 0.5));
    }
}
