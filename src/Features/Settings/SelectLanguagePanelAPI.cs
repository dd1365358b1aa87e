/// <summary>Lets the player choose among the languages that the server speaks. A new one is spoken once the scene stands anew.</summary>
public sealed class SelectLanguagePanelAPI : Component
{
    const float Wide = 420,
        Row = 62;

    /// <summary>So many stand there at once; for more the list is scrolled.</summary>
    const int InitialCount = 5;

    public required Managers Managers { get; init; }

    public required Dialog Panel { get; init; }

    public required SceneObject LayoutRoot { get; init; }

    public bool IsGetLanguage { get; private set; }

    Ask List => field ??= new(Managers.Requester, "setting.getLanguageList") { Refusing = Refusing.NotAtAll };

    public static SelectLanguagePanelAPI Build(SceneObject scene, Managers managers)
    {
        var dialog = Dialog.Build(scene, "settings.language", Wide, 160 + InitialCount * Row);
        dialog.AddClose();
        var list = dialog.Panel.List(0, -28, Wide - 90, InitialCount * Row + 16, spacing: Row - 50);
        return scene
            .Child("Languages")
            .Add(
                new SelectLanguagePanelAPI
                {
                    Managers = managers,
                    Panel = dialog,
                    LayoutRoot = list.Content!,
                }
            );
    }

    /// <summary>Where the server does not say, the game knows its own.</summary>
    public void GetAPI() =>
        List.Send(
            answered: reply => Show([.. reply.Maps("data").Select(static one => (one.Text("code"), one.Text("name")))]),
            refused: _ => Open(),
            lost: Open
        );

    public void Open() =>
        Show([
            .. MultilanguageManager
                .Instance.GetLanguageList()
                .Select(LanguageDec.LanguageCode)
                .Select(static code => (code, Refusals.Text($"language.{code}"))),
        ]);

    public void SetBtnValue(string code, string name)
    {
        var button = LayoutRoot.Button(name, code == SystemProxy.Instance.LanguageCode ? Tone.Gold : Tone.Indigo, 0, 0, Wide - 140, 50);
        button.OnClick.To(() => ClickChangeLanguage(code));
    }

    public void OnDestroyLanguageBtn()
    {
        foreach (var button in LayoutRoot.Children.ToArray())
            button.DestroyNow();
    }

    void Show((string Code, string Name)[] languages)
    {
        OnDestroyLanguageBtn();
        foreach (var (code, name) in languages)
            SetBtnValue(code, name);
        IsGetLanguage = true;
        Panel.Open();
    }

    void ClickChangeLanguage(string code)
    {
        Panel.Close();
        if (SystemProxy.Instance.LanguageCode == code)
            return;
        SystemProxy.Instance.LanguageCode = code;
        MultilanguageManager.Instance.Initialize();
        // The servers' greeting came in the old language.
        SystemProxy.Instance.DefaultMarqueeMsg = Refusals.Text("server.marquee");
        Managers.ShortCuter.GoTo(World.Current.Scenes.ActiveName);
    }
}
