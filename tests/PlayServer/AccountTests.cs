/*
 * Plays against a running server through GameClient, one client for each machine, and checks how
 * accounts are made, opened, tied to a phone or to another service's user, and deleted. A client
 * calls Play or Register before anything else, since later calls build on the session this gives
 * it. Answers are mostly judged by their code. What they don't show is read from the server's
 * database with Look or from the messages in Host.Outbox, and Host.Clock is moved forward to let
 * codes and passwords run out. Winding a client's Last back by one makes its next call count as a
 * repeat of the one before.
 */
using System.Text.RegularExpressions;
using Microsoft.Data.Sqlite;

namespace Zelk.PlayServer.Tests;

public sealed class AccountTests : ServerTest
{
    const string Phone = "+886912345678";

    /// <summary>The server's own file, for what only a person could read from a picture.</summary>
    string Look(string sql)
    {
        // Read-only, so a look changes nothing. Without pooling the file is let go as soon as the
        // connection is disposed, and no handle stays open on it.
        using var file = new SqliteConnection($"Data Source={Path.Combine(Folder, "playserver.db")};Mode=ReadOnly;Pooling=False");
        file.Open();
        using var command = file.CreateCommand();
        command.CommandText = sql;
        // Gives the first column of the first row only; no row and a NULL both become an empty
        // text.
        return command.ExecuteScalar()?.ToString() ?? "";
    }

    /// <summary>
    /// Asks for a new picture and returns a form with its token and its digits. The digits are
    /// looked up without the token, so the first row of the table has to be the picture just asked
    /// for. The same form serves registering, verifying and resetting tokens.
    /// </summary>
    async Task<object> ReadPicture(GameClient game, string name = "Alice", string password = "secret 1")
    {
        var picture = await game.Get("/api/captcha/get");
        // 0x89 is the first byte of a PNG file.
        Assert.Equal(0x89, (await game.Bytes(picture.Text("imgUrl")))[0]);
        return new
        {
            a = name,
            p = password,
            captchaToken = picture.Text("imgToken"),
            captchaCode = Look("SELECT digits FROM captcha"),
        };
    }

    [Fact]
    public async Task Another_service_s_user_belongs_to_one_player_and_only_a_true_token_opens_his_account()
    {
        using var game = new GameClient(Host);
        using var other = new GameClient(Host, "machine-2");
        var uid = await game.Play();
        await other.Play();
        var token = await game.SignIn("Ann", "secret 1");
        // The other service knows "ann" as "Ann" already, so a different password yields an empty
        // token and no second user.
        Assert.Equal("", await other.SignIn("ann", "secret 2"));
        Assert.Equal("016.010", (await game.Post("/api/me/bindAccount", new { type = "fb", token = "forged" })).Code());
        Assert.Equal("200", (await game.Post("/api/me/bindAccount", new { type = "fb", token })).Code());
        // The same token fails for two different reasons: 016.004 when the player has bound it
        // himself, 016.003 when it belongs to somebody else.
        Assert.Equal("016.004", (await game.Post("/api/me/bindAccount", new { type = "fb", token })).Code());
        Assert.Equal("016.003", (await other.Post("/api/me/bindAccount", new { type = "fb", token })).Code());
        Assert.Equal("True", (await game.Get("/api/me/profile")).Text("data.fbConnected"));
        Assert.Equal("003.010", (await other.Post("/api/auth/login", new { type = "fb", fbToken = "forged" })).Code());
        // A new token for the same user, fetched from another machine, must still lead to the
        // first player.
        var again = await other.SignIn("ann", "secret 1");
        Assert.Equal(uid, (await other.Post("/api/auth/login", new { type = "fb", fbToken = again })).Text("uid"));
        // A machine's own account and its messenger are known by the machine.
        foreach (var way in (object[])[new { type = "apple", appleToken = token }, new { type = "line" }])
            Assert.NotEqual(uid, (await other.Post("/api/auth/login", way)).Text("uid"));
        // The loop above left this client in other accounts, so it goes back to Ann's before her
        // friends and box are read.
        await other.Post("/api/auth/login", new { type = "fb", fbToken = again });
        using var friend = new GameClient(Host, "machine-3");
        var friendly = await friend.Play();
        Assert.Equal("200", (await friend.Post("/api/friend", new { action = "add", uid })).Code());
        Assert.Equal(friendly, (await other.Get("/api/friend/list")).Text("data.0.uid"));
        Assert.Equal("A new friend", (await other.Get("/api/box/list")).Text("box.0.title"));
        var message = new
        {
            uid,
            class1 = "2",
            message = "hello",
            type = "0",
        };
        Assert.Equal("200", (await friend.Post("/api/chat/send", message)).Code());
        await other.Post("/api/auth/delete");
        // The tie to the other service's user goes with the player, which is why the same token
        // opens a new account at the end.
        Assert.Equal("0", Look("SELECT COUNT(*) FROM known"));
        Assert.Equal("This player no longer exists.", (await friend.Post("/api/chat/send", message)).Text("message"));
        Assert.Equal("Has left", (await friend.Get("/api/chat/list")).Text("chatList.0.nickname"));
        // Searches the raw answer, so that an empty name is found in whichever row of the board it
        // stands.
        Assert.DoesNotContain(
            "\"nickname\":\"\"",
            (await friend.Post("leaderBoard.chip", new { type = "g", countryCode = "TW" })).GetRawText()
        );
        Assert.NotEqual(uid, (await other.Post("/api/auth/login", new { type = "fb", fbToken = again })).Text("uid"));
    }

    /// <summary>
    /// The device table holds something other than the name a machine gives. A client that uses the
    /// kept value as its name therefore gets another player.
    /// </summary>
    [Fact]
    public async Task What_the_server_keeps_of_a_device_opens_no_account()
    {
        using var game = new GameClient(Host);
        var uid = await game.Play();
        var kept = Look("SELECT id FROM device");
        using var thief = new GameClient(Host, kept);
        Assert.NotEqual(uid, await thief.Play());

        // Puts the plain name into the first player's row; the condition is needed because the
        // second client has added a row too. The next Play must still find the player and leave no
        // plain name behind.
        Host.House.Do(turn => turn.Store.Run($"UPDATE device SET id = 'machine-1' WHERE id = {kept}"));
        using var again = new GameClient(Host);
        Assert.Equal(uid, await again.Play());
        Assert.Equal("0", Look("SELECT COUNT(*) FROM device WHERE id = 'machine-1'"));
    }

    [Fact]
    public async Task A_name_leads_to_one_player_only()
    {
        using var game = new GameClient(Host);
        using var other = new GameClient(Host, "machine-2");
        var uid = await game.Play();
        await other.Play();
        Assert.Equal("200", (await game.Post("/api/me/update", new { nickname = "Mara" })).Code());
        // Three kinds of name are refused: another player's in different case, one that no client
        // here has given itself, and a player's uid.
        foreach (var taken in (string[])["mara", "Yuki", uid])
            Assert.Equal("015.003", (await other.Post("/api/me/update", new { nickname = taken })).Code());
        Assert.Equal(uid, (await other.Get("/api/player/info", "nickName=MARA")).Text("data.uid"));
        await game.Post("/api/auth/delete");
        Assert.Equal("012.001", (await other.Get("/api/player/info", $"uid={uid}")).Code());
        // Deleting the player has set the name free, so the same request now succeeds.
        Assert.Equal("200", (await other.Post("/api/me/update", new { nickname = "Mara" })).Code());
    }

    [Fact]
    public async Task An_own_account_is_made_once_and_opens_only_with_its_password()
    {
        using var game = new GameClient(Host);
        await game.Register();
        var form = await ReadPicture(game);
        var made = await game.Post("/api/register/create", form);
        // Sends the same form again as a repeat. The answer must carry the same uid, with one
        // player made and the starting chips booked once: a second booking would bring the sum to
        // 2000000.
        game.Last--;
        Assert.Equal(made.Text("uid"), (await game.Post("/api/register/create", form)).Text("uid"));
        Assert.Equal("1", Look("SELECT COUNT(*) FROM player"));
        Assert.Equal("1000000", Look("SELECT SUM(change) FROM book WHERE currency = 'Chip'"));
        // The password is "secret 1", so the column must not hold it as it was typed.
        Assert.DoesNotContain("secret", Look("SELECT password FROM player"));

        // The quote is taken as part of a name, and nobody has that name, so the answer is the one
        // for an unknown account.
        Assert.Equal(
            "003.001",
            (
                await game.Post(
                    "/api/auth/login",
                    new
                    {
                        type = "zelk",
                        a = "' OR 1=1 --",
                        p = "x",
                    }
                )
            ).Code()
        );
        // After three wrong passwords the right one still opens the account, but the answer asks
        // for a picture as well. "alice" finds the account, which is given back as "Alice".
        for (var i = 0; i < 3; i++)
            Assert.Equal(
                "003.002",
                (
                    await game.Post(
                        "/api/auth/login",
                        new
                        {
                            type = "zelk",
                            a = "alice",
                            p = "wrong",
                        }
                    )
                ).Code()
            );
        var login = await game.Post(
            "/api/auth/login",
            new
            {
                type = "zelk",
                a = "alice",
                p = "secret 1",
            }
        );
        Assert.Equal((made.Text("uid"), "True", "Alice"), (login.Text("uid"), login.Text("needCaptcha"), login.Text("account")));
        // Signed in but with the picture still unread, the client is refused its profile with 418.
        // The same call works after captchaVerify.
        Assert.Equal("418", (await game.Get("/api/me/profile")).Code());
        Assert.Equal("200", (await game.Post("/api/auth/captchaVerify", await ReadPicture(game))).Code());
        Assert.Equal("AA", (await game.Get("/api/me/profile")).Text("data.regType"));

        // A wrong old password changes nothing, so "secret 1" is still right in the next call.
        Assert.Equal(
            "126.005",
            (
                await game.Post(
                    "/api/player/updatePwd",
                    new
                    {
                        oldP = "wrong",
                        newP = "secret 2",
                        checkNewP = "secret 2",
                    }
                )
            ).Code()
        );
        Assert.Equal(
            "200",
            (
                await game.Post(
                    "/api/player/updatePwd",
                    new
                    {
                        oldP = "secret 1",
                        newP = "secret 2",
                        checkNewP = "secret 2",
                    }
                )
            ).Code()
        );
        await game.Register();
        // A sign-in without name and password is accepted here, even after the password was
        // changed and the client registered anew.
        Assert.Equal("200", (await game.Post("/api/auth/login", new { type = "zelk" })).Code());
    }

    /// <summary>Each of these is refused to whoever asks for it a second time.</summary>
    [Fact]
    public async Task What_was_done_is_not_refused_because_its_answer_was_lost()
    {
        using var game = new GameClient(Host);
        await game.Register();
        await game.Post("/api/register/create", await ReadPicture(game));
        await game.Post("/api/auth/login", SignIn("secret 1"));
        await Twice("/api/me/update", static () => new { nickname = "Mara" });
        await Twice("/api/player/updatePwd", static () => new
            {
                oldP = "secret 1",
                newP = "secret 2",
                checkNewP = "secret 2",
            });
        await Twice("/api/tel/verify", static () => new { tel = Phone });
        // The body is a function because the code exists only after the call before it has sent
        // its message.
        await Twice("/api/tel/invoke", () => new { code = LastCode() });
        await Twice("/api/gift/password/request", static () => new { });
        // Kept in a variable, as both confirming and setting the password need the same code.
        var code = LastCode();
        await Twice("/api/gift/password/confirm", () => new { code });
        await Twice("/api/gift/password/setPW", () => new { code, password = "for gifts" });
        // Of all these calls, verifying the phone and requesting the gift password send a message.
        // Each was made twice, so a repeat that sent again would bring the count to 4.
        Assert.Equal(2, Host.Outbox.Messages.Count);
        var seat = "gameId=1011&room=0&slotMacNumber=7";
        // Here the answer is really lost: the client gets an exception. The repeat must still
        // bring the token for the game that the lost answer would have carried.
        Host.Faults.Plan("/api/slotMac/entry", Fault.Drop);
        await Assert.ThrowsAsync<HttpRequestException>(() => game.Post("/api/slotMac/entry", new { pwd = "" }, seat));
        game.Last--;
        await game.Post("/api/slotMac/entry", new { pwd = "" }, seat);
        Assert.NotEmpty(game.GameToken);

        async Task Twice(string call, Func<object> body)
        {
            // Built once, so that both tries send the very same body.
            var sent = body();
            // The path is compared along with the code only so that a failure shows which call it
            // was.
            Assert.Equal(("200", call), ((await game.Post(call, sent)).Code(), call));
            game.Last--;
            Assert.Equal(("200", call), ((await game.Post(call, sent)).Code(), call));
        }
    }

    [Fact]
    public async Task Who_knows_only_a_phone_s_number_does_no_harm_to_its_account()
    {
        using var game = new GameClient(Host);
        await game.Register();
        await game.Post("/api/register/create", await ReadPicture(game));
        await game.Post("/api/auth/login", SignIn("secret 1"));
        await game.Post("/api/tel/verify", new { tel = Phone });
        await game.Post("/api/tel/invoke", new { code = LastCode() });

        using var other = new GameClient(Host, "machine-2");
        await other.Register();
        // Anyone may ask for a new password by number alone, so asking must not shut the owner
        // out.
        Assert.Equal("200", (await other.Post("/api/forgot/apply", new { tel = Phone })).Code());
        // Takes the twelve letters and digits that follow "password " in the newest message.
        var sent = Regex.Match(Host.Outbox.Messages[^1].Text, "password ([a-z0-9]{12}) ").Groups[1].Value;
        // The tries run in this order and depend on it. The old password works until the one sent
        // has been used; from then on only the sent one does.
        await Opens(("secret 1", true), (sent, true), ("secret 1", false), (sent, true));
        await game.Post("/api/forgot/apply", new { tel = Phone });
        sent = Regex.Match(Host.Outbox.Messages[^1].Text, "password ([a-z0-9]{12}) ").Groups[1].Value;
        // The second password was never used, and 25 hours later it no longer opens the account.
        Host.Clock.Advance(TimeSpan.FromHours(25));
        await game.Register();
        await Opens((sent, false));

        async Task Opens(params (string Password, bool Does)[] tries)
        {
            foreach (var (password, does) in tries)
                Assert.Equal(does ? "200" : "003.002", (await game.Post("/api/auth/login", SignIn(password))).Code());
        }
    }

    static object SignIn(string password) =>
        new
        {
            type = "zelk",
            a = "alice",
            p = password,
        };

    /// <summary>
    /// The first four rows lack a picture code too and still get the code for their name or
    /// password, so those are checked before the picture. Five letters are too short for a
    /// password, six are enough. A missing picture code gives 005.005, a wrong one 005.007.
    /// </summary>
    [Theory]
    [InlineData("", "secret", "005.003")]
    [InlineData("Bob!", "secret", "005.011")]
    [InlineData("Robert", "", "005.004")]
    [InlineData("Robert", "short", "005.009")]
    [InlineData("Robert", "secret", "005.005")]
    [InlineData("Robert", "secret", "005.007", "1234")]
    public async Task A_form_that_is_not_right_is_refused(string a, string p, string code, string captchaCode = "")
    {
        using var game = new GameClient(Host);
        await game.Register();
        Assert.Equal(
            code,
            (
                await game.Post(
                    "/api/register/create",
                    new
                    {
                        a,
                        p,
                        captchaCode,
                        captchaToken = "none",
                    }
                )
            ).Code()
        );
    }

    [Fact]
    public async Task Whoever_reads_a_picture_gets_fresh_tokens_before_he_has_signed_in()
    {
        using var game = new GameClient(Host);
        await game.Register();
        var token = game.Token;
        // Without a picture no new token is given. With one the token changes, and the client can
        // then sign in with it.
        Assert.Equal("003.1.005", (await game.Post("/api/auth/resetToken")).Code());
        Assert.Equal("200", (await game.Post("/api/auth/resetToken", await ReadPicture(game))).Code());
        Assert.NotEqual(token, game.Token);
        Assert.Equal("200", (await game.Post("/api/auth/login", new { type = "playnow" })).Code());
    }

    /// <summary>
    /// Neither service is sent a token here, and the empty type names no way at all; all three get
    /// the same answer and a message the player can act on.
    /// </summary>
    [Theory]
    [InlineData("fb")]
    [InlineData("apple")]
    [InlineData("")]
    public async Task What_can_not_work_here_says_so(string type)
    {
        using var game = new GameClient(Host);
        await game.Register();
        var reply = await game.Post("/api/auth/login", new { type });
        Assert.Equal(
            ("003.010", "This way of signing in is not available on this computer. Please choose another."),
            (reply.Code(), reply.Text("message"))
        );
    }

    [Fact]
    public async Task A_phone_opens_its_account_with_the_code_that_was_sent_to_it()
    {
        using var game = new GameClient(Host);
        await game.Play();
        Assert.Equal("200", (await game.Post("/api/tel/verify", new { tel = Phone })).Code());
        Assert.Equal("009.005", (await game.Post("/api/tel/invoke", new { code = "none" })).Code());
        // A wrong code doesn't end the verification, so the right one is still accepted
        // afterwards.
        Assert.Equal("verifying", (await game.Get("/api/me/profile")).Text("data.telStatus"));
        Assert.Equal(Phone, (await game.Post("/api/tel/invoke", new { code = LastCode() })).Text("tel"));
        var uid = (await game.Get("/api/me/profile")).Text("data.uid");
        // The account has a phone by now and may not start verifying another.
        Assert.Equal("008.003", (await game.Post("/api/tel/verify", new { tel = "+34600000000" })).Code());

        using var other = new GameClient(Host, "machine-2");
        await other.Register();
        Assert.Equal("200", (await other.Post("/api/auth/getTelLoginVerify", new { tel = Phone })).Code());
        // Six minutes are more than a code lasts, so it is refused with 003.009 and a new one has
        // to be asked for.
        Host.Clock.Advance(TimeSpan.FromMinutes(6));
        Assert.Equal(
            "003.009",
            (
                await other.Post(
                    "/api/auth/login",
                    new
                    {
                        type = "tel",
                        tel = Phone,
                        telVerify = LastCode(),
                    }
                )
            ).Code()
        );
        await other.Post("/api/auth/getTelLoginVerify", new { tel = Phone });
        var login = new
        {
            type = "tel",
            tel = Phone,
            telVerify = LastCode(),
        };
        Assert.Equal(uid, (await other.Post("/api/auth/login", login)).Text("uid"));
        // Last is not wound back here, so this is a new request and not a repeat: the code has
        // been used and is refused.
        Assert.Equal("003.008", (await other.Post("/api/auth/login", login)).Code());
        // It has no name and no password that could be sent.
        Assert.Equal("007.003", (await other.Post("/api/forgot/apply", new { tel = Phone })).Code());
    }

    /// <summary>
    /// Joins every digit of the newest message, so it works only for messages whose code is their
    /// only number. It throws when nothing has been sent.
    /// </summary>
    string LastCode() => new([.. Host.Outbox.Messages[^1].Text.Where(char.IsAsciiDigit)]);

    [Fact]
    public async Task Who_has_lost_all_finds_enough_to_go_on_and_no_more_than_that()
    {
        using var game = new GameClient(Host);
        await game.Play();
        await game.Post("/api/slotMac/entry", new { pwd = "" }, "gameId=1011&room=0&slotMacNumber=7");
        Assert.Equal(1_000_000, await Chips());
        // The gift shrinks with each loss on the same day and stays at 1000 from the fifth on.
        long[] found = [10_000, 5_000, 2_500, 1_200, 1_000, 1_000];
        foreach (var chips in found)
        {
            Lose(99);
            // With 99 left, the first reading adds the gift, 99 + 10000 = 10099, and the second
            // must show the same sum and not a further gift.
            Assert.Equal((99 + chips, 99 + chips), (await Chips(), await Chips()));
        }

        // A day later the row of gifts begins again at its highest, 10000.
        Host.Clock.Advance(TimeSpan.FromDays(1));
        await game.Play();
        Lose(0);
        Assert.Equal(10_000, await Chips());

        async Task<long> Chips() => long.Parse((await game.Get("/api/me/profile")).Text("data.chip"));
        void Lose(long left)
        {
            using var file = new Microsoft.Data.Sqlite.SqliteConnection($"Data Source={Folder}/playserver.db;Pooling=False");
            file.Open();
            using var command = file.CreateCommand();
            // Writes past the server straight into its file and names no player, so it sets every
            // chip wallet; this test has only one player.
            command.CommandText = $"UPDATE wallet SET amount = {left} WHERE currency = 'Chip'";
            command.ExecuteNonQuery();
        }
    }
}
