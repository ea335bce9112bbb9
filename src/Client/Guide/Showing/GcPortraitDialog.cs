namespace Skirmish.Client;

public sealed class GcPortraitDialog : GuideWait<GcPortraitDialogMeta>
{
    protected override bool IsOver => !UIPortraitDialog.HasInstance;

    protected override void OnStart()
    {
        UIPortraitDialog.Show(
            KeysAndMouse.GetText(Meta.Content), Meta.ClickClose, showContinue: Meta.ClickClose,
            (int)Meta.Pivot, Meta.Offset.X, Meta.Offset.Y);
        if (Meta.ClickClose)
            Guide.Pause();
        else
            Stop();
    }

    protected override void OnStop()
    {
        if (!Meta.ClickClose)
            return;
        UIPortraitDialog.DestroyInstance();
        Guide.Resume();
    }
}
