namespace Skirmish.Battle;

/// <content>Who controls the player, and what he wants its character to do.</content>
public partial class BattlePlayer
{
    /// <summary>True when human control begins, false when it ends.</summary>
    public Action<BattlePlayer, bool>? CtrlChangeCallback;
    public Action<WeaponAtkType>? AtkTypeChangeCallback;

    /// <summary>A human controls the player now; otherwise a bot does.</summary>
    public bool IsCtrling { get; private set; }

    /// <summary>Every command but those that say otherwise sets it, which also ends an idle state.</summary>
    public bool IsOnline
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                RefreshCtrl();
            }

            if (value)
                IsHangUp = false;
        }
    } = true;

    /// <summary>The player is there but does nothing.</summary>
    public bool IsHangUp
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            RefreshCtrl();
        }
    }

    /// <summary>Written by move commands.</summary>
    public Vector2d MoveDirection { get; set; }

    public bool IsUsingWeapon
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            CtrlEntity?.WeaponCtrl?.IsPressed = value;
        }
    }

    public Vector2d WeaponDir
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            CtrlEntity?.WeaponCtrl?.WeaponDir = value;
        }
    }

    public WeaponAtkType WeaponAtkType { get; private set; }

    /// <summary>The setting of that name is taken, but changes nothing.</summary>
    public TargetFilterRule TargetMode => TargetFilterRule.MinDistance;

    public void ChangeSetting(List<KeyValuePair<Msg.SETTYPE, int>> settings)
    {
        foreach (var (setting, value) in settings)
        {
            if (setting == Msg.SETTYPE.Attacktype)
                ChangeAtkType(AllowedAtkType(value));
        }
    }

    private static WeaponAtkType AllowedAtkType(int type) =>
        GameConfig.Instance.EnableAutoAttack ? (WeaponAtkType)type : WeaponAtkType.Mannual;

    private void ChangeAtkType(WeaponAtkType type)
    {
        WeaponAtkType = type;
        var isAuto = type == WeaponAtkType.Auto;
        CtrlEntity?.WeaponCtrl?.SetAutoAttack(isAuto, null, 0);
        if (RoleEntity != CtrlEntity)
            RoleEntity?.WeaponCtrl?.SetAutoAttack(isAuto, null, 0);

        AtkTypeChangeCallback.Raise(type);
    }

    private void RefreshCtrl()
    {
        var isCtrling = !IsComputer && !IsHangUp && IsOnline;
        if (isCtrling == IsCtrling)
            return;

        IsCtrling = isCtrling;
        if (isCtrling)
            OnBeginCtrl();
        else
            OnEndCtrl();

        CtrlChangeCallback.Raise(this, isCtrling);
    }

    private void OnBeginCtrl() => RecordBeginUseRole();

    /// <summary>Whoever leaves during the choice of roles still gets one.</summary>
    private void OnEndCtrl()
    {
        RecordEndUseRole();
        if (RoleId == 0 && CanChooseRole())
            AiRandomChangeValidRole();
    }
}
