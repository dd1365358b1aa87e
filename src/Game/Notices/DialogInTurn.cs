/// <summary>Has a dialog wait for its turn among the windows that open by themselves.</summary>
public sealed class DialogInTurn : PanelProxy
{
    /// <param name="open">Opens the dialog, unless there is nothing to show any more.</param>
    public static DialogInTurn Build(Dialog dialog, Action open)
    {
        var turn = dialog.Owner.Parent!.Child("Turn").Add(new DialogInTurn());
        turn.OnOpenPanel.To(() =>
        {
            open();
            if (!dialog.Owner.Active)
                turn.End();
        });
        dialog.OnClose.To(turn, static t => t.End());
        return turn;
    }

    public void Take()
    {
        if (PanelStatus == PanelStatus.Close)
            Wait();
    }
}
