/*
 * Adds this title's own types to the shared hold-and-spin ones.
 */
using SlotModule;

public sealed class Velmiar_JpHintImageSet : HoldSpinCoin;

public sealed record VelmiraCustomizedAudio(string Key, AudioSource AudioSource, float MaxVolume = 1)
    : HoldSpinMusic.CustomizedAudio(Key, AudioSource, MaxVolume);
