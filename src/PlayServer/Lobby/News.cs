using System.Numerics;

namespace Zelk.PlayServer;

/// <summary>What the house wants to tell beside its goods, each with a picture and a way.</summary>
static class News
{
    const int Width = 364,
        Height = 392;

    /// <summary>So long the lobby keeps quiet once it has told a player: whoever comes and goes all evening knows it by then.</summary>
    const int PauseSeconds = 12 * 3600;

    static readonly (string Name, string Path, Func<Painting> Draw)[] All =
    [
        ("pack", "/periodPack", DrawPack),
        ("box", "/box", DrawLetter),
    ];

    [Get("/api/news/list")]
    static object List(Call call)
    {
        return new
        {
            data = ForLobby(call)
                .Select(news => Describe(news.Id, news.Name, news.Path, ".text", picNews: Painting.Folder + news.Name))
                .Concat(All.Select(news => Describe(news.Name, news.Name, news.Path, "Text", picStore: Painting.Folder + news.Name))),
        };

        object Describe(string id, string name, string url, string text, string picNews = "", string picStore = "") =>
            new
            {
                id,
                name = call.Say($"news.{name}"),
                urlOpenBlank = "n",
                url,
                lineMessage = call.Say($"news.{name}{text}"),
                picNews,
                picStore,
            };
    }

    [Get("/api/lobby/banner")]
    static object Banners(Call call)
    {
        (string Name, string Path)[] shown =
        [
            ("competition", "/competition"),
            ("pets", "/petSystem"),
            ("question", "/gambling"),
            ("heart", "/heartTime"),
        ];
        return new
        {
            data = shown.Select(static banner => new
            {
                image = Painting.Folder + banner.Name,
                url = banner.Path,
                urlOpenBlank = "n",
            }),
        };
    }

    /// <summary>Those that the server paints, by their addresses.</summary>
    public static IEnumerable<(string Address, byte[] Picture)> Pictures() =>
        All.Select(static news => (Painting.Folder + news.Name, news.Draw().ToPng()));

    /// <summary>Who has only just come in has enough to look at.</summary>
    static IEnumerable<(string Id, string Name, string Path)> ForLobby(Call call)
    {
        // The store asks for its own only.
        if (!call.House.Options.Greets || call.Player.IsNew || call.Query.Text("place") != "lobby")
            yield break;
        if (call.Left(call.Store.Load<Told>(call.Uid).At + PauseSeconds, PauseSeconds) > 0)
            yield break;
        call.Store.Save(call.Uid, new Told { At = call.Now });
        // All others are told of the theme when its week begins.
        var (week, theme) = (Seasons.WeekOf(call.Now), HouseNews.ThemeOf(call.Now));
        if (call.Player.Created >= week.Begins)
            yield return ($"{theme} {week.Number}", theme, $"/event/{theme}");
        yield return ("competition", "competition", "/competition");
        yield return ("souvenirs", "souvenirs", "/entity");
    }

    sealed record Told : IKept
    {
        public static string KeptAs => "News.Told";

        public long At { get; init; }
    }

    /// <summary>A parcel with a bow.</summary>
    static Painting DrawPack()
    {
        var picture = Lit(0.93f);
        var (gold, dark) = (Painting.Colour(0.12f, 0.95f, 0.6f), Painting.Colour(0.1f, 0.9f, 0.38f));
        picture.Paint(Painting.Colour(0.98f, 0.75f, 0.34f), Box(182, 186, 92, 62));
        picture.Paint(Painting.Colour(0.98f, 0.75f, 0.46f), Box(182, 128, 102, 20));
        picture.Paint(gold, Box(182, 178, 15, 70));
        foreach (var side in new[] { -1f, 1f })
        {
            picture.Paint(gold, Shapes.Oval(182 + side * 34, 88, 32, 20));
            picture.Paint(dark, Shapes.Oval(182 + side * 34, 88, 17, 9));
        }

        picture.Paint(gold, Shapes.Circle(182, 92, 14));
        return picture;
    }

    /// <summary>A letter with a seal.</summary>
    static Painting DrawLetter()
    {
        var picture = Lit(0.62f);
        var (paper, fold) = (Painting.Colour(0.11f, 0.6f, 0.92f), Painting.Colour(0.09f, 0.4f, 0.7f));
        picture.Paint(paper, Box(182, 150, 108, 72));
        picture.Paint(fold, Shapes.Stroke(5, new(78, 82), new(182, 166), new(286, 82)));
        picture.Paint(Painting.Colour(0.99f, 0.8f, 0.42f), Shapes.Circle(182, 160, 24));
        picture.Paint(Painting.Colour(0.99f, 0.8f, 0.6f), Shapes.Circle(182, 160, 15));
        return picture;
    }

    /// <summary>The ground: dark at the foot, where the words stand.</summary>
    static Painting Lit(float hue)
    {
        var picture = new Painting(Width, Height);
        picture.Ground(Painting.Colour(hue, 0.7f, 0.5f), Painting.Colour(hue, 0.8f, 0.1f));
        picture.Paint(Painting.Colour(hue, 0.75f, 0.62f), Soft(182, 140, 150));
        return picture;
    }

    static Shape Box(float x, float y, float halfWidth, float halfHeight) =>
        point =>
        {
            var beyond = Vector2.Abs(point - new Vector2(x, y)) - new Vector2(halfWidth - 8, halfHeight - 8);
            return Vector2.Max(beyond, Vector2.Zero).Length() + Math.Min(Math.Max(beyond.X, beyond.Y), 0) - 8;
        };

    /// <summary>A light that fades over its whole radius.</summary>
    static Shape Soft(float x, float y, float radius) => point => (point - new Vector2(x, y)).Length() / radius - 0.5f;
}
