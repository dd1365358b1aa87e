using Zelk.Sheets;

/// <param name="MonopolyId">Of the only walk on which the place is called so; empty for all.</param>
/// <param name="Name">A text's key.</param>
public readonly record struct MonopolySiteSetting(string MonopolyId, string MapType, string SiteId, string Name);

/// <summary>What the places of a map are called.</summary>
public sealed class MonopolySiteParameter
{
    public MonopolySiteSetting[] _monopolySiteSettings { get; init; } =
    [.. from map in BoardMaps.All from site in map.Sites select new MonopolySiteSetting("", map.Id, site.Id, site.Name)];

    /// <param name="title">What the server calls it: a place that the game doesn't know has that name.</param>
    public string GetSiteName(string monopolyId, string mapType, string siteId, string title = "") =>
        Array
            .Find(_monopolySiteSettings, site =>
                (site.MonopolyId == monopolyId || site.MonopolyId.Length == 0) && site.MapType == mapType && site.SiteId == siteId
            )
            .Name
            is { } name
            ? Wording.Of(name)
            : title;
}

/// <param name="Name">A text's key.</param>
public readonly record struct MonopolyMapTypeSetting(string MapType, string Name);

public sealed class MonopolyMapTypeParameter
{
    public MonopolyMapTypeSetting[] _monopolyMapTypeSettings { get; init; } =
    [.. BoardMaps.All.Select(static map => new MonopolyMapTypeSetting(map.Id, map.Name))];

    /// <param name="title">What the server calls it: a map that the game doesn't know has that name.</param>
    public string GetMapTypeName(string mapType, string title = "") =>
        Array.Find(_monopolyMapTypeSettings, map => map.MapType == mapType).Name is { } name ? Wording.Of(name) : title;
}

/// <summary>The pictures of the book; those of a row are counted from "1".</summary>
public sealed class MonopolyCollectionParameter
{
    public sealed record CollectionData(string Theme, Group[] Group);

    /// <param name="GroupPic">Stands for the whole row.</param>
    public sealed record Group(string GroupId, Sprite GroupPic, Collection[] Collection);

    public sealed record Collection(string CollectionId, Sprite CollectionPic);

    const float Size = 56;

    /// <summary>Nobody needs them before a picture is found, or the book opened.</summary>
    public CollectionData[] _collections
    {
        get =>
            field ??= [
                .. BoardMaps
                    .Pictures.GroupBy(static row => row.Theme)
                    .Select(static theme => new CollectionData(theme.Key, [.. theme.Select(Row)])),
            ];
        init;
    }

    public Sprite? GetCollectionPicture(string themeId, string groupId, string collectionId) =>
        Array.Find(Find(themeId, groupId)?.Collection ?? [], picture => picture.CollectionId == collectionId)?.CollectionPic;

    public Sprite? GetGroupPic(string themeId, string groupId) => Find(themeId, groupId)?.GroupPic;

    Group? Find(string themeId, string groupId) =>
        Array.Find(Array.Find(_collections, theme => theme.Theme == themeId)?.Group ?? [], row => row.GroupId == groupId);

    static Group Row(PictureGroup row)
    {
        Collection[] pictures = [.. row.Pictures.Select(static (picture, i) => new Collection($"{i + 1}", Look.Emoji(picture, Size)))];
        return new(row.Id, pictures[0].CollectionPic, pictures);
    }
}
