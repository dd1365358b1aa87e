/// <summary>The templates for the table that an activity within a game shows: one for its head, one for its rows.</summary>
public sealed class GameActivityDetailTableParameter
{
    public readonly record struct ActivityRowItemData(string _activityType, string _itemTitleName, string _itemName);

    public ActivityRowItemData[] Table { get; set; } = [];

    public string? GetActivityDetailItemTitleName(string type) => Find(type)._itemTitleName;

    public string? GetActivityDetailItemName(string type) => Find(type)._itemName;

    ActivityRowItemData Find(string type) => type.Length == 0 ? default : Array.Find(Table, row => row._activityType == type);
}
