/*
 * Allows or forbids choosing a role; forbidding it also hides the screen for it.
 */
namespace Skirmish.Client;

public sealed class GcRoleChooseCtrl : GuideAction<GcRoleChooseCtrlMeta>
{
    protected override void Act()
    {
        if (GameWorld.HasInstance)
            GameWorld.Instance.DisableRoleChoose = !Meta.Enable;
        if (!Meta.Enable)
            UIRoleChoose.IsVisable = false;
    }
}
