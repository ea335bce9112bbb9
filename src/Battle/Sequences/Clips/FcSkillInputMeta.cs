/*
 * Settings for a skill's input control: how it is shown, how it is operated, the dimensions of its
 * aim, and the action that follows the input. The cast count has the type None but still carries 1
 * as its number.
 */
namespace Skirmish.Battle;

public class FcSkillInputMeta
{
    public string Name = "";
    public string Desc = "";
    public uint SkillIconId;
    public bool ShowCancelIcon;
    public FsParamIndex SkillIndex;
    public CtrlFlag CtrlFlag = CtrlFlag.Press;
    public CastType InputType;
    public bool ModifySkillParam;
    public FsLengthParam Distance = new();
    public FsLengthParam Radius = new();
    public FsRadParam Angle = new();
    public FsIntParam CastCnt = new() { Type = IntParamType.None, Int = 1 };
    public FsLengthParam Height = new();
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;
    public FsParamIndex Source;
    public FsParamIndex Target = FsParamIndex.Param1;
    public TargetFilterRes[] Filter = [];
    public FsAction InputAction = new();
}
