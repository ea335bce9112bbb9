namespace Skirmish.Client;

/// <summary>
/// The buttons of all skills of the controlled entity. Their layout depends on the attack mode and on the number of skills.
/// </summary>
public sealed class UIPlayerSkillCtrlItem : UIPlayerCtrlItem
{
    private const int TipMs = 1000;
    private const int UltimateSlot = 2;

    private static readonly Key[] Keys = [Key.Q, Key.E, Key.R];

    /// <summary>Layouts are named "0_3" (attack mode and number of skills), or "keys" for keyboard input.</summary>
    public Layouts SkillLayout;

    /// <summary>Shown while a skill can be cancelled.</summary>
    public PointerMonitor CancelBtn;
    public SkillButton[] SkillButtons;
    public SkillButton[] ExtSkillButtons;

    /// <summary>The area that contains the buttons.</summary>
    public SceneNode ButtonArea;

    private (bool Keys, WeaponAtkType, int Count) _layout;

    private bool CollectsSkills => (_context!.ModeOption & GameModeOption.CollectSkill) != 0;

    /// <summary>The last slot is reserved for ultimate skills, the others for all other skills.</summary>
    public bool HasFreeSlot(bool ultimate)
    {
        for (var i = 0; i < SkillButtons.Length; i++)
        {
            if (i >= UltimateSlot == ultimate && SkillButtons[i].BindSkill == null)
                return true;
        }
        return false;
    }

    /// <summary>Shows the pick buttons of all slots that can take the skill. Null hides them.</summary>
    public void SetPickItem(ComSkillItem? skillItem)
    {
        for (var i = 0; i < SkillButtons.Length; i++)
            SkillButtons[i].ShowPickButton(skillItem != null && i == UltimateSlot == skillItem.IsUltimate);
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
        CancelBtn.SceneNode.SetActive(!KeysAndMouse.IsInUse && Array.Exists(SkillButtons, static button => button.CanCancel));
        for (var i = 0; i < Math.Min(ExtSkillButtons.Length, skills.ExtSlots.Count); i++)
            ExtSkillButtons[i].SceneNode.SetActive(skills.ExtSlots[i].Skill != null);
    }

    private void Bind(ComSkill? skills)
    {
        Bind(SkillButtons, skills?.Slots, static i => i < Keys.Length ? Keys[i] : Key.None);
        // The keys 1 to 3 choose talents.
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

        // Keep the layout if the entity has no skills: all buttons are hidden then.
        var layout = (KeysAndMouse.IsInUse, Player!.WeaponAtkType, count);
        if (layout == _layout || count == 0)
            return;
        _layout = layout;
        SkillLayout.Apply(KeysAndMouse.IsInUse ? "keys" : $"{(int)Player.WeaponAtkType}_{count}");

        // Layouts also show the buttons of empty slots.
        foreach (var button in SkillButtons)
            button.RefreshVisibility();
    }

    private void OnProcessSkillInput(Skill skill, SkillInput input, SkillInputResult result)
    {
        if (result is SkillInputResult.NoTarget or SkillInputResult.Forbid)
            BattleHost.View.Text(TextKind.OverEntity, $"SkillInputTips_{result}", CtrlEntity, TipMs);
    }
}
