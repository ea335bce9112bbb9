namespace Skirmish.Client;

/// <summary>
/// The button of one skill slot, with a small stick to aim the skill. Input is sent as a command through the skill's indicator. The
/// displayed state of the skill, such as its cooldown, changes only after the battle has executed that command.
/// </summary>
public sealed partial class SkillButton : Component
{
    /// <summary>The maximum distance of the knob from the center of the base.</summary>
    public float Radius = 10;

    /// <summary>The knob, a child of the base.</summary>
    public Rectangle ForeGround;
    public Graphic BackGround;
    public Graphic PressArea;

    public SceneNode ForbidNode;

    /// <summary>Shown while the slot is empty, in modes where skills are collected from the ground.</summary>
    public SceneNode EmptyNode;
    public Image CdImage;
    public Label CdTimeText;
    public Image Icon;
    public Image CancelIcon;
    public Label Name;
    public SceneNode StoreCntNode;
    public Label StorceCountLabel;
    public SceneNode StoreValidNode;

    /// <summary>Releasing the finger here cancels the skill.</summary>
    [Optional] public PointerMonitor CancelButton;

    /// <summary>Played when the skill becomes ready.</summary>
    public ClipPlayer ActivePs;
    public string ReadyAudio = "";

    /// <summary>Played when the button is pressed but the skill cannot be used.</summary>
    public ClipPlayer NotReadyAnim;

    /// <summary>A ring that fills until the skill can be used again.</summary>
    public SceneNode EnergyNode;
    public Image EnergyRatioImage;
    public SceneNode TipsNode;
    public Label TipsSkillName;
    public Label TipsSkillDesc;
    public SceneNode PickButton;
    public Label PickText;

    /// <summary>One node for each skill level, shown in modes where skills are collected.</summary>
    public SceneNode[] LvlObjs;

    /// <summary>Names the key of this button. Hidden while the player uses touch input.</summary>
    public SceneNode KeyNode;
    public Label KeyText;

    public Action<SkillInputType>? SendInputCallback;

    private SkillSlot? _slot;

    /// <summary>The skill that is currently in the slot.</summary>
    public Skill? BindSkill { get; private set; }

    public Key BindKeyCode { get; set; }

    private static bool CollectsSkills =>
        GameStuff.GameContext is { } context && (context.ModeOption & GameModeOption.CollectSkill) != 0;

    private static SkillIndicatorCtrl Indicators => GameWorld.Instance.SkillIndicator;

    /// <summary>Null hides the button.</summary>
    public void SetSlot(SkillSlot? slot)
    {
        _slot?.SkillChangeCallback -= SetSkill;
        _slot = slot;
        slot?.SkillChangeCallback += SetSkill;
        KeyText.Text = Keyboard.LabelOf(BindKeyCode);
        SetSkill(slot?.Skill);
    }

    /// <summary>Hides the button if its slot is empty, unless the player can collect a skill for it.</summary>
    public void RefreshVisibility() => SceneNode.SetActive(BindSkill != null || (_slot != null && CollectsSkills));

    /// <summary>Shows or hides the button that puts a skill from the ground into this slot.</summary>
    public void ShowPickButton(bool visible)
    {
        if (PickButton.ActiveSelf == visible)
            return;
        PickButton.SetActive(visible);
        PickText.Text = KeysAndMouse.IsInUse ? $"Shift {KeyText.Text}" : Texts.Get("Btn_Pick");
    }

    [Control]
    public void OnPickSkill()
    {
        if (_slot == null)
            return;
        FrameCommandHelper.SendHostCommand<CommandPickSkill>(command => command.SlotIdx = _slot.SlotIdx);
    }

    private void SetSkill(Skill? skill)
    {
        StopAiming();
        _pointer = null;
        Pressed = false;
        _ignoreKey = true;
        BindSkill = skill;
        RefreshVisibility();
        EmptyNode.SetActive(skill == null);
        if (skill == null)
            ClearDisplay();
        else
            ShowSkill(skill);
        Refresh();
    }
}
