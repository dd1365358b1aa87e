using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// What the game fetches piece by piece, so that it can change without a new version: texts, pictures of the news, decorations. Each
/// package is a zip file of assets, and the catalog names them all with their hashes.
/// </summary>
static class Packages
{
    const string Folder = "/bundles/",
        List = "catalogs",
        Catalog = "manifest",
        Date = "yyyy-MM-dd HH:mm:ss";

    /// <summary>How many weeks of events the loading screen knows ahead.</summary>
    const int Weeks = 4;

    /// <summary>What stays as long as the server runs, whatever the week.</summary>
    static Task<Package[]>? _lasting;

    sealed class Shelf
    {
        public long Week = -1;
        public Dictionary<string, Page> Files = [];
    }

    /// <summary>Packs beside all else, so that no player waits for it.</summary>
    public static void PackAhead(string folder) =>
        _lasting ??= Task.Run(() =>
            Package.Keep(
                Path.Combine(folder, "playserver.packages"),
                $"{typeof(Packages).Module.ModuleVersionId} {typeof(Texts).Module.ModuleVersionId}",
                static () =>
                    [
                        .. Texts.Languages.Zip(Texts.PackNames, static (language, name) =>
                            Package.Of($"multilanguageload_texts.{language}", (name, Write(Texts.PackOf(language))))
                        ),
                        Package.Of("lobby", [.. News.Pictures(), .. Festival.All.SelectMany(Garlands)]),
                    ]
            )
        );

    [Page(Folder)]
    static Page? Show(Call call)
    {
        var (shelf, week) = (call.House.Of<Shelf>(), Seasons.WeekOf(call.Now));
        if (shelf.Week != week.Number)
            (shelf.Week, shelf.Files) = (
                week.Number,
                Fill([.. _lasting!.GetAwaiter().GetResult(), Package.Of("loading", ("loading", Write(Adverts(week))))])
            );
        return shelf.Files.GetValueOrDefault(call.Name.Split('/')[^1]);
    }

    static Dictionary<string, Page> Fill(Package[] packages)
    {
        var catalog = Package.Of(
            Catalog,
            (
                "AssetBundleManifest",
                Write(
                    packages.ToDictionary(
                        static package => package.Name,
                        static package => new
                        {
                            package.Hash,
                            size = package.Bytes.Length,
                            package.Assets,
                        }
                    )
                )
            )
        );
        var files = packages.Append(catalog).ToDictionary(static package => package.Name, static package => Page.OfZip(package.Bytes));
        files[List] = Page.OfJson(new Dictionary<string, object> { [Catalog] = new { catalog.Hash, size = catalog.Bytes.Length } });
        return files;
    }

    /// <summary>What the loading screen praises beside the games, each for its time.</summary>
    static object Adverts(Season week) =>
        new
        {
            pictures = Enumerable
                .Range(0, Weeks)
                .Select(week.Later)
                .Select(static later => (Name: HouseNews.ThemeOf(later.Begins), Time: later))
                .Append((Name: "competition", Time: week with { Ends = week.Later(Weeks).Ends }))
                .Select(static advert => new
                {
                    name = Painting.Folder + advert.Name,
                    startDate = Seasons.ClockAt(advert.Time.Begins).ToString(Date, System.Globalization.CultureInfo.InvariantCulture),
                    endDate = Seasons.ClockAt(advert.Time.Ends - 1).ToString(Date, System.Globalization.CultureInfo.InvariantCulture),
                }),
        };

    /// <summary>One for each end of the header.</summary>
    static IEnumerable<(string Name, byte[] Bytes)> Garlands(Festival festival)
    {
        foreach (var side in (string[])["left", "right"])
            yield return (
                $"{festival.Name}_{side}",
                Write(
                    new
                    {
                        garland = new
                        {
                            festival.Things,
                            festival.Leaves,
                            festival.Thread,
                            isRight = side == "right",
                        },
                    }
                )
            );
    }

    static byte[] Write(object value) => JsonSerializer.SerializeToUtf8Bytes(value, Json.Options);
}
