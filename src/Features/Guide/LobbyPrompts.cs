/// <summary>What a player may not know yet. He is told one of these things in a visit to the lobby, and none of them twice.</summary>
public sealed class LobbyPrompts : Component
{
    const double Stays = 9;

    const int Nothing = 3,
        OnlyNetwork = 2;

    static readonly Controller Links = new Controller().State("Links").Parameter("Phone").Parameter("FB");

    /// <summary>
    /// Stays Nothing until the guide reports the links through OnFBAndTelConnent, so AskForLink
    /// keeps quiet before that.
    /// </summary>
    int _links = Nothing;
    /// <summary>
    /// Becomes true when one of the three arrows opens and is not taken back here. The refusal for
    /// favourites leaves it alone.
    /// </summary>
    bool _hasTold;

    public required GuideFingerProxy Guide { get; init; }

    public required GuideFingerTrigger Link { get; init; }

    public static LobbyPrompts Build(SceneObject scene, GuideFingerProxy guide)
    {
        // The goal is given as a function, so the scene is searched when the arrow calls it and
        // not while the lobby is still being built.
        var heart = GuideArrow.Build(scene, "guide.heart", Stays, () => scene.FindObject("To heart.short"));
        guide.OnHeartTimeGetPromptPanel.To(heart, static (f, panel) => f.AnimatorEnable(panel));
        heart.CloseAnimator.To(guide, static g => g.IsHeartAniFinish = false);
        var calendar = GuideArrow.Build(scene, "guide.calendar", Stays, () => scene.FindObject("To lesson.short"));
        guide.OnDailyLesson.To(calendar, static f => f.AnimatorEnable(0));
        guide.OnFavorites.To(static () => Refusals.Prompt("guide.favourites"));
        var link = GuideArrow.Build(
            scene,
            "guide.phone",
            Stays,
            () => scene.FindObject("To menu"),
            scene.Child("Links").Add(new StateMachine { Controller = Links })
        );
        // The words are chosen on opening, because Request reads what the link asks for at that
        // moment.
        link.OpenAnimator.To(link, static l => l.Get<GuideArrow>()!.Words.Speak(Request(l)));

        var prompts = scene.Child("Prompts").Add(new LobbyPrompts { Guide = guide, Link = link });
        guide.OnFBAndTelConnent.To(prompts, static (p, links) => p._links = links);
        foreach (var finger in (GuideFingerTrigger[])[heart, calendar, link])
            finger.OpenAnimator.To(prompts, static p => p._hasTold = true);
        return prompts;

        // Whoever is asked for both hears of both only where Facebook is there; otherwise he hears
        // of the phone alone.
        static string Request(GuideFingerTrigger link) =>
            !link.AsksForPhone ? "guide.network"
            : link.AsksForNetwork && FacebookProxy.IsThere ? "guide.phoneOrNetwork"
            : "guide.phone";
    }

    /// <summary>Whoever has not played yet has enough to look at.</summary>
    public void Begin()
    {
        if (Guide.HasPlayed)
            Run(Tell());
    }

    /// <summary>
    /// The cases are tried from top to bottom, and the first that applies ends the routine.
    /// </summary>
    IEnumerator<Wait> Tell()
    {
        if (Guide.IsFreeSpinOnItsWay && !GuideFingerProxy.HasToldOfFreeTurn)
            yield break;
        yield return Wait.Until(static () => GameEventProxy.Instance.IsGetEventListDone);
        if (Guide is { IsMaryTimeFinish: 0, LittleMaryGameObject.ActiveInTree: true } && PlayerProxy.Instance.PlayerRedDotData.littleMary)
        {
            Guide.CheckMaryTime();
            Guide.CheckMaryTimePanel();
            yield break;
        }

        if (Guide.IsEventInfoCondition)
        {
            Guide.CheckEventInfoPanel();
            yield break;
        }

        // Here the check runs before its condition is read, the other way round from the event
        // above.
        Guide.CheckLuckyTimePanel();
        if (Guide.IsLuckyTimeCondition)
            yield break;
        if (Guide is { IsFreeSpinFinish: 0, IsFreeSpinOnItsWay: false } && PlayerProxy.Instance.PlayerRedDotData.voucherWheel)
        {
            Guide.CheckFreeSpinPanel();
            yield break;
        }

        // Nothing ends the routine from here on: the next two steps look at _hasTold instead,
        // which an arrow sets by opening.
        if (HeartTimeProxy.Instance.HeartTimeMain.heartTimeList.Count > 0)
            Guide.GetDiamond();
        if (!_hasTold)
            Guide.CheckDailyLesson();
        if (!_hasTold)
            AskForLink();
    }

    void AskForLink()
    {
        // With 3 nothing is asked, with 2 only where Facebook is there; other values go on to the
        // arrow unchanged.
        if (_links == Nothing || (_links == OnlyNetwork && !FacebookProxy.IsThere) || Guide.IsGetTelAndFBLinkFinish == 1)
            return;
        // Marked before the arrow starts, so that another call stops at the check above.
        Guide.IsGetTelAndFBLinkFinish = 1;
        Link.AnimatorFBAndTelConnect(_links);
    }
}
