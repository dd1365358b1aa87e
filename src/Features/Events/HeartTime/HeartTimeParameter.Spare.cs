/// <summary>How games and rooms are called and pictured where it is heart time.</summary>
public sealed class HeartTimeParameter
{
    public readonly record struct GameLogo(string Id, Sprite? Logo);

    public readonly record struct RoomText(string room, string roomtext);

    public GameLogo[] _gameLogo { get; init; } = [];

    public RoomText[] _roomText { get; init; } = [];

    public Sprite? GetGameIcon(string gameId) => Array.Find(_gameLogo, logo => logo.Id == gameId).Logo;

    public string GetRoomStr(string roomId) => Array.Find(_roomText, text => text.room == roomId).roomtext ?? "";
}
