/*
 * Shifts the clock of the sequence by a relative amount. The absolute targets are therefore turned
 * into differences from the current logic time first.
 */
namespace Skirmish.Battle;

/// <summary>Changes the current time of the sequence.</summary>
[ResMeta(typeof(FcModifyTimeMeta))]
public sealed class FcModifyTime : FunctionClipTick<FcModifyTime, FcModifyTimeMeta>
{
    public override void OnTick()
    {
        var now = Sequnece.CurrentLogicTimeMs;
        // For a clip from 500 to 800 ms and a clock at 600, ToClipStart gives -100, ToClipEnd 200
        // and ToSequenceStart -600.
        Sequnece.ModifyTime(Meta.Type switch
        {
            ModifyTimeType.Custom => Meta.Time.GetInt(Param),
            ModifyTimeType.ToClipStart => Res.StartTimeMs - now,
            ModifyTimeType.ToClipEnd => Res.StartTimeMs + Res.DurationMs - now,
            ModifyTimeType.ToSequenceStart => -now,
            _ => 0,
        });
    }
}

public class FcModifyTimeMeta : FunctionClipTickMeta
{
    public ModifyTimeType Type;

    /// <summary>Milliseconds to add. May be negative.</summary>
    public FsIntParam Time = new() { Int = 1000 };
}

public enum ModifyTimeType
{
    Custom,
    ToClipStart,
    ToClipEnd,
    ToSequenceStart,
}
