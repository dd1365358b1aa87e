/// <summary>The games within the game that the loading screen announces, and with which picture.</summary>
public sealed class LoadingData
{
    public const int None = 0,
        BonusGame = 1,
        FreeGame = 2;

    public int PassingTypeInLoading;
    public int selectIndex;
}
