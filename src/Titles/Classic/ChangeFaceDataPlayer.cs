using SlotModule;

/// <summary>Chosen cells take on one symbol. What the window then pays is shown in a second pass.</summary>
public sealed class ChangeFaceDataPlayer : SymbolModifier
{
    public ChangeFaceDataPlayer() => SchemeType = Scheme.Symbol_Change;
}
