namespace Skirmish.Battle;

/// <summary>Changes an attribute with each kill and assist of the player.</summary>
[ResMeta(typeof(CrystalKillAttrGrowMeta))]
public sealed class CrystalKillAttrGrow : StackCrystal<CrystalKillAttrGrowMeta>
{
    private IVisual? _badge;

    public string BadgePath => Meta.LvlEffect;

    protected override (AttrType Type, long PerStack) Change => (Meta.AttrType, Meta.ChangeVal);
    protected override int MaxStacks => Meta.MaxLvl;

    protected override void Warmup(CrystalKillAttrGrowMeta meta, uint skinId) =>
        Warmupper.WarmupArtRes(meta.LvlEffect, skinId, 1);

    protected override void OnInitialize() => StoreStacks(0);

    // Detaching the crystal reverts the attribute, but keeps the stacks.
    protected override void OnAttach()
    {
        if (Entity!.OwnerPlayer is { } player)
        {
            player.KillCallback += OnKill;
            player.AssistCallback += OnAssist;
            player.DeathCallback += OnDeath;
            player.ReviveCallback += OnRevive;
        }

        var stacks = Stacks;
        StoreStacks(0);
        SetLevel(stacks);
    }

    protected override void OnDetach()
    {
        var stacks = Stacks;
        SetLevel(0);
        StoreStacks(stacks);
        if (Entity!.OwnerPlayer is not { } player)
            return;

        player.KillCallback -= OnKill;
        player.AssistCallback -= OnAssist;
        player.DeathCallback -= OnDeath;
        player.ReviveCallback -= OnRevive;
    }

    protected override void OnLevelChange()
    {
        if (Stacks != 0)
        {
            if (BadgePath.Length > 0)
                _badge ??= BattleHost.View.Attach(this);

            _badge?.Changed();
            NotifyTrigger();
            return;
        }

        _badge?.Release();
        _badge = null;
    }

    private void OnKill(BattlePlayer player, BattlePlayer dead) => AddStacks(Meta.KillInc);
    private void OnAssist(BattlePlayer player, BattlePlayer dead) => AddStacks(Meta.AssInc);
    private void OnDeath(BattlePlayer player, BattlePlayer? killer) => ResetAt(AttrResetMode.Death);
    private void OnRevive(BattlePlayer player) => ResetAt(AttrResetMode.Revive);

    private void AddStacks(int inc)
    {
        if (inc > 0)
            SetLevel(Stacks + inc);
    }

    private void ResetAt(AttrResetMode mode)
    {
        if (Meta.ResetMode == mode)
            SetLevel(0);
    }
}

public class CrystalKillAttrGrowMeta
{
    public AttrType AttrType;
    public long ChangeVal;

    /// <summary>0 for no limit.</summary>
    public int MaxLvl;
    public int KillInc = 2;
    public int AssInc = 1;
    public AttrResetMode ResetMode = AttrResetMode.Death;
    public string LvlEffect = "";
}

/// <summary>When the stacks are reset.</summary>
public enum AttrResetMode
{
    None,
    Death,
    Revive,
}
