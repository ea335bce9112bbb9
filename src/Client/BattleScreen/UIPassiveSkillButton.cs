namespace Skirmish.Client;

/// <summary>One of them: its rest, and what it does while somebody holds it.</summary>
public sealed class UIPassiveSkillButton : Component
{
    public Image ImgIcon;
    public Image ImgCd;
    public Label TxtCd;
    public SceneNode TipsNode;
    public Label TipsName;
    public Label TipsDesc;

    public Skill? Skill
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (value != null)
                Begin(value);
        }
    }

    [Control]
    public void OnPress()
    {
        if (Skill == null)
            return;
        TipsName.Text = Skill.CurrentName;
        TipsDesc.Text = Skill.CurrentDesc;
        TipsNode.SetActive(true);
    }

    [Control]
    public void OnRelease() => TipsNode.SetActive(false);

    protected override void OnLateUpdate()
    {
        if (Skill != null)
            ShowRest(Skill);
    }

    private void Begin(Skill skill)
    {
        TipsNode.SetActive(false);
        ImgIcon.Sprite = IconSpriteManager.Get(IconSpriteType.Skill, skill.Res.IconId);
        ShowRest(skill);
    }

    private void ShowRest(Skill skill)
    {
        var rests = skill.State == SkillState.Cooldown;
        ImgCd.Enabled = rests;
        ImgCd.FillAmount = 1 - FixedMath.FixToFloat(skill.StoreRatio);
        TxtCd.Text = rests && skill.CdLeftTimeMs > 0 ? Utility.ToCachedString((skill.CdLeftTimeMs + 999) / 1000) : "";
    }
}
