/*
 * Compares one of the player's attributes with a value, using the configured operator.
 */
namespace Skirmish.Client;

public sealed class CondPlayerAttrValue : Condition<CondPlayerAttrValueMeta>
{
    protected override bool Check(CondPlayerAttrValueMeta meta) =>
        GameCommon.Check(meta.Opt, SelfPlayerInfo.Instance.GetAttrValue(meta.Attr), meta.Val);
}
