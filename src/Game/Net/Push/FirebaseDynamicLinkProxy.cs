/// <summary>Keeps the gifts that links have brought until they are claimed.</summary>
public sealed class FirebaseDynamicLinkProxy : MonoSingletonDontDestroy<FirebaseDynamicLinkProxy>
{
    const string Gift = "linkid=";

    /// <summary>The gifts' ids, the first that came first.</summary>
    public List<string> dynamicLinkEventList { get; } = [];

    /// <summary>There is one more to claim.</summary>
    public readonly SceneEvent OnLink = new();

    /// <summary>Takes a link with which the game was opened. What it asks for stands behind its question mark, between commas.</summary>
    public void Received(string link)
    {
        foreach (var piece in link[(link.IndexOf('?') + 1)..].Split(','))
        {
            if (!piece.StartsWith(Gift, StringComparison.Ordinal)) continue;
            dynamicLinkEventList.Add(piece[Gift.Length..].Split('=')[0]);
            OnLink.Raise();
        }
    }

    public void DynamicLinkEventRemove(string eventName) => dynamicLinkEventList.Remove(eventName);
}
