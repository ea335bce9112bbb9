/*
 * Keeps the battle paused while the attack dialog is open; stopping the clip closes the dialog and
 * takes back its pause.
 */
namespace Skirmish.Client;

public sealed class GcAttackGuideDialog : GuideWait<GcAttackGuideDialogMeta>
{
    protected override bool IsOver => !UIGuideAttackDialog.HasInstance;

    protected override void OnStart()
    {
        Guide.Pause();
        UIGuideAttackDialog.ShowPopup();
    }

    protected override void OnStop()
    {
        UIGuideAttackDialog.DestroyInstance();
        Guide.Resume();
    }
}
