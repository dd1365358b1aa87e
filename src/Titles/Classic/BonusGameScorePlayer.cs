/// <summary>Takes the scores of a game of picks to where they are seen: those beside the board, and what the player has got.</summary>
public sealed class BonusGameScorePlayer : Component
{
    public readonly DoubleEvent _OnBoardScoreSet = new(),
        _OnGetScoreSet = new(),
        _OnGetScorePlay = new();

    /// <summary>A pick has won nothing.</summary>
    public readonly SceneEvent _OnGetScoreZeroPlay = new();

    public readonly SceneEvent _OnAniPlay = new();

    public void BoardScoreSet(double score) => _OnBoardScoreSet.Raise(score);

    public void GetScoreSet(double score) => _OnGetScoreSet.Raise(score);

    public void GetScorePlay(double score) => _OnGetScorePlay.Raise(score);

    public void GetScoreZeroPlay() => _OnGetScoreZeroPlay.Raise();

    public void AniPlay() => _OnAniPlay.Raise();
}
