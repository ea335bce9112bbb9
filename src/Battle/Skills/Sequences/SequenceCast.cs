/*
 * Adds a sequence id, control flag and target filters to the measures of SkillMeasures; the
 * defaults aim at the caster.
 */
namespace Skirmish.Battle;

/// <summary>A sequence with its aim settings.</summary>
public class SequenceCast : SkillMeasures
{
    [ResId(typeof(FunctionSeqRes))] public uint FcId;
    public CtrlFlag CtrlFlag = CtrlFlag.Release;
    public CastType CastType = CastType.Self;
    public CampTypeMask CampFilter = CampTypeMask.AllCamp;
    public UnitTypeFlag TargetFilter = UnitTypeFlag.AllUnit;
}
