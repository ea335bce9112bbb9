namespace Skirmish.Battle;

/// <summary>Runs functions on other players when its player kills them or assists in the kill.</summary>
[ResMeta(typeof(CrystalKillAssistFunctionMeta))]
public sealed class CrystalKillAssistFunction : FunctionCrystal<CrystalKillAssistFunctionMeta>
{
    protected override void OnAttach()
    {
        if (Meta.Kill)
            Entity!.OwnerPlayer?.KillCallback += OnDead;
        if (Meta.Assist)
            Entity!.OwnerPlayer?.AssistCallback += OnDead;
    }

    protected override void OnDetach()
    {
        Entity!.OwnerPlayer?.KillCallback -= OnDead;
        Entity!.OwnerPlayer?.AssistCallback -= OnDead;
    }

    private void OnDead(BattlePlayer player, BattlePlayer dead)
    {
        Exec(dead.RoleEntity);
        NotifyTrigger();
    }
}

public class CrystalKillAssistFunctionMeta : FunctionCrystalMeta
{
    public bool Kill = true;
    public bool Assist = true;
}
