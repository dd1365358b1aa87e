/// <summary>What stands around the ring of the running light, plate by plate.</summary>
public sealed class LittleMaryAwardtParameter
{
    public enum AwardType
    {
        eChip,
        eFreeSpin,
    }

    public sealed record Award(string id, int index, bool isBig);

    public sealed record AwardPlateData(string VipName, int plateIndex, Award[] award);

    public AwardPlateData[] _AwardPlateData { get; init; } = [];

    /// <summary>
    /// Goes by the plate's own number, not its place in the array; null if no plate has it, and the
    /// first if several do.
    /// </summary>
    public AwardPlateData? GetPlateAwardList(int index) => Array.Find(_AwardPlateData, plate => plate.plateIndex == index);

    /// <summary>
    /// A plate that isn't found gives null before its awards are searched; the search by id does
    /// the same.
    /// </summary>
    public Award? GetAward(int plateIndex, int awardIndex) => GetPlateAwardList(plateIndex)?.award.First(awardIndex, static a => a.index);

    public Award? GetAward(int plateIndex, string id) => GetPlateAwardList(plateIndex)?.award.First(id, static a => a.id);
}
