/*
 * Adds KillInc per kill and AssInc per assist to the task's progress, by listening to the owner
 * player's callbacks while the task is initialized. Without an owner player nothing is counted.
 */
namespace Skirmish.Battle;

/// <summary>Counts the kills and assists of the player.</summary>
[ResMeta(typeof(TtKillAssistMeta))]
public sealed class TtKillAssist : TalentTask<TtKillAssistMeta>
{
    protected override void OnInitialize()
    {
        Entity.OwnerPlayer?.KillCallback += OnKill;
        Entity.OwnerPlayer?.AssistCallback += OnAssist;
    }

    protected override void OnUninitialize()
    {
        Entity.OwnerPlayer?.KillCallback -= OnKill;
        Entity.OwnerPlayer?.AssistCallback -= OnAssist;
    }

    private void OnKill(BattlePlayer killer, BattlePlayer dead) => Count(Meta.KillInc);
    private void OnAssist(BattlePlayer assistant, BattlePlayer dead) => Count(Meta.AssInc);

    private void Count(int inc)
    {
        // An increment of 0 stops here, so listeners get no progress callback without a change.
        if (inc != 0)
            IncProgress(inc);
    }
}

public class TtKillAssistMeta
{
    public int KillInc = 2;
    public int AssInc = 1;
}
