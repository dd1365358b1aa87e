/*
 * Builds the wall menu with its prices, line lamps and crown prizes, and switches the lights
 * behind them on and off. Build lays out the scene once and fills the lists that tie a light to a
 * symbol, a kind of window or a prize; the lamps of the lines go to Nepolar_SpDataParameter
 * instead. Prices stay blank until SetBet and SetAward write them. The Open and Close methods look
 * up the current wins in those lists, and a win without an entry lights no price.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The light behind what so many symbols on a line pay.</summary>
/// <param name="_SymbolIndex">Whose light shines when the line is shown for itself: that of this entry, or of another one.</param>
public readonly record struct LineWinImageIndex(Image _Image, SlotModule_SymbolRank _SymbolRank, int _SymbolIndex, int SymbolCount);

/// <summary>The light behind what a window of one symbol pays, and behind a prize of the crowns.</summary>
/// <param name="_thisIndex">Whose light shines for it.</param>
public readonly record struct KindofKindIndex(Image _Image, int _KindIDIndex, int _thisIndex);

/// <summary>
/// SpecialIndex counts from 1, as Game_jp_type does, so that 0 can mean no prize.
/// </summary>
public readonly record struct SpecialAwards(Image _Image, int SpecialIndex);

/// <summary>The menu on the wall: it says what everything pays now, and lights up what has been won.</summary>
public sealed class Nepular_BackgroundController : Component
{
    /// <summary>Numbers of windows that mean no win.</summary>
    const int NoKind = 255;

    const float Row = 46;

    /// <summary>While crowns may still come, what they would win beckons.</summary>
    static readonly Controller Beckoning = new Controller()
        .State("Still", new Clip(0.2f).Move(Motions.Scale(1, 1)))
        .State("Beckon", new Clip(0.8f, loops: true).Move(Motions.Pulse(0.07f)));

    /// <summary>
    /// Each label with its pay in bets, so that SetBet can write the amounts anew. The crowns'
    /// prices are not among them.
    /// </summary>
    readonly List<(Label Label, double Bets)> _prices = [];

    /// <summary>What the crowns pay, the greatest first.</summary>
    readonly List<Label> _awards = [];

    public List<LineWinImageIndex> _LineWinImageIndex { get; } = [];

    public List<KindofKindIndex> _KindOfKindIndex { get; } = [];

    public List<SpecialAwards> _SpecialAwards { get; } = [];

    /// <summary>
    /// Read afresh at each call, and empty while no response is shown. A light opened for one
    /// response is therefore not found through the next one.
    /// </summary>
    static SlotModule_LinePayResult[] Wins => GameProxy.Instance.ShownResponse?.LinePayResults ?? [];

    static Nepolar_SpDataParameter Sp => Nepolar_SpDataParameter.Instance;

    public static Nepular_BackgroundController Build(SlotParts parts, Nepolar_SpDataParameter sp)
    {
        var (sheet, ranks) = (parts.Sheet, RandEngineProxy.ServerSymbolRank(parts.Sheet));
        var menu = new Nepular_BackgroundController();
        var board = parts.Scene.Child("Menu").At(-466, -16, 290, 476);
        board.Draw(NepolarTheme.Board(board.Size));
        board.Child("Line").At(-36, 212, 96, 30).Write("3", Styles.Golden.Sized(24));
        board.Child("Window").At(78, 212, 60, 30).Draw(NepolarTheme.FullWindow);
        var plain = sheet.Symbols.Index().Where(static symbol => symbol.Item.Kind == SymbolKind.Plain).ToArray();
        // number counts all symbols of the sheet, place only the plain ones. If the second of
        // three symbols were not plain, the numbers would be 0 and 2 but the places 0 and 1. Ranks
        // and kinds go by number; rows and whole-window pays go by place.
        foreach (var (place, (number, symbol)) in plain.Index())
        {
            var y = 170 - place * Row - 4;
            board.Child($"Symbol {symbol.Letter}").At(-110, y, 48, 44).Draw(parts.Theme.Symbol(symbol.Letter));
            // The cast comes before the division, so that a pay below one whole bet keeps its
            // fraction.
            var line = menu.Price(board, -36, y, 96, (double)symbol.Pays[0] / sheet.Parts);
            // Each symbol adds one entry to either list, so place is also the entry's index there.
            // LightAlone and LightWindow rely on that when they follow the stored index.
            menu._LineWinImageIndex.Add(new(line, ranks[number], place, sheet.Fewest));
            menu._KindOfKindIndex.Add(
                new(menu.Price(board, 78, y, 112, sheet.WholeWindowPays[place]), SlotFamily.KindOf(number + 1), place)
            );
        }

        // The order must be that of the sheet's lines, because a win's LineIndex picks its lamp
        // from this array.
        sp._LineWinImage =
        [
            .. sheet.Lines.Select(
                (line, place) =>
                {
                    // Centres the row of lamps: five lines stand at -104, -52, 0, 52 and 104.
                    // Dividing by 2f keeps the half step for an even number, so four begin at -78.
                    var lamp = board.Child($"Line {place + 1}").At((place - (sheet.Lines.Length - 1) / 2f) * 52, -206, 46, 34);
                    var light = lamp.Child("Light").Fill(-2, -2, -2, -2).Draw(NepolarTheme.Lit);
                    light.Enabled = false;
                    lamp.Child("Way").Fill().Draw(NepolarTheme.Way(line));
                    return light;
                }
            ),
        ];

        foreach (var (place, (crowns, _)) in NepolarSheet.Awards.Index())
        {
            var award = parts.Scene.Child($"Award {place + 1}").At(434, 206 - place * 56, 226, 50);
            award.Draw(NepolarTheme.Board(award.Size));
            award.Child("Crown").At(-86, 1, 48, 45).Draw(parts.Theme.Symbol('S'));
            award.Child("Count").At(-46, 0, 36, 36).Write($"×{crowns}", Styles.Golden.Sized(22));
            var (light, price) = Price(award, 42, 0, 122, 26);
            // The second award gets SpecialIndex 2, matching Game_jp_type 2, while its label is
            // _awards[1], which SetAward reaches with place 1.
            menu._SpecialAwards.Add(new(light, place + 1));
            menu._awards.Add(price);
            // Sits on the award itself, above the label, where Beckon finds it by searching
            // upwards from the label's owner.
            award.Add(new StateMachine { Controller = Beckoning });
        }

        return board.Add(menu);
    }

    /// <summary>Writes what lines and whole windows pay at this bet.</summary>
    public void SetBet(double bet)
    {
        // Floor keeps a price from being rounded up: a bet of 25 at 0.5 bets gives 12.5 and is
        // written as 12.
        foreach (var (label, bets) in _prices)
            label.Text = Math.Floor(bet * bets).ToString("N0");
    }

    /// <summary>Writes what one of the crowns' prizes is worth; the greatest is the first.</summary>
    public void SetAward(int place, double prize) => _awards[place].Text = Math.Floor(prize).ToString("N0");

    /// <summary>A crown party is on, or over.</summary>
    public void Beckon(bool on)
    {
        foreach (var price in _awards)
            price.Owner.FindUp<StateMachine>()!.Play(on ? "Beckon" : "Still");
    }

    /// <summary>One of the wins is shown by itself.</summary>
    public void LineWinImageOpen(int Index) => LightAlone(Index, true);

    public void LineWinImageClose(int Index) => LightAlone(Index, false);

    public void LinePayResultImageOpen()
    {
        foreach (var win in Wins)
            Light(win, true);
    }

    /// <summary>
    /// Puts out every line price and lamp without asking what has won, so nothing stays lit if the
    /// shown response has changed meanwhile. Window and crown lights are left alone.
    /// </summary>
    public void LinePayResultImageClose()
    {
        foreach (var entry in _LineWinImageIndex)
            entry._Image.Enabled = false;
        for (var line = 0; line < Sp._LineWinImage.Length; line++)
            Sp.LineWinImageClose(line);
    }

    /// <summary>A whole window has won, and perhaps lines within it.</summary>
    public void KindOfKindImageOpen(SlotModule_SlotsResponse response)
    {
        // Takes the line wins from the current prize data first. Closing does not read them again,
        // so it puts out the same lines that were lit here.
        Sp.GetCurrentLinePayresult();
        LightWindow(response, true);
    }

    /// <summary>
    /// Needs the response that was opened, since the kind of window is read from it again.
    /// </summary>
    public void KindoOfKindImageClose(SlotModule_SlotsResponse response) => LightWindow(response, false);

    public void SpecialAwardsImageOpen() => LightAward(true);

    public void SpecialAwardsImageClose() => LightAward(false);

    static (Image Light, Label Text) Price(SceneObject parent, float x, float y, float width, float size)
    {
        var place = parent.Child("Price").At(x, y, width, 34);
        var light = place.Child("Light").Fill(-4, 0, -4, 0).Draw(NepolarTheme.Lit);
        light.Enabled = false;
        return (light, place.Child("Text").Fill().Write("", Styles.Text.Sized(size) with { Color = SKColors.White }));
    }

    /// <summary>
    /// The last argument chooses between the two overloads: a double is a pay in bets and is
    /// remembered for SetBet, while a float or a whole number such as 20 is a text size.
    /// </summary>
    Image Price(SceneObject parent, float x, float y, float width, double bets)
    {
        var (light, text) = Price(parent, x, y, width, 20);
        _prices.Add((text, bets));
        return light;
    }

    /// <summary>
    /// The count must match exactly, and Build enters only the sheet's fewest. If that is 3, a win
    /// over 4 cells gives -1 and lights its lamp but no price.
    /// </summary>
    int Find(SlotModule_LinePayResult win) =>
        _LineWinImageIndex.FindIndex(entry => entry._SymbolRank == win.Rank && entry.SymbolCount == win.Position.Length);

    void Light(SlotModule_LinePayResult win, bool on)
    {
        if (Find(win) is >= 0 and var entry)
            _LineWinImageIndex[entry]._Image.Enabled = on;
        LightWay(win, on);
    }

    void LightAlone(int index, bool on)
    {
        // The index may lie past the wins of the response now shown, in which case nothing is
        // switched.
        if (index >= Wins.Length)
            return;
        // Goes through _SymbolIndex, so an entry can let another one's light shine; Light uses the
        // entry's own.
        if (Find(Wins[index]) is >= 0 and var entry)
            _LineWinImageIndex[_LineWinImageIndex[entry]._SymbolIndex]._Image.Enabled = on;
        LightWay(Wins[index], on);
    }

    static void LightWay(SlotModule_LinePayResult win, bool on)
    {
        if (on)
            Sp.LineWinImageOpen(win.LineIndex);
        else
            Sp.LineWinImageClose(win.LineIndex);
    }

    void LightWindow(SlotModule_SlotsResponse response, bool on)
    {
        foreach (var line in Sp.CurrentLinePayResult)
            Light(line, on);
        // Kinds 0 and 255 stop at the range test. Those from 1 to 254 are looked up, and one
        // without an entry lights nothing.
        if (
            response.KindOfKindResult.KindID is > 0 and < NoKind and var kind
            && _KindOfKindIndex.FindIndex(entry => entry._KindIDIndex == kind) is >= 0 and var entry
        )
            _KindOfKindIndex[_KindOfKindIndex[entry]._thisIndex]._Image.Enabled = on;
    }

    void LightAward(bool on)
    {
        // The type is read at each call, so closing has to come while Game_jp_type still names the
        // prize that was lit. An unknown type finds a default entry, whose null image is passed
        // over.
        if (Sp.Game_jp_type is > 0 and var type)
            _SpecialAwards.Find(entry => entry.SpecialIndex == type)._Image?.Enabled = on;
    }
}
