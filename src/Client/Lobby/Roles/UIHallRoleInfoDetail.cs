namespace Skirmish.Client;

/// <summary>The details of a fighter: skills, outfits, charms and level.</summary>
[ResourceConfig("UI/Hall/UIHallRoleInfoDetail")]
public sealed partial class UIHallRoleInfoDetail : UIMenu<UIHallRoleInfoDetail>
{
    private const float RefreshInterval = 0.5f;

    // Height of a skill with the short and the detailed description.
    private const float SkillHeight = 82, DetailHeight = 140;

    public PreviewSlot Preview;
    public FighterSpeechBubble Words;
    public Label TxtRoleName;
    public Label TxtRoleType;
    public Label TxtRoleIntro;
    public Label TxtRoleLv;
    public Slider SldExp;
    public Label TxtExp;
    public Slider SliAtkVal;
    public Slider SliLifeVal;
    public Slider SliAssistVal;
    public Slider SliCtrlVal;

    /// <summary>The difficulty of the fighter.</summary>
    public UIStar[] DifStars;

    /// <summary>The fighter's attributes in battle, such as health and speed.</summary>
    public Label RoleAttrs;

    /// <summary>The bonuses of the fighter's level.</summary>
    public Label RoleLvAttrs;
    public RowList SkillIcons;

    /// <summary>The fighter's charms. Hidden if the player has none.</summary>
    public SceneNode ObjRune;
    public DropDown DDPages;

    /// <summary>Shown instead of the selection if the player cannot use the fighter.</summary>
    public SceneNode TxtFreePrompt;

    public Image[] Charms;

    /// <summary>The shown fighter.</summary>
    public uint RoleId { get; private set; }

    private RoleData Role => RoleDataMgr.Instance.GetRoleDataById(RoleId)!;

    /// <param name="id">Id of a fighter or an outfit.</param>
    public static void ShowRoleSkin(uint id)
    {
        var role = Tables.GetRoleInfo(id) == null ? SkinIds.RoleOf(id) : id;
        if (RoleDataMgr.Instance.GetRoleDataById(role) != null)
            ShowPopup().Show(role, id);
    }

    private void Show(uint role, uint skin = 0)
    {
        RoleId = role;
        _skinId = (SkinDataMgr.Instance.GetSkinDataBySkinId(skin) ?? SkinDataMgr.Instance.GetUseSkinByRoleId(role)!).SkinId;
        ShowCharacter();
        RefreshContent();
        ScrollToSkin();
    }

    protected override void Initialize()
    {
        DDPages.Change.Add(OnDDChanged);
        Tabs.TabClickEvent.Add(OnTab);
        this.Watch(
            RefreshContent,
            RoleDataMgr.Instance.RoleListChangeDelg, RoleDataMgr.Instance.DataChangeDlg, SkinDataMgr.Instance.skinDataChangeDlg,
            RuneDataMgr.Instance.RunePageChangeDlg, RuneDataMgr.Instance.RoleRunePageChangeDlg,
            SelfPlayerInfo.Instance.GetAttr(PlayerAttrType.Atma).ValueChangeDelg);
        this.Watch(ResizeSkills, UIHallSkillIcon.Switched);
        Delay(RefreshPrompt, 0, RefreshInterval);
    }

    private void ResizeSkills()
    {
        var grid = SkillIcons.SceneNode.Get<Grid>()!;
        grid.Cell = grid.Cell with { Y = UIHallSkillIcon.ShowSimple ? SkillHeight : DetailHeight };
    }

    private void ShowCharacter()
    {
        var entity = ResMetaManager<EntityRes>.Instance.GetRes(RoleId)!;
        var unit = ComBase.GetComMeta<ResPlayerUnit>(RoleId)!;
        TxtRoleName.Text = Role.BaseData.Name;
        TxtRoleType.Text = Texts.Get($"RoleType_{(int)Role.BaseData.Type}");
        TxtRoleIntro.Text = ResPlayerUnit.GetLocalizedTips(RoleId);
        Words.Say(RoleId);
        SliAtkVal.Value = unit.AtkAttr / 10f;
        SliLifeVal.Value = unit.LifeAttr / 10f;
        SliAssistVal.Value = unit.AssAttr / 10f;
        SliCtrlVal.Value = unit.CtrlAttr / 10f;
        foreach (var (i, star) in DifStars.Index())
            star.SetState(i < unit.DifStar);
        RoleAttrs.Text = DescribeAttrs(RoleId);
        var skills = ComBase.GetComMeta<SkillResMeta>(RoleId)?.DefaultSkills ?? [];
        SkillIcons.Fill(skills.Index(), (UIHallSkillIcon icon, (int Index, uint Id) skill) => icon.Initialize(skill.Id, skill.Index));
        RefreshTalents();
    }

    private static string DescribeAttrs(uint roleId) =>
        string.Join("   ", ResPlayerUnit.GetShowAttrs(roleId).Where(attr => attr.Val > 0).Select(attr => attr.LocalizedText));

    private void RefreshContent()
    {
        if (RoleId == 0)
            return;
        Preview.Show(RoleId, Skin.SkinIdx);
        TxtRoleLv.Text = Texts.Get("Common_Lv_1", Role.Lv);
        SldExp.Value = Role.LvProgress;
        TxtExp.Text = Role.ExpText;
        RoleLvAttrs.Text = string.Join("   ", Bonus.OfRole(Role.Lv, Role.Lv).Where(bonus => bonus.After > 0)
            .Select(bonus => $"{bonus.Name} {Bonus.Percent(bonus.After)}"));
        RefreshRune();
        RefreshSkin();
        RefreshButtons();
    }

    private void RefreshRune()
    {
        var pages = RuneDataMgr.Instance.RunePages;
        ObjRune.SetActive(RuneDataMgr.Instance.RuneList.Any());
        DDPages.SceneNode.SetActive(Role.CanUse);
        TxtFreePrompt.SetActive(!Role.CanUse);
        DDPages.Options = [.. pages.Select(page => new DropDownOption { Text = page.Name })];
        DDPages.Value = pages.ToList().IndexOf(RuneDataMgr.Instance.GetRunePageOf(RoleId)!);
        DDPages.Refresh();

        var runePage = RuneDataMgr.Instance.GetRunePageOf(RoleId);
        foreach (var (i, icon) in Charms.Index())
        {
            var charm = runePage?.GetUsedRuneDataByPlace((uint)i + 1);
            icon.Sprite = charm != null ? IconSpriteManager.Get(IconSpriteType.RuneIcon, charm.ID)
                : ResourceManager.Load<Sprite>(RuneDataMgr.Instance.CheckLock((uint)i + 1) ? "lock" : "plus");
            icon.Color = charm == null ? Theme.Kraft : Color.White;
        }
    }

    private void OnDDChanged(int index)
    {
        if (RuneDataMgr.Instance.RunePages.ElementAtOrDefault(index) is { } page && page.Num != Role.RunePageNum)
            RuneDataMgr.Instance.ReqRoleSwitchRunePage(RoleId, page.Num);
    }

    /// <summary>Shows the next or previous fighter. Wraps around at both ends.</summary>
    [Control]
    private void OnClickNextRole(int step)
    {
        var roles = RoleDataMgr.Instance.GetAllRoleDatas(Msg.ROLETYPE.Null, bNot: false)
            .OrderByDescending(role => role.IsOwn).ThenByDescending(role => role.ID).ToList();
        Show(roles[(roles.FindIndex(role => role.ID == RoleId) + step + roles.Count) % roles.Count].ID);
    }

    /// <summary>Explains how fighters gain levels.</summary>
    [Control]
    private void OnClickExp() => UIPopupTips.ShowItem(SldExp.SceneNode, Texts.Get("Role_Lv_Title"), Texts.Get("Role_Lv_Content"));

    [Control]
    private void OnClickSkipToRune() => HallState.Go(HallRuneState.Name, RuneDataMgr.Instance.GetRunePageOf(RoleId)?.Num);

    /// <summary>Explains a charm. An empty pocket opens the charms screen.</summary>
    [Control]
    private void OnClickCharm(int index)
    {
        if (RuneDataMgr.Instance.GetRunePageOf(RoleId)?.GetUsedRuneDataByPlace((uint)index + 1) is not { } charm)
        {
            OnClickSkipToRune();
            return;
        }
        var (config, quality) = (GlobalConfig.Instance, (int)charm.Quality);
        UIPopupTips.ShowItem(Charms[index].SceneNode, new ItemTips(
            $"{charm.Name} ({Texts.Get("Common_Lv_1", charm.Lv)})", Crystal.GetCrystalRes(charm.ID)?.GetLocalizedDesc((int)charm.Lv) ?? "",
            config.GetRuneNameColor(quality), config.GetRuneNameOutlineColor(quality)));
    }

    /// <summary>Returns to the list, or to the previous screen if the list is not open.</summary>
    [Control]
    private void OnClickClose()
    {
        if (!UIHallRoleInfo.HasInstance)
            HallState.GoBack();
        Close();
    }

    [Control]
    private void OnClickPreview()
    {
        Preview.PlayNextAnimation();
        Words.Say(RoleId);
    }
}
