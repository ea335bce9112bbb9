namespace Skirmish.Battle;

/// <summary>One command to a running sequence.</summary>
public partial struct FsClipCtrlItem
{
    public FsClipCtrlType Type;
    public int GroupId;

    public readonly void Exec(FunctionClip clip) => throw new NotSupportedException("FsClipCtrlItem.Exec");
}
