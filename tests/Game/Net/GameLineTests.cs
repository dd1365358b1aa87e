/*
 * Drives a socket line built on SocketIOSingletion against the server that Evening runs, and
 * against a local address where connecting is expected to fail. In the first test every callback
 * writes into one list, which is compared only at the end, so the order of cuts, refusals and
 * waits is itself under test. Refusals are not sent by the server: they are handed straight to
 * NormalReceive, while the cuts go through the server's own faults.
 */
using socket.io;
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>The line that a game has for itself, against the real server.</summary>
public sealed class GameLineTests
{
    sealed class Line : SocketIOSingletion<Line>
    {
        public void Open(string url) => Connect(url, reconnection: true);
    }

    [Fact]
    public void It_shows_the_token_of_the_moment_refuses_in_words_and_sends_the_player_out_when_it_is_lost()
    {
        using var evening = new Evening().EnterLobby();
        var heard = new List<string>();
        var place = evening.Stage.World.Scenes.On[^1].Root.Child("Game");
        place.Child("Sockets").Add(new SocketManager { ReconnectionDelay = 100 });
        var errors = place.Add(new NormalErrorManager());
        var line = place.Add(
            new Line
            {
                _BuildVersion = BuildVersion.BuildRDServerVersion,
                _normalErrorManager = errors,
                _OnSocketIOReceiveData = [new() { _event = "bet" }],
            }
        );
        line._OnSocketConnectResult.Add(_ => heard.Add("let in"));
        line._OnGotoExitRoom.Add(_ => heard.Add("out"));

        line.Open(new Uri(evening.Server.GateUrl).GetLeftPart(UriPartial.Authority));
        evening.WaitFor("a line", () => line.IsSocketIOReady);
        line.ZelkToken = SystemProxy.Instance._ZelkToken;
        // The token is set on a line that is already up, and the cut makes it connect anew. The
        // final comparison allows just one "let in".
        evening.Server.Faults.CutSockets();
        evening.WaitFor("the player to be let in", () => heard.Count > 0);

        Refuse("408");
        evening.WaitFor("CODE:408, That did not work.");
        // The limit is asked for when the refusal is shown: 5000 appears in the sentence as
        // "5,000".
        errors.Limits["004.003"] = () => 5000;
        Refuse("004.003");
        evening.WaitFor("At most 5,000 in one round.");

        // Who is leaving by himself isn't told that his seat is lost; his game still is.
        errors.IsLeaving = true;
        errors._ReceiveErrorEvent = [new() { key = "5501.002" }];
        errors._ReceiveErrorEvent[0]._OnReceiveErrorFinishDicEvent.Add(_ => heard.Add("lost"));
        Refuse("5501.002");
        // Time must pass before the scene is checked, or a wrongly started exit could go unseen.
        evening.Stage.Run(1);
        Assert.Equal("Lobby", evening.Scene);
        errors.IsLeaving = false;

        evening.Server.Faults.CutSockets();
        evening.WaitFor("The game server does not answer.");
        evening.Press("OK");
        Assert.Equal(["let in", "lost", "out"], heard);

        // Builds the tail of an event frame, without its opening bracket: "408" becomes
        // "bet","<base64 of {"code":"408"}>"]. The event name must match the _event registered on
        // the line.
        void Refuse(string code) =>
            line.NormalReceive($"\"bet\",\"{Convert.ToBase64String(System.Text.Encoding.UTF8.GetBytes($$"""{"code":"{{code}}"}"""))}\"]");
    }

    [Fact]
    public void A_server_that_turns_it_away_at_once_leaves_nobody_waiting()
    {
        using var stage = new Stage();
        Line line = null!;
        stage.Show(
            scene =>
            {
                Managers.Build(scene, isOnline: false);
                scene.Child("Sockets").Add(new SocketManager());
                line = scene.Add(new Line { _BuildVersion = BuildVersion.BuildTestServerVersion });
            },
            "Boot"
        );
        // Checked before the line is opened, so it is building the scene that has to bring this
        // about.
        Assert.True(stage.World.Device.RunsInBackground);
        line.Open("http://127.0.0.1:1");
        Assert.True(stage.RunUntil(() => WindowManager.Instance.Alerts.Count > 0));
    }
}
