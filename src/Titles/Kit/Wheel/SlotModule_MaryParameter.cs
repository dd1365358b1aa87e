using Zelk.Sheets;

namespace SlotModule;

/// <summary>A place on the ring.</summary>
/// <param name="GridPrefabName">What is played on it, where a ring goes by its places and not by their symbols.</param>
public readonly record struct WheelIndexAndPosition(SlotModule_SymbolRank Rank, Vector2 Pos, int GridIndex = 0, string GridPrefabName = "")
{
    /// <summary>What stands there, where the place goes by that.</summary>
    public SceneObject? Position { get; init; }
}

/// <summary>A symbol of the ring: where it stands, and what it brings; a prize in bets.</summary>
public sealed record SlotModule_WheelSymbolIdentity(SlotModule_SymbolRank Rank, int[] GridIndex, Reflection Reflection)
{
    /// <summary>What is played where its prize is written, and for an exit where these are counted.</summary>
    public string PrizeIconName { get; init; } = Reflection.Type == ReflectionType.Exit ? WinEffects.Hit : Effects.Sparkle;

    /// <summary>What is played on the ring when the light stops there: more is to come from some. An empty name is nothing.</summary>
    public string SymbolEffectName { get; init; } =
        Reflection.Type is ReflectionType.WinPrize or ReflectionType.Exit ? "" : Effects.Sparkle;
}

/// <summary>What is played, and where, for so many equal symbols of a kind on the reels within.</summary>
/// <param name="LinkRank">What lies on them; <see cref="SlotModule_SymbolRank.Zero"/> for nothing.</param>
/// <param name="Right">They begin further to the right than on the first reel.</param>
public readonly record struct LinkPrizePosition(
    int LinkCount,
    string EffectName,
    Vector2 Pos = default,
    SlotModule_SymbolRank LinkRank = SlotModule_SymbolRank.Zero,
    bool Right = false
)
{
    /// <inheritdoc cref="WheelIndexAndPosition.Position"/>
    public SceneObject? Position { get; init; }
}

/// <summary>Where it is written what a symbol brings.</summary>
public readonly record struct BetIconPosition(SlotModule_SymbolRank SymbolRank, Vector2 Pos)
{
    /// <inheritdoc cref="WheelIndexAndPosition.Position"/>
    public SceneObject? Position { get; init; }
}

/// <summary>The ring as it lies on the screen.</summary>
public sealed class SlotModule_MaryParameter
{
    public string GameId { get; init; } = "";

    /// <summary>In the order in which the light runs.</summary>
    public required WheelIndexAndPosition[] IndexAndPosition { get; init; }

    public required SlotModule_WheelSymbolIdentity[] SymbolIdentities { get; init; }

    /// <summary>Without any, equal symbols are tied together with a band.</summary>
    public LinkPrizePosition[] LinkPrizeIconPosition { get; init; } = [];

    public BetIconPosition[] RankPrizeIconPosition { get; set; } = [];

    /// <summary>With so many rounds the game begins where nothing has brought more.</summary>
    public int FreeTimes { get; init; }

    /// <summary>Null for a symbol that does not stand on the ring.</summary>
    public SlotModule_WheelSymbolIdentity? this[SlotModule_SymbolRank rank] =>
        Array.Find(SymbolIdentities, identity => identity.Rank == rank);

    /// <inheritdoc cref="SlotModule_WheelSymbolIdentity.SymbolEffectName"/>
    public string EffectAt(int place, bool isRotary = false) =>
        isRotary ? IndexAndPosition[place].GridPrefabName : this[IndexAndPosition[place].Rank]!.SymbolEffectName;

    /// <summary>Counts the places in their order.</summary>
    public void SetGridIndex()
    {
        for (var place = 0; place < IndexAndPosition.Length; place++)
            IndexAndPosition[place] = IndexAndPosition[place] with { GridIndex = place };
    }

    /// <summary>For whoever lays a ring out by hand: each place is where the thing stands that marks it.</summary>
    public void SetPos()
    {
        Take(IndexAndPosition, static entry => entry.Position, static (entry, pos) => entry with { Pos = pos });
        Take(LinkPrizeIconPosition, static entry => entry.Position, static (entry, pos) => entry with { Pos = pos });
        Take(RankPrizeIconPosition, static entry => entry.Position, static (entry, pos) => entry with { Pos = pos });

        static void Take<T>(T[] entries, Func<T, SceneObject?> thingAt, Func<T, Vector2, T> move)
        {
            for (var i = 0; i < entries.Length; i++)
                if (thingAt(entries[i])?.AnchoredPosition is { } place)
                    entries[i] = move(entries[i], place);
        }
    }

    public static SlotModule_MaryParameter Of(
        SlotSheet sheet,
        WheelSheet wheel,
        Func<int, Vector2> placeOf,
        params LinkPrizePosition[] links
    )
    {
        var ranks = RandEngineProxy.ServerSymbolRank(sheet);
        var grids = wheel
            .Ring.Select((letter, place) => new WheelIndexAndPosition(ranks[sheet.NumberOf(letter) - 1], placeOf(place)))
            .ToArray();
        SlotModule_MaryParameter parameter = new()
        {
            GameId = sheet.GameId,
            FreeTimes = Array.Find(sheet.Symbols, static symbol => symbol.Feature == SlotSheet.BonusGameFeature) is { } bonus
                ? bonus.GamesOf(bonus.Fewest)
                : 0,
            IndexAndPosition = grids,
            LinkPrizeIconPosition = links,
            SymbolIdentities =
            [
                .. grids
                    .Index()
                    .GroupBy(grid => (grid.Item.Rank, Letter: wheel.Ring[grid.Index]))
                    .Select(group => new SlotModule_WheelSymbolIdentity(
                        group.Key.Rank,
                        [.. group.Select(static grid => grid.Index)],
                        new(MaryParameter.KindOf(sheet[sheet.NumberOf(group.Key.Letter)]), wheel.PayOf(group.Key.Letter))
                    )),
            ],
        };
        parameter.SetGridIndex();
        return parameter;
    }

    /// <summary>Places on an oval, from the top with the clock.</summary>
    public static Func<int, Vector2> Oval(int count, float width, float height)
    {
        // By the way along it, since equal angles would leave gaps at the ends.
        const int steps = 720;
        var way = new float[steps + 1];
        for (var i = 1; i <= steps; i++)
            way[i] = way[i - 1] + Vector2.Distance(At(i - 1), At(i));
        return place =>
        {
            var goal = way[steps] * place / count;
            return At(Array.FindIndex(way, reached => reached >= goal));
        };

        Vector2 At(int step)
        {
            var (sin, cos) = MathF.SinCos(step * MathF.Tau / steps);
            return new(sin * width / 2, cos * height / 2);
        }
    }

    /// <summary>Places along the edges of a box, from its upper left corner with the clock.</summary>
    public static Func<int, Vector2> Box(int columns, int rows, float width, float height) =>
        place =>
        {
            var (x, y) =
                place < columns ? (place, 0)
                : place < columns + rows - 1 ? (columns - 1, place - columns + 1)
                : place < 2 * columns + rows - 2 ? (2 * columns + rows - 3 - place, rows - 1)
                : (0, 2 * (columns + rows) - 4 - place);
            return new((x / (columns - 1f) - 0.5f) * width, (0.5f - y / (rows - 1f)) * height);
        };
}
