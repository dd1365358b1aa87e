using System.Globalization;

/// <summary>The way to the wheels' own server.</summary>
public sealed class LuckyWheelRequest : Component
{
    public const string GameType = "luckyWheelSpin";

    public required RpcRequester _requester { get; init; }

    /// <summary>With the address of the wheels' server, and the kind of game.</summary>
    public readonly StringStringEvent _OnGameEntry = new();

    public readonly StringEvent _OnGameUriSet = new();
    public readonly SceneEvent _OnFinishEntry = new();

    /// <summary>There are no wheels, and the player has read why.</summary>
    public readonly SceneEvent OnRefused = new();

    Ask Entry => field ??= new(_requester, "/api/luckyWheel/entry", "GET") { Refusing = Refusing.InPlace };

    public void InitializeEntry() =>
        Entry.Send(
            answered: reply =>
            {
                var address = reply.Text("gameEndPoint");
                PlayerProxy.Instance.GameEndPoint = address;
                _OnGameEntry.Raise(address, GameType);
                _OnGameUriSet.Raise(address);
                _OnFinishEntry.Raise();
            },
            refused: error => WindowManager.Instance.Alert(error.Message, OnRefused.Raise),
            lost: why =>
                WindowManager.Instance.Confirm(why.Message, Wording.Of("b011"), Wording.Of("b017"), InitializeEntry, OnRefused.Raise)
        );

    /// <summary>Amounts in whole thousands, as there is room for on a wheel. Other words stay as they are.</summary>
    public static string[] SetPrize(string[] texts) =>
        [
            .. texts.Select(static text =>
                long.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var amount) ? $"{amount / 1000}k" : text
            ),
        ];
}
