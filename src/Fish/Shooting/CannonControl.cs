/// <summary>The cannon that a seat shows now: it shoots, turns or stands still, and holds a special weapon's uses.</summary>
public sealed class CannonControl : Component
{
    /// <summary>The seat's status that this cannon stands for.</summary>
    public PlayerStatusControl.FortStatus CannonStatusSetting;

    /// <summary>0 for a plain cannon.</summary>
    public int WeaponType;

    /// <summary>The weapon's place in the table of names.</summary>
    public int WeaponIndex;

    public SpecialWeaponInputController? SpecialWeaponController;
    public SceneObject? _screenCenterRoot;
    public CannonTitleControl? _cannonTitleControl;

    /// <summary>The seat can't turn while this cannon is there.</summary>
    public bool IsLockRotation;

    public bool isOtherOnlyTitle;
    public StateMachine? _animator;

    /// <summary>The cannon's own bullet, which comes back.</summary>
    public SceneObject? specialBullet;

    public readonly SceneEvent _OnInit = new(),
        _OnResetCannon = new(),
        _OnSelfCannonInit = new(),
        _OnOthersCannonInit = new(),
        _OnReadyEvent = new(),
        _OnOtherFireEvent = new();
    public readonly ShootPlayerDataEvent _OnFire = new(),
        _OnTargetSet = new();
    public readonly ShootingResponseEvent _OnSpecialWeaponOtherFire = new(),
        _OnSpecialWeaponTargetSet = new(),
        _OnFinishSpecailPlay = new();
    public readonly IntEvent _OnSeatSpecificEvent = new(),
        _OnSeatDirectEvent = new();
    public readonly SpriteEvent _OnTargetGroupSprite = new();
    public readonly TransformEvent _OnRootTrans = new();

    public int fireAmount;

    bool _isGone;

    public PlayController? playController { get; private set; }

    /// <summary>The weapon is not ready yet.</summary>
    public bool SetWaitting { get; set; }

    public ShotResultResponse? Response { get; private set; }

    public bool SpecialInputIsControl => SpecialWeaponController is not { IsCanControl: false };

    bool IsOwn => playController is { IsOwner: true };

    public void CannonSet(PlayController seat, ShotResultResponse? response)
    {
        (Response, _isGone) = (response, false);
        if (_animator is null)
            return;
        _animator.Enabled = true;
        // What it was told last, before it went back, is not for its next use.
        foreach (var old in (string[])["FadeOut", "Fire", "Catch"])
            _animator.ResetTrigger(old);
        playController = seat;
        seat._controlState = PlayController.ControlState.LockRotationControl;
        if (IsLockRotation)
            seat.ResetRotation();
        seat._fortShoot.SetCurrentCannon(this);
        if (response is not null)
            SetCannonResponseData(response);
        _OnInit.Raise();
        CheckIsSelfCannon();
        if (_screenCenterRoot is not null)
            _OnRootTrans.Raise(_screenCenterRoot);
        if (WeaponType != 0)
            SetSpecialWeaponRole();
    }

    public void CannonRemove() => _animator?.Trigger("FadeOut");

    public new void Remove()
    {
        // It may have faded out by itself.
        if (_isGone)
            return;
        _isGone = true;
        Owner.Despawn();
    }

    public void CannonFire()
    {
        if (_animator is null)
            return;
        _animator.Trigger("Fire");
        playController?.FireFortRotateControl(CannonStatusSetting);
    }

    public void OtherCannonFire()
    {
        CannonFire();
        _OnOtherFireEvent.Raise();
    }

    public void ReceiveFireResponse() => _animator?.Trigger("Catch");

    public bool CheckAnimator() => _animator is not null;

    public void CannonFireControl(FortShoot.FortShootPlayerData data)
    {
        if (SpecialWeaponController is not { IsCanControl: true })
            return;
        _OnTargetSet.Raise(data);
        _OnFire.Raise(data);
    }

    public bool CheckFireAmount()
    {
        if (fireAmount == 0)
            return false;
        fireAmount--;
        return true;
    }

    public void SetCannonResponseData(ShotResultResponse response)
    {
        fireAmount = response.weaponFireRemainingAmount;
        SpecialWeaponController?._response = response;
    }

    public void SetCannonControl(bool isControl) => SpecialWeaponController?.IsCanControl = isControl;

    public void SetCatchBulletId(ShotResultResponse response) => SpecialWeaponController?.CatchBulletId = response.bulletId;

    public void SpeacialWeaponShootWithOneShot(
        ShotResultResponse response,
        SceneObject rotateRoot,
        SceneObject startRoot,
        FortShoot fortShoot
    )
    {
        if (specialBullet?.Get<DontDestroyBulletCollider>() is not { } bullet)
            return;
        specialBullet.SetParent(fortShoot._BulletRoot);
        (specialBullet.Rotation, specialBullet.Position) = (rotateRoot.Rotation, startRoot.Position);
        specialBullet.Active = true;
        bullet.OwnerId = response.clientSeatNumber;
        bullet.Init();
        bullet.SetBulletData(response.bulletId, bullet.BulletLevel, rotateRoot);
    }

    public void CheckIsSelfCannon() => (IsOwn ? _OnSelfCannonInit : _OnOthersCannonInit).Raise();

    public void SetSpecialWeaponRole() => playController?._RoleController?.SpecailWeaponRoleSet(RoleOfSeat);

    public void ShowSpecialWeaponRole(bool enabled) => playController?._RoleController?.SpecailWeaponRoleShow(RoleOfSeat, enabled);

    public void LockForRotation()
    {
        if (IsLockRotation)
            playController?.ResetRotation();
        LockForRotationWithoutReset(IsLockRotation);
    }

    public void LockForRotationWithoutReset(bool isLock) => playController?.LockFortRotate(isLock);

    public void FinishSpecailPlay(ShotResultResponse response) => _OnFinishSpecailPlay.Raise(response);

    public void SpecialCannonFireControl(ShotResultResponse response)
    {
        if (!IsOwn && SpecialWeaponController is not null)
            _OnSpecialWeaponOtherFire.Raise(response);
    }

    public void SpecialCannonTargetControl(ShotResultResponse response)
    {
        if (!IsOwn && SpecialWeaponController is not null)
            _OnSpecialWeaponTargetSet.Raise(response);
    }

    public void SetReadyOn()
    {
        if (playController is not { } seat)
            return;
        if (IsOwn)
        {
            _OnReadyEvent.Raise();
            _OnSeatSpecificEvent.Raise(seat.ClientSeatIndex);
        }

        _OnSeatDirectEvent.Raise(seat.SeatDirectType);
        SetWaitting &= !IsOwn;
    }

    public void SetWaittingData(bool value) => SetWaitting = value;

    public void SetCannonTile()
    {
        if (_cannonTitleControl is null || playController?._fortShoot._TitleRoot is not { } root || (isOtherOnlyTitle && IsOwn))
            return;
        _cannonTitleControl.CreateTitlePlay(root, playController.GetDrawResponseData());
    }

    public void SetCannonTileScoreUpdate(double curScore, double totalScore) => _cannonTitleControl?.UpdateScore(curScore, totalScore);

    public void CannonTitleFinish() => _cannonTitleControl?.FinishTitlePlay();

    public void RemoveCannonTile() => _cannonTitleControl?.RemoveNewCannonTitle();

    public void SetLockTargetSprite(Sprite? sprite) => _OnTargetGroupSprite.Raise(sprite);

    public void ResetCannon() => _OnResetCannon.Raise();

    /// <summary>A shot at a locked fish is a ray, and <see cref="AimControl"/> draws it.</summary>
    public void CannonLockTargetFire() { }

    public int GetPlayerIndex() => playController?.ClientSeatIndex ?? -1;

    string RoleOfSeat => FishMachineProxy.Instance.GetPlayInfoByIndex(GetPlayerIndex())?.role ?? "";
}

/// <summary>Makes the banner above a seat that plays a draw.</summary>
public sealed class CannonTitleControl : Component
{
    public string _titlePrefabName = "";

    public CannonTitleObject? _newCannonTitle { get; private set; }

    public void CreateTitlePlay(SceneObject root, DrawResultResponse drawResponse)
    {
        RemoveNewCannonTitle();
        _newCannonTitle = GameObjectPool
            .Instance.GetGameObject(_titlePrefabName, Vector3.Zero, Quaternion.Identity, root)
            ?.Get<CannonTitleObject>();
        _newCannonTitle?.Init(drawResponse);
        _newCannonTitle?.PlayAnimator();
    }

    public void UpdateScore(double curScore, double totalScore)
    {
        _newCannonTitle?.CriticalScoreSet(curScore);
        _newCannonTitle?.CriticalScorePlay(totalScore);
    }

    public void RemoveNewCannonTitle()
    {
        _newCannonTitle?.Remove();
        _newCannonTitle = null;
    }

    public void FinishTitlePlay() => _newCannonTitle?.FinishTitlePlay();
}

/// <summary>Counts a draw's first win up in steps, and shows what its stages add.</summary>
public sealed class CannonTitleObject : Component
{
    public int _playCount = 20;
    public StateMachine? _titleAnimator;

    /// <summary>What to show now, what to count to, the last stage's win, and the sum of all.</summary>
    public readonly DoubleEvent[] _OnScorePlay = [new(), new(), new(), new()];

    readonly ScoreSteps _listPlayScore;
    DrawResultResponse _drawResultResponse = new();

    public CannonTitleObject() => _listPlayScore = new ScoreSteps(_OnScorePlay);

    public void Init(DrawResultResponse drawResponse)
    {
        _drawResultResponse = drawResponse;
        _listPlayScore.Set(0, 0);
        if (drawResponse.result.Map("weapon").Map("extra") is not { } extra)
            return;
        SetRandPlayNormalScore(extra.Number("normalWin"));
        NormalPlay(0);
    }

    public void SetRandPlayNormalScore(double totalScore) => _listPlayScore.Set(totalScore, _playCount);

    public void NormalPlay(double score) => _listPlayScore.Begin();

    public void ScorePlay() => _listPlayScore.Go();

    public void NormalScorePlay(double score) => _OnScorePlay[0].Raise(_drawResultResponse.totalWinGold);

    public void CriticalScoreSet(double score) => _OnScorePlay[2].Raise(score);

    public void CriticalScorePlay(double score) => _OnScorePlay[3].Raise(score);

    public void PlayAnimator() => _titleAnimator?.Enabled = true;

    public void FinishTitlePlay() => _titleAnimator?.Trigger("FadeOut");

    public new void Remove()
    {
        // It may be used again before it has faded.
        _titleAnimator?.ResetTrigger("FadeOut");
        Owner.Despawn();
    }
}
