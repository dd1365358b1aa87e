/// <summary>What a letter holds for the card case, thing by thing.</summary>
public sealed class MailPropCardItem
{
    readonly List<ChestRewardData> _things = [];

    public MailPropCardItem()
    {
        _OnInit.To(_things, static t => t.Clear());
        // The place in this array gives the stars, counted from 1: _OnScrap0Event is told as ★1,
        // _OnScrap2Event as ★3. Changing the order would mislabel the scraps.
        foreach (var (level, told) in ((IntEvent[])[_OnScrap0Event, _OnScrap1Event, _OnScrap2Event]).Index())
            told.To(_things, (t, count) => t.Add(
                    new()
                    {
                        key = "cardScrap",
                        value = count,
                        name = $"★{level + 1} {Wording.Of(count == 1 ? "card.scrap" : "card.scraps")}",
                    }
                ));
        // All letters together may hold several.
        _OnCardPackEvent.To(_things, static (t, names) => t.AddRange(
                names
                    .Split(", ", StringSplitOptions.RemoveEmptyEntries)
                    .CountBy(static pack => pack)
                    .Select(static packs => new ChestRewardData
                    {
                        key = "cardPack",
                        value = packs.Value,
                        name = packs.Key,
                    })
            ));
    }

    /// <summary>Something else is told from now on.</summary>
    public readonly SceneEvent _OnInit = new();

    /// <summary>With the scraps of a level.</summary>
    public readonly IntEvent _OnScrap0Event = new(),
        _OnScrap1Event = new(),
        _OnScrap2Event = new();

    /// <summary>
    /// With pack names joined by a comma and a space. "A, B, A" becomes two things, A with 2 and B
    /// with 1.
    /// </summary>
    public readonly StringEvent _OnCardPackEvent = new();

    /// <summary>
    /// Hands out the list itself, so the next Initialize changes what an earlier caller still
    /// holds; copy it to keep it.
    /// </summary>
    public IEnumerable<ChestRewardData> Things => _things;

    public void Initialize(PropCardItemInMail data)
    {
        // Empties the list before the events below add to it. A letter without scraps or packs
        // therefore leaves nothing of the one before.
        _OnInit.Raise();
        _OnScrap0Event.RaiseSome(data.ScrapData.scrapLevel_0);
        _OnScrap1Event.RaiseSome(data.ScrapData.scrapLevel_1);
        _OnScrap2Event.RaiseSome(data.ScrapData.scrapLevel_2);
        if (data.cardPackName.Length > 0)
            _OnCardPackEvent.Raise(data.cardPackName);
    }
}
