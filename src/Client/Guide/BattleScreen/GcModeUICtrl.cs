/*
 * Shows or hides the mode's panel together with the screen indicators; without a panel, only the
 * indicators change.
 */
namespace Skirmish.Client;

public sealed class GcModeUICtrl : GuideAction<GcModeUICtrlMeta>
{
    protected override void Act()
    {
        if (!UIBattle.HasInstance)
            return;
        if (UIBattle.Instance.ModeUIObj is { } panel)
            panel.SetActive(Meta.Visable);
        UIBattle.Instance.ScrreenIndicatorCtrl.SceneNode.SetActive(Meta.Visable);
    }
}
