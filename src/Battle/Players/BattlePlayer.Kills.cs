namespace Skirmish.Battle;

/// <content>Kills, deaths and assists.</content>
public partial class BattlePlayer
{
    /// <summary>The player and the unit it damaged.</summary>
    public Action<BattlePlayer, ComGameUnit>? AttackCallback;

    /// <summary>The player and the one that was killed.</summary>
    public Action<BattlePlayer, BattlePlayer>? KillCallback;
    public Action<BattlePlayer, BattlePlayer>? AssistCallback;

    /// <summary>The player and its killer.</summary>
    public Action<BattlePlayer, BattlePlayer?>? DeathCallback;
    public Action<BattlePlayer>? ReviveCallback;

    public int LastDieTimeMs { get; private set; }

    /// <summary>The player who killed this one last, 0 for none.</summary>
    public uint KillerIdx { get; private set; }

    public void RecordBeAttackByPlayer(BattlePlayer player) => throw new NotSupportedException("BattlePlayer.RecordBeAttackByPlayer");
    public void RecordObstructByPlayer(BattlePlayer player) => throw new NotSupportedException("BattlePlayer.RecordObstructByPlayer");
    public void RecordAssistByPlayer(BattlePlayer player) => throw new NotSupportedException("BattlePlayer.RecordAssistByPlayer");

    /// <summary>The role entity dies; called before the unit's own handling.</summary>
    public void ProcessBeKilled(DeathReason reason, Entity? causer) => throw new NotSupportedException("BattlePlayer.ProcessBeKilled");
    public void ProcessRevive() => throw new NotSupportedException("BattlePlayer.ProcessRevive");
    public bool OnUnitDieEnd(ComGameUnit unit) => throw new NotSupportedException("BattlePlayer.OnUnitDieEnd");
}
