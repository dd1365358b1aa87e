namespace SlotModule;

/// <summary>The state of the slot game that is open; its being there tells that one is.</summary>
public sealed class GameProxy : MonoSingleton<GameProxy>
{
    public string GameId { get; set; } = "";

    /// <summary>The spin that is being shown.</summary>
    public SlotModule_SlotsResponse? SlotModule_Response { get; set; }

    /// <summary>A spin's result is held and still being shown. Toasts about the player wait for its end.</summary>
    public bool HasUnresolvedSpin { get; set; }

    /// <summary>No free or bonus game is under way.</summary>
    public bool IsInMainGame { get; set; } = true;

    public static bool IsSpinning => IsExist() && Instance.HasUnresolvedSpin;
}
