namespace Skirmish.Client;

/// <summary>Shows the nearest item that the player's fighter touches: a skill, or an item to use or carry.</summary>
public sealed class UIPlayerPickCtrlItem : UIPlayerCtrlItem
{
    public SceneNode SkillSelectNode;
    public Image SkillSelectIcon;
    public Label SkillSelectName;
    public Label SkillSelectDesc;
    public SceneNode ExecItemNode;
    public Label ExecItemTxt;

    private uint _curSelectSkill;
    private ComBase? _shownItem;

    private static UIPlayerSkillCtrlItem SkillBar => UIBattle.Instance.Skill;

    /// <summary>Uses or picks up the displayed item.</summary>
    [Control]
    public void OnClickExecItem()
    {
        if (_shownItem is ComExecItem or ComCarryItem)
            FrameCommandHelper.SendHostCommand<CommandProp>();
    }

    protected override void OnInitializeContext() => ShowItemSelection(null);

    protected override void OnUninitializeCtrlEntity() => ShowItemSelection(null);

    protected override void OnLateUpdate()
    {
        if (CtrlEntity != null && CtrlEntity == Player!.RoleEntity)
            ShowItemSelection(CtrlEntity.Unit is { IsAlive: true } ? FindNearest(CtrlEntity) : null);
    }

    private ComBase? FindNearest(Entity role)
    {
        ComBase? nearest = null;
        var minDistance = long.MaxValue;
        Compare(FindSkillItem(role));
        Compare(ComCarryItem.FindNearestItem(role));
        Compare(ComExecItem.FindNearestItem(role));
        return nearest;

        void Compare(ComBase? item)
        {
            if (item == null || role.Transform2D.Pos.SqrDistance(item.Entity.Transform2D.Pos) is var distance && distance >= minDistance)
                return;
            (nearest, minDistance) = (item, distance);
        }
    }

    /// <summary>Returns null if there is a free slot, because the skill is then picked up automatically.</summary>
    private static ComSkillItem? FindSkillItem(Entity role)
    {
        if ((role.GameContext.ModeOption & GameModeOption.CollectSkill) == 0)
            return null;
        return ComSkillItem.FindNearestSkillItem(role) is { } item && !SkillBar.HasFreeSlot(item.IsUltimate) ? item : null;
    }

    private void ShowItemSelection(ComBase? item)
    {
        _shownItem = item;
        var skill = item as ComSkillItem;
        SkillSelectNode.SetActive(skill != null);
        ExecItemNode.SetActive(item is ComExecItem or ComCarryItem);
        if (UIBattle.HasInstance)
            SkillBar.SetPickItem(skill);
        if (skill != null)
            ShowSkill(skill);
        else if (item != null)
            ExecItemTxt.Text = Texts.Get(item is ComExecItem use ? use.Meta.BtnKey : "BtnName_Carry");
    }

    private void ShowSkill(ComSkillItem item)
    {
        if (item.SkillId == _curSelectSkill || item.SkillRes is not { } res)
            return;
        _curSelectSkill = item.SkillId;
        SkillSelectIcon.Sprite = IconSpriteManager.Get(IconSpriteType.Skill, res.BaseId);
        SkillSelectName.Text = res.LocalizadName;
        SkillSelectDesc.Text = res.LocalizadDesc;
    }
}
