/*
 * Keeps the score of both hands and passes it to its events' listeners, decides which betting
 * places take chips, and drives the icons over the hands. OnInit starts a round at zero points,
 * and ShowPokerPoint then adds card after card. The two ShowBetControl overloads close the hand
 * opposite to one with chips: one reads the stakes already placed, the other the chips just given
 * to it. WinIcon and StopIcon belong together, since StopIcon finds its icon through the type that
 * WinIcon stored.
 */
using static Zelk.Sheets.BaccaratSheet;

namespace BetGameModule;

/// <summary>The points of both hands, the shoe's count, and the places that exclude each other.</summary>
public sealed partial class Baccarat_UIController : MonoSingleton<Baccarat_UIController>
{
    public readonly SceneEvent _Oninit = new();
    public readonly DoubleEvent _CardCount = new(),
        _PlayerPoint = new(),
        _BankerPoint = new();

    /// <summary>The most that a player may have on the whole table.</summary>
    public readonly DoubleEvent _RedLimit = new();

    /// <summary>
    /// The hand whose icon WinIcon started last; StopIcon needs it and empties it afterwards.
    /// </summary>
    string currentAniType = "";

    /// <summary>What springs up over the player's and the banker's hand: "Win", "Stop", and "End" for at once.</summary>
    public required StateMachine[] animators { get; init; }

    public int CurrentPlayerPoint { get; private set; }

    public int CurrentBankerPoint { get; private set; }

    static BetGameSelfBetController Bets => BetGameSelfBetController.Instance;

    public void OnInit()
    {
        _Oninit.Raise();
        _PlayerPoint.Raise(CurrentPlayerPoint = 0);
        _BankerPoint.Raise(CurrentBankerPoint = 0);
        ResetIcon();
    }

    public void ShowCardsCount(int count) => _CardCount.Raise(count);

    /// <summary>
    /// Adds one card and keeps only the last digit: 7 and then 8 make 15, which counts as 5. A type
    /// other than the two hands changes nothing.
    /// </summary>
    public void ShowPokerPoint(int point, string type)
    {
        if (type == "Player")
            _PlayerPoint.Raise(CurrentPlayerPoint = (CurrentPlayerPoint + point) % 10);
        else if (type == "Banker")
            _BankerPoint.Raise(CurrentBankerPoint = (CurrentBankerPoint + point) % 10);
    }

    /// <summary>Nobody bets on both hands.</summary>
    public void ShowBetControl()
    {
        if (BetGameTableProxy.Instance.Status != TableStatus.bet)
        {
            Bets.StopAllLongPress();
            return;
        }

        foreach (var spot in Bets.BetGameBetItems)
        {
            // Only the two hands have an opposite; -1 marks a place that stays open whatever else
            // is staked.
            var other = spot.ClickIndex switch
            {
                Player => Banker,
                Banker => Player,
                _ => -1,
            };
            spot.isSelected = StakeOn(spot.ClickIndex) || (other >= 0 && StakeOn(other));
            Let(spot, other < 0 || !StakeOn(other));
        }

        static bool StakeOn(int place) => Bets.SelfBetChipArray.Exists(chip => chip.Index == place && chip.Value > 0);
    }

    /// <summary>The other hand is closed as soon as chips are on their way to one.</summary>
    public static void ShowBetControl(List<BetChip> betChip)
    {
        foreach (var chip in betChip)
        {
            // Chips on a hand close the opposite one, while chips on another place open that place
            // itself.
            var (place, isOpen) = chip.Index switch
            {
                Player => (Banker, false),
                Banker => (Player, false),
                var other => (other, true),
            };
            if (Bets.BetGameBetItems.Find(spot => spot.ClickIndex == place) is not { } spot)
                continue;
            // Only ever sets the mark, so a place that was selected before stays so.
            spot.isSelected |= !isOpen;
            Let(spot, isOpen);
        }
    }

    public static void SetBetCanClick(bool check)
    {
        if (!check)
            Bets.StopAllLongPress();
        foreach (var spot in Bets.BetGameBetItems)
        {
            spot.isSelected = !check;
            Let(spot, check);
        }
    }

    static void Let(BetGameBetItem spot, bool canClick)
    {
        spot.Owner.Get<LongPressEffect>()!.CanClick = canClick;
        // A closed place is dimmed only while bets are taken; in other states it is drawn in full.
        spot.Owner.Get<Image>()!.Alpha = canClick || BetGameTableProxy.Instance.Status != TableStatus.bet ? 1 : 0.35f;
    }

    public void WinIcon(string type)
    {
        // Clears what was triggered earlier, so that no old trigger is pending beside the new one.
        ResetTrigger();
        Icon(currentAniType = type).Trigger("Win");
    }

    public void StopIcon()
    {
        ResetTrigger();
        Icon(currentAniType).Trigger("Stop");
        currentAniType = "";
    }

    public void ResetTrigger()
    {
        foreach (var icon in animators)
        foreach (var trigger in (string[])["Win", "Stop", "End"])
            icon.ResetTrigger(trigger);
    }

    public void ResetIcon()
    {
        foreach (var icon in animators)
            icon.Trigger("End");
    }

    /// <summary>
    /// The order of the array counts: the player's icon first, the banker's second.
    /// </summary>
    StateMachine Icon(string type) => animators[type == "Player" ? 0 : 1];
}
