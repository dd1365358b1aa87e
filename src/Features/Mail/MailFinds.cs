/// <summary>What has come by mail, kind by kind as it is told, until all of it is shown at once.</summary>
public sealed class MailFinds(SceneObject scene)
{
    readonly OrderedDictionary<string, ChestRewardData[]> _things = [];
    readonly MailPetItem _pets = new();
    readonly MailPropCardItem _cards = new();
    readonly List<ChestRewardData> _unseen = [];
    Sprite? _chest;

    IEnumerable<ChestRewardData> All => [.. _things.Values.SelectMany(static things => things), .. _pets.Things, .. _cards.Things];

    /// <summary>Than amounts, which are only told.</summary>
    public bool HasMore => All.Any(static thing => thing.key is not ("chip" or "gold" or "diamond"));

    /// <param name="none">There is nothing of that kind.</param>
    public void Follow(string key, DoubleEvent told, SceneEvent? none = null) =>
        Follow(key, told, none, amount => ChestRewardData.Of((key, amount)));

    public void Follow(GamblingTicketEvent told, SceneEvent? none = null) =>
        Follow("ticket", told, none, static ticket => ChestRewardData.Of(("ticket", ticket.Count)));

    /// <summary>With a prize that has a name.</summary>
    public void Follow(StringEvent told, SceneEvent? none = null) =>
        Follow("prize", told, none, static name => [new() { key = "prize", name = name }]);

    public void Follow(PetItemInMailEvent told, SceneEvent? none = null)
    {
        told.To(_pets, static (p, things) => p.Initialize(things ?? new()));
        none?.To(_pets, static p => p.Initialize(new()));
    }

    public void Follow(PropCardItemInMailEvent told, SceneEvent? none = null)
    {
        told.To(_cards, static (c, cards) => c.Initialize(cards));
        none?.To(_cards, static c => c.Initialize(new()));
    }

    /// <summary>With the chest in which all of it was.</summary>
    public void Follow(SpriteEvent told) => told.To(this, static (f, chest) => f._chest = chest);

    /// <summary>Another letter is told of before this one was shown: then both are shown together.</summary>
    public void Keep() => _unseen.AddRange(All);

    /// <summary>Not where all has stayed in its letters.</summary>
    public void Show()
    {
        if (!All.Any() && _unseen.Count == 0)
            return;
        var things =
            from thing in _unseen.Concat(All)
            group thing by (thing.key, thing.name) into same
            select new ChestRewardData
            {
                key = same.Key.key,
                name = same.Key.name,
                value = same.Sum(static one => one.value),
            };
        ChestRewardShow.In(scene).Show(Wording.Of("mail.got"), things, _chest);
        _unseen.Clear();
    }

    public void Clear()
    {
        _things.Clear();
        _pets.Initialize(new());
        _cards.Initialize(new());
    }

    void Follow<T>(string key, SceneEvent<T> told, SceneEvent? none, Func<T, IEnumerable<ChestRewardData>> things)
    {
        told.To(this, (f, value) => f._things[key] = [.. things(value)]);
        none?.To(this, f => f._things[key] = []);
    }
}
