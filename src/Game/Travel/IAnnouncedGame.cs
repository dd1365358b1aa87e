namespace SlotModule;

/// <summary>The game whose games within the loading screen announces.</summary>
public interface IAnnouncedGame
{
    LoadingData LoadingDatas { get; }

    void SetLoadingData(int type, int index);
}
