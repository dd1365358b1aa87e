namespace Zelk.PlayServer;

/// <summary>The language in which each session has asked last.</summary>
sealed class SpokenLanguages : Dictionary<string, string>;
