namespace Skirmish.Client;

/// <summary>A fighter in a selection list, with its level.</summary>
public sealed class UIRoleIcon : PrefabInstance<UIRoleIcon>
{
    public Image Icon;
    public SceneNode ImgSel;

    /// <summary>Shown if the fighter is locked.</summary>
    [Optional] public SceneNode? ObjNot;

    /// <summary>Shown if another player has already chosen the fighter.</summary>
    [Optional] public SceneNode? ImgBusy;
    [Optional] public Image? ImgRoleType;

    /// <summary>Shown if the fighter is free for all players this week.</summary>
    [Optional] public SceneNode? ImgFree;

    /// <summary>Shown if the player has the fighter on trial.</summary>
    [Optional] public SceneNode? ImgExp;
    [Optional] public Label? TxtLv;
    [Optional] public Slider? SliExp;

    private Action<uint>? _clickAction;

    public uint RoleId { get; private set; }

    public bool Locked { get; private set; }

    public bool Selected
    {
        get => ImgSel.ActiveSelf;
        set => ImgSel.SetActive(value);
    }

    public void Initialize(uint characterId, bool locked, Action<uint>? clickAction)
    {
        (RoleId, _clickAction) = (characterId, clickAction);
        Icon.Sprite = IconSpriteManager.Get(IconSpriteType.RolePortrait, characterId);
        SetBusy(false);
        UpdateState();
        SetLockState(locked);
    }

    public void SetBusy(bool show) => UIUtility.SetActive(ImgBusy, show);

    public void SetLockState(bool locked)
    {
        Locked = locked;
        Icon.Color = locked ? Theme.Locked : Color.White;
        UIUtility.SetActive(ObjNot, locked);
        var type = (int)(Tables.GetRoleInfo(RoleId)?.Type ?? 0);
        UIUtility.SetSprite(ImgRoleType, IconSpriteManager.Get(IconSpriteType.RoleType, locked ? $"l{type}" : $"{type}"));
    }

    /// <summary>Updates the level, and the marks for trial and free fighters.</summary>
    public void UpdateState()
    {
        var role = RoleDataMgr.Instance.GetRoleDataById(RoleId);
        var onTrial = role is { IsExperiencing: true };
        UIUtility.SetActive(ImgExp, onTrial);
        UIUtility.SetActive(ImgFree, !onTrial && RoleDataMgr.Instance.LimitTimeRoleList.Contains(RoleId));
        UIUtility.SetActive(SliExp, role is { IsOwn: true } || onTrial);
        if (SliExp)
            SliExp.Value = role?.LvProgress ?? 0;
        UIUtility.SetText(TxtLv, role == null ? "" : Texts.Get("Common_Lv_1", role.Lv));
    }

    [Control]
    private void OnClick() => _clickAction?.Invoke(RoleId);
}
