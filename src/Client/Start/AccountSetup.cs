namespace Skirmish.Client;

/// <summary>The player who is signed in, as battles need him.</summary>
public sealed class AccountSetup : IBattleSetup
{
    public string UserId => SelfPlayerInfo.Instance.UserId;
    public string UserName => SelfPlayerInfo.Instance.UserName;
    public int Setting(Msg.SETTYPE type) => 0;
    public string RandomName() => RandomRoleName.GetOneRandomName();
    public IReadOnlyList<uint> SkinsOf(uint role) => [];
}
