using System.Text;

namespace Zelk.Game.Tests;

/// <summary>Speaks on the community's line as its server would.</summary>
static class CommunityLine
{
    public static string[] Topics => [.. SocketDataBaseProxy.Instance.ListOnTopicData.Select(static topic => topic.topicId)];

    /// <summary>Lets topics be joined without a server.</summary>
    public static void Pretend() => SharedInformationProxy.Instance.CommunityServer = "http://127.0.0.1:1";

    public static void Push(string topic, string said) =>
        SocketDataBaseProxy
            .Instance.ListOnTopicData.Single(joined => joined.topicId == topic)
            .callBackAction($"\"{topic}\",\"{Convert.ToBase64String(Encoding.UTF8.GetBytes(said))}\"]");
}
