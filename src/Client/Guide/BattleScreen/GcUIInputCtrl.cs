/*
 * Blocks input if Enable is false, and frees it otherwise.
 */
namespace Skirmish.Client;

public sealed class GcUIInputCtrl : GuideAction<GcUIInputCtrlMeta>
{
    protected override void Act() => Guide.SetForbidInput(!Meta.Enable);
}
