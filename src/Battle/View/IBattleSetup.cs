namespace Skirmish.Battle;

/// <summary>The local player as battles need it that are created on this machine.</summary>
public interface IBattleSetup
{
    string UserId { get; }
    string UserName { get; }
    IReadOnlyList<Msg.RoleData> Roles { get; }
    int Setting(Msg.SETTYPE type);
    string RandomName();
    IReadOnlyList<uint> SkinsOf(uint role);
}

/// <summary>A player without an account.</summary>
public sealed class DefaultSetup : IBattleSetup
{
    public string UserId => "";
    public string UserName => "";
    public IReadOnlyList<Msg.RoleData> Roles => [];
    public int Setting(Msg.SETTYPE type) => 0;
    public string RandomName() => "";
    public IReadOnlyList<uint> SkinsOf(uint role) => [];
}
