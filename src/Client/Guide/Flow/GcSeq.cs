/*
 * Runs its clips as a plain sequence, without a condition.
 */
namespace Skirmish.Client;

public sealed class GcSeq : GuideSequence<GcSeqMeta>
{
    protected override GuideClipRes[] Clips => Meta.Clips;
}
