/*
 * Gives this title its own types for shared game steps. They add nothing to their base classes,
 * except that the reel puts the Lotravi_ReelState declared here into ReelState when it is
 * constructed.
 */
namespace SlotModule;

public sealed class Lotravi_AllHandle : AllHandle;

public sealed class Lotravi_BonusGameController : WheelGameController;

public sealed class Lotravi_BonusNextPlayer : WheelNextPlayer;

public sealed class Lotravi_BonusMari : BonusMari;

public sealed class Lotravi_SlotModule_Reel : WheelReel
{
    public Lotravi_SlotModule_Reel() => ReelState = new Lotravi_ReelState();
}

public sealed class Lotravi_ReelState : SmallReelState;

public sealed class Lotravi_FeatureGameFinish : ScoreGameFinish;

public sealed class Lotravi_FeatureGamePlayAudio : WaterPlayEffectAudio;

public sealed class Lotravi_RandomLineAudios : RandomLineAudios;
