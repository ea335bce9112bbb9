namespace Skirmish.Client;

/// <summary>A fighter to choose from a list, and how far the player has come with him.</summary>
public sealed class UIRoleIcon : PrefabInstance<UIRoleIcon>
{
    public Image Icon;
    public SceneNode ImgSel;

    /// <summary>The player does not have him.</summary>
    [Optional] public SceneNode? ObjNot;

    /// <summary>Somebody else has him.</summary>
    [Optional] public SceneNode? ImgBusy;
    [Optional] public Image? ImgRoleType;

    /// <summary>Everybody may play him this week.</summary>
    [Optional] public SceneNode? ImgFree;

    /// <summary>He is there on trial.</summary>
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

    /// <summary>Shows his level, and whether he is on trial or free.</summary>
    public void UpdateState()
    {
        var role = RoleDataMgr.Instance.GetRoleDataById(RoleId);
        var onTrial = role is { IsExperiencing: true };
        UIUtility.SetActive(ImgExp, onTrial);
        UIUtility.SetActive(ImgFree, !onTrial && RoleDataMgr.Instance.LimitTimeRoleList.Contains(RoleId));
        UIUtility.SetActive(SliExp, role is { IsOwn: true } || onTrial);
        if (SliExp)
            SliExp.Value = role?.LvShare ?? 0;
        UIUtility.SetText(TxtLv, role == null ? "" : Texts.Get("Common_Lv_1", role.Lv));
    }

    [Control]
    private void OnClick() => _clickAction?.Invoke(RoleId);
}
