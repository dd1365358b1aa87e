using System.Globalization;

/// <summary>The social network's place. This machine has no such service, so nobody is ever signed in with it.</summary>
public sealed class FacebookProxy : MonoSingleton<FacebookProxy>
{
    public bool IsLoggedIn => false;

    /// <summary>Counts an event; name and value follow each other in the list.</summary>
    public void FBEvent(string eventName, float valueToSum, params object[] list)
    {
        if (list.Length % 2 != 0)
        {
            Debug.LogErrorFormat("[ERROR]FBEvent params input count error, count:{0}", list.Length);
            return;
        }

        EventJournal.Write("social", eventName, list.Select(static v => Convert.ToString(v, CultureInfo.InvariantCulture) ?? ""));
    }

    public void FBLogout() => PlayerProxy.Instance.getIsFacebookConnected = false;
}
