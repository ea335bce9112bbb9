/*
 * Holds switches that are off by default; SkillCopyParentSkillInput reads AdjustDir and ShowIdc.
 */
namespace Skirmish.Battle;

public class SkillCopyParentSkillInputMeta
{
    public bool AdjustDir;
    public bool AdjustPos;
    public bool ShowIdc;
}
