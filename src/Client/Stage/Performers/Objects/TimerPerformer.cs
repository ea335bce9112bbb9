namespace Skirmish.Client;

/// <summary>Something that will happen, and how long until then.</summary>
public sealed class TimerPerformer : ComPerformer<ComTimer>
{
    public FilledQuad Ratio;

    public override void UpdatePresentation()
    {
        base.UpdatePresentation();
        ShowProgress(Com?.Progress1 ?? 0, Ratio);
    }
}
