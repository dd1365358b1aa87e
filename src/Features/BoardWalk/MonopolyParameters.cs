using Zelk.Sheets;

/// <summary>What the places of a map are called.</summary>
public sealed class MonopolySiteParameter
{
    /// <summary>All walks lead over the same maps.</summary>
    public string GetSiteName(string monopolyId, string mapType, string siteId) =>
        Find(mapType, siteId) is { } site ? Refusals.Text(site.Name) : "";

    public BoardSite? Find(string mapType, string siteId) =>
        Array.Find(Array.Find(BoardMaps.All, map => map.Id == mapType)?.Sites ?? [], site => site.Id == siteId);
}

public sealed class MonopolyMapTypeParameter
{
    public string GetMapTypeName(string mapType) =>
        Array.Find(BoardMaps.All, map => map.Id == mapType) is { } map ? Refusals.Text(map.Name) : "";
}

/// <summary>The pictures of the book; those of a row are counted from "1".</summary>
public sealed class MonopolyCollectionParameter
{
    const float Size = 56;

    public Sprite? GetCollectionPicture(string themeId, string groupId, string collectionId) =>
        int.TryParse(collectionId, out var number) && Find(themeId, groupId)?.Pictures.ElementAtOrDefault(number - 1) is { } picture
            ? Look.Emoji(picture, Size)
            : null;

    /// <summary>The first one stands for the whole row.</summary>
    public Sprite? GetGroupPic(string themeId, string groupId) => GetCollectionPicture(themeId, groupId, "1");

    static PictureGroup? Find(string themeId, string groupId) =>
        Array.Find(BoardMaps.Pictures, group => group.Theme == themeId && group.Id == groupId);
}
