using SkiaSharp;

namespace BetGameModule;

public enum NiuNiuHistoryPlayer
{
    none,
    dealer,
    player,
}

public readonly record struct NiuNiuHistoryData(NiuNiuHistoryPlayer player, NiuNiuWinType rank);

/// <summary>The rounds of a table, the newest last: the dealer's hand, and those of the players.</summary>
public sealed class NiuNiuHistoryProxy : Component
{
    public readonly SceneEvent _OnTableHistoryEvent = new(),
        _OnPrepareReceiveData = new(),
        _OnDrawHistoryData = new(),
        _OnSetHistoryData = new();

    public NiuNiuHistoryData[][] HistoryData { get; private set; } = [];

    public bool IsHistoryReady { get; private set; }

    public void ReceiveHistoryData(Dictionary<string, object?> result)
    {
        IsHistoryReady = false;
        _OnPrepareReceiveData.Raise();
        HistoryData =
        [
            .. result
                .List<object?>("history")
                .OfType<List<object?>>()
                .Select(static round =>
                    round
                        .Select(static entry => entry as Dictionary<string, object?>)
                        .Select(static entry => new NiuNiuHistoryData(
                            Enum.TryParse<NiuNiuHistoryPlayer>(entry.Text("type"), out var side) ? side : default,
                            (NiuNiuWinType)entry.Int("rank", 0)
                        ))
                        .ToArray()
                ),
        ];
        if (HistoryData.Length > 0)
            _OnDrawHistoryData.Raise();
        _OnSetHistoryData.Raise();
        _OnTableHistoryEvent.Raise();
        IsHistoryReady = true;
    }
}

/// <summary>A column for each round: above the dealer's hand, below it the players', green where they have won.</summary>
public sealed class NiuNiuHistoryRecordDraw : Component
{
    const int _MaxCount = 12;

    const float Cell = 44,
        Names = 92;

    public required NiuNiuHistoryProxy _HistoryProxy { get; init; }

    public required Image _drawImage { get; init; }

    public static NiuNiuHistoryProxy Build(SceneObject panel)
    {
        panel.AsPanel(Palette.Night);
        var proxy = panel.Add(new NiuNiuHistoryProxy());
        var draw = panel.Add(
            new NiuNiuHistoryRecordDraw
            {
                _HistoryProxy = proxy,
                _drawImage = panel.Child("Rounds").At(Names / 2, 0, _MaxCount * Cell, 5 * Cell).Add(new Image()),
            }
        );
        foreach (var (key, y) in ((string, float)[])[("table.dealer", 2), ("niu.players", 1)])
            panel.Child(key).At(-_MaxCount * Cell / 2, y * Cell, Names - 8, 26).Write("", Styles.Text.Sized(16)).Speak(key);
        proxy._OnDrawHistoryData.To(draw, static d => d.DrawTexture());
        return proxy;
    }

    public void DrawTexture()
    {
        var (rounds, old) = (_HistoryProxy.HistoryData.TakeLast(_MaxCount).ToArray(), _drawImage.Sprite);
        _drawImage.Sprite = new Sprite(_MaxCount * Cell, 5 * Cell, canvas =>
        {
            using var font = new SKFont(Fonts.Face(FontRole.Display), 17);
            using var white = new SKPaint { IsAntialias = true, Color = SKColors.White };
            for (var x = 0; x < rounds.Length; x++)
            for (var y = 0; y < rounds[x].Length; y++)
            {
                var (side, rank) = rounds[x][y];
                var area = SKRect.Create(x * Cell + 3, y * Cell + 3, Cell - 6, Cell - 6);
                canvas.Fill(
                    area,
                    9,
                    Palette.Of(
                        side switch
                        {
                            NiuNiuHistoryPlayer.dealer => 0xB0303Au,
                            NiuNiuHistoryPlayer.player => 0x2F9A56u,
                            _ => 0x4A4A5Eu,
                        }
                    )
                );
                if (rank is NiuNiuWinType.NiuNiu or NiuNiuWinType.SpNiuNiu)
                    canvas.Emoji(rank == NiuNiuWinType.NiuNiu ? "🐂" : "👑", area.MidX, area.MidY, 24);
                else
                    canvas.DrawText(
                        rank == NiuNiuWinType.None ? "–" : $"{(int)rank}",
                        area.MidX,
                        area.MidY + 6,
                        SKTextAlign.Center,
                        font,
                        white
                    );
            }
        });
        old?.Dispose();
    }
}
