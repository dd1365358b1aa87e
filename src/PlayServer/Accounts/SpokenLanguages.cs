namespace Zelk.PlayServer;

/// <summary>The language in which each session has asked last.</summary>
sealed class SpokenLanguages : Dictionary<string, string>
{
    /// <summary>That of whoever has asked last.</summary>
    public string Last { get; private set; } = "";

    public void Note(string session, string language) => this[session] = Last = language;
}
