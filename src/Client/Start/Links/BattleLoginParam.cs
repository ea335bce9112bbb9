using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>Where a battle is and by what number its server knows the player.</summary>
public sealed record BattleLoginParam(Msg.PVPMODE Mode, uint BattleId, UrlPort TcpAddr, UrlPort UdpAddr);
