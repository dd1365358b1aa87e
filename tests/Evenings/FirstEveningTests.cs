/*
 * Plays the game from its first screen as a player would, against a play server that runs along
 * with it. An `Evening` joins the two: its stage takes presses and typing and is moved on in
 * steps, its server keeps the accounts, and its folder holds the server's database. The tests
 * press and write by the words on the screen and wait for a scene or a text before they go on,
 * since answers take several steps to arrive. `Register` makes the account that the longer tests
 * start from, and `DigitsOf` reads from the database what a picture shows.
 */
using Microsoft.Data.Sqlite;
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class FirstEveningTests
{
    [Fact]
    public void A_new_player_gets_to_the_lobby_with_two_presses_and_the_next_time_with_none()
    {
        // `first` stays open round the second evening, which is given its folder and server. Its
        // stage is ended by hand below, so that two games do not run at once.
        using (var first = new Evening())
        {
            first.Press("Play now");
            first.Press("I agree");
            first.WaitForScene("Lobby");
            first.WaitFor("Dunmora");
            first.WaitFor("1,000,000");
            first.Stage.Run(1);
            first.Stage.SavePicture("out/lobby.png");
            Assert.Empty(first.Stage.World.Scenes.FindAll<DebugConsole>());
            Assert.Empty(first.Stage.Errors);
            first.Stage.Dispose();

            // Other servers have names of their own for what they are asked, and nobody waits for the usual ones.
            first.Server.Faults.Plan("/api/game/list", Fault.Reword(static reply => reply["p"] = "games"));
            // Nothing is pressed from here on: the lobby has to come from what the first evening
            // left in the folder and on the server.
            using var second = new Evening(first.Folder, first.Server);
            second.WaitFor("the lobby", () => second.IsIn("Lobby"), 12);
            second.WaitFor("Dunmora");
            Assert.Empty(second.Stage.Errors);
        }
    }

    [Fact]
    public void Who_signs_out_comes_back_without_reading_the_terms_again()
    {
        using var evening = new Evening().EnterLobby();
        var player = PlayerProxy.Instance.Id;
        // The refused request has no callbacks at all, so the refusal reaches no handler of the
        // caller before the sign-out follows.
        evening.Server.Faults.Plan("/api/favorite/list", Fault.Refuse("418"));
        evening.Stage.World.Scenes.FindAll<RpcRequester>()[0].Request("/api/favorite/list", "GET", null, null, null, null);
        LogoutProxy.Instance.LogoutToBoot();
        evening.Press("Play now");
        evening.WaitForScene("Lobby");
        Assert.Equal(player, PlayerProxy.Instance.Id);
    }

    [Fact]
    public void Who_has_an_account_of_their_own_changes_its_password_and_gets_in_with_no_other()
    {
        using var evening = new Evening();
        Register(evening, DigitsOf);
        evening.WaitForScene("Lobby");
        var player = PlayerProxy.Instance.Id;
        // This button is found by the name of its object and pressed by position, as the others
        // are by their text.
        evening.Press(evening.Stage.World.Scenes.Find("To menu")!.Position);
        evening.Press("Settings");
        evening.Press("Change password");
        evening.Write("Current password", "secret99");
        evening.Write("New password", "secret100");
        // One character short on purpose: "secret10" against "secret100" shows the mark for a
        // difference, and the "0" typed below completes it and turns the mark over. The step after
        // it lets the form take the key in.
        evening.Write("Repeat password", "secret10");
        var change = evening.Stage.World.Scenes.FindAll<FeatureMainUI_Setting_ChangePW>()[0];
        Assert.True(change.PWComfirmNotSame.Active);
        evening.Stage.SavePicture("out/set-password.png");
        evening.Stage.World.Input.Type("0");
        evening.Stage.Step();
        Assert.True(change.PWComfirmSame.Active);
        evening.Press("Change");
        evening.WaitFor("Your password was changed.");
        LogoutProxy.Instance.LogoutToBoot();

        evening.Press("My account");
        Assert.True(evening.Sees("mara77"));
        // Writing adds to what the field holds, so "mara77" becomes "mara778", a name nobody has.
        // Backspace takes the 8 away again further down.
        evening.Write("mara77", "8");
        evening.Write("Password", "secret100");
        evening.Press("Sign in");
        evening.WaitFor("There is no such account.");
        evening.Press("Try again");
        evening.Press("mara778");
        evening.Stage.World.Input.KeyDown(Key.Backspace);
        evening.Stage.Step();
        // The old password has to fail now, and the new one has to lead to the same player id as
        // before the change.
        evening.Write("Password", "secret99");
        evening.Press("Sign in");
        evening.WaitFor("The password is wrong.");
        evening.Press("Try again");
        evening.Write("Password", "secret100");
        evening.Press("Sign in");
        evening.WaitForScene("Lobby");
        Assert.Equal(player, PlayerProxy.Instance.Id);
    }

    [Fact]
    public void A_wrong_picture_code_leaves_the_new_account_s_form_as_it_was()
    {
        using var evening = new Evening();
        // "no" stands for a misread picture, so the server turns the account down after the form
        // was filled in completely.
        Register(evening, static _ => "no");
        evening.WaitFor("The code is wrong.");
        evening.Press("OK");
        evening.WaitFor("Characters in the picture");
        Assert.True(evening.Sees("mara77"));
    }

    /// <summary>Each picture is good for one try, also where a doubtful sign-in asks for it.</summary>
    [Fact]
    public void Who_has_misread_the_picture_after_several_wrong_passwords_gets_another_one()
    {
        using var evening = new Evening();
        Register(evening, DigitsOf);
        evening.WaitForScene("Lobby");
        LogoutProxy.Instance.LogoutToBoot();
        evening.WaitForScene("Boot");
        evening.Press("My account");
        // Three wrong passwords make the server doubtful. The fourth try has the right one and is
        // still asked for a picture.
        for (var i = 0; i < 3; i++)
        {
            SignIn("guessed");
            evening.Press("Try again");
        }

        SignIn("secret99");
        evening.Write("Characters in the picture", "0000");
        evening.Press("Send");
        evening.Press("OK");
        evening.WaitFor("Characters in the picture");
        // The digits are read from the database again, because the misread picture is used up and
        // another one has been drawn.
        evening.Write("Characters in the picture", DigitsOf(evening));
        evening.Press("Send");
        evening.WaitForScene("Lobby");

        // The form waits for it.
        void SignIn(string password)
        {
            // No field is pressed first: the typed text goes to the one that has the focus, so the
            // form must be there before typing starts.
            evening.WaitFor("Password");
            evening.Stage.World.Input.Type(password);
            evening.Stage.World.Input.KeyDown(Key.Enter);
            evening.Stage.World.Input.KeyUp(Key.Enter);
            evening.Stage.Step();
        }
    }

    [Fact]
    public void No_account_is_made_with_a_name_that_was_written_on_another_page()
    {
        using var evening = new Evening();
        evening.Press("My account");
        evening.Press("I agree");
        evening.Write("Account name", "mara77");
        evening.Press("New account");
        evening.WaitFor("Repeat password");
        // The same words stand on two buttons. The first press opened the page, this one sends its
        // form, and the wait between them keeps the two apart.
        evening.Press("New account");
        evening.WaitFor("Please enter an account name.");
    }

    [Fact]
    public void Whoever_reads_a_picture_gets_new_tokens_and_a_phone_is_bound_by_its_code()
    {
        using var evening = new Evening();
        evening.WaitFor("Play now");
        var check = evening.Stage.World.Scenes.FindAll<CheckVertivication>()[0];
        check.GetVerifyCode();
        // `Code` is empty until the picture has come, so its length tells when the digits can be
        // read.
        evening.WaitFor("the picture", static () => PlayerProxy.Instance.Code.Length > 0);
        PlayerProxy.Instance.LoginTmpCode = DigitsOf(evening);
        var old = SystemProxy.Instance._ZelkToken;
        check.ResetTokenInit();
        evening.WaitFor("new tokens", () => SystemProxy.Instance._ZelkToken != old);
        evening.EnterLobby();

        var requester = evening.Stage.World.Scenes.FindAll<RpcRequester>()[0];
        check = requester.Owner.Add(new CheckVertivication { _RpcRequester = requester });
        PlayerProxy.Instance.cellPhone = "+81901234567";
        check.MessageVerify();
        // It may reach the phone before the game knows that it was sent, and until then brings none back.
        evening.WaitFor(Wording.Of("sms.sent"));
        evening.WaitFor("the code", () => evening.Server.Outbox.Messages.Count > 0);
        // Strings together the digits of the whole message, so "Code 1234" gives "1234". A text
        // with any other number in it would spoil the code.
        PlayerProxy.Instance.Code = new([.. evening.Server.Outbox.Messages[^1].Text.Where(char.IsAsciiDigit)]);
        check.CheckMessageVerify();
        evening.WaitFor(Wording.Of("sms.bound"));
        check.AccountLogOut();
        evening.WaitForScene("ExitRoom");
    }

    /// <param name="read">What the player makes of the picture.</param>
    static void Register(Evening evening, Func<Evening, string> read)
    {
        evening.Press("My account");
        evening.Press("I agree");
        evening.Press("New account");
        // `read` may look in the database for the digits, so the picture must have arrived before
        // it is called.
        evening.WaitFor("the picture", static () => PlayerProxy.Instance.Code.Length > 0);
        evening.Write("Account name", "mara77");
        evening.Write("Password", "secret99");
        evening.Write("Repeat password", "secret99");
        evening.Write("Characters in the picture", read(evening));
        evening.Press("New account");
    }

    /// <summary>What the picture shows that the server has drawn last.</summary>
    static string DigitsOf(Evening evening)
    {
        // Without pooling the file is closed as soon as the connection is disposed, and nothing
        // holds on to the evening's folder.
        using var file = new SqliteConnection($"Data Source={Path.Combine(evening.Folder, "playserver.db")};Pooling=False");
        file.Open();
        using var command = file.CreateCommand();
        // The picture drawn last is taken to be the one that expires last, which holds as long as
        // they all live equally long. With no row the result is null, so callers wait for a
        // picture first.
        command.CommandText = "SELECT digits FROM captcha ORDER BY expires DESC LIMIT 1";
        return (string)command.ExecuteScalar()!;
    }
}
