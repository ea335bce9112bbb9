namespace Skirmish.Client;

/// <summary>
/// A button for each skill of what the player steers. Where they lie goes by how he attacks and by their number.
/// </summary>
public sealed class UIPlayerSkillCtrlItem : UIPlayerCtrlItem
{
    private const int TipMs = 1000;
    private const int UltimateSlot = 2;

    private static readonly Key[] Keys = [Key.Q, Key.E, Key.R];

    /// <summary>
    /// Called "0_3", the way of attacking and the number of skills, or "keys" where no finger has to reach them.
    /// </summary>
    public Layouts SkillLayout;

    /// <summary>Shown while a skill can be taken back.</summary>
    public PointerMonitor CancelBtn;
    public SkillButton[] SkillButtons;
    public SkillButton[] ExtSkillButtons;

    /// <summary>The corner that the buttons fill.</summary>
    public SceneNode Hand;

    private (bool Keys, WeaponAtkType, int Count) _layout;

    private bool CollectsSkills => (_context!.ModeOption & GameModeOption.CollectSkill) != 0;

    /// <summary>The last slot is for an ultimate, the others are for all else.</summary>
    public bool HasFreeSlot(bool ultimate)
    {
        for (var i = 0; i < SkillButtons.Length; i++)
        {
            if (i >= UltimateSlot == ultimate && SkillButtons[i].BindSkill == null)
                return true;
        }
        return false;
    }

    /// <summary>Lets the player choose the slot for a skill that lies on the ground.</summary>
    public void SetPickItem(ComSkillItem? skillItem)
    {
        for (var i = 0; i < SkillButtons.Length; i++)
            SkillButtons[i].OfferPick(skillItem != null && i == UltimateSlot == skillItem.IsUltimate);
    }

    protected override void OnInitializeContext() => Bind(null);

    protected override void OnInitializeCtrlEntity()
    {
        Bind(CtrlEntity!.Skill);
        CtrlEntity.Skill?.ProcessSkillInputCallback += OnProcessSkillInput;
        SetPickItem(null);
        Arrange();
    }

    protected override void OnUninitializeCtrlEntity()
    {
        CtrlEntity!.Skill?.ProcessSkillInputCallback -= OnProcessSkillInput;
        Bind(null);
    }

    protected override void OnLateUpdate()
    {
        if (CtrlEntity is not { Skill: { } skills } || CtrlEntity.Unit?.UnitState == UnitState.DieEnd)
            return;
        Arrange();
        CancelBtn.SceneNode.SetActive(!KeysAndMouse.Steering && Array.Exists(SkillButtons, static button => button.CanCancel));
        for (var i = 0; i < Math.Min(ExtSkillButtons.Length, skills.ExtSlots.Count); i++)
            ExtSkillButtons[i].SceneNode.SetActive(skills.ExtSlots[i].Skill != null);
    }

    private void Bind(ComSkill? skills)
    {
        Bind(SkillButtons, skills?.Slots, static i => i < Keys.Length ? Keys[i] : Key.None);
        // 1 to 3 choose talents.
        Bind(ExtSkillButtons, skills?.ExtSlots, static i => Key.Digit4 + i);
        CancelBtn.SceneNode.SetActive(false);
        _layout.Count = -1;
    }

    private static void Bind(SkillButton[] buttons, List<SkillSlot>? slots, Func<int, Key> keyOf)
    {
        for (var i = 0; i < buttons.Length; i++)
        {
            buttons[i].BindKeyCode = keyOf(i);
            buttons[i].SetSlot(i < slots?.Count ? slots[i] : null);
        }
    }

    private void Arrange()
    {
        var count = 0;
        foreach (var button in SkillButtons)
            count += button.BindSkill != null ? 1 : 0;
        if (CollectsSkills)
            count = CtrlEntity?.Skill?.Slots.Count ?? 0;

        // What has no skills has no buttons either.
        var layout = (KeysAndMouse.Steering, Player!.WeaponAtkType, count);
        if (layout == _layout || count == 0)
            return;
        _layout = layout;
        SkillLayout.Apply(KeysAndMouse.Steering ? "keys" : $"{(int)Player.WeaponAtkType}_{count}");
    }

    private void OnProcessSkillInput(Skill skill, SkillInput input, SkillInputResult result)
    {
        if (result is SkillInputResult.NoTarget or SkillInputResult.Forbid)
            BattleHost.View.Text(TextKind.OverEntity, $"SkillInputTips_{result}", CtrlEntity, TipMs);
    }
}
