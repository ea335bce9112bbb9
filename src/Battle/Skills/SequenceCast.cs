/*
 * Describes one sequence to run, whom it may target and its measures; the defaults aim at the
 * caster, admit all camps and unit types, and cast once.
 */
namespace Skirmish.Battle;

/// <summary>A sequence and how it is aimed.</summary>
public class SequenceCast
{
    [ResId(typeof(FunctionSeqRes))] public uint FcId;
    public CtrlFlag CtrlFlag = CtrlFlag.Release;
    public CastType CastType = CastType.Self;
    public CampTypeMask CampFilter = CampTypeMask.AllCamp;
    public UnitTypeFlag TargetFilter = UnitTypeFlag.AllUnit;
    public long Distance;
    public long Radius;
    [FixedRad] public long Angle;
    public int CastCnt = 1;
    public long Height;
}
