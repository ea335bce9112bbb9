namespace Skirmish.Battle;

/// <content>What a button shows.</content>
public partial class Skill
{
    public virtual DisplayFlag DisplayFlag => Res.DisPlayFlag;
    public virtual string CurrentName => Res.LocalizadName;
    public virtual string CurrentDesc => Res.LocalizadDesc;
    public virtual uint CurrentRoleIconId => throw new NotSupportedException("Skill.CurrentRoleIconId");
    public virtual uint CurrentIconId => Res.BaseId;
    public virtual bool ShowCancelIcon => false;
    public virtual bool NeedEnergy => false;
    public virtual long EnergyRatio => 0;
}
