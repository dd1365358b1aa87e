/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class DrawResultControl
{
    /// <summary>
    /// Writing through this changes the current DrawResponse itself, the object the events were
    /// given. A start or Clear puts a new object there, so a reference kept across them still
    /// points into the old one.
    /// </summary>
    public ref double totalWinGold => ref DrawResponse.totalWinGold;

    public ref double remainGold => ref DrawResponse.remainGold;

    public ref string uk => ref DrawResponse.uk;

    public ref string nickname => ref DrawResponse.nickname;

    public ref string fishTableId => ref DrawResponse.fishTableId;

    public ref string specId => ref DrawResponse.specId;

    public ref Dictionary<string, object?> result => ref DrawResponse.result;

    public ref Dictionary<string, object?> rawData => ref DrawResponse.rawData;
}
