namespace Skirmish.Battle;

/// <content>Who controls the player, and the player's input.</content>
public partial class BattlePlayer
{
    /// <summary>Called with true when a human takes control, and with false when a bot does.</summary>
    public Action<BattlePlayer, bool>? CtrlChangeCallback;
    public Action<WeaponAtkType>? AtkTypeChangeCallback;

    /// <summary>True if a human controls the player, false if a bot does.</summary>
    public bool IsCtrling { get; private set; }

    /// <summary>Set by most commands. Setting it to true also ends <see cref="IsHangUp"/>.</summary>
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

    /// <summary>The player is connected but idle.</summary>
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

    /// <summary>Set by movement commands.</summary>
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

    /// <summary>Not configurable: the setting for it is accepted, but has no effect.</summary>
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

    /// <summary>Players who disconnect or become idle before they have chosen a role are given one.</summary>
    private void OnEndCtrl()
    {
        RecordEndUseRole();
        if (RoleId == 0 && CanChooseRole())
            AiRandomChangeValidRole();
    }
}
