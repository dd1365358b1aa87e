/*
 * Carries a gift from the search for its receiver to the amount, and offers players of earlier
 * gifts for choosing. The components hold the data they are given and pass it on through events
 * when a Set method is called; assigning a data property alone shows nothing. An amount takes two
 * steps: DoGiftCheck tests it against the day's quota and the least gold and raises _OnGiftCheck,
 * while SendRequest tests only its form, tells the fee and raises _OnGiftSend. Amounts are read
 * from the text field each time, so a correction written there counts at once.
 */
using System.Globalization;

/// <summary>Where a gift begins: what the player may give, and the search for whom it is.</summary>
public sealed class GiftPanel : Component
{
    public required VIPLevelParameter _parameter { get; init; }

    public required TextField _inputField { get; init; }

    public string _MultiLanguageKeyEmptyInput = "a080";

    public readonly StringEvent _OnSelectPlayerName = new(),
        _OnVip = new(),
        _OnGrantEvent = new();
    public readonly DoubleEvent _OnQuota = new(),
        _OnCurrentAssetsEvent = new(),
        _OnFrozenAssetsEvent = new();

    /// <summary>
    /// All zeros until it is assigned; SetGoldData has to be called afterwards to show it.
    /// </summary>
    public GiftProxy.GiftGoldData GoldData { get; set; } = new();

    public void SendRequest()
    {
        // Only a field without any character is stopped here; the text is handed on untrimmed, so
        // a single space counts as a name.
        if (_inputField.Text.Length == 0)
            WindowManager.Instance.Alert(Wording.Of(_MultiLanguageKeyEmptyInput));
        else
            _OnSelectPlayerName.Raise(_inputField.Text);
    }

    public void SetGoldData()
    {
        _OnVip.Raise(Wording.Of(_parameter.GetVipLevel(GoldData.vip).MemberName));
        _OnQuota.Raise(GoldData.quotaToday);
        _OnCurrentAssetsEvent.Raise(GoldData.currentAssets);
        _OnFrozenAssetsEvent.Raise(GoldData.frozenAssets);
        // With 2 given of at most 5 this reads "2 / 5"; a maximum of -1 is replaced by the words
        // of a127.
        _OnGrantEvent.Raise($"{GoldData.grantConsumed} / {(GoldData.grantMax == -1 ? Wording.Of("a127") : GoldData.grantMax)}");
    }
}

/// <summary>The two players, and how much goes from one to the other.</summary>
public sealed class GiftPlayerPanel : Component
{
    /// <summary>To him, gold is given without a limit of the day.</summary>
    const int FreeLevel = 6;

    /// <summary>
    /// Poor is the highest credit that still brings a warning, so 59 warns and 60 does not. A text
    /// of LongestAmount characters is already refused; 19 characters pass the test of length.
    /// </summary>
    const int Poor = 59,
        LongestAmount = 20;

    public required VIPLevelParameter _parameter { get; init; }

    public required TextField _inputField { get; init; }

    /// <summary>The amount may be given: the player is asked once more.</summary>
    public readonly LongEvent _OnGiftCheck = new();

    /// <summary>With the receiver's uid.</summary>
    public readonly SceneEvent<string, long> _OnGiftSend = new();

    public readonly StringEvent _OnMyAvatar = new(),
        _OnMyName = new(),
        _OnMyID = new(),
        _OnTargetAvatar = new(),
        _OnTargetName = new(),
        _OnTargetID = new(),
        _OnVip = new();
    public readonly LongEvent _OnFee = new();
    public readonly IntEvent _OnNeedReserve = new();
    public readonly DoubleEvent _OnQuota = new();

    /// <summary>
    /// Parsed anew at every use, and -1 when the text is no amount.
    /// </summary>
    long Amount => Read(_inputField.Text);

    public GiftProxy.GiftPlayerData MyPlayerData { get; set; } = new();

    public GiftProxy.GiftPlayerData TargetPlayerData { get; set; } = new();

    public GiftProxy.GiftGoldData GoldData { get; set; } = new();

    /// <summary>On top of what is given, in whole pieces.</summary>
    public static long FeeOf(long amount) => (amount * PlayerProxy.Instance.CurGiftFee + 99) / 100;

    public void SetUIData()
    {
        _OnMyAvatar.Raise(MyPlayerData.avatar);
        _OnMyName.Raise(MyPlayerData.nickname);
        _OnMyID.Raise(MyPlayerData.uid);
        _OnTargetAvatar.Raise(TargetPlayerData.avatar);
        _OnTargetName.Raise(TargetPlayerData.nickname);
        _OnTargetID.Raise(TargetPlayerData.uid);
        // Only a warning: the rest is still shown and the gift can go on. A negative credit brings
        // none.
        if (TargetPlayerData.credit is >= 0 and <= Poor)
            WindowManager.Instance.Alert(Wording.Of("a165"));
        SetGoldData();
    }

    public void SetGoldData()
    {
        _OnVip.Raise(_parameter.GetVipLevel(GoldData.vip).LevelName);
        _OnNeedReserve.Raise(GoldData.needToReserve);
        _OnQuota.Raise(GoldData.quotaToday);
    }

    public void DoGiftCheck()
    {
        // A check that corrects the field also returns false, so the amount raised here is the one
        // that the player typed.
        if (CheckGiftProcessing())
            _OnGiftCheck.Raise(Amount);
    }

    /// <summary>What can't be given is put right in the field.</summary>
    public bool CheckGiftProcessing()
    {
        // Asked before CheckProcessing, which has other words (a080) for an empty field.
        if (_inputField.Text.Length == 0)
        {
            WindowManager.Instance.Alert(Wording.Of("a089"));
            return false;
        }

        if (!CheckProcessing())
            return false;
        var (player, least) = (PlayerProxy.Instance, GiftProxy.Instance.GiftLeastGold);
        // The level is the player's current one, not the one in GoldData. An amount equal to the
        // quota passes: with 50,000 left, 50,001 is refused and the field becomes 0.
        if (player.Vip != FreeLevel && Amount > GoldData.quotaToday)
        {
            // Some of the level's gold may have been given today: the server says the same words with what is left.
            WindowManager.Instance.Alert(
                Wording.Format("a081", Wording.Of(_parameter.GetVipLevel(player.Vip).LevelName), GoldData.quotaToday)
            );
            _inputField.Text = "0";
            return false;
        }

        if (Amount >= least)
            return true;
        WindowManager.Instance.Alert(Wording.Format("a0811", least));
        // The least amount is only written in. The player has to confirm again, and it is then
        // tested against the quota like any other: with 20,000 as the least, 19,999 turns into
        // 20,000.
        _inputField.Text = $"{least}";
        return false;
    }

    /// <summary>
    /// Tests the form alone. Read takes digits only and stops at the range of int, so "20,000",
    /// "-5" and "2147483648" all give -1 and a076; 0 passes here and is left to the test for the
    /// least gold.
    /// </summary>
    public bool CheckProcessing()
    {
        var key =
            _inputField.Text.Length == 0 ? "a080"
            : _inputField.Text.Length >= LongestAmount || Amount < 0 ? "a076"
            : "";
        if (key.Length > 0)
            WindowManager.Instance.Alert(Wording.Of(key));
        return key.Length == 0;
    }

    public void SendRequest()
    {
        if (!CheckProcessing())
            return;
        // The fee is told again from the very text that is sent.
        SetFee(_inputField.Text);
        _OnGiftSend.Raise(TargetPlayerData.uid, Amount);
    }

    /// <summary>
    /// Text that is no amount counts as 0, which makes the fee 0. FeeOf rounds up: 250 at a fee of
    /// 3 gives (750 + 99) / 100 = 8 instead of 7.5.
    /// </summary>
    public void SetFee(string value) => _OnFee.Raise(FeeOf(Math.Max(0, Read(value))));

    /// <summary>-1 for what is no amount at all.</summary>
    static long Read(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var amount) ? amount : -1;
}

/// <summary>Somebody to whom the player has given before.</summary>
public sealed class GiftPlayerItem : Component
{
    public readonly StringEvent _OnName = new(),
        _OnID = new(),
        _OnDate = new(),
        _OnClickName = new(),
        _OnClickID = new();

    /// <summary>
    /// Kept from the last SetName and SetID, so that SelectItem can hand them on when the row is
    /// chosen.
    /// </summary>
    string _NickName = "",
        _ID = "";

    public void SetData(GiftProxy.GiftUsedPlayer data)
    {
        SetName(data.nickname);
        SetID(data.uid);
        SetDate(data.time);
    }

    public void SetName(string nickname) => _OnName.Raise(_NickName = nickname);

    public void SetID(string uid) => _OnID.Raise(_ID = uid);

    public void SetDate(long time) => _OnDate.Raise(UTC.GetDate(time));

    public void SelectItem()
    {
        _OnClickName.Raise(_NickName);
        _OnClickID.Raise(_ID);
    }
}
