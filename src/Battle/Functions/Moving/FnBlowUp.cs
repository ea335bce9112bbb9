namespace Skirmish.Battle;

/// <summary>Whirls the target up around the executor.</summary>
[ResMeta(typeof(FnBlowUpMeta))]
public sealed class FnBlowUp : PushFunction<FnBlowUpMeta>
{
    protected override void Push(FnBlowUpMeta meta, GameContext context, Entity executor, Entity target) =>
        context.AddAction<GaBlowUp>(new GaBlowUpParam
        {
            BlowObj = executor,
            Entity = target,
            SpeedY = meta.SpeedY,
            MaxHeight = meta.MaxHeight,
            Radius = meta.Radius,
            AngleSpeed = meta.AngleSpeed,
            AudioRes = meta.AudioRes,
        });
}

public class FnBlowUpMeta
{
    public long SpeedY = 3_000_000;
    public long MaxHeight = 10_000_000;
    public long Radius = 500_000;

    /// <summary>In a second.</summary>
    [FixedRad] public long AngleSpeed = 12_566_368;
    public string AudioRes = "";
}
