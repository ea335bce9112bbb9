/*
 * Shows skill buttons, through the same method that hides them.
 */
namespace Skirmish.Client;

public sealed class GcSkillBtnShow : GuideAction<GcSkillBtnShowMeta>
{
    protected override void Act() => GcSkillBtnHide.SetActive(Meta.Btns, true);
}
