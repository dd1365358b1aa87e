/// <summary>Tells the attribution service what came of its adverts. There is none here, so it is only noted.</summary>
public sealed class AppsFlyerProxy : MonoSingleton<AppsFlyerProxy>
{
    public void SetCustomerUserID(string id) => EventJournal.Write("attribution", "customer", [id]);

    /// <summary>Name and value follow each other in the list.</summary>
    public void AppFlyerEvent(string eventName, params object[] list)
    {
        if (EventJournal.Pairs(list) is { } pairs) EventJournal.Write("attribution", eventName, pairs);
        else Debug.LogErrorFormat("[ERROR]AppFlyerEvent params input count error, count:{0}", list.Length);
    }
}
