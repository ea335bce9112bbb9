namespace Skirmish.Client;

/// <summary>Lists the fighters that use a page of charms. Pressing one opens its details.</summary>
[ResourceConfig("UI/Popup/UIHallRuneRoleUsed")]
public sealed class UIHallRuneRoleUsed : UIMenu<UIHallRuneRoleUsed>
{
    public Label TxtLookTitle;
    public Label TxtLookUsed;
    public RowList Roles;
    public Label TxtLookPrompt;

    public static void Show(RunePage page) => ShowPopup().Init(page);

    private void Init(RunePage page)
    {
        var roles = RoleDataMgr.Instance.GetRoleIDListByRunePageNum(page.Num);
        TxtLookTitle.Text = Texts.Get("Rune_Look_Title", page.Name);
        TxtLookUsed.Text = roles.Count == 0 ? Texts.Get("Rune_Look_Prompt1") : $"{Texts.Get("Rune_Look_UseLab")}: {roles.Count}";
        TxtLookPrompt.Text = page.Num == 1 ? Texts.Get("Rune_Look_Prompt0") : "";
        Roles.Fill(roles, (UIRoleIcon icon, uint role) =>
            icon.Initialize(role, locked: false, id => HallState.Go(HallRoleInfoState.Name, id)));
    }

    /// <summary>Opens the list of fighters, where the player can choose the page for each of them.</summary>
    [Control]
    private void OnClickSkipToRole() => HallState.Go(HallRoleInfoState.Name);
}
