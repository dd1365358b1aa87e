/// <summary>Keeps the gifts that links have brought until they are claimed.</summary>
public sealed class FirebaseDynamicLinkProxy : MonoSingletonDontDestroy<FirebaseDynamicLinkProxy>
{
    const string Gift = "linkid=";

    sealed class Early
    {
        public readonly List<string> Links = [];
    }

    /// <summary>The gifts' ids, the first that came first.</summary>
    public List<string> dynamicLinkEventList { get; } = [];

    /// <summary>There is one more to claim.</summary>
    public readonly SceneEvent OnLink = new();

    /// <summary>Takes a link as soon as there is a scene.</summary>
    public static void Open(string link)
    {
        if (IsExist())
            Instance.Received(link);
        else
            World.Current.Of<Early>().Links.Add(link);
    }

    protected override void Created()
    {
        base.Created();
        var early = World.Of<Early>().Links;
        foreach (var link in early)
            Received(link);
        early.Clear();
    }

    /// <summary>Takes a link with which the game was opened. What it asks for stands behind its question mark, between commas.</summary>
    public void Received(string link)
    {
        foreach (var piece in link[(link.IndexOf('?') + 1)..].Split(','))
        {
            if (!piece.StartsWith(Gift, StringComparison.Ordinal))
                continue;
            dynamicLinkEventList.Add(piece[Gift.Length..].Split('=')[0]);
            OnLink.Raise();
        }
    }

    public void DynamicLinkEventRemove(string eventName) => dynamicLinkEventList.Remove(eventName);
}
