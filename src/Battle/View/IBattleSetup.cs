namespace Skirmish.Battle;

/// <summary>The local player as battles need it that are created on this machine.</summary>
public interface IBattleSetup
{
    string UserId { get; }
    string UserName { get; }
    int Setting(Msg.SETTYPE type);
    string RandomName();

    /// <summary>Gives the player of this machine what his account has gathered, when the battle is made here and not by a server.</summary>
    void Equip(BattlePlayerData player) { }

    /// <summary>Battles of the mode that the player has finished. Nobody counts them without an account.</summary>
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
