/*
 * Gives the shared coin and audio-entry types names of Orbisel's own.
 */
using SlotModule;

public sealed class Orbisel_JpHintImageSet : HoldSpinCoin;

public sealed record OrbiselCustomizedAudio(string Key, AudioSource AudioSource, float MaxVolume = 1)
    : HoldSpinMusic.CustomizedAudio(Key, AudioSource, MaxVolume);
