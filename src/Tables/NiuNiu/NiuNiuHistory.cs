/*
 * Turns a server's reply into a table's list of rounds and paints it as a scrolling picture, a
 * column for a round and a mark for a hand. Build puts the proxy, the drawer and the scroll view
 * on a panel and ties them together by events. A reply then runs through ReceiveHistoryData, which
 * has the old picture cleared, parses, asks for a new picture if there are rounds, and has the
 * scroll position set after that. The drawer takes the rounds from the proxy's HistoryData, so
 * that must be filled before the draw event is raised.
 */
using SkiaSharp;

namespace BetGameModule;

public enum NiuNiuHistoryPlayer
{
    /// <summary>
    /// First, and so the default: a type that cannot be parsed ends here and gets the grey mark.
    /// </summary>
    none,
    dealer,
    player,
}

/// <summary>
/// GetIcon makes the key of a mark from this record's text, which holds both fields.
/// </summary>
public readonly record struct NiuNiuHistoryData(NiuNiuHistoryPlayer player, NiuNiuWinType rank);

/// <summary>A round: the dealer's hand, and those of the players.</summary>
public sealed record NiuNiuHistoryPlayerData(NiuNiuHistoryData[] _HistoryData);

/// <summary>The rounds of a table, the newest last.</summary>
public sealed class NiuNiuHistoryProxy : Component
{
    public readonly SceneEvent _OnTableHistoryEvent = new(),
        _OnPrepareReceiveData = new(),
        _OnDrawHistoryData = new(),
        _OnSetHistoryData = new();

    /// <summary>The answer that has just been read.</summary>
    public readonly DictionaryEvent _HistoryDataEvent = new();

    public required RpcRequester _RpcRequester { get; init; }

    /// <summary>Null until a server has told it.</summary>
    public NiuNiuHistoryPlayerData[]? HistoryData { get; private set; }

    /// <summary>
    /// False while an answer is being read and its listeners are told; true only after the last
    /// event, so a listener that asks during one of them still sees false.
    /// </summary>
    public bool IsHistoryReady { get; private set; }

    /// <summary>An answer as text, for developers.</summary>
    public string _TestStr = "";

    /// <summary>Asks for what has been drawn at the player's own table.</summary>
    public void GetTableHistoryData() => TableHistoryCall.Ask(_RpcRequester, reply =>
        {
            _HistoryDataEvent.Raise(reply);
            ReceiveHistoryData(reply);
        });

    public void ReceiveHistoryData(Dictionary<string, object?>? result)
    {
        IsHistoryReady = false;
        _OnPrepareReceiveData.Raise();
        // Without "history" the list is null, not empty. A round that is not a list is dropped,
        // and an unknown type becomes none. The rank is cast unchecked, so a number outside
        // NiuNiuWinType gets as far as GetIcon, which returns no mark for it.
        HistoryData = !result.Has("history")
            ? null
            :
            [
                .. result
                    .List<object?>("history")
                    .OfType<List<object?>>()
                    .Select(static round => new NiuNiuHistoryPlayerData([
                        .. round
                            .Select(static entry => entry as Dictionary<string, object?>)
                            .Select(static entry => new NiuNiuHistoryData(
                                Enum.TryParse<NiuNiuHistoryPlayer>(entry.Text("type"), out var side) ? side : default,
                                (NiuNiuWinType)entry.Int("rank", 0)
                            )),
                    ])),
            ];
        // With no rounds nothing is painted, and the picture stays cleared. Whoever listens to the
        // draw event may count on at least one round.
        if (HistoryData is { Length: > 0 })
            _OnDrawHistoryData.Raise();
        _OnSetHistoryData.Raise();
        _OnTableHistoryEvent.Raise();
        _HistoryDataEvent.Raise(result!);
        IsHistoryReady = true;
    }

    /// <summary>
    /// Takes the same way as a real answer, so parsing, events and painting are tried together.
    /// </summary>
    public void TestDraw() => ReceiveHistoryData(JsonText.ReadMap(_TestStr));
}

/// <summary>Paints rounds as columns of marks, under a window that moves along them.</summary>
public class NiuNiuHistoryDrawBasic : HistoryDraw
{
    /// <summary>So many rounds are drawn, the newest of all.</summary>
    public int _MaxCount = 20;

    public int _Texture2dHeight = 230,
        _Texture2dWidth = 680;

    /// <summary>Between marks, across and down, and how large each of them is.</summary>
    public int _FirstDistance = 56,
        _FirstYDistance = 56,
        _ItemNumberSize = 23;

    public required NiuNiuHistoryProxy _HistoryProxy { get; init; }

    public void DrawTexture()
    {
        // TakeLast keeps the order: of 25 rounds with a limit of 20, the sixth becomes column 0
        // and the newest column 19.
        var rounds = (_HistoryProxy.HistoryData ?? []).TakeLast(_MaxCount).ToArray();
        Show(_Texture2dWidth, _Texture2dHeight, canvas =>
        {
            // A mark starts at a multiple of size plus distance: with 38 and 6, column 3 starts at
            // 132 and row 1 at 44. A hand without a mark leaves its place empty and is logged.
            for (var x = 0; x < rounds.Length; x++)
            for (var y = 0; y < rounds[x]._HistoryData.Length; y++)
                if (GetIcon(rounds[x]._HistoryData[y]) is { } icon)
                    AddWatermark(canvas, icon, x * (_ItemNumberSize + _FirstDistance), y * (_ItemNumberSize + _FirstYDistance));
                else
                    World.Log.Info($"There is no mark for {rounds[x]._HistoryData[y]} in round {x}");
        });
    }

    /// <summary>
    /// A drawer must override this to show anything; without a mark a hand is only logged.
    /// </summary>
    public virtual Sprite? GetIcon(NiuNiuHistoryData data) => null;
}

/// <summary>Above the dealer's hand, below it the players', green where they have won.</summary>
public sealed class NiuNiuHistoryRecordDraw : NiuNiuHistoryDrawBasic
{
    /// <summary>A mark, the gap beside it, and how many are seen at once, down and across.</summary>
    const int Mark = 38,
        Gap = 6,
        Step = Mark + Gap,
        Rows = 5,
        Columns = 12;

    const float Names = 92,
        Width = Columns * Step;

    public static NiuNiuHistoryProxy Build(SceneObject panel)
    {
        panel.AsPanel(Palette.Night);
        var proxy = panel.Add(new NiuNiuHistoryProxy { _RpcRequester = SystemProxy.Instance._RpcRequester! });
        // The gap after the last mark is left off: 12 columns take 12 * 44 - 6 = 522, and five
        // rows 5 * 44 - 6 = 214, which is also the height of the texture.
        var window = panel.Child("Window").At(Names / 2, 0, Width - Gap, Rows * Step - Gap);
        var rounds = window.Child("Rounds").At(0, 0);
        var draw = panel.Add(
            new NiuNiuHistoryRecordDraw
            {
                _HistoryProxy = proxy,
                _drawImage = rounds.Add(new Image()),
                _scrollRect = window.Add(
                    new ScrollView
                    {
                        Content = rounds,
                        Across = true,
                        Down = false,
                    }
                ),
                _Texture2dHeight = Rows * Step - Gap,
                _FirstDistance = Gap,
                _FirstYDistance = Gap,
                _ItemNumberSize = Mark,
            }
        );
        // Counted in steps from the middle of five rows: 2 is the top row, where the first hand of
        // a round is painted, and 1 the row below it.
        foreach (var (key, y) in ((string, float)[])[("table.dealer", 2), ("niu.players", 1)])
            panel.Child(key).At(-Width / 2, y * Step, Names - 8, 26).Write("", Styles.Text.Sized(16)).Speak(key);
        // No longer than what has been played: nobody moves on into nothing.
        proxy._OnDrawHistoryData.To(draw, static d =>
        {
            // Three rounds make 3 * 44 - 6 = 126, twenty or more 874. HistoryData cannot be null
            // here, as the event is raised only when there are rounds.
            d._Texture2dWidth = Math.Min(d._MaxCount, d._HistoryProxy.HistoryData!.Length) * Step - Gap;
            d.DrawTexture();
        });
        proxy._OnPrepareReceiveData.To(draw, static d => d.Clear());
        // Must follow the drawing, which sets the new width; earlier, the position would be
        // reckoned from the old picture.
        proxy._OnSetHistoryData.To(draw, static d => d.SetScrollPosInHorizontal(isFull: true));
        TableHistoryCall.WhenRead(panel, proxy.GetTableHistoryData);
        if (DeveloperTools.AreOn)
        {
            proxy._TestStr = EveryHand();
            panel.IconButton("🧪", -Width / 2, -2 * Step, 22).OnClick.To(proxy, static p => p.TestDraw());
        }

        return proxy;
    }

    /// <summary>Once on each side, for whoever looks at the marks.</summary>
    static string EveryHand() =>
        JsonText.Write(
            new Dictionary<string, object?>
            {
                ["history"] = Enum.GetValues<NiuNiuWinType>()
                    .Select(static type =>
                        (object?)
                            Enum.GetNames<NiuNiuHistoryPlayer>()
                                .Select(side => (object?)new Dictionary<string, object?> { ["type"] = side, ["rank"] = (int)type })
                                .ToList()
                    )
                    .ToList(),
            }
        );

    /// <summary>
    /// A rank outside the enum gives null, which DrawTexture logs instead of painting. The key
    /// names side and rank, so different marks do not share one.
    /// </summary>
    public override Sprite? GetIcon(NiuNiuHistoryData data) =>
        !Enum.IsDefined(data.rank) ? null : Look.Get($"niu mark {data}", () => new Sprite(Mark, Mark, canvas =>
                {
                    var (side, rank) = data;
                    const float size = Mark;
                    // The colour depends on the side alone; the rank decides only what stands on
                    // it.
                    canvas.Fill(
                        SKRect.Create(size, size),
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
                    {
                        canvas.Emoji(rank == NiuNiuWinType.NiuNiu ? "🐂" : "👑", size / 2, size / 2, 24);
                        return;
                    }

                    using var font = new SKFont(Fonts.Face(FontRole.Display), 17);
                    using var white = new SKPaint { IsAntialias = true, Color = SKColors.White };
                    // The y given here is the baseline, so the middle, 19, is lowered by 6 to make
                    // the figure look centred.
                    canvas.DrawText(
                        rank == NiuNiuWinType.None ? "–" : $"{(int)rank}",
                        size / 2,
                        size / 2 + 6,
                        SKTextAlign.Center,
                        font,
                        white
                    );
                }));
}
