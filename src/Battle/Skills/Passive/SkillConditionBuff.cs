/*
 * Keeps one of two buffs per record item on the owner, picked by running the item's filter on the
 * owner itself. OnInitialize stores each result as a bit in _states and gives the matching buff.
 * UpdateUsing tests again and swaps the buff where the result differs from its bit. OnUninitialize
 * relies on the stored bits to know which buffs to remove.
 */
namespace Skirmish.Battle;

/// <summary>Gives the skill's owner one buff for each condition that is met, and another for each that is not.</summary>
[ResMeta(typeof(SkillConditionBuffMeta))]
public sealed class SkillConditionBuff : PassiveSkill
{
    // A bit mask of the conditions that were met at the last check.
    private uint _states;

    private SkillConditionBuffItem[] Items => ((SkillConditionBuffMeta)Res.Meta!).Items;

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        foreach (var item in Items)
        {
            Warmupper.WarmupBuff(item.TBuffId, skinId);
            Warmupper.WarmupBuff(item.FBuffId, skinId);
        }
    }

    protected override void OnInitialize()
    {
        _states = 0;
        for (var i = 0; i < Items.Length; i++)
        {
            if (IsMet(i))
                _states |= Bit(i);

            EnsureBuff(GetBuff(i));
        }
    }

    protected override void OnUninitialize()
    {
        for (var i = 0; i < Items.Length; i++)
            Entity.Buff.RemoveBuff(GetBuff(i), Entity);
    }

    protected override void UpdateUsing()
    {
        for (var i = 0; i < Items.Length; i++)
        {
            if (IsMet(i) != ((_states & Bit(i)) != 0))
            {
                // GetBuff reads _states, so the old buff must go before the bit flips; afterwards
                // the same call returns the new one.
                Entity.Buff.RemoveBuff(GetBuff(i), Entity);
                _states ^= Bit(i);
            }

            // Runs without a change too, so a buff that was lost in another way is given again.
            EnsureBuff(GetBuff(i));
        }
    }

    /// <summary>
    /// C# takes the shift count modulo 32, so the mask has room for 32 items.
    /// </summary>
    private static uint Bit(int i) => 1u << i;
    private bool IsMet(int i) => TargetFilter.Check(Items[i].Filter, Entity.GameContext, Entity, Entity);
    private uint GetBuff(int i) => (_states & Bit(i)) != 0 ? Items[i].TBuffId : Items[i].FBuffId;
    private void EnsureBuff(uint buffId) => Entity.Buff.EnsureBuff(buffId, SkinId, Entity, 1);
}

public class SkillConditionBuffMeta
{
    public SkillConditionBuffItem[] Items = [];
}

public class SkillConditionBuffItem
{
    public TargetFilterRes[] Filter = [];
    [ResId(typeof(BuffRes))] public uint TBuffId;
    [ResId(typeof(BuffRes))] public uint FBuffId;
}
