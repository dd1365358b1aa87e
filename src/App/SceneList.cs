/*
 * Registers scenes with a world, each as a name with a build method and sometimes a prepare
 * method; other classes' AddTo methods get the same world.
 */
using BetGameModule;
using SlotModule;
using Zelk.Engine;

namespace Zelk.App;

/// <summary>Every scene of the game, by the name under which it is loaded.</summary>
public static class SceneList
{
    public static void AddTo(World world)
    {
        SceneFeatures.AddTo(world);
        world.Scenes.Add("Boot", BootScene.Build, LoadingScreen.Prepare);
        // Rehearsal compares against this exact name to know when to begin, and also lists it in
        // its Ways, so rename it in both.
        world.Scenes.Add("Lobby", LobbyScene.Build, LobbyScene.Prepare);
        world.Scenes.Add("MachineHall_Slot", SlotHall.Build);
        IslandHall.AddTo(world);
        world.Scenes.Add(LuckyWheelScene.Name, LuckyWheelScene.Build, LuckyWheelScene.Prepare);
        world.Scenes.Add("ExitRoom", ExitRoomScene.Build);
        FishGames.AddTo(world);
        Titles.AddTo(world);
        TableGames.AddTo(world);
    }
}
