namespace Skirmish.Battle;

/// <summary>Gains levels with experience. The total experience is an attribute of the entity.</summary>
[ResMeta(typeof(ResExpUpgrade))]
public class ComExpUpgrade : ComUpgrade
{
    public delegate void ExpModifier(Entity? source, ref long exp);

    /// <summary>Can change the gained experience.</summary>
    public ExpModifier? Modifiers;

    private readonly Action<long, long, Entity?> _onExpChange;
    private BaseAttr _exp = null!;

    /// <summary>The experience gained within the current level.</summary>
    private long _leftExp;

    /// <summary>The experience needed for the next level. 0 at the last level.</summary>
    private long _lvlupNeedExp;

    public ComExpUpgrade() => _onExpChange = (_, total, _) => Refresh(total);

    public ResExpUpgrade ExpMeta => (ResExpUpgrade)Meta;
    public long Exp => _exp.Value;

    /// <summary>The progress of the current level, from 0 to 1.</summary>
    public long LevelExpRatio => _leftExp < _lvlupNeedExp ? FixedMath.FixDiv(_leftExp, _lvlupNeedExp) : FixedMath.One;

    public void AddExp(long exp, Entity? expSource)
    {
        Modifiers?.Invoke(expSource, ref exp);
        _exp.ChangeValue(AttrParam.Add1, exp, expSource, false);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        base.OnInitialize(createInfo);
        Modifiers = null;
        _exp = Entity.Attr.InitAttrAttr(AttrType.Exp, 0);
        _exp.ValueUpdateDelg += _onExpChange;
        Refresh(0);
    }

    protected override void OnUninitialize()
    {
        _exp.ValueUpdateDelg -= _onExpChange;
        _exp = null!;
        base.OnUninitialize();
    }

    private void Refresh(long total)
    {
        var steps = ExpMeta.ExpSteps;
        var completedSteps = 0;
        while (completedSteps < steps.Length && total >= steps[completedSteps])
            total -= steps[completedSteps++];

        _leftExp = total;
        _lvlupNeedExp = completedSteps < steps.Length ? steps[completedSteps] : 0;
        Level = completedSteps + 1;
    }
}

public class ResExpUpgrade : ResUpgrade
{
    /// <summary>The experience needed for each level-up, in addition to that for the previous ones.</summary>
    public long[] ExpSteps = [];

    public override int MaxLevel => ExpSteps.Length + 1;
}
