namespace Skirmish.Battle;

/// <summary>The data of the local player, for battles that are created on this machine.</summary>
public interface IBattleSetup
{
    string UserId { get; }
    string UserName { get; }
    int Setting(Msg.SETTYPE type);
    string RandomName();

    /// <summary>Adds the bonuses of the local player's account, for battles that are not created by a server.</summary>
    void Equip(BattlePlayerData player) { }

    /// <summary>The number of finished battles in this mode. 0 without an account.</summary>
    int RoundsPlayed(GameMode mode) => 0;
}

/// <summary>A player without an account.</summary>
public sealed class DefaultSetup : IBattleSetup
{
    public string UserId => "Player";
    public string UserName => "Player";
    public int Setting(Msg.SETTYPE type) => 0;
    public string RandomName() => Texts.Get("Computer");
}
