namespace Skirmish.Battle;

/// <summary>What a condition leads to: functions on a run of targets, then commands to the sequence itself.</summary>
public partial class FsAction
{
    public FsParamIndex Src;
    public FsParamIndex Tar = FsParamIndex.Param1;
    public FsIntParam TgtCnt = new() { Int = 1 };
    public FunctionRes[] Fn = [];
    public FsClipCtrlItem[] Ccs = [];

    public void DoAction(FunctionClip clip) => throw new NotSupportedException("FsAction.DoAction");
    public void Warmup(uint skinId) => throw new NotSupportedException("FsAction.Warmup");
}
