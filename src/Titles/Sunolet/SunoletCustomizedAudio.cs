/*
 * Names this title's coin and audio types, whose behaviour comes from their bases.
 */
using SlotModule;

public sealed class Sunolet_JpHintImageSet : HoldSpinCoin;

public sealed record SunoletCustomizedAudio(string Key, AudioSource AudioSource, float MaxVolume = 1)
    : HoldSpinMusic.CustomizedAudio(Key, AudioSource, MaxVolume);
