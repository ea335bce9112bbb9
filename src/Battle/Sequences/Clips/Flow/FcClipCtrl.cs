/*
 * Runs the configured commands in array order when the clip ticks, and hands each one this clip as
 * its context.
 */
namespace Skirmish.Battle;

/// <summary>Runs commands on its own sequence.</summary>
[ResMeta(typeof(FcClipCtrlMeta))]
public sealed class FcClipCtrl : FunctionClipTick<FcClipCtrl, FcClipCtrlMeta>
{
    public override void OnTick()
    {
        foreach (var command in Meta.Ccs)
            command.Exec(this);
    }
}

public class FcClipCtrlMeta : FunctionClipTickMeta
{
    public FsClipCtrlItem[] Ccs = [];
}
