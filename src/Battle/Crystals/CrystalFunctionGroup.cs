namespace Skirmish.Battle;

/// <summary>Combines several crystals. They receive events, but no frame updates.</summary>
[ResMeta(typeof(CrystalFunctionGroupMeta))]
public sealed class CrystalFunctionGroup : Crystal<CrystalFunctionGroupMeta>
{
    private readonly List<Crystal> _members = [];

    protected override void Warmup(CrystalFunctionGroupMeta meta, uint skinId)
    {
        foreach (var item in meta.Items)
        {
            if (item.Type is { } type)
                Warmupper.GetCrystalTempl(type).Warmup(item, skinId);
        }
    }

    protected override void OnInitialize()
    {
        _members.Clear();
        foreach (var item in Meta.Items)
        {
            if (TypeFactory.CreateInstance(item.Type) is not Crystal member)
                continue;

            member.Initialize(Player, item, Level);
            member.TriggerCallback += NotifyTrigger;
            _members.Add(member);
        }
    }

    protected override void OnUninitialize()
    {
        for (var i = _members.Count - 1; i >= 0; i--)
            _members[i].Uninitialize();
        _members.Clear();
    }

    protected override void OnAttach()
    {
        foreach (var member in _members)
            member.Entity = Entity;
    }

    protected override void OnDetach()
    {
        foreach (var member in _members)
            member.Entity = null;
    }
}

public class CrystalFunctionGroupMeta
{
    public CrystalLevelRes[] Items = [];
}
