/// <summary>Asks what the player thinks of the game, when an evening has gone well for him.</summary>
public sealed class EvaluationPanel : PanelProxy
{
    const int Day = 86_400,
        Stars = 5;

    static readonly Controller Arriving = new Controller().State("Arrives", new Clip(0.4f).Move(Motions.Pop(), length: 0.4f));

    public required WebAddressPathParameter _WebAddressPathParameter { get; init; }

    public readonly SceneEvent _OnLater = new(),
        _OnRateNow = new(),
        _OnClickAudio = new(),
        _OnCloseAudio = new();

    /// <summary>
    /// The answer is kept in this shared guide and not in the panel: isFiveRattingPanel is 1 to
    /// ask, 0 after a delay and 2 after rating.
    /// </summary>
    static GuideFingerProxy Guide => GuideFingerProxy.Instance;

    public static void Build(ScenePlaces places, GuideFingerProxy guide)
    {
        var panel = places.Scene.Child("Rating").Add(new EvaluationPanel { _WebAddressPathParameter = Servers.Pages });
        // The panel is made before its dialog because Fill hooks the buttons up to it.
        var dialog = Dialog.Build(places.Scene, "rate.title", 640, 400, d => Fill(d, panel));
        guide.OnFiveRattingPanel.To(panel, static (p, state) => p.Open(state));
        panel.OnOpenPanel.To(dialog, static d => d.Open());
        panel.OnClosePanel.To(dialog, static d => d.Close());
        // Both answers end the panel through these events; Close raises neither and calls End
        // itself.
        foreach (var answer in (SceneEvent[])[panel._OnLater, panel._OnRateNow])
            answer.To(panel, static p => p.End());
    }

    /// <param name="OpenOrNot">The state of the rating: 1 asks for it.</param>
    public void Open(int OpenOrNot)
    {
        if (OpenOrNot == 1)
            Wait();
    }

    public void Close()
    {
        // Closing is reported as not rated, but leaves the state and time stamp in the guide as
        // they are.
        Report(false);
        End();
    }

    public void ClickLater()
    {
        // Raised first, this ends the panel; then state 0 and a stamp 86,400 seconds ahead are set
        // and saved together.
        _OnLater.Raise();
        (Guide.isFiveRattingPanel, Guide.FiveRattingTimeStamp) = (0, UTC.GetFutureTimeStamp(Day));
        Guide._SaveData();
    }

    public void ClickRateNow()
    {
        Report(true);
        _OnRateNow.Raise();
        // Without an address no page opens; the state becomes 2 and is saved either way.
        if (_WebAddressPathParameter.GetSpokenAddress("StorePage") is { Length: > 0 } address)
            PageReader.Open(address);
        Guide.isFiveRattingPanel = 2;
        Guide._SaveData();
    }

    public void ClickAudio() => _OnClickAudio.Raise();

    public void CloseAudio() => _OnCloseAudio.Raise();

    static void Report(bool isRated)
    {
        AppsFlyerProxy.Instance.AppFlyerEvent("af_rating", "af_rating_success", isRated);
        FacebookProxy.Instance.FBEvent("fb_rating", 0, "fb_rating_success", isRated, "CONTENT_TYPE", "Google");
    }

    static void Fill(Dialog dialog, EvaluationPanel rating)
    {
        var panel = dialog.Panel;
        for (var i = 0; i < Stars; i++)
        {
            // The middle one is the largest.
            var size = 84 - Math.Abs(i - Stars / 2) * 12;
            // Stars / 2 is 2, so star 0 has size 60 at (-184, 40), star 1 size 72 at (-92, 48) and
            // star 2 size 84 at (0, 56); the right side mirrors the left.
            var star = panel.Child("Star").At((i - Stars / 2) * 92, 56 - Math.Abs(i - Stars / 2) * 8, size, size);
            star.Draw(GuideLook.Star);
            // Speeds fall from 1 to 0.52, so the 0.4 second clip takes about 0.77 seconds on the
            // last star and they settle from left to right.
            star.Add(new StateMachine { Controller = Arriving, Speed = 1 - i * 0.12f });
        }

        panel.Child("Text").At(0, -36, 540, 64).Write("", Styles.Reading.Sized(20)).Speak("rate.text");
        var close = panel.IconButton("❌", panel.Size.X / 2 - 46, panel.Size.Y / 2 - 46, 30);
        HouseSounds.Follow(rating._OnCloseAudio, rating.Owner, HouseSounds.Cancel);
        HouseSounds.Follow(rating._OnClickAudio, rating.Owner, HouseSounds.Click);
        (close.Key, close.Sound) = (Key.Escape, HouseSounds.None);
        // The button's own sound is off, so the closing sound comes from this event.
        close.OnClick.To(rating, static r => r.CloseAudio());
        close.OnClick.To(rating, static r => r.Close());
        var (later, now) = (
            panel.Button("rate.later", Tone.Indigo, -130, -130, 230, 58),
            panel.Button("rate.now", Tone.Green, 130, -130, 230, 58)
        );
        later.OnClick.To(rating, static r => r.ClickLater());
        now.OnClick.To(rating, static r => r.ClickRateNow());
        foreach (var answer in (Button[])[later, now])
        {
            // Silenced because ClickAudio plays the click; otherwise two sounds would be heard.
            answer.Sound = HouseSounds.None;
            answer.OnClick.To(rating, static r => r.ClickAudio());
        }
    }
}
