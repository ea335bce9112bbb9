/*
 * Plain settings with two entity slots and three switches that start off.
 */
namespace Skirmish.Battle;

public class FcCopySkillInputMeta
{
    public FsParamIndex Ent;
    public FsParamIndex Executer;
    public bool AdjustDir;
    public bool AdjustPos;
    public bool ShowIdc;
}
