/// <summary>What the items of an older machine can show of each symbol, chosen or not.</summary>
public sealed record ChoiceManagerParameter(params ChoiceManagerParameter.ChoiceSymbol[] ChoiceSymboData)
{
    /// <param name="Choice">What an item plays that was chosen; another one plays <paramref name="NoChoice"/>.</param>
    public readonly record struct ChoiceSymbol(SymbolRank Rank, string Choice, string NoChoice, Sprite? Image = null);

    /// <summary>An empty one for a symbol that is not among them.</summary>
    public ChoiceSymbol GetChoice(SymbolRank rank) =>
        Array.Find(ChoiceSymboData, choice => choice.Rank == rank) is { Choice: not null } known ? known : new(default, "", "");
}
