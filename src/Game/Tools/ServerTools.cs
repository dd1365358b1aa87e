/*
 * Fills a page on which a tester makes the platform's calls one at a time. All fields write into
 * one ServerProxy, the buttons call its methods, and its events bring back the captcha picture and
 * the answers. When a table has been entered, Fill passes the ids on to the scene's
 * TableRoomEntry. PlatformUrl, Answer and Place serve as helpers, for the address, the answer box
 * and typed numbers.
 */
using static PlayerTools;

/// <summary>Speaks to the platform call by call, and leads to a table that was entered that way.</summary>
static class ServerTools
{
    public static void Fill(SceneObject page, SceneObject scene)
    {
        const float Column = 270;
        var client = page.Add(new ServerProxy { url = PlatformUrl });
        // The player's own key, until another account is opened here.
        client.RoomDataParameter.Token = $"Bearer {SystemProxy.Instance._ZelkToken}";
        (client.GameId, client.NumberId) = (0, 0);

        var first = -1.5f * Column;
        // Text is stored in the client as it is typed, so a call works with what was last entered
        // in any column.
        Word(page, "tools.account", first, 0).OnChange.To(text => client.Account = text);
        Word(page, "tools.password", first, 1).OnChange.To(text => client.Password = text);
        Word(page, "tools.digits", first, 2).OnChange.To(text => client.CaptchaCode = text);
        var picture = page.Child("Digits").At(first, -104, 200, 70).Add(new Image());
        // The picture is tied to the client's event and changes whenever a captcha comes, without
        // a handler here.
        picture.Follow(client._onCaptcha);

        var second = first + Column;
        Press(page, "device/reg", Tone.Blue, second, 0, client.DeviceReg);
        Press(page, "captcha/get", Tone.Blue, second, 1, client.CaptchaGet);
        Press(page, "register/create", Tone.Blue, second, 2, client.RegisterCreate);
        Press(page, "auth/login", Tone.Blue, second, 3, client.AuthLogin);
        Press(page, "auth/refresh", Tone.Grey, second, 4, client.AuthRefreshe);

        var third = second + Column;
        Press(page, "lobby/login", Tone.Blue, third, 0, client.LobbyLogin);
        // Game and table number begin at 0 in the client and stay so while their fields are
        // untouched; text that is no number sets 0 as well.
        Number(page, "tools.listed", third, 1, 1, text => client.GameId = Place(text));
        Number(page, "tools.room", third, 2, 1, text => client.RoomId = Place(text));
        Number(page, "tools.listedTable", third, 3, 1, text => client.NumberId = Place(text));

        var last = third + Column;
        Press(page, "table/entry", Tone.Green, last, 0, client.TableEntry);
        Press(page, "table/exit", Tone.Red, last, 1, client.TableExit);
        var said = Answer(page.Child("Said").At(last, -88, 250, 190));
        // Both kinds of message share one label, so the later one replaces what stood there.
        client._onMessage.To(said, static (label, text) => label.Text = text);
        client._onRoomMessage.To(said, static (label, text) => label.Text = text);
        // The ids are read from the client when the event comes, not when the button was pressed.
        // The room entry may be hidden; in a scene without one nothing happens.
        client._OnTableEntry.To(client, (c, _) =>
            scene.Find<TableRoomEntry>(hiddenToo: true)?.Entry(c.NumberId, "", $"{c.GameId}", c.RoomId)
        );
    }

    /// <summary>Where forms are taken and plain text is answered.</summary>
    public static string PlatformUrl => RpcRequester.Join(SharedInformationProxy.Instance.SpecificUri, "plain/api/");

    /// <summary>An answer is long; its beginning tells how it went.</summary>
    public static Label Answer(SceneObject box)
    {
        box.Draw(Look.Well);
        // Clips the text to the box, since an answer can be longer than fits even at the smallest
        // size.
        box.Add(new Group { Clips = true });
        return box.Child("Text").Fill(10, 8, 10, 8).Write("", Styles.Reading.Sized(13) with { Across = Align.Start, Smallest = 9 });
    }

    /// <summary>
    /// Turns typed text into an id without ever throwing: "12" gives 12, while empty text, letters
    /// or a number too large for an int give 0.
    /// </summary>
    static int Place(string text) => int.TryParse(text, out var place) ? place : 0;
}
