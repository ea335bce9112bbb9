namespace Skirmish.Client;

/// <content>Displays the state of the skill.</content>
public sealed partial class SkillButton
{
    private const float TipsDelay = 0.8f;

    private SkillState _skillState;
    private int _displayVersion;

    protected override void OnLateUpdate()
    {
        KeyNode.SetActive(KeysAndMouse.IsInUse && BindKeyCode != Key.None);
        if (BindSkill is not { } skill)
            return;

        ForbidNode.SetActive(!skill.CanUse);
        TipsNode.SetActive(Pressed && PressedTime > TipsDelay && _dragDist <= 2 * Pointers.DragThreshold);
        if (skill.DisplayVersion != _displayVersion || (skill.DisplayFlag & DisplayFlag.ShowAttackTargetIcon) != 0)
            ShowIconAndText(skill);
        if (skill.State != _skillState)
            OnStateChanged(skill);
        ShowState(skill);
        ShowCharges(skill);
    }

    private void ShowSkill(Skill skill)
    {
        for (var i = 0; i < LvlObjs.Length; i++)
            LvlObjs[i].SetActive(CollectsSkills && skill.Res.Lvl == i + 1);
        _skillState = skill.State;
        StoreCntNode.SetActive(skill.MaxStoreCount > 1);
        Icon.Enabled = true;
        ShowIconAndText(skill);
        ShowState(skill);
    }

    private void ClearDisplay()
    {
        Name.Text = CdTimeText.Text = "";
        foreach (var node in (ReadOnlySpan<SceneNode>)[StoreCntNode, ForbidNode, TipsNode, EnergyNode, .. LvlObjs])
            node.SetActive(false);
        CdImage.Enabled = Icon.Enabled = CancelIcon.Enabled = false;
        _skillState = SkillState.Invalid;
    }

    private void ShowIconAndText(Skill skill)
    {
        _displayVersion = skill.DisplayVersion;
        Name.Text = TipsSkillName.Text = skill.CurrentName;
        TipsSkillDesc.Text = skill.CurrentDesc;
        CancelIcon.Enabled = skill.ShowCancelIcon;
        Icon.Sprite = skill.CurrentRoleIconId != 0
            ? IconSpriteManager.Get(IconSpriteType.RolePortrait, skill.CurrentRoleIconId)
            : IconSpriteManager.Get(IconSpriteType.Skill, skill.CurrentIconId);
    }

    private void OnStateChanged(Skill skill)
    {
        _skillState = skill.State;
        if (_skillState != SkillState.Ready)
            return;
        ActivePs.Replay();
        AudioManager.Instance.PlaySound(ReadyAudio, 1);
    }

    private void ShowState(Skill skill)
    {
        var isCoolingDown = _skillState == SkillState.Cooldown;
        CdImage.Enabled = _skillState switch
        {
            SkillState.Ready => false,
            SkillState.Charge or SkillState.Using => skill.CurrentInputType == CastType.None,
            _ => true,
        };
        CdImage.FillAmount = isCoolingDown ? Math.Clamp((float)skill.CdLeftTimeMs / Math.Max(1, skill.TotalCdTimeMs), 0, 1) : 1;
        CdTimeText.Text = isCoolingDown && skill.CdLeftTimeMs > 0 && skill.Res.St != SkillType.Ultimate
            ? Utility.ToCachedString((skill.CdLeftTimeMs + 999) / 1000)
            : "";
    }

    private void ShowCharges(Skill skill)
    {
        StorceCountLabel.Text = Utility.ToCachedString(skill.CurStoreCount);
        StoreValidNode.SetActive(skill.CurStoreCount > 0);

        var isCharging = skill.CurStoreCount < skill.MaxStoreCount && (skill.MaxStoreCount > 1 || skill.Res.St == SkillType.Ultimate);
        EnergyNode.SetActive(skill.NeedEnergy || isCharging);
        EnergyRatioImage.FillAmount = FixedMath.FixToFloat(skill.NeedEnergy ? skill.EnergyRatio : skill.StoreRatio);
    }
}
