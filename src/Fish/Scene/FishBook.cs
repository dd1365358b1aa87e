/// <summary>What the machine knows by heart: which template stands for what.</summary>
static class FishBook
{
    /// <summary>Where coins fly that came from the smallest fish, and from the largest.</summary>
    public static readonly string[] Coins = ["Win_Coin_S", "Win_Coin_M", "Win_Coin_L", "Win_Coin_XL"];

    /// <summary>
    /// Names that end in an underscore are beginnings, completed with a number or a weapon's Spec.
    /// The others are whole template names. Win_Stage, Win_Pearl and the coins share their
    /// beginning with Win + Spec, so a weapon whose Spec is "Stage" would land on the stage
    /// template.
    /// </summary>
    public const string Cannon = "Cannon_",
        Icon = "Icon_",
        Win = "Win_",
        Board = "Board_",
        Blast = "Blast_",
        Role = "Role_",
        Stage = "Win_Stage",
        Pearl = "Win_Pearl",
        Nugget = "Win_Nugget",
        Starfish = "Win_Starfish",
        Jackpot = "Win_Jackpot";

    /// <summary>The kinds that a cannon can lock on to, the dearest first.</summary>
    static readonly FishKind[] Targets = [.. FishKinds.All.OrderByDescending(static kind => kind.Pays)];

    /// <summary>
    /// The action is stored as its number in text, so renaming an action changes nothing here, but
    /// renumbering does. The Spec serves as a name by itself and again behind Board_.
    /// </summary>
    public static readonly PrefabNameParameter Weapons = new()
    {
        _PrefabNamDataList =
        [
            .. FishWeapons.All.Select(static weapon => new PrefabNamData(
                weapon.Number,
                $"{(int)weapon.Action}",
                weapon.Spec,
                _specialName2: Board + weapon.Spec
            )),
        ],
    };

    /// <summary>
    /// The treasure takes the number after the weapons: with 8 weapons it gets 8, which stays free
    /// only while no weapon has a Number equal to their count. Wins counts from 0, so size 0 is
    /// Win_Coin_S and size 3 is Win_Coin_XL, and reordering Coins changes which size gets which
    /// coin. Stages counts from 1 to 3, and all three share one template.
    /// </summary>
    public static readonly BasicPrefabParameter Icons =
            new()
            {
                _BasicPrefabDataList =
                [
                    .. FishWeapons.All.Select(static weapon => new BasicPrefabData(weapon.Number, weapon.Spec, Icon + weapon.Spec)),
                ],
            },
        Specials =
            new()
            {
                _BasicPrefabDataList =
                [
                    .. FishWeapons.All.Select(static weapon => new BasicPrefabData(weapon.Number, weapon.Spec, Win + weapon.Spec)),
                    new(FishWeapons.All.Length, FishSheet.Treasure, Win + FishSheet.Treasure),
                ],
            },
        Wins = new() { _BasicPrefabDataList = [.. Coins.Select(static (name, size) => new BasicPrefabData(size, name, name))] },
        Stages =
            new() { _BasicPrefabDataList = [.. Enumerable.Range(1, 3).Select(static stage => new BasicPrefabData(stage, "stage", Stage))] },
        Activities = new() { _BasicPrefabDataList = [new(1, "pearl", Pearl)] },
        Drops = new() { _BasicPrefabDataList = [new(FishSheet.Nugget, "nugget", Nugget), new(FishSheet.Starfish, "starfish", Starfish)] };

    public static readonly FishMachineRoleParameter Roles = new()
    {
        _FishMachineRoleDataList =
        [
            .. Enumerable.Range(0, FishSheet.Seats).Select(static seat => new FishMachineRoleData(seat, $"{seat}", $"{Role}{seat}")),
        ],
    };

    /// <summary>
    /// The timelines are made once, when this class is first used, and are found by the path's key.
    /// </summary>
    public static readonly DirectorParameter Ways = new()
    {
        _playableDataList = [.. FishPaths.All.Select(static path => new PlayableDataList(path.Key, Timeline.Of(path)))],
    };

    /// <summary>
    /// Goes through the enum itself instead of seats and levels, so a status added there also needs
    /// a template named Cannon_ and its number.
    /// </summary>
    public static readonly CannonStatusParameter Cannons = new()
    {
        _CannonType =
        [
            .. Enum.GetValues<PlayerStatusControl.FortStatus>()
                .Select(static status => new CannonStatusParameter.CannonType(status, $"{Cannon}{(int)status}")),
        ],
    };

    /// <summary>
    /// The seat is part of the type's name and the level counts from 0: seat 2 at level 1 is
    /// "normalplayer2", level 1.
    /// </summary>
    public static readonly NormalCannonLevelParameter Levels = new()
    {
        _CannonLevelType =
        [
            .. EachCannon(static (seat, level) => new CannonLevelType($"normalplayer{seat}", level, $"{level}", StatusOf(seat, level))),
        ],
    };

    /// <summary>
    /// Builds its template name from the same prefix and status number as Cannons, so both tables
    /// lead to the same cannon for a seat and level.
    /// </summary>
    public static readonly CannonParameter Plain = new()
    {
        _CannonType =
        [
            .. EachCannon(
                static (seat, level) =>
                    new CannonParameter.CannonType("normal", level, $"{level}", seat, $"{Cannon}{(int)StatusOf(seat, level)}")
            ),
        ],
    };

    /// <summary>
    /// The two sets differ only in the bullet's picture. Their nets have the same names.
    /// </summary>
    public static readonly BulletsParameter Bullets = BulletsOf(isStrong: false),
        StrongBullets = BulletsOf(isStrong: true);

    /// <summary>
    /// Grows by 8 with the level before the division by Unit: level 0 gives 56 / Unit, level 2
    /// gives 72 / Unit.
    /// </summary>
    public static readonly NetColliderInfo[] Nets =
    [
        .. Enumerable
            .Range(0, FishSheet.CannonLevels)
            .Select(static level => new NetColliderInfo(level, (56 + 8 * level) / FishSheet.Unit)),
    ];

    /// <summary>
    /// Static fields are filled in the order they are written, so Targets has to stay above this
    /// one, just as Coins has to stay above Wins. Moved below, it would still be null here and the
    /// class would fail to load.
    /// </summary>
    public static readonly TargetTypeParameter Groups = new()
    {
        _lockTargetDataList =
        [
            new()
            {
                // Each kind forms a group of its own. The place counts from 0 and the lock order
                // from 1, so the dearest kind gets 1. Kinds that pay the same keep their order
                // from FishKinds.All. The picture is the first one of the swim, so a kind without
                // any would make the whole class fail to load.
                _lockTargetGroupDataList =
                [
                    .. Targets.Select(
                        static (kind, place) =>
                            new TargetTypeParameter.LockTargetGroupData
                            {
                                _targetGroupType = kind.Type,
                                _lockFishType = [kind.Type],
                                _lockFishInfo = $"fish.{kind.Type}",
                                _lockOrder = place + 1,
                                _sprite = FishLook.Swim(kind)[0],
                            }
                    ),
                ],
            },
        ],
    };

    /// <summary>
    /// Counts on the enum having ten numbers per seat with the levels in a row: seat 2 at level 1
    /// is the first status plus 21. An eleventh level would run into the next seat, and no check
    /// catches a number that the enum doesn't name.
    /// </summary>
    public static PlayerStatusControl.FortStatus StatusOf(int seat, int level) =>
        PlayerStatusControl.FortStatus.NormalFort_Red_Lv1 + 10 * seat + level;

    /// <summary>
    /// Seat and level come in from 0 and are written from 1, the seat with two digits: seat 0 at
    /// level 0 is "Net01_1", seat 3 at level 2 is "Net04_3".
    /// </summary>
    public static string NetOf(int seat, int level) => $"Net{seat + 1:00}_{level + 1}";

    /// <summary>
    /// Runs through the levels of one seat before going on to the next: (0, 0), (0, 1) and so on,
    /// then (1, 0). Nothing is made until the result is read, and reading it twice makes it twice,
    /// which is why the tables here spread it into a list at once.
    /// </summary>
    public static IEnumerable<T> EachCannon<T>(Func<int, int, T> make) =>
        Enumerable
            .Range(0, FishSheet.Seats)
            .SelectMany(seat => Enumerable.Range(0, FishSheet.CannonLevels).Select(level => make(seat, level)));

    static BulletsParameter BulletsOf(bool isStrong) =>
        new()
        {
            _bulletSprite = [.. EachCannon((seat, level) => new BulletType(seat, level, FishLook.Bullet(seat, level, isStrong)))],
            _bulletNet = [.. EachCannon(static (seat, level) => new NetType(seat, level, NetOf(seat, level)))],
        };
}
