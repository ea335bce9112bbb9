/*
 * Copies the settings into a GaBlowUp action and hands it to the context, which carries out the
 * movement. PushFunction has already rejected null, static and control-immune targets.
 */
namespace Skirmish.Battle;

/// <summary>Lifts the target into the air and spins it around the executor.</summary>
[ResMeta(typeof(FnBlowUpMeta))]
public sealed class FnBlowUp : PushFunction<FnBlowUpMeta>
{
    protected override void Push(FnBlowUpMeta meta, GameContext context, Entity executor, Entity target)
    {
        var param = GameActionParam.Alloc<GaBlowUpParam>();
        param.BlowObj = executor;
        param.Entity = target;
        param.SpeedY = meta.SpeedY;
        param.MaxHeight = meta.MaxHeight;
        param.Radius = meta.Radius;
        param.AngleSpeed = meta.AngleSpeed;
        param.AudioRes = meta.AudioRes;
        context.AddAction<GaBlowUp>(param);
    }
}

/// <summary>
/// Values are fixed-point with a million per unit: MaxHeight is 10 units, and AngleSpeed is about 4
/// pi, two turns per second.
/// </summary>
public class FnBlowUpMeta
{
    public long SpeedY = 3_000_000;
    public long MaxHeight = 10_000_000;
    public long Radius = 500_000;

    /// <summary>Radians per second.</summary>
    [FixedRad] public long AngleSpeed = 12_566_368;
    public string AudioRes = "";
}
