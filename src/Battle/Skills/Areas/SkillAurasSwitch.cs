namespace Skirmish.Battle;

/// <summary>An aura that is always active. Each cast switches to the next one in its list.</summary>
[ResMeta(typeof(SkillAurasSwitchMeta))]
public sealed class SkillAurasSwitch : Skill
{
    private static readonly SkillAurasItem EmptyItem = new();

    private AurasTimer _timer;
    private int _curAurasIdx;

    public override CastType CastType => Meta.AurasList.Length > 1 ? CastType.Self : CastType.None;
    public override CampTypeMask CampType => Current.TargetCamp;
    public override UnitTypeFlag TargetType => Current.TargetType;
    public override uint CurrentIconId => Current.IconId != 0 ? Current.IconId : Res.ResId;

    private SkillAurasSwitchMeta Meta => (SkillAurasSwitchMeta)Res.Meta!;
    private SkillAurasItem Current => Meta.AurasList.Length > 0 ? Meta.AurasList[_curAurasIdx] : EmptyItem;

    public override void Update()
    {
        base.Update();
        if (State != SkillState.Invalid && Meta.AurasList.Length > 0 && _timer.Advance(FrameSynchr.MsPerFrame, Meta.RefreshTimeMs))
            AurasTimer.ApplyBuff(this, Meta.Radius, Current.BuffResId);
    }

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        foreach (var item in Meta.AurasList)
            Warmupper.WarmupBuff(item.BuffResId, skinId);
    }

    protected override void OnInitialize()
    {
        _curAurasIdx = 0;
        _timer.Reset();
    }

    protected override void EnterUsing()
    {
        if (Meta.AurasList.Length <= 1)
            return;

        _curAurasIdx = (_curAurasIdx + 1) % Meta.AurasList.Length;
        IncDisplayVersion();
        ChangeState(SkillState.Cooldown);
    }
}

public class SkillAurasSwitchMeta
{
    public long Radius;
    public int RefreshTimeMs = 100;
    public SkillAurasItem[] AurasList = [];
}

public class SkillAurasItem
{
    public CampTypeMask TargetCamp = CampTypeMask.FriendCamp;
    public UnitTypeFlag TargetType = UnitTypeFlag.AllUnit;
    [ResId(typeof(BuffRes))] public uint BuffResId;
    [AssetPath("Icons/Skill", "svg")] public uint IconId;
}
