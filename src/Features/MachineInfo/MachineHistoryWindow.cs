/*
 * Builds a dialog with a table of ten rounds and the SlotMachineHistoryController that drives it.
 * InHall gives that controller one view for each MachineSheet, and all those views share the same
 * board and row labels. A reply for a game passes from its view to Show, which overwrites the
 * whole table. The machine list reports changes in the hall to the controller and can close it.
 */
using Zelk.Sheets;

/// <summary>Builds the window with a machine's last rounds, for the halls of games without reels: what fell there counts more than how often it fell.</summary>
public static class MachineHistoryWindow
{
    const int Rows = 10;
    const float Wide = 860,
        High = 620;

    /// <param name="more">Shows everything else that there is to know of a machine, for its number.</param>
    public static SlotMachineHistoryController InHall(SceneObject scene, SeatHall hall, MachineList list, Action<int> more)
    {
        var dialog = Dialog.Build(scene, "machine.history", Wide, High);
        var history = new SlotMachineHistoryController
        {
            _RpcRequester = hall.Managers.Requester,
            _MachineList = list,
            _MachineHoldUI_05_1 = hall.Doors.Seat,
        };
        dialog.AddClose().OnClick.To(history, static h => h.Close());
        history._OnClose.To(dialog, static d => d.Close());
        MachineInfoWindow.Surround(dialog, history);
        history._LoadingPanel = dialog.Panel.Emoji("⏳", 0, 0, 44);
        list.Follow(history, history.CheckMachineState, history.Close);
        history._OnPass.To(more);
        dialog
            .Panel.Button("machine.wins", Tone.Indigo, -300, -High / 2 + 55, 190, 50, 18)
            .OnClick.To(() =>
            {
                history.Close();
                more(history.Place);
            });

        var board = dialog.Panel.Child("Rounds").At(0, -14, Wide - 90, 376);
        board.Draw(Look.Well);
        foreach (var (label, key) in Row(board, 164, Styles.Small.Sized(15)).Zip(["machine.time", "machine.who", "slot.bet", "slot.win"]))
            label.Speak(key);
        var rows = Enumerable.Range(0, Rows).Select(row => Row(board, 134 - row * 33.5f, Styles.Text.Sized(17))).ToArray();
        // Blanks the table on closing, so that the rounds of one machine do not stand there when
        // the window opens for another.
        history._OnClose.To(() => Show(rows, []));
        foreach (var game in Games.All.OfType<MachineSheet>())
        {
            // The views differ only in GameID. Since they write to the same rows, a reply replaces
            // whatever another game left there.
            var view = new SlotMachineHistoryController.SlotMachineEvent { GameID = game.Id, HistoryObject = board };
            view._OnOpen.To(dialog, static d => d.Open());
            view._SendHistory.To(reply => Show(rows, reply.Maps("rounds")));
            history._SlotMachineEvent.Add(view);
        }

        return history;
    }

    static void Show(Label[][] rows, Dictionary<string, object?>[] rounds)
    {
        // Goes through the rows and not the rounds: with 3 rounds the rows 3 to 9 are emptied, and
        // of 12 rounds the last two are left out.
        foreach (var (place, row) in rows.Index())
        {
            string[] texts = rounds.ElementAtOrDefault(place) is { } round
                ?
                [
                    UTC.GetDate(round.Long("time"), "{0:HH:mm}"),
                    round.Text("nickname"),
                    $"{round.Long("bet"):N0}",
                    $"{round.Long("win"):N0}",
                ]
                : ["", "", "", ""];
            foreach (var (label, text) in row.Zip(texts))
                label.Text = text;
        }
    }

    static Label[] Row(SceneObject board, float y, TextStyle style)
    {
        var amount = style with { Across = Align.End };
        // The order of cells is the order of the headings and of the texts in Show, as Zip pairs
        // them by position only.
        return [Cell(-310, 90, style), Cell(-130, 230, style), Cell(90, 150, amount), Cell(270, 150, amount)];

        Label Cell(float x, float width, TextStyle look) => board.Child("Cell").At(x, y, width, 28).Write("", look);
    }
}
