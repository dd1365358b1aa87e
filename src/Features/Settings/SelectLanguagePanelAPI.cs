/// <summary>Lets the player choose among the languages that the server speaks. A new one is spoken once the scene stands anew.</summary>
public sealed class SelectLanguagePanelAPI : Component
{
    const float Wide = 420,
        Row = 62;

    /// <summary>So many fit into the frame; for more it grows, and the list is scrolled where the screen ends.</summary>
    const int InitialCount = 3,
        Most = 8;

    public readonly SceneEvent OpenPanel = new(),
        ClosePanel = new();

    /// <summary>The player waits for the list.</summary>
    public readonly SceneEvent OnAsk = new();

    public required Managers Managers { get; init; }

    /// <summary>The frame around the list.</summary>
    public required SceneObject MainBorder { get; init; }

    public required SceneObject LayoutRoot { get; init; }

    public bool IsGetLanguage { get; private set; }

    Ask List => field ??= new(Managers.Requester, "setting.getLanguageList") { Refusing = Refusing.NotAtAll };

    public static SelectLanguagePanelAPI Build(SceneObject scene, Managers managers)
    {
        var dialog = Dialog.Build(scene, "settings.language", Wide, 160 + InitialCount * Row);
        dialog.AddClose();
        // They stay at the upper edge when the frame grows.
        foreach (var item in dialog.Panel.Children.Where(static item => item.AnchorMin == item.AnchorMax))
        {
            var place = item.AnchoredPosition - new Vector2(0, dialog.Panel.Size.Y / 2);
            item.AnchorMin = item.AnchorMax = new Vector2(0.5f, 1);
            item.AnchoredPosition = place;
        }

        var list = dialog.Panel.List(0, -28, Wide - 90, InitialCount * Row + 16, spacing: Row - 50);
        var panel = scene
            .Child("Languages")
            .Add(
                new SelectLanguagePanelAPI
                {
                    Managers = managers,
                    MainBorder = dialog.Panel,
                    LayoutRoot = list.Content!,
                }
            );
        panel.OnAsk.To(dialog, static d => d.Await());
        panel.OpenPanel.To(dialog, static d => d.OpenAnswer());
        panel.ClosePanel.To(dialog, static d => d.Close());
        return panel;
    }

    public void GetAPI() => GetLanguageListAPI();

    /// <summary>Where the server does not say, the game knows its own.</summary>
    public void GetLanguageListAPI()
    {
        OnAsk.Raise();
        List.Send(
            answered: reply => Show([.. reply.Maps("data").Select(static one => (one.Text("code"), one.Text("name")))]),
            failed: ShowKnown
        );
    }

    public void Open()
    {
        OnAsk.Raise();
        ShowKnown();
    }

    void ShowKnown() =>
        Show([
            .. MultilanguageManager
                .Instance.GetLanguageList()
                .Select(LanguageDec.LanguageCode)
                .Select(static code => (code, Wording.Of($"language.{code}"))),
        ]);

    /// <param name="count">So many more than fit into the frame at first.</param>
    public void BorderResize(int count)
    {
        var high = (InitialCount + Math.Clamp(count, 0, Most - InitialCount)) * Row;
        var list = LayoutRoot.Parent!.Parent!;
        (MainBorder.Size, list.Size) = (MainBorder.Size with { Y = 160 + high }, list.Size with { Y = 16 + high });
    }

    public void SetBtnValue(string code, string name)
    {
        var item = SelectLanguageBtnText.Build(LayoutRoot, Wide - 140);
        (item.LanguageName, item.SystemCode) = (name, code);
        item.ShowValue();
        item.OnChosen.To(this, static (p, chosen) => p.Speak(chosen));
    }

    public void OnDestroyLanguageBtn()
    {
        foreach (var button in LayoutRoot.Children.ToArray())
            button.DestroyNow();
    }

    void Show((string Code, string Name)[] languages)
    {
        OnDestroyLanguageBtn();
        BorderResize(languages.Length - InitialCount);
        foreach (var (code, name) in languages)
            SetBtnValue(code, name);
        IsGetLanguage = true;
        OpenPanel.Raise();
    }

    public void Close()
    {
        IsGetLanguage = false;
        ClosePanel.Raise();
    }

    void Speak(bool isNew)
    {
        Close();
        if (!isNew)
            return;
        MultilanguageManager.Instance.Initialize();
        // The servers' greeting came in the old language.
        SystemProxy.Instance.DefaultMarqueeMsg = Wording.Of("server.marquee");
        Managers.ShortCuter.GoTo(World.Current.Scenes.ActiveName);
    }
}

/// <summary>A language in the list.</summary>
public sealed class SelectLanguageBtnText : Component
{
    public readonly StringEvent BtnText = new();

    /// <summary>It was pressed; with whether the game spoke another one before.</summary>
    public readonly BoolEvent OnChosen = new();

    /// <summary>Marks the language that the game speaks.</summary>
    public required SceneObject HightLight { get; init; }

    public string LanguageName { get; set; } = "";

    public string SystemCode { get; set; } = "";

    public static SelectLanguageBtnText Build(SceneObject list, float width)
    {
        var button = list.Button("", Tone.Indigo, 0, 0, width, 50);
        var (text, light) = (button.TextOf(), button.Owner.Child("Light").Fill());
        light.Draw(Look.Button(Tone.Gold));
        (light.SiblingIndex, light.Active) = (text.Owner.SiblingIndex, false);
        var item = button.Owner.Add(new SelectLanguageBtnText { HightLight = light });
        item.BtnText.To(text, static (label, name) => label.Text = name);
        button.OnClick.To(item, static i => i.ClickChangeLanguage());
        return item;
    }

    public void ShowValue()
    {
        BtnText.Raise(LanguageName);
        HighLight();
    }

    public void HighLight() => HightLight.Active = SystemProxy.Instance.LanguageCode == SystemCode;

    public void ClickChangeLanguage()
    {
        var isNew = SystemProxy.Instance.LanguageCode != SystemCode;
        SystemProxy.Instance.LanguageCode = SystemCode;
        OnChosen.Raise(isNew);
    }
}
