namespace Skirmish.Client;

/// <summary>A talent to choose from, by a click or by its number key.</summary>
public sealed class UITalentOptionItem : Component
{
    public Image ImgIcon;
    public Label TxtName;
    public Label TxtDesc;
    public Image ImgTagBg;
    public Label TxtTag;
    public SceneNode KeyNode;
    public Label KeyText;

    private int _lvl;
    private int _optIdx;

    public void InitTalentOption(uint roleId, int lvl, int opt, TalentOptionRes res)
    {
        (_lvl, _optIdx) = (lvl, opt);
        KeyText.Text = Utility.ToCachedString(opt + 1);
        var name = TalentOptionRes.GetLocalizadName(roleId, lvl, opt);
        TxtName.Text = name == "" ? $"{lvl}.{opt}" : name;
        TxtDesc.Text = TalentOptionRes.GetLocalizadDesc(roleId, lvl, opt);
        ImgIcon.Sprite = IconSpriteManager.Get(IconSpriteType.Skill, ComTalent.GetIconId(res, roleId, lvl, opt));

        TxtTag.Text = Texts.Get($"TalentTag_{(int)res.Tag}");
        if (Color.TryParse("#" + Texts.Get($"TalentTagColor_{(int)res.Tag}"), out var color))
            ImgTagBg.Color = color;
    }

    /// <summary>Sends the choice as a battle command. The options stay visible until the battle has executed it.</summary>
    public static void Choose(int level, int option) =>
        FrameCommandHelper.SendHostCommand<CommandChooseTalent>(choice => (choice.Level, choice.Option) = (level, option));

    protected override void OnUpdate()
    {
        KeyNode.SetActive(KeysAndMouse.IsInUse);
        if (KeysAndMouse.IsPressed(Key.Digit1 + _optIdx))
            OnClick();
    }

    [Control]
    private void OnClick() => Choose(_lvl, _optIdx);
}
