using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class CommunityEveningTests
{
    [Fact]
    public void A_player_greets_the_lobby_makes_a_friend_and_talks_with_him()
    {
        var folder = Directory.CreateTempSubdirectory("evening").FullName;
        using var evening = new Evening(folder, Evening.StartServer(folder, guests: 3)).EnterLobby();
        evening.WaitFor("Dunmora");
        evening.Press("Community");
        evening.WaitFor("Be kind");
        evening.WaitFor("what was said before", static () => ChatRoomProxy.Instance.ChatRoomDataList.Count > 5);
        evening.Write("Say something", "Hello everybody");
        evening.Press("Send");
        evening.WaitFor("Hello everybody");
        evening.Server.Clock.Advance(TimeSpan.FromSeconds(10));
        evening.WaitFor("an answer by name", () => ChatRoomProxy.Instance.ChatRoomDataList.Exists(static said => said.message.Contains(PlayerProxy.Instance.Name)));
        Look(evening, "lobby");

        evening.Press("Friends");
        evening.Write("Whom are you looking for?", "mira");
        evening.Press("Add friend");
        evening.WaitFor("Mira");
        Look(evening, "friends");
        evening.Server.Clock.Advance(TimeSpan.FromSeconds(10));
        evening.Press("Messages");
        evening.WaitFor("his thanks", static () => PrivateChatProxy.Instance.ChatRoomDataList.Count == 1);
        evening.Write("Say something", "See you at the tables");
        evening.Press("Send");
        evening.WaitFor("See you at the tables");
        Look(evening, "talk");

        evening.Press("Service");
        evening.WaitFor("from customer service");
        // A word may reach the server before the wish to listen does.
        evening.Live(2);
        evening.Write("Say something", "Where are my free chips?");
        evening.Press("Send");
        evening.WaitFor("the question", static () => GMChatProxy.Instance.ChatRoomDataList.Count == 2);
        evening.Server.Clock.Advance(TimeSpan.FromSeconds(10));
        evening.WaitFor("Read more");
        Look(evening, "service");
        Assert.Empty(evening.Stage.Errors);
    }

    static void Look(Evening evening, string name)
    {
        evening.Stage.Run(1);
        evening.Stage.SavePicture($"out/community-{name}.png");
    }
}
