/// <summary>What a letter holds for the pets' house, thing by thing.</summary>
public sealed class MailPetItem
{
    readonly List<ChestRewardData> _scriptItemList = [],
        _scriptList = [];

    /// <summary>Eggs first.</summary>
    public IEnumerable<ChestRewardData> Things => _scriptItemList.Concat(_scriptList);

    /// <summary>Takes the place of what another letter has held.</summary>
    public void Initialize(PetItemInMail data)
    {
        ShowPetCollection(data.petCollectionList);
        foreach (
            var (key, count) in ((string, int)[])
                [("blueStone", data.blueStone), ("redStone", data.redStone), ("greenStone", data.greenStone)]
        )
            if (count > 0)
                _scriptList.Add(Found(key, count));
        ShowPetItemData(data.playerPetDataList);
    }

    public void ShowPetCollection(IEnumerable<PetCollection> petCollections)
    {
        DespawnPetCollection();
        _scriptList.AddRange(petCollections.Select(static find => Found(find.key, find.value)));
    }

    public void ShowPetItemData(IEnumerable<PetBaseInfo> playerPetDatas)
    {
        DespawnPetItemData();
        foreach (
            var (egg, count) in playerPetDatas.GroupBy(static pet => pet.id, static pet => pet.count).Select(static e => (e.Key, e.Sum()))
        )
            _scriptItemList.Add(Found(egg, count, Refusals.Text(count == 1 ? "nest.egg" : "nest.eggs")));
    }

    public void DespawnPetCollection() => _scriptList.Clear();

    public void DespawnPetItemData() => _scriptItemList.Clear();

    static ChestRewardData Found(string key, long count, string name = "") =>
        new()
        {
            key = key,
            value = count,
            resource = "mail",
            name = name,
        };
}
