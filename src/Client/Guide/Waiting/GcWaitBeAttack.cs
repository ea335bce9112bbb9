namespace Skirmish.Client;

public sealed class GcWaitBeAttack : GuideWait<GcWaitBeAttackMeta>
{
    private int _startFrame;

    protected override bool IsOver
    {
        get
        {
            var units = GuideTarget.Entities(Meta.MapEntId).Select(static entity => entity.Unit).OfType<ComGameUnit>().ToList();
            return units.Count == 0 || units.Exists(unit => unit.LastBeAttackFrame > _startFrame);
        }
    }

    protected override void OnStart() => _startFrame = GameStuff.FrameSynchr?.CurrentFrame ?? 0;
}
