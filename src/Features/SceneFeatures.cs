/*
 * Decides which features are built into a scene, by holding lists of build steps and running those
 * that fit. AddTo puts Enter on the guest list for ScenePlaces, and Enter picks a list by the kind
 * of scene and runs it, followed by the common one. Bet machines and bonus games have guest lists
 * of their own, to which their few features are added directly. The steps run one after another on
 * the same ScenePlaces, so their order in the lists is the order in which they are built.
 */
using BetGameModule;
using SlotModule;

/// <summary>
/// What each kind of scene lets in. A new feature is one line here; entrances of one place stand in this order.
/// </summary>
public static class SceneFeatures
{
    /// <summary>
    /// Run in every scene that Enter is given, also in one whose kind has no list. A step here can
    /// therefore not count on places that only some scenes have, such as Foot or Shelf.
    /// </summary>
    static readonly Action<ScenePlaces>[] Everywhere =
    [
        ProfileWindow.Build,
        OtherProfileWindow.Build,
        CommunityWindow.Build,
        MailWindow.Build,
        StoreWindow.Build,
        GiftWindow.Build,
        QuestSystemMain.Build,
        AchievementWindow.Build,
        MarqueeProxy.Build,
        FestivalProxy.Build,
        SoundSwitch.Build,
        MainMenu.Build,
        SouvenirWindow.Build,
        Guide.Build,
        ToolsWindow.Build,
        TablePay.Build,
        static places =>
            places.Managers.Starter.OnStart.To(places.Scene.Child("Unseen prize").Add(new UnseenPrize()), static p => p.Tell()),
    ];

    /// <summary>
    /// PropCardWindow.InLobby hangs its entrance on Foot without a null check, so this list needs
    /// scenes that have one.
    /// </summary>
    static readonly Action<ScenePlaces>[] Lobby =
    [
        JackpotPlates.InLobby,
        FreeChips.Build,
        LuckyWheelScene.InLobby,
        AnnouncementPanel.Build,
        DynamicLinkProxy.Build,
        DailyLessonMainDataController.Build,
        FreeSpinLittleMarryPanel.Build,
        EventQuestWindow.Build,
        WalkWindow.Build,
        LittleMaryPanel.Build,
        HeartTimeLobby.Build,
        SiegeMainPanel.Build,
        CollectWordPanel.Build,
        RankListUIController.Build,
        Competition_MainUI.Build,
        StoreWindow.HangPack,
        GamblingMainPanel.Build,
        EventTools.Build,
        LuckyTimeCountDown.Build,
        PetWindow.Build,
        PropCardWindow.InLobby,
        FreeSpinBoxPanel.InLobby,
        LobbyBannerProxy.Build,
        LobbyBigCoverBanner.Build,
    ];

    /// <summary>
    /// A hall has this one step of its own; the rest of what it shows through Enter comes from the
    /// common list.
    /// </summary>
    static readonly Action<ScenePlaces>[] Halls = [JackpotPlates.InHalls];

    /// <summary>Machines and their free games.</summary>
    static readonly Action<ScenePlaces>[] Machines =
    [
        JackpotPlates.InMachines,
        MachineInfoWindow.AtMachine,
        SiegeMainPanel.Build,
        CollectWordPanel.Build,
        EventQuestWindow.Build,
        PropCardWindow.AtMachine,
        FreeSpinBoxPanel.AtMachine,
        GameActivityDetail.AtMachine,
        VIPOnePiecePanel.AtMachine,
        HeartTimeInGame.Build,
    ];

    /// <summary>Tables, games without reels and fish machines.</summary>
    static readonly Action<ScenePlaces>[] Tables =
    [
        MachineInfoWindow.AtTable,
        GameActivityDetail.AtTable,
        HeartTimeProxy.AtMachineWithoutReels,
    ];

    /// <summary>The scenes know none of them: they let in whoever stands on their lists.</summary>
    public static void AddTo(World world)
    {
        // The steps take different arguments, so each goes to the guest list of its own type: a
        // whole scene, the parts of a bet machine, or a side scene.
        world.Of<GuestList<ScenePlaces>>().Add(Enter);
        world.Of<GuestList<BetMachineParts>>().Add(FreeSpinBoxPanel.AtBetMachine);
        // Side scenes do not pass through Enter's lists, so what a bonus game needs is added here
        // by name.
        world.Of<GuestList<SideScene>>().Add(ToolsWindow.InBonusGame);
        world.Of<GuestList<SideScene>>().Add(MachineInfoWindow.InBonusGame);
        world.Of<GuestList<SideScene>>().Add(Guide.InBonusGame);
        PackageKinds.AddTo(world);
        NewsLook.AddTo(world);
        FestivalLook.AddTo(world);
    }

    /// <summary>Those of one kind of scene before what is the same everywhere.</summary>
    static void Enter(ScenePlaces places)
    {
        // Shelf is asked about before Side, so a game scene with both counts as a machine. This
        // test is also what lets PropCardWindow.AtMachine use Shelf without checking it. A game
        // with neither, or another kind of scene, gets the common steps alone.
        var here = places.Kind switch
        {
            MeLightProxy.eMenuType.eLobby => Lobby,
            MeLightProxy.eMenuType.eMachineHall => Halls,
            // Only machines have one.
            MeLightProxy.eMenuType.eGame when places.Shelf is not null => Machines,
            MeLightProxy.eMenuType.eGame when places.Side is not null => Tables,
            _ => [],
        };
        // In a hall this makes 1 step and then the 17 common ones. Nothing is caught here, so a
        // step that throws keeps the later ones from being built.
        foreach (var feature in here.Concat(Everywhere))
            feature(places);
    }
}
