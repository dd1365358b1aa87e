/// <summary>What letters hold for the pets' house.</summary>
static class MailPetItem
{
    public static IEnumerable<ChestRewardData> List(PetItemInMail things) =>
        [
            .. things
                .playerPetDataList.GroupBy(static thing => thing.id)
                .Select(static eggs => new ChestRewardData
                {
                    key = eggs.Key,
                    value = eggs.Sum(static egg => egg.count),
                    resource = "mail",
                    name = Refusals.Text("nest.eggs"),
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
