/// <summary>
/// Who comes for the first time is led to free chips, a game, a machine and its button. Once he goes his own way, nobody leads
/// him there again. Whoever has played before is told one thing a visit at most.
/// </summary>
public static class Guide
{
    const double Short = 9,
        Glance = 5;

    public static void Build(ScenePlaces places)
    {
        var (scene, starter) = (places.Scene, places.Managers.Starter);
        var guide = scene.Child("Guide").Add(new GuideFingerProxy());
        if (places.Kind == MeLightProxy.eMenuType.eLobby)
        {
            InLobby(places, guide);
            EvaluationPanel.Build(places, guide);
            ConnectFacebookHint.Build(places);
            return;
        }

        var finger =
            places.Kind == MeLightProxy.eMenuType.eMachineHall
                ? Finger(scene, guide, "guide.machine", FindSeat)
                : Finger(scene, guide, "guide.spin", () => scene.FindObject("Button slot.spin"));
        Arrow(finger).LeadsOn = static pressed =>
            pressed.FindUp<MachineUI>() is not null || pressed.FindUp<Dialog>() is not null || pressed.Name == "Button hall.playNow";
        // From the machine that he has chosen it leads to the way in, and back to the others when he doesn't want that one.
        Arrow(finger)
            .OnOver.To(guide, g =>
            {
                if (g.IsPlayerGameProcess == 2)
                    finger.AnimatorTrigger(0);
            });
        guide.OnPlayerGamePanel.To(finger, static (f, panel) => f.AnimatorTrigger(panel));
        ShowVouchers(scene, guide);
        // Whoever plays needs nobody to point at the button, whatever he has begun with.
        starter.OnStart.To(() =>
            (
                scene.Find<GameControlPanel>(hiddenToo: true)?.CloseGuideFingerEvent
                ?? scene.Find<SlotModule.SlotsMachine>(hiddenToo: true)?._OnAsked
            )?.To(Arrow(finger), static arrow => arrow.EndUnseen())
        );
        starter.OnStart.To(guide, static g =>
        {
            if (PlayerProxy.Instance.RookieTrigger)
                g.CheckPlayerGamePanel();
            else
                g.Initial();
        });
    }

    /// <summary>The first free machine in a hall; in the window about one, the way in.</summary>
    static SceneObject? FindSeat()
    {
        var scenes = World.Current.Scenes;
        return scenes
            .FindAll<Button>()
            .Find(static button => button.Owner is { Name: "Button " + SeatFrame.Enter, ActiveInTree: true })
            ?.Owner
            ?? scenes.FindAll<MachineUI>().Find(static seat => seat.Owner.ActiveInTree && seat.IsFree)?.Owner;
    }

    /// <summary>Nobody is led through a game beside the machine. Whoever leaves a picture there is remembered all the same.</summary>
    public static void InBonusGame(SlotModule.SideScene side) => side.Game.Parent!.Child("Guide").Add(new GuideFingerProxy());

    static void InLobby(ScenePlaces places, GuideFingerProxy guide)
    {
        var scene = places.Scene;
        var lobby = scene.Find<LobbyMiddleLayout>(hiddenToo: true)!;
        guide.GameEntrance = lobby.GameEntranceRoot;
        var chips = Finger(scene, guide, "guide.chips", () => scene.FindObject("To chips.collect"), Short);
        guide.OnFreeMoneyPanel.To(chips, static (f, panel) => f.AnimatorTrigger(panel));
        // The chips fly there. Whoever looks at something else has understood.
        var amount = places.Doors.Chips.Owner.Parent!;
        amount.Add(new Touchable());
        var purse = Finger(scene, guide, "guide.purse", () => amount, Glance);
        Arrow(purse).LeadsOn = static _ => true;
        Arrow(chips)
            .OnOver.To(guide, g =>
            {
                g.EndFreeMoney();
                if (g.CheckNoviceGudieFinish)
                    return;
                purse.AnimatorTrigger(0);
                g.CheckPlayerGamePanel();
            });
        var game = Finger(scene, guide, "guide.game", guide.FindGame);
        guide.GameArrow = Arrow(game);
        lobby.OnShown.To(Arrow(game), static (arrow, _) => arrow.LookAnew());
        Arrow(game).First = Arrow(purse);
        Arrow(game).LeadsOn = static pressed => pressed.FindUp<LobbyGameEntranceItem>() is not null;
        // Whoever takes the free chips only now has listened, too.
        Arrow(game).WaitsFor = static pressed => pressed.Name == "To chips.collect";
        guide.OnPlayerGamePanel.To(game, static (f, panel) => f.AnimatorTrigger(panel));
        ShowWheel(scene, guide);
        ShowMary(scene, guide);
        ShowFreeTurns(scene, guide);
        ShowEvents(scene, guide);
        var prompts = LobbyPrompts.Build(scene, guide);

        var hasBegun = false;
        lobby.OnShown.To(count =>
        {
            // Who has some already knows how.
            if (lobby.OnlyFavorites && count == 0)
                guide.CheckFavorites();
            if (hasBegun || count == 0)
                return;
            hasBegun = true;
            if (PlayerProxy.Instance.RookieTrigger)
            {
                guide.CheckFreeMoneyPanel();
                if (guide.isFreeMoneyPanel == 1)
                    guide.CheckPlayerGamePanel();
                return;
            }

            guide.Initial();
            prompts.Begin();
        });
    }

    /// <summary>The lucky wheel, once the player has the diamonds for a turn.</summary>
    static void ShowWheel(SceneObject scene, GuideFingerProxy guide)
    {
        var wheel = Finger(scene, guide, "guide.wheel", () => scene.FindObject("To wheel.short"), Short);
        guide.OnLuckyTimePanel.To(wheel, static (f, panel) => f.AnimatorTrigger(panel));
        Arrow(wheel).OnSeen.To(guide, static g => g.CheckLuckyFinish());
    }

    /// <summary>Little Mary's stall, when she is in.</summary>
    static void ShowMary(SceneObject scene, GuideFingerProxy guide)
    {
        var stall = Finger(scene, guide, "guide.mary");
        (guide.MaryArrow, guide.LittleMaryGameObject) = (Arrow(stall), scene.FindObject("To mary.short"));
        guide.OnMaryTimePanel.To(stall, static (f, panel) => f.AnimatorTrigger(panel));
        guide.OnMaryTimeClosePanel.To(stall, static f => f.AnimatorEnableFalse());
        guide.OnMaryTimeClosePanel.To(guide, static g => g.CheckMaryFinish());
        // Whoever goes on at once has seen her, too.
        Arrow(stall).OnSeen.To(guide, static g => g.CheckMaryFinish());
    }

    /// <summary>The wheel with a free turn each day, the turn itself, and the way to where its free spins are played.</summary>
    static void ShowFreeTurns(SceneObject scene, GuideFingerProxy guide)
    {
        var entrance = scene.FindObject("To voucherWheel.short")!;
        entrance.Add(new GuideFingerDropDown { Guide = guide });
        var first = Finger(scene, guide, "guide.freeTurn", () => entrance, Short);
        Arrow(first).OnSeen.To(static () => GuideFingerProxy.HasToldOfFreeTurn = true);
        guide.OnFreeSpinStep1Panel.To(first, static (f, panel) =>
        {
            if (!GuideFingerProxy.HasToldOfFreeTurn)
                f.AnimatorTrigger(panel);
        });
        (SceneEvent<int> Told, GuideFingerTrigger Finger)[] steps =
        [
            (
                guide.OnFreeSpinStep2Panel,
                Finger(scene, guide, "guide.turn", () => scene.FindObject("Dialog voucherWheel.title")?.FindObject("Hub"), Short)
            ),
            (
                guide.OnFreeSpinStep3Panel,
                Finger(scene, guide, "guide.freeSpins", () => scene.FindObject("Button voucherWheel.play"), Short)
            ),
        ];
        foreach (var (told, finger) in steps)
            told.To(finger, static (f, panel) => f.AnimatorTrigger(panel));
        scene.Find<FreeSpinRequest>(hiddenToo: true)!._OnReceiveSpin.To(guide, static g => g.TakeFreeTurn());
    }

    /// <summary>The first voucher that pays at the machine.</summary>
    static void ShowVouchers(SceneObject scene, GuideFingerProxy guide)
    {
        if (scene.Find<FreeSpinBoxProxy>(hiddenToo: true) is not { } box)
            return;
        var voucher = Finger(scene, guide, "guide.voucher", () => scene.FindObject("To voucher.short"), Short);
        guide.OnGameFreeSpinPanel.To(voucher, static (f, panel) => f.AnimatorTrigger(panel));
        box._OnBookState.To(guide, static (g, state) =>
        {
            g.IsFreeSpinAPIFinish = state == "normal";
            g.CheckGameFreeSpinPanel();
        });
    }

    /// <summary>Whoever has played is shown once where games compete.</summary>
    static void ShowEvents(SceneObject scene, GuideFingerProxy guide)
    {
        var (medal, card) = (Finger(scene, guide, "guide.events", stays: Short), Finger(scene, guide, "guide.event", stays: Short));
        (guide.EventArrow, guide.EventInfoArrow) = (Arrow(medal), Arrow(card));
        guide.EventGameObject = scene.FindObject("To competition.short");
        Arrow(medal).OnSeen.To(guide, static g => g.IsEventInfoFinish = 1);
        guide.OnEventInfoStep1Panel.To(medal, static (f, panel) => f.AnimatorTrigger(panel));
        guide.OnEventInfoStep2Panel.To(card, static (f, panel) => f.AnimatorTrigger(panel));
        if (scene.FindObject("Dialog competition.title")?.Get<Dialog>() is not { } window)
            return;
        (guide.EventLayOut, guide.EventPlace) = (window.Owner, window.Panel);
        window.OnOpen.To(guide, static g =>
        {
            if (g.IsEventInfoProcess == 0)
                g.IsEventInfoProcess = 1;
        });
    }

    static GuideArrow Arrow(GuideFingerTrigger finger) => finger.Get<GuideArrow>()!;

    static GuideFingerTrigger Finger(
        SceneObject scene,
        GuideFingerProxy guide,
        string words,
        Func<SceneObject?>? find = null,
        double stays = double.PositiveInfinity
    )
    {
        var finger = GuideArrow.Build(scene, words, stays, find);
        Arrow(finger).OnIgnored.To(guide, static g => g.GoOwnWay());
        return finger;
    }
}
