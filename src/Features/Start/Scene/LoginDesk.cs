/// <summary>Receives the player: asks how to sign in, shows the forms that it takes, the terms and the news.</summary>
public sealed class LoginDesk : Component
{
    public required LoadingScreen Screen { get; init; }

    public required Bootstraper Boot { get; init; }

    public required CheckVertivication Check { get; init; }

    public required WebUrlGo BoardLink { get; init; }

    public required RulePrivacyPolicy Policy { get; init; }

    /// <summary>
    /// Key in the store for the player's consent: Agreed writes 1, and Choose asks for the terms at
    /// any other value.
    /// </summary>
    const string Consent = "hasAgreed";

    /// <summary>
    /// Filled by Add while LoginPages builds the pages. Open and the indexer throw for a page that
    /// was never added.
    /// </summary>
    readonly Dictionary<LoginPage, SceneObject> _pages = [];
    /// <summary>
    /// Both texts arrive by events, and Open copies them into the label when their page is shown.
    /// Until then they are empty.
    /// </summary>
    string _news = "",
        _board = "";

    static SharedInformationProxy Shared => SharedInformationProxy.Instance;

    public static LoginDesk Build(
        SceneObject parent,
        LoadingScreen screen,
        Bootstraper boot,
        CheckVertivication check,
        RpcRequester requester
    )
    {
        var item = parent.Child("Login").Fill();
        var policy = item.Add(new RulePrivacyPolicy { _RpcRequester = requester });
        var phone = item.Add(new LoginPhone { _rpcRequester = requester });
        var desk = item.Add(
            new LoginDesk
            {
                Screen = screen,
                Boot = boot,
                Check = check,
                Policy = policy,
                BoardLink = item.Add(new WebUrlGo()),
            }
        );
        // The pages need the finished desk, since they register with it and wire their buttons to
        // it. They have to be there before any event below can open one.
        LoginPages.Build(item, desk, phone);

        check._OnLoginCheckCode.To(desk, static d => d.Open(LoginPage.Captcha));
        check._OnLoginFail.To(desk, static d => d.Failed());
        // Sends the player back to the form he came from: the phone page for "tel", the account
        // page for every other type.
        check._OnReInput.To(desk, static d => d.Open(Shared.LoginType == "tel" ? LoginPage.Phone : LoginPage.Account));
        check._OnCreateAccount.To(desk, static d => d.Open(LoginPage.Register));
        check._OnForgetAccountPass.To(desk, static d => d.Open(LoginPage.Forgotten));
        check._OnReceiveForgetMessage.To(desk, static d => d.Open(LoginPage.Account));
        check._OnAccouncementMessage.To(desk, static (d, text) => d._news = text);
        // Must stay ahead of the next subscription: Open copies _board into the page, so the text
        // has to be stored first.
        check._OnBoardMessage.To(desk, static (d, text) => d._board = text);
        check._OnBoardMessage.To(desk, static d => d.Open(LoginPage.Board));
        check._OnServiceConnect.To(desk, static (d, link) => d.BoardLink.SetUrl(link));
        policy._OnReceiveUrl.To(desk, static d => d.Open(LoginPage.Terms));
        policy._OnReceiveUrlForInView.To(desk, static d => d.Open(LoginPage.Terms));
        policy._OnLoadURL.To(static link => PageReader.Open(link));
        policy._OnAgreeClickClick.To(desk, static d => d.Agreed());
        policy._OnCancelBasic.To(desk, static d => d.Refused());
        return desk;
    }

    internal void Add(LoginPage page, SceneObject item)
    {
        // A page starts hidden, and from here on only Open and Close switch it.
        _pages[page] = item;
        item.Active = false;
    }

    public SceneObject this[LoginPage page] => _pages[page];

    /// <summary>Shows one page in place of the bar.</summary>
    public void Open(LoginPage page)
    {
        // Leaves exactly one page active, whichever was open before, so callers needn't close the
        // last one.
        foreach (var (name, item) in _pages)
            item.Active = name == page;
        Screen.ShowBar(false);
        // Half the frame's height tells the screen how far the window reaches above the middle:
        // 430 for the account page gives 215. The choice has no "Frame" and gives 0.
        Screen.WindowTop = _pages[page].FindObject("Frame") is { } frame ? frame.Size.Y / 2 : 0;
        // These two pages contain a picture with characters, and each opening asks for a new one.
        // Failed relies on this when it opens the form again.
        if (page is LoginPage.Register or LoginPage.Captcha)
            Check.GetVerifyCode();
        // Finds the first label of the page, which has to be the text and not the title;
        // LoginPages.Message builds them in that order.
        if (page == LoginPage.News)
            _pages[page].Find<Label>(hiddenToo: true)!.Text = _news;
        if (page == LoginPage.Board)
            _pages[page].Find<Label>(hiddenToo: true)!.Text = _board;
        _pages[page].BeginToWrite();
    }

    public void Close()
    {
        foreach (var item in _pages.Values)
            item.Active = false;
        Screen.WindowTop = 0;
        Screen.ShowBar(true);
    }

    public void OpenChoice() => Open(LoginPage.Choice);

    /// <summary>The player was here before and need not be asked.</summary>
    public void SignInAgain() => SignIn(fast: true);

    /// <summary>The player has chosen a way in. The terms come before the first; later the server asks whom it has to.</summary>
    public void Choose(string type)
    {
        // Stored before anything else, because GoOn, SignIn and Agreed's later call of GoOn read
        // the type from there.
        Shared.LoginType = type;
        if (World.Store.GetInt(Consent) == 1)
            GoOn();
        else
            Policy.OpenPanel();
    }

    /// <summary>Who comes by another service for the first time has to be known there before our own servers are asked.</summary>
    public void SignIn(bool fast)
    {
        Close();
        Boot.IsSelectLogin();
        // "playnow" asks our server at once. "fb" without an earlier login stops here, and
        // BootScene calls InitLogin when the service reports success.
        if (PlayerProxy.Instance.AlreadyLogin || Shared.LoginType is not ("fb" or "apple"))
            Check.InitLogin(fast);
    }

    public void AskToAgree() => Policy.OpenPanel();

    /// <summary>Shows the terms to whom they interest.</summary>
    public void ReadTerms()
    {
        Policy.OpenPanelDirectly();
        Policy.GetRulePrivacyPolicy();
    }

    public void ShowNews() => Open(LoginPage.News);

    public void NewsRead()
    {
        Close();
        Check.IsShowAnnouncement = false;
    }

    public void OpenBoardLink() => BoardLink.OpenURL();

    public void BoardRead()
    {
        Close();
        Check.UrgentAnnouncementClick();
    }

    public void StartOver()
    {
        Boot.RemoveLogin();
        OpenChoice();
    }

    /// <summary>Who only mistyped something for his new account goes on with the form, and gets a new picture.</summary>
    void Failed()
    {
        // Opening the page that is already open keeps what its fields hold and fetches another
        // picture. A failure on any other page drops the login and returns to the choice.
        if (this[LoginPage.Register].Active)
            Open(LoginPage.Register);
        else
            StartOver();
    }

    void Agreed()
    {
        World.Store.Set(Consent, 1);
        // Without the flag the terms were opened by Choose, and the chosen way in goes on. With it
        // they came up during a login, so closing the page and clearing the flag is enough.
        if (!Check.isNeedToAgree)
        {
            GoOn();
            return;
        }

        Close();
        Check.isNeedToAgree = false;
    }

    void Refused()
    {
        // A player who refuses during a login is logged out; one who has only chosen a way in may
        // choose again.
        if (Check.isNeedToAgree)
            LogoutProxy.Instance.LogoutToBoot();
        else
            OpenChoice();
    }

    void GoOn()
    {
        // Only "zelk" and "tel" have a form of their own to fill in. Other types, such as
        // "playnow", sign in directly.
        switch (Shared.LoginType)
        {
            case "zelk":
                Open(LoginPage.Account);
                break;
            case "tel":
                Open(LoginPage.Phone);
                break;
            default:
                SignIn(fast: true);
                break;
        }
    }
}
