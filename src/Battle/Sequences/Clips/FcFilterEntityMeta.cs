/*
 * Settings for filtering a list of entities, where source and store share Param1 by default, so
 * matches replace the list.
 */
namespace Skirmish.Battle;

public class FcFilterEntityMeta
{
    public FsParamIndex Src = FsParamIndex.Param1;
    public FsIntParam SrcCnt = new() { Type = IntParamType.SelectedInt };
    public FsParamIndex FilterSrc;
    public TargetFilterRes[] Filter = [];
    public FsParamIndex Store = FsParamIndex.Param1;
    public FsParamIndex CntStore;
}
