namespace Skirmish.Client;

/// <summary>Shows the time until an event.</summary>
public sealed class TimerPerformer : ComPerformer<ComTimer>
{
    public FilledQuad Ratio;

    public override void UpdatePresentation()
    {
        base.UpdatePresentation();
        ShowProgress(Com?.Progress1 ?? 0, Ratio);
    }
}
