/// <summary>
/// A prize that is paid already, and that a show is still to reveal. Whoever leaves before that reads of it in the next scene, and whose
/// game ended there at the next start.
/// </summary>
public sealed class UnseenPrize : PanelProxy
{
    /// <summary>What was kept since the game began.</summary>
    sealed class Newest
    {
        public string Prize = "";
    }

    /// <summary>Another prize may be shown before this one's turn comes.</summary>
    string _cutOff = "";

    /// <param name="prize">In the player's words.</param>
    public static void Keep(string prize)
    {
        PlayerMemory.Of<Newest>().Prize = prize;
        PlayerPrefsUtility.SaveData(prize, nameof(UnseenPrize));
        World.Store.FlushSoon(atOnce: true);
    }

    /// <summary>The player has seen it.</summary>
    public static void Forget()
    {
        if (PlayerMemory.Of<Newest>().Prize.Length > 0)
            Keep("");
    }

    /// <summary>When the scene begins.</summary>
    public void Tell()
    {
        if (PlayerMemory.Of<Newest>().Prize is { Length: > 0 } left)
            WindowManager.Instance.Prompt($"{Refusals.Text("13010")} {left}");
        else if ((_cutOff = PlayerPrefsUtility.LoadDataString(nameof(UnseenPrize))).Length > 0)
            Wait();
        Forget();
    }

    protected override void Created() => OnOpenPanel.To(this, static p => p.TellCutOff());

    void TellCutOff() => WindowManager.Instance.Alert(Refusals.Format("prize.cutOff", _cutOff), () =>
        {
            Keep("");
            End();
        });
}
