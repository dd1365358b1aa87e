using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The light behind what so many symbols on a line pay.</summary>
public readonly record struct LineWinImageIndex(Image _Image, SlotModule_SymbolRank _SymbolRank, int SymbolCount);

/// <summary>The same for a window of one symbol, and for a prize of the crowns.</summary>
public readonly record struct KindofKindIndex(Image _Image, int _KindIDIndex);

public readonly record struct SpecialAwards(Image _Image, int SpecialIndex);

/// <summary>The menu on the wall: it says what everything pays now, and lights up what has been won.</summary>
public sealed class Nepular_BackgroundController : Component
{
    /// <summary>Numbers of windows that mean no win.</summary>
    const int NoKind = 255;

    const float Row = 46;

    readonly List<(Label Label, double Bets)> _prices = [];

    public List<LineWinImageIndex> _LineWinImageIndex { get; } = [];

    public List<KindofKindIndex> _KindOfKindIndex { get; } = [];

    public List<SpecialAwards> _SpecialAwards { get; } = [];

    static SlotModule_LinePayResult[] Wins => GameProxy.Instance.ShownResponse?.LinePayResults ?? [];

    public static Nepular_BackgroundController Build(SlotParts parts)
    {
        var (sheet, ranks) = (parts.Sheet, RandEngineProxy.ServerSymbolRank(parts.Sheet));
        var menu = new Nepular_BackgroundController();
        var board = parts.Scene.Child("Menu").At(-466, -16, 290, 476);
        board.Draw(NepolarTheme.Board(board.Size));
        board.Child("Line").At(-36, 212, 96, 30).Write("3", Styles.Golden.Sized(24));
        board.Child("Window").At(78, 212, 60, 30).Draw(NepolarTheme.FullWindow);
        var plain = sheet.Symbols.Index().Where(static symbol => symbol.Item.Kind == SymbolKind.Plain).ToArray();
        foreach (var (place, (number, symbol)) in plain.Index())
        {
            var y = 170 - place * Row - 4;
            board.Child($"Symbol {symbol.Letter}").At(-110, y, 48, 44).Draw(parts.Theme.Symbol(symbol.Letter));
            var line = menu.Price(board, -36, y, 96, (double)symbol.Pays[0] / sheet.Parts);
            menu._LineWinImageIndex.Add(new(line, ranks[number], sheet.Fewest));
            menu._KindOfKindIndex.Add(new(menu.Price(board, 78, y, 112, sheet.WholeWindowPays[place]), number + 1));
        }

        foreach (var (place, (crowns, bets)) in NepolarSheet.Awards.Index())
        {
            var award = parts.Scene.Child($"Award {place + 1}").At(434, 206 - place * 56, 226, 50);
            award.Draw(NepolarTheme.Board(award.Size));
            award.Child("Crown").At(-86, 1, 48, 45).Draw(parts.Theme.Symbol('S'));
            award.Child("Count").At(-46, 0, 36, 36).Write($"×{crowns}", Styles.Golden.Sized(22));
            menu._SpecialAwards.Add(new(menu.Price(award, 42, 0, 122, bets, 26), place + 1));
        }

        return board.Add(menu);
    }

    /// <summary>Writes what everything pays at this bet.</summary>
    public void SetBet(double bet)
    {
        foreach (var (label, bets) in _prices)
            label.Text = Math.Floor(bet * bets).ToString("N0");
    }

    /// <summary>One of the wins is shown by itself.</summary>
    public void LineWinImageOpen(int Index)
    {
        LinePayResultImageClose();
        if (Index < Wins.Length)
            Light(Wins[Index], true);
    }

    public void LinePayResultImageOpen()
    {
        foreach (var win in Wins)
            Light(win, true);
    }

    public void LinePayResultImageClose()
    {
        foreach (var entry in _LineWinImageIndex)
            entry._Image.Enabled = false;
    }

    public void KindOfKindImageOpen(SlotModule_SlotsResponse response) => Light(response.KindOfKindResult.KindID, true);

    public void KindoOfKindImageClose(SlotModule_SlotsResponse response) => Light(response.KindOfKindResult.KindID, false);

    public void SpecialAwardsImageOpen() => LightAward(true);

    public void SpecialAwardsImageClose() => LightAward(false);

    Image Price(SceneObject parent, float x, float y, float width, double bets, float size = 20)
    {
        var place = parent.Child("Price").At(x, y, width, 34);
        var light = place.Child("Light").Fill(-4, 0, -4, 0).Draw(NepolarTheme.Lit);
        light.Enabled = false;
        _prices.Add((place.Child("Text").Fill().Write("", Styles.Text.Sized(size) with { Color = SKColors.White }), bets));
        return light;
    }

    void Light(SlotModule_LinePayResult win, bool on)
    {
        var entry = _LineWinImageIndex.Find(entry => entry._SymbolRank == win.Rank && entry.SymbolCount == win.Position.Length);
        entry._Image?.Enabled = on;
    }

    void Light(int kind, bool on)
    {
        if (kind is > 0 and < NoKind)
            _KindOfKindIndex.Find(entry => entry._KindIDIndex == kind)._Image?.Enabled = on;
    }

    void LightAward(bool on)
    {
        if (Nepolar_SpDataParameter.Instance.Game_jp_type is > 0 and var type)
            _SpecialAwards.Find(entry => entry.SpecialIndex == type)._Image?.Enabled = on;
    }
}
