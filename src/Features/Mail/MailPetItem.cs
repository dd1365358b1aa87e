/// <summary>What letters hold for the pets' house.</summary>
static class MailPetItem
{
    public static IEnumerable<ChestRewardData> List(PetItemInMail things) =>
        [
            .. things
                .playerPetDataList.GroupBy(static thing => thing.id, static thing => thing.count)
                .Select(static eggs => (Id: eggs.Key, Count: eggs.Sum()))
                .Select(static eggs => new ChestRewardData
                {
                    key = eggs.Id,
                    value = eggs.Count,
                    resource = "mail",
                    name = Refusals.Text(eggs.Count == 1 ? "nest.egg" : "nest.eggs"),
                }),
            .. things.petCollectionList.Select(static find => new ChestRewardData
            {
                key = find.key,
                value = find.value,
                resource = "mail",
            }),
            .. from stones in ((string Key, int Count)[])
                [("blueStone", things.blueStone), ("redStone", things.redStone), ("greenStone", things.greenStone)]
            where stones.Count > 0
            select new ChestRewardData
            {
                key = stones.Key,
                value = stones.Count,
                resource = "mail",
            },
        ];
}
