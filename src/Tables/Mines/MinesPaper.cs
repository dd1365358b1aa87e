/*
 * Builds a minesweeper round on a table paper and plays it through local functions that share one
 * manager. A click goes from a cell's button to Pick, which opens cells in the manager's states,
 * and then to Show, which redraws the covers and the words. Won and lost are not stored: IsLost
 * and IsWon work them out from the types and states at each call.
 */
namespace BetGameModule;

/// <summary>The classic grid on a paper, for whoever wants to play for nothing.</summary>
static class MinesPaper
{
    /// <summary>
    /// Mine has to equal the number that MinesweeperManager writes into _types for a mine. With 9
    /// by 8 cells and 11 mines, 61 cells must be opened to win.
    /// </summary>
    const int Across = 9,
        Down = 8,
        Mines = 11,
        Mine = 10;

    /// <summary>
    /// The pitch from cell to cell: a cell is drawn 39 wide and the gap of 3 makes up the rest.
    /// </summary>
    const float Size = 42,
        Gap = 3;

    public static void Build(SceneObject scene)
    {
        var paper = TablePaper.Build(scene, "Classic", "🚩", 1, 20, new Vector2(Across * Size + 56, Down * Size + 150));
        var (panel, high) = (paper.Owner, Down * Size + 150);
        panel.AsPanel(Palette.Wine);
        panel.Child("Title").At(0, high / 2 - 32, 330, 32).Write("", Styles.Golden.Sized(22)).Speak("mines.classic");
        var words = panel.Child("Words").At(-76, 34 - high / 2, 256, 48).Write("", Styles.Reading.Sized(15));
        var root = panel.Child("Grid").At(0, 8, Across * Size, Down * Size);
        // Declared ahead of its value because Cell, which is handed over inside the initializer,
        // captures it for the click.
        MinesweeperManager mines = null!;
        mines = panel.Add(
            new MinesweeperManager
            {
                _minesTemp = root.Add(new Pool { Template = "Mine", Build = Cell }),
                _root = root,
                _gridLayoutGroup = root.Add(new GridLayout { Cell = new(Size - Gap), Spacing = new(Gap) }),
                _minesCount = Mines,
                _hCount = Across,
                _vCount = Down,
            }
        );
        panel.Button("mines.again", Tone.Gold, 130, 34 - high / 2, 116, 44, 17).OnClick.To(Begin);
        paper.OnOpen.To(() =>
        {
            if (mines._minesList.Count == 0)
                Begin();
        });

        void Cell(SceneObject item)
        {
            item.At(0, 0, Size - Gap, Size - Gap);
            item.Draw(Look.Well);
            // The order of the two children matters: the manager writes on the first label, and
            // Show takes the cover as Children[1].
            item.Child("Number").Fill().Write("", Styles.Golden.Sized(21));
            item.Child("Cover").Fill().Draw(KantivoLook.Cell(0));
            item.Add(new Button()).OnClick.To(() => Pick(mines._minesList.IndexOf(item)));
        }

        void Begin()
        {
            mines.Initialize();
            Show("mines.classicText");
        }

        void Pick(int index)
        {
            if (IsLost() || IsWon() || mines._states[index] == 1)
                return;
            // Nobody begins with dynamite.
            while (Array.TrueForAll(mines._states, static state => state == 0) && mines._types[index] == Mine)
                mines.Initialize();
            mines.SelectGate(index);
            Show(
                IsLost() ? "mines.lost"
                : IsWon() ? "mines.classicWon"
                : "mines.classicText"
            );
        }

        bool IsLost() => mines._types.Zip(mines._states).Any(static cell => cell is (Mine, 1));

        bool IsWon() => mines._types.Zip(mines._states).All(static cell => cell is (Mine, 0) or (not Mine, 1));

        void Show(string key)
        {
            var isOver = IsLost() || IsWon();
            for (var i = 0; i < mines._minesList.Count; i++)
            {
                var (item, isMine) = (mines._minesList[i], mines._types[i] == Mine);
                var cover = item.Children[1];
                // An opened mine keeps its cover, since the cover carries its picture: 11 for the
                // opened one, 12 for the others once the round is over.
                cover.Active = isMine || mines._states[i] == 0;
                cover.Get<Image>()!.Sprite = KantivoLook.Cell(
                    !isMine || !isOver ? 0
                    : mines._states[i] == 1 ? 11
                    : 12
                );
            }

            words.Speak(key);
        }
    }
}
