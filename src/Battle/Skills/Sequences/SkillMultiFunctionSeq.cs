namespace Skirmish.Battle;

/// <summary>Runs the first of several sequences whose filters match. The choice is final when the cast begins.</summary>
[ResMeta(typeof(SkillMultiFunctionSeqMeta))]
public sealed class SkillMultiFunctionSeq : SequenceSkill
{
    private int _curSeqMetaIdx;

    public override string CurrentName => TextOfItem("Name", Receiver?.Name) ?? base.CurrentName;
    public override string CurrentDesc => TextOfItem("Desc", Receiver?.Desc) ?? base.CurrentDesc;
    public override uint CurrentIconId =>
        Receiver is not { Meta.SkillIconId: > 0 } && Item.IconId != 0 ? Item.IconId : base.CurrentIconId;

    public override int TotalCdTimeMs => (int)FixedMath.FixMul(Item.CdMs, CdTimeRatio);

    protected override SequenceCast Cast => Item;
    protected override int CdMs => Item.CdMs;

    /// <summary>Modifiers of the skill are ignored.</summary>
    protected override long DefaultRadius => Item.Radius;

    private SkillFunctionSeqItem Item => Meta.Seqs[_curSeqMetaIdx];
    private SkillMultiFunctionSeqMeta Meta => (SkillMultiFunctionSeqMeta)Res.Meta!;

    public override string ToString() =>
        $"[SkillMultiFunctionSeq: CastType={CastType}, CurrentInputType={CurrentInputType}, CurrentIconId={CurrentIconId}, "
        + $"TargetType={TargetType}, CastDistance={CastDistance}, CastRadius={CastRadius}]";

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        foreach (var item in Meta.Seqs)
            Warmupper.WarmupFunctionSeq(item.FcId, skinId);
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        _curSeqMetaIdx = 0;
        RefreshSelection();
    }

    protected override void EnterCooldown()
    {
        RefreshSelection();
        base.EnterCooldown();
    }

    protected override void UpdateCooldown()
    {
        RefreshSelection();
        base.UpdateCooldown();
    }

    protected override void UpdateReady()
    {
        RefreshSelection();
        base.UpdateReady();
    }

    protected override void PrepareCast() => RefreshSelection();

    private void RefreshSelection()
    {
        var index = FindSelection();
        if (index == _curSeqMetaIdx)
            return;

        _curSeqMetaIdx = index;
        RefreshCdRatio();
        IncDisplayVersion();
    }

    /// <summary>Returns the first item if none matches.</summary>
    private int FindSelection()
    {
        for (var i = 0; i < Meta.Seqs.Length; i++)
        {
            if (Matches(Meta.Seqs[i]))
                return i;
        }

        return 0;
    }

    private bool Matches(SkillFunctionSeqItem item)
    {
        var entity = item.FilterEntId == 0 ? Entity : EntityGroup.GetFirstValidEntity(item.FilterEntId);
        return TargetFilter.Check(item.Filter, Entity.GameContext, Entity, entity);
    }

    /// <summary>Returns null if the text comes from a waiting clip or from the skill itself.</summary>
    private string? TextOfItem(string suffix, string? receiverText)
    {
        if (!string.IsNullOrEmpty(receiverText))
            return null;

        var text = Texts.Get($"Skill_{Res.ResId}_{_curSeqMetaIdx}_{suffix}");
        return text.Length > 0 ? text : null;
    }
}
