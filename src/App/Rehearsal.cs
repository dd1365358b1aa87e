using System.Reflection;
using System.Runtime.CompilerServices;
using BetGameModule;
using SlotModule;
using Zelk.Engine;

namespace Zelk.App;

/// <summary>
/// Has the ways to the games gone once, and the rest of the game's code compiled, while the player looks around in his first
/// lobby: no game and no window hesitates when it is first used.
/// </summary>
public static class Rehearsal
{
    const BindingFlags Own =
        BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Methods between two pauses, which leave the processor to the game.</summary>
    const int AtOnce = 25;

    static readonly TimeSpan Arrival = TimeSpan.FromSeconds(2);

    /// <summary>
    /// First what would make him wait longest: whoever knows his game sits at a machine within seconds. One game of each kind
    /// stands for the others, whose scenes are made of the same parts.
    /// </summary>
    public static readonly string[] Ways =
    [
        "Boot",
        "Lobby",
        "MachineHall_Slot",
        "Glavin_MainGame",
        "Glavin_FreeGame",
        "MachineHall_Bet",
        "Baccarat_MainGame",
        "MachineHall_Fish",
        "CoralBay_MainGame",
    ];

    /// <summary>Then all that he may open or play there.</summary>
    static readonly Type[] Programs = [typeof(SlotsMachine), typeof(LobbyScene), typeof(Titles), typeof(TableGames), typeof(FishGames)];

    public static void WaitForLobby(World world)
    {
        world.Scenes.Loaded.Add(Begin);

        void Begin(Scene scene, LoadMode mode)
        {
            if (scene.Name != "Lobby")
                return;
            world.Scenes.Loaded.Remove(Begin);
            Task.Run(() => Go(world));
        }
    }

    static async Task Go(World world)
    {
        await Task.Delay(Arrival).ConfigureAwait(false);
        world.Rehearse(SceneFeatures.AddTo, Ways);
        var methods =
            from program in Programs
            from type in program.Assembly.GetTypes()
            where !type.ContainsGenericParameters && !type.IsSubclassOf(typeof(Delegate))
            from method in type.GetMembers(Own).OfType<MethodBase>()
            where !method.IsAbstract && !method.ContainsGenericParameters
            select method;
        foreach (var some in methods.Chunk(AtOnce))
        {
            foreach (var method in some)
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
            await Task.Delay(1).ConfigureAwait(false);
        }
    }
}
