namespace Skirmish.Battle;

/// <summary>Runs functions on the targets in consecutive slots, and then commands of the sequence.</summary>
public class FsAction
{
    public FsParamIndex Src;
    public FsParamIndex Tar = FsParamIndex.Param1;
    public FsIntParam TgtCnt = new() { Int = 1 };
    public FunctionRes[] Fn = [];
    public FsClipCtrlItem[] Ccs = [];

    public void DoAction(FunctionClip clip)
    {
        RunFunctions(clip.Sequnece);
        foreach (var command in Ccs)
            command.Exec(clip);
    }

    public void Warmup(uint skinId) => Warmupper.WarmupFunction(Fn, skinId);

    private void RunFunctions(FunctionSeq sequence)
    {
        if (Fn is [] || Src.GetEntity(sequence.Param) is not { } executor)
            return;

        foreach (var target in Tar.GetEntities(sequence.Param, TgtCnt))
            FunctionManager.ExecFunction(Fn, sequence.Context, executor, target);
    }
}
