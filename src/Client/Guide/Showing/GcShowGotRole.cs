namespace Skirmish.Client;

public sealed class GcShowGotRole : GuideWait<GcShowGotRoleMeta>
{
    protected override bool IsOver => !UIPopupAward.HasInstance;

    protected override void OnStart() =>
        UIPopupAward.Show([new(new() { Type = Msg.ITEMTYPE.Role, Para = { (int)Meta.RoleId } }, 0)]);
}
