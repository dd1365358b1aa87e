/// <summary>
/// Builds the pages through which a player signs in, and names them for the desk that shows one at
/// a time. Each builder registers its page with LoginDesk, fills it and wires its buttons to the
/// desk, the login check or the phone form, so no state is kept here. The forms share the temporary
/// fields of PlayerProxy: each field writes there on change, and again when its page opens. Answers
/// of the login check come back as events that clear fields, show pictures or open another page.
/// </summary>
public enum LoginPage
{
    Choice,
    Account,
    Register,
    Captcha,
    Phone,
    Forgotten,
    Terms,
    News,
    Board,
}

/// <summary>The looks of the login's pages.</summary>
static class LoginPages
{
    /// <summary>
    /// Width of a form and the distance between its rows, measured from centre to centre. With the
    /// name at 78, the password lies at 78 - 58 = 20.
    /// </summary>
    const float Wide = 420,
        Row = 58;

    static PlayerProxy Player => PlayerProxy.Instance;

    public static void Build(SceneObject parent, LoginDesk desk, LoginPhone phone)
    {
        Choice(parent, desk, phone);
        Account(parent, desk);
        Register(parent, desk);
        Captcha(parent, desk);
        Phone(parent, desk, phone);
        Forgotten(parent, desk);
        Terms(parent, desk);
        Message(parent, desk, LoginPage.News, "login.news", "login.goOn", static d => d.NewsRead());
        // Message returns the frame, so that this page can get a button the news page doesn't
        // have.
        var link = Message(parent, desk, LoginPage.Board, "login.news", "login.goOn", static d => d.BoardRead())
            .Button("b002", Tone.Indigo, 0, -82, 180, 46, 18);
        // Hidden until _OnServiceConnect brings an address. LoginDesk hands the same address to
        // BoardLink, which the button opens.
        link.Owner.Active = false;
        link.OnClick.To(desk, static d => d.OpenBoardLink());
        desk.Check._OnServiceConnect.To(link.Owner, static l => l.Active = true);
    }

    static void Choice(SceneObject parent, LoginDesk desk, LoginPhone phone)
    {
        var page = parent.Child("Choice").Fill();
        desk.Add(LoginPage.Choice, page);
        page.Child("Welcome").At(0, -128, 900, 40).Write("", Styles.Text.Sized(24).Colored(Palette.PaleGold)).Speak("login.welcome");
        page.Button("login.guest", Tone.Green, 0, -200, 340, 82, 34).OnClick.To(desk, static d => d.Choose("playnow"));
        page.Button("login.account", Tone.Indigo, -290, -200, 210, 60, 22).OnClick.To(desk, static d => d.Choose("zelk"));
        // One click does two things: phone.Init resets the phone form through _OnInit, and the
        // desk takes "tel" as the way in.
        var byPhone = page.Button("login.phone", Tone.Indigo, 290, -200, 210, 60, 22);
        byPhone.OnClick.To(phone, static p => p.Init());
        byPhone.OnClick.To(desk, static d => d.Choose("tel"));
        Services(page, desk);
        var tidy = page.Child("Tidy").At(-500, -326, 240, 36);
        tidy.Emoji("🧹", -104, 0, 28);
        tidy.Child("Text").Fill(38, 0, 0, 0).Write("", Styles.Left.Sized(15).Colored(Palette.PaleGold)).Speak("login.tidy");
        tidy.Add(new Button())
            .OnClick.To(() =>
                WindowManager.Instance.Confirm(Wording.Of("login.forget"), Wording.Of("login.forgetNow"), Wording.Of("b017"), () =>
                {
                    // Runs only after the player has confirmed. The data have to go before the
                    // restart, or the new boot would begin with them.
                    desk.Check.CleanData();
                    desk.Boot.GameReBoot();
                })
            );
    }

    /// <summary>Other services' sign-ins, as far as this machine and the chosen server know them.</summary>
    static void Services(SceneObject page, LoginDesk desk)
    {
        var row = page.Child("Services").At(0, -284, 0, 44);
        // The row starts with width 0 and takes its width from the buttons, whose number depends
        // on the services that are there.
        row.Add(new RowLayout { FitsWidth = true, Spacing = new(16, 0) });
        Add("login.network", "fb", static () => FacebookProxy.IsThere);
        Add("login.messenger", "line", static () => PlayNetwork.IsThere);
        Add("login.machine", "apple", static () => AppleLoginProxy.Service is not null);
        row.Button("login.readTerms", Tone.Violet, 0, 0, 200, 44, 17).OnClick.To(desk, static d => d.ReadTerms());

        void Add(string name, string type, Func<bool> isThere)
        {
            var button = row.Button(name, Tone.Blue, 0, 0, 200, 44, 17);
            button.OnClick.To(desk, d => d.Choose(type));
            // Asked whenever the page is shown and not while it is built, because the server is
            // not yet known at that time.
            page.WhenShown(() => button.Owner.Active = isThere());
        }
    }

    static void Account(SceneObject parent, LoginDesk desk)
    {
        // The arrow leads to StartOver and not just to the choice, so that boot drops the login
        // already begun.
        var panel = Panel(parent, desk, LoginPage.Account, "login.account", 430, static d => d.StartOver());
        var name = panel.Field("login.name", 0, 78, Wide);
        name.OnChange.To(static text => Player.LoginTmpAccountName = text);
        var password = Secret(panel, "login.password", 78 - Row);
        password.OnChange.To(static text => Player.LoginTmpPassWord = text);
        password.OnSubmit.To(desk, static d => d.SignIn(fast: false));
        // Nobody corrects what he can't see.
        foreach (var refused in (SceneEvent[])[desk.Check._OnReInput, desk.Check._OnCreateAccount, desk.Check._OnForgetAccountPass])
            refused.To(password, static field => field.Text = "");
        panel.Button("login.signIn", Tone.Green, 0, -58, 260, 62).OnClick.To(desk, static d => d.SignIn(fast: false));
        panel.Button("login.register", Tone.Indigo, -112, -140, 200, 46, 17).OnClick.To(desk, static d => d.Open(LoginPage.Register));
        panel.Button("login.forgot", Tone.Violet, 112, -140, 200, 46, 17).OnClick.To(desk, static d => d.Open(LoginPage.Forgotten));
        // Offers an account name each time the panel opens, but only an empty field takes it. If
        // the player has typed "anna", "anna" stays.
        var account = panel.Add(new LoginAccount());
        // Another name that was refused can be corrected.
        account._OnAccountEvent.To(name, static (field, text) => field.Text = field.Text.Length > 0 ? field.Text : text);
        panel.Add(new GameObjectActiveEvent())._OnEnableEvent.To(account, static a => a.Initialize());
        TellWhenOpened(panel, name, password);
    }

    static void Register(SceneObject parent, LoginDesk desk)
    {
        // The way back leads to the account page, where the button for this page is.
        var panel = Panel(parent, desk, LoginPage.Register, "login.register", 530, static d => d.Open(LoginPage.Account));
        var name = panel.Field("login.name", 0, 132, Wide);
        name.OnChange.To(static text => Player.LoginTmpAccountName = text);
        // Whoever comes here because nobody has that name wants it himself.
        desk.Check._OnCreateAccount.To(name, static field => field.Text = Player.LoginTmpAccountName);
        var password = Secret(panel, "login.password", 132 - Row);
        password.OnChange.To(static text => Player.LoginTmpPassWord = text);
        var again = Secret(panel, "login.again", 132 - 2 * Row);
        again.OnChange.To(static text => Player.LoginTmpPassWordConfirm = text);
        // The rows before lie at 132, 74 and 16. The picture is higher than a field and gets 10
        // more: 132 - 174 - 10 = -52.
        var picture = Picture(panel, desk, 132 - 3 * Row - 10);
        picture.OnSubmit.To(desk.Check, static c => Create(c));
        TellWhenOpened(panel, name, password, again, picture);
        panel.Button("login.register", Tone.Green, 0, -170, 260, 62).OnClick.To(desk.Check, Create);
        // Does what LoginDesk.SignIn does, except for the call of InitLogin: the page closes and
        // boot learns that a way in was selected.
        desk.Check._OnCreateAccountSuccess.To(desk, static d =>
        {
            d.Close();
            d.Boot.IsSelectLogin();
        });

        static void Create(CheckVertivication check)
        {
            // Set before the request, so that a refusal finds the right form: the desk sends "tel"
            // to the phone page and everything else to the account page.
            SharedInformationProxy.Instance.LoginType = "zelk";
            check.CreateAccount();
        }
    }

    static void Captcha(SceneObject parent, LoginDesk desk)
    {
        // The arrow only asks for the logout. The page stays until _OnLogoutSuccess arrives, and
        // then the desk starts over.
        var panel = Panel(parent, desk, LoginPage.Captcha, "login.check", 380, static d => d.Check.Logout());
        desk.Check._OnLogoutSuccess.To(desk, static d => d.StartOver());
        var picture = Picture(panel, desk, 40);
        picture.OnSubmit.To(desk.Check, static c => c.LoginCodeVerify());
        TellWhenOpened(panel, picture);
        panel.Button("login.send", Tone.Green, 0, -100, 260, 62).OnClick.To(desk.Check, static c => c.LoginCodeVerify());
        // Nothing else takes this page away after a correct answer. When no page is open, Close
        // merely shows the bar again.
        desk.Check._OnLoginSuccess.To(desk, static d => d.Close());
    }

    static void Phone(SceneObject parent, LoginDesk desk, LoginPhone phone)
    {
        var panel = Panel(parent, desk, LoginPage.Phone, "login.phone", 390, static d => d.StartOver());
        // The prefix stands at -210 + 56 = -154. The number is 298 wide around 61 and so ends at
        // 210, the right edge of the form.
        var prefix = PrefixChooser.Build(panel, -Wide / 2 + 56, 52);
        prefix.OnPrefix.To(phone, static (p, text) => p.SetCountryCode(text));
        var number = panel.Field("login.number", 61, 52, Wide - 122);
        // Takes 0 to 9 only. char.IsDigit would let digits of other scripts through as well.
        number.Allows = char.IsAsciiDigit;
        number.OnChange.To(phone, static (p, text) => p.SetTel(text));
        var code = panel.Field("login.code", -79, 52 - Row, Wide - 158);
        code.Allows = char.IsAsciiDigit;
        code.OnChange.To(phone, static (p, text) => p.SeTelVerify(text));
        code.OnSubmit.To(_ => SignIn());
        desk.Check._OnReInput.To(code, static c => c.Text = "");
        phone._OnInit.To(number, static n => n.Text = "");
        phone._OnInit.To(code, static c => c.Text = "");
        // Init comes without a change in the chooser, so the chooser is made to tell its prefix
        // again for SetCountryCode.
        phone._OnInit.To(prefix, static p => p.Tell());
        // Shares its row with the code field: that is 262 wide around -79 and ends at 52, while
        // this button reaches from 62 to 210.
        var send = panel.Button("login.sendCode", Tone.Indigo, Wide / 2 - 74, 52 - Row, 148, 48, 16);
        send.OnClick.To(panel, static p => p.BeginToWrite());
        send.OnClick.To(phone, static p => p.GetTelLoginVerify());
        var wait = send.Owner.Add(new CoolDownButton { Button = send, Key = "login.sendCode" });
        phone._OnCountDown.To(wait, static (w, seconds) => w.Wait(seconds));
        panel.Button("login.signIn", Tone.Green, 0, -108, 260, 62).OnClick.To(SignIn);
        // The remaining wait is checked at each opening, since the player may leave the page and
        // return while it still runs.
        panel.Add(new GameObjectActiveEvent())._OnEnableEvent.To(phone, static p => p.CheckRemainTime());

        void SignIn()
        {
            // Button and submit key both come through here, so an incomplete form never reaches
            // the desk.
            if (phone.IsFilledIn())
                desk.SignIn(fast: true);
        }
    }

    static void Forgotten(SceneObject parent, LoginDesk desk)
    {
        var panel = Panel(parent, desk, LoginPage.Forgotten, "login.recover", 350, static d => d.Open(LoginPage.Account));
        var form = panel.Add(new ForgetAccountPasswordControl());
        var country = panel.Child("Country").At(0, 66, Wide, 30).Write("", Styles.Small.Sized(16));
        form._OnCountryName.To(country, static (label, name) => label.Text = name);
        // The form listens to its own event: the number it raises there becomes its CountryNumber,
        // beside the CellNumber that the field below sets.
        form._OnNumberSet.To(form, static (f, text) => f.CountryNumber = text);
        var prefix = PrefixChooser.Build(panel, -Wide / 2 + 56, 22);
        prefix.OnPrefix.To(form, static (f, text) => f.CheckOtherInput(text));
        var number = panel.Field("login.number", 61, 22, Wide - 122);
        number.Allows = char.IsAsciiDigit;
        number.OnChange.To(form, static (f, text) => f.CellNumber = text);
        number.OnSubmit.To(form, static f => f.SendForgetAccountPassword());
        panel.Button("login.send", Tone.Green, 0, -84, 260, 62).OnClick.To(form, static f => f.SendForgetAccountPassword());
        // The form only gathers and sends; the request itself is made by the login check. Its
        // answer opens the account page through _OnReceiveForgetMessage.
        form._OnSend.To(desk.Check, static (c, type, tel) => c.ForgetAccountPass(type, tel));
    }

    static void Terms(SceneObject parent, LoginDesk desk)
    {
        var policy = desk.Policy;
        // No arrow here, because leaving the terms is an answer that the policy has to hear. The
        // back button below takes over the Escape key.
        var panel = Panel(parent, desk, LoginPage.Terms, "login.terms", 470, null);
        panel.Child("Text").At(0, 62, 560, 130).Write("", Styles.Reading).Speak("login.termsText");
        panel.Button("login.rules", Tone.Indigo, -200, -48, 186, 48, 17).OnClick.To(policy, static p => p.LoadGameRegulationsURL());
        panel.Button("login.service", Tone.Indigo, 0, -48, 186, 48, 17).OnClick.To(policy, static p => p.LoadTermOfServiceURL());
        panel.Button("login.privacy", Tone.Indigo, 200, -48, 186, 48, 17).OnClick.To(policy, static p => p.LoadPrivacyClauseURL());
        var agree = panel.Button("login.agree", Tone.Green, 110, -150, 280, 68);
        agree.OnClick.To(policy, static p => p.ButtonAgreeClick());
        var back = panel.Button("login.back", Tone.Grey, -170, -150, 180, 56);
        back.Key = Key.Escape;
        back.OnClick.To(policy, static p => p.ButtonCloseClick());
        // The desk opens the page on the same two events. These subscriptions only decide whether
        // it asks for consent or is just for reading.
        policy._OnReceiveUrl.To(_ => Ask(true));
        policy._OnReceiveUrlForInView.To(_ => Ask(false));

        // Who only reads has nothing to agree to.
        void Ask(bool on)
        {
            // With both buttons, back stands at -170 beside the other; alone it moves to the
            // middle, 0.
            agree.Owner.Active = on;
            back.Owner.AnchoredPosition = new Vector2(on ? -170 : 0, -150);
        }
    }

    /// <summary>
    /// Builds a page with one text and one answer. The text stays empty here, since LoginDesk.Open
    /// fills it in.
    /// </summary>
    static SceneObject Message(SceneObject parent, LoginDesk desk, LoginPage name, string title, string button, Action<LoginDesk> read)
    {
        var page = parent.Child($"{name}").Fill();
        desk.Add(name, page);
        page.Curtain();
        // The text comes first, so that it is the label that the desk finds.
        var frame = page.Child("Frame").At(0, 0, 680, 420);
        frame.AsPanel(Palette.Night);
        frame.Child("Text").At(0, 36, 580, 180).Write("", Styles.Reading);
        frame.Child("Title").At(0, 158, 580, 50).Write("", Styles.Golden.Sized(32)).Speak(title);
        frame.Button(button, Tone.Green, 0, -150, 240, 62).AsOnlyAnswer().OnClick.To(desk, read);
        return frame;
    }

    /// <summary>A framed page with its title, and a way back where there is one.</summary>
    static SceneObject Panel(SceneObject parent, LoginDesk desk, LoginPage name, string title, float height, Action<LoginDesk>? back)
    {
        var page = parent.Child($"{name}").Fill();
        desk.Add(name, page);
        page.Curtain();
        // LoginDesk.Open looks for the name "Frame" to learn the window's height. Under another
        // name it would find nothing and take 0.
        var frame = page.Child("Frame").At(0, 0, 660, height);
        frame.AsPanel(Palette.Night);
        frame.Child("Title").At(0, height / 2 - 54, 480, 50).Write("", Styles.Golden.Sized(32)).Speak(title);
        if (back is not null)
        {
            var arrow = frame.Arrow(toLeft: true, -276, height / 2 - 54, 50);
            arrow.Key = Key.Escape;
            arrow.OnClick.To(desk, back);
        }
        return frame;
    }

    /// <summary>The pages write into one form. What counts is what stands in the fields of the page that is open.</summary>
    static void TellWhenOpened(SceneObject panel, params ReadOnlySpan<TextField> fields)
    {
        // Raises each field's own change event with the text it holds now. If a password was typed
        // on the account page and the register page opens with an empty field, LoginTmpPassWord
        // becomes empty too, so nothing is sent that the player can't see.
        var opened = panel.Add(new GameObjectActiveEvent())._OnEnableEvent;
        foreach (var field in fields)
            opened.To(field, static f => f.OnChange.Raise(f.Text));
    }

    static TextField Secret(SceneObject panel, string hint, float y)
    {
        var field = panel.Field(hint, 0, y, Wide);
        field.IsPassword = true;
        return field;
    }

    /// <summary>Characters in a picture, a field for them, and a way to get others.</summary>
    static TextField Picture(SceneObject panel, LoginDesk desk, float y)
    {
        // Register and captcha each have such a row, and both follow _OnCodeUpdate. A new picture
        // therefore reaches both pages and empties both fields, because the old characters no
        // longer fit it.
        var picture = panel.Child("Picture").At(-Wide / 2 + 80, y, 160, 60);
        picture.Draw(Look.Well);
        var shown = picture.Add(new PhotoSticker { canCancelLastRequest = true, SpriteBasicPicture = Look.Well });
        desk.Check._OnCodeUpdate.To(shown, static (p, url) => p.PhotoStickerUrl = url);
        // From left to right within 420: the picture from -210 to -50, the button for another from
        // -37 to -3, and this field from 6 to 210.
        var field = panel.Field("login.picture", 108, y, Wide - 216);
        field.OnChange.To(static text => Player.LoginTmpCode = text);
        desk.Check._OnCodeUpdate.To(field, static f => f.Text = "");
        panel.IconButton("🔄", -Wide / 2 + 190, y, 34).OnClick.To(desk.Check, static c => c.GetVerifyCode());
        return field;
    }
}
