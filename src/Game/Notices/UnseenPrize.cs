/// <summary>
/// A prize that is paid already, and that a show is still to reveal. Whoever leaves before that reads of it in the next scene, and whose
/// game ended there at the next start.
/// </summary>
public sealed class UnseenPrize : PanelProxy
{
    /// <summary>How long a player who leaves waits for an answer at the most.</summary>
    const double Patience = 5;

    /// <summary>What was kept since the game began.</summary>
    sealed class Newest
    {
        public string Prize = "";
        public Func<bool> IsAsked = static () => false;
        public double Until;
    }

    /// <summary>Another prize may be shown before this one's turn comes.</summary>
    string _cutOff = "";

    /// <param name="prize">In the player's words.</param>
    public static void Keep(string prize)
    {
        PlayerMemory.Of<Newest>().Prize = prize;
        PlayerPrefsUtility.SaveData(prize, nameof(UnseenPrize));
    }

    /// <summary>One is asked for. Whoever leaves before the answer is there waits for it behind the loading screen, and reads of it then.</summary>
    public static void Await(Func<bool> isAsked)
    {
        var newest = PlayerMemory.Of<Newest>();
        (newest.IsAsked, newest.Until) = (isAsked, Clock.Real + Patience);
    }

    public static bool IsAwaited => PlayerMemory.Of<Newest>() is var newest && Clock.Real < newest.Until && newest.IsAsked();

    /// <summary>The player has seen it.</summary>
    public static void Forget()
    {
        if (PlayerMemory.Of<Newest>().Prize.Length > 0)
            Keep("");
    }

    /// <summary>When the scene begins.</summary>
    public void Tell()
    {
        PlayerMemory.Of<Newest>().IsAsked = static () => false;
        if (PlayerMemory.Of<Newest>().Prize is { Length: > 0 } left)
            WindowManager.Instance.Prompt($"{Wording.Of("13010")} {left}");
        else if ((_cutOff = PlayerPrefsUtility.LoadDataString(nameof(UnseenPrize))).Length > 0)
            Wait();
        Forget();
    }

    protected override void Created() => OnOpenPanel.To(this, static p => p.TellCutOff());

    void TellCutOff() => WindowManager.Instance.Alert(Wording.Format("prize.cutOff", _cutOff), () =>
        {
            Keep("");
            End();
        });
}
