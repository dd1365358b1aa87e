/// <summary>What belongs to the device rather than to the player: the chosen server, and the sound and chat switches.</summary>
public sealed class SharedInformationProxy : RecordKeeper<SharedInformationProxy>
{
    /// <summary>
    /// The whole record is kept under this one key, without a uid, for the load as for the save.
    /// </summary>
    const string Key = "PlayerAccount";
    /// <summary>
    /// One switch drives all the groups of its array, so music off silences both names in the
    /// first.
    /// </summary>
    static readonly string[] MusicGroups = [HouseSounds.MusicGroup, "ActivityVolumn"],
        SoundGroups = [HouseSounds.SoundGroup];

    /// <summary>
    /// Never replaced: a load writes into this same object, and the properties below only pass its
    /// fields on.
    /// </summary>
    readonly PlayerAccountRecord PlayerAccount = new();

    /// <summary>With 1 for on, 0 for off.</summary>
    public readonly SceneEvent<int> OnSound = new(),
        OnChatLite = new();

    /// <summary>
    /// The values here hold until a load writes over them, so the four switches begin as on, with
    /// 1.
    /// </summary>
    public sealed class PlayerAccountRecord
    {
        public string uid = "";
        public string rpcServerString = "";
        public string specificUri = "";
        public string loginType = "";
        public string communityServer = "";
        public string paymentRedirectServer = "";
        public string fbRedirectUrl = "";
        public int isMusic = 1;
        public int isSound = 1;
        public int isChatLite = 1;
        public int isShock = 1;
        public bool publicityImage;
        public string festival = "";
    }

    /// <summary>Others read their records under the uid that this one brings.</summary>
    public override int Order => -100;

    /// <summary>
    /// Setting it changes only the memory. It reaches the disk with the next _SaveData, which a
    /// turned switch also causes, as the whole record is written at once. The other plain
    /// properties work likewise.
    /// </summary>
    public string RpcServerString
    {
        get => PlayerAccount.rpcServerString;
        set => PlayerAccount.rpcServerString = value;
    }

    public string UID
    {
        get => PlayerAccount.uid;
        // Passes the uid on at once, so that what is read or written per player from now on goes
        // under the new one. It neither saves this record nor loads the new player's; the caller
        // has to do both.
        set
        {
            PlayerAccount.uid = value;
            SetData();
        }
    }

    /// <summary>The platform's address.</summary>
    public string SpecificUri
    {
        get => PlayerAccount.specificUri;
        set => PlayerAccount.specificUri = value;
    }

    public string CommunityServer
    {
        get => PlayerAccount.communityServer;
        set => PlayerAccount.communityServer = value;
    }

    public string PaymentRedirectServer
    {
        get => PlayerAccount.paymentRedirectServer;
        set => PlayerAccount.paymentRedirectServer = value;
    }

    /// <summary>Where the social network's sign-in page leads back to.</summary>
    public string FBRedirectUrl
    {
        get => PlayerAccount.fbRedirectUrl;
        set => PlayerAccount.fbRedirectUrl = value;
    }

    public bool PublicityImage
    {
        get => PlayerAccount.publicityImage;
        set => PlayerAccount.publicityImage = value;
    }

    public string LoginType
    {
        get => PlayerAccount.loginType;
        set
        {
            Debug.LogFormat("[Log] Set SharedInformationProxy LoginType = {0}", value);
            PlayerAccount.loginType = value;
        }
    }

    public string Festival
    {
        get => PlayerAccount.festival;
        set => PlayerAccount.festival = value;
    }

    public int IsChatLite
    {
        get => PlayerAccount.isChatLite;
        set => Turn(ref PlayerAccount.isChatLite, value, OnChatLite);
    }

    public int IsShock
    {
        get => PlayerAccount.isShock;
        // Has no listeners and no mixer groups, so a change is only kept and saved.
        set => Turn(ref PlayerAccount.isShock, value, null);
    }

    public int IsMusic
    {
        get => PlayerAccount.isMusic;
        // Music tells nobody and acts on the mixer alone, while sound does both.
        set => Turn(ref PlayerAccount.isMusic, value, null, MusicGroups);
    }

    public int IsSound
    {
        get => PlayerAccount.isSound;
        set => Turn(ref PlayerAccount.isSound, value, OnSound, SoundGroups);
    }

    public override void _LoadData()
    {
        // Read without a uid, because the uid is itself a part of this record. Only then can
        // SetData hand it on, and the mixer follow the switches just read.
        PlayerPrefsUtility.LoadDataOverwriteWithoutUid(PlayerAccount, Key);
        SetData();
        SetAudioMixer();
    }

    public override void _SaveData() => PlayerPrefsUtility.SaveDataWithoutUid(PlayerAccount, Key);

    public void SetData() => PlayerPrefsUtility.uid = PlayerAccount.uid;

    /// <summary>
    /// Brings the mixer in line with the switches without saving or telling anyone, so it may be
    /// called repeatedly.
    /// </summary>
    public void SetAudioMixer()
    {
        Switch(MusicGroups, PlayerAccount.isMusic);
        Switch(SoundGroups, PlayerAccount.isSound);
    }

    public void SpecificMusicOn(string name) => ControlMusic(name, 0);

    /// <summary>
    /// Off is -80 and on is 0 in the mixer's volume. ControlMusic takes any level between.
    /// </summary>
    public void SpecificMusicOff(string name) => ControlMusic(name, -80);

    public void ControlMusic(string name, float value) => World.Mixer.SetVolume(name, value);

    /// <summary>Kept at once: whatever happens to the game, it stays as the player has set it.</summary>
    void Turn(ref int held, int value, SceneEvent<int>? told, params string[] groups)
    {
        // The same value again ends here, with no write and no event. Otherwise the value is held
        // and saved before listeners hear of it, so they already read the new one.
        if (value == held)
            return;
        held = value;
        _SaveData();
        Switch(groups, value);
        told?.Raise(value);
    }

    void Switch(string[] groups, int on)
    {
        // Other numbers leave the mixer as it is. A 2 given to IsSound would be held, saved and
        // told, but the volume would not move.
        if (on is 0 or 1)
            Array.ForEach(groups, on == 1 ? SpecificMusicOn : SpecificMusicOff);
    }
}
