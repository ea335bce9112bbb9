namespace Skirmish.Client;

/// <summary>
/// The button of one skill slot, and a small stick that aims the skill. What is pressed here becomes a command of the skill's
/// indicator; the skill itself answers when the battle has run it.
/// </summary>
public sealed partial class SkillButton : Component
{
    /// <summary>How far the knob goes from the middle of the base.</summary>
    public float Radius = 10;

    /// <summary>The knob. It lies in the base.</summary>
    public Rectangle ForeGround;
    public Graphic BackGround;
    public Graphic PressArea;

    /// <summary>Shown while the skill cannot be used.</summary>
    public SceneNode ForbidNode;

    /// <summary>A card like those on the ground, where one of them would give a skill.</summary>
    public SceneNode EmptyNode;
    public Image CdImage;
    public Label CdTimeText;
    public Image Icon;
    public Image CancelIcon;
    public Label Name;
    public SceneNode StoreCntNode;
    public Label StorceCountLabel;
    public SceneNode StoreValidNode;

    /// <summary>Where a finger takes the skill back.</summary>
    [Optional] public PointerMonitor CancelButton;

    /// <summary>Played when the skill becomes ready.</summary>
    public ClipPlayer ActivePs;
    public string ReadyAudio = "";

    /// <summary>Played when it is pressed too early.</summary>
    public ClipPlayer NotYet;

    /// <summary>A ring that fills until the next use.</summary>
    public SceneNode EnergyNode;
    public Image EnergyRatioImage;
    public SceneNode TipsNode;
    public Label TipsSkillName;
    public Label TipsSkillDesc;
    public SceneNode PickButton;
    public Label PickText;

    /// <summary>One for each level, shown where skills are collected.</summary>
    public SceneNode[] LvlObjs;

    /// <summary>The key that presses the button too, shown while keys steer.</summary>
    public SceneNode KeyNode;
    public Label KeyText;

    public Action<SkillInputType>? SendInputCallback;

    private SkillSlot? _slot;

    /// <summary>The skill that the slot shows now.</summary>
    public Skill? BindSkill { get; private set; }

    public Key BindKeyCode { get; set; }

    private static bool CollectsSkills =>
        GameStuff.GameContext is { } context && (context.ModeOption & GameModeOption.CollectSkill) != 0;

    private static SkillIndicatorCtrl Indicators => GameWorld.Instance.SkillIndicator;

    /// <summary>No slot hides the button.</summary>
    public void SetSlot(SkillSlot? slot)
    {
        _slot?.SkillChangeCallback -= SetSkill;
        _slot = slot;
        slot?.SkillChangeCallback += SetSkill;
        KeyText.Text = Keyboard.LabelOf(BindKeyCode);
        SetSkill(slot?.Skill);
        if (slot == null)
            SceneNode.SetActive(false);
    }

    /// <summary>A skill on the ground can be picked up into this slot.</summary>
    public void OfferPick(bool offered)
    {
        if (PickButton.ActiveSelf == offered)
            return;
        PickButton.SetActive(offered);
        PickText.Text = KeysAndMouse.Steering ? $"Shift {KeyText.Text}" : Texts.Get("Btn_Pick");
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
        _keyIsSpent = true;
        BindSkill = skill;
        SceneNode.SetActive(skill != null || CollectsSkills);
        EmptyNode.SetActive(skill == null);
        if (skill == null)
            ShowNothing();
        else
            ShowSkill(skill);
        Refresh();
    }
}
