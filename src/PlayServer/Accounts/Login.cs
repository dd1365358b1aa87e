/*
 * Handles logging in, token renewal and logging out. LogIn picks a proof by the type in the body,
 * and each proof that holds ends in Enter with a player's uid. Enter either seats the session at
 * once or, after several wrong passwords, stores a WaitingLogin under the session's id.
 * PassPicture then takes that record and does the seating. Refresh, Reset and LogOut hand out new
 * tokens for a session without asking for a player's proof.
 */
namespace Zelk.PlayServer;

/// <summary>The ways into an account.</summary>
static class Login
{
    /// <summary>
    /// Counted per player and for passwords only. With 3 to 7 failures on record the right password
    /// still has to be followed by a picture; from 8 on no password is looked at.
    /// </summary>
    const int TriesBeforePicture = 3,
        MostTries = 8,
        TriesSeconds = 600;

    [Post("/api/auth/login")]
    static object LogIn(Call call)
    {
        var type = call.Body.Text("type");
        var isKnown = call.Session.Uid is not null && call.Session.Login == type;
        // Arms are tried from the top, so an empty field or a token that names nobody falls
        // through to isKnown: a session already logged in by the same type goes on without a new
        // proof. For example, "tel" without telVerify enters if the session came in by "tel", and
        // is told to log in again if not. In the first arm GuestOf fills isNew before it is passed
        // on, as arguments are evaluated from left to right.
        return type switch
        {
            "playnow" => Enter(call, type, GuestOf(call, out var isNew), isNew),
            "zelk" when call.Body.Text("a").Length > 0 => ByAccount(call),
            "tel" when call.Body.Text("telVerify").Length > 0 => ByPhone(call),
            "fb" when PlayNetwork.UserOf(call, type, call.Body.Text("fbToken")) is { } user => ByNetwork(
                call,
                type,
                user,
                Players.ByFacebook
            ),
            "apple" when PlayNetwork.UserOf(call, type, call.Body.Text("appleToken")) is { } user => ByNetwork(
                call,
                type,
                user,
                Players.ByApple
            ),
            "line" when PlayNetwork.UserOf(call, type, type) is { } user => ByNetwork(call, type, user, Players.ByLine),
            _ when isKnown => Enter(call, type, call.Uid),
            "zelk" or "tel" => call.Refuse("003.011", "loginAgain"),
            _ => call.Refuse("003.010", "loginClosed"),
        };
    }

    [Post("/api/auth/refresh", IsOpen = true)]
    static object Refresh(Call call)
    {
        // The pattern fails on null, so an unknown token is refused before its parts are read. A
        // token whose Expires equals the present second has already run out.
        if (
            Sessions.Find(call, call.Body.Text("refreshToken")) is not var (session, token)
            || token.Kind != TokenKind.Refresh
            || token.Expires <= call.Now
        )
            return call.Refuse("010.001", "loginAgain");
        // An ended session gets an answer of its own, even though its refresh token is still in
        // date.
        return session.IsOver ? call.Refuse("418", "01008") : Sessions.NewTokens(call, session);
    }

    [Post("/api/auth/captchaVerify")]
    static object? PassPicture(Call call)
    {
        if (WrongPicture(call) is { } refusal)
            return refusal;
        var waiting = call.Store.Load<WaitingLogin>(call.Session.Id);
        if (waiting.Uid.Length == 0)
            return call.Refuse("003.1.001", "loginAgain");
        // Emptied before the seating, so that one password login can be completed by a picture
        // just once.
        call.Store.Save(call.Session.Id, new WaitingLogin());
        Sessions.Seat(call, waiting.Uid, waiting.Type);
        return null;
    }

    /// <summary>
    /// The cast to object is there because a refusal and a set of tokens share no other type that
    /// ?? could settle on.
    /// </summary>
    [Post("/api/auth/resetToken")]
    static object Reset(Call call) => WrongPicture(call) as object ?? Sessions.NewTokens(call, call.Session);

    [Post("/api/auth/logout")]
    static object LogOut(Call call)
    {
        // A session without a player skips the farewell but still gets new tokens. The uid is read
        // and the features are told before Sessions.Leave, while the session still has its player.
        if (call.Session.Uid is { } uid)
        {
            Porter.SeeOff(call, uid);
            call.Store.Run($"UPDATE player SET lastLogout = {call.Now} WHERE uid = {uid}");
        }

        Sessions.Leave(call);
        var (zelkToken, refreshToken, expiresIn) = Sessions.NewTokens(call, call.Session);
        return new
        {
            zelkToken,
            refreshToken,
            expiresIn,
            message = call.Say("a039"),
        };
    }

    /// <summary>
    /// Null means that the picture was read rightly; callers return anything else as their answer.
    /// </summary>
    static Refusal? WrongPicture(Call call) =>
        Captcha.Check(call) switch
        {
            CodeCheck.Right => null,
            CodeCheck.Missing => call.Refuse("003.1.005", "a014"),
            CodeCheck.Late => call.Refuse("003.1.006", "a0161"),
            _ => call.Refuse("003.1.008", "a175"),
        };

    /// <summary>
    /// One guest for each device: the uid is kept in the device's row, so playing as a guest again
    /// from there finds the same account. The new player is created first because the row needs his
    /// uid.
    /// </summary>
    static string GuestOf(Call call, out bool isNew)
    {
        var device = call.Session.Device;
        var guest = call.Store.One<string>($"SELECT guest FROM device WHERE id = {device}");
        isNew = guest is null;
        if (guest is not null)
            return guest;
        guest = Players.Create(call, Players.Guest);
        call.Store.Run($"UPDATE device SET guest = {guest} WHERE id = {device}");
        return guest;
    }

    static object ByAccount(Call call)
    {
        var player = call.Store.One<Player>($"SELECT * FROM player WHERE account = {call.Body.Text("a")}");
        if (player is null)
            return call.Refuse("003.001", "a004");
        var tries = Tries.Load(call, player.Uid);
        // Comes before the password check, so after eight failures even the right password is
        // refused.
        if (tries.Count >= MostTries)
            return call.Refuse("003.007", "a0062");
        if (!OwnAccounts.Opens(call, player, call.Body.Text("p")))
        {
            tries.Add(call, player.Uid, TriesSeconds);
            return call.Refuse("003.002", "a006");
        }

        // Clears the stored failures only. The local tries still has the old count, which the next
        // line needs to decide about the picture.
        call.Store.Save(player.Uid, new Tries());
        return Enter(call, "zelk", player.Uid, needCaptcha: tries.Count >= TriesBeforePicture);
    }

    /// <summary>
    /// Codes for login are stored under the phone number itself, so the number in the body is both
    /// the key and the number proved. Missing can't come back here, since LogIn demands a telVerify
    /// that isn't empty.
    /// </summary>
    static object ByPhone(Call call)
    {
        var phone = call.Body.Text("tel");
        switch (PhoneCodes.Check(call, PhoneCodes.ForLogin, phone, call.Body.Text("telVerify"), out _))
        {
            case CodeCheck.Wrong:
                return call.Refuse("003.008", "a016");
            case CodeCheck.Late:
                return call.Refuse("003.009", "a0161");
        }

        // A proved number that belongs to nobody becomes a new account on the spot.
        var uid = call.Store.One<string>($"SELECT uid FROM player WHERE phone = {phone}");
        return Enter(call, "tel", uid ?? Players.Create(call, Players.ByPhone, phone: phone), isNew: uid is null);
    }

    static object ByNetwork(Call call, string type, string user, string regType)
    {
        // Somebody the service has vouched for before gets his old player; otherwise the player is
        // created first, since the link needs his uid.
        if (Networks.PlayerOf(call, type, user) is { } known)
            return Enter(call, type, known);
        var uid = Players.Create(call, regType);
        Networks.Join(call, type, user, uid);
        return Enter(call, type, uid, isNew: true);
    }

    static object Enter(Call call, string type, string uid, bool isNew = false, bool needCaptcha = false)
    {
        if (needCaptcha)
        {
            // The session is taken from whatever player it had, and the waiting login is kept
            // under its id, so only this same session can finish it.
            Sessions.Leave(call);
            call.Store.Save(call.Session.Id, new WaitingLogin { Uid = uid, Type = type });
        }
        else
        {
            Sessions.Seat(call, uid, type);
        }

        // He is at home where his machine is.
        call.Store.Run(
            $"UPDATE player SET lastLogin = {call.Now}, locate = coalesce((SELECT country FROM device WHERE id = {call.Session.Device}), locate) WHERE uid = {uid}"
        );
        var (zelkToken, refreshToken, expiresIn) = Sessions.NewTokens(call, call.Session);
        return new
        {
            uid,
            zelkToken,
            refreshToken,
            expiresIn,
            needCaptcha,
            regCreate = isNew,
            account = Players.Find(call, uid)?.Account ?? "",
            realtimeDbTopic = TopicNames.Of(call, uid),
        };
    }

    /// <summary>Knows the password, but has still to read a picture.</summary>
    sealed record WaitingLogin : IKept
    {
        public static string KeptAs => "Login.WaitingLogin";

        /// <summary>
        /// PassPicture takes a length of zero to mean that no login is waiting.
        /// </summary>
        public string Uid { get; init; } = "";

        /// <summary>
        /// Passed on to Sessions.Seat after the picture, as Enter does itself when none is needed.
        /// </summary>
        public string Type { get; init; } = "";
    }
}
