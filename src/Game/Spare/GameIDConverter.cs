/// <summary>Games are called by their names wherever they are told of, so that none is left to be looked up here.</summary>
public sealed class GameIDConverter : Component
{
    public readonly StringEvent _gettingGameName = new();

    public void ConvertToGameName(string gameId) { }

    public void ConvertToGameName(int gameId) { }
}
