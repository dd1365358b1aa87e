/// <summary>Shows what letters hold for the pets' house.</summary>
static class MailPetItem
{
    public static void Follow(MailRequest request, SceneObject scene)
    {
        ChestRewardShow? window = null;
        request._OnPetItemEvent.To(things => (window ??= ChestRewardShow.Build(scene)).Show("pets.inMail", [.. List(things)]));
    }

    static IEnumerable<ChestRewardData> List(PetItemInMail things) =>
        [
            .. things.playerPetDataList.Select(static thing => new ChestRewardData
            {
                key = thing.id,
                value = thing.count,
                resource = "mail",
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
