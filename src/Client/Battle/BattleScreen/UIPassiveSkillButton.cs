namespace Skirmish.Client;

/// <summary>A passive skill and its cooldown.</summary>
public sealed class UIPassiveSkillButton : ExplainedIcon
{
    public Image ImgCd;
    public Label TxtCd;

    public Skill? Skill
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (value == null)
                return;
            ImgIcon.Sprite = IconSpriteManager.Get(IconSpriteType.Skill, value.Res.IconId);
            ShowCooldown(value);
        }
    }

    protected override (string Name, string Desc) Explanation => (Skill!.CurrentName, Skill.CurrentDesc);

    protected override void OnLateUpdate()
    {
        if (Skill != null)
            ShowCooldown(Skill);
    }

    private void ShowCooldown(Skill skill)
    {
        var isCoolingDown = skill.State == SkillState.Cooldown;
        ImgCd.Enabled = isCoolingDown;
        ImgCd.FillAmount = 1 - FixedMath.FixToFloat(skill.StoreRatio);
        TxtCd.Text = isCoolingDown && skill.CdLeftTimeMs > 0 ? Utility.ToCachedString((skill.CdLeftTimeMs + 999) / 1000) : "";
    }
}
