using Zelk.Sheets;

namespace SlotModule;

/// <summary>The toys move once, and leave the rest to their voices.</summary>
public sealed class Fomarel_AllHandle : AllHandle
{
    public Fomarel_AllHandle() => (_OnAllNormalNum, _OnAllCharacterNum, _OnAllＷeaponNum) = (1, 1, 1);
}

public sealed class Fomarel_BonusGameController : WheelGameController;

public sealed class Fomarel_BonusNextPlayer : WheelNextPlayer;

/// <summary>
/// Greets a prize of the round: a toy louder than a piece of soap. Of wild lights each is heard in its turn.
/// </summary>
public sealed class Fomarel_BonusAudioPlayer : Component
{
    int wildIndex;

    /// <summary>Up to this one, prizes are small.</summary>
    public SlotModule_SymbolRank _TargetRank = SlotModule_SymbolRank.Zero;

    /// <summary>For a small prize, and for a great one.</summary>
    public required AudioClip[] audioClips { get; init; }

    public readonly AudioClipEvent _Audio = new();

    /// <summary>A round begins.</summary>
    public void ResetData() => wildIndex = 0;

    public void Play()
    {
        var round = GameProxy.Instance.SlotModule_BonusGameResponse!.WheelResultData;
        if (round.OuterObj != SlotModule_SymbolRank.WildAll)
        {
            Sound(round.OuterObj);
            return;
        }

        SlotModule_SymbolRank[] won = [.. round.OuterWildObj.Where((_, light) => round.OuterWildWin[light] > 0)];
        if (wildIndex < won.Length)
            Sound(won[wildIndex++]);
    }

    void Sound(SlotModule_SymbolRank rank) => _Audio.Raise(audioClips[rank > _TargetRank ? 1 : 0]);
}

/// <summary>When a family fills the window, the first of them that has a voice is heard.</summary>
public sealed class Fomarel_FakeAllKindAudio : Component
{
    public readonly record struct RankAudioClip(SlotModule_SymbolRank Rank, AudioClip AudioClip);

    public required RankAudioClip[] _SymbolAudios { get; init; }

    public readonly AudioClipEvent _OnAudio = new();

    public void Play()
    {
        if (GameProxy.Instance.ShownResponse is not { KindOfKindResult.KindID: SlotFamily.First or SlotFamily.First + 1 } response)
            return;
        var voice = Array.Find(_SymbolAudios, voice =>
            Array.Exists(response.WindowSymbolAndAttachementRanks, cell => cell.Rank == voice.Rank)
        );
        if (voice.AudioClip is { } clip)
            _OnAudio.Raise(clip);
    }
}
