/*
 * Adds a level whenever the entity's unit raises DeathCallback, to which it listens from
 * initialization to uninitialization. The Level setter of the base class stops the gain at MaxLvl.
 */
namespace Skirmish.Battle;

/// <summary>Gains a level with each death.</summary>
[ResMeta(typeof(ResDeathUpgrade))]
[RequireCom(typeof(ComGameUnit))]
public class ComDeathUpgrade : ComUpgrade
{
    private readonly Action<ComGameUnit, Entity?> _onDeath;

    public ComDeathUpgrade() => _onDeath = (_, _) => Level++;

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        base.OnInitialize(createInfo);
        Entity.Unit!.DeathCallback += _onDeath;
    }

    protected override void OnUninitialize()
    {
        Entity.Unit!.DeathCallback -= _onDeath;
        base.OnUninitialize();
    }
}

public class ResDeathUpgrade : ResUpgrade
{
    /// <summary>
    /// With the default of 1, deaths change nothing.
    /// </summary>
    public int MaxLvl = 1;

    public override int MaxLevel => MaxLvl;
}
