/*
 * Turns kills into levels: each KillCallback of the entity's unit adds one, up to MaxLvl, and
 * ReviveCallback sets the level back to 1. Levels therefore last through the death itself, until
 * the unit is revived.
 */
namespace Skirmish.Battle;

/// <summary>Gains a level with each kill, and loses all levels at the next revival.</summary>
[ResMeta(typeof(ResKillUpgrade))]
[RequireCom(typeof(ComGameUnit))]
public class ComKillUpgrade : ComUpgrade
{
    private readonly Action<ComGameUnit, ComGameUnit> _onKill;
    private readonly Action<ComGameUnit> _onRevive;

    public ComKillUpgrade()
    {
        _onKill = (_, _) => Level++;
        // From level 4, this changes each attribute ratio by -3 times its IncRatio.
        _onRevive = _ => Level = 1;
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        base.OnInitialize(createInfo);
        Entity.Unit!.KillCallback += _onKill;
        Entity.Unit.ReviveCallback += _onRevive;
    }

    protected override void OnUninitialize()
    {
        Entity.Unit!.KillCallback -= _onKill;
        Entity.Unit.ReviveCallback -= _onRevive;
        base.OnUninitialize();
    }
}

public class ResKillUpgrade : ResUpgrade
{
    public int MaxLvl = 1;

    public override int MaxLevel => MaxLvl;
}
