/// <summary>What a letter holds for the pets' house, thing by thing.</summary>
public sealed class MailPetItem
{
    const string Key = "petCollectionKey";

    readonly List<ChestRewardData> _scriptItemList = [],
        _scriptList = [],
        _stones = [];

    /// <summary>
    /// The events are declared further down, but field initializers run before this body, so they
    /// exist when it hangs its listeners on them.
    /// </summary>
    public MailPetItem()
    {
        // Clears the stones only; the other two lists are emptied by the methods that fill them.
        _OnInit.To(_stones, static s => s.Clear());
        foreach (
            var (key, name, told) in ((string, string, IntEvent)[])
                [
                    ("redStone", "b253", _OnRedStoneEvent),
                    ("greenStone", "b254", _OnGreenStoneEvent),
                    ("blueStone", "b252", _OnBlueStoneEvent),
                ]
        )
            told.To(_stones, (s, count) => s.Add(Found(key, count, Wording.Of(name))));
    }

    /// <summary>Something else is told from now on.</summary>
    public readonly SceneEvent _OnInit = new();

    public readonly IntEvent _OnRedStoneEvent = new(),
        _OnGreenStoneEvent = new(),
        _OnBlueStoneEvent = new();

    /// <summary>All that lies in the letter, eggs first.</summary>
    public IEnumerable<ChestRewardData> Things => [.. _scriptItemList, .. _scriptList, .. _stones];

    /// <summary>Takes the place of what another letter has held.</summary>
    public void Initialize(PetItemInMail data)
    {
        // Has to come first: each stone event adds to the list, so without it the stones of the
        // former letter would be counted again.
        _OnInit.Raise();
        _OnRedStoneEvent.RaiseSome(data.redStone);
        _OnGreenStoneEvent.RaiseSome(data.greenStone);
        _OnBlueStoneEvent.RaiseSome(data.blueStone);
        ShowPetCollection(data.petCollectionList);
        ShowPetItemData(data.playerPetDataList);
    }

    /// <summary>
    /// Replaces the former finds. Only the key gets a name here, in the singular for exactly 1;
    /// other finds go out with an empty name.
    /// </summary>
    public void ShowPetCollection(IEnumerable<PetCollection> petCollections)
    {
        DespawnPetCollection();
        _scriptList.AddRange(
            petCollections.Select(static find =>
                Found(find.key, find.value, find.key == Key ? Wording.Of(find.value == 1 ? "explore.key" : "explore.keys") : "")
            )
        );
    }

    /// <summary>
    /// Entries with the same id become one thing: counts of 1 and 2 for one egg give a single entry
    /// of 3, named in the plural. The sum decides the wording, not the single entries.
    /// </summary>
    public void ShowPetItemData(IEnumerable<PetBaseInfo> playerPetDatas)
    {
        DespawnPetItemData();
        foreach (
            var (egg, count) in playerPetDatas.GroupBy(static pet => pet.id, static pet => pet.count).Select(static e => (e.Key, e.Sum()))
        )
            _scriptItemList.Add(Found(egg, count, Wording.Of(count == 1 ? "nest.egg" : "nest.eggs")));
    }

    public void DespawnPetCollection() => _scriptList.Clear();

    public void DespawnPetItemData() => _scriptItemList.Clear();

    /// <summary>
    /// Without a name the thing carries an empty text, not null.
    /// </summary>
    static ChestRewardData Found(string key, long count, string name = "") =>
        new()
        {
            key = key,
            value = count,
            resource = "mail",
            name = name,
        };
}
