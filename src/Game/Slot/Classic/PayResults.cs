using SlotModule;

// What a spin of an older machine has won, each kind of win in its own words.

/// <summary>What so many equal symbols pay.</summary>
public readonly record struct PayPrize(SymbolRank SymbolRank, int Count, double Prize);

/// <summary>The cells of a line, from the left to the right.</summary>
public readonly record struct PayLine(int[] Indices)
{
    /// <summary>The cells at one of its ends are these.</summary>
    public bool EndsWith(int[] cells) => cells.Length > 0 && (Indices.AsSpan().StartsWith(cells) || Indices.AsSpan().EndsWith(cells));
}

/// <summary>A window that is won as a whole, and the key of the text that says so.</summary>
public readonly record struct AllOfAKindPrize(SymbolRank SymbolRank, double Prize, string MultiLanguageKey);

public readonly record struct MixedKindPrize(SymbolRank SymbolRank, double Prize, string MultiLanguageKey);

public readonly record struct AllOfAKindPayResult(AllOfAKindPrize AllOfAKindPrize);

public readonly record struct MixedKindPayResult(MixedKindPrize MixedKindPrize);

/// <param name="PayLine">What has won of it.</param>
public readonly record struct LinePayResult(
    bool IsLeftStart,
    int LineIndex,
    PayLine PayLine,
    PayPrize PayPrize,
    SymbolRank[] LineSymbolRanks
)
{
    public static LinePayResult Of(SlotModule_LinePayResult line) =>
        new(
            line.Position.Min() < SlotsMachine.Instance.SlotModule_WindowRowCount,
            line.LineIndex,
            new([.. line.Position.Order()]),
            new(line.Rank, line.LineCountType, line.Prize),
            line.LineSymbolRanks
        );
}

/// <summary>Equal symbols on neighbouring reels, in as many ways.</summary>
public readonly record struct AllWaysPayResult(PayPrize PayPrize, int Multiple, int[] SymbolIndices);

public readonly record struct ScatterPayResult(PayPrize PayPrize, int[] ScatterSymbolIndices);

/// <summary>Games that symbols have brought.</summary>
public readonly record struct FeatureGame(
    FeatureGame.FeatureGameType Type,
    SymbolRank SymbolRank,
    int SymbolCount,
    int FratureGameCount,
    string FeatureGameScene = ""
)
{
    public enum FeatureGameType
    {
        None,
        FreeGame,
        BonusGame,
    }
}

public readonly record struct LineFeatureGameResult(
    bool IsLeftStart,
    int LineIndex,
    FeatureGame FeatureGame,
    PayPrize PayPrize,
    SymbolRank[] LineSymbolRanks
);

public readonly record struct ScatterFeatureGameResult(FeatureGame FeatureGame, int[] ScatterSymbolIndices);

public class LinePayResultsEvent : SceneEvent<LinePayResult[]>;

public class LineFeatureGameResultsEvent : SceneEvent<LineFeatureGameResult[]>;

public class LineFeatureGameResultEvent : SceneEvent<LineFeatureGameResult>;

public class AllWaysPayResultsEvent : SceneEvent<AllWaysPayResult[]>;

public class ScatterPayResultsEvent : SceneEvent<ScatterPayResult[]>;

public class ScatterFeatureGameResultsEvent : SceneEvent<ScatterFeatureGameResult[]>;

public class ScatterFeatureGameResultEvent : SceneEvent<ScatterFeatureGameResult>;
