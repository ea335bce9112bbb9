namespace Skirmish.Battle;

/// <summary>Clips that run one after another.</summary>
public sealed class FunctionClipLine
{
    public int CurIdx;
    public readonly List<FunctionClip> ClipList = [];

    /// <summary>Null if all clips have run.</summary>
    public FunctionClip? Current => CurIdx < ClipList.Count ? ClipList[CurIdx] : null;
}
