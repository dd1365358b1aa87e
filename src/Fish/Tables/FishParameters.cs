/// <summary>A named template, found by its number or its name.</summary>
public sealed record BasicPrefabData(int _index, string _name, string _prefabName, Recipe? _prefab = null);

/// <summary>What stands for a kind of reward, weapon or item.</summary>
public sealed class BasicPrefabParameter
{
    /// <summary>
    /// The getters search from the front, so of two rows with the same number or name only the
    /// first is found. While the table is empty they give null.
    /// </summary>
    public BasicPrefabData[] _BasicPrefabDataList = [];

    /// <summary>
    /// Compares the row's own _index, not its place: a row with _index 7 that stands first is found
    /// by 7, not by 0.
    /// </summary>
    public string? GetPrefabNameByIndex(int index) => Array.Find(_BasicPrefabDataList, row => row._index == index)?._prefabName;

    public string? GetPrefabNameByName(string name) => Array.Find(_BasicPrefabDataList, row => row._name == name)?._prefabName;

    /// <summary>
    /// Null can mean a missing row or a row without a _prefab; in the second case
    /// GetPrefabNameByIndex still has an answer.
    /// </summary>
    public Recipe? GetRoleByIndex(int index) => Array.Find(_BasicPrefabDataList, row => row._index == index)?._prefab;

    public Recipe? GetRoleByName(string name) => Array.Find(_BasicPrefabDataList, row => row._name == name)?._prefab;
}

public sealed record FishMachineRoleData(int _index, string _name, string _prefabName, Recipe? _rolePrefab = null);

/// <summary>The figures that stand beside the cannons.</summary>
public sealed class FishMachineRoleParameter
{
    public FishMachineRoleData[] _FishMachineRoleDataList = [];

    public string? GetPrefabNameByIndex(int index) => Array.Find(_FishMachineRoleDataList, row => row._index == index)?._prefabName;

    public string? GetPrefabNameByName(string name) => Array.Find(_FishMachineRoleDataList, row => row._name == name)?._prefabName;

    public Recipe? GetRoleByIndex(int index) => Array.Find(_FishMachineRoleDataList, row => row._index == index)?._rolePrefab;

    public Recipe? GetRoleByName(string name) => Array.Find(_FishMachineRoleDataList, row => row._name == name)?._rolePrefab;
}

public sealed record BulletType(int _color, int _size, Sprite _sprite);

public sealed record NetType(int _color, int _size, string _netName);

/// <summary>Bullets and their nets by the seat's colour and the bet's level.</summary>
public sealed class BulletsParameter
{
    public BulletType[] _bulletSprite = [];
    public NetType[] _bulletNet = [];

    /// <summary>
    /// Both numbers must match exactly. There is no nearest size to fall back on, so a pair without
    /// its own row gives null.
    /// </summary>
    public Sprite? GetBulletSprite(int color, int size) =>
        Array.Find(_bulletSprite, row => row._color == color && row._size == size)?._sprite;

    public string? GetNetName(int color, int size) => Array.Find(_bulletNet, row => row._color == color && row._size == size)?._netName;
}

/// <summary>Cannons by kind, level and seat.</summary>
public sealed class CannonParameter
{
    /// <summary>
    /// A row carries its level twice: GetPrefabName compares the text _level2, GetPrefabEffectName
    /// the number _level. Both must be right for a row to be found both ways.
    /// </summary>
    public sealed record CannonType(
        string _type,
        int _level,
        string _level2,
        int _index,
        string _PrefabName,
        string _PrefabEffectName = ""
    );

    public CannonType[] _CannonType = [];

    /// <param name="index">The seat; -1 for any.</param>
    public string? GetPrefabName(string type, string level, int index) =>
        Array.Find(_CannonType, row => row._type == type && row._level2 == level && (index == -1 || row._index == index))?._PrefabName;

    /// <summary>
    /// With -1 the first row of that type and level wins, whatever its seat. Null means no such
    /// row, "" a row without an effect.
    /// </summary>
    public string? GetPrefabEffectName(string type, int level, int index) =>
        Array.Find(_CannonType, row => row._type == type && row._level == level && (index == -1 || row._index == index))?._PrefabEffectName;
}

/// <summary>The cannon of each status of a seat.</summary>
public sealed class CannonStatusParameter
{
    public sealed record CannonType(PlayerStatusControl.FortStatus _status, string _PrefabName);

    public CannonType[] _CannonType = [];

    /// <summary>
    /// None gets "" before the table is searched, so a row for None has no effect. Another status
    /// without a row gives null.
    /// </summary>
    public string? GetPrefabName(PlayerStatusControl.FortStatus status) =>
        status == PlayerStatusControl.FortStatus.None ? "" : Array.Find(_CannonType, row => row._status == status)?._PrefabName;
}

public sealed record PlayableDataList(string _key, Timeline _playableAsset);

/// <summary>The timelines of fish groups by the names that the server knows.</summary>
public sealed class DirectorParameter
{
    public PlayableDataList[] _playableDataList = [];

    public Timeline? GetPlayableControl(string key) =>
        key.Length == 0 ? null : Array.Find(_playableDataList, row => row._key == key)?._playableAsset;
}

public sealed record CannonLevelType(string _type, int _level, string _level2, PlayerStatusControl.FortStatus _EnumStatusName);

/// <summary>The plain cannon of each seat and bet level.</summary>
public sealed class NormalCannonLevelParameter
{
    public CannonLevelType[] _CannonLevelType = [];

    /// <summary>
    /// The number is compared as text: "3" finds _level 3, "03" doesn't. A missing row ends as
    /// None, never as null.
    /// </summary>
    public PlayerStatusControl.FortStatus GetEnumStatusName(string type, string level) =>
        Array.Find(_CannonLevelType, row => row._type == type && $"{row._level}" == level)?._EnumStatusName
        ?? PlayerStatusControl.FortStatus.None;
}

public sealed record PrefabNamData(int _Id, string _type, string _originalName, string _specialName = "", string _specialName2 = "");

/// <summary>Weapons and rewards: their names on the line, and their boards.</summary>
public sealed class PrefabNameParameter
{
    public PrefabNamData[] _PrefabNamDataList = [];

    public string? GetOriginalName(int id) => ById(id, static row => row._originalName);

    public string? GetOriginalName(string id) => ByName(id, static row => row._originalName);

    public string? GetSpecialName(int id) => ById(id, static row => row._specialName);

    public string? GetSpecialName(string id) => ByName(id, static row => row._specialName);

    public string? GetSpecialName2(int id) => ById(id, static row => row._specialName2);

    /// <summary>
    /// Looks first for the name with this type, and takes that row only if its _specialName2 isn't
    /// empty. Otherwise the first row of that name answers, whatever its type: with a filled row of
    /// type "a" and an empty one of type "b" after it, asking for "b" gives the text of "a".
    /// </summary>
    public string? GetSpecialName2(string id, string type) =>
        id.Length == 0 ? ""
        : Array.Find(_PrefabNamDataList, row => row._originalName == id && row._type == type)?._specialName2 is { Length: > 0 } name ? name
        : Array.Find(_PrefabNamDataList, row => row._originalName == id)?._specialName2;

    /// <summary>
    /// Gives -1 for an empty key and 0 for an unknown one, so a row whose _Id is 0 can't be told
    /// from a missing row.
    /// </summary>
    public int GetPrefabIndex(string key) =>
        key.Length == 0 ? -1 : Array.Find(_PrefabNamDataList, row => row._originalName == key)?._Id ?? 0;

    public string? GetType(string key) => ByName(key, static row => row._type);

    /// <summary>
    /// An id that isn't below the number of rows gives "" without a search; a lower one that no row
    /// has gives null. Ids that run from 0 without gaps keep all rows in reach: 0 to 2 for three
    /// rows.
    /// </summary>
    string? ById(int id, Func<PrefabNamData, string> field) =>
        id >= _PrefabNamDataList.Length ? ""
        : Array.Find(_PrefabNamDataList, row => row._Id == id) is { } found ? field(found)
        : null;

    /// <summary>
    /// Keeps two kinds of nothing apart: "" for an empty name, null for a name that no row has.
    /// </summary>
    string? ByName(string name, Func<PrefabNamData, string> field) =>
        name.Length == 0 ? ""
        : Array.Find(_PrefabNamDataList, row => row._originalName == name) is { } found ? field(found)
        : null;
}

public sealed record ItemData(string Key, string[] stringList);

/// <summary>Lists of words under words, for developers' pickers.</summary>
public sealed class StringListParameter
{
    public ItemData[] Table { get; set; } = [];

    public List<string> GetKeys() => [.. Table.Select(static row => row.Key)];

    /// <summary>
    /// The list is a fresh copy, so a caller may change it without touching the table. An unknown
    /// or empty key gives null, not an empty list.
    /// </summary>
    public List<string>? GetValues(string key) =>
        key.Length > 0 && Array.Find(Table, row => row.Key == key) is { } found ? [.. found.stringList] : null;

    /// <summary>
    /// Takes a place in the table, in the order of GetKeys. A place outside it throws.
    /// </summary>
    public string GetSpecificKeyByIndex(int index) => Table[index].Key;

    public string GetSpecificDataByIndex(int index, int subIndex) => Table[index].stringList[subIndex];
}

/// <summary>The groups of fish that a cannon can lock on to.</summary>
public sealed partial class TargetTypeParameter
{
    public sealed class LockTargetGroupData
    {
        public string _targetGroupType = "";
        public Sprite? _sprite;
        public string[] _lockFishType = [];
        public string _lockFishInfo = "";

        /// <summary>The group's place in the order, from 1 on.</summary>
        public int _lockOrder;
    }

    public sealed class LockTargetDataList
    {
        /// <summary>
        /// Only GetGroupData goes by this number; the methods that use Groups take the list's place
        /// in the array.
        /// </summary>
        public int index;
        public List<LockTargetGroupData> _lockTargetGroupDataList = [];
    }

    public LockTargetDataList[] _lockTargetDataList = [];

    /// <param name="listIndex">The list's number, not its place.</param>
    public List<LockTargetGroupData>? GetGroupData(int listIndex) =>
        Array.Find(_lockTargetDataList, list => list.index == listIndex)?._lockTargetGroupDataList;

    /// <summary>
    /// Accepts the -1 that GetGroupId gives for a fish in no group, and answers null before any
    /// list is touched. Other places outside the list throw.
    /// </summary>
    public string[]? GetFishType(int listIndex, int groupIndex) => groupIndex == -1 ? null : Groups(listIndex)[groupIndex]._lockFishType;

    /// <summary>
    /// A type that stands in several groups belongs to the first of them; -1 if it is in none.
    /// </summary>
    public int GetGroupId(int listIndex, string fishType) => Groups(listIndex).FindIndex(group => group._lockFishType.Contains(fishType));

    /// <summary>
    /// A place, unlike in GetGroupData: a list with index 5 that stands first is reached by 0 here
    /// and by 5 there.
    /// </summary>
    List<LockTargetGroupData> Groups(int listIndex) => _lockTargetDataList[listIndex]._lockTargetGroupDataList;
}
