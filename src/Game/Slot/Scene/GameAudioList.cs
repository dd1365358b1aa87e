/// <summary>The moments that every machine has.</summary>
public enum GameAudioList
{
    SpinReel,
    ListenReel,
    Jackpot4,
    Jackpot5,
    LinePay,
    FeaturePay,
    FeatureGame,
    GigaWin,
    MegaWin,
    SuperWin,
    BigWin,
    Jackpot3,
}
