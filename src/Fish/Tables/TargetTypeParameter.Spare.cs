/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class TargetTypeParameter
{
    public string[]? GetFishType(int listIndex, string lockType) =>
        Groups(listIndex).Find(group => group._targetGroupType == lockType)?._lockFishType;

    public string[]? GetNextGroup(int listIndex, string lockType) => At(listIndex, PlaceOf(listIndex, lockType) + 1);

    public string[]? GetPreGroup(int listIndex, string lockType) => At(listIndex, PlaceOf(listIndex, lockType) - 1);

    /// <summary>
    /// Numbers the groups of each list anew by their present places, overwriting any _lockOrder
    /// they had.
    /// </summary>
    public void ResetLockOrder()
    {
        foreach (var list in _lockTargetDataList)
            for (var i = 0; i < list._lockTargetGroupDataList.Count; i++)
                list._lockTargetGroupDataList[i]._lockOrder = i + 1;
    }

    int PlaceOf(int listIndex, string lockType) => Groups(listIndex).FindIndex(group => group._targetGroupType == lockType);

    /// <summary>
    /// The check of both ends gives null instead of throwing, and nothing wraps round: after the
    /// last of three groups, place 3 is asked for and null comes back.
    /// </summary>
    string[]? At(int listIndex, int place) => place >= 0 && place < Groups(listIndex).Count ? Groups(listIndex)[place]._lockFishType : null;
}
